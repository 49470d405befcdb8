/** A place on the map, in tiles: x runs to the lower right of the screen, y to the lower left. */
export type Point = readonly [x: number, y: number];

/** Returns how deep inside a shape a point lies, in tiles. Negative outside it. */
export type Shape = (x: number, y: number) => number;

/** A random number from 0 to 1. The same whole numbers always give the same result. */
export function randomAt(x: number, y: number, seed = 0): number {
  let value = Math.imul(x, 0x27d4eb2d) ^ Math.imul(y, 0x165667b1) ^ Math.imul(seed + 1, 0x2545f491);
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b);
  value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
  return ((value ^ (value >>> 16)) >>> 0) / 2 ** 32;
}

const ease = (from: number, to: number, share: number) => from + (to - from) * share * share * (3 - 2 * share);

/** The larger of two depths, rounded off where the shapes meet. */
export function smoothMax(one: number, other: number, softness: number): number {
  const near = Math.max(0, softness - Math.abs(one - other));
  return Math.max(one, other) + (near && (near * near) / (4 * softness));
}

/** Random hills from -1 to 1, about `size` tiles apart. */
export function noise(x: number, y: number, size: number, seed = 0): number {
  const [u, v] = [x / size, y / size];
  const i = Math.floor(u);
  const j = Math.floor(v);
  const upper = ease(randomAt(i, j, seed), randomAt(i + 1, j, seed), u - i);
  const lower = ease(randomAt(i, j + 1, seed), randomAt(i + 1, j + 1, seed), u - i);
  return ease(upper, lower, v - j) * 2 - 1;
}

export const disc =
  (x: number, y: number, radiusX: number, radiusY = radiusX): Shape =>
  (atX, atY) =>
    (1 - Math.sqrt(((atX - x) / radiusX) ** 2 + ((atY - y) / radiusY) ** 2)) * Math.min(radiusX, radiusY);

/** A disc with a rough edge. */
export function blob(x: number, y: number, radiusX: number, radiusY = radiusX): Shape {
  const even = disc(x, y, radiusX, radiusY);
  const rough = Math.min(0.8, radiusX * 0.22);
  const seed = Math.round(x * 7 + y * 13 + radiusX * 29);
  return (atX, atY) => even(atX, atY) + noise(atX, atY, 2.4, seed) * rough;
}

/** A rectangle. Its sides are drawn straight if all of them have the same distance from whole numbers. */
export const rect =
  (left: number, top: number, right: number, bottom: number): Shape =>
  (x, y) =>
    Math.min(x - left, right - x, y - top, bottom - y);

/** A band through the points. One narrower than 1.3 tiles may have gaps, since grounds are known only at the corners of tiles. */
export const band =
  (width: number, ...points: readonly Point[]): Shape =>
  (x, y) => {
    let nearest = Infinity;
    for (let i = 1; i < points.length; i++) {
      const from = points[i - 1];
      const dx = points[i][0] - from[0];
      const dy = points[i][1] - from[1];
      const share = Math.max(0, Math.min(1, ((x - from[0]) * dx + (y - from[1]) * dy) / (dx * dx + dy * dy)));
      nearest = Math.min(nearest, (x - from[0] - dx * share) ** 2 + (y - from[1] - dy * share) ** 2);
    }
    return width / 2 - Math.sqrt(nearest);
  };

/** A road through the points, which winds a little. */
export function road(...points: readonly Point[]): Shape {
  const straight = band(1.3, ...points);
  return (x, y) => straight(x, y) + noise(x, y, 1.7, 11) * 0.12;
}
