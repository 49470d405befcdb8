import type { Point } from '#engine/node';

/** Where the numbers of a fight stand that can still be read: none covers another. */

export interface Placed {
  /** The middle of what it covers. */
  x: number;
  y: number;
  half: number;
  height: number;
  /** By the wall clock. */
  readUntil: number;
  /** Another needs its place. */
  giveWay(): void;
}

/** Pixels from one row to the next, and how many stand over one figure. A boss's head is near the top of the screen, but he is broad. */
const ROW = 21;
const room = { boss: { rows: 2, columns: 6 }, others: { rows: 3, columns: 2 } };
/** Between neighbours. */
const GAP = 3;
/** Farther from the anchor nothing is in the way. */
const REACH = 260;

/** The latest in place of the oldest. */
const signs: Placed[] = [];
const MOST = 64;
let latest = 0;

export function remember(sign: Placed): void {
  latest = (latest + 1) % MOST;
  signs[latest] = sign;
}

const touches = (sign: Placed, x: number, y: number, half: number, height: number): boolean =>
  Math.abs(sign.x - x) < sign.half + half + GAP && Math.abs(sign.y - y) < (sign.height + height) / 2;

/** Written over by the next search, as `found` is. */
const near: Placed[] = [];
const found: Point = { x: 0, y: 0 };

/**
 * To the left and right of `x` by turns, and above each other. Where all is taken, the oldest give way; a number `isMinor` does without.
 */
export function findPlace(x: number, y: number, half: number, height: number, isBoss: boolean, isMinor: boolean): Point | null {
  const now = Date.now();
  const side = latest % 2 ? 1 : -1;
  const aside = side * (8 + 16 * Math.random());
  const { rows, columns } = isBoss ? room.boss : room.others;
  let count = 0;
  for (const sign of signs) if (sign?.readUntil > now && Math.abs(sign.x - x) < REACH && Math.abs(sign.y - y) < REACH) near[count++] = sign;
  let soonest = Number.POSITIVE_INFINITY;
  for (let i = 0; i < rows * columns && soonest > 0; i++) {
    const column = i % columns;
    // Near, opposite, and then farther out.
    const atX = x + (column % 2 ? -1 : 1) * (aside + side * 44 * (column >> 1));
    const atY = y + ROW * Math.floor(i / columns);
    let free = 0;
    for (let k = 0; k < count; k++) if (near[k].readUntil > free && touches(near[k], atX, atY, half, height)) free = near[k].readUntil;
    if (free >= soonest) continue;
    soonest = free;
    found.x = atX;
    found.y = atY;
  }
  if (soonest > 0 && isMinor) return null;
  for (let k = 0; k < count; k++) if (touches(near[k], found.x, found.y, half, height)) near[k].giveWay();
  return found;
}
