import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import type { BaseButton } from '#ui/views/BaseButton';

/** The properties of goods that a card shows, for any kind of store. */
export interface CardContent {
  readonly propData: BasePropData | null;
  readonly consumePropID: number;
  readonly nowPrice: number;
  readonly discount: number;
  readonly IsFree: boolean;
  readonly BuyAble: boolean;
}

export const FREE_LIMIT_COLOUR = 0xd86416;

/** Base of the cards for goods that cost one of the game's currencies. */
export abstract class GoodsCell extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  bg!: Part<Sprite>;
  item!: Part<PropItemView>;
  propName!: Part<Label>;
  limitDesc!: Part<Label>;
  /** Background that makes a light-coloured limit readable. */
  limitPlate!: Part<Node>;
  discount!: Part<Node>;
  discountNum!: Part<Label>;
  priceLay!: Part<Node>;
  priceLabel!: Part<Label>;
  pricePropIcon!: Part<Sprite>;
  /** Replaces the price of free goods. */
  freeNode!: Part<Node>;
  /** Replaces the price of goods that are sold out. */
  singleLabel!: Part<Label>;
  redDotNode!: Part<Node>;

  protected abstract onClick(): unknown;

  override onLoad(): void {
    this.clickBtn.addClick(this.onClick, this);
  }

  protected showCard({ propData, consumePropID, nowPrice, discount, IsFree, BuyAble }: CardContent): void {
    // The whole card is one button. The item's tooltip is available in the purchase dialog.
    this.item.show(propData, { disableQuailtBg: true, disableBtn: true, isGrey: !BuyAble });
    this.propName.string = propData?.getPropName() ?? '';
    this.discount.active = discount > 0;
    this.discountNum.string = Formatter.formatText(languages.shop_discount_desc, discount);
    this.priceLay.active = BuyAble && !IsFree;
    this.priceLabel.string = String(nowPrice);
    if (!IsFree) void this.setSpriteFrame(this.pricePropIcon, services.PropPathManager.getPropPathById(consumePropID) ?? '');
    this.freeNode.active = BuyAble && IsFree;
    this.singleLabel.node.active = !BuyAble;
    this.singleLabel.string = languages.shop_already_buy_desc;
    Utility.setNodeGray(this.node, !BuyAble);
  }
  /** Shows how many can still be bought. Goods without a limit show no text. */
  protected showLimit(pattern: string, left: number, limit: number, colour: number): void {
    this.limitDesc.string = limit > 0 ? Formatter.formatText(pattern, left, limit) : '';
    this.limitDesc.colour = colour;
    this.limitPlate.active = limit > 0 && colour >> 16 > 0xc0;
  }
}
