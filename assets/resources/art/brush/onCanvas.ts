import type { Ctx } from '#engine/picture';
import type { Box } from './ruler';

/**
 * Whether any of a box lies on the canvas. Large pictures are painted band by band, and each band runs the whole drawing: what it skips
 * needn't be traced and filled again.
 */
export function isOnCanvas(c: Ctx, { left, top, right, bottom }: Box, spare = 2, m = c.getTransform()): boolean {
  const { width, height } = c.canvas;
  const [x, y] = [(left + right) / 2, (top + bottom) / 2];
  const [halfWidth, halfHeight] = [(right - left) / 2 + spare, (bottom - top) / 2 + spare];
  const isBeyond = (middle: number, half: number, end: number): boolean => middle + half < 0 || middle - half > end;
  return !(
    isBeyond(m.a * x + m.c * y + m.e, Math.abs(m.a) * halfWidth + Math.abs(m.c) * halfHeight, width) ||
    isBeyond(m.b * x + m.d * y + m.f, Math.abs(m.b) * halfWidth + Math.abs(m.d) * halfHeight, height)
  );
}
