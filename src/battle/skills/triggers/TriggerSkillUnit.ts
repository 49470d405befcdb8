/*
 * Implements a short-lived unit that carries one skill, places itself, settles the skill's effects
 * and leaves the map. initTriggerData and the attributes must be filled before startTriggerSkill.
 * From there the skill either follows its animation, whose events call settleTriggerSkill and
 * releaseSelfUnit, or, without one, is settled and released on the spot. Releasing resets the
 * skill and recycles the effects.
 */
import type { AdditionalEffectConfig } from '#battle/animation/animationTables';
import { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { placeOf } from '../active/ranges';
import { BattleSettlement } from '../settlement/BattleSettlement';
import type { TriggerSkillAttribute } from './TriggerSkillAttribute';
import type { TriggerSkillController } from './TriggerSkillController';

/**
 * Casts a skill with its own position and animation. It hits with the events of its first effect, and is released when that effect ends.
 */
export class TriggerSkillUnit extends BattleUnit {
  declare protected _attribute: TriggerSkillAttribute;
  declare protected _controller: TriggerSkillController;
  protected override _category = pb.UNIT_CATEGORY.UNIT_CATEGORY_TRIGGER_SKILL;
  /** True if the creator's attack animation created this unit. Its first hit then counts as the creator's cast. */
  IsUnitExecuteSkill = false;
  private creator!: BattleUnit;
  private current: BattleUnit | null = null;
  /** The unit from which the skill's range is measured. */
  private standard: BattleUnit = this;
  /**
   * Set by the first settlement, so that later hits of the same animation don't report another
   * cast to the creator.
   */
  private hasExecuted = false;

  /**
   * Must run before the unit is used, because creator has no initial value and getSourceUnit reads
   * it.
   */
  initTriggerData(creator: BattleUnit, current: BattleUnit | null, skillID: number, indexID: number): void {
    this._unitID = skillID;
    this._indexID = indexID;
    this.creator = creator;
    this.current = current;
  }

  override get Attribute(): TriggerSkillAttribute {
    return this._attribute;
  }
  override getCreatorUnit(): BattleUnit {
    return this.creator;
  }
  override getSourceUnit(): BattleUnit {
    return this.creator.getSourceUnit();
  }
  getCurrentUnit(): BattleUnit | null {
    // A target can be released while the animation still plays, so it is checked on each call.
    return this.current?.isRelease ? null : this.current;
  }

  startTriggerSkill(): void {
    const { AtkSkill: skill, SkillResIDs } = this._attribute;
    if (!skill) {
      console.error('Skill not found.');
      this.releaseSelfUnit();
      return;
    }
    const current = this.getCurrentUnit();
    skill.onPreDealCastSkill(this.creator, current);
    // The unit stands at the current target only if there is one and the first effect is measured
    // from it. Otherwise it stands at the creator.
    const { x, y } = placeOf(current && skill.firstEffect?.getSkillTargetData().isMeasuredFromCurrent() ? current : this.creator);
    this.node.setPosition(x, y);
    // Only the first ID decides. If it is missing or 0, no animation is played, even if later IDs
    // are set.
    if (SkillResIDs[0]) {
      this._controller.playTriggerSkillAnimation(skill, SkillResIDs);
      return;
    }
    // No effect configuration will choose the standard unit on this path, so the range is measured
    // from the creator.
    this.standard = this.creator;
    this.settleTriggerSkill(null);
    this.releaseSelfUnit();
  }

  setStandardUnitByEffectConfig({ isFollowUnit, isTargetEffect }: AdditionalEffectConfig): void {
    // An effect that follows its unit and isn't shown on the target measures from the creator,
    // wherever it has moved. Others measure from the place where this unit was put.
    this.standard = isFollowUnit && !isTargetEffect ? this.creator : this;
  }

  settleTriggerSkill(hittingResIDs: readonly number[] | null): void {
    const skill = this._attribute.AtkSkill;
    // An animation event can still arrive after the release and must then do nothing.
    if (this.isRelease || !skill) return;
    // The IDs of this hit are set before the effects are cast, so that they belong to the same
    // settlement.
    skill.setHittingEffectResIDs(hittingResIDs);
    skill.onExecuteSkillData();
    for (const effect of skill.getSkillEffectAry()) BattleSettlement.Instance.castEffect(this.standard, this.current, skill, effect, this);
    if (this.IsUnitExecuteSkill && !this.hasExecuted) this.creator.onUnitExecuteSkill(skill);
    this.hasExecuted = true;
  }

  releaseSelfUnit(): void {
    // The end of the animation, the timer and startTriggerSkill can each ask for the release. The
    // check lets only the first request through.
    if (!this.isRelease) GameMapManager.Instance.CurMapManager?.releaseUnit(this);
  }

  override onReleaseBegin(): void {
    // The skill can be null, since startTriggerSkill also releases a unit that has none.
    this._attribute.AtkSkill?.resetData();
    this._controller.recycleEffects();
    super.onReleaseBegin();
  }
}
