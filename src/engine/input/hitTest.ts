import type { Node } from '../node';
import { NodeEvent } from '../node';

/** Nodes that clip drawing and touches to their box. `Mask` maintains the set. */
export const clippingNodes = new WeakSet<Node>();

const touchTypes = [NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd, NodeEvent.TouchCancel];

export function hearsTouches(node: Node): boolean {
  for (const type of touchTypes) if (node.hasListener(type) || node.hasListener(type, true)) return true;
  return false;
}

export const isWithin = (inner: Node | null, outer: Node | null): boolean => !!inner && (inner === outer || isWithin(inner.parent, outer));

/** The top-most node below `root` that contains the point and that `wants` accepts. The point is in the space of root's parent. */
export function hitTest(root: Node, x: number, y: number, wants: (node: Node) => boolean): Node | null {
  if (!root.active || !root.visible || !root.scaleX || !root.scaleY) return null;
  const point = root.fromParent(x, y, { x: 0, y: 0 });
  const inside = root.contains(point);
  if (!inside && clippingNodes.has(root)) return null;
  const { children } = root;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].ownStage) continue;
    const hit = hitTest(children[i], point.x, point.y, wants);
    if (hit) return hit;
  }
  return inside && wants(root) ? root : null;
}
