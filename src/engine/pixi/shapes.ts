/*
 * Turns flat-coloured circles, rectangles and lines into quads. `layShapes` takes the shapes in
 * order, covers each closed `outline` with a fan of quads and lets `stroke` lay the edge on top.
 * Corners and colours gather in plain arrays, eight numbers and one number per quad, and go into
 * `quads` at the end, when their count is known.
 */
import type { Shape } from '../backend';
import { premultiplied } from './colours';
import type { Pictures } from './pictures';
import type { Quads } from './quads';

/** The corners of a closed outline, x and y in turn. */
function outline(shape: Exclude<Shape, { kind: 'line' }>): number[] {
  if (shape.kind === 'circle') return arc(shape.x, shape.y, shape.radius, 0, 2 * Math.PI);
  const { x, y, width, height } = shape;
  // A radius beyond half the shorter side would make the corner arcs overlap: 40 by 10 with a
  // radius of 8 gets 5.
  const r = Math.min(shape.radius ?? 0, width / 2, height / 2);
  if (r <= 0) return [x, y, x + width, y, x + width, y + height, x, y + height];
  const quarter = Math.PI / 2;
  return [
    ...arc(x + r, y + r, r, 2 * quarter, 3 * quarter),
    ...arc(x + width - r, y + r, r, 3 * quarter, 4 * quarter),
    ...arc(x + width - r, y + height - r, r, 0, quarter),
    ...arc(x + r, y + height - r, r, quarter, 2 * quarter),
  ];
}

function arc(x: number, y: number, radius: number, from: number, to: number): number[] {
  // Steps of at most 0.8 / √radius keep each chord within 0.08 units of the true arc. A circle of
  // radius 16 gets 32 steps.
  const steps = Math.max(3, Math.ceil(((to - from) * Math.sqrt(radius)) / 0.8));
  const points: number[] = [];
  for (let i = 0; i <= steps; i++) {
    const angle = from + ((to - from) * i) / steps;
    points.push(x + radius * Math.cos(angle), y + radius * Math.sin(angle));
  }
  return points;
}

/** Puts shapes of flat colour into quads. */
export function layShapes(quads: Quads, shapes: readonly Shape[], pictures: Pictures): void {
  const corners: number[] = [];
  const colours: number[] = [];
  const add = (colour: number, ...points: number[]): void => {
    corners.push(...points);
    colours.push(colour);
  };
  for (const shape of shapes) {
    const line = shape.line === undefined ? 0 : premultiplied(shape.line, shape.alpha ?? 1);
    if (shape.kind === 'line') {
      stroke(shape.points, shape.lineWidth, false, (...p) => add(line, ...p));
      continue;
    }
    const p = outline(shape);
    if (shape.fill !== undefined) {
      const fill = premultiplied(shape.fill, shape.alpha ?? 1);
      // Each quad joins the first point to three successive ones, which only covers convex
      // outlines. When just two are left, `last` repeats the final point and the quad shrinks to a
      // triangle.
      for (let i = 2; i < p.length - 2; i += 4) {
        const last = Math.min(i + 4, p.length - 2);
        add(fill, p[0], p[1], p[i], p[i + 1], p[i + 2], p[i + 3], p[last], p[last + 1]);
      }
    }
    if (shape.line !== undefined) stroke(p, shape.lineWidth ?? 1, true, (...q) => add(line, ...q));
  }
  quads.reset(colours.length, true, true);
  quads.count = colours.length;
  quads.corners.set(corners);
  quads.colours!.set(colours);
  quads.parts!.fill(0.5, 0, corners.length);
  for (let i = 0; i < colours.length; i++) quads.spots.push(pictures.white);
}

/** Draws a line with one quad for each section. At a joint, the quads meet on the line that halves the angle. */
function stroke(p: readonly number[], width: number, closed: boolean, add: (...corners: number[]) => void): void {
  const n = p.length / 2;
  const side = (i: number): [number, number] => {
    const before = closed ? (i + n - 1) % n : Math.max(0, i - 1);
    const after = closed ? (i + 1) % n : Math.min(n - 1, i + 1);
    const [ax, ay] = normal(p, before, i);
    const [bx, by] = normal(p, i, after);
    const x = ax + bx;
    const y = ay + by;
    const isEnd = !(ax || ay) || !(bx || by);
    // For a right angle the squared sum of both normals is 2, so a width of 4 gives k = 2. The
    // lower bound of 0.5 keeps sharp joints within about 1.4 widths of their point.
    const k = isEnd ? width / 2 : width / Math.max(0.5, x * x + y * y);
    return [x * k, y * k];
  };
  for (let i = 0; i < (closed ? n : n - 1); i++) {
    const j = (i + 1) % n;
    const [ix, iy] = side(i);
    const [jx, jy] = side(j);
    add(
      p[2 * i] - ix,
      p[2 * i + 1] - iy,
      p[2 * j] - jx,
      p[2 * j + 1] - jy,
      p[2 * j] + jx,
      p[2 * j + 1] + jy,
      p[2 * i] + ix,
      p[2 * i + 1] + iy,
    );
  }
}

function normal(p: readonly number[], i: number, j: number): [number, number] {
  const dx = p[2 * j] - p[2 * i];
  const dy = p[2 * j + 1] - p[2 * i + 1];
  const length = Math.hypot(dx, dy);
  // Points can coincide where two corner arcs touch. The zero normal makes `side` go by the other
  // section alone.
  return length ? [-dy / length, dx / length] : [0, 0];
}
