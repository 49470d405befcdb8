/*
 * Sells the daily picks singly through the base class and all paid ones together through a sale of
 * its own. Counting new packs looks up the joint offer for the stage, and each count or purchase
 * updates the badge and the flag for single purchases. A delivery is first matched with the joint
 * sales and goes to the base class if it belongs to none.
 */
import { MultiPackModule } from '#activities/common/MultiPackModule';
import type { Offer } from '#activities/common/Offer';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { OpenSales } from '#shop/purchase/sellGoods';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { stagedRows } from '../offers/packRows';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DAILY_PICKS_PAY_COMPLETE_REFRESH]: [];
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DAILY_PICKS_PACK;
const sale = { activityType };
const dot = RedDotEnum.RED_DOT_TYPE_DAILY_PICK_TAB;

/** Sells daily packs. Until the player has bought one, all can be bought together at a lower price. */
export class DailyPicksModule extends MultiPackModule<DailyPicksModule>({ sale, rowsOf: stagedRows('DailyPicks'), followsStage: true }) {
  /** True if the player has bought a single pack. All packs together are then no longer on offer. */
  alreadyBuySingle = false;
  /** The offer for all packs together; null if there is none. `originPrice` is in yuan. */
  buyAll: { readonly payData: ShopPayData; readonly originPrice: number } | null = null;
  private readonly salesOfAll = new OpenSales<readonly Offer[]>();

  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_SHOP_ICON, dot);
  }
  async payOneKeyBuy(): Promise<void> {
    // Hands over the paid packs with the sale, so that `match` can return them when the delivery
    // arrives.
    await this.salesOfAll.sell(this.paidPacks, this.buyAll?.payData, sale);
  }
  override onDeliveryComplete(delivery: Delivery): void {
    const packs = this.salesOfAll.match(delivery);
    // A joint purchase counts as one purchase of each paid pack. This must precede `onTaken`,
    // which finds the raised counts and thereby withdraws the joint offer.
    for (const pack of packs ?? []) pack.setPaymentTimes(pack.paymentTimes + 1);
    if (packs) this.onTaken();
    else super.onDeliveryComplete(delivery);
  }

  override onCounted(isNew: boolean, stage: number): void {
    if (isNew) {
      const row = ConfigModule.getConfigAry('DailyPicksBuyAll')?.find(
        one => one.StageID === stage && one.ActivityID === this.Data.activityID,
      );
      const payData = row && ShopPayData.of(row.PurchaseID);
      // The table holds hundredths: 6800 becomes 68 yuan. Without a row or its purchase data there
      // is no joint offer.
      this.buyAll = payData ? { payData, originPrice: row.OriginPrice / 100 } : null;
      // Has to be reset before `updateCounts`, whose `||=` can set the flag but never clear it.
      this.alreadyBuySingle = false;
    }
    this.updateCounts();
  }
  onTaken(): void {
    this.updateCounts();
    EventManager.Instance.emit(EventEnum.DAILY_PICKS_PAY_COMPLETE_REFRESH);
  }

  private get paidPacks(): Offer[] {
    return this.offers.rows.filter(pack => !pack.getIsFree());
  }
  private updateCounts(): void {
    this.alreadyBuySingle ||= this.paidPacks.some(pack => pack.paymentTimes > 0);
    // The badge shows at most 1, even with three free packs left.
    RedDotModule.Instance.setRedDotCount(dot, Math.min(1, this.offers.freeLeft));
  }
}
enterActivityModule(activityType, DailyPicksModule);
