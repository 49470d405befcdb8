/*
 * Bends a straight, upright picture along a smooth curve. Entries 4 and 5 of each matrix give a
 * joint; the joints, their distances and directions are computed once. The returned function then
 * turns a point's height into a place on one segment and its x into an offset sideways from the
 * curve.
 */
import type { Matrix } from '../brush/matrix';

type Point = readonly [number, number];

const distance = (a: Point, b: Point) => Math.hypot(b[0] - a[0], b[1] - a[1]);

/** Direction of the curve at each joint: from the previous joint to the next one. */
function directions(joints: readonly Point[]): Point[] {
  return joints.map((_, i) => {
    const before = joints[Math.max(0, i - 1)];
    const after = joints[Math.min(joints.length - 1, i + 1)];
    const length = distance(before, after) || 1;
    return [(after[0] - before[0]) / length, (after[1] - before[1]) / length];
  });
}

/** Maps a picture that was painted straight upwards onto the curve through the joints. */
export function bend(matrices: readonly Matrix[], scale: number): (x: number, y: number) => Point {
  // Needs at least two matrices, because a segment lies between two joints.
  const joints = matrices.map(matrix => [matrix[4], matrix[5]] as const);
  const lengths = joints.slice(1).map((joint, i) => distance(joints[i], joint));
  const ways = directions(joints);
  return (x, y) => {
    let along = -y * scale;
    let i = 0;
    // Stops at the last segment. With lengths 10 and 10, a height of 14 ends at i = 1 with 4 left,
    // so t = 0.4.
    while (i < lengths.length - 1 && along > lengths[i]) along -= lengths[i++];
    const length = lengths[i];
    const t = Math.min(1, Math.max(0, along / length));
    const rest = 1 - t;
    // Zero within a segment, negative below the first joint and positive past the last, where the
    // picture continues in a straight line.
    const beyond = along - t * length;
    const from = joints[i];
    const to = joints[i + 1];
    const leave = ways[i];
    const arrive = ways[i + 1];
    const on = (axis: 0 | 1) =>
      from[axis] * rest * rest * (1 + 2 * t) +
      to[axis] * t * t * (3 - 2 * t) +
      leave[axis] * length * t * rest * rest -
      arrive[axis] * length * t * t * rest;
    const way = [leave[0] * rest + arrive[0] * t, leave[1] * rest + arrive[1] * t];
    const size = Math.hypot(way[0], way[1]) || 1;
    const [dx, dy] = [way[0] / size, way[1] / size];
    return [on(0) + dx * beyond - dy * x * scale, on(1) + dy * beyond + dx * x * scale];
  };
}
