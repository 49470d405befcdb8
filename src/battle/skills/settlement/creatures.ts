/*
 * Turns the creature entries of a skill effect into units on the current map. The functions share
 * one pattern: read the table row, let a factory build the unit, pass on the skill spot where the
 * unit carries a skill, add the unit to the map and then start it. A missing row or a factory that
 * returns nothing ends the work for that unit without an exception. The triggered skill takes a
 * detour through the settlement, which receives the skill together with a random delay.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { DamageAreaUnit } from '../areas/DamageAreaUnit';
import type { BulletUnit } from '../bullets/BulletUnit';
import type { SkillCreatureData } from '../data/SkillCreatureData';
import type { CreatureInfo } from '../data/SkillPositionData';
import type { TriggerSkillUnit } from '../triggers/TriggerSkillUnit';
import type { BattleResult } from './BattleResult';
import type { BattleSettlement } from './BattleSettlement';

// Creates the units of an effect: bullets, summons, damage areas and triggered skills.

const placeIn = ({ Count }: SkillCreatureData, Index: number, RoundIndex: number, rounds: number): CreatureInfo => ({
  Index,
  Count,
  RoundIndex,
  TotalRounds: rounds || 1,
});

/** Copies the skill spot of the creating skill to the created unit's skill. */
function inheritSpot(skill: CommonAtkSkill | null, { Skill }: BattleResult): void {
  // If either skill is missing, the created skill keeps the spot it already has.
  if (Skill) skill?.setSkillSpotType(Skill.getSkillSpotType());
}

/**
 * Returns null if the table has no row. Otherwise the list holds the bullets that were really
 * made, which can be fewer than entry.Count.
 */
export function createBullets(result: BattleResult, entry: SkillCreatureData, round: number, rounds: number): BulletUnit[] | null {
  const row = UnitConfigManager.Instance.getBulletAttributeConfig(entry.CreatureUnitID);
  if (!row) {
    console.error('Bullet config not found. UnitID:', entry.CreatureUnitID);
    return null;
  }
  const bullets: BulletUnit[] = [];
  for (let index = 0; index < entry.Count; index++) {
    const place = placeIn(entry, index, round, rounds);
    // The AI is told before the bullet exists, so it also hears of one that the factory then fails
    // to create.
    result.Unit.getUnitAi()?.beforeBulletAddToMap(entry.CreatureUnitID, place);
    const bullet = services.UnitFactory.createBulletUnit(result.Unit, result.TargetUnit, row, place);
    // The index of a failed bullet isn't used again: with a Count of 3 and a failure at index 1,
    // the list holds the bullets with indexes 0 and 2.
    if (!bullet) continue;
    // The spot is set before the bullet enters the map, so that it is in place when
    // onBulletAddToMap runs.
    inheritSpot(bullet.Attribute.getAtkSkill(), result);
    GameMapManager.Instance.CurMapManager?.addBulletUnit(bullet);
    bullet.onBulletAddToMap();
    bullets.push(bullet);
  }
  return bullets;
}

/**
 * Names the factory method for each supported summon type. Both methods take the same arguments,
 * so createSummons can call either by name. A type without an entry summons nothing.
 */
const summoners: Partial<Record<pb.SUMMON_UNIT_TYPE, 'createSummonMonsterUnit' | 'createEnemyHeroPhantasmUnit'>> = {
  [pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_NORMAL_MONSTER]: 'createSummonMonsterUnit',
  [pb.SUMMON_UNIT_TYPE.SUMMON_UNIT_TYPE_ENEMY_HERO_PHANTASM]: 'createEnemyHeroPhantasmUnit',
};

export function createSummons(result: BattleResult, entry: SkillCreatureData, round: number, rounds: number): void {
  const row = UnitConfigManager.Instance.getSummonAttrConfig(entry.CreatureUnitID);
  if (!row) {
    console.error('Summon config not found. UnitID:', entry.CreatureUnitID);
    return;
  }
  const create = summoners[row.SummonType];
  const view = GameMapManager.Instance.CurMapView;
  // Summons are added through the map's view, so without one none are built.
  if (!create || !view) return;
  for (let index = 0; index < entry.Count; index++) {
    const summon = services.UnitFactory[create](result, row, placeIn(entry, index, round, rounds));
    if (!summon) continue;
    view.addUnit(summon);
    view.forceLoadUnit(summon);
  }
}

export function createDamageArea(result: BattleResult, unitID: number): DamageAreaUnit | null {
  const area = services.UnitFactory.createDamageAreaUnit(result, unitID);
  if (!area) return null;
  // The area needs its spot and its place on the map before onStartAction sets it going.
  inheritSpot(area.Attribute.getAtkSkill(), result);
  GameMapManager.Instance.CurMapManager?.addSpecialUnit(area);
  area.onStartAction();
  // The area is registered with the source unit, which need not be the unit that acts in the
  // result.
  result.SourceUnit.pushCreatureUnit(area);
  return area;
}

export function createTriggeredSkill(settlement: BattleSettlement, result: BattleResult, entry: SkillCreatureData): void {
  const row = UnitConfigManager.Instance.getTriggerSkillAttributeConfig(entry.CreatureUnitID);
  const skill = row && services.SkillFactory.createAtkSkill(result.Unit.Attribute, row.SkillID, 1);
  if (!row || !skill) return;
  inheritSpot(skill, result);
  // The division by 1000 turns the table's range into seconds: limits of 200 and 800 give a delay
  // between 0.2 and 0.8.
  settlement.settleTriggerSkill(result.Unit, result.TargetUnit, skill, row.ResIDs, null, Utility.rand(row.DelayMin, row.DelayMax) / 1000);
}

/**
 * If the unit's first resource ID is missing or 0, startTriggerSkill settles the skill and
 * releases the unit at once. The caller then receives a unit that is already finished, and the
 * delay has had no effect.
 */
export function createTriggerUnit(
  creator: BattleUnit,
  target: BattleUnit | null,
  skill: CommonAtkSkill,
  resIDs: readonly number[],
  delay: number,
): TriggerSkillUnit | null {
  const unit = services.UnitFactory.createTriggerSkillUnit(creator, target, skill.getSkillID(), resIDs);
  if (!unit) return null;
  GameMapManager.Instance.CurMapManager?.addSpecialUnit(unit);
  // The skill and the delay must be set before startTriggerSkill, which reads both. Without a
  // skill it would log an error and release the unit.
  unit.Attribute.AtkSkill = skill;
  unit.Attribute.DelaySeconds = delay;
  unit.startTriggerSkill();
  return unit;
}
