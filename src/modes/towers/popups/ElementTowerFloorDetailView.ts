/*
 * Fills a popup with one row for each entry of the schedule that the caller passes to `onShow`.
 * The view requests nothing and keeps no copy: `ReusedRows` pairs entries with rows, and each row
 * writes its entry into its own labels.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { towerName } from '../data/TowerItemData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ElementTowerFloorDetailView: ElementTowerFloorDetailView;
  }
}

export class ElementTowerFloorDetailItem extends BaseComponent {
  highLight!: Part<Node>;
  dayText!: Part<Label>;
  towerNameText!: Part<Label>;
  towerFloorText!: Part<Label>;

  updateItem({ Day, ElementTowerType, Floor }: pb.ElementTowerFloorDetailInfo): void {
    // The stripes follow the day, not the row's position: days 1, 3 and 5 are highlighted, 2 and 4
    // aren't. Neighbouring entries with the same day therefore look alike.
    this.highLight.active = Day % 2 === 1;
    // The key is built from the number, so day 3 reads `common_day_3`. A new day value needs a
    // matching key in `languages`.
    this.dayText.string = Formatter.formatText(languages.element_tower_open_day, languages[`common_day_${Day}`]);
    this.towerNameText.string = towerName(ElementTowerType);
    this.towerFloorText.string = Formatter.formatText(languages.element_tower_floor, Floor);
  }
}

/** Shows which element tower opens on which day, and how far it can be climbed. */
export class ElementTowerFloorDetailView extends BaseUIComponent {
  itemParent!: Part<Node>;
  itemPrefab!: Part<RowTemplate>;

  override onShow(schedule: readonly pb.ElementTowerFloorDetailInfo[]): void {
    new ReusedRows(this.itemParent, this.itemPrefab, ElementTowerFloorDetailItem).fill(schedule, (line, entry) => line.updateItem(entry));
  }
}
