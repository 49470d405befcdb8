import { isEllipseIntersectRect, isEllipseRingIntersectRect } from './CollisionUtils';
import type { UnitCollision } from './UnitCollision';

export type Body = Pick<UnitCollision, 'x' | 'y' | 'hw' | 'hh' | 'xMin' | 'xMax' | 'yMin' | 'yMax'>;
/** Tests whether a skill's range reaches a body. */
export type Shape = (box: Body) => boolean;

/** The corners of a box, from the lower left around it. */
const corners = [
  [-1, -1],
  [-1, 1],
  [1, 1],
  [1, -1],
] as const;

/** Returns the shape of a rectangle around (x, y), rotated along the unit vector (dx, dy). */
export function rectangle(x: number, y: number, dx: number, dy: number, halfLength: number, halfWidth: number): Shape {
  return box => {
    // A corner "beside" lies within the rectangle's length, one "in line" within its width.
    let wasBeside = false;
    let wasInLine = false;
    let lastAlong = 0;
    let lastAcross = 0;
    return corners.some(([sx, sy], i) => {
      const qx = box.x + sx * box.hw - x;
      const qy = box.y + sy * box.hh - y;
      const along = dx * qx + dy * qy;
      const across = dy * qx - dx * qy;
      wasBeside ||= Math.abs(along) < halfLength;
      wasInLine ||= Math.abs(across) < halfWidth;
      const crosses = i > 0 && ((wasInLine && along > 0 !== lastAlong > 0) || (wasBeside && across > 0 !== lastAcross > 0));
      lastAlong = along;
      lastAcross = across;
      return (wasBeside && wasInLine) || crosses;
    });
  };
}

/**
 * Returns the shape of a sector with its tip at (x, y), `degrees` wide around the direction (dx, dy). A box is inside if one of its corners
 * is.
 */
export function sector(x: number, y: number, dx: number, dy: number, degrees: number): Shape {
  const middle = Math.atan2(dy, dx);
  const half = (degrees * Math.PI) / 360;
  return box =>
    corners.some(([sx, sy]) => {
      const off = Math.abs(Math.atan2(box.y + sy * box.hh - y, box.x + sx * box.hw - x) - middle);
      return Math.min(off, 2 * Math.PI - off) <= half;
    });
}

export function ellipse(x: number, y: number, rx: number, ry: number): Shape {
  return box => isEllipseIntersectRect(x, y, rx, ry, box.xMin, box.yMin, box.xMax, box.yMax);
}

export function ellipseRing(x: number, y: number, rx: number, ry: number, ratio: number): Shape {
  return box => isEllipseRingIntersectRect(x, y, rx, ry, ratio, box.xMin, box.yMin, box.xMax, box.yMax);
}
