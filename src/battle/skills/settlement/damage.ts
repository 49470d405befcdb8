/*
 * Computes the damage of direct hits and of damage over time, and writes it into a battle result.
 * The steps pass that one record along, and later ones read what earlier ones wrote, such as
 * IsEva, IsBehead, IsBlock and Damage, so their order matters. A hit can end early by evasion, and
 * a beheading skips the damage formulas. The AIs are told once the amounts are settled.
 */
import { SKillSpotAttrInfoMap } from '#battle/units/attributes/attrDescriptors';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { DotBuffEffectData } from '../buffs/overTimeEffects';
import type { UnitBuffData } from '../buffs/UnitBuffData';
import type { SkillHittingData } from '../data/SkillHittingData';
import { BattleResult } from './BattleResult';
import type { BattleSettlement } from './BattleSettlement';
import { whole } from './chance';
import {
  elementFactor,
  hpProportionDamage,
  modifyBySpot,
  modifyDamage,
  ofAttack,
  rollBloodSteal,
  rollEvasion,
  tryBehead,
} from './formulas';

/** Settles one hit, from evasion to blood steal. */
export function settleHit(settlement: BattleSettlement, result: BattleResult, skill: CommonAtkSkill, hitting: SkillHittingData): void {
  const { constants, specials } = settlement;
  rollEvasion(result, constants);
  if (result.IsEva) {
    // The skill of a special attribute sets off no further specials, here or in amplify. Otherwise
    // one special could trigger the next.
    if (!specials.isSpecialAttrSkill(skill)) specials.settleAttrEvaHealing(result);
    result.Unit.getUnitAi()?.onMissingHitting(result);
    // Notifies a unit that misses itself only once.
    if (result.TargetUnit !== result.Unit) result.TargetUnit.getUnitAi().onMissingHitting(result);
    return;
  }
  tryBehead(result, hitting);
  // A beheading has already set Damage to the target's remaining HP, so no coefficient, crit or
  // block may change it.
  if (!result.IsBehead) {
    result.Damage += ofAttack(result, hitting.getCoefDamage()) + hitting.getFixedDamage();
    result.HpProportionDamage = hpProportionDamage(result, hitting);
    result.RealDamage = whole(ofAttack(result, hitting.getRealDamageCoef()));
    // Without ordinary damage there is no crit or block roll and no spot or special effect.
    // Proportional and real damage are computed above and don't depend on this.
    if (result.Damage > 0) amplify(settlement, result, skill);
  }
  // Rounding first gives the steps below whole points. The blood steal is thus taken from the
  // rounded damage.
  result.Damage = whole(result.Damage);
  result.sumAllDamage();
  result.InitialDamage = result.Damage;
  rollBloodSteal(result, constants);
  result.TargetUnit.getUnitAi().onHurttingDamage(result);
  result.SourceUnit.getUnitAi().onBloodSteal(result);
}

function amplify({ constants, elements, specials }: BattleSettlement, result: BattleResult, skill: CommonAtkSkill): void {
  const firesSpecials = !specials.isSpecialAttrSkill(skill);
  modifyDamage(result, constants);
  const spot = SKillSpotAttrInfoMap.get(skill.getSkillSpotType());
  // modifyBySpot divides by the attack, so an attack of 0 must not get that far.
  if (spot && result.Unit.Attribute.getAtk() >= 1 && result.Damage >= 1) {
    modifyBySpot(result, spot, elements);
    if (firesSpecials) specials.settleSpot(result, spot);
  }
  if (!firesSpecials) return;
  specials.settleAttrRealDmg(result);
  // IsBlock was rolled in modifyDamage above, so this has to come later.
  if (result.IsBlock) specials.settleAttrBlockAttack(result);
}

/** Computes the damage of all ticks of an effect. Crit, block and blood steal are rolled once. */
export function preSettleDot({ constants }: BattleSettlement, buff: UnitBuffData, effect: DotBuffEffectData): BattleResult {
  const result = new BattleResult(buff.getCreatorUnit(), buff.getTargetUnit(), effect);
  result.Damage += ofAttack(result, effect.getCoefDamage()) + effect.getFixedDamage();
  modifyDamage(result, constants);
  // The element's factor is applied before the rounding: 1000.5 points with a factor of 1.2 make
  // 1200.6, and so 1200.
  result.InitialDamage = result.Damage = whole(result.Damage * elementFactor(result, buff.getElementalType()));
  rollBloodSteal(result, constants);
  return result;
}
