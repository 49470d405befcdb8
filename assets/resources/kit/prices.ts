import { PriceTag } from '#shop/purchase/PriceTag';
import { TTDiamondItem } from '#shop/purchase/TTDiamondItem';
import { buttonFace, clickable } from './buttons';
import { attach, type Box, row, stack } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** What goods cost in money: `tag.show(goods)` fills it. Put it on a button. */
export function priceTag({ size = 26, ...box }: Box & { size?: number } = {}): PriceTag {
  const priceLabel = label('', { look: 'button', size });
  const numLabel = label('', { look: 'button', size });
  const diamondIcon = sprite(null, size + 4);
  const diamondItem = attach(row({ gap: gap.xs, hidden: true }, [diamondIcon, numLabel]), TTDiamondItem, { diamondIcon, numLabel });
  return attach(stack(box, [priceLabel, diamondItem]), PriceTag, { priceLabel, diamondItem });
}

/** A red corner tag for "3折"; hidden at first. */
export function discountTag(pin: Box['pin'] = { left: -4, top: 6 }) {
  const text = label('', { look: 'rim', size: 20 });
  return { root: stack({ bg: 'tagRed', pad: [2, 12], pin, hidden: true }, [text]), text };
}

/** A gold button that bears a price. */
export function priceButton({ size = 28, ...box }: Box & { size?: number } = {}) {
  const price = priceTag({ size });
  const root = stack({ w: 240, h: 76, bg: buttonFace('main'), pad: [0, 12, 6, 12], ...box }, [price]);
  return { root, button: clickable(root), price };
}
