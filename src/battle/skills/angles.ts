import type { Point } from '#engine/node';

// Angles are in degrees, counter-clockwise from +x with y up. Pictures and configured rotations start from −x.

const RADIANS = Math.PI / 180;

export const cosOf = (degrees: number): number => Math.cos(degrees * RADIANS);
export const sinOf = (degrees: number): number => Math.sin(degrees * RADIANS);

/** Returns the angle of a direction, from −180 (exclusive) to 180. */
export const angleOf = (x: number, y: number): number => Math.atan2(y + 0, x) / RADIANS;

/** Returns the unit vector of a configured rotation. */
export const leftTurnedBy = (rotation: number): Point => ({ x: -cosOf(rotation), y: -sinOf(rotation) });

/** Returns the angle that turns a picture drawn pointing left in the direction (x, y). */
export const turnFromLeft = (x: number, y: number): number => angleOf(-x, -y);
