import { type Box, findFigures, findInTheWay, REACH } from './inTheWay';

/** Finds places for the numbers of a fight where they can be read: none covers another, a face or a life bar. */

export interface Placed extends Box {
  /** When the number has been read, in milliseconds of the wall clock. */
  readUntil: number;
  /** Vanishes at once, since another number needs the place. */
  giveWay(): void;
}

/** Rows that numbers take in a throng, unless they are `mighty`. */
const ROWS = 3;
/** What the next row costs, in pixels of way aside. */
const RISE = 50;
/**
 * Where numbers stand over a figure: their `rows` in the order in which they fill, how far `aside` they may be, how much of the middle they
 * leave `clear`, and how many there are `atOnce`. Nobody reads more than a few at a boss, whom all strike. A figure too `tall` for the
 * screen has them to both sides of its face.
 */
const rooms = {
  tall: { rows: [0, 1, 2, -1, -2], aside: 210, clear: 55, atOnce: 5 },
  broad: { rows: [0, 1, -1, 2, 3], aside: 150, clear: 0, atOnce: 5 },
  others: { rows: [0, 1, 2, 3, 4], aside: 70, clear: 0, atOnce: Infinity },
};
/**
 * How much a number matters. Where no place is free, `needless` and `minor` ones aren't shown, and `plain` ones only if the oldest number
 * there can have been read. `mighty` ones always are.
 */
export type Weight = 'needless' | 'minor' | 'plain' | 'mighty';
/**
 * With `many` numbers nearby, a new one is shown only if it is so many pixels `apart` from each. What is `needless` is told once for a
 * whole team.
 */
const crowds = {
  needless: { many: 1, apart: Infinity },
  minor: { many: 3, apart: 60 },
  plain: { many: 7, apart: 60 },
  mighty: { many: Infinity, apart: 0 },
};
/** So many numbers nearby are a throng: new ones are small, and take fewer rows. */
const THRONG = 6;
/** Milliseconds before `readUntil` from which a number can have been read. */
const READ = 450;
/** Milliseconds after `readUntil` in which a number still fades. */
const FADING = 300;
/** Pixels between neighbours: with fewer, 251 and 51 read as one number. */
const GAP = 14;
/** The places for a count of loot, seen from who left it, the nearest first. */
const STEPS = [0, 40, -40, 80, -80, 120, -120, 160, -160]
  .flatMap(aside => [0, 1, 2, 3, -1, -2, -3, -4].map(rows => ({ aside, rows, cost: Math.abs(aside) + (rows < 0 ? -20 : 15) * rows })))
  .sort((a, b) => a.cost - b.cost);

/** The latest numbers. A new one takes the place of the oldest. */
const signs: Placed[] = [];
const MOST = 64;
let latest = 0;

/** Remembers a number that is shown. Those that still fade below it vanish, since they would blur it. */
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

/** The numbers near the last search. */
const near: Placed[] = [];
/** Everything in the way at the last search, numbers included. */
const inTheWay: Box[] = [];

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

/** True where so many numbers stand that larger ones would hide the fighters. */
export const isThick = (x: number, y: number): boolean => findNear(x, y) >= THRONG;

/**
 * Moves a count of loot to the nearest place on free ground, or in a throng to one that hides no face. Where all is taken, it stands above
 * the other numbers.
 */
export function findRow(sign: Box): void {
  const { x, y, height } = sign;
  const signCount = findNear(x, y);
  const count = findInTheWay(x, y, inTheWay, signCount);
  if (findStep(sign, findFigures(x, y, inTheWay, count)) || findStep(sign, count)) return;
  for (let i = 0; i < signCount; i++) {
    if (!touches(near[i], sign)) continue;
    sign.y += height + 1;
    i = -1;
  }
}

/** Moves the sign to the first free place of `STEPS`. Without one it stays, and the answer is false. */
function findStep(sign: Box, count: number): boolean {
  const { x, y, height } = sign;
  for (const { aside, rows } of STEPS) if (isFree(sign, count, x + aside, y + rows * (height + 1))) return true;
  sign.x = x;
  sign.y = y;
  return false;
}

/** Moves the sign to (x, y), and answers whether that place is free. */
function isFree(sign: Box, count: number, x: number, y: number): boolean {
  sign.x = x;
  sign.y = y;
  for (let i = 0; i < count; i++) if (touches(inTheWay[i], sign)) return false;
  return true;
}

/** Moves the sign to the nearest free place. Where all is taken, the oldest gives way. False: it had better not be shown. */
export function findPlace(sign: Box, room: keyof typeof rooms, weight: Weight): boolean {
  const { x, y, half, height } = sign;
  const signCount = findNear(x, y);
  const { many, apart } = crowds[weight];
  if (signCount >= many) for (let i = 0; i < signCount; i++) if (Math.hypot(near[i].x - x, near[i].y - y) < apart) return false;
  const { rows, aside, clear, atOnce } = rooms[room];
  const isMighty = weight === 'mighty';
  if (!isMighty && countOver(signCount, x, y, aside, 3 * height) >= atOnce) return false;
  const count = findInTheWay(x, y, inTheWay, signCount);
  const middle = clear && clear + half;
  const start = x + (latest % 2 ? 1 : -1) * (middle + 25 * Math.random());
  let least = Infinity;
  let bestX = start;
  let bestY = y;
  const most = isMighty || signCount < THRONG ? rows.length : ROWS;
  for (let row = 0; row < most && RISE * row < least; row++) {
    const atY = y + (height + 4) * rows[row];
    // Tries the start, then close to either side of what is in the way.
    for (let i = -1; i < 2 * count; i++) {
      const box = i < 0 ? null : inTheWay[i >> 1];
      if (box && Math.abs(box.y - atY) >= (box.height + height) / 2) continue;
      const atX = box ? box.x + (i % 2 ? 1 : -1) * (box.half + half + GAP + 1) : start;
      const away = Math.abs(atX - start) + RISE * row;
      if (away >= least || Math.abs(atX - x) > aside || Math.abs(atX - x) < middle || !isFree(sign, count, atX, atY)) continue;
      least = away;
      bestX = atX;
      bestY = atY;
    }
  }
  if (least === Infinity) {
    if (weight === 'minor' || weight === 'needless') return false;
    const oldest = findOldest(signCount, x, y, aside, 2 * height);
    if (weight === 'plain' && !(oldest && oldest.readUntil <= Date.now() + READ)) return false;
    bestX = oldest?.x ?? start;
    bestY = oldest?.y ?? y;
  }
  sign.x = bestX;
  sign.y = bestY;
  for (let i = 0; i < signCount; i++) if (touches(near[i], sign)) near[i].giveWay();
  return true;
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
