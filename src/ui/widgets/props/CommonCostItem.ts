import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { PropCount } from '#items/props/PropModule';
import { NOT_ENOUGH_RED_COLOR, WHITE_COLOR } from '../looks/ColorConst';

const ICON_SCALE = 0.6;

/** Shows a price, in red if the player can't pay it. */
export class CommonCostItem extends BaseComponent {
  costIcon!: Part<Sprite>;
  costLabel!: Part<Label>;
  /** Item id of the currency; 0 until a price is set. */
  currentCostPropId = 0;
  currentCostCount = 0;
  /** Whether the label also shows the amount that the player has, as in "12/30". */
  showLine = true;

  override onLoad(): void {
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, (prop: PropCount) => {
      if (prop.getPropID() === this.currentCostPropId) this.updateCount();
    });
  }
  init(
    cost: { readonly PropID: number; readonly Value: number } | null | undefined,
    showLine = true,
    iconScale = ICON_SCALE,
    preferCurrencyIcon = false,
  ): void {
    if (cost) this.initByPropId(cost.PropID, cost.Value, showLine, iconScale, preferCurrencyIcon);
  }
  initByPropId(
    propId: number | null | undefined,
    count: number,
    showLine = true,
    iconScale = ICON_SCALE,
    preferCurrencyIcon = false,
  ): void {
    if (!propId) return;
    this.currentCostPropId = propId;
    this.currentCostCount = count;
    this.showLine = showLine;
    const small = preferCurrencyIcon ? services.PropPathManager.getPropCurrencyResIconPath(propId) : null;
    void this.setSpriteFrame(this.costIcon, small ?? services.PropPathManager.getPropPathById(propId) ?? '');
    this.updateCount();
    this.setIconScale(preferCurrencyIcon && !small ? ICON_SCALE : iconScale);
  }
  updateCount(): void {
    const { currentCostPropId: id, currentCostCount: needed, costLabel } = this;
    if (!id) return;
    const owned = services.PropModule.getConsumePropCount(id);
    costLabel.string = this.showLine ? `${owned}/${needed}` : String(needed);
    costLabel.colour = owned >= needed ? WHITE_COLOR : NOT_ENOUGH_RED_COLOR;
  }
  /** Whether the player can pay. If not, shows a toast and a view with ways to get more, unless disabled by the arguments. */
  isEnough(toast = true, getWay = true): boolean {
    return this.currentCostPropId !== 0 && services.PropModule.isEnough(this.currentCostPropId, this.currentCostCount, toast, getWay);
  }

  setIconScale(scale: number): void {
    this.costIcon.node.scale = scale;
  }
  setNodeScale(scale: number): void {
    this.node.scale = scale;
  }
  setNodeActive(on: boolean): void {
    this.node.active = on;
  }
}
