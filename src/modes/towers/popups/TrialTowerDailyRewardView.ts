/*
 * Fetches the daily reward data and shows its stages as a list, with the player's own stage in a
 * separate row. That row is of the same class as the list's items, so one `onBindItem` serves
 * both. Without an own stage, a notice node is shown instead of the row.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { TrialTowerDailyRewardItemData } from '#modes/towers/data/TrialTowerDailyRewardData';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrailTowerDailyRewardView: TrialTowerDailyRewardView;
  }
}

export class TrialTowerDailyRewardItem extends BaseComponent implements ListRow<TrialTowerDailyRewardItemData> {
  floorRanageName!: Part<Label>;
  rewards!: Part<RewardStrip>;

  onBindItem(_index: number, stage: TrialTowerDailyRewardItemData): void {
    this.floorRanageName.string = stage.getFloorName();
    this.rewards.show(stage.loots);
  }
}

/** Shows the daily rewards, which come by mail. */
export class TrialTowerDailyRewardView extends BaseUIComponent {
  listView!: Part<CommonListView<TrialTowerDailyRewardItemData>>;
  ownStage!: Part<TrialTowerDailyRewardItem>;
  notPassNode!: Part<Node>;

  override async ask(): Promise<void> {
    const daily = await TrialTowerModule.Instance.getDailyRewardData();
    // The view may be gone by the time the data arrives, and its nodes must not be touched then.
    // Without data, the page keeps what it showed before.
    if (!daily || !this.isValid) return;
    const own = daily.getDailyCurrentRewardItemData();
    this.listView.setDataSource(daily.dailyRewardItemDatas);
    this.ownStage.node.active = !!own;
    this.notPassNode.active = !own;
    // No list drives this row, so it is bound by hand. `onBindItem` ignores the index, so the 0
    // has no effect.
    if (own) this.ownStage.onBindItem(0, own);
  }
}
