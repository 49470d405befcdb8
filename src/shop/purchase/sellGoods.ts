import { activityModuleOf } from '#activities/core/activityModules';
import { newerTypes } from '#activities/core/loginOrder';
import { nameOfActivity } from '#activities/core/nameOfActivity';
import { Logger } from '#framework/log/Logger';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PlayerUtils } from '#player/PlayerUtils';
import type { pb } from '#protocol/pb';
import type { Delivery, PayOutcome } from './delivery';
import { type PayCallback, PayModule } from './PayModule';
import type { ShopPayData } from './ShopPayData';

const logger = new Logger('Sales');

export interface Sale {
  /** The seller, for the analysts. */
  activityType: pb.ACTIVITY_TYPE;
  /** Where the order comes from: the activity's own scene unless said. */
  scene?: pb.REPORT_SCENE_TYPE;
  /** When the press and the order are reported: before the purchase road gets the goods, after that (unless said), or not at all. */
  reports?: 'before' | 'after' | 'none';
  /** True if neither gems nor vouchers are offered. */
  cashOnly?: boolean;
  callback?: PayCallback;
}

/** Sells goods after a press on their price. The promise settles in any case; the goods come with `DELIVERY_COMPLETE`. */
export async function sellGoods(goods: ShopPayData | null | undefined, sale: Sale): Promise<PayOutcome> {
  if (import.meta.env.DEV) reportGaps(sale.activityType);
  if (!goods) return 'failed';
  const analytics = AnalyticsService.Instance;
  const { activityType, reports = 'after', cashOnly = false, callback } = sale;
  const scene = sale.scene ?? analytics.getReportSceneWithActivity(activityType);
  const { PuchaseID, NowPrice } = goods;
  const report = (): void => {
    analytics.onClickBuyActivityPayReport(activityType, PuchaseID, NowPrice);
    analytics.onCreateOrderActivityPayReport(activityType, PuchaseID, NowPrice);
  };
  const answered: PayCallback = (ok, order) => {
    if (ok && order) analytics.onActivityPaySuccessReport(activityType, PuchaseID, NowPrice, order.OrderID);
    callback?.(ok, order);
  };
  if (reports === 'before') report();
  const purchase = PayModule.Instance[cashOnly ? 'onImmediatelyPay' : 'onReplacePay'](goods, scene, answered);
  if (reports === 'after') report();
  const outcome = await purchase;
  // The purchase may have gone well, unheard, or the offer may have changed.
  if (outcome === 'failed') await activityModuleOf(activityType)?.readAnew();
  return outcome;
}

/** Tells developers what a new seller lacks and nobody would miss on the screen. */
function reportGaps(type: pb.ACTIVITY_TYPE): void {
  if (!newerTypes().includes(type)) return;
  const name = nameOfActivity(type);
  if (!PlayerUtils.isPaidActivity(type))
    logger.error(`${name} sells, but would stay while payment is closed: paidActivities in src/player/PlayerUtils.ts lacks it`);
  if (!AnalyticsService.Instance.getReportSceneWithActivity(type))
    logger.error(`${name} sells, but no analyst hears of it: src/platform/analytics/activityScenes.ts gives it no scene`);
}

/** What a seller has offered in this run, by purchase id: a delivery finds its offer, also when another was pressed or refilled since. */
export class OpenSales<Offer> {
  private readonly offers = new Map<number, Offer>();

  sell(offer: Offer, goods: ShopPayData | null | undefined, sale: Sale): Promise<PayOutcome> {
    if (goods) this.offers.set(goods.PuchaseID, offer);
    return sellGoods(goods, sale);
  }
  /** The offer that a delivery belongs to. Undefined for another seller's goods. */
  match({ PurchaseID }: Delivery): Offer | undefined {
    return this.offers.get(PurchaseID);
  }
}
