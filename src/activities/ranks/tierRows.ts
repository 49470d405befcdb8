/*
 * Draws a row for a reward tier, used in the reward list and for the player's own reward. Both
 * ways end in `init`, which shows the tier's ranks through `showRank` and its loot in the strip.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { tierText } from '#ui/widgets/ranks/tiers';
import type { ActivityRankRewardItemData } from '../core/ranks/ActivityRankRewardItemData';
import { RankUtils } from '../core/ranks/RankUtils';
import { RankRow } from './RankRow';

export class ActivityRankRewardItemView extends RankRow {
  rewards!: Part<RewardStrip>;
  noRewardNode!: Part<Node>;
  myRewardNode!: Part<Node>;
  /** Whether a tier with a single rank is shown as "4-4" instead of "4". */
  protected readonly showsBothEnds: boolean = false;

  onBindItem(_index: number, tier: ActivityRankRewardItemData): void {
    this.init(tier);
  }
  /** Shows a reward tier. Undefined means that the player hasn't earned a reward. */
  init(tier: ActivityRankRewardItemData | undefined, ownBg?: string): void {
    // Without a tier the rank is 0, and the board and text are empty, so `showRank` shows the
    // unranked note.
    const first = tier?.getRankMin() ?? 0;
    this.showRank(
      tier && RankUtils.getBoard(tier.getRankType()),
      first,
      tier && first > 0 ? tierText(tier.range, this.showsBothEnds) : '',
      ownBg,
    );
    this.noRewardNode.active = !tier;
    // List rows come through `onBindItem` without `ownBg`, so this mark appears only on the
    // player's own row, and only with a tier.
    this.myRewardNode.active = !!tier && !!ownBg;
    this.rewards.show(tier?.getLoots());
  }
}

export class RushRankRewardItemView extends ActivityRankRewardItemView {
  protected override readonly showsBothEnds = true;
}
