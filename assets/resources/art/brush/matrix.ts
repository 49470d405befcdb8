import type { Box } from './ruler';

/** A transform, its numbers in the order of a canvas's `transform`. */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

export const identity: Matrix = [1, 0, 0, 1, 0, 0];

/** The matrix of something that is moved, turned (in degrees) and scaled within `parent`. */
export function within(parent: Matrix, x: number, y: number, turn: number, scaleX: number, scaleY: number): Matrix {
  const angle = (turn * Math.PI) / 180;
  const sin = Math.sin(angle);
  const cos = Math.cos(angle);
  return [
    (parent[0] * cos + parent[2] * sin) * scaleX,
    (parent[1] * cos + parent[3] * sin) * scaleX,
    (parent[2] * cos - parent[0] * sin) * scaleY,
    (parent[3] * cos - parent[1] * sin) * scaleY,
    ...apply(parent, x, y),
  ];
}

export const apply = (m: Matrix, x: number, y: number) => [m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]] as const;

/** Maps a point of a drawing to the place where it is shown. */
export type PointMapping = (x: number, y: number) => readonly [number, number];

/** The corners of a quad that shows a box. In the box y grows downwards, in the quad upwards from `foot`. */
export function cornersOf({ left, top, right, bottom }: Box, to: PointMapping, foot = 0): number[] {
  const a = to(left, top);
  const b = to(right, top);
  const c = to(right, bottom);
  const d = to(left, bottom);
  // A literal, since tens of thousands of these lists are kept, and a list that grows by `push` takes twice the memory.
  return [a[0], foot - a[1], b[0], foot - b[1], c[0], foot - c[1], d[0], foot - d[1]];
}
