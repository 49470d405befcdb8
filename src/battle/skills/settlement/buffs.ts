/*
 * Puts buffs on units, shortens control buffs and strips buffs by type. applyBuff passes a new
 * buff through a fixed series of gates: table row and immunity, chance, then the stack limit. A
 * buff that gets through is adjusted for toughness and element before it reaches the target. The
 * functions keep no state of their own and act on the units and the buff they are given.
 */
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { UnitBuffData } from '../buffs/UnitBuffData';
import type { BattleResult } from './BattleResult';
import type { BattleSettlement } from './BattleSettlement';
import { getRandomResult, plus } from './chance';
import { battleObserver } from './observer';

/** Applies a buff to a unit. Returns null if the target is immune, the chance fails or there are too many buffs of that id. */
export function applyBuff(
  settlement: BattleSettlement,
  source: BattleUnit,
  target: BattleUnit,
  buffID: number,
  skill: CommonAtkSkill | null,
): UnitBuffData | null {
  const row = UnitConfigManager.Instance.getBuffConfig(buffID);
  if (!row || target.isImmunityTheBuff(row)) return null;
  const element = settlement.elements.get(row.ElementalType);
  // The elemental coefficient counts only while both units are loaded; otherwise the table's
  // probability stays as it is. A Probability of 5000 with a coefficient of 1.2 is rolled as 6000,
  // or 60%.
  const factor =
    element && source.isLoad() && target.isLoad() ? element.getProbabilityCoef(source.Attribute.AttrMap, target.Attribute.AttrMap) : 1;
  if (!getRandomResult(row.Probability * factor)) return null;
  // Comes after the roll, so that a buff that fails its chance doesn't cost the target an old one.
  // A MaxCount of 0 means no limit.
  if (row.MaxCount && !target.tryRemoveOldestBuff(buffID, row.MaxCount)) return null;
  const buff = services.BuffFactory.createUnitBuffData(source, target, buffID, skill);
  if (!buff) return null;
  battleObserver()?.onSettleUnitBuff(source, target, buffID);
  // Both adjustments must precede addBuff, so that the target receives the buff with them already
  // made.
  settlement.settleToughness(target, buff);
  element?.modifyBuff(buff, source, target);
  target.addBuff(buff);
  return buff;
}

/** Shortens a control buff by its target's toughness. Negative toughness makes it longer. */
export function shortenControl({ Attribute }: BattleUnit, buff: UnitBuffData, minRate: number): void {
  if (buff.getBuffSubType() !== pb.UNIT_BUFF_SUB_TYPE.UNIT_BUFF_SUB_TYPE_CONTROL) return;
  // The two kinds of toughness multiply: 2000 and 1000 give 0.8 * 0.9 = 0.72. The lower bound is
  // minRate, so with 7500 the durations are scaled by 0.75 instead.
  const factor = plus(-Attribute.getToughnessOne()) * plus(-Attribute.getToughnessTwo());
  if (factor !== 1) buff.scaleDurations(Math.max(minRate / TenThousand, factor));
}

const dispersedTypes: Partial<Record<pb.SKILL_EXTRA_EFFECT, pb.UNIT_BUFF_TYPE>> = {
  [pb.SKILL_EXTRA_EFFECT.SKILL_EXTRA_EFFECT_DISPERSE_BUFF]: pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_BUFF,
  [pb.SKILL_EXTRA_EFFECT.SKILL_EXTRA_EFFECT_DISPERSE_DEBUFF]: pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF,
};

export function disperse({ SkillEffect, TargetUnit }: BattleResult): void {
  if (!SkillEffect) return;
  for (const extra of SkillEffect.getExtraEffects()) {
    // Extra effects that aren't in the table give undefined here and are skipped.
    const type = dispersedTypes[extra];
    if (type) TargetUnit.removeBuffByType(type);
  }
}
