/*
 * Supplies the shared behaviour of exchange store modules: fetching goods, holding them and
 * sending purchases. A fetch joins the server's reply with config rows, replaces the container's
 * goods and then emits an event, on which a view can read them from Data. A purchase is booked on
 * the goods object that the caller passed in, after which the red dot is worked out again. A
 * request without a reply changes nothing.
 */
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { ExchangeShopHelpTool } from './ExchangeShopHelpTool';
import { exchangeStores, secondTypeOf } from './exchangeStores';
import { bookExchange, showFreeGoodsDot } from './exchanges';
import { ShopExchangeData } from './ShopExchangeData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.EXCHANGE_SHOP_DATA_FRESH]: [secondType: pb.BLACK_MARKET_SECOND_TYPE];
  }
}

export class ExchangeShopDataContainer extends BaseActivityData {
  /** The goods in the server's order. */
  goods: readonly ShopExchangeData[] = [];
  RefreshTime = 0;

  get secondType(): pb.BLACK_MARKET_SECOND_TYPE {
    // Falls back to the INIT type while the activity type belongs to no exchange store.
    return secondTypeOf(this.activityType) ?? pb.BLACK_MARKET_SECOND_TYPE.BLACK_MARKET_SECOND_TYPE_INIT;
  }
  setGoods(goods: readonly ShopExchangeData[], refreshTime: number): void {
    this.goods = goods;
    this.RefreshTime = refreshTime;
  }
  getExchangeDataByID(id: number): ShopExchangeData | undefined {
    return this.goods.find(({ exchangeID }) => exchangeID === id);
  }
}

/** Creates the base class for an exchange store's module. The goods are fetched when the store is opened. */
export function ExchangeShopModule<T>() {
  abstract class ExchangeShopModule extends BaseActivityModule<T>() {
    private readonly data = new ExchangeShopDataContainer();

    override get Data(): ExchangeShopDataContainer {
      return this.data;
    }
    override onLoginSuccess(): void {}

    async requestExchangeStoreInfo(): Promise<void> {
      // Read once before the wait, so that the reply is matched with the rows of the same activity
      // that was asked about.
      const ActivityID = this.data.activityID;
      const reply = await this.ask(new pb.GetUniversalStoreInfoReq({ ActivityID }));
      if (!reply) return;
      // Items without a config row are dropped. Count is the number already bought: with a limit
      // of 5 and a Count of 2, setBuyNum leaves 3.
      const goods = reply.StoreItems.flatMap(({ ExchangeID, Count }) => {
        const row = ExchangeShopHelpTool.GetExchangeItem(ActivityID, ExchangeID);
        return row ? new ShopExchangeData().initWithExchangeStoreConfig(row).setBuyNum(Count) : [];
      });
      // The goods have to be stored before the event, whose argument names only the store.
      this.data.setGoods(goods, reply.RefreshTime);
      EventManager.Instance.emit(EventEnum.EXCHANGE_SHOP_DATA_FRESH, this.data.secondType);
    }
    async exchangeGoods(goods: ShopExchangeData, Num = 1, IsAD = false): Promise<void> {
      const request = new pb.UniversalStoreExchangeReq({ ExchangeID: goods.exchangeID, ActivityID: this.data.activityID, Num, IsAD });
      // Taken before the wait, so bookExchange gets the count as it was when the purchase was
      // sent, even if the object changes meanwhile.
      const { leftBuyNum } = goods;
      const reply = await this.ask(request, { paidWith: goods.IsFree ? 0 : goods.consumePropID });
      if (!reply) return;
      bookExchange(goods, leftBuyNum, Num, reply);
      this.checkRedDot();
    }
    checkRedDot(): void {
      const store = exchangeStores.get(this.data.secondType);
      // Without an entry in exchangeStores there is no red dot to update.
      if (store) showFreeGoodsDot(store.redDot, this.data.goods);
    }
  }
  return ExchangeShopModule;
}

export type ExchangeStore = InstanceType<ReturnType<typeof ExchangeShopModule<unknown>>>;
