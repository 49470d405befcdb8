import { MAX_CONTACTS, type UnitCollision } from './UnitCollision';

let visits = 0;
/** Marks records as seen within one search, so that nothing has to be cleared afterwards. It stays a small integer. */
export const nextVisit = (): number => (visits = (visits % 0x3fffffff) + 1);

/** Fills the records' lists of contacts. Each pair is examined once, by the earlier of the two; nobody lists a bullet. */
export function findContacts(records: readonly UnitCollision[], count: number): void {
  for (let i = 0; i < count; i++) {
    const a = records[i];
    if (!a.canBeCollision || a.w === 0) continue;
    const { xMin, xMax, yMin, yMax, quadTreeMap, quadTreeLen } = a;
    const visit = nextVisit();
    for (let l = 0; l < quadTreeLen; l++) {
      const { records: others, count: otherCount } = quadTreeMap[l];
      for (let k = 0; k < otherCount; k++) {
        const b = others[k];
        if (b.index <= i || b.xMin > xMax || b.xMax < xMin || b.yMin > yMax || b.yMax < yMin || b.visit === visit) continue;
        b.visit = visit;
        touch(a, b);
      }
    }
  }
}

function touch(a: UnitCollision, b: UnitCollision): void {
  if (!b.canBeCollision || ((a.group & b.mask) | (a.mask & b.group)) === 0) return;
  if (a.collisionUnitLen >= MAX_CONTACTS || b.collisionUnitLen >= MAX_CONTACTS) return;
  if (!b.isBullet) a.collisionUnitAry[a.collisionUnitLen++] = b;
  if (!a.isBullet) b.collisionUnitAry[b.collisionUnitLen++] = a;
}
