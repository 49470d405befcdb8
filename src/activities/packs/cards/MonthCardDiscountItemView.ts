/*
 * Switches a card's discount countdown and its full-price label on or off together, depending on
 * whether there is discount data.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { TimeFormatType } from '#framework/text/CommonConst';
import type { pb } from '#protocol/pb';
import type { CDTimerView } from '#ui/widgets/CDTimerView';

/** Shows for how many more days a card is discounted. */
export class MonthCardDiscountItemView extends BaseComponent {
  cdTimeView!: Part<CDTimerView>;
  originalPriceLabel!: Part<Label>;

  /**
   * Can be called again with other data: without a discount, the countdown of an earlier call is
   * stopped as well as hidden.
   */
  display(discount: pb.DiscountMonthCardInfo | undefined): void {
    this.cdTimeView.node.active = this.originalPriceLabel.node.active = !!discount;
    if (discount) this.cdTimeView.init(discount.DiscountEndTime, TimeFormatType.DD, '限时折扣剩余{0}天');
    else this.cdTimeView.stopTime(true);
  }
}
