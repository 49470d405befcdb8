/*
 * Fills a list's tile with an offer and passes taps on to the list's parent view. Binding a row
 * looks up that view and stores it together with the offer, then sets the pictures, texts,
 * contents and price from the offer's current state. Nothing here observes the offer, so a changed
 * purchase count shows only when the tile is bound or shown again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utility } from '#framework/util/Utility';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { stopWatchingAd, watchAdReady } from '#platform/ads/watchAdReady';
import { pb } from '#protocol/pb';
import type { PriceTag } from '#shop/purchase/PriceTag';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { Offer } from './Offer';

const { PACK_PAY_TYPE: Pay } = pb;

export interface OfferLook {
  /** The path of the tile's background. */
  readonly bgPath: string;
  /** The path of the band below the tile's name. */
  readonly band: string;
  readonly sellOutColour: number;
}
export interface OfferPage<O extends Offer = Offer> {
  paySingleItem(offer: O): unknown;
}

/** A tile that shows an offer. The parent view of its list must be an `OfferPage`. */
export class OfferCell<O extends Offer = Offer> extends BaseComponent {
  /**
   * Contains everything that turns grey when the offer is sold out, except the items. Their widgets are pooled and handle it themselves.
   */
  face!: Part<Node>;
  bgSprite!: Part<Sprite>;
  nameBgSprite!: Part<Sprite>;
  giftName!: Part<Label>;
  contents!: Part<RewardStrip>;
  clickBtn!: Part<BaseButton>;
  freeNode!: Part<Node>;
  adNode!: Part<Node>;
  price!: Part<PriceTag>;
  costItem!: Part<CommonCostItem>;
  limitName!: Part<Label>;
  soldOutNode!: Part<Node>;
  sellOutLabel!: Part<Label>;
  freeLook!: Part<OfferLook>;
  paidLook!: Part<OfferLook>;
  adScene: pb.AD_SCENE = pb.AD_SCENE.AD_SCENE_NONE;
  list?: ListView<O>;
  protected offer: O | undefined;
  private page: OfferPage<O> | undefined;

  override onLoad(): void {
    // Reads both fields at the time of the tap, so this one handler serves whichever offer the
    // tile shows by then. Before the first bind, a tap does nothing.
    this.clickBtn.addClick(() => this.offer && this.page?.paySingleItem(this.offer));
  }
  onBindItem(_index: number, offer: O): void {
    this.showOffer(offer, this.list?.getParentView<OfferPage<O>>());
  }

  showOffer(offer: O, page: OfferPage<O> | undefined): void {
    this.offer = offer;
    this.page = page;
    const isSoldOut = offer.getSellOut();
    const look = offer.getIsFree() ? this.freeLook : this.paidLook;
    // The pictures aren't awaited, so the texts and the price are set without waiting for them.
    void this.setSpriteFrame(this.bgSprite, look.bgPath);
    void this.setSpriteFrame(this.nameBgSprite, look.band);
    this.giftName.string = offer.getTitleLabel();
    this.limitName.string = offer.getLimitBuyLabel();
    this.contents.show(offer.propDatas, { isGrey: isSoldOut });
    this.showPrice(offer);
    this.soldOutNode.active = isSoldOut;
    this.sellOutLabel.colour = look.sellOutColour;
    this.clickBtn.interactable = !isSoldOut;
    Utility.setNodeGray(this.face, isSoldOut);
  }

  /**
   * `getIsFree` goes before `packPayType`: a row with a `PurchaseID`, no `PackPayType` and a price
   * of 0 has the cash type, but is shown as free.
   */
  private showPrice(offer: O): void {
    const payType = offer.getIsFree() ? Pay.PACK_PAY_TYPE_FREE : offer.packPayType;
    // No branch below matches the INIT type, so a sold-out offer shows no way to pay. With a limit
    // of 3 and 3 purchases, all three nodes are hidden and the price gets null.
    const way = offer.getSellOut() ? Pay.PACK_PAY_TYPE_INIT : payType;
    this.freeNode.active = way === Pay.PACK_PAY_TYPE_FREE;
    this.adNode.active = way === Pay.PACK_PAY_TYPE_AD;
    this.costItem.node.active = way === Pay.PACK_PAY_TYPE_COST;
    this.price.show(way === Pay.PACK_PAY_TYPE_CASH ? offer.payData : null);
    if (this.costItem.node.active) this.costItem.init(offer.getCost(), false, 0.5);
    // The tile may have shown an ad offer before, so the watch is ended as soon as the ad node is
    // hidden.
    if (this.adNode.active) watchAdReady(this, this.adScene, isReady => Utility.setNodeGray(this.adNode, !isReady));
    else stopWatchingAd(this);
  }
}
