/*
 * Shows a purchase dialog in which the player picks a count and sees the total price. `onShow`
 * takes the config and callback, reads how much currency the player owns and derives the highest
 * count; the buttons then go through `setCount`, which keeps count, labels and price in step.
 * `buy` either hands the count to the callback or reports the shortage. The dialog sends no
 * purchase request itself.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { CommonGetWayModule } from '#items/getWays/CommonGetWayModule';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { PropUtils } from '#items/records/PropUtils';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

/**
 * Adds the view to the `Views` type by declaration merging; nothing happens at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    BlackMarketBuyConfirmView: BlackMarketBuyConfirmView;
  }
}

export interface BuyConfirmConfig {
  /** The goods of one purchase. */
  readonly propData: BasePropData | null;
  /**
   * Prop ID of the currency in which `nowPrice` is counted.
   */
  readonly consumePropID: number;
  /** 0 for no limit. */
  readonly limitNum: number;
  readonly leftBuyNum: number;
  readonly nowPrice: number;
  /** True to open the ways to get the currency when the player can't pay. */
  readonly showResourceView?: boolean;
}

/**
 * Returns the highest count that the player can choose. Of limited goods, someone who can't afford even one can still choose any count in
 * stock; the purchase then reports the shortage.
 */
export function maxBuyCount(
  { limitNum, leftBuyNum, nowPrice }: Omit<BuyConfirmConfig, 'propData' | 'consumePropID'>,
  owned: number,
): number {
  // A price of 0 gives 0 instead of a division by zero; `setCount` still raises the count to 1.
  const affordable = nowPrice > 0 ? Math.floor(owned / nowPrice) : 0;
  if (limitNum <= 0) return affordable;
  // With 5 left at a price of 100, owning 250 allows 2, while owning 50 allows all 5.
  return affordable > 0 ? Math.min(leftBuyNum, affordable) : leftBuyNum;
}

/** Asks the player how many to buy, and passes the count to the callback. */
export class BlackMarketBuyConfirmView extends BaseUIComponent {
  btnBuy!: Part<BaseButton>;
  btnLeft!: Part<BaseButton>;
  btnRight!: Part<BaseButton>;
  btnMax!: Part<BaseButton>;
  num!: Part<Label>;
  priceNum!: Part<Label>;
  propIcon!: Part<PropItemView>;
  propName!: Part<Label>;
  ownNum!: Part<Label>;
  consumeIcon!: Part<Sprite>;
  private config: BuyConfirmConfig | undefined;
  private callback: ((count: number) => void) | undefined;
  private count = 1;
  private most = 1;
  /**
   * Currency owned when the dialog was shown; `buy` compares the price with this, not with a fresh
   * count.
   */
  private owned = 0;

  override onLoad(): void {
    this.btnLeft.addClick(() => this.setCount(this.count - 1));
    this.btnRight.addClick(() => this.setCount(this.count + 1));
    this.btnMax.addClick(() => this.setCount(this.most));
    this.btnBuy.addClick(this.buy, this);
  }
  override onShow(config?: BuyConfirmConfig, callback?: (count: number) => void): void {
    this.config = config;
    this.callback = callback;
    if (!config) return;
    const { propData, consumePropID } = config;
    const props = PropModule.Instance;
    this.owned = props.getConsumePropCount(consumePropID);
    this.most = maxBuyCount(config, this.owned);
    this.propIcon.show(propData);
    this.propName.string = propData?.getPropName() ?? '';
    this.ownNum.string = Formatter.formatText(languages.shop_current_own, props.getConsumePropCount(propData?.getPropID() ?? 0));
    void this.setSpriteFrame(this.consumeIcon, services.PropPathManager.getPropPathById(consumePropID) ?? '');
    // Must follow the assignments of `config` and `most`, from which it derives price and limit.
    this.setCount(1);
  }
  override onClose(): void {
    this.callback = undefined;
  }

  private get price(): number {
    return this.count * (this.config?.nowPrice ?? 0);
  }
  private setCount(count: number): void {
    // The lower bound wins: when `most` is 0, the count is still 1, and `buy` can report the
    // shortage.
    this.count = Math.max(1, Math.min(count, this.most));
    this.num.string = String(this.count);
    this.priceNum.string = String(this.price);
  }
  private buy(): void {
    if (!this.config) return;
    const { consumePropID, showResourceView } = this.config;
    if (this.price <= this.owned) this.callback?.(this.count);
    else {
      tell(languages.common_tip_prop_not_enough, PropUtils.getPropName(consumePropID));
      // The dialog stays open here, so the player can choose a smaller count.
      if (!showResourceView) return;
      CommonGetWayModule.Instance.showGetWayView(pb.PROP_TYPE.PROP_TYPE_CONSUME, consumePropID);
    }
    // Comes after the callback has run, since `onClose` drops it.
    this.close();
  }
}
