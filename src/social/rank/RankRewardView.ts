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

/** The milestones of the first four boards, a tab for each. */
export class RankRewardView extends BaseUIComponent {
  tabGroup!: Part<TabGroup>;
  listView!: Part<CommonListView<RankRewardItemData>>;
  private readonly fills = new Latest(this);

  override onLoad(): void {
    this.tabGroup.onChanged = () => {
      this.listView.setDataSource(null);
      void this.RefreshRewardView();
    };
    this.addEvent(EventEnum.RANK_LISTVIEW_REWARD_REFRESH, this.RefreshRewardView);
  }
  override onShow(type: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_POWER): void {
    this.tabGroup.SelectedIndex = type - 1;
  }

  private async RefreshRewardView(): Promise<void> {
    const fill = this.fills.begin();
    const data = await RankModule.Instance.getRankRewardDataByType((this.tabGroup.SelectedIndex + 1) as pb.USER_RANK_TYPE);
    if (!fill.isCancellationRequested) this.listView.setDataSource(data.RankRewardDatas);
  }
}
