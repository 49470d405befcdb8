import { type Box, findBlockedAreas, findFigures, REACH } from './blockedAreas';

/** Finds readable places for the numbers of a fight: they avoid each other, faces and life bars. */

export interface Placed extends Box {
  /** Time by which the number has been read, in milliseconds like `Date.now()`. */
  readUntil: number;
  /** Hides the number at once, to make room for another. */
  hideAtOnce(): void;
}

/** The most rows that numbers take in a crowd. Those of weight `mighty` may take more. */
const MAX_CROWD_ROWS = 3;
/** Cost of the next row, in pixels of sideways distance. */
const ROW_COST = 50;
/**
 * Where numbers may stand over a figure: their `rows` in order of preference, the pixels they may move `aside`, the pixels they leave
 * `clear` in the middle, and how many are shown `atOnce`. The numbers of a figure too `tall` for the screen stand on both sides of its
 * face.
 */
const rooms = {
  tall: { rows: [0, 1, 2, -1, -2], aside: 210, clear: 55, atOnce: 5 },
  broad: { rows: [0, 1, -1, 2, 3], aside: 150, clear: 0, atOnce: 5 },
  others: { rows: [0, 1, 2, 3, 4], aside: 70, clear: 0, atOnce: Infinity },
};
/**
 * The importance of a number. If no place is free, `needless` and `minor` numbers are left out, and a `plain` one appears only if the
 * oldest number there may be replaced. `mighty` numbers always appear.
 */
export type Weight = 'needless' | 'minor' | 'plain' | 'mighty';
/**
 * With `many` numbers nearby, a new one is shown only if it is at least `apart` pixels from each of them. A `needless` number is shown only
 * if there is no other.
 */
const crowds = {
  needless: { many: 1, apart: Infinity },
  minor: { many: 3, apart: 60 },
  plain: { many: 7, apart: 60 },
  mighty: { many: Infinity, apart: 0 },
};
/** Number of labels nearby that makes a crowd. New numbers are then smaller and take fewer rows. */
const CROWD_SIZE = 6;
/** Milliseconds before its `readUntil` from which a number may be replaced. */
const REPLACEABLE_MS = 450;
/** Milliseconds that a number fades after its `readUntil`. */
const FADING_MS = 300;
/** Pixels between neighbouring numbers. Closer together, 251 and 51 would read as one number. */
const GAP = 14;
/** Places for a loot count, relative to the fallen unit, in order of preference. */
const LOOT_PLACES = [0, 40, -40, 80, -80, 120, -120, 160, -160]
  .flatMap(aside => [0, 1, 2, 3, -1, -2, -3, -4].map(rows => ({ aside, rows, cost: Math.abs(aside) + (rows < 0 ? -20 : 15) * rows })))
  .sort((a, b) => a.cost - b.cost);

/** The latest numbers, as a ring buffer. */
const latestNumbers: Placed[] = [];
const MAX_NUMBERS = 64;
let latestIndex = 0;

/** Registers a visible number, and hides fading ones that overlap it. */
export function registerNumber(label: Placed): void {
  const now = Date.now();
  for (const old of latestNumbers) {
    const isFading = old && old !== label && old.readUntil <= now && old.readUntil > now - FADING_MS;
    if (isFading && touches(old, label)) old.hideAtOnce();
  }
  latestIndex = (latestIndex + 1) % MAX_NUMBERS;
  latestNumbers[latestIndex] = label;
}

const touches = (one: Readonly<Box>, other: Readonly<Box>): boolean =>
  Math.abs(one.x - other.x) < one.half + other.half + GAP && Math.abs(one.y - other.y) < (one.height + other.height) / 2;

/** Numbers found by the last search. */
const near: Placed[] = [];
/** All areas that the last search had to avoid, numbers included. */
const blocked: Box[] = [];

function findNear(x: number, y: number): number {
  const now = Date.now();
  let count = 0;
  for (const label of latestNumbers) {
    if (!(label?.readUntil > now) || Math.abs(label.x - x) > REACH || Math.abs(label.y - y) > REACH) continue;
    near[count] = blocked[count] = label;
    count++;
  }
  return count;
}

