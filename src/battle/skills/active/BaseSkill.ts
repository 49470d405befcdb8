import type { BattleUnitAttribute } from '#battle/units/fighting/BattleUnitAttribute';
import { pb } from '#protocol/pb';
import type { ChargeAtkSkill } from './ChargeAtkSkill';
import type { CircleRotationAtkSkill } from './CircleRotationAtkSkill';
import type { ContinuousBulletAtkSkill } from './ContinuousBulletAtkSkill';
import type { ContinuousChargeAtkSkill } from './ContinuousChargeAtkSkill';
import type { ContinuousSummonAtkSkill } from './ContinuousSummonAtkSkill';
import type { InspireSkill } from './InspireSkill';
import type { MultipleChargeAtkSkill } from './MultipleChargeAtkSkill';

const KIND = pb.SKILL_AI_TYPE;

/** Base of all skills: ids, kind, and the number that identifies the running cast. */
export class BaseSkill {
  protected attribute!: BattleUnitAttribute;
  protected skillID = 0;
  protected skillIndex = 0;
  protected skillResID = 0;
  protected aiType: pb.SKILL_AI_TYPE = KIND.SKILL_AI_TYPE_INIT;
  protected spotType: pb.SKILL_SPOT_TYPE = pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_INIT;
  private castIndex = 0;
  private resetOnRemove = true;

  getSkillID(): number {
    return this.skillID;
  }
  /** Number of the skill on its unit, from 1. */
  getSkillIndex(): number {
    return this.skillIndex;
  }
  /** Number of the attack animation, from the table or chosen by the AI; 0 to use the skill's index. */
  getSkillRawResID(): number {
    return this.skillResID;
  }
  /** The number of the attack animation. */
  getSkillResID(): number {
    return this.skillResID || this.skillIndex;
  }
  setSkillResID(resID: number): void {
    this.skillResID = resID;
  }
  /** Slot of the skill: the basic attack, or the first or second skill. Some attributes strengthen only one slot. */
  getSkillSpotType(): pb.SKILL_SPOT_TYPE {
    return this.spotType;
  }
  setSkillSpotType(spotType: pb.SKILL_SPOT_TYPE): void {
    this.spotType = spotType;
  }

  isCanUse(): boolean {
    return false;
  }

  IsAtkSkill(): boolean {
    return this.aiType !== KIND.SKILL_AI_TYPE_INIT && this.aiType !== KIND.SKILL_AI_TYPE_INSPIRE;
  }
  IsCommonSkill(): boolean {
    return this.aiType === KIND.SKILL_AI_TYPE_COMMON;
  }
  IsDamageAreaSkill(): boolean {
    return this.aiType === KIND.SKILL_AI_TYPE_DAMAGE_AREA;
  }
  IsInspireSkill(): this is InspireSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_INSPIRE;
  }
  /** True for a skill with a single charge; false for continuous and multiple charges. */
  IsChargeSkill(): this is ChargeAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_CHARGE;
  }
  IsContinuousCharge(): this is ContinuousChargeAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_CONTINUOUS_CHARGE;
  }
  IsMultipleCharge(): this is MultipleChargeAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_MULTIPLE_CHARGE;
  }
  IsContinuousBullet(): this is ContinuousBulletAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_CONTINUOUS_BULLET;
  }
  IsContinuousSummon(): this is ContinuousSummonAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_CONTINUOUS_SUMMON;
  }
  IsCircleRotationSkill(): this is CircleRotationAtkSkill {
    return this.aiType === KIND.SKILL_AI_TYPE_CIRCLE_ROTATION;
  }

  /** Number of the running cast; 0 if there is none. */
  getSkillCastIndex(): number {
    return this.castIndex;
  }
  /** Sets the number of the running cast. Ignored if the cast already has one. */
  setSkillCastIndex(index: number): void {
    this.castIndex ||= index;
  }
  resetSkillCastIndex(): void {
    this.castIndex = 0;
  }

  /** True if the cast ends with the attack animation. */
  isResetOnRemove(): boolean {
    return this.resetOnRemove;
  }
  setResetOnRemove(reset: boolean): void {
    this.resetOnRemove = reset;
  }

  /** Ends the cast. The cool-down runs on. */
  resetData(): void {
    this.resetSkillCastIndex();
  }
}
