import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { MapRunningTime } from '#map/MapGameTime';

/** True while a cool-down runs, including its last millisecond. `last` is the map time of the last use, or 0. */
export const isCoolingDown = (last: number, cd: number): boolean => cd > 0 && last !== 0 && last + cd >= MapRunningTime;

/** Milliseconds that the owner still has to fight before the skill is ready; 0 if the owner hasn't fought yet. */
export function preCoolDownLeft(owner: BattleUnitAttribute, preCD: number): number {
  if (preCD === 0) return 0;
  const start = owner.getUnit().getUnitAi()?.getStartCombatTime();
  return start ? Math.max(preCD - (MapRunningTime - start), 0) : 0;
}
