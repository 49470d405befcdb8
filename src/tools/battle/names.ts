/*
 * Makes the readable Chinese names of units, skill slots and elements. Unit names are built from
 * the language texts, with a general word where a text is missing, and end in a number in brackets
 * that tells equal names apart.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { languageRawGet } from '#framework/text/languages';
import { pb } from '#protocol/pb';

const { ELEMENTAL_TYPE: E, SKILL_SPOT_TYPE: S } = pb;

/** The elements and their names, in the order of the report. */
export const elementNames: ReadonlyMap<pb.ELEMENTAL_TYPE, string> = new Map([
  [E.ELEMENTAL_TYPE_POISON, '毒'],
  [E.ELEMENTAL_TYPE_FIRE, '火'],
  [E.ELEMENTAL_TYPE_FROZEN, '冰'],
  [E.ELEMENTAL_TYPE_ELEC, '电'],
  [E.ELEMENTAL_TYPE_DARK, '暗'],
  [E.ELEMENTAL_TYPE_BLOOD, '血'],
]);
export const spotNames: ReadonlyMap<pb.SKILL_SPOT_TYPE, string> = new Map([
  [S.SKILL_SPOT_TYPE_INIT, '[无槽位]'],
  [S.SKILL_SPOT_TYPE_NORMAL, '[普攻]'],
  [S.SKILL_SPOT_TYPE_ONE, '[技能1]'],
  [S.SKILL_SPOT_TYPE_TWO, '[技能2]'],
]);

export const getSpotName = (spot: pb.SKILL_SPOT_TYPE): string => spotNames.get(spot) ?? '[无槽位]';

export const getHeroName = (unitID: number): string => `${languageRawGet(`hero_name_${unitID}`) || '英雄'}[${unitID}]`;

export function getUnitName(unit: BattleUnit): string {
  const { UnitID, IndexID } = unit;
  const source = unit.getSourceUnit();
  // A unit that is its own source ends the recursion. For a hero X whose trigger skill has index 7
  // and fires a bullet with index 9, the result is X的触发技能[7]的子弹[9].
  if (source !== unit) {
    const kind = unit.isBullet() ? '子弹' : unit.isDamageArea() ? '区域技能' : '触发技能';
    return `${getUnitName(source)}的${kind}[${IndexID}]`;
  }
  if (!unit.isMonster()) return getHeroName(UnitID);
  const resID = unit.Attribute?.resID ?? 0;
  // Enemy heroes are named by the resID of their attributes, not by UnitID.
  if (unit.isEnemyHero()) return `敌方${getHeroName(resID)}`;
  const name = languageRawGet(`monster_prop_name_${resID}`);
  // Without a text, a small monster with UnitID 501 and index 7 becomes 小怪[501][7], and a boss
  // with that UnitID becomes Boss[501].
  return unit.isBoss() ? `${name || 'Boss'}[${UnitID}]` : `${name || `小怪[${UnitID}]`}[${IndexID}]`;
}
