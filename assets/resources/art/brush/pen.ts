import type { Ctx } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { INK } from './colours';

export type Fill = string | CanvasGradient;
type Stops = Shade | readonly string[];

const colours = (stops: Stops): readonly string[] => (typeof stops === 'string' ? shade[stops] : stops);

/** A gradient from top to bottom. */
export function down(c: Ctx, stops: Stops, top: number, bottom: number): CanvasGradient {
  return gradient(c, stops, [0, top, 0, bottom]);
}

export function gradient(c: Ctx, stops: Stops, [x0, y0, x1, y1]: readonly [number, number, number, number]): CanvasGradient {
  const result = c.createLinearGradient(x0, y0, x1, y1);
  const list = colours(stops);
  list.forEach((colour, i) => {
    result.addColorStop(i / (list.length - 1), colour);
  });
  return result;
}

/** Light or darkness that is strongest in the middle. */
export function radial(c: Ctx, x: number, y: number, radius: number, stops: readonly string[]): CanvasGradient {
  const result = c.createRadialGradient(x, y, 0, x, y, radius);
  stops.forEach((colour, i) => {
    result.addColorStop(i / (stops.length - 1), colour);
  });
  return result;
}

export interface Paint {
  fill?: Fill;
  line?: Fill;
  /** The line's width. */
  width?: number;
}

/** Fills and outlines the current path. */
export function finish(c: Ctx, { fill, line, width = 2 }: Paint): void {
  if (fill) {
    c.fillStyle = fill;
    c.fill();
  }
  if (line) {
    c.strokeStyle = line;
    c.lineWidth = width;
    c.lineJoin = 'round';
    c.stroke();
  }
}

type Corners = number | number[];

export function roundBox(c: Ctx, x: number, y: number, width: number, height: number, corners: Corners, paint: Paint): void {
  c.beginPath();
  c.roundRect(x, y, Math.max(0, width), Math.max(0, height), corners);
  finish(c, paint);
}

/** A rounded box that keeps a margin on all sides of the picture. */
export function within(c: Ctx, width: number, height: number, margin: number, corners: Corners, paint: Paint): void {
  roundBox(c, margin, margin, width - 2 * margin, height - 2 * margin, corners, paint);
}

export function circle(c: Ctx, x: number, y: number, radius: number, paint: Paint): void {
  c.beginPath();
  c.arc(x, y, Math.max(0, radius), 0, Math.PI * 2);
  finish(c, paint);
}

export function ellipse(c: Ctx, x: number, y: number, rx: number, ry: number, paint: Paint): void {
  c.beginPath();
  c.ellipse(x, y, rx, ry, 0, 0, Math.PI * 2);
  finish(c, paint);
}

/** A closed figure through the points x, y, x, y ... */
export function polygon(c: Ctx, points: readonly number[], paint: Paint): void {
  c.beginPath();
  for (let i = 0; i < points.length; i += 2) c.lineTo(points[i], points[i + 1]);
  c.closePath();
  finish(c, paint);
}

export function stroke(c: Ctx, points: readonly number[], colour: Fill, width: number): void {
  c.beginPath();
  for (let i = 0; i < points.length; i += 2) c.lineTo(points[i], points[i + 1]);
  c.lineCap = c.lineJoin = 'round';
  c.strokeStyle = colour;
  c.lineWidth = width;
  c.stroke();
}

/** Calls `draw` so that everything it fills throws a soft shadow downwards. */
export function withShadow(c: Ctx, { blur, drop, alpha }: { blur: number; drop: number; alpha: number }, draw: () => void): void {
  // Canvas shadows ignore the scale of the picture.
  const { a, b } = c.getTransform();
  const scale = Math.hypot(a, b);
  c.save();
  c.shadowColor = `rgba(10, 6, 20, ${alpha})`;
  c.shadowBlur = blur * scale;
  c.shadowOffsetY = drop * scale;
  draw();
  c.restore();
}

/** Draws only where the current path lies. */
export function clipped(c: Ctx, draw: () => void): void {
  c.save();
  c.clip();
  draw();
  c.restore();
}

/** A small jewel in a gold mount, standing on its tip. */
export function gem(c: Ctx, x: number, y: number, radius: number, stops: Stops): void {
  c.save();
  c.translate(x, y);
  c.rotate(Math.PI / 4);
  const mount = radius + 2.5;
  roundBox(c, -mount, -mount, 2 * mount, 2 * mount, 3, { fill: down(c, 'gold', -radius, radius), line: INK });
  roundBox(c, 0.5 - radius, 0.5 - radius, 2 * radius - 1, 2 * radius - 1, 1.5, { fill: down(c, stops, -radius, radius) });
  c.fillStyle = '#ffffff90';
  c.fillRect(1.5 - radius, 1.5 - radius, radius * 0.8, radius * 0.8);
  c.restore();
}

/** The points of a star or a burst around 0, 0. */
export function starPoints(tips: number, outer: number, inner: number, turn = 0): number[] {
  const points: number[] = [];
  for (let i = 0; i < tips * 2; i++) {
    const angle = (i / tips) * Math.PI + turn;
    const radius = i % 2 ? inner : outer;
    points.push(Math.sin(angle) * radius, -Math.cos(angle) * radius);
  }
  return points;
}
