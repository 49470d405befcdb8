import type { Point } from '#engine/node';

/** Where the numbers of a fight stand that can still be read: none covers another. */

/** A number, or whatever else is shown as one. */
export interface Placed {
  /** The middle of what it covers. */
  readonly place: Point;
  readonly half: number;
  readonly height: number;
  /** By the wall clock. */
  readonly readUntil: number;
  /** Another needs its place. */
  giveWay(): void;
}

/** Pixels from one row to the next, and how many stand over one figure. A boss's head is near the top of the screen, but he is broad. */
const ROW = 21;
const room = { boss: { rows: 2, columns: 6 }, others: { rows: 3, columns: 2 } };
/** Between neighbours. */
const GAP = 3;

/** The latest in place of the oldest. */
const signs: Placed[] = [];
const MOST = 64;
let latest = 0;

export function remember(sign: Placed): void {
  latest = (latest + 1) % MOST;
  signs[latest] = sign;
}

const touches = ({ place, half, height }: Placed, x: number, y: number, ownHalf: number, ownHeight: number): boolean =>
  Math.abs(place.x - x) < half + ownHalf + GAP && Math.abs(place.y - y) < (height + ownHeight) / 2;

/** Written over by the next search. */
const found: Point = { x: 0, y: 0 };

/**
 * To the left and right of `x` by turns, and above each other. Where all is taken, the oldest
 * give way; a number `isMinor` does without.
 */
export function findPlace(x: number, y: number, half: number, height: number, isBoss: boolean, isMinor: boolean): Point | null {
  const now = Date.now();
  const side = latest % 2 ? 1 : -1;
  const aside = side * (8 + 16 * Math.random());
  const { rows, columns } = isBoss ? room.boss : room.others;
  let soonest = Number.POSITIVE_INFINITY;
  for (let i = 0; i < rows * columns && soonest > 0; i++) {
    const column = i % columns;
    // Near, opposite, and then farther out.
    const atX = x + (column % 2 ? -1 : 1) * (aside + side * 44 * (column >> 1));
    const atY = y + ROW * Math.floor(i / columns);
    let free = 0;
    for (const sign of signs) if (sign?.readUntil > now && touches(sign, atX, atY, half, height)) free = Math.max(free, sign.readUntil);
    if (free >= soonest) continue;
    soonest = free;
    found.x = atX;
    found.y = atY;
  }
  if (soonest > 0 && isMinor) return null;
  for (const sign of signs) if (sign?.readUntil > now && touches(sign, found.x, found.y, half, height)) sign.giveWay();
  return found;
}
