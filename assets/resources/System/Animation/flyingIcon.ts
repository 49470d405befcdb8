import type { Node } from '#engine/node';
import { node, type Picture, stack } from '#kit/node';

/** Shows its "Tail" on the last stretch. */
export const flyingIcon = (icon: Picture): Node =>
  stack({ w: 52, h: 52 }, [
    node({ name: 'Tail', w: 84, h: 84, bg: 'glow', tint: 'gold', pin: {}, hidden: true }),
    node({ w: 52, h: 52, bg: icon }),
  ]);
