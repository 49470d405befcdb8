import { pb } from '#protocol/pb';

/**
 * Lists the attributes that belong to an element, a skill spot or a special attribute. Their enum names follow a pattern, which the
 * compiler checks.
 */

const { ATTR_TYPE: A, ELEMENTAL_TYPE: E, SKILL_SPOT_TYPE: S } = pb;
const elements = ['POISON', 'FIRE', 'FROZEN', 'ELEC', 'DARK', 'BLOOD'] as const;
const spots = [
  ['NORMAL', 'Normal'],
  ['ONE', 'One'],
  ['TWO', 'Two'],
] as const;

/** Maps each percentage attribute to the attribute that it increases. */
export const percentTargets: ReadonlyMap<pb.ATTR_TYPE, pb.ATTR_TYPE> = new Map(
  (['ATK', 'ASPD', 'HP', 'MSPD', ...elements.map(element => `${element}_ATK` as const)] as const).map(name => [
    A[`ATTR_TYPE_${name}_PERCENT`],
    A[`ATTR_TYPE_${name}_VALUE`],
  ]),
);

type SpotSpecial = `${'HIGH_CRIT' | 'BLOOD_STEAL_SHIELD'}_SKILL_${(typeof spots)[number][0]}`;
type SpecialColumn = 'EvaHealing' | 'BlockAttack' | 'RealDmg' | `${'HighCrit' | 'BloodStealShield'}Skill${(typeof spots)[number][1]}`;

/** An attribute that triggers by chance and has a cool-down. */
export interface SpecialAttrInfo {
  readonly RateType: pb.ATTR_TYPE;
  readonly ValueType: pb.ATTR_TYPE;
  /** Column of `UnitConst` whose value is added to the attribute's value. */
  readonly ExtraValueKey: `${SpecialColumn}ExtraValue`;
  readonly CDReduRateType: pb.ATTR_TYPE;
  /** Column of `UnitConst` with the cool-down. */
  readonly CDKey: `${SpecialColumn}CD`;
  /** Cool-down in milliseconds; −1 until it is first read from the table. */
  CD: number;
}

function special(name: 'EVA_HEALING' | 'BLOCK_ATTACK' | 'REAL_DMG' | SpotSpecial, column: SpecialColumn): SpecialAttrInfo {
  return {
    RateType: A[`ATTR_TYPE_${name}_RATE`],
    ValueType: A[`ATTR_TYPE_${name}_VALUE`],
    ExtraValueKey: `${column}ExtraValue`,
    CDReduRateType: A[`ATTR_TYPE_${name}_CD_REDU_RATE`],
    CDKey: `${column}CD`,
    CD: -1,
  };
}

export const EvaHealingAttrInfo = special('EVA_HEALING', 'EvaHealing');
export const BlockAttackAttrInfo = special('BLOCK_ATTACK', 'BlockAttack');
export const RealDmgAttrInfo = special('REAL_DMG', 'RealDmg');

export interface ElementalAttrInfo {
  readonly AtkType: pb.ATTR_TYPE;
  readonly DamageIncrType: pb.ATTR_TYPE;
  readonly DamageReduType: pb.ATTR_TYPE;
}

export const ElementalAttrInfoMap: ReadonlyMap<pb.ELEMENTAL_TYPE, ElementalAttrInfo> = new Map(
  elements.map(element => [
    E[`ELEMENTAL_TYPE_${element}`],
    {
      AtkType: A[`ATTR_TYPE_${element}_ATK_VALUE`],
      DamageIncrType: A[`ATTR_TYPE_${element}_DMG_INCR_RATE`],
      DamageReduType: A[`ATTR_TYPE_${element}_DMG_REDU_RATE`],
    },
  ]),
);

export interface SkillSpotAttrInfo {
  readonly ElementalAttrTypeMap: ReadonlyMap<pb.ATTR_TYPE, pb.ELEMENTAL_TYPE>;
  readonly DamageIncrType: pb.ATTR_TYPE;
  readonly DamageReduType: pb.ATTR_TYPE;
  readonly HighCritInfo: SpecialAttrInfo;
  readonly BloodStealShieldInfo: SpecialAttrInfo;
}

export const SKillSpotAttrInfoMap: ReadonlyMap<pb.SKILL_SPOT_TYPE, SkillSpotAttrInfo> = new Map(
  spots.map(([spot, word]) => [
    S[`SKILL_SPOT_TYPE_${spot}`],
    {
      ElementalAttrTypeMap: new Map(
        elements.map(element => [A[`ATTR_TYPE_SKILL_${spot}_${element}_ATK_RATE`], E[`ELEMENTAL_TYPE_${element}`]]),
      ),
      DamageIncrType: A[`ATTR_TYPE_SKILL_${spot}_DMG_INCR_RATE`],
      DamageReduType: A[`ATTR_TYPE_SKILL_${spot}_DMG_REDU_RATE`],
      HighCritInfo: special(`HIGH_CRIT_SKILL_${spot}`, `HighCritSkill${word}`),
      BloodStealShieldInfo: special(`BLOOD_STEAL_SHIELD_SKILL_${spot}`, `BloodStealShieldSkill${word}`),
    },
  ]),
);
