/*
 * Keeps whether the permanent card is activated, and sells it. A purchase by itself does not set
 * that flag: it comes from the server's reply, which is fetched again after a delivery and before
 * the refresh event goes out. Login sets up the listeners for deliveries and for clicks in the
 * welfare centre.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import type { Delivery, PayOutcome } from '#shop/purchase/delivery';
import { ShopPayData } from '#shop/purchase/ShopPayData';
import { sellGoods } from '#shop/purchase/sellGoods';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { PermanentCardData } from './PermanentCardData';

declare module '#framework/services' {
  interface Services {
    PermanentCardModule: PermanentCardModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.PERMANENT_CARD_PAY_COMPLETE_REFRESH]: [];
  }
}

const { ACTIVITY_TYPE_PERMANENT_CARD: activityType } = pb.ACTIVITY_TYPE;

/** Sells the permanent card, which is bought once. The features concerned implement its privileges. */
export class PermanentCardModule extends BaseActivityModule<PermanentCardModule>() {
  private readonly data = new PermanentCardData();

  override get Data(): PermanentCardData {
    return this.data;
  }
  /**
   * Looks the goods up on each read, by the table row of the current activity; null while there is
   * no such row.
   */
  get ShopPayData(): ShopPayData | null {
    const row = this.data.getActivityConfig();
    return row ? ShopPayData.of(row.PurchaseId) : null;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    EventManager.Instance.on(EventEnum.DELIVERY_COMPLETE, this.onDeliveryComplete, this);
    EventManager.Instance.on(EventEnum.WELFARE_CENTER_ACTIVITY_CLICK, this.onWelfareCenterActivityClick, this);
  }
  override getActivityDetailReq(): Promise<pb.GetPermanentCardInfoRsp | null> {
    return this.sendReq(new pb.GetPermanentCardInfoReq());
  }
  override async getActivityDetail(): Promise<void> {
    const reply = await this.getActivityDetailReq();
    // A failed request keeps the last state, while a valid reply without card info counts as not
    // activated.
    if (this.isValidRsp(reply)) this.data.isActivate = reply.PermanentCardInfo?.IsActivate ?? false;
  }

  reqBuyPermanentCard(goods: ShopPayData | null): Promise<PayOutcome> {
    return sellGoods(goods, { activityType });
  }
  async onDeliveryComplete({ PurchaseID }: Delivery): Promise<void> {
    // Deliveries of other goods arrive here too. Without a table row the right side is undefined,
    // so a delivery that has an id is ignored.
    if (PurchaseID !== this.ShopPayData?.PuchaseID) return;
    // Awaited before the event, because the listening page reads isActivate without asking again.
    await this.getActivityDetail();
    EventManager.Instance.emit(EventEnum.PERMANENT_CARD_PAY_COMPLETE_REFRESH);
  }
  onWelfareCenterActivityClick(type: pb.ACTIVITY_TYPE): void {
    if (type === activityType) RedDotModule.Instance.cleanRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_PERMANENT_CARD);
  }
}
provide('PermanentCardModule', () => PermanentCardModule.Instance);
enterActivityModule(activityType, PermanentCardModule);
