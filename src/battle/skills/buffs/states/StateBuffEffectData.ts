import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { BulletUnit } from '#battle/skills/bullets/BulletUnit';
import { SkillFactory } from '#battle/skills/SkillFactory';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { getRandomResult } from '#battle/skills/settlement/chance';
import { TenThousand } from '#battle/units/attributes/AttributeData';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { pb } from '#protocol/pb';
import type { UnitBuffData } from '../UnitBuffData';
import { UnitBuffEffect } from '../UnitBuffEffect';
import type { ChangeSkillBuffEffectData } from './ChangeSkillBuffEffectData';
import type { ImmunityBuffEffectData } from './ImmunityBuffEffectData';
import type { ShieldBuffEffectData } from './ShieldBuffEffectData';

const STATE = pb.UNIT_BUFF_STATE;

/** A lasting state of the holder, or a reaction to events. Subclasses implement the hooks for the events that they need. */
export class StateBuffEffectData extends UnitBuffEffect<pb.UnitBuffStateRow> {
  private isAnimatorShown = false;

  /** Called before the holder takes damage. It may change the result's damage. */
  beforeDealWithDamage?(result: BattleResult): void;
  /** Called for each result of which the holder is the source or the target. */
  afterDealWithBattleResult?(result: BattleResult): void;
  onHpChanged?(): void;
  onUnitExecuteSkill?(skill: CommonAtkSkill): void;
  onBulletHitting?(bullet: BulletUnit, hitUnit: BattleUnit, hittingIndex: number): void;
  /** Called when a skill of the holder has applied a buff to the result's target. */
  onUnitSettleBuff?(result: BattleResult, buff: UnitBuffData): void;

  get resIDs(): readonly number[] {
    return this.row.ResIDs;
  }
  /** Index of the transformation, if the state is one. */
  get index(): number {
    return this.row.Index;
  }
  /** True if the holder must notify the state of events. */
  get isNeedListenerAction(): boolean {
    return !(
      this.isSilence() ||
      this.isImmunityDebuff() ||
      this.isTransform() ||
      this.row.BuffState === STATE.UNIT_BUFF_STATE_CHANGE_SKILL
    );
  }

  isUndying(): boolean {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_UNDYING;
  }
  isSilence(): boolean {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_SILENCE;
  }
  isImmunityDebuff(): boolean {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_IMMUNITY_DEBUFF;
  }
  isTransform(): boolean {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_TRANSFORM;
  }
  isLostHp(): boolean {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_LOST_HP;
  }
  isImmunityBuff(): this is ImmunityBuffEffectData {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_IMMUNITY_BUFF;
  }
  isChangeSkill(): this is ChangeSkillBuffEffectData {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_CHANGE_SKILL;
  }
  isShield(): this is ShieldBuffEffectData {
    return this.row.BuffState === STATE.UNIT_BUFF_STATE_SHIELD;
  }

  protected override afterStart(): void {
    this.holder.addStateBuffEffect(this);
  }
  protected override onCleanBuffEffect(): void {
    this.removeBuffEffectAnimator();
    // A state that never started wasn't added to the holder.
    if (this.isStarted()) this.holder.removeStateBuffEffect(this);
  }

  protected playBuffEffectAnimator(): void {
    if (this.isAnimatorShown) return;
    this.isAnimatorShown = true;
    this.holder.getUnitController().playBuffEffectAnimator(this.resIDs, 0);
  }
  protected removeBuffEffectAnimator(): void {
    if (!this.isAnimatorShown) return;
    this.isAnimatorShown = false;
    this.holder.getUnitController().removeBuffEffectAnimator(this.resIDs);
  }

  protected get currentTarget(): BattleUnit | null {
    return this.holder.getUnitAi().getCurTargetUnit();
  }
  protected forceUseSkill(skill: CommonAtkSkill): void {
    if (!this.holder.isDeathState()) this.holder.getUnitAi().forceUseSkill(skill);
  }
  protected createSkill(skillID: number | undefined): CommonAtkSkill | null {
    return skillID ? SkillFactory.Instance.createAtkSkill(this.holder.Attribute, skillID, 1) : null;
  }
  /** Returns the skill to cast. Without effects to show, all callers share the holder's single instance and its cool-down. */
  protected getTriggerSkill(skillID: number | undefined, resIDs: readonly number[]): CommonAtkSkill | null {
    return skillID && !resIDs[0] ? this.holder.Attribute.getSpecialSkill(skillID) : this.createSkill(skillID);
  }

  protected rollProbability(): boolean {
    return getRandomResult(this.row.Probability || TenThousand);
  }
  protected isSkillSpotMatched(skill: CommonAtkSkill | null): boolean {
    return skill !== null && this.isListed(skill.getSkillSpotType(), 'SkillSpotTypeList');
  }
  protected isElementalTypeMatched(buff: UnitBuffData): boolean {
    return this.isListed(buff.getElementalType(), 'ElementalTypeList');
  }
  private isListed(value: number, column: 'SkillSpotTypeList' | 'ElementalTypeList'): boolean {
    const list: readonly number[] = this.row[column];
    if (list.length === 0) console.error(`${column} is empty. StateBuffEffectID:`, this.getBuffEffectID());
    return list.includes(value);
  }
}
