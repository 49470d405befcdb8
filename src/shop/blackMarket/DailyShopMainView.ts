/*
 * Lists the daily goods with a countdown to their refresh time, and sends purchases through
 * BlackMarketModule. The countdown gets a handler that asks for the goods again.
 */
import { TimeFormatType } from '#framework/text/CommonConst';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { ExchangePage } from '../exchange/ExchangePage';
import type { ShopExchangeData } from '../exchange/ShopExchangeData';
import { BlackMarketModule } from './BlackMarketModule';

/** The page of the daily store. */
export class DailyShopMainView extends ExchangePage {
  private readonly onDayEnd = askAtEnd(this, () => this.ask());

  override show(type: number): void {
    super.show(type);
    // Only an empty list causes a request, so showing the page again keeps the goods that it
    // already has.
    if (!this.listView.arrayLength) void this.ask();
  }

  protected exchange(goods: ShopExchangeData, count: number, isAd: boolean): Promise<void> {
    return BlackMarketModule.Instance.exchangeGoods(goods, count, isAd);
  }

  override async ask(): Promise<void> {
    const market = BlackMarketModule.Instance;
    const goods = await market.getDailyGoods();
    // The page can become invalid during the wait, so its widgets are touched only after this
    // check.
    if (!goods || !this.isValid) return;
    this.listView.setDataSource(goods);
    this.leftTimeTxt.node.active = market.Data.IsValid;
    if (market.Data.IsValid) this.leftTimeTxt.init(market.Data.RefreshTime, TimeFormatType.AUTO_THIRD, null, undefined, this.onDayEnd);
  }
}
