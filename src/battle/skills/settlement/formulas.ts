/*
 * Holds the arithmetic of battles: evasion, beheading, crit, block, arena and elemental modifiers,
 * blood steal and healing. Attributes and constants are mostly in ten thousandths; opposing rates
 * are subtracted first and then become one factor or one roll. Damage and Healing stay fractional
 * while factors are multiplied in, and are rounded down at the end. Callers choose the order, and
 * some functions rely on it: modifyBySpot needs the damage that modifyDamage leaves behind, and
 * rollBloodSteal needs the final one.
 */
import { TenThousand } from '#battle/units/attributes/AttributeData';
import { ElementalAttrInfoMap, type SkillSpotAttrInfo } from '#battle/units/attributes/attrDescriptors';
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { pb } from '#protocol/pb';
import type { SkillHittingData } from '../data/SkillHittingData';
import type { BattleResult } from './BattleResult';
import { getRandomResult, plus, whole } from './chance';
import { HundredMillion, type UnitElementalConfig } from './UnitElementalConfig';

// Formulas for hits, ticks and heals. They read the attributes of both sides, and change only the record.

type Constants = Readonly<pb.UnitConstRow>;
export type Elements = ReadonlyMap<pb.ELEMENTAL_TYPE, UnitElementalConfig>;

/**
 * An attack of 200 with a coefficient of 15000 gives 300. The product isn't rounded, so fractions
 * survive until the caller rounds.
 */
export const ofAttack = ({ Unit }: BattleResult, coef: number): number => (Unit.Attribute.getAtk() * coef) / TenThousand;

const isArena = (result: BattleResult): boolean => result.IsInArena || result.IsInPeakArena;

export function rollEvasion(result: BattleResult, constants: Constants): void {
  // An evasion of 1500, an extra rate of 500 and a hit rate of 800 give 1200, a chance of 12%. A
  // result of 0 or less can't evade.
  const rate = result.TargetUnit.Attribute.getEvaRate() + constants.ExtraEvaRate - result.Unit.Attribute.getHitRate();
  // The cap keeps a minimum chance to hit: with a MinHitRate of 2000, evasion stops at 8000
  // however high the rate is.
  result.IsEva = getRandomResult(Math.min(rate, TenThousand - constants.MinHitRate));
}

export function tryBehead(result: BattleResult, hitting: SkillHittingData): void {
  const rule = UnitConfigManager.Instance.getSkillBeheadConfig(hitting.getBeheadConfigID());
  if (!rule) return;
  const target = result.TargetUnit.Attribute;
  // Both limits must hold. An HpPercent of 1000 asks for less than 10% of HP, and an
  // AtkMultipleLimit of 20000 with an attack of 500 asks for fewer than 1000 points. The second
  // limit protects targets whose small share is still a large amount.
  result.IsBehead = target.getHpPercent() < rule.HpPercent / TenThousand && target.getHp() < ofAttack(result, rule.AtkMultipleLimit);
  if (result.IsBehead) result.Damage = target.getHp();
}

const PROPORTION = pb.HP_PROPORTION_TYPE;
/**
 * Gives the HP amount of which a proportion is taken, from the target or, for the SELF types, from
 * the source unit. A type without an entry causes no proportional damage.
 */
const hpBases: Partial<Record<pb.HP_PROPORTION_TYPE, (target: BattleUnitAttribute, source: BattleUnitAttribute) => number>> = {
  [PROPORTION.HP_PROPORTION_TYPE_MAX]: target => target.getMaxHp(),
  [PROPORTION.HP_PROPORTION_TYPE_CURRENT]: target => target.getHp(),
  [PROPORTION.HP_PROPORTION_TYPE_REMAIN]: target => target.getMaxHp() - target.getHp(),
  [PROPORTION.HP_PROPORTION_TYPE_SELF_MAX]: (_, source) => source.getMaxHp(),
  [PROPORTION.HP_PROPORTION_TYPE_SELF_CURRENT]: (_, source) => source.getHp(),
  [PROPORTION.HP_PROPORTION_TYPE_SELF_REMAIN]: (_, source) => source.getMaxHp() - source.getHp(),
};