/** True if so many numbers are near (x, y) that new ones should be small. */
export const isCrowded = (x: number, y: number): boolean => findNear(x, y) >= CROWD_SIZE;

/**
 * Moves a loot count to the nearest place without figures, else to the nearest without faces, life bars and numbers. If there is none, the
 * count moves above the numbers in its way.
 */
export function placeLootCount(label: Box): void {
  const { x, y, height } = label;
  const labelCount = findNear(x, y);
  const count = findBlockedAreas(x, y, blocked, labelCount);
  if (moveToLootPlace(label, findFigures(x, y, blocked, count)) || moveToLootPlace(label, count)) return;
  for (let i = 0; i < labelCount; i++) {
    if (!touches(near[i], label)) continue;
    label.y += height + 1;
    i = -1;
  }
}

/** Moves the number to the first free place of `LOOT_PLACES`. If there is none, restores its position and returns false. */
function moveToLootPlace(label: Box, count: number): boolean {
  const { x, y, height } = label;
  for (const { aside, rows } of LOOT_PLACES) if (isFree(label, count, x + aside, y + rows * (height + 1))) return true;
  label.x = x;
  label.y = y;
  return false;
}

/** Moves the number to (x, y). Returns true if that place is free. */
function isFree(label: Box, count: number, x: number, y: number): boolean {
  label.x = x;
  label.y = y;
  for (let i = 0; i < count; i++) if (touches(blocked[i], label)) return false;
  return true;
}

/**
 * Moves the number to the nearest free place. If there is none, it may replace the oldest number nearby. Returns false if it should be left
 * out.
 */
export function findPlace(label: Box, room: keyof typeof rooms, weight: Weight): boolean {
  const { x, y, half, height } = label;
  const labelCount = findNear(x, y);
  const { many, apart } = crowds[weight];
  if (labelCount >= many) for (let i = 0; i < labelCount; i++) if (Math.hypot(near[i].x - x, near[i].y - y) < apart) return false;
  const { rows, aside, clear, atOnce } = rooms[room];
  const isMighty = weight === 'mighty';
  if (!isMighty && countOver(labelCount, x, y, aside, 3 * height) >= atOnce) return false;
  const count = findBlockedAreas(x, y, blocked, labelCount);
  const middle = clear && clear + half;
  const start = x + (latestIndex % 2 ? 1 : -1) * (middle + 25 * Math.random());
  let lowestCost = Infinity;
  let bestX = start;
  let bestY = y;
  const rowCount = isMighty || labelCount < CROWD_SIZE ? rows.length : MAX_CROWD_ROWS;
  for (let row = 0; row < rowCount && ROW_COST * row < lowestCost; row++) {
    const atY = y + (height + 4) * rows[row];
    // Tries the preferred x first, then both sides of each area in the way.
    for (let i = -1; i < 2 * count; i++) {
      const box = i < 0 ? null : blocked[i >> 1];
      if (box && Math.abs(box.y - atY) >= (box.height + height) / 2) continue;
      const atX = box ? box.x + (i % 2 ? 1 : -1) * (box.half + half + GAP + 1) : start;
      const cost = Math.abs(atX - start) + ROW_COST * row;
      if (cost >= lowestCost || Math.abs(atX - x) > aside || Math.abs(atX - x) < middle || !isFree(label, count, atX, atY)) continue;
      lowestCost = cost;
      bestX = atX;
      bestY = atY;
    }
  }
  if (lowestCost === Infinity) {
    if (weight === 'minor' || weight === 'needless') return false;
    const oldest = findOldest(labelCount, x, y, aside, 2 * height);
    if (weight === 'plain' && !(oldest && oldest.readUntil <= Date.now() + REPLACEABLE_MS)) return false;
    bestX = oldest?.x ?? start;
    bestY = oldest?.y ?? y;
  }
  label.x = bestX;
  label.y = bestY;
  for (let i = 0; i < labelCount; i++) if (touches(near[i], label)) near[i].hideAtOnce();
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
