/*
 * Sells an activity's item in a chosen number. Showing the view stores the config that the other
 * methods read, so it must come before any press or refresh. Each change of the number goes
 * through one method that keeps it in range and redraws the price. Buying checks the daily limit
 * first, then the player's means, and only then sends the request.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import { tellMissing } from '../props/prices';
import { PropUtils } from '../records/PropUtils';
import type { PropItemView } from '../widget/PropItemView';
import type { PackQuickExchangeConfigData } from './PackQuickExchangeConfigData';
import { PackQuickModule } from './PackQuickModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PackQuickView: PackQuickView;
  }
}

/** Lets the player choose how many tickets to buy, and shows the price. */
export class PackQuickView extends BaseUIComponent {
  icon!: Part<PropItemView>;
  nameLabel!: Part<Label>;
  ownLabel!: Part<Label>;
  limitLabel!: Part<Label>;
  numLabel!: Part<Label>;
  price!: Part<CommonCostItem>;
  minusBtn!: Part<BaseButton>;
  plusBtn!: Part<BaseButton>;
  maxBtn!: Part<BaseButton>;
  buyBtn!: Part<BaseButton>;
  private config!: PackQuickExchangeConfigData;
  private count = 1;

  override onLoad(): void {
    this.minusBtn.addClick(() => this.choose(this.count - 1));
    this.plusBtn.addClick(() => this.choose(this.count + 1));
    // Infinity is cut down to the largest number that can be bought.
    this.maxBtn.addClick(() => this.choose(Number.POSITIVE_INFINITY));
    this.buyBtn.addClick(onePress(() => this.buy()));
  }
  override onShow(config: PackQuickExchangeConfigData): void {
    this.config = config;
    this.icon.show(config.getPropData());
    this.nameLabel.string = config.getPropName();
    this.ownLabel.string = config.getOwnCountLabel();
    this.showLimit(1);
  }
  override async ask(): Promise<void> {
    const { config } = this;
    // At midnight this view may be told before the module, so let the module clear its numbers first.
    await Promise.resolve();
    // A number that is still known needs no request.
    if (PackQuickModule.Instance.getAvailable(config.ActivityID) !== undefined) return;
    await PackQuickModule.Instance.onGetPackQuickExchangeInfoReq(config.ActivityID);
    // The view may have closed during the request. The new limit can also be lower than the chosen
    // number, so that is fitted again.
    if (this.isValid) this.showLimit(this.count);
  }
  private showLimit(count: number): void {
    this.limitLabel.string = this.config.LimitBuyLabel;
    this.choose(count);
  }

  private choose(count: number): void {
    const { config } = this;
    // With 25 held, a price of 10 and 5 available, the maximum is min(5, 2) = 2. If nothing can be
    // bought the maximum is 0, but the number stays at 1, so the price of one item is still shown.
    this.count = Math.max(1, Math.min(count, config.getCanSelectMaxCount()));
    this.numLabel.string = String(this.count);
    this.price.initByPropId(config.CostID, this.count * config.getCostCount(), false);
  }
  private async buy(): Promise<void> {
    const { config, count } = this;
    // Also true while the day's number is unknown, because that counts as 0.
    if (config.IsLimitBuy) {
      void GameViewCtrl.Instance.showToast(languages.pack_quick_limit_tip);
      PackQuickModule.Instance.showOtherWays(config);
    } else if (config.getEnough(count)) {
      await PackQuickModule.Instance.onPackQuickExchangeReq(config.ActivityID, count);
      if (this.isValid) this.close();
    } else tellMissing(PropUtils.getPropName(config.CostID));
  }
}
