/*
 * Shows an icon and a yuan price converted at the configured exchange rate, which must have been
 * read from the tables before `setData` runs.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { PurchaseConfigManager } from './PurchaseConfigManager';
import type { ShopPayData } from './ShopPayData';

/** A price in the diamonds of the ByteDance host. */
export class TTDiamondItem extends BaseComponent {
  diamondIcon!: Part<Sprite>;
  numLabel!: Part<Label>;

  setData(goods: ShopPayData | null | undefined): void {
    if (!goods) return;
    void this.setSpriteFrame(this.diamondIcon, `${ResourceConst.SHOP_ICON_PATH}1`);
    this.setNumText(goods.ShowPrice);
  }
  setNumText(yuan: number): void {
    // Rounds to two decimals and drops trailing zeros: 6 yuan at a rate of 0.333 is 1.998, shown
    // as "2".
    this.numLabel.string = String(Math.round(yuan * PurchaseConfigManager.Instance.TTIosExchangeRate * 100) / 100);
  }
}
