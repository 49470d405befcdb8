import type { Node } from '../node';
import { NodeEvent } from '../node';

/** Nodes that show, and let be touched, only what lies in their box; kept by `Mask`. */
export const clippingNodes = new WeakSet<Node>();

const touchTypes = [NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd, NodeEvent.TouchCancel];

export function hearsTouches(node: Node): boolean {
  for (const type of touchTypes) if (node.hasListener(type) || node.hasListener(type, true)) return true;
  return false;
}

/** The top-most node below `root` that contains the point, given in the space of root's parent, and `wants` it. */
export function hitTest(root: Node, x: number, y: number, wants: (node: Node) => boolean): Node | null {
  if (!root.active || !root.visible || !root.scaleX || !root.scaleY) return null;
  let px = x - root.position.x;
  let py = y - root.position.y;
  if (root.angle) {
    const r = (-root.angle * Math.PI) / 180;
    const cos = Math.cos(r);
    const sin = Math.sin(r);
    const turned = px * cos - py * sin;
    py = px * sin + py * cos;
    px = turned;
  }
  px /= root.scaleX;
  py /= root.scaleY;
  const inside = px >= root.left && px <= root.left + root.width && py >= root.bottom && py <= root.bottom + root.height;
  if (!inside && clippingNodes.has(root)) return null;
  const { children } = root;
  for (let i = children.length - 1; i >= 0; i--) {
    if (children[i].ownStage) continue;
    const hit = hitTest(children[i], px, py, wants);
    if (hit) return hit;
  }
  return inside && wants(root) ? root : null;
}
