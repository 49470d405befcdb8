import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utils } from '#framework/util/Utils';
import { PurchaseConfigManager } from './PurchaseConfigManager';
import type { ShopPayData } from './ShopPayData';
import type { TTDiamondItem } from './TTDiamondItem';

/** Shows a price in money, or in the host's own currency where that is used. */
export class PriceTag extends BaseComponent {
  priceLabel!: Part<Label>;
  diamondItem!: Part<TTDiamondItem>;
  /** The goods whose price is shown, if any. */
  private goods: ShopPayData | null | undefined;

  show(goods: ShopPayData | null | undefined): void {
    this.showText(goods?.ShowPriceLabel ?? '');
    this.goods = goods;
    Utils.setSystemFontAndOutline(this.priceLabel);
    if (!goods || !PurchaseConfigManager.Instance.isUseTTDiamondPurchase()) return;
    this.priceLabel.node.active = false;
    this.diamondItem.node.active = true;
    this.diamondItem.setData(goods);
  }
  /** Shows the price again, since overseas the store may name it only after the page has opened. */
  override ask(): void {
    if (this.goods) this.show(this.goods);
  }
  /** Shows a text such as "free" or "sold out" instead of a price. */
  showText(text: string): void {
    this.goods = null;
    this.priceLabel.string = text;
    this.priceLabel.node.active = true;
    this.diamondItem.node.active = false;
  }
}
