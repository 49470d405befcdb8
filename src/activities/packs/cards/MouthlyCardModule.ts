/*
 * Loads the state of the two cards, starts their purchases and announces their deliveries. A sale
 * comes back on two separate paths: the pay callback notes the result on the card object, and the
 * delivery event, matched against the open sales, tells the page to reload. That reload brings the
 * new end time.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { NativeReporter } from '#platform/analytics/NativeReporter';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import type { PayCallback } from '#shop/purchase/PayModule';
import { OpenSales } from '#shop/purchase/sellGoods';
import { MouthlyCardData, type MouthlyCardItemData } from './MouthlyCardData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MOUTHLY_CARD_PAY_COMPLETE_REFRESH]: [];
  }
}

const { ACTIVITY_TYPE_MONTH_CARD: TYPE } = pb.ACTIVITY_TYPE;

/** Sells the monthly card and the super card. The server keeps their end times and sends the daily mails. */
export class MouthlyCardModule extends BaseActivityModule<MouthlyCardModule>() {
  private readonly data = new MouthlyCardData();
  private readonly sales = new OpenSales<MouthlyCardItemData>();

  override get Data(): MouthlyCardData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
  }
  override getActivityDetailReq(): Promise<pb.GetMonthCardInfoRsp | null> {
    return this.sendReq(new pb.GetMonthCardInfoReq());
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.getActivityDetailReq();
    if (!this.isValidRsp(reply)) return;
    // The discounts go first: initData passes the stored ones on to the cards, which choose their
    // table rows and goods by them.
    this.data.initDiscount(reply.DiscountMonthCardInfo);
    this.data.initData(reply.MonthCardInfos);
  }

  async payMouthlyCard(card: MouthlyCardItemData | null): Promise<void> {
    const goods = card?.getShopData();
    if (!card || !goods) return;
    // Both flags are fixed before the payment, as the end time can change while it runs. An end
    // time of 0 means a first purchase, one in the future a renewal; one in the past sets neither
    // flag and is reported as a purchase.
    const isFirst = card.getEndTime() <= 0;
    const isRenewal = card.isRunning;
    const callback: PayCallback = (ok, order) => {
      if (!ok || !order) return;
      // Drops the first-purchase goods; getShopData then builds new ones from the end time known
      // at that point.
      if (isFirst) card.clearShopData();
      if (isRenewal) NativeReporter.Instance.renewMonthlyCard();
      else NativeReporter.Instance.purchaseAnyMonthlyCard();
      // Together with an end time above 0 this ends the offer, until updateEndTime overwrites it
      // with the server's answer.
      card.isSubscribedDiscount = true;
    };
    await this.sales.sell(card, goods, { activityType: TYPE, scene: card.getSceneType(), reports: 'none', callback });
  }
  onDeliveryComplete(delivery: Delivery): void {
    if (this.sales.match(delivery)) EventManager.Instance.emit(EventEnum.MOUTHLY_CARD_PAY_COMPLETE_REFRESH);
  }
}
enterActivityModule(TYPE, MouthlyCardModule);
