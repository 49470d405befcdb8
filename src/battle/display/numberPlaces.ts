import type { Point } from '#engine/node';
import { type Box, findFigures, findInTheWay, REACH } from './inTheWay';

/** Where the numbers of a fight stand that can still be read: none covers another, a face or a life bar. */

export interface Placed extends Box {
  /** By the wall clock. */
  readUntil: number;
  /** Another needs its place. */
  giveWay(): void;
}

/** In a crowd only what is `mighty` takes more rows than these. */
const ROWS = 3;
/** Rather so far aside than in the next row. */
const RISE = 50;
/**
 * The rows over one figure, in the order in which they fill, how far aside its numbers stand, and how much of its middle they leave free.
 * Who is too tall for the screen has them to both sides of the face. All strike at a boss: more than so many at once nobody reads.
 */
const rooms = {
  tall: { rows: [0, 1, 2, -1, -2], aside: 210, clear: 55, atOnce: 5 },
  broad: { rows: [0, 1, -1, 2, 3], aside: 150, clear: 0, atOnce: 5 },
  others: { rows: [0, 1, 2, 3, 4], aside: 70, clear: 0, atOnce: Infinity },
};
/**
 * `minor` does without a place where none is free, `plain` where all were taken just now; and in a crowd both where another stands near.
 * What is `mighty` is always shown.
 */
export type Weight = 'needless' | 'minor' | 'plain' | 'mighty';
/** So many near are a crowd, and how far from all of them a number then stands. What is `needless` is told once for a whole team. */
const crowds = {
  needless: { many: 1, apart: Infinity },
  minor: { many: 3, apart: 60 },
  plain: { many: 7, apart: 60 },
  mighty: { many: Infinity, apart: 0 },
};
/** With so many near, numbers are small. */
const SOME = 6;
/** Milliseconds left of one that can have been read. */
const READ = 450;
/** Milliseconds after that time in which one is still seen. */
const FADING = 300;
/** Between neighbours: with less, 251 and 51 read as one number. */
const GAP = 14;
/** Where a sum of what was won may stand, seen from who left it, the nearest first. */
const STEPS = [0, 40, -40, 80, -80, 120, -120, 160, -160]
  .flatMap(aside => [0, 1, 2, 3, -1, -2, -3, -4].map(rows => ({ aside, rows, cost: Math.abs(aside) + (rows < 0 ? -20 : 15) * rows })))
  .sort((a, b) => a.cost - b.cost);

/** The latest in place of the oldest. */
const signs: Placed[] = [];
const MOST = 64;
let latest = 0;

/** What fades below a new number would blur it. */
export function remember(sign: Placed): void {
  const now = Date.now();
  for (const old of signs) {
    const isFading = old && old !== sign && old.readUntil <= now && old.readUntil > now - FADING;
    if (isFading && touches(old, sign)) old.giveWay();
  }
  latest = (latest + 1) % MOST;
  signs[latest] = sign;
}

const touches = (one: Readonly<Box>, other: Readonly<Box>): boolean =>
  Math.abs(one.x - other.x) < one.half + other.half + GAP && Math.abs(one.y - other.y) < (one.height + other.height) / 2;

/** Written over by the next search, as `found` is. */
const near: Placed[] = [];
const inTheWay: Box[] = [];
/** For what a place is looked for, where it is being tried. */
const found: Box = { x: 0, y: 0, half: 0, height: 0 };

function findNear(x: number, y: number): number {
  const now = Date.now();
  let count = 0;
  for (const sign of signs) {
    if (!(sign?.readUntil > now) || Math.abs(sign.x - x) > REACH || Math.abs(sign.y - y) > REACH) continue;
    near[count] = inTheWay[count] = sign;
    count++;
  }
  return count;
}

/** Numbers would hide those whom they are about. */
export const isThick = (x: number, y: number): boolean => findNear(x, y) >= SOME;

/**
 * At that point, or at the nearest place around it where the ground is free; in a throng, where no face is. Rather above it than beside it.
 * Where all is taken, above the other numbers.
 */
