import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { VideoOffer } from '#platform/ads/VideoOffer';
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
  /** Requests an offer that costs no money. Resolves to the rewards, or to undefined if the request fails. */
  claim(offer: O): Promise<readonly pb.Reward[] | undefined>;
  /** Called after an offer's count has increased. */
  onTaken(offer: O): void;
}

/** The offers of an activity. Handles their purchases and claims. */
export class OfferList<O extends Offer = Offer> extends KeyedRows<O> {
  private readonly seller: OfferSeller<O>;
  private readonly sales = new OpenSales<O>();
  private readonly pending = new Set<O>();

  constructor(seller: OfferSeller<O>) {
    super();
    this.seller = seller;
  }

  /** Sold-out offers last. The others are sorted free ones first, then by price. */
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

  /** Buys or claims an offer. Does nothing while an earlier call for the same offer is running. */
  async take(offer: O): Promise<void> {
    if (this.pending.has(offer)) return;
    this.pending.add(offer);
    try {
      if (offer.packPayType === Pay.PACK_PAY_TYPE_CASH) await this.sales.sell(offer, offer.payData, this.seller.sale);
      else if (await this.mayClaim(offer)) await this.claim(offer);
    } finally {
      this.pending.delete(offer);
    }
  }
  /** Counts a delivery, if it belongs to one of these offers. */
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
  /** Increases the offer's count. `before` is the count from before the request: a fetch may have increased it meanwhile. */
  private book(offer: O, before = offer.paymentTimes): void {
    offer.setPaymentTimes(before + 1);
    this.seller.onTaken(offer);
  }
}

async function watchVideo(scene: pb.AD_SCENE): Promise<boolean> {
  const video = new VideoOffer(scene);
  if (video.isReady) return video.watch();
  tell(languages.shop_loading_toast);
  return false;
}
