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

/** Pixels from one row to the next. */
const ROW = 25;
/**
 * How many stand over one figure, and how much of its middle they leave free. Who is too tall for the screen has them to both sides of the
 * face; in a crowd, the next one's face is there.
 */
const rooms = {
  tall: { rows: 3, columns: 4, clear: 55 },
  broad: { rows: 2, columns: 6, clear: null },
  crowd: { rows: 1, columns: 2, clear: 0 },
  others: { rows: 3, columns: 2, clear: null },
};
/** With more near, everybody stands in a crowd. */
const MANY = 8;
/** With so many near, numbers are small. */
const SOME = 6;
/** In a crowd, what is minor comes no nearer to another number. */
const APART = 60;
/** Between neighbours: with less, 251 and 51 read as one number. */
const GAP = 10;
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

function findNear(x: number, y: number): number {
  const now = Date.now();
  let count = 0;
  for (const sign of signs) if (sign?.readUntil > now && Math.abs(sign.x - x) < REACH && Math.abs(sign.y - y) < REACH) near[count++] = sign;
  return count;
}

/** Numbers would hide those whom they are about. */
export const isThick = (x: number, y: number): boolean => findNear(x, y) >= SOME;

/** At that point, or as far above it as the first free row. */
export function findRow(x: number, y: number, half: number, height: number): Point {
  const count = findNear(x, y);
  found.x = x;
  found.y = y;
  for (let i = 0; i < count; i++) {
    if (!touches(near[i], x, found.y, half, height)) continue;
    found.y += height + 1;
    i = -1;
  }
  return found;
}

/**
 * To the left and right of `x` by turns, and above each other. Where all is taken, the oldest give way; a number `isMinor` does without.
 */
export function findPlace(x: number, y: number, half: number, height: number, room: keyof typeof rooms, isMinor: boolean): Point | null {
  const side = latest % 2 ? 1 : -1;
  const count = findNear(x, y);
  const isCrowd = room === 'crowd' || (room === 'others' && count > MANY);
  const { rows, columns, clear } = rooms[isCrowd ? 'crowd' : room];
  const aside = side * ((clear === null ? 0 : clear + half) + 8 + 16 * Math.random());
  if (isMinor && isCrowd) for (let i = 0; i < count; i++) if (Math.hypot(near[i].x - x, near[i].y - y) < APART) return null;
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
