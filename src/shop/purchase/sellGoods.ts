import { activityModuleOf } from '#activities/core/activityModules';
import { unlistedTypes } from '#activities/core/loginOrder';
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
  /** The selling activity, for analytics. */
  activityType: pb.ACTIVITY_TYPE;
  /** The order's scene in analytics; by default that of the activity. */
  scene?: pb.REPORT_SCENE_TYPE;
  /** When to report the click and the order: before or after the purchase starts, or not at all. The default is after. */
  reports?: 'before' | 'after' | 'none';
  /** True to skip the offer to pay with gems or vouchers. */
  cashOnly?: boolean;
  callback?: PayCallback;
}

/** Sells goods after a click on their price. Resolves to the outcome; ordered goods arrive later, with `DELIVERY_COMPLETE`. */
export async function sellGoods(goods: ShopPayData | null | undefined, sale: Sale): Promise<PayOutcome> {
  if (import.meta.env.DEV) reportGaps(sale.activityType);
  if (!goods) return 'failed';
  const analytics = AnalyticsService.Instance;
  const { activityType, reports = 'after', cashOnly = false, callback } = sale;
  if (PlayerUtils.isJumpPayClose(true)) {
    callback?.(false);
    return 'failed';
  }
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
  // The server may have completed the purchase although its reply was lost, or the offer may have changed.
  if (outcome === 'failed') await activityModuleOf(activityType)?.readAnew();
  return outcome;
}

/** Warns developers of missing table entries for a new seller, which no screen would reveal. */
function reportGaps(type: pb.ACTIVITY_TYPE): void {
  if (!unlistedTypes().includes(type)) return;
  const name = nameOfActivity(type);
  if (!PlayerUtils.isPaidActivity(type))
    logger.error(`${name} sells, but would stay while payment is closed: paidActivities in src/player/PlayerUtils.ts lacks it`);
  if (!AnalyticsService.Instance.getReportSceneWithActivity(type))
    logger.error(`${name} sells, but no analyst hears of it: src/platform/analytics/activityScenes.ts gives it no scene`);
}

/** Remembers each offer that was sold since the client started, by purchase id, so that a later delivery finds its offer. */
export class OpenSales<Offer> {
  private readonly offers = new Map<number, Offer>();

  sell(offer: Offer, goods: ShopPayData | null | undefined, sale: Sale): Promise<PayOutcome> {
    if (goods) this.offers.set(goods.PuchaseID, offer);
    return sellGoods(goods, sale);
  }
  /** The offer that a delivery belongs to; undefined if another seller sold the goods. */
  match({ PurchaseID }: Delivery): Offer | undefined {
    return this.offers.get(PurchaseID);
  }
}
