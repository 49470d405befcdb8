/*
 * Builds a 72 by 72 icon with a count in the lower right corner.
 */
import { PropIconView } from '#items/widget/PropIconView';
import { attach, stack } from '#kit/node';
import { label, sprite } from '#kit/show';

export default () => {
  const bgSprite = sprite('slotNight', 72);
  const propIconSprite = sprite(null, 56);
  const propCountLabel = label('', { look: 'count', size: 20, w: 64, align: 'right', pin: { right: 6, bottom: 2 } });
  // Key order matters: it is also the order of the children, background first and count last.
  const parts = { bgSprite, propIconSprite, propCountLabel };
  return attach(stack({ w: 72, h: 72 }, Object.values(parts)), PropIconView, parts);
};
