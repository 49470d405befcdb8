import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { AdManager } from '#platform/ads/AdManager';
import { pb } from '#protocol/pb';
import type { Delivery } from '#shop/purchase/delivery';
import { OpenSales, type Sale } from '#shop/purchase/sellGoods';
import { tell } from '#ui/helpers/tell';
import { KeyedRows } from './KeyedRows';
import type { Offer } from './Offer';

const { PACK_PAY_TYPE: Pay } = pb;

export interface OfferSeller<O> {
  readonly sale: Sale;
  readonly adScene?: pb.AD_SCENE;
  /** Asks for an offer that costs no money. Gives the rewards, or nothing when it was refused. */
  claim(offer: O): Promise<readonly pb.Reward[] | undefined>;
  /** Called when the offer's count has risen. */
  onTaken(offer: O): void;
}

/** The offers of one activity, and what a press on one of them does. */
export class OfferList<O extends Offer = Offer> extends KeyedRows<O> {
  private readonly seller: OfferSeller<O>;
  private readonly sales = new OpenSales<O>();
  private readonly pressed = new Set<O>();

  constructor(seller: OfferSeller<O>) {
    super();
    this.seller = seller;
  }

  /** Those on sale first, and among them the free and the cheap. */
  get sorted(): O[] {
    return [...this.rows].sort(
      (a, b) =>
        Number(a.getSellOut()) - Number(b.getSellOut()) ||
        Number(b.getIsFree()) - Number(a.getIsFree()) ||
        a.getPriceNum() - b.getPriceNum(),
    );
  }
  get freeLeft(): number {
    return this.rows.filter(offer => offer.getIsFree() && !offer.getSellOut()).length;
  }

  /** Buys or claims an offer. Further presses on it are ignored until this one is answered. */
  async take(offer: O): Promise<void> {
    if (this.pressed.has(offer)) return;
    this.pressed.add(offer);
    try {
      if (offer.packPayType === Pay.PACK_PAY_TYPE_CASH) await this.sales.sell(offer, offer.payData, this.seller.sale);
      else if (await this.mayClaim(offer)) await this.claim(offer);
    } finally {
      this.pressed.delete(offer);
    }
  }
  /** Counts a delivery for its offer. Goods of other sellers are passed over. */
  deliver(delivery: Delivery): void {
    const offer = this.sales.match(delivery);
    if (offer) this.book(offer);
  }

  private mayClaim(offer: O): boolean | Promise<boolean> {
    if (offer.packPayType === Pay.PACK_PAY_TYPE_AD) return watchVideo(this.seller.adScene ?? pb.AD_SCENE.AD_SCENE_NONE);
    if (offer.packPayType !== Pay.PACK_PAY_TYPE_COST) return offer.packPayType === Pay.PACK_PAY_TYPE_FREE;
    const cost = offer.getCost();
    return !!cost && PropModule.Instance.isEnough(cost.PropID, cost.Value);
  }
  private async claim(offer: O): Promise<void> {
    const { paymentTimes } = offer;
    const rewards = await this.seller.claim(offer);
    if (!rewards) return;
    RewardManager.Instance.onProcessRewards(rewards);
    this.book(offer, paymentTimes);
  }
  /** Counts one more. `before` is the count at the press, since a fetch meanwhile may already have raised it. */
  private book(offer: O, before = offer.paymentTimes): void {
    offer.setPaymentTimes(before + 1);
    this.seller.onTaken(offer);
  }
}

async function watchVideo(scene: pb.AD_SCENE): Promise<boolean> {
  const ad = AdManager.Instance.getAdInstance(scene);
  if (!ad?.canWatchAd()) {
    tell(languages.shop_loading_toast);
    return false;
  }
  return ad.watch();
}
