import { hubPages, isLive } from '#activities/core/entrances';
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { ExchangeShopHelpTool } from '../exchange/ExchangeShopHelpTool';
import { exchangeStores } from '../exchange/exchangeStores';
import { bookExchange, showFreeGoodsDot } from '../exchange/exchanges';
import { ShopExchangeData } from '../exchange/ShopExchangeData';
import { ShopModule } from '../store/ShopModule';

type First = pb.BLACK_MARKET_FIRST_TYPE;

const { BLACK_MARKET_FIRST_TYPE_DAILY: daily, BLACK_MARKET_FIRST_TYPE_RANDOM: random } = pb.BLACK_MARKET_FIRST_TYPE;
const { ACTIVITY_TYPE_RANDOM_STORE, ACTIVITY_TYPE_INIT } = pb.ACTIVITY_TYPE;
const { STORE_FIRST_TYPE_DAILY } = pb.STORE_FIRST_TYPE;
const dailyDot = RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_DAILY_ICON;

/** Buttons with a page of their own. All other buttons open the exchange page. */
const ownPages = new Map<First, { path: string; redDot: number }>([
  [daily, { path: 'System/BlackMarket/Prefabs/Daily/DailyShopView', redDot: dailyDot }],
  [random, { path: 'Activity/RandomStore/Prefabs/RandomStoreMainView', redDot: RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_RANDOM }],
]);
hubPages.set(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_BLACK_MARKET, {
  types: new Set([ACTIVITY_TYPE_RANDOM_STORE, ...[...exchangeStores.values()].map(({ activityType }) => activityType)]),
  file: 'src/shop/exchange/exchangeStores.ts',
});
const exchangePage = 'System/ExchangeShop/Prefabs/View/ExchangeShopView';
/** Milliseconds between the login and the first check for red dots. By then, the adverts are loaded. */
const firstCheckDelay = 3000;
const exchangeTries = 5;

export class BlackMarketData extends BaseData {
  DailyGoods: readonly ShopExchangeData[] = [];
  RefreshTime = 0;

  setDailyGoods(goods: readonly ShopExchangeData[], refreshTime: number): void {
    this.DailyGoods = goods;
    this.RefreshTime = refreshTime;
  }
  /** True until the goods are renewed. */
  get IsValid(): boolean {
    return Utility.getTime() < this.RefreshTime;
  }
  getExchangeDataByID(id: number): ShopExchangeData | undefined {
    return this.DailyGoods.find(({ exchangeID }) => exchangeID === id);
  }
}

/** Lists the buttons of the black market, and sells the goods of its daily store. */
export class BlackMarketModule extends BaseModule<BlackMarketModule>() {
  readonly Data = new BlackMarketData();
  /** True once the player has clicked the icon since the login. Goods that need an advert then no longer light the red dot. */
  private isIconClicked = false;
  private hasLoggedIn = false;

  onLoginSuccess(): void {
    this.isIconClicked = false;
    if (this.hasLoggedIn) return;
    this.hasLoggedIn = true;
    for (const { redDot } of [...ownPages.values(), ...exchangeStores.values()])
      RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_ICON, redDot);
    EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, this.onFeatureUnlock, this);
    EventManager.Instance.on(EventEnum.DAY_RENEWED, this.onNewDay, this);
    setTimeout(() => void this.reddotCheck(), firstCheckDelay);
  }
  private async onNewDay(): Promise<void> {
    await this.getDailyGoods();
    await this.reddotCheck();
  }
  private onFeatureUnlock({ FeatureType }: { FeatureType: pb.FEATURE_UNLOCK_TYPE }): void {
    if (FeatureType === pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_STORE) RedDotModule.Instance.setRedDotCount(dailyDot, 1);
  }

  getShowShopTypes(): First[] {
    const stores = ExchangeShopHelpTool.FirstTypes.filter(type => ExchangeShopHelpTool.GetSecondTypesInfoByFirstType(type).length > 0);
    return [...(isLive(ACTIVITY_TYPE_RANDOM_STORE) ? [random] : []), daily, ...stores];
  }
  getViewPath(type: First): string {
    return ownPages.get(type)?.path ?? exchangePage;
  }
  /** The red dots of a tab. */
  getRedDotFirstType(type: First): number[] {
    const own = ownPages.get(type);
    return own
      ? [own.redDot]
      : ExchangeShopHelpTool.GetSecondTypesByFirstType(type).flatMap(second => exchangeStores.get(second)?.redDot ?? []);
  }
  getActivityType(type: First): pb.ACTIVITY_TYPE {
    return type === random ? ACTIVITY_TYPE_RANDOM_STORE : ACTIVITY_TYPE_INIT;
  }

  /** Fetches the goods of the daily store. The table lists them, and the server tells how many are sold. */
  async getDailyGoods(
    secondType: pb.STORE_SECOND_TYPE = pb.STORE_SECOND_TYPE.STORE_SECOND_DAILY_DAILY,
  ): Promise<readonly ShopExchangeData[] | undefined> {
    const reply = await this.ask(new pb.GetExchangeStoreInfoReq());
    if (!reply) return undefined;
    const store = reply.ExchangeStoreInfos.findLast(({ StoreFirstType }) => StoreFirstType === STORE_FIRST_TYPE_DAILY);
    if (!store) return this.Data.DailyGoods;
    const rows = ShopModule.Instance.getExchangeConfigByType(secondType).filter(row =>
      services.MainTaskModule.isCompleteTaskId(row.MainTaskID),
    );
    // Existing records are reused, so that two requests at midnight, from an open page and for the red dot, share them.
    const recordOf = (id: number): ShopExchangeData => this.Data.getExchangeDataByID(id) ?? new ShopExchangeData();
    const goods = rows.map(row => recordOf(row.ExchangeID).initWithExchangeStoreConfig(row).setFirstType(STORE_FIRST_TYPE_DAILY));
    this.Data.setDailyGoods(goods, store.RefreshTime);
    for (const { ExchangeID, Count } of store.ExchangeItems) this.Data.getExchangeDataByID(ExchangeID)?.setBuyNum(Count);
    return goods;
  }
  async exchangeGoods(goods: ShopExchangeData, Num = 1, IsAD = false): Promise<void> {
    const request = new pb.StoreExchangeReq({ ExchangeID: goods.exchangeID, StoreFirstType: goods.firstType, Num, IsAD });
    const { leftBuyNum } = goods;
    const reply = await this.ask(request, { tries: exchangeTries, paidWith: goods.IsFree ? 0 : goods.consumePropID });
    if (!reply) return;
    bookExchange(goods, leftBuyNum, Num, reply);
    await this.reddotCheck();
  }

  async reddotCheck(): Promise<void> {
    if (!this.Data.DailyGoods.length) await this.getDailyGoods();
    showFreeGoodsDot(dailyDot, this.Data.DailyGoods, !this.isIconClicked);
  }
  setBlackMarketIconClicked(): void {
    this.isIconClicked = true;
    void this.reddotCheck();
  }
}
