/*
 * Finds the part of a node's space that the screen shows, as a box that callers can then grow by a
 * margin.
 */
import { Canvas } from '../canvas';
import type { Node, Point } from '../node';
import { screen } from '../screen';

export interface ViewBox {
  left: number;
  bottom: number;
  right: number;
  top: number;
}

/**
 * Reused scratch points, so that reading a view creates none here.
 */
const low: Point = { x: 0, y: 0 };
const high: Point = { x: 0, y: 0 };

/** Finds what the camera shows of a node's space. False when no camera looks at the node. */
export function readViewBox(node: Node, out: ViewBox): boolean {
  let canvas: Canvas | null = null;
  for (let n: Node | null = node; n && !canvas; n = n.parent) if (n.ownStage) canvas = n.getComponent(Canvas);
  // `out` keeps its old values in this case, so the caller must check the result.
  if (!canvas?.camera) return false;
  canvas.camera.screenToWorld(0, 0, low);
  canvas.camera.screenToWorld(screen.width, screen.height, high);
  node.toLocal(low.x, low.y, low);
  node.toLocal(high.x, high.y, high);
  // A negative scale swaps the corners, hence the min and max.
  out.left = Math.min(low.x, high.x);
  out.right = Math.max(low.x, high.x);
  out.bottom = Math.min(low.y, high.y);
  out.top = Math.max(low.y, high.y);
  return true;
}

export function widen(box: ViewBox, by: number): void {
  box.left -= by;
  box.bottom -= by;
  box.right += by;
  box.top += by;
}
