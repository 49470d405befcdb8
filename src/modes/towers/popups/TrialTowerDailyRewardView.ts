import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { TrialTowerModule } from '#modes/towers/TrialTowerModule';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrailTowerDailyRewardView: TrialTowerDailyRewardView;
  }
}

/** One stage: a range of floors, and what it gives each day. */
export class TrialTowerDailyRewardItem extends BaseComponent implements ListRow<pb.TowerDailyRewardConfig> {
  floorRanageName!: Part<Label>;
  rewards!: Part<RewardStrip>;

  onBindItem(_index: number, { FloorRange, Loots }: pb.TowerDailyRewardConfig): void {
    this.floorRanageName.string = Formatter.formatText(languages.trial_tower_daily_reward_name, FloorRange?.Min ?? 0, FloorRange?.Max ?? 0);
    this.rewards.show(Loots);
  }
}

/** It only shows: the rewards come by mail. */
export class TrialTowerDailyRewardView extends BaseUIComponent {
  listView!: Part<CommonListView<pb.TowerDailyRewardConfig>>;
  ownStage!: Part<TrialTowerDailyRewardItem>;
  notPassNode!: Part<Node>;

  override async onShow(): Promise<void> {
    const info = await TrialTowerModule.Instance.getDailyRewardData();
    if (!info || !this.isValid) return;
    const { DailyRewardConfigs: stages, MaxPassFloor: floor } = info;
    const own = stages.find(({ FloorRange: range }) => range && range.Min <= floor && floor <= range.Max);
    this.listView.setDataSource(stages);
    this.ownStage.node.active = !!own;
    this.notPassNode.active = !own;
    if (own) this.ownStage.onBindItem(0, own);
  }
}
