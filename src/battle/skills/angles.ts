import type { Point } from '#engine/node';

// Angles of a battle are degrees, counter-clockwise from +x with y up. Art and configured rotations start from the left.

const RADIANS = Math.PI / 180;

export const cosOf = (degrees: number): number => Math.cos(degrees * RADIANS);
export const sinOf = (degrees: number): number => Math.sin(degrees * RADIANS);

/** The angle of a direction, above -180 and up to 180. */
export const angleOf = (x: number, y: number): number => Math.atan2(y + 0, x) / RADIANS;

/** The direction of a configured rotation. */
export const leftTurnedBy = (rotation: number): Point => ({ x: -cosOf(rotation), y: -sinOf(rotation) });

/** The degrees by which a picture that points left must turn to point along (x, y). */
export const turnFromLeft = (x: number, y: number): number => angleOf(-x, -y);
