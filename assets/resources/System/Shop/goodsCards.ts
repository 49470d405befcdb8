/*
 * Builds the goods cards of the shops and the grids that hold them. goodsCard makes the common
 * card and returns its root with the parts, but attaches no item view, so a caller can add its own
 * pieces and choose the component. exchangeCard does this for exchange goods, with a video button
 * in the foot and a lock over the card. cardGrid turns such a card factory into a grid, and
 * exchangeGrid is that grid for exchange goods.
 */
import { pictureAt } from '#engine/assets/picture';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { clickable, redDot, smallFace } from '#kit/buttons';
import { itemView } from '#kit/items';
import { grid } from '#kit/lists';
import { attach, type Child, column, edges, node, row, stack } from '#kit/node';
import { discountTag } from '#kit/prices';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { GoodsCell } from '#shop/exchange/GoodsCell';
import type { ShopExchangeData } from '#shop/exchange/ShopExchangeData';
import { ShopExchangeItemView } from '#shop/exchange/ShopExchangeItemView';
import { BothLooks } from '#ui/views/BothLooks';

/**
 * The price, the free button and the video button share this size because they lie in the same
 * place at the card's foot. Changing one alone would make the foot jump between states.
 */
const foot = { w: 172, h: 50 };
const CARD_HEIGHT = 252;
/** The height on wide screens, where three lines of cards stand whole beside a banner. */
const WIDE_CARD_HEIGHT = 232;

/** The parts of a `GoodsCell`. `inFoot` takes the place of the price; `over` lies on the whole card. */
export function goodsCard(inFoot: Child, over: Child) {
  const propName = label('', { look: 'rim', size: 23, w: 186 });
  const limitDesc = label('', { look: 'bold', size: 20 });
  // The plate is pinned to the edges of the limit's stack, so it fills the stack behind the text
  // however long limitDesc is.
  const limitPlate = node({ bg: 'barBack', pin: edges });
  const pricePropIcon = sprite(null, 32);
  const priceLabel = label('', { look: 'button', size: 24 });
  // The price is drawn as a button but takes no press of its own: clickBtn covers the whole card.
  const priceLay = row({ ...foot, bg: smallFace('main'), justify: 'center', gap: gap.xs, pad: [0, 0, 4, 0] }, [pricePropIcon, priceLabel]);
  const singleLabel = label('', { look: 'bold', size: 26 });
  const freeNode = stack({ ...foot, bg: smallFace('take'), pad: [0, 0, 4, 0] }, [
    label(languages.shop_free_desc, { look: 'button', size: 24 }),
  ]);
  // Without a frame a hero's bust needs something to stand on.
  const dish = sprite(pictureAt('System/Pub/Textures/quality/5'), 124, 36, { pin: { bottom: -6 } });
  const item = itemView({ size: 104 });
  const discount = discountTag({ left: -8, top: 44 });
  const dot = redDot({ right: 0, top: 0 });
  // The foot stacks its four states in one spot, so the view must show only the one that applies.
  // The discount tag, the dot and over come last among the children, which puts them above the
  // goods, with over on top.
  const root = column({ w: 212, h: CARD_HEIGHT, bg: 'card', pad: [0, 10], gap: gap.xs, justify: 'center' }, [
    propName,
    stack({ h: 106 }, [sprite('glow', 150, 130, { tint: 'gold', pin: {} }), dish, item]),
    stack({ h: 26, pad: [0, 12] }, [limitPlate, limitDesc]),
    stack({ ...foot, bg: 'card' }, [singleLabel, priceLay, freeNode, inFoot]),
    discount,
    dot,
    over,
  ]);
  // Only the height changes with the screen; the undefined width leaves the card at 212. On wide
  // screens the three fixed stacks take 106 + 26 + 50 = 182 of the 232, which leaves 50 for the
  // name and the gaps, against 70 at the usual height.
  attach(root, BothLooks, { arrange: isWide => fixSize(root, undefined, isWide ? WIDE_CARD_HEIGHT : CARD_HEIGHT) });
  // The discount tag is split into its root, for showing and hiding, and its text, for the number.
  const price = { freeNode, priceLay, priceLabel, pricePropIcon, singleLabel, discount: discount.root, discountNum: discount.text };
  return {
    root,
    parts: {
      clickBtn: clickable(root, 0.96),
      bg: root.need(Sprite),
      item,
      propName,
      limitDesc,
      limitPlate,
      redDotNode: dot.node,
      ...price,
    },
  };
}

/**
 * Makes the extra pieces first, since goodsCard places them while it builds the card, and then
 * joins them with the common parts in one ShopExchangeItemView.
 */
function exchangeCard(): ShopExchangeItemView {
  const adLabel = label('', { look: 'button', size: 20 });
  const adNode = row({ ...foot, bg: smallFace('take'), justify: 'center', gap: gap.xs, pad: [0, 0, 4, 0] }, [
    sprite('arrowRight', 24),
    label('看视频', { look: 'button', size: 20 }),
    adLabel,
  ]);
  const lockConditionText = rich('', { colour: 'cream', size: 22, w: 150, wrap: true, align: 'center' });
  // Limit and price stay in sight below the lock.
  const lockNode = column({ h: 112, bg: 'glass', pin: { left: 0, right: 0, y: 28 }, justify: 'center', gap: 2, hidden: true }, [
    sprite('lock', 44),
    lockConditionText,
  ]);
  const { root, parts } = goodsCard(adNode, lockNode);
  // priceLaySp is the sprite on the same node as priceLay, so the view can change the button's
  // face without touching its contents.
  return attach(root, ShopExchangeItemView, {
    ...parts,
    priceLaySp: parts.priceLay.need(Sprite),
    adNode,
    adLabel,
    lockNode,
    lockConditionText,
  });
}

/**
 * The factory is called for the cells of the grid, so it must return a new card each time and
 * never a shared one.
 */
export const cardGrid = <T>(card: () => GoodsCell) => grid<T>(card, { grow: 1, gap: 10 });
export const exchangeGrid = () => cardGrid<ShopExchangeData>(exchangeCard);
/** The panel behind the black market's goods. */
export const goodsPanel = (goods: Child): Node => column({ grow: 1, bg: 'night', pad: 8, align: 'stretch' }, [goods]);
