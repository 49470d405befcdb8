/*
 * Shows a price with its icon and colours it by the player's stock. `setPropData` sets the price
 * and ends any count-down; each stock change applies it again to renew the colour. `tweenCount`
 * holds those updates off while the number runs down.
 */
import { tween } from '#engine/animation/tween';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { changeLabelColor } from '#framework/util/looks';
import { type PropCount, PropModule } from '../props/PropModule';
import { showPicture } from '../widget/showPicture';

type Cost = Pick<PropCount, 'getPropID' | 'getPropCount'>;

/** A price on the map, green if the player can pay it. While the player pays, `tweenCount` counts it down to 0. */
export class PropUnlockItemView extends BaseComponent {
  icon!: Part<Sprite>;
  label!: Part<Label>;
  greenFont!: Part<Label['look']>;
  whiteFont!: Part<Label['look']>;
  private cost: Cost | null = null;
  /**
   * Without this flag, the stock change caused by the payment would put the full price back during
   * the count-down. It stays set until the next `setPropData`.
   */
  private isBeingPaid = false;

  override onLoad(): void {
    this.addEvent(EventEnum.PROP_COUNT_CHANGED, () => {
      if (!this.isBeingPaid) this.setPropData(this.cost);
    });
  }
  setPropData(cost: Cost | null | undefined): void {
    // Without a cost the last price stays, and a stock change before the first price does nothing.
    if (!cost) return;
    this.cost = cost;
    this.isBeingPaid = false;
    void showPicture(this, this.icon, Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, cost.getPropID()));
    this.label.string = String(cost.getPropCount());
    this.paint(PropModule.Instance.getConsumePropCount(cost.getPropID()) >= cost.getPropCount());
  }
  tweenCount(seconds: number): void {
    if (!this.cost) return;
    this.isBeingPaid = true;
    const price = this.cost.getPropCount();
    const onStep = (progress: number): void => {
      if (!this.isBeingPaid) return;
      // Rounded up, so 0 appears only at the very end: for a price of 50, progress 0.5 shows 25
      // and 0.99 still shows 1.
      const left = Math.ceil((1 - progress) * price);
      this.label.string = String(left);
      if (!left) this.paint(false);
    };
    // The target is empty because nothing on the node moves; the tween only drives `onStep`.
    tween(this.label.node).to(seconds, {}, { easing: 'cubicOut', onStep }).start();
  }

  private paint(canPay: boolean): void {
    this.label.look = canPay ? this.greenFont : this.whiteFont;
    changeLabelColor(this.label, canPay ? 0xffffff : undefined);
  }
}
