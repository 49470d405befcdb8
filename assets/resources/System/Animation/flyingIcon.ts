import type { Node } from '#engine/node';
import { node, type Picture, stack } from '#kit/node';

/** Shows its "Tail" on the last stretch. */
export const flyingIcon = (icon: Picture): Node =>
  stack({ w: 44, h: 44 }, [
    node({ name: 'Tail', w: 72, h: 72, bg: 'glow', tint: 'gold', pin: {}, hidden: true }),
    node({ w: 44, h: 44, bg: icon }),
  ]);
