import type { Node } from '#engine/node';

/** Shows a node so many times as large, for longer than a moment: what it holds is painted for that size. */
export function enlarge(node: Node, times: number): void {
  node.scale = times;
  node.view.sharpen(times);
}