export function hpProportionDamage(result: BattleResult, hitting: SkillHittingData): number {
  const base = hpBases[hitting.getHpProportionType()];
  if (!base || hitting.getHpProportion() <= 0) return 0;
  const target = result.TargetUnit.Attribute;
  // Base and cap use the source unit, whereas ofAttack reads the acting Unit. The two can be
  // different units.
  const source = result.SourceUnit.Attribute;
  const limit = hitting.getHpProportionAtkLimit();
  // The proportion is a share of HundredMillion, much finer than ten thousandths. One twentieth of
  // it takes 1000 of 20000 points.
  let damage = (base(target, source) * hitting.getHpProportion()) / HundredMillion;
  // A limit of 0 means no cap. With an attack of 300 and a limit of 10000, those 1000 points
  // become 300. The target's reduction comes after the cap, so a rate of 2000 leaves 240.
  if (limit > 0) damage = Math.min(damage, (source.getAtk() * limit) / TenThousand);
  return whole(damage * plus(-target.getHpProportionDmgReduRate()));
}

/** Applies crit, block, damage increase and the arenas' modifiers, for hits and for damage over time. */
export function modifyDamage(result: BattleResult, constants: Constants): void {
  const actor = result.Unit.Attribute;
  const target = result.TargetUnit.Attribute;

  // The target's resistance is subtracted from the chance here, and its other resistance from the
  // size of the crit below.
  result.IsCrit = getRandomResult(constants.ExtraCritRate + actor.getCritRate() - target.getAntiCritRate());
  if (result.IsCrit) result.Damage *= critFactor(constants, actor.getCritDmgRate() - target.getAntiCritDmgRate());

  result.IsBlock = getRandomResult(constants.ExtraBlockRate + target.getBlockRate() - actor.getAntiBlockRate());
  if (result.IsBlock) {
    const value = constants.ExtraBlockValue + target.getBlockValue() - actor.getAntiBlockValue();
    // The value is clamped before use: 7000 with a MaxBlockValue of 5000 halves the damage.
    // MinBlockValue applies even when the attacker's resistance exceeds the target's block value.
    result.Damage *= plus(-Math.min(Math.max(value, constants.MinBlockValue), constants.MaxBlockValue));
  }

  // These rates add up to a single factor, while the later ones multiply. An increase of 3000, a
  // reduction of 1000 and an arena increase of 2000 give 1.4; a final increase of 1000 then makes
  // it 1.54.
  result.Damage *= plus(actor.getDmgIncrRate() - target.getDmgReduRate() + (isArena(result) ? arenaIncrease(result) : 0));
  result.Damage *= plus(actor.getFinalDmgIncrRate());
  if (!isArena(result)) return;
  result.Damage *= plus(arenaFinalRate(result, constants));
  result.Damage *= plus(actor.getMPower());
}

/**
 * The floor keeps a crit from lowering the amount: a CritMultiple of 15000 with a bonus of -8000
 * would be 0.7, but gives 1.
 */
const critFactor = ({ CritMultiple }: Constants, bonus: number): number => Math.max(CritMultiple + bonus, TenThousand) / TenThousand;

/** Returns the arena's damage increase, in ten thousandths. The player's heroes count as attackers. */
function arenaIncrease({ Unit: { Attribute: actor }, TargetUnit: { Attribute: target }, SourceUnit }: BattleResult): number {
  // The two sides take opposite roles, so an attacker's increase is paired with a defender's
  // reduction, and the reverse.
  const ofSide = SourceUnit.isHero()
    ? actor.getArenaAttackerDmgAddRate() - target.getArenaDefenderDmgReduRate()
    : actor.getArenaDefenderDmgAddRate() - target.getArenaAttackerDmgReduRate();
  return actor.getArenaAllDmgAddRate() - target.getArenaAllDmgReduRate() + ofSide;
}

/**
 * Call this only if isArena holds, since a result outside both arenas would count as PeakArena.
 * Its words and those of sideOf form the field names of the constants, so they must match the
 * table's spelling.
 */
const arenaOf = (result: BattleResult) => (result.IsInArena ? 'Arena' : 'PeakArena');
const sideOf = (isHero: boolean) => (isHero ? 'Attacker' : 'Defender');

function arenaFinalRate(result: BattleResult, constants: Constants): number {
  const arena = arenaOf(result);
  const isHero = result.SourceUnit.isHero();
  // For a hero in the arena this is ArenaAttackerFinalDmgAddRate minus
  // ArenaDefenderFinalDmgReduRate.
  return constants[`${arena}${sideOf(isHero)}FinalDmgAddRate`] - constants[`${arena}${sideOf(!isHero)}FinalDmgReduRate`];
}

