/*
 * Runs the purchase flow that the store pages share. A card calls onClickExchangeGoods, which buys
 * free goods directly and asks for a quantity for the others. The subclass's exchange method sends
 * the purchase, and the list is redrawn afterwards.
 */
import type { Part } from '#engine/parts';
import { BagModule } from '#items/bag/BagModule';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { StorePage } from '../store/StorePage';
import type { ShopExchangeData } from './ShopExchangeData';

/** Base of the pages that sell goods for the game's currencies. It handles one purchase at a time. */
export abstract class ExchangePage extends StorePage {
  listView!: Part<CommonListView<ShopExchangeData>>;
  leftTimeTxt!: Part<CDTimerView>;
  private readonly guard = new PressGuard();
  /**
   * Shares its guard with onClickExchangeGoods, which can thus turn away a click before a dialog
   * opens.
   */
  private readonly buy = onePress(async (goods: ShopExchangeData, count: number, isAd: boolean) => {
    await this.exchange(goods, count, isAd);
    if (this.isValid) this.reFreshListView();
  }, this.guard);

  /**
   * May return undefined if there is no store to buy from; awaiting that is harmless.
   */
  protected abstract exchange(goods: ShopExchangeData, count: number, isAd: boolean): Promise<void> | undefined;

  override onLoad(): void {
    this.listView.setParentView(this);
  }
  reFreshListView(): void {
    this.listView.updateAll();
  }

  async onClickExchangeGoods(goods: ShopExchangeData, isAd: boolean): Promise<void> {
    if (!goods.BuyAble || this.guard.isBusy) return;
    if (goods.IsFree) return this.buy(goods, 1, isAd);
    await GameViewCtrl.Instance.showBlackMarketBuyConfirmView(goods, count => {
      // The bag needs room for the total: goods of 5 items bought 3 times need room for 15.
      if (BagModule.Instance.isBagEnoughByPropIdAndCount(goods.PropID, goods.PropNum * count)) void this.buy(goods, count, false);
    });
  }
}
