/*
 * Shows how much of a material the player has, as a number and a bar, either on a menu icon or in
 * a standalone view. Both classes pass themselves to one shared function, which reads the item's
 * id from the icon, sets the current count and then follows the event for count changes. Each
 * count returns through the class's own `setProp`, which draws it with that class's widgets.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { fraction } from '#framework/util/fraction';
import { pb } from '#protocol/pb';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { type PropCount, PropModule } from '../props/PropModule';

// Counters of one material, with a bar that shows the share of the storage in use. The icon's frame is named after the item's id.

const M = pb.MATERIAL_UNIT_TYPE;
/**
 * Names the field of the team's data that holds the storage limit. A type without an entry, such
 * as the initial `pType`, is measured against 100.
 */
const caps: Partial<Record<pb.MATERIAL_UNIT_TYPE, 'MaxMeat' | 'MaxWood' | 'MaxMine'>> = {
  [M.MATERIAL_UNIT_TYPE_MEAT]: 'MaxMeat',
  [M.MATERIAL_UNIT_TYPE_WOOD]: 'MaxWood',
  [M.MATERIAL_UNIT_TYPE_MINE]: 'MaxMine',
};

function showStock(label: Label, bar: Sprite, type: pb.MATERIAL_UNIT_TYPE, count: number): void {
  const cap = caps[type];
  label.string = String(count);
  bar.fillRange = fraction(count, cap ? services.TeamModule.Data[cap] : 100, count > 0 ? 1 : 0);
}

function bindToStock(counter: BaseComponent & { setProp(count: number): void }, icon: Sprite | undefined): void {
  // Read once, so the frame must be in place by now and a later change of frame has no effect.
  // Without an icon or frame the id is 0.
  const id = Number.parseInt(icon?.frame?.name ?? '0', 10);
  counter.setProp(PropModule.Instance.getConsumePropCount(id));
  counter.addEvent(EventEnum.PROP_COUNT_CHANGED, (item: PropCount) => {
    // The event comes for other items too.
    if (item.getPropID() === id) counter.setProp(item.getLocalPropCount());
  });
}

export class PropMenuIconView extends BaseMenuIconView {
  valLabel!: Part<Label>;
  progress!: Part<Sprite>;
  pType: pb.MATERIAL_UNIT_TYPE = M.MATERIAL_UNIT_TYPE_INIT;

  override onInit(item: MenuItemData): void {
    super.onInit(item);
    bindToStock(this, this.icon);
  }
  setProp(count: number): void {
    showStock(this.valLabel, this.progress, this.pType, count);
  }
}

export class PropResourceView extends BaseComponent {
  valLabel!: Part<Label>;
  progressBar!: Part<Sprite>;
  icon!: Part<Sprite>;
  pType: pb.MATERIAL_UNIT_TYPE = M.MATERIAL_UNIT_TYPE_INIT;

  override onLoad(): void {
    this.onInit();
  }
  onInit(): void {
    bindToStock(this, this.icon);
  }
  setProp(count: number): void {
    showStock(this.valLabel, this.progressBar, this.pType, count);
  }
}
