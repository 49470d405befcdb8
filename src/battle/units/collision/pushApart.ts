import type { Point } from '#engine/node';
import type { UnitCollision } from './UnitCollision';

/** Half width plus half height, in pixels, above which a unit is hardly pushed. */
const HEAVY_SIZE = 90;

/** Sets `push` to the direction away from overlapping units. The deeper the overlap, the longer the vector. */
export function pushApart(own: UnitCollision, contacts: readonly UnitCollision[], count: number, push: Point): void {
  push.x = push.y = 0;
  for (let i = 0; i < count; i++) {
    const other = contacts[i];
    const dx = own.x - other.x;
    const dy = own.y - other.y;
    const distance = Math.sqrt(dx * dx + dy * dy);
    const touchingDistance = (own.hw + other.hw + own.hh + other.hh) / 1.4;
    const strength = 0.01 + Math.abs(touchingDistance - distance) / touchingDistance / (own.hw + own.hh > HEAVY_SIZE ? HEAVY_SIZE : 1);
    // Two units on the same spot must be pushed in opposite directions.
    push.x += (distance ? dx / distance : own.index < other.index ? -1 : 1) * strength;
    push.y += distance && (dy / distance) * strength;
  }
}
