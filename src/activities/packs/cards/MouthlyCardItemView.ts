/*
 * Fills in one card of the monthly card page from a MouthlyCardItemData and sells that card. A
 * call of init stores the card and redraws both halves: the discount tag with its countdown, then
 * the price or the remaining days. The end of the discount countdown asks for fresh data through
 * an event, while the end of the card itself is handled here without a request.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { PriceTag } from '#shop/purchase/PriceTag';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { MouthlyCardItemData } from './MouthlyCardData';
import { MouthlyCardModule } from './MouthlyCardModule';

export class MouthlyCardItemView extends BaseComponent {
  nameLabel!: Part<Label>;
  payBtn!: Part<BaseButton>;
  payBtnPrice!: Part<PriceTag>;
  continuePay!: Part<Node>;
  notActiveDesc!: Part<Node>;
  cdTimeView!: Part<CDTimerView>;
  instantReward!: Part<PropItemView>;
  dayRewards!: Part<RewardStrip>;
  disCount!: Part<Node>;
  disCountLabel!: Part<Label>;
  originalPriceNode!: Part<Node>;
  originalPriceLabel!: Part<Label>;
  discountTipsNode!: Part<Node>;
  discountTagLabel!: Part<Label>;
  discountLeftTimer!: Part<CDTimerView>;
  private data: MouthlyCardItemData | null = null;

  override onLoad(): void {
    // Reads the card at the moment of the press, so this one listener serves whatever card init
    // stored last.
    this.payBtn.addClick(onePress(() => MouthlyCardModule.Instance.payMouthlyCard(this.data)));
  }
  init(card: MouthlyCardItemData | null): void {
    this.data = card;
    // Without a card the view keeps its last content, but a press then passes null, and
    // payMouthlyCard does nothing.
    if (!card) return;
    this.nameLabel.string = card.giftName;
    this.instantReward.show(card.getBuyInstantLoot());
    this.dayRewards.show(card.getDayLoots());
    this.showDiscount(card);
    this.showState(card);
  }

  private showDiscount(card: MouthlyCardItemData): void {
    const discount = card.discountCardData;
    // While a discount runs, getRecord picks the discount's own table row, so the label is read
    // only in that case.
    const label = discount && card.getRecord()?.LabelType;
    this.discountTipsNode.active = !!label;
    if (label) this.discountTagLabel.string = languages[`month_card_label_${label}`];
    this.discountLeftTimer.stopTime(true);
    this.discountLeftTimer.node.active = !!discount;
    if (!discount) return;
    // MouthlyCardMainView answers the event by asking the server again and calling init on both
    // cards.
    this.discountLeftTimer.init(discount.DiscountEndTime, TimeFormatType.AUTO_D_THIRD, languages.month_card_discount_left_time, null, () =>
      EventManager.Instance.emit(EventEnum.MOUTHLY_CARD_PAY_COMPLETE_REFRESH),
    );
  }
  /** Shows the price or the remaining time. An expired card counts as inactive, but keeps the lower price for renewals. */
  private showState(card: MouthlyCardItemData): void {
    const { offersDiscount } = card;
    // A running card with a discount still on offer counts as inactive here, so the button shows
    // the price instead of the remaining days.
    const isActive = card.isRunning && !offersDiscount;
    const isReduced = offersDiscount && !!card.getRecord()?.SubscribeDiscount;
    this.notActiveDesc.active = !isActive;
    this.continuePay.active = isActive;
    this.payBtnPrice.show(isActive ? null : card.getShopData());
    this.disCount.active = offersDiscount ? isReduced : card.getEndTime() > 0;
    // The number is in tenths of the full price: a table value of 850 becomes 8.5.
    this.disCountLabel.string = Formatter.formatText(languages.shop_discount_desc, card.getDisCountDesc());
    this.originalPriceNode.active = isReduced;
    // The card keeps originalShopPayData after the offer ends, so it is the node's active flag
    // that decides whether this price is seen.
    this.originalPriceLabel.string = card.originalShopPayData?.ShowPriceLabel ?? '';
    this.cdTimeView.stopTime();
    this.cdTimeView.node.active = isActive;
    if (isActive) this.cdTimeView.init(card.getEndTime(), TimeFormatType.DD, '剩余{0}天', null, () => this.expire(card));
  }
  private expire(card: MouthlyCardItemData): void {
    card.setEndTime(0);
    this.showState(card);
  }
}
