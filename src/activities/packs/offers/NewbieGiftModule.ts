/*
 * Sells the newbie gifts for the current activity and stage, and keeps a badge for the free one
 * under the shop icon. Each count sets the badge anew, and each purchase emits an event on which
 * the page lists its offers again.
 */
import { MultiPackModule } from '#activities/common/MultiPackModule';
import type { Offer } from '#activities/common/Offer';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { stagedRows } from './packRows';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.NEWBIE_GIFT_PAY_COMPLETE_REFRESH]: [];
  }
}

const activityType = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NEWER_PACK;
const dot = RedDotEnum.RED_DOT_TYPE_NEWBIE_TAB;

export class NewbieGiftModule extends MultiPackModule<NewbieGiftModule>({
  sale: { activityType, reports: 'before' },
  rowsOf: stagedRows('NewBieGift'),
}) {
  override get dots(): readonly number[] {
    return [dot];
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_SHOP_ICON, dot);
  }

  override onCounted(): void {
    // Only the last free offer decides: if the first of two is still there but the last is sold
    // out, the count is 0. Without a free offer, `gift` is undefined and the count is 0 too.
    const gift = this.offers.rows.filter(offer => offer.getIsFree()).at(-1);
    RedDotModule.Instance.setRedDotCount(dot, gift && !gift.getSellOut() ? 1 : 0);
  }
  onTaken(offer: Offer): void {
    EventManager.Instance.emit(EventEnum.NEWBIE_GIFT_PAY_COMPLETE_REFRESH);
    if (offer.getIsFree()) RedDotModule.Instance.setRedDotCount(dot, 0);
  }
}
enterActivityModule(activityType, NewbieGiftModule);
