/*
 * Draws a ranking from any RankBoard: podium, player list, reward tiers, the player's own two rows
 * and a countdown. A caller hands over the board through `fill`, which stores it and calls `ask`.
 * That waits for the board's fetch, then reads everything from `board.Data` and passes it to the
 * lists and rows. The countdown calls itself again when a phase ends, so the text changes without
 * another `ask`.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { setSystemFontAndOutline } from '#framework/util/qualityLabels';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { tierOf } from '#ui/widgets/ranks/tiers';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import type { ActivityRankItemData } from '../core/ranks/ActivityRankItemData';
import type { ActivityRankRewardItemData } from '../core/ranks/ActivityRankRewardItemData';
import type { RankBoard } from '../core/ranks/RankBoardModule';
import type { BaseActivityRankItemView } from './playerRows';
import type { ActivityRankRewardItemView } from './tierRows';

/**
 * The values are the tabs' indexes, so they must match the order of the buttons in the tab group.
 */
const Tab = { Score: 0, Reward: 1 };

/** A place on the podium, with a hero and a name. */
export class ActivityRankShowItemView extends BaseComponent {
  nameText!: Part<Label>;
  hero!: Part<HeroFigure>;

  setData(heroUnitID: number, name: string): void {
    this.nameText.string = name;
    void this.hero.show(heroUnitID);
  }
  resumeAnimations(): void {
    // Shows the same hero again by the ID that the figure already holds, so the caller needs no
    // ranking data.
    void this.hero.show(this.hero.resID);
  }
}

/** A page with the podium, the ranked players and the rewards. Used for events' rankings and for rush ranks. */
export class ActivityRankPage extends BaseComponent {
  titleImage!: Part<Sprite>;
  topBg!: Part<Sprite>;
  bg!: Part<Sprite>;
  helpBtn!: Part<BaseButton>;
  timerView!: Part<CDTimerView>;
  /** The places of ranks 1 to 3. */
  rankShowItems!: Part<readonly ActivityRankShowItemView[]>;
  tabs!: Part<TabGroup>;
  scoreRankPanel!: Part<Node>;
  rewardRankPanel!: Part<Node>;
  scoreRankListView!: Part<CommonListView<ActivityRankItemData>>;
  rewardRankListView!: Part<CommonListView<ActivityRankRewardItemData>>;
  notArrivedNode!: Part<Node>;
  selfScoreRankItem!: Part<BaseActivityRankItemView>;
  selfRewardRankItem!: Part<ActivityRankRewardItemView>;
  private board: RankBoard | undefined;

  override onLoad(): void {
    // The handler is attached before the first tab is selected below, so that it is in place for
    // that change too.
    this.tabs.onChanged = tab => {
      this.scoreRankPanel.active = tab === Tab.Score;
      this.rewardRankPanel.active = tab === Tab.Reward;
    };
    this.tabs.SelectedIndex = Tab.Reward;
    for (const { btnText, selectedText } of this.tabs.buttons) for (const text of [btnText, selectedText]) setSystemFontAndOutline(text);
  }

  fill(board: RankBoard): Promise<void> {
    // `ask` takes no argument and reads this field, so the board must be stored first. A later
    // `ask` then refreshes the same ranking.
    this.board = board;
    return this.ask();
  }
  /** Fetches the ranking, then shows it. */
  override async ask(): Promise<void> {
    // Keeps the board in a local variable, so that the code after the wait draws the ranking it
    // fetched even if `fill` has since stored another one.
    const { board } = this;
    await board?.getActivityDetail();
    // The page may have been destroyed during the request, and its nodes must not be touched then.
    if (!board || !this.isValid) return;
    const { rankDataList: entries, selfRankData: self, rewardDataList: tiers, rankType } = board.Data;
    this.countDown(board);
    this.rewardRankListView.setDataSource(tiers);
    this.scoreRankListView.setDataSource(entries);
    this.notArrivedNode.active = !entries.length;

    const showsServerNames = rankType === pb.USER_RANK_TYPE.USER_RANK_TYPE_DRAGON_BOAT_SERVER;
    // The slice stops at the number of podium places. With three places and two entries, places 0
    // and 1 are filled and the third is left as it is.
    for (const [i, { heroUnitID, userData }] of entries.slice(0, this.rankShowItems.length).entries())
      this.rankShowItems[i].setData(heroUnitID, (showsServerNames ? userData?.ServerName : userData?.Name) ?? '');

    // With an empty list the player's score row is hidden and the reward row below gets the
    // default background, even if the server sent a record for the player.
    const own = entries.length ? self : null;
    const ownBg = own ? board.getRankBgPath(own.rankIndex, true) : board.getDefaultSelfRankBgPath();
    this.selfScoreRankItem.node.active = !!own;
    if (own) this.selfScoreRankItem.init(own, ownBg);
    this.selfRewardRankItem.node.active = true;
    // This row stays visible for unranked players. Rank 0 stands in for a missing record, and the
    // row can show an undefined tier as "no reward".
    this.selfRewardRankItem.init(
      tierOf(tiers, self?.rankIndex ?? 0, ({ range }) => range),
      ownBg,
    );
  }
  resetScrollView(): void {
    for (const list of [this.scoreRankListView, this.rewardRankListView]) list.scrollTo(0);
  }

  /** Counts down to the end of the ranking, and after that to the settlement. */
  private countDown(board: RankBoard): void {
    const now = GameTime.getGameTime();
    const { endTime, closeTime } = board.Data;
    // A countdown may still be running, since each `ask` comes through here again.
    this.timerView.stopTime(true);
    if (now < closeTime) {
      // With an end at 1000 and a close at 1600, time 900 counts down to 1000 and time 1200 counts
      // down to 1600. From 1600 on, the closed text below is shown.
      const [until, text] = now < endTime ? [endTime, languages.rush_rank_left_time] : [closeTime, languages.rush_rank_settle_time];
      this.timerView.init(until, TimeFormatType.DDHHMMSS, text, board, () => this.countDown(board));
      return;
    }
    if (this.timerView.timeLabel) this.timerView.timeLabel.string = languages.activity_closed;
    // Asks the board directly instead of calling `ask`, which would come back here while the
    // ranking is closed and so fetch again without end.
    void board.getActivityDetail();
  }
}
