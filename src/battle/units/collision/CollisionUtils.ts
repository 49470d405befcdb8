import { Singleton } from '#framework/base/Singleton';

/** How far a value lies outside the span; 0 within it and on its ends. */
const gap = (value: number, min: number, max: number): number => (value < min ? min - value : value > max ? value - max : 0);

export function getCircleRectDistance(px: number, py: number, xMin: number, yMin: number, xMax: number, yMax: number): number {
  return getInRangeDistance(Number.POSITIVE_INFINITY, px, py, xMin, yMin, xMax, yMax);
}

/** The distance from a point to a box. One beyond `range` may be given as `range`, which saves the root. */
export function getInRangeDistance(range: number, px: number, py: number, xMin: number, yMin: number, xMax: number, yMax: number): number {
  const dx = gap(px, xMin, xMax);
  const dy = gap(py, yMin, yMax);
  if (dx === 0 || dy === 0) return dx + dy;
  return dx >= range || dy >= range ? range : Math.sqrt(dx * dx + dy * dy);
}

export function isCircleIntersectRect(
  radius: number,
  px: number,
  py: number,
  xMin: number,
  yMin: number,
  xMax: number,
  yMax: number,
): boolean {
  return radius >= getCircleRectDistance(px, py, xMin, yMin, xMax, yMax);
}

export function isEllipseIntersectRect(
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  xMin: number,
  yMin: number,
  xMax: number,
  yMax: number,
): boolean {
  const dx = gap(cx, xMin, xMax);
  const dy = gap(cy, yMin, yMax);
  if (dx === 0) return dy < ry;
  if (dy === 0) return dx < rx;
  return (dx / rx) ** 2 + (dy / ry) ** 2 < 1;
}

/**
 * Whether a box touches a ring between two ellipses; the inner one is the outer one times `ratio`. Of a box around the centre only the
 * lower edge counts.
 */
export function isEllipseRingIntersectRect(
  cx: number,
  cy: number,
  rx: number,
  ry: number,
  ratio: number,
  xMin: number,
  yMin: number,
  xMax: number,
  yMax: number,
): boolean {
  if (!isEllipseIntersectRect(cx, cy, rx, ry, xMin, yMin, xMax, yMax)) return false;
  const farX = cx < xMin ? xMax - cx : cx - xMin;
  const farY = cy < yMin ? yMax - cy : cy - yMin;
  if (gap(cx, xMin, xMax) === 0) return farY > ry * ratio;
  if (gap(cy, yMin, yMax) === 0) return farX > rx * ratio;
  return (farX / rx) ** 2 + (farY / ry) ** 2 > ratio * ratio;
}

export function getTwoPointDistance(x1: number, y1: number, x2: number, y2: number): number {
  return Math.sqrt((x1 - x2) ** 2 + (y1 - y2) ** 2);
}

/** Whether two points are closer than `range`. The square that saves the root reaches one per cent beyond the circle. */
export function isTwoPointInRange(x1: number, y1: number, x2: number, y2: number, range: number): boolean {
  const half = range / 1.4;
  return (Math.abs(x1 - x2) <= half && Math.abs(y1 - y2) <= half) || getTwoPointDistance(x1, y1, x2, y2) < range;
}

/** Distances and shapes on the map, in plain numbers. */
export class CollisionUtils extends Singleton<CollisionUtils>() {
  readonly getCircleRectDistance = getCircleRectDistance;
  readonly getInRangeDistance = getInRangeDistance;
  readonly isCircleIntersectRect = isCircleIntersectRect;
  readonly isEllipseIntersectRect = isEllipseIntersectRect;
  readonly isEllipseRingIntersectRect = isEllipseRingIntersectRect;
  readonly getTwoPointDistance = getTwoPointDistance;
  readonly isTwoPointInRange = isTwoPointInRange;
}
