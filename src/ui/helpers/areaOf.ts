import { nodeToScreen } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';

/** Edges of a rectangle, in screen coordinates or in those of a node. */
export interface Area {
  left: number;
  right: number;
  bottom: number;
  top: number;
}
export const emptyArea = (): Area => ({ left: 0, right: 0, bottom: 0, top: 0 });

const corner: Point = { x: 0, y: 0 };

/** The screen area of a node, or of a `part` of it given in the node's coordinates. */
export function areaOf(node: Node, part?: Readonly<Area>, out = emptyArea()): Area {
  const { left, bottom } = part ?? node;
  const { x, y } = nodeToScreen(node, left, bottom, corner);
  nodeToScreen(node, part ? part.right : left + node.width, part ? part.top : bottom + node.height, corner);
  out.left = Math.min(x, corner.x);
  out.right = Math.max(x, corner.x);
  out.bottom = Math.min(y, corner.y);
  out.top = Math.max(y, corner.y);
  return out;
}
