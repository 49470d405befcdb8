/*
 * Fills one row of a reward list from a range of ranks and its loots. The range decides the
 * background and whether the title is a medal or text; exactly one of the two title nodes is
 * active after each binding.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { ARENA_REWARD_BG_RANK_NORMAL_PATH, ARENA_REWARD_BG_RANK_PATH, ARENA_REWARD_NUM_RANK_ICON_PATH } from '../ArenaConst';
import type { BaseRankRewardData } from './BaseRankRewardData';

const MEDAL_COUNT = 3;
/** Rank ranges that begin here or later are written in two lines. */
const LONG_RANK = 100;

/** The rewards for a range of ranks, with a medal or the ranks as its title. */
export class CommonRankRewardItem extends BaseComponent implements ListRow<BaseRankRewardData> {
  rankBg!: Part<Sprite>;
  rankIcon!: Part<Sprite>;
  rankNumContent!: Part<Node>;
  rankLeftNum!: Part<Label>;
  rankRightNum!: Part<Label>;
  rewards!: Part<RewardStrip>;

  onBindItem(_index: number, tier: BaseRankRewardData): void {
    const { Min, Max } = tier.getRankRange();
    // Only a single rank gets a medal: 2 to 2 does, but 2 to 3 and 4 to 4 show their ranks as
    // text.
    const hasMedal = Min === Max && Max <= MEDAL_COUNT;
    // Depends on the lower end of the podium alone, so the range 2 to 3 has the background of rank
    // 3 although it has no medal.
    const ground = Max <= MEDAL_COUNT ? Formatter.formatText(ARENA_REWARD_BG_RANK_PATH, Max) : ARENA_REWARD_BG_RANK_NORMAL_PATH;
    void this.setSpriteFrame(this.rankBg, ground);
    this.rankIcon.node.active = hasMedal;
    this.rankNumContent.active = !hasMedal;
    // A single rank is written as `4`, a range as `4~10`. From 100 on, a range is split, so 100 to
    // 200 becomes `100~` with `200` in the second label.
    if (hasMedal) void this.setSpriteFrame(this.rankIcon, Formatter.formatText(ARENA_REWARD_NUM_RANK_ICON_PATH, Max));
    else if (Min === Max) this.showRanks(String(Min));
    else if (Min < LONG_RANK) this.showRanks(`${Min}~${Max}`);
    else this.showRanks(`${Min}~`, String(Max));
    this.rewards.show(tier.getLoots());
  }

  /**
   * The first label moves to 17 if there is a second line and returns to 5 if not. The second
   * label is written in either case, which clears the text of a former binding.
   */
  private showRanks(firstLine: string, secondLine = ''): void {
    this.rankLeftNum.string = firstLine;
    this.rankLeftNum.node.setPosition(0, secondLine ? 17 : 5);
    this.rankRightNum.string = secondLine;
  }
}
