/*
 * Shows an item's icon with the amount needed and colours the number by what the player owns.
 * `display` remembers the item, and each later count event for the same item id runs
 * `displayCount` again.
 */
import { NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { PropCount } from '#items/props/PropModule';
import { WHITE_COLOR } from '../looks/ColorConst';

const RED = 0xff0000;

/** An item and the amount needed. A tap on the icon shows its description. */
export class CostItem extends BaseComponent {
  /** The item's icon, on a clickable node. */
  costIconSp!: Part<Sprite>;
  costCountLabel!: Part<Label>;
  private _costItem: Pick<PropCount, 'getPropID' | 'getPropCount'> | null = null;

  override onLoad(): void {
    this.costIconSp.node.on(NodeEvent.Click, this.showTip, this);
  }
  override onEnable(): void {
    // Registered on every enable, so it has to stay paired with the removal in `onDisable`.
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, (prop: PropCount) => {
      if (prop.getPropID() === this._costItem?.getPropID()) this.displayCount();
    });
  }
  override onDisable(): void {
    super.onDisable();
    this.offEvent();
  }

  display(prop: Pick<PropCount, 'getPropID' | 'getPropCount'>): void {
    // The object itself is kept and asked again at each refresh, so `displayCount` picks up a
    // changed amount.
    this._costItem = prop;
    void this.setSpriteFrame(this.costIconSp, services.PropPathManager.getPropPathById(prop.getPropID()) ?? '');
    this.displayCount();
  }
  displayCount(): void {
    const prop = this._costItem;
    if (!prop) return;
    const needed = prop.getPropCount();
    this.costCountLabel.string = String(needed);
    // Only the colour tells what the player owns. If 30 are needed, 12 owned gives a red "30", and
    // exactly 30 a white one.
    this.costCountLabel.colour = services.PropModule.getConsumePropCount(prop.getPropID()) < needed ? RED : WHITE_COLOR;
  }
  private showTip(): void {
    const propId = this._costItem?.getPropID();
    if (propId) void services.GameViewCtrl.showPropNormalTipView({ propId, propNode: this.costIconSp.node });
  }
}
