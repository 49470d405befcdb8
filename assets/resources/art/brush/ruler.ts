/*
 * Finds the room a drawing takes by running it against a brush that paints nothing. `measure`
 * hands a new `Ruler` to the drawing, whose calls become boxes that pass through the current
 * matrix in `add` and widen four running edges. `at` swaps that matrix while its callback runs.
 * The edges are read once the drawing has returned.
 */
import type { Brush, Draw } from './brush';
import { apply, identity, type Matrix, within } from './matrix';
import type { Points, Shape } from './shapes';

export interface Box {
  readonly left: number;
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
}

/** Measures a drawing without painting it, and so without a canvas. */
class Ruler implements Brush {
  /**
   * The edges start inside out, so the first point sets all four. If nothing is added, left stays
   * greater than right, which `measure` tests.
   */
  left = Infinity;
  top = Infinity;
  right = -Infinity;
  bottom = -Infinity;
  private readonly rim: number;
  private matrix: Matrix = identity;

  constructor(rim: number) {
    this.rim = rim;
  }

  private add(left: number, top: number, right: number, bottom: number): void {
    // A turn can make any corner the outermost, so all four are needed: -10 to 10 turned by 45
    // degrees reaches about 14.1.
    for (const corner of [
      [left, top],
      [right, top],
      [right, bottom],
      [left, bottom],
    ]) {
      const [x, y] = apply(this.matrix, corner[0], corner[1]);
      this.left = Math.min(this.left, x);
      this.right = Math.max(this.right, x);
      this.top = Math.min(this.top, y);
      this.bottom = Math.max(this.bottom, y);
    }
  }
  fill({ left, top, right, bottom }: Shape): void {
    // With a rim of 3, a shape from 0 to 10 counts as -4 to 14, before the matrix scales it.
    const edge = this.rim + 1;
    this.add(left - edge, top - edge, right + edge, bottom + edge);
  }
  ground(x: number, y: number, radius: number): void {
    this.add(x - radius - 1, y - radius * 0.42 - 1, x + radius + 1, y + radius * 0.42 + 1);
  }
  reach(x: number, y: number, radius: number): void {
    this.add(x - radius, y - radius, x + radius, y + radius);
  }
  glow = this.reach;
  ring(x: number, y: number, radius: number, _colour: string, width: number): void {
    this.reach(x, y, radius + width);
  }
  at(x: number, y: number, turn: number, scale: number | readonly [number, number], draw: () => void): void {
    const before = this.matrix;
    const [scaleX, scaleY] = typeof scale === 'number' ? [scale, scale] : scale;
    this.matrix = within(before, x, y, turn, scaleX, scaleY);
    draw();
    this.matrix = before;
  }
  /** Marks and lines count only in drawings without ink. In all others they lie on a solid shape. */
  mark(shape: Shape): void {
    if (!this.rim) this.fill(shape);
  }
  /**
   * Callers such as `drawSkull` also pass a callback, which is not run here; the shape counts
   * through its own `fill`.
   */
  inside(_shape: Shape): void {}
  fine(): void {}
  line(points: Points, _colour: string, width: number): void {
    // A rim other than 0 ends the loop before its first step. Otherwise a width of 4 adds 3 around
    // each point.
    for (let i = 0; i < points.length && !this.rim; i += 2) this.reach(points[i], points[i + 1], width / 2 + 1);
  }
}

/** Returns the box that a drawing fills, or an empty one at 0, 0. */
export function measure(draw: Draw, rim: number): Box {
  const ruler = new Ruler(rim);
  draw(ruler);
  const { left, top, right, bottom } = ruler;
  return left <= right ? { left, top, right, bottom } : { left: 0, top: 0, right: 0, bottom: 0 };
}