/** Returns the factor for elemental damage from the attacker's increase and the target's reduction. */
export function elementFactor({ Unit, TargetUnit }: BattleResult, element: pb.ELEMENTAL_TYPE): number {
  const info = ElementalAttrInfoMap.get(element);
  // An element without attribute info leaves the damage unchanged.
  return info ? plus(Unit.Attribute.getAttrItemFV(info.DamageIncrType) - TargetUnit.Attribute.getAttrItemFV(info.DamageReduType)) : 1;
}

/** Adds elemental damage, and then the skill spot's own increase, which doesn't affect the elemental part. */
export function modifyBySpot(result: BattleResult, spot: SkillSpotAttrInfo, elements: Elements): void {
  const actor = result.Unit.Attribute;
  const target = result.TargetUnit.Attribute;
  const attack = actor.getAtk();
  for (const rateType of spot.ElementalAttrTypeMap.keys()) {
    const element = spot.ElementalAttrTypeMap.get(rateType)!;
    // Adds the flat elemental attack, as a share of the attack, to the elemental rate. An attack
    // of 1000 with 100 elemental attack and a rate of 500 gives 0.1 + 0.05 = 0.15, so 2000 damage
    // yields 300 before the coefficients.
    const share = actor.getAttrItemFV(ElementalAttrInfoMap.get(element)!.AtkType) / attack + actor.getAttrItemFV(rateType) / TenThousand;
    // Skipping here also means that a missing table row matters only for an element that the actor
    // really uses.
    if (share <= 0) continue;
    const config = elements.get(element);
    if (!config) throw new Error(`the table UnitElemental has no row for element ${element}`);
    const part = whole(share * result.Damage * config.getDamageCoef(actor.AttrMap, target.AttrMap) * elementFactor(result, element));
    // The map is created with the first part above 0, so a hit without elemental damage adds no
    // map.
    if (part > 0) (result.ElementalDamageMap ??= new Map()).set(element, part);
  }
  // Must stay below the loop, which reads Damage for the elemental parts.
  result.Damage *= plus(actor.getAttrItemFV(spot.DamageIncrType) - target.getAttrItemFV(spot.DamageReduType));
}

export function rollBloodSteal(result: BattleResult, constants: Constants): void {
  // Units of the same category don't steal from each other. Both blood steal fields then keep the
  // values they had.
  if (result.SourceUnit.Category === result.TargetUnit.Category) return;
  const actor = result.Unit.Attribute;
  const target = result.TargetUnit.Attribute;
  result.IsBloodSteal = getRandomResult(actor.getBloodStealRate() - target.getAntiBloodStealRate());
  if (!result.IsBloodSteal) return;
  const value = constants.ExtraBloodStealValue + actor.getBloodStealValue() - target.getAntiBloodStealValue();
  // Damage of 1000 with a value of 1500 returns 150 points. A negative value ends up as 0.
  result.BloodSteal = whole((result.Damage * value) / TenThousand);
}

/** Computes a heal, direct or over time. */
export function computeHealing(result: BattleResult, coef: number, fixed: number, constants: Constants): void {
  const actor = result.Unit.Attribute;
  const isHero = result.SourceUnit.isHero();
  result.Healing += ofAttack(result, coef) + fixed;

  // Unlike damage, a heal crits by the healer's rate alone, without the extra constant or any
  // resistance of the target.
  result.IsCrit = getRandomResult(actor.getCritRate());
  if (result.IsCrit) result.Healing *= critFactor(constants, actor.getCritDmgRate());

  result.Healing *= plus(result.TargetUnit.Attribute.getBeHealingExtraRate());
  if (isArena(result)) {
    const ofSide = isHero ? actor.getArenaAttackerHealingExtraRate() : actor.getArenaDefenderHealingExtraRate();
    // The healer's general, arena and side rates are summed into one factor: 1000, 500 and 500
    // give 1.2. The constant of the arena and side multiplies on top.
    result.Healing *= plus(actor.getHealingExtraRate() + actor.getArenaAllHealingExtraRate() + ofSide);
    result.Healing *= plus(constants[`${arenaOf(result)}${sideOf(isHero)}HealthCoefDelta`]);
  } else result.Healing *= plus(actor.getHealingExtraRate());
  result.Healing = whole(result.Healing);
}
