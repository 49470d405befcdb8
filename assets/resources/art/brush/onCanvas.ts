import type { Ctx } from '#engine/picture';
import type { Box } from './ruler';

const isBeyond = (middle: number, half: number, end: number): boolean => middle + half < 0 || middle - half > end;

/**
 * True if any part of a box lies on the canvas. Large pictures are painted band by band, and each band runs the whole drawing: shapes on
 * other bands needn't be traced and filled again.
 */
export function isOnCanvas(c: Ctx, { left, top, right, bottom }: Box, spare = 2, m = c.getTransform()): boolean {
  const { width, height } = c.canvas;
  const x = (left + right) / 2;
  const y = (top + bottom) / 2;
  const halfWidth = (right - left) / 2 + spare;
  const halfHeight = (bottom - top) / 2 + spare;
  return !(
    isBeyond(m.a * x + m.c * y + m.e, Math.abs(m.a) * halfWidth + Math.abs(m.c) * halfHeight, width) ||
    isBeyond(m.b * x + m.d * y + m.f, Math.abs(m.b) * halfWidth + Math.abs(m.d) * halfHeight, height)
  );
}

/**
 * Tells which boxes lie on the band that is being painted. The canvas's transform is cached, since `getTransform` returns a new object each
 * time.
 */
export class Band {
  private readonly c: Ctx;
  private placed: DOMMatrix | null = null;

  constructor(c: Ctx) {
    this.c = c;
  }
  shows(box: Box, spare?: number): boolean {
    return isOnCanvas(this.c, box, spare, (this.placed ??= this.c.getTransform()));
  }
  /** Calls `draw` with the transform of a canvas that was moved, and restores the cached transform afterwards. */
  moved(draw: () => void): void {
    const { placed } = this;
    this.placed = null;
    draw();
    this.placed = placed;
  }
}
