import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { pb } from '#protocol/pb';

/** Only announces a discount: its terms come with the state of the cards. */
export class MonthCardDiscountModule extends BaseActivityModule<MonthCardDiscountModule>() {
  /** The new-server hub has reported this visit to the cards' page already. */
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
