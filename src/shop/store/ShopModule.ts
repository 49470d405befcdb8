/*
 * Works out which tabs the shop shows, and lists and sells the gems. Tabs follow from the running
 * activities by way of the `shopTabs` table, which also answers the questions about pages, red
 * dots and analytics. The list of gems joins two config tables with the server's reply on first
 * purchases, and is stored in `Data`. Gem purchases go to `PayModule`.
 */
import { isLive, rowsEnteredAt } from '#activities/core/entrances';
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import { NativeReporter } from '#platform/analytics/NativeReporter';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { PayOutcome } from '../purchase/delivery';
import { PayModule } from '../purchase/PayModule';
import { PurchaseConfigManager } from '../purchase/PurchaseConfigManager';
import { ShopPayData } from '../purchase/ShopPayData';
import { secondTypeRedDots, shopTabs } from './shopTabs';

const logger = new Logger('ShopModule');
const { ACTIVITY_TYPE_INIT, ACTIVITY_TYPE_NEWER_PACK, ACTIVITY_TYPE_HOT_SALE } = pb.ACTIVITY_TYPE;

export class ShopData extends BaseData {
  /**
   * The gems last loaded; empty until then. The list is replaced as a whole, never changed in
   * place.
   */
  DiamondGoods: readonly ShopPayData[] = [];

  setDiamondGoods(goods: readonly ShopPayData[]): void {
    this.DiamondGoods = goods;
  }
}

/** Lists the tabs of the shop, and sells gems. */
export class ShopModule extends BaseModule<ShopModule>() {
  readonly Data = new ShopData();

  onLoginSuccess(): void {
    // Subscribed at login, so that the check runs on each complete list that is announced
    // afterwards.
    EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, this.checkHotSale, this);
  }
  onGameStart(): void {
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_SHOP_ICON, RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_TAB);
  }
  /** Clears the sale's red dot if no sale is running. Called when the complete list of activities has arrived. */
  private checkHotSale(): void {
    const sale = services.ActivityModule.Data.getActivityDataByActivityType(ACTIVITY_TYPE_HOT_SALE);
    if (!sale || sale.isComplete()) RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_ACTIVITY_HOT_SALE);
  }

  /**
   * The gem tab comes first and is there even if no activity is running. The others keep the order
   * of their activities.
   */
  getShowShopTypes(): pb.STORE_FIRST_TYPE[] {
    const running = rowsEnteredAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_SHOP, ACTIVITY_TYPE_NEWER_PACK)
      .map(row => row.ActivityType)
      .filter(isLive);
    // An activity can open several tabs, and several activities can share one. If two running
    // activities both belong to tab 5, this yields 5 twice, and the Set below keeps the first.
    const tabs = running.flatMap(activity => [...shopTabs].filter(([, tab]) => tab.activities.includes(activity)).map(([type]) => type));
    return [...new Set([pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, ...tabs])];
  }
  getViewPath(type: pb.STORE_FIRST_TYPE): string | undefined {
    return shopTabs.get(type)?.page;
  }
  /** The red dots of a tab. */
  getRedDotFirstType(type: pb.STORE_FIRST_TYPE): readonly number[] | undefined {
    return shopTabs.get(type)?.redDots;
  }
  /** The red dot of a section within a tab. */
  getRedDotSecondType(type: pb.STORE_SECOND_TYPE): number | undefined {
    return secondTypeRedDots.get(type);
  }
  /**
   * The first activity in the table's entry stands for the whole tab, so its order matters.
   * Unknown tabs and those not marked as reported give `ACTIVITY_TYPE_INIT`.
   */
  getActivityType(type: pb.STORE_FIRST_TYPE): pb.ACTIVITY_TYPE {
    const tab = shopTabs.get(type);
    return tab?.isReported ? tab.activities[0] : ACTIVITY_TYPE_INIT;
  }

  /**
   * Undefined means that the request failed; an empty list means that no gems are configured or
   * priced. Callers can thus keep their old goods after a failure.
   */
  async getDiamondGoods(): Promise<readonly ShopPayData[] | undefined> {
    const reply = await this.getPurchaseInfo();
    if (!this.isValidRsp(reply)) return undefined;
    const bonusTaken = reply.GemStoreInfos?.FirstPurchaseID;
    const goods = (ConfigModule.getConfigAry('GemStore') ?? []).flatMap((row, i) => {
      const purchase = this.getPurchaseConfigByID(row.PurchaseID);
      // True only if the server sent its list and the gems aren't in it. Without the list the
      // comparison is with undefined, so no bonus is promised.
      const hasBonus = bonusTaken?.includes(row.PurchaseID) === false;
      if (!purchase) logger.warn(`the gems ${row.PurchaseID} have no price`);
      // Gems without a price are left out, but the number counts table rows: if the second of
      // three has no price, the others keep 1 and 3. The bonus flag is passed as 1 or 0.
      return purchase ? new ShopPayData().initWithGemStoreConfig(i + 1, row, Number(hasBonus), purchase) : [];
    });
    this.Data.setDiamondGoods(goods);
    return goods;
  }
  /**
   * The callback reports to analytics only after a successful payment, while the outcome goes to
   * the caller. When payment is closed, neither `PayModule` nor the callback is involved.
   */
  async buyGem(goods: ShopPayData): Promise<PayOutcome> {
    if (PlayerUtils.isJumpPayClose(true)) return 'failed';
    return PayModule.Instance.onReplacePay(goods, pb.REPORT_SCENE_TYPE.REPORT_SCENE_TYPE_TRAINING, ok => {
      if (ok) NativeReporter.Instance.purchaseAnyGreenDiamondPack();
    });
  }

  /**
   * Returns the reply unchecked; `getDiamondGoods` validates it before use.
   */
  getPurchaseInfo(): Promise<pb.GetPurchaseStoreInfoRsp | null> {
    return this.sendReq(new pb.GetPurchaseStoreInfoReq());
  }
  getPurchaseConfigByID(id: number): ConfigRow<'PurchaseList'> | undefined {
    return PurchaseConfigManager.Instance.getPurchaseConfig(id);
  }
  /**
   * Gives an empty list if the table is missing or has no row of this type, so callers can loop
   * over the result without a check.
   */
  getExchangeConfigByType(type: pb.STORE_SECOND_TYPE): ConfigRow<'DailyStore'>[] {
    return ConfigModule.getConfigAry('DailyStore')?.filter(({ StoreSecondType }) => StoreSecondType === type) ?? [];
  }
}
