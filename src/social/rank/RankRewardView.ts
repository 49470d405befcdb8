/*
 * Shows the milestones of one leaderboard at a time. Opening the window selects a tab, a change of
 * tab empties the list and starts a fetch, and a refresh event repeats the fetch for the selected
 * tab. The fetches share one Latest, whose tokens decide whether a reply may still fill the list.
 */
import type { Part } from '#engine/parts';
import { Latest } from '#framework/async/Latest';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { RankModule } from './RankModule';
import type { RankRewardItemData } from './RankRewardData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RankRewardView: RankRewardView;
  }
}

const T = pb.USER_RANK_TYPE;
/**
 * The position in this list is the index of the tab, in both directions: onShow turns a type into
 * an index, and the fetch turns the index back into a type. The order has to match the tabs in the
 * tab group.
 */
const tabTypes: readonly pb.USER_RANK_TYPE[] = [
  T.USER_RANK_TYPE_POWER,
  T.USER_RANK_TYPE_CAMPAGIN,
  T.USER_RANK_TYPE_INFTOWER,
  T.USER_RANK_TYPE_ARENA,
];

/** The milestones of the first four leaderboards, each on its own tab. */
export class RankRewardView extends BaseUIComponent {
  tabGroup!: Part<TabGroup>;
  listView!: Part<CommonListView<RankRewardItemData>>;
  private readonly fills = new Latest(this);

  override onLoad(): void {
    this.tabGroup.onChanged = () => {
      // Without this, the rows of the previous tab would stay under the new one until the reply
      // arrives.
      this.listView.setDataSource(null);
      void this.RefreshRewardView();
    };
    this.addEvent(EventEnum.RANK_LISTVIEW_REWARD_REFRESH, this.RefreshRewardView);
  }
  override onShow(type: pb.USER_RANK_TYPE = T.USER_RANK_TYPE_POWER): void {
    this.tabGroup.SelectedIndex = tabTypes.indexOf(type);
  }

  /** Refetches the milestones. Does nothing when the window opens, since the selected tab is already fetching its list. */
  override async ask(): Promise<void> {
    if (!this.listView.DataSource.length) return;
    RankModule.Instance.clearRankDatas();
    await this.RefreshRewardView();
  }

  private async RefreshRewardView(): Promise<void> {
    // Taken before the wait and checked after it, so that the reply to a cancelled fetch can't put
    // one leaderboard's milestones under another's tab.
    const fill = this.fills.begin();
    const data = await RankModule.Instance.getRankRewardDataByType(tabTypes[this.tabGroup.SelectedIndex]);
    if (!fill.isCancellationRequested) this.listView.setDataSource(data.RankRewardDatas);
  }
}
