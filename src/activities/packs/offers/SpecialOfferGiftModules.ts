/*
 * Defines the modules for the daily and the weekly special offers. One function builds the base
 * class of both, so they differ only in activity type, config table and badge. Counting the offers
 * sets a module's badge, and a purchase does so too before it emits the event that both modules
 * share.
 */
import { MultiPackModule } from '#activities/common/MultiPackModule';
import { enterActivityModule } from '#activities/core/activityModules';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { stagedRows } from './packRows';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.SPECIAL_OFFER_GIFT_PAY_COMPLETE_REFRESH]: [];
  }
}

const { ACTIVITY_TYPE_DAILY_PROMOTION_PACK: daily, ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK: weekly } = pb.ACTIVITY_TYPE;

/**
 * `T` is the class that extends the result, which passes itself. Each call creates a separate base
 * class with its own table and badge.
 */
function SpecialOfferGiftModule<T>(activityType: pb.ACTIVITY_TYPE, table: 'SpecialOfferDayGift' | 'SpecialOfferWeekGift', dot: number) {
  const sale = { activityType };
  abstract class SpecialOfferGiftModule extends MultiPackModule<T>({ sale, rowsOf: stagedRows(table) }) {
    override onLoginSuccess(info: pb.UserGameInfo): void {
      super.onLoginSuccess(info);
      RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_TAB, dot);
    }
    /**
     * Fetches the weekly offers again at each change of day as well, not just the daily ones.
     */
    override onCrossDay(): void {
      void this.getActivityDetail();
    }

    override onCounted(): void {
      RedDotModule.Instance.setRedDotCount(dot, this.offers.freeLeft);
    }
    onTaken(): void {
      // Runs before the event, so that listeners find the badge already up to date.
      this.onCounted();
      EventManager.Instance.emit(EventEnum.SPECIAL_OFFER_GIFT_PAY_COMPLETE_REFRESH);
    }
  }
  return SpecialOfferGiftModule;
}

export class SpecialOfferGiftDayModule extends SpecialOfferGiftModule<SpecialOfferGiftDayModule>(
  daily,
  'SpecialOfferDayGift',
  RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_DAY_TAB,
) {}
export class SpecialOfferGiftWeekModule extends SpecialOfferGiftModule<SpecialOfferGiftWeekModule>(
  weekly,
  'SpecialOfferWeekGift',
  RedDotEnum.RED_DOT_TYPE_SPECIAL_OFFER_WEEK_TAB,
) {}
enterActivityModule(daily, SpecialOfferGiftDayModule);
enterActivityModule(weekly, SpecialOfferGiftWeekModule);
