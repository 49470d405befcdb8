/*
 * Turns skill ids into initialised skill objects. `createSkill` reads the table row of an id,
 * picks a maker from `makers` by the row's `SkillAIType`, and the maker constructs the skill and
 * hands it the row together with the extra rows its kind needs. `createAtkSkill` narrows that
 * result to `CommonAtkSkill`, while team and passive skills take their own paths and bypass
 * `makers`. The factory keeps no reference to what it creates, so a skill belongs to the caller,
 * and null means that none could be made.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseSkill } from './active/BaseSkill';
import { ChargeAtkSkill } from './active/ChargeAtkSkill';
import { CircleRotationAtkSkill } from './active/CircleRotationAtkSkill';
import { CommonAtkSkill } from './active/CommonAtkSkill';
import { ContinuousBulletAtkSkill } from './active/ContinuousBulletAtkSkill';
import { ContinuousChargeAtkSkill } from './active/ContinuousChargeAtkSkill';
import { ContinuousSummonAtkSkill } from './active/ContinuousSummonAtkSkill';
import { BulletAtkSkill, DamageAreaAtkSkill, TeamSkill } from './active/carriedSkills';
import { InspireSkill } from './active/InspireSkill';
import { MultipleChargeAtkSkill } from './active/MultipleChargeAtkSkill';
import { AutoBuffPassiveSkill, CtrlChainLimitPassiveSkill, InitBuffPassiveSkill, UndyingPassiveSkill } from './passive/kinds';
import type { PassiveSkill } from './passive/PassiveSkill';

/**
 * Merges the factory into the shared `Services` interface. This exists for the type checker alone;
 * the `provide` call at the end of the file registers the value under the same key.
 */
declare module '#framework/services' {
  interface Services {
    SkillFactory: SkillFactory;
  }
}

/**
 * Returns an initialised skill, or null after logging which extra config the skill lacks.
 */
type Maker = (attribute: BattleUnitAttribute, row: pb.UnitSkillListRow, skillIndex: number) => BaseSkill | null;

const plain =
  (Kind: new () => CommonAtkSkill): Maker =>
  (attribute, row, skillIndex) => {
    const skill = new Kind();
    skill.initSkillData(attribute, row, skillIndex);
    return skill;
  };

/**
 * Looks up the charge row before constructing anything, so a skill never exists without the row
 * that its warning duration and resource ids are read from.
 */
const charge =
  (Kind: new () => ChargeAtkSkill): Maker =>
  (attribute, row, skillIndex) => {
    const chargeRow = UnitConfigManager.Instance.getSkillChargeConfig(row.SkillID);
    if (!chargeRow) return missing('Charge config', row.SkillID);
    const skill = new Kind();
    skill.initChargeSkillData(attribute, row, skillIndex, chargeRow);
    return skill;
  };

const multipleCharge: Maker = (attribute, row, skillIndex) => {
  const groups = UnitConfigManager.Instance.getSkillMultipleChargeConfig(row.SkillID);
  if (!groups) return missing('MultipleCharge config', row.SkillID);
  const skill = new MultipleChargeAtkSkill();
  skill.initMultipleChargeData(attribute, row, skillIndex, groups);
  return skill;
};

/**
 * Rejects an absent list but not an empty one: an empty array is truthy, so it passes the check
 * and gives a skill without rings.
 */
const circleRotation: Maker = (attribute, row, skillIndex) => {
  const rings = UnitConfigManager.Instance.getSkillCircleRotationConfig(row.SkillID);
  if (!rings) return missing('CircleRotation config', row.SkillID);
  const skill = new CircleRotationAtkSkill();
  skill.initCircleRotationSkillData(attribute, row, skillIndex, rings);
  return skill;
};

/**
 * The inspire row takes the place of the skill row here, so `SkillResID` has to be passed on
 * separately from the skill row.
 */
const inspire: Maker = (attribute, row, skillIndex) => {
  const skill = new InspireSkill();
  skill.initSkillData(attribute, UnitConfigManager.Instance.getSkillInspireConfig(row.SkillID), skillIndex, row.SkillResID);
  return skill;
};

/**
 * The return type is null so that a caller can log and give up in one expression.
 */
function missing(what: string, skillID: number): null {
  console.error(`${what} not exist. skillID:`, skillID);
  return null;
}

