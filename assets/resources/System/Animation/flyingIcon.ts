import type { Node } from '#engine/node';
import { node, type Picture, stack } from '#kit/node';

/**
 * An icon that flies to a counter, and shows its "Tail" on the last stretch. One that `isLate` shows only there, so that it doesn't hide
 * what it bursts from.
 */
export const flyingIcon = (icon: Picture, isLate = false): Node => {
  const face = node({ w: 44, h: 44, bg: icon, pin: {} });
  const tail = node({ name: 'Tail', w: 72, h: 72, bg: 'glow', tint: 'gold', pin: {}, hidden: true }, isLate ? [face] : []);
  return stack({ w: 44, h: 44 }, isLate ? [tail] : [tail, face]);
};
