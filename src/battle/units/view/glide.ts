import type { Point } from '#engine/node';

/** Moves a point towards another, by `most` pixels at most. Answers how far away that was before. */
export function glide(from: Point, to: Readonly<Point>, most: number): number {
  const way = Math.hypot(to.x - from.x, to.y - from.y);
  const share = way > most ? most / way : 1;
  from.x += share * (to.x - from.x);
  from.y += share * (to.y - from.y);
  return way;
}
