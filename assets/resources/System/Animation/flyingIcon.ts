import type { Node } from '#engine/node';
import { node, type Picture, stack } from '#kit/node';

/**
 * An icon that flies to a counter. Its child "Tail" shows on the last stretch. With `isLate` the icon itself appears only then, so that it
 * doesn't cover the thing it flies out of.
 */
export const flyingIcon = (icon: Picture, isLate = false): Node => {
  const face = node({ w: 44, h: 44, bg: icon, pin: {} });
  const tail = node({ name: 'Tail', w: 72, h: 72, bg: 'glow', tint: 'gold', pin: {}, hidden: true }, isLate ? [face] : []);
  return stack({ w: 44, h: 44 }, isLate ? [tail] : [tail, face]);
};
