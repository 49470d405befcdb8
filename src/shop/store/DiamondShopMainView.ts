/*
 * Lists the gems on sale and buys the ones whose cell is clicked. `ShopModule` supplies the goods
 * and carries out the purchase. A cell finds its page through the list, and the page's `onePress`
 * wrapper is shared by all cells, so the guard against repeated clicks covers the whole page
 * rather than one cell.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { PriceTag } from '../purchase/PriceTag';
import type { ShopPayData } from '../purchase/ShopPayData';
import { ShopModule } from './ShopModule';
import { StorePage } from './StorePage';

/** The page that sells gems. */
export class DiamondShopMainView extends StorePage {
  listView!: Part<CommonListView<ShopPayData>>;
  readonly onClickBuyGoods = onePress((goods: ShopPayData) => ShopModule.Instance.buyGem(goods));

  override show(type: number): void {
    super.show(type);
    // Only an empty list is filled here. `ask` and `reFreshListView` fetch the goods anew even if
    // some are shown.
    if (!this.listView.arrayLength) void this.reFreshListView();
  }
  override ask(): Promise<void> {
    return this.reFreshListView();
  }
  async reFreshListView(): Promise<void> {
    const goods = await ShopModule.Instance.getDiamondGoods();
    // Without a valid reply the old goods stay. The page may also have been closed during the
    // request.
    if (!goods || !this.isValid) return;
    this.listView.setParentView(this);
    this.listView.setDataSource(goods);
  }
}

export class ShopGemItemView extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  extMultiple!: Part<Node>;
  extNum!: Part<Label>;
  price!: Part<PriceTag>;
  desc!: Part<Label>;
  icon!: Part<Sprite>;
  propNumTxt!: Part<Label>;
  list?: ListView<ShopPayData>;
  /**
   * The goods last bound. The click handler is added once and reads this field at the time of the
   * click, so rebinding the cell needs no new handler.
   */
  private goods: ShopPayData | undefined;

  override onLoad(): void {
    this.clickBtn.addClick(() => {
      if (this.goods?.BuyAble) void this.list?.getParentView<DiamondShopMainView>().onClickBuyGoods(this.goods);
    });
  }
  onBindItem(_index: number, goods: ShopPayData): void {
    this.goods = goods;
    this.price.show(goods);
    // The bonus is shown only for a positive multiple. Its number is written in any case, but
    // stays hidden with its node if that is the parent.
    this.extMultiple.active = goods.ExtMultiple > 0;
    this.extNum.string = `+${goods.ExtPropNum}`;
    this.propNumTxt.string = String(goods.PropNum);
    this.desc.string = goods.PropName;
    // The image is chosen by position: an `Index` of 3 loads the path that ends in 3.
    void this.setSpriteFrame(this.icon, ResourceConst.SHOP_DIAMOND_GOODS_PATH + goods.Index);
  }
}
