/*
 * Shows the purple gem packs as a shop page and as the tiles of its list. The page takes fetching
 * and listing from `PackTabView`. A click on a tile goes to the list's parent view, which passes
 * the offer to the module for payment.
 */
import type { Offer } from '#activities/common/Offer';
import type { OfferPage } from '#activities/common/OfferCell';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import type { PriceTag } from '#shop/purchase/PriceTag';
import type { BaseButton } from '#ui/views/BaseButton';
import { PackTabView } from './PackTabView';
import { PurpleGemActivityModule } from './PurpleGemActivityModule';

const maxPictureIndex = 6;

export class PurpleGemActivityView extends PackTabView {
  protected readonly module = PurpleGemActivityModule.Instance;

  override onLoad(): void {
    // Listens for the hot sale's event because `PurpleGemActivityModule` emits that same event
    // after a purchase.
    this.addEvent(EventEnum.HOT_SALE_PAY_COMPLETE_REFRESH, this.reFreshListView);
  }
}

/** The tile of a pack of purple gems. It doesn't show a purchase limit, which only the server knows. */
export class PurpleGemActivityItemView extends BaseComponent {
  clickArea!: Part<BaseButton>;
  priceLabel!: Part<PriceTag>;
  titleLabel!: Part<Label>;
  nameLabel!: Part<Label>;
  iconSp!: Part<Sprite>;
  list?: ListView<Offer>;
  private offer: Offer | undefined;

  override onLoad(): void {
    // Reads `offer` at the moment of the click, so a tile that was bound again sells its current
    // pack. Before the first binding a click does nothing.
    this.clickArea.addClick(() => this.offer && this.list?.getParentView<OfferPage>().paySingleItem(this.offer));
  }
  onBindItem(_index: number, offer: Offer): void {
    this.offer = offer;
    this.priceLabel.show(offer.getSellOut() ? null : offer.payData);
    this.titleLabel.string = String(offer.propDatas.at(0)?.getPropCount() ?? 0);
    this.nameLabel.string = offer.payData?.PropName ?? '';
    // Index 3 gives `shop_purple_03`; index 9 is capped and gives `shop_purple_06`.
    void this.setSpriteFrame(this.iconSp, `Activity/PurpleGem/Textures/shop_purple_0${Math.min(offer.row.Index, maxPictureIndex)}`);
  }
}