const KIND = pb.SKILL_AI_TYPE;
/**
 * Built while the module loads, so the skill classes must be defined by then; an import cycle back
 * to this file could break that. A new kind needs an entry here, or `createSkill` returns null for
 * it.
 */
const makers: Partial<Record<pb.SKILL_AI_TYPE, Maker>> = {
  [KIND.SKILL_AI_TYPE_COMMON]: plain(CommonAtkSkill),
  [KIND.SKILL_AI_TYPE_BULLET]: plain(BulletAtkSkill),
  [KIND.SKILL_AI_TYPE_DAMAGE_AREA]: plain(DamageAreaAtkSkill),
  [KIND.SKILL_AI_TYPE_CONTINUOUS_BULLET]: plain(ContinuousBulletAtkSkill),
  [KIND.SKILL_AI_TYPE_CONTINUOUS_SUMMON]: plain(ContinuousSummonAtkSkill),
  [KIND.SKILL_AI_TYPE_CHARGE]: charge(ChargeAtkSkill),
  [KIND.SKILL_AI_TYPE_CONTINUOUS_CHARGE]: charge(ContinuousChargeAtkSkill),
  [KIND.SKILL_AI_TYPE_MULTIPLE_CHARGE]: multipleCharge,
  [KIND.SKILL_AI_TYPE_CIRCLE_ROTATION]: circleRotation,
  [KIND.SKILL_AI_TYPE_INSPIRE]: inspire,
};

const PASSIVE = pb.PASSIVE_SKILL_AI_TYPE;
/**
 * Holds the classes themselves rather than makers, since these passives share one constructor
 * signature and one `initWithConfig` step.
 */
const passives: Partial<Record<pb.PASSIVE_SKILL_AI_TYPE, new (attribute: BattleUnitAttribute) => PassiveSkill>> = {
  [PASSIVE.PASSIVE_SKILL_AI_TYPE_UNDYING]: UndyingPassiveSkill,
  [PASSIVE.PASSIVE_SKILL_AI_TYPE_INIT_BUFF]: InitBuffPassiveSkill,
  [PASSIVE.PASSIVE_SKILL_AI_TYPE_AUTO_BUFF]: AutoBuffPassiveSkill,
  [PASSIVE.PASSIVE_SKILL_AI_TYPE_CTRL_CHAIN_LIMIT]: CtrlChainLimitPassiveSkill,
};

/** Creates skills from the tables. Each call returns a new skill with its own cool-down. */
export class SkillFactory extends Singleton<SkillFactory>() {
  /** Creates a skill of any kind, including inspire skills. */
  createSkill(attribute: BattleUnitAttribute, skillID: number, skillIndex: number): BaseSkill | null {
    const row = UnitConfigManager.Instance.getSkillConfig(skillID);
    // Null has two sources with different traces: a missing row is logged, but a kind that has no
    // maker gives null silently.
    return row ? (makers[row.SkillAIType]?.(attribute, row, skillIndex) ?? null) : missing('Config', skillID);
  }

  /** Creates a skill that can be cast. Returns null for an inspire skill. */
  createAtkSkill(attribute: BattleUnitAttribute, skillID: number, skillIndex: number): CommonAtkSkill | null {
    const skill = this.createSkill(attribute, skillID, skillIndex);
    return skill instanceof CommonAtkSkill ? skill : null;
  }

  /**
   * Needs no attribute, because the skill is set up from its row alone. An unknown id gives null
   * without a log entry.
   */
  createTeamSkill(skillID: number): TeamSkill | null {
    const row = UnitConfigManager.Instance.getSkillConfig(skillID);
    if (!row) return null;
    const skill = new TeamSkill();
    skill.initTeamSkillData(row);
    return skill;
  }

  /**
   * The attribute goes in through the constructor and the row through `initWithConfig`, so the
   * skill is complete only after both steps. An unknown id is logged; an `AIType` without a class
   * is not.
   */
  createPassiveSkill(attribute: BattleUnitAttribute, passiveID: number): PassiveSkill | null {
    const row = UnitConfigManager.Instance.getPassiveSkillConfig(passiveID);
    if (!row) return missing('Config', passiveID);
    const Kind = passives[row.AIType];
    if (!Kind) return null;
    const skill = new Kind(attribute);
    skill.initWithConfig(row);
    return skill;
  }
}
provide('SkillFactory', () => SkillFactory.Instance);
