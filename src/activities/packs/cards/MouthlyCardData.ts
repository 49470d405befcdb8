import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { MONTH_CARD_TYPE_NORMAL_MONTH: MONTHLY, MONTH_CARD_TYPE_SUPREME_MONTH: SUPER } = pb.MONTH_CARD_TYPE;
const { REPORT_SCENE_TYPE_MONTH_CARD, REPORT_SCENE_TYPE_SUPREME_MONTH_CARD } = pb.REPORT_SCENE_TYPE;

type Discount = pb.DiscountMonthCardInfo;

/** The state of one of the two cards, and the goods that its button sells. */
export class MouthlyCardItemData extends BaseData {
  readonly activityId: number;
  readonly type: pb.MONTH_CARD_TYPE;
  /** True if the player has already bought this card at the discount. */
  isSubscribedDiscount = false;
  /** The goods at the full price, shown beside the discounted price. */
  originalShopPayData: ShopPayData | null = null;
  /** 0 if the card was never bought. */
  private endTime = 0;
  private discount: Discount | undefined;
  private shopData: ShopPayData | null = null;
  private buyInstantLoot: pb.Loot | undefined;
  private dayLoots: readonly pb.Loot[] = [];
  /** The price in tenths of the full price. */
  private disCountDesc = '';

  constructor(activityId: number, type: pb.MONTH_CARD_TYPE) {
    super();
    this.activityId = activityId;
    this.type = type;
  }

  updateEndTime(endTime: number, discount?: Discount): void {
    this.discount = discount;
    this.endTime = endTime;
    this.isSubscribedDiscount = discount?.IsSubscribed ?? false;
    this.initShopData();
  }

  get giftName(): string {
    return languages[`monthcard_name_${this.type}`];
  }
  /** The card's discount; undefined if there is none or it has expired. */
  get discountCardData(): Discount | undefined {
    if (this.discount && this.discount.DiscountEndTime < GameTime.getGameTime()) this.discount = undefined;
    return this.discount;
  }
  get offersDiscount(): boolean {
    return !!this.discountCardData && !(this.endTime > 0 && this.isSubscribedDiscount);
  }
  get isRunning(): boolean {
    return this.endTime > GameTime.getGameTime();
  }
  getEndTime(): number {
    return this.endTime;
  }
  setEndTime(seconds: number): void {
    this.endTime = seconds;
  }
  getBuyInstantLoot(): pb.Loot | undefined {
    return this.buyInstantLoot;
  }
  getDayLoots(): readonly pb.Loot[] {
    return this.dayLoots;
  }
  getDisCountDesc(): string {
    return this.disCountDesc;
  }
  getSceneType(): pb.REPORT_SCENE_TYPE {
    return this.type === MONTHLY ? REPORT_SCENE_TYPE_MONTH_CARD : REPORT_SCENE_TYPE_SUPREME_MONTH_CARD;
  }
  getShopData(): ShopPayData | null {
    if (!this.shopData) this.initShopData();
    return this.shopData;
  }
  clearShopData(): void {
    this.shopData = null;
  }
  /** The table row with the card's prices. */
  getRecord(): ConfigRow<'MouthlyCardPurchase'> | undefined {
    return ConfigModule.getConfigAry('MouthlyCardPurchase')?.find(row => this.isOwn(row));
  }
  /** The table row with the card's rewards. */
  getMonthCardRecord(): ConfigRow<'MouthlyCard'> | undefined {
    return ConfigModule.getConfigAry('MouthlyCard')?.find(row => this.isOwn(row));
  }

  /** Whether a table row applies to this card. A discount has rows of its own. */
  private isOwn({ ActivityId, Type }: { ActivityId: number; Type: pb.MONTH_CARD_TYPE }): boolean {
    return Type === this.type && ActivityId === (this.discountCardData?.ActivityID ?? this.activityId);
  }
  /** Always creates new goods, since a pending payment may still use the old object. */
  private initShopData(): void {
    const prices = this.getRecord();
    const rewards = this.getMonthCardRecord();
    if (!prices || !rewards) return;
    const { offersDiscount } = this;
    this.buyInstantLoot = rewards.ActLoots.at(0) ?? this.buyInstantLoot;
    this.dayLoots = rewards.DayLoots;
    this.shopData = ShopPayData.of(this.endTime > 0 && !offersDiscount ? prices.RenewPurchaseId : prices.PurchaseId) ?? this.shopData;
    this.disCountDesc = String((offersDiscount ? prices.SubscribeDiscount : prices.RenewDiscount) / 100);
    if (offersDiscount) this.originalShopPayData = ShopPayData.of(prices.SubscribeOriginalPrice);
  }
}

export class MouthlyCardData extends BaseActivityData {
  private mouthlyCardItemData: MouthlyCardItemData | null = null;
  private superCardItemData: MouthlyCardItemData | null = null;
  private normalDiscountCard: Discount | undefined;
  private superDiscountCard: Discount | undefined;

  initDiscount(discounts: readonly Discount[] | null): void {
    [this.normalDiscountCard, this.superDiscountCard] = discounts ?? [];
  }
  initData(states: readonly pb.MonthCardInfo[]): void {
    if (!this.activityID) return;
    const update = (former: MouthlyCardItemData | null, type: pb.MONTH_CARD_TYPE, discount?: Discount) => {
      const card = former?.activityId === this.activityID ? former : new MouthlyCardItemData(this.activityID, type);
      card.updateEndTime(states.findLast(({ Type }) => Type === type)?.EndTime ?? 0, discount);
      return card;
    };
    this.superCardItemData = update(this.superCardItemData, SUPER, this.superDiscountCard);
    this.mouthlyCardItemData = update(this.mouthlyCardItemData, MONTHLY, this.normalDiscountCard);
  }
  getMouthlyCardItemData(): MouthlyCardItemData | null {
    return this.mouthlyCardItemData;
  }
  getSuperCardItemData(): MouthlyCardItemData | null {
    return this.superCardItemData;
  }
}
