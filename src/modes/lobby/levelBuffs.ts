import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { ModeLevel } from './ModeLevel';

/** Gives a unit a buff of the mode, as if the unit had cast it on itself. */
export const grantBuff = (unit: BattleUnit, buffID: number) => BattleSettlement.Instance.onSettleUnitBuff(unit, unit, buffID);

export function strengthenEnemy(monster: BattleUnit, level: ModeLevel | undefined): void {
  for (const id of level?.enemyUpBuffIDs ?? []) grantBuff(monster, id);
}

export function strengthenHeroes(heroes: readonly BattleUnit[], level: ModeLevel | undefined): void {
  for (const hero of heroes)
    for (const id of level?.upHeroDatas.find(({ unitID }) => unitID === hero.UnitID)?.buffs ?? []) grantBuff(hero, id);
}
