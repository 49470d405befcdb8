import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { PACK_PAY_TYPE_FREE, PACK_PAY_TYPE_CASH } = pb.PACK_PAY_TYPE;

/** The common columns of pack tables. Without `PackPayType`, a pack with a `PurchaseID` costs money and any other is free. */
export interface OfferRow {
  readonly Index: number;
  readonly AvailableNum: number;
  readonly PurchaseID: number;
  readonly PackPayType?: pb.PACK_PAY_TYPE;
  readonly Cost?: readonly pb.Cost[];
  readonly Loots?: readonly pb.Loot[];
}

/** A pack with its contents, its price and the number of purchases. */
export class Offer {
  readonly row: OfferRow;
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly packPayType: pb.PACK_PAY_TYPE;
  readonly payData: ShopPayData | null;
  /** The purchase limit; Infinity for none. */
  readonly availableNum: number;
  paymentTimes = 0;
  propDatas: readonly BasePropData[] = [];

  /** By default, a limit of 0 means "sold out". With `zeroIsUnlimited`, it means no limit. */
  constructor(activityType: pb.ACTIVITY_TYPE, row: OfferRow, { zeroIsUnlimited = false } = {}) {
    this.row = row;
    this.activityType = activityType;
    this.packPayType = row.PackPayType ?? (row.PurchaseID ? PACK_PAY_TYPE_CASH : PACK_PAY_TYPE_FREE);
    this.payData = row.PurchaseID ? ShopPayData.of(row.PurchaseID) : null;
    this.availableNum = row.AvailableNum === 0 && zeroIsUnlimited ? Number.POSITIVE_INFINITY : row.AvailableNum;
  }

  getIsFree(): boolean {
    return this.row.PackPayType === undefined ? this.getPriceNum() === 0 : this.packPayType === PACK_PAY_TYPE_FREE;
  }
  /** True if the player has used up the purchase limit. */
  getSellOut(): boolean {
    return this.paymentTimes >= this.availableNum;
  }
  /** The price in cents; 0 if the pack isn't paid with money. */
  getPriceNum(): number {
    return this.payData?.NowPrice ?? 0;
  }
  getCost(): pb.Cost | undefined {
    return this.row.Cost?.[0];
  }
  getTitleLabel(): string {
    return this.payData?.NowPrice ? this.payData.PropName : languages[`activity_free_${this.activityType}`];
  }
  getLimitBuyLabel(): string {
    const { availableNum: limit, paymentTimes } = this;
    if (this.getSellOut() || !Number.isFinite(limit)) return '';
    return Formatter.formatText(languages.gift_limit_name, limit - paymentTimes, limit);
  }

  setPaymentTimes(times: number): void {
    this.paymentTimes = Math.min(times, this.availableNum);
  }
  /** Loads the pack's contents: those in the server's preview, or else those in the table. */
  async loadContents(preview?: readonly pb.Reward[]): Promise<void> {
    const rewards = RewardManager.Instance;
    this.propDatas = preview?.length
      ? rewards.getPropDataListWithRewardList(preview)
      : await rewards.getPropDatasByLootsWithSendMsg(this.row.Loots);
  }
}
