/*
 * Shows the rewards that the player has drawn. The window listens for the event that carries the
 * records and lets the module request them; it has no other source, because the module doesn't
 * keep them. The rows all name the current player, as the records hold no name that is read here.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { PropUtils } from '#items/records/PropUtils';
import type { PropItemView } from '#items/widget/PropItemView';
import { PlayerModule } from '#player/PlayerModule';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { EnergyForestLotteryModule } from './EnergyForestLotteryModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnergyForestLotteryRewardRecordView: EnergyForestLotteryRewardRecordView;
  }
}

export class EnergyForestLotteryRewardRecordView extends BaseUIComponent {
  recordListView!: Part<CommonListView<pb.EnergyForestReward>>;
  emptyNode!: Part<Node>;

  override onShow(): void {
    // The empty hint is set together with the list, because only the arriving records tell whether
    // there is anything to show.
    this.addEvent(EventEnum.ENERGY_FOREST_DRAWED_FRESH, records => {
      this.recordListView.setDataSource(records);
      this.emptyNode.active = records.length === 0;
    });
  }
  /**
   * Without a reply no event follows, and the list stays as it is.
   */
  override ask(): unknown {
    return EnergyForestLotteryModule.Instance.requestDrawedReward();
  }
}

export class EnergyForestLotteryRewardRecordListViewItem extends BaseComponent implements ListRow<pb.EnergyForestReward> {
  playerNameLabel!: Part<Label>;
  tipsLabel!: Part<Label>;
  itemNameLabel!: Part<Label>;
  item!: Part<PropItemView>;

  /**
   * Uses only the first loot of a record. If there is none, the name stays blank.
   */
  onBindItem(_index: number, { Loot: [loot] }: pb.EnergyForestReward): void {
    this.playerNameLabel.string = `・${PlayerModule.Instance.Data.Name}`;
    this.tipsLabel.string = languages.energy_forest_lottery_get;
    // A Value of 5 puts "x5" after the name, which is why the item below hides its own count.
    this.itemNameLabel.string = loot ? `${PropUtils.getPropName(loot.PropID)}x${loot.Value}` : '';
    this.item.show(loot, { disableCountNum: true });
  }
}
