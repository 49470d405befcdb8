import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { PACK_PAY_TYPE_FREE, PACK_PAY_TYPE_CASH } = pb.PACK_PAY_TYPE;

/** What the tables of packs have in common. Without a pay type a pack is free unless it names goods. */
export interface OfferRow {
  readonly Index: number;
  readonly AvailableNum: number;
  readonly PurchaseID: number;
  readonly PackPayType?: pb.PACK_PAY_TYPE;
  readonly Cost?: readonly pb.Cost[];
  readonly Loots?: readonly pb.Loot[];
}

/** One pack: what it holds, how it is paid, and how often it can still be had. */
export class Offer {
  readonly row: OfferRow;
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly packPayType: pb.PACK_PAY_TYPE;
  readonly payData: ShopPayData | null;
  /** Infinity where there is no limit. */
  readonly availableNum: number;
  paymentTimes = 0;
  propDatas: readonly BasePropData[] = [];

  /** A limit of 0 means "sold out" in most tables. */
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
  getSellOut(): boolean {
    return this.paymentTimes >= this.availableNum;
  }
  /** The price in cents; 0 for whatever isn't paid with money. */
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
  /** Fills in the contents: what the server has rolled, or else what the table says. */
  async loadContents(preview?: readonly pb.Reward[]): Promise<void> {
    const rewards = RewardManager.Instance;
    this.propDatas = preview?.length
      ? rewards.getPropDataListWithRewardList(preview)
      : await rewards.getPropDatasByLootsWithSendMsg(this.row.Loots);
  }
}
