import { Singleton } from '#framework/base/Singleton';

/** Distance of a value from an interval; 0 inside it. */
const gap = (value: number, min: number, max: number): number => (value < min ? min - value : value > max ? value - max : 0);

/** Returns the distance from a point to a box; 0 inside it. */
export function getCircleRectDistance(px: number, py: number, xMin: number, yMin: number, xMax: number, yMax: number): number {
  return getInRangeDistance(Number.POSITIVE_INFINITY, px, py, xMin, yMin, xMax, yMax);
}

/** Returns the distance from a point to a box. For distances beyond `range` it may return `range`, to save the square root. */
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
 * True if a box touches the ring between two ellipses. `ratio` is the size of the inner ellipse relative to the outer. For a box that
 * contains the centre, only the lower edge is compared with the inner ellipse.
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

/** True if two points are closer than `range`. To save square roots, it first checks a square whose corners lie 1 % beyond `range`. */
export function isTwoPointInRange(x1: number, y1: number, x2: number, y2: number, range: number): boolean {
  const half = range / 1.4;
  return (Math.abs(x1 - x2) <= half && Math.abs(y1 - y2) <= half) || getTwoPointDistance(x1, y1, x2, y2) < range;
}

/** Distances and shapes on the map, computed with plain numbers. */
export class CollisionUtils extends Singleton<CollisionUtils>() {
  readonly getCircleRectDistance = getCircleRectDistance;
  readonly getInRangeDistance = getInRangeDistance;
  readonly isCircleIntersectRect = isCircleIntersectRect;
  readonly isEllipseIntersectRect = isEllipseIntersectRect;
  readonly isEllipseRingIntersectRect = isEllipseRingIntersectRect;
  readonly getTwoPointDistance = getTwoPointDistance;
  readonly isTwoPointInRange = isTwoPointInRange;
}
