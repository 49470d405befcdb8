/*
 * Builds the tiles of a shop's offers, as wide rows or as upright cards. `offerTile` creates the
 * nodes and returns them as named parts, and `offerCell` attaches an `OfferCell` to them.
 * `offerList` makes its rows through `offerCell`, all with the same look.
 */
import type { Offer } from '#activities/common/Offer';
import { OfferCell, type OfferLook } from '#activities/common/OfferCell';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { SELL_OUT_BROWN_COLOR } from '#ui/widgets/looks/ColorConst';
import { buttonFace, clickable, costLine, freeFace } from './buttons';
import { rewardStrip } from './items';
import { list } from './lists';
import { attach, type Box, type Child, column, edges, node, row, stack } from './node';
import { priceTag } from './prices';
import { label } from './show';
import { gap } from './theme';

export const offerLook = (folder: string, background: string, band: string, sellOutColour: number): OfferLook => ({
  bgPath: `${folder}/${background}`,
  band: `${folder}/${band}`,
  sellOutColour,
});
/**
 * Created once and shared by all tiles, while the paid look comes from the caller.
 */
const freeLook = offerLook('Common/Textures/UI', 'mrjx_tap_01', 'shop_tab_title_01', SELL_OUT_BROWN_COLOR);

interface TileOptions {
  /** Makes a card for a grid of two columns, instead of a row. */
  upright?: boolean;
  /** The children beside the offer's contents. */
  more?: readonly Child[];
}

/** The tile of an offer, with the parts of an `OfferCell`. */
export function offerTile(paidLook: OfferLook, { upright = false, more = [] }: TileOptions = {}) {
  const place: Record<'name' | 'goods' | 'till', Box['pin']> = upright
    ? { name: { top: 10 }, goods: { x: 0, y: 28 }, till: { bottom: 14 } }
    : { name: { left: 12, top: 10 }, goods: { left: 16, top: 60 }, till: { right: 16, bottom: 30 } };
  const giftName = label('', { look: 'button', size: 24, w: 220 });
  const band = stack({ w: 250, h: 44, bg: 'tag', pin: place.name }, [giftName]);
  const contents = rewardStrip({ size: 92, ...(upright ? { room: 314 } : { scrollAbove: 4 }) });

  const freeNode = freeFace();
  const adNode = stack({}, [label('看视频', { look: 'button', size: 28 })]);
  const price = priceTag({ size: 30 });
  const costItem = costLine({ size: 46 });
  // The four faces lie on top of each other in one button, so they are alternatives: price, cost,
  // advert or free.
  const button = stack({ name: 'buy', w: 180, h: 70, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [price, costItem, adNode, freeNode]);
  const limitName = label('', { look: 'bold', size: 22, w: 180 });
  const ground = node({ bg: 'card', pin: edges });
  // Goods and sold-out plate are siblings of `face`, not children, so hiding `face` would leave
  // them in place.
  const face = stack({ pin: edges }, [ground, band, column({ gap: gap.s, pin: place.till }, [limitName, button])]);

  const sellOutLabel = label(languages.shop_already_buy_desc, { look: 'bold', size: 30 });
  // Has the button's size and the same bottom pin as the column that ends with the button, so it
  // appears exactly where the button stands.
  const soldOutNode = stack({ w: 180, h: 70, bg: 'card', pin: place.till, hidden: true }, [sellOutLabel]);
  const goods = row({ h: 104, gap: gap.s, pin: place.goods }, [contents, ...more]);
  // All three children are pinned and give the root no size, so it needs fixed ones. In a row the
  // band ends at 10 + 44 = 54, and the goods reach from 60 to 164 of the 176 pixels.
  const root: Node = stack(upright ? { w: 336, h: 300 } : { w: 684, h: 176 }, [face, goods, soldOutNode]);
  // Both nodes have a `Sprite` only because they were made with a `bg`, so that option has to
  // stay.
  const pictures = { bgSprite: ground.need(Sprite), nameBgSprite: band.need(Sprite), freeLook, paidLook };
  const priceParts = { clickBtn: clickable(button), freeNode, adNode, price, costItem, limitName, soldOutNode, sellOutLabel };
  return { root, parts: { face, giftName, contents, ...pictures, ...priceParts } };
}

export function offerCell(look: OfferLook, options?: TileOptions): OfferCell {
  const { root, parts } = offerTile(look, options);
  return attach<OfferCell>(root, OfferCell, parts);
}

/** A list of offers that fills the rest of a page. Its parent view has to be an `OfferPage`. */
export const offerList = (look: OfferLook) => list<Offer>(() => offerCell(look), { grow: 1, gap: gap.m });
