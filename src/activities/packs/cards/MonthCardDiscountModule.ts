import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';

/** The activity that announces discounted monthly cards. The terms of the discount are part of the cards' own state. */
export class MonthCardDiscountModule extends BaseActivityModule<MonthCardDiscountModule>() {
  /** True if the new-server hub has already reported this visit of the cards' page to the analytics. */
  fromNewService = false;
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
  override get dots(): readonly number[] {
    return [pb.RED_DOT_TYPE.RED_DOT_TYPE_DISCOUNT_MONTH_CARD];
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DISCOUNT_MONTH_CARD, MonthCardDiscountModule);
