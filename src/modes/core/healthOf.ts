import type { BattleUnit } from '#battle/units/fighting/BattleUnit';

/** Adds up the health of one side of a fight, and counts its fallen. */
export function healthOf(units: readonly BattleUnit[]) {
  const side = { hp: 0, maxHp: 0, fallen: 0 };
  for (const { Attribute } of units) {
    side.hp += Math.max(0, Attribute.getHp());
    side.maxHp += Attribute.getMaxHp();
    if (Attribute.getHp() <= 0) side.fallen++;
  }
  return side;
}
