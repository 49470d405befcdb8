import type { Node } from '#engine/node';

/** Scales a node for longer than an animation. Its pictures are repainted for that size, so that they stay sharp. */
export function enlarge(node: Node, times: number): void {
  node.scale = times;
  node.view.sharpen(times);
}
