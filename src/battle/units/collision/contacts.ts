import { MAX_CONTACTS, type UnitCollision } from './UnitCollision';
import type { TreeCell } from './UnitQuadTree';

/** Scratch list of the box edges in one leaf. Each box is compared with all others. */
let edges = new Float64Array(4 * 64);

/** Fills the records' lists of contacts. Bullets are never listed as contacts, but have lists of their own. */
export function findContacts(cells: readonly TreeCell[]): void {
  for (let i = 0; i < cells.length; i++) {
    const cell = cells[i];
    if (cell.isSplit) findContacts(cell.quarters);
    else if (cell.count > 1) comparePairs(cell);
  }
}

function comparePairs({ records, count }: TreeCell): void {
  if (edges.length < 4 * count) edges = new Float64Array(8 * count);
  const boxes = edges;
  for (let i = 0; i < count; i++) {
    const record = records[i];
    const xMin = (boxes[4 * i] = record.xMin);
    const xMax = (boxes[4 * i + 1] = record.xMax);
    const yMin = (boxes[4 * i + 2] = record.yMin);
    const yMax = (boxes[4 * i + 3] = record.yMax);
    for (let k = 0; k < 4 * i; k += 4) {
      // Bitwise operators, since one rarely taken branch is faster than four unpredictable ones.
      if (+(boxes[k] <= xMax) & +(boxes[k + 1] >= xMin) & +(boxes[k + 2] <= yMax) & +(boxes[k + 3] >= yMin)) touch(records[k >> 2], record);
    }
  }
}

function touch(a: UnitCollision, b: UnitCollision): void {
  if (!a.canBeCollision || !b.canBeCollision || ((a.group & b.mask) | (a.mask & b.group)) === 0) return;
  if (a.collisionUnitLen >= MAX_CONTACTS || b.collisionUnitLen >= MAX_CONTACTS) return;
  // Boxes that share several leaves are compared in each of them.
  if (b.isBullet ? hasContact(b, a) : hasContact(a, b)) return;
  if (!b.isBullet) a.collisionUnitAry[a.collisionUnitLen++] = b;
  if (!a.isBullet) b.collisionUnitAry[b.collisionUnitLen++] = a;
}

function hasContact(record: UnitCollision, other: UnitCollision): boolean {
  for (let i = 0; i < record.collisionUnitLen; i++) if (record.collisionUnitAry[i] === other) return true;
  return false;
}
