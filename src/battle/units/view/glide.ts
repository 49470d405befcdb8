import type { Point } from '#engine/node';

/** Moves `from` towards `to`, by `most` pixels at most. Returns the distance before the move. */
export function glide(from: Point, to: Readonly<Point>, most: number): number {
  const way = Math.hypot(to.x - from.x, to.y - from.y);
  const share = way > most ? most / way : 1;
  from.x += share * (to.x - from.x);
  from.y += share * (to.y - from.y);
  return way;
}