export function findRow(x: number, y: number, half: number, height: number): Point {
  const signCount = findNear(x, y);
  const count = findInTheWay(x, y, inTheWay, signCount);
  found.half = half;
  found.height = height;
  if (findStep(findFigures(x, y, inTheWay, count), x, y)) return found;
  if (findStep(count, x, y)) return found;
  found.x = x;
  found.y = y;
  for (let i = 0; i < signCount; i++) {
    if (!touches(near[i], found)) continue;
    found.y += height + 1;
    i = -1;
  }
  return found;
}

function findStep(count: number, x: number, y: number): boolean {
  for (const { aside, rows } of STEPS) if (isFree(count, x + aside, y + rows * (found.height + 1))) return true;
  return false;
}

/** Moves `found` there. */
function isFree(count: number, x: number, y: number): boolean {
  found.x = x;
  found.y = y;
  for (let i = 0; i < count; i++) if (touches(inTheWay[i], found)) return false;
  return true;
}

/** The free place nearest to `x`. Where all is taken, the oldest number gives way. */
export function findPlace(x: number, y: number, half: number, height: number, room: keyof typeof rooms, weight: Weight): Point | null {
  const signCount = findNear(x, y);
  const { many, apart } = crowds[weight];
  if (signCount >= many) for (let i = 0; i < signCount; i++) if (Math.hypot(near[i].x - x, near[i].y - y) < apart) return null;
  const { rows, aside, clear, atOnce } = rooms[room];
  const isMighty = weight === 'mighty';
  if (!isMighty && countOver(signCount, x, y, aside, 3 * height) >= atOnce) return null;
  const count = findInTheWay(x, y, inTheWay, signCount);
  found.half = half;
  found.height = height;
  const middle = clear && clear + half;
  const start = x + (latest % 2 ? 1 : -1) * (middle + 25 * Math.random());
  let least = Infinity;
  let bestX = start;
  let bestY = y;
  const most = isMighty || signCount < SOME ? rows.length : ROWS;
  for (let row = 0; row < most && RISE * row < least; row++) {
    const atY = y + (height + 4) * rows[row];
    // At the start, or close to either side of what is in the way.
    for (let i = -1; i < 2 * count; i++) {
      const box = i < 0 ? null : inTheWay[i >> 1];
      if (box && Math.abs(box.y - atY) >= (box.height + height) / 2) continue;
      const atX = box ? box.x + (i % 2 ? 1 : -1) * (box.half + half + GAP + 1) : start;
      const away = Math.abs(atX - start) + RISE * row;
      if (away >= least || Math.abs(atX - x) > aside || Math.abs(atX - x) < middle || !isFree(count, atX, atY)) continue;
      least = away;
      bestX = atX;
      bestY = atY;
    }
  }
  if (least === Infinity) {
    if (weight === 'minor' || weight === 'needless') return null;
    const oldest = findOldest(signCount, x, y, aside, 2 * height);
    if (weight === 'plain' && !(oldest && oldest.readUntil <= Date.now() + READ)) return null;
    bestX = oldest?.x ?? start;
    bestY = oldest?.y ?? y;
  }
  found.x = bestX;
  found.y = bestY;
  for (let i = 0; i < signCount; i++) if (touches(near[i], found)) near[i].giveWay();
  return found;
}

function countOver(count: number, x: number, y: number, aside: number, up: number): number {
  let over = 0;
  for (let i = 0; i < count; i++) if (Math.abs(near[i].x - x) <= aside && Math.abs(near[i].y - y) <= up) over++;
  return over;
}

function findOldest(count: number, x: number, y: number, aside: number, up: number): Placed | null {
  let oldest: Placed | null = null;
  for (let i = 0; i < count; i++) {
    const isHere = Math.abs(near[i].x - x) <= aside && Math.abs(near[i].y - y) <= up;
    if (isHere && !(oldest && oldest.readUntil <= near[i].readUntil)) oldest = near[i];
  }
  return oldest;
}
