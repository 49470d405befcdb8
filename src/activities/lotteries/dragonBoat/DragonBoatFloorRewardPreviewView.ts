/*
 * A window that previews the loot of the lottery's floors. When shown, it takes the floors from
 * the help tool and the current level from the module's data, gives the whole list to the list
 * widget, whose rows fill themselves through the cell class, and shows the loot of the current
 * floor once more in a strip of its own.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { DragonBoatFestivalHelpTool, type FloorPreview } from './DragonBoatFestivalHelpTool';
import { DragonBoatFestivalLotteryModule } from './DragonBoatFestivalLotteryModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DragonBoatFloorRewardPreviewView: DragonBoatFloorRewardPreviewView;
  }
}

/** Lists the rewards of all floors, and separately those of the current one. */
export class DragonBoatFloorRewardPreviewView extends BaseUIComponent {
  bonusListView!: Part<CommonListView<FloorPreview>>;
  floorIndexLabel!: Part<Label>;
  bonuses!: Part<RewardStrip>;

  override onShow(): void {
    const floors = DragonBoatFestivalHelpTool.GetAllFloorPreviewRewards();
    const { curLevel } = DragonBoatFestivalLotteryModule.Instance.Data;
    // A position in the array, not a floor number: with floors 1, 2 and 3 and a current level of 2
    // it is 1. It is -1 if no entry has that floor, and the strip below then gets undefined.
    const current = floors.findIndex(({ floor }) => floor === curLevel);
    this.bonusListView.setDataSource(floors);
    this.floorIndexLabel.string = Formatter.formatText(languages.dragon_boat_lottery_cur_floor_tips, curLevel);
    this.bonuses.show(floors[current]?.bonusList);
    // The index refers to the list set above, so the data source has to come first.
    this.bonusListView.scrollTo(current);
  }
}

export class DragonBoatFloorRewardPreviewGridViewCell extends BaseComponent implements ListRow<FloorPreview> {
  floorIndexLabel!: Part<Label>;
  bonuses!: Part<RewardStrip>;

  onBindItem(_index: number, { floor, bonusList }: FloorPreview): void {
    this.floorIndexLabel.string = Formatter.formatText(languages.dragon_boat_lottery_floor_tips, floor);
    this.bonuses.show(bonusList);
  }
}
