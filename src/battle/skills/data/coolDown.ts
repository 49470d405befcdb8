import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { MapRunningTime } from '#map/MapGameTime';

/** True while a cool-down runs, up to and including its last millisecond. A `last` of 0 means never. */
export const isCoolingDown = (last: number, cd: number): boolean => cd > 0 && last !== 0 && last + cd >= MapRunningTime;

/** Milliseconds that the owner must still spend in combat; 0 for one that has never entered it. */
export function preCoolDownLeft(owner: BattleUnitAttribute, preCD: number): number {
  if (preCD === 0) return 0;
  const start = owner.getUnit().getUnitAi()?.getStartCombatTime();
  return start ? Math.max(preCD - (MapRunningTime - start), 0) : 0;
}
