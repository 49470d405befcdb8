/*
 * Connects the parts of a fighting unit: attributes hold its numbers, the AI decides, and the
 * controller shows the result. Animation events arrive here, are matched with the AI's current
 * skill, and go back to the AI or to the skill, which start the effects. State changes pass
 * through `setUnitState`, which informs the AI; HP loss that kills the unit takes the same path to
 * `deathAction`. Units created along the way are remembered and released after their creator. Many
 * calls tolerate a missing AI, controller or collision, since these aren't present at all times or
 * in all units.
 */
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { UnitBuffEffect } from '#battle/skills/buffs/UnitBuffEffect';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { SkeletonEvent } from '#engine/animation/skeleton';
import type { TrackEntry } from '#engine/animation/skeletonPlayer';
import { BattleTestConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { mapDelayCall, mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap } from '../core/currentMap';
import { UnitState } from '../core/UnitConst';
import type { Played } from '../figure/Figure';
import type { BattleUnitController } from '../view/BattleUnitController';
import { handleSpineEvent } from './attackEvents';
import type { BattleUnitAI } from './BattleUnitAI';
import type { BattleUnitAttribute } from './BattleUnitAttribute';
import { BuffHolder } from './BuffHolder';

/** Indices of all effects except the first, which the skill triggers itself. */
const FOLLOW_UP_EFFECTS = [1, 2, 3, 4];
/**
 * Added to the speed of heroes while the test switch `HeroAddMspd` is on, in pixels per second.
 */
const CHEAT_SPEED = 1500;

/**
 * Base of units that fight, and of the bullets, damage areas and trigger-skill units that they create. Damage isn't dealt here: events of
 * the attack animation start it, by way of the AI and the settlement.
 */
export class BattleUnit extends BuffHolder {
  /** Sort value while a skill sorts its targets. */
  tempDis = 0;
  /** The hit that killed the unit. */
  DeathBattleResult: BattleResult | null = null;
  /**
   * `declare` narrows the type of the inherited field without creating a new one. A plain field
   * declaration could reset it to undefined after the base constructor has run.
   */
  declare protected _ai: BattleUnitAI;
  /**
   * Units to release after this one. Released units are dropped from it at the next
   * `pushCreatureUnit`.
   */
  private _creatureUnitAry: BaseUnit[] = [];
  /**
   * Set while a continuous trigger is running. It also keeps a second one from starting.
   */
  private _continuousTriggerTimer: number | null = null;

  override get Attribute(): BattleUnitAttribute {
    return this._attribute;
  }
  override getUnitAi(): BattleUnitAI {
    return this._ai;
  }
  override getUnitController(): BattleUnitController {
    return this._controller;
  }
  /** The hero or monster that this unit belongs to. Heroes and monsters return themselves. */
  getSourceUnit(): BattleUnit {
    return this;
  }
  /** Returns the unit that has created this one, if any. */
  getCreatorUnit(): BattleUnit | null {
    return null;
  }
  /**
   * Null between attacks, and also for units without an AI. Animation events can arrive in either
   * case, so their handlers check the result.
   */
  getCurSkill(): CommonAtkSkill | null {
    return this._ai?.getCurSkill() ?? null;
  }
  /** Returns the skill to cast next, or null if none is ready. */
  getLatestAtkSkill(): CommonAtkSkill | null {
    return this._attribute.getLatestAtkSkill();
  }

  // --- life

  override onLoad(): void {
    // Has to be read before `super.onLoad()`, which may set the flag. Otherwise the first load
    // couldn't be told from a repeated one.
    const isFirst = !this._isLoad;
    super.onLoad();
    if (!isFirst) return;
    // Buffs can be added before the unit has loaded; they start here. The passive skills follow,
    // and neither step is repeated on a later load.
    for (const buff of this.getBuffAry()) buff.onStartWithUnit();
    for (const passive of this._attribute.PassiveSkillMap.values()) passive.addToUnit();
  }
  override onReleaseBegin(): void {
    // Buffs and passive skills are removed before the base class begins its own release, while the
    // unit's parts can still be reached.
    this.removeAllBuff(true);
    this._attribute?.removeAllPassiveSkill();
    // The delay lets created units outlive this one for a moment. The list is read when the
    // callback runs, not now.
    if (this._creatureUnitAry.length) mapDelayCall(() => this.releaseCreatureUnit(), 0.1);
    // Without this, the timer would go on creating trigger-skill units for a released unit.
    this._continuousTriggerTimer = stopMapTimer(this._continuousTriggerTimer);
    super.onReleaseBegin();
  }
  /** Adds a unit that is released shortly after this one. */
  pushCreatureUnit(unit: BaseUnit): void {
    // Builds a new array without the units already released, so that the list doesn't grow with
    // every bullet during a long fight.
    this._creatureUnitAry = [...this._creatureUnitAry.filter(creature => !creature.isRelease), unit];
  }
  releaseCreatureUnit(): void {
    // `splice(0)` empties the list before the first release, so a repeated call finds nothing to
    // release twice. The map is optional here because the delayed callback may run when there is
    // none.
    for (const unit of this._creatureUnitAry.splice(0)) if (!unit.isRelease) GameMapManager.Instance.CurMapManager?.releaseUnit(unit);
  }

  override setUnitState(state: UnitState): void {
    // Kept because the base class overwrites the state below, and the AI needs both the old and
    // the new one.
    const former = this._unitState;
    // Setting the same state again does nothing. In particular, a second DEATH doesn't repeat the
    // death action.
    if (state === former) return;
    super.setUnitState(state);
    // Comes last, so the AI's handlers already see the new state. They may change the state again
    // from within this call.
    this._ai?.onUnitStateChange(former, state);
  }

  // --- HP and death

  override isAlive(): boolean {
    return this._attribute.isAlive();
  }
  override getHpPercent(): number {
    return this._attribute.getHpPercent();
  }
  isFullHp(): boolean {
    return this._attribute.isFullHp();
  }
  /**
   * Takes damage. If no HP are left, the unit enters DEATH before this method returns, and the AI
   * runs `deathAction` within the same call. Callers can therefore check `isDeathState()` right
   * afterwards.
   */
  override oreMagVue(damage: number): void {
    this._attribute.oreMagVue(damage);
    if (this._attribute.isDeath()) this.setUnitState(UnitState.DEATH);
  }
  /** Takes healing. */
  otaHiVau(amount: number): void {
    this._attribute.otaHiVau(amount);
  }
  /**
   * Called by the AI when the unit enters DEATH. Movement stops first, so the body doesn't slide
   * on during the animation; `onDeathAction` is the hook for subclasses.
   */
  deathAction(): void {
    this.stopMoveToUnit();
    this.onPlayDieAnimation();
    this.onDeathAction();
  }
  onDeathAction(): void {}
  /** Called when the settlement of the fatal hit is complete. */
  onCompleteStruckDown(_result: BattleResult): void {
    // Buffs stay on the dead unit until this point, so the settlement of the fatal hit can still
    // take them into account.
    this.removeAllBuff();
  }
  override setRespawnEnable(enable: boolean): void {
    this._attribute.setRespawnEnable(enable);
  }
  /** True if the unit respawns after some time. Maps of battle modes may forbid it. */
  isRespawnEnable(): boolean {
    // The attribute is checked first, so units that never respawn don't need a map here. For the
    // others, `currentMap()` throws if there is none.
    return this._attribute.isRespawnEnable() && currentMap().isUnitRespawnEnable();
  }
  getRespawnCD(): number {
    return this._attribute.getRespawnCD();
  }
  onRespawn(): void {
    this._attribute.onRespawn();
  }
  /** Restores full HP and removes temporary buffs. */
  resetUnitAttribute(): void {
    GameMapManager.Instance.onResetUnitAttribute(this);
    // Buffs go before HP are filled, because the maximum includes them. With 1000 HP and a buff of
    // 200, the opposite order would aim at 1200.
    this.removeAllBuff();
    this._attribute.setFullHp();
  }

  onShowHpProgress(): void {
    const { _attribute: attribute } = this;
    // Dead units and those with a hidden bar are skipped, so callers may call this after every
    // change of HP.
    if (this.isDeathState() || attribute.isHideHpProgress) return;
    this._controller.onShowHpProgress(attribute.getHp(), attribute.getMaxHp(), this.getShieldHp());
  }
  onShieldHpChanged(): void {
    // A change of the shield redraws the bar only if there is one and it shows shields.
    if (this._controller.lifeBar?.isShowShieldHp()) this.onShowHpProgress();
  }

  // --- moving and searching

  getMoveSpeed(): number {
    // With the switch on, a hero with a speed of 300 moves at 1800. Other units keep their
    // attribute value.
    return this._attribute.getMspd() + (BattleTestConst.HeroAddMspd && this.isHero() ? CHEAT_SPEED : 0);
  }
  updateMoveSpeed(): void {
    this._controller.updateMoveSpeed(this.getMoveSpeed());
  }
  setSurroundRange(search: number, active: number): void {
    this.Collision?.setSurroundRange(search, active);
  }
  /** Sets the ranges of a unit that isn't fighting. */
  setDefaultSurroundRange(): void {
    this.setSurroundRange(this._attribute.getSearchRange(), this._attribute.getActiveRange());
  }
  setCombatSurroundRange(): void {
    // Differs from the default only in the first range: enmity instead of search. The AI switches
    // to it on entering COMBAT and back on leaving.
    this.setSurroundRange(this._attribute.getEnmityRange(), this._attribute.getActiveRange());
  }
  /** Restarts or stops the search for targets. After a restart, the nearest target is reported again. */
  setSearchSurround(on: boolean): void {
    this.Collision?.setSurroundState(on);
  }
  override onSurrounding(target: BaseUnit | null, distance = 0): void {
    this._ai?.onSurrounding(target, distance);
  }
  override onOutofActivityRange(): void {
    this._ai?.onOutofActivityRange();
  }

  // --- animations

  isCompleteLoadingSkillAnimation(): boolean {
    // False as long as there is no controller, so callers can ask at any time.
    return this._controller?.isCompleteLoadingSkillAnimation() ?? false;
  }
  onTransformIndexChange(): void {
    this._controller.onTransformIndexChange();
  }
  onPlayIdleAnimation(): void {
    this._controller.onPlayIdleAnimation();
  }
  onPlayMoveAnimation(): void {
    this._controller.onPlayMoveAnimation(this._attribute.getMoveAnimationSpeedRate());
  }
  onPlayAttackAnimation(skill: CommonAtkSkill): Played {
    // Charge skills fit the animation to their charging time, others to their cast time. The
    // caller checks the result: if nothing was played, the AI ends the attack at once.
    const seconds = skill.IsChargeSkill() ? skill.chargeDuration : skill.getCastTimes();
    return this._controller.onPlayAttackAnimation(skill.getSkillResID(), seconds, this._attribute.getAtkAnimationSpeedRate());
  }
  onPlayDieAnimation(): void {
    // The bar is hidden here because `onShowHpProgress` ignores dead units and wouldn't update it
    // any more.
    this._controller.lifeBar?.onHideHpProgress();
    this._controller.onPlayDieAnimation();
  }
  playPreHittingEffectAnimation(unit: BattleUnit, skill: CommonAtkSkill): void {
    this._controller.onPlayPreHittingEffectAnimation(unit, skill);
  }
  onStopPreHittingEffectAnimation(): void {
    this._controller.onStopPreHittingEffectAnimation();
  }
  playSkillCastEffectAnimation(skill: CommonAtkSkill): void {
    this._controller.playSkillCastEffectAnimation(skill);
  }
  stopSkillCastEffectAnimation(skill: CommonAtkSkill): void {
    this._controller.stopSkillCastEffectAnimation(skill);
  }
  stopChargeSkillAnimation(): void {
    this._controller.stopCurChargeSkillAnimation();
  }
  onPlayBuffEffectAnimation(effect: UnitBuffEffect): void {
    this._controller.onPlayBuffEffectAnimation(effect);
  }

  // --- what animations tell

  override onAnimationKeyFrame(name: string, _index: number, frame: number, config: FrameAnimationConfig): void {
    this.playAudioWithFrameAnimation(name, frame, config);
  }
  override onAnimationFinshLoop(name: string, _index: number): void {
    this._ai?.onCompletePlayFrameAnimation(name);
  }
  override onCompletePlayAnimation(): void {
    // Passes on the current action, because the AI ends the attack only for ATTACK and ignores
    // other animations.
    this._ai?.onCompletePlayAnimation(this._unitAction);
  }
  override onSpineEvent(entry: TrackEntry, event: SkeletonEvent): boolean {
    // If the base class rejects the event, it isn't handled here either, and the caller gets
    // false.
    if (!super.onSpineEvent(entry, event)) return false;
    handleSpineEvent(this, event);
    return true;
  }

  onPlayEffectAnimationEvent(...ids: number[]): void {
    this._controller.playAdditionalEffects(ids);
  }
  onAttackChargeCastEffectAnimationEvent(...ids: number[]): void {
    this._controller.playChargeCastEffect(ids);
  }
  onAttackCastEffectAnimationEvent(...ids: number[]): void {
    const skill = this.getCurSkill();
    if (skill) this._controller.playSkillCastEffectAnimator(skill, ...ids);
  }
  onSetHittingEffectResIDsAnimationEvent(...ids: number[]): void {
    this.getCurSkill()?.setHittingEffectResIDs(ids);
  }
  onAttackHittingIndexAnimationEvent(...effectIndices: number[]): void {
    // Triggers only the effects listed by the event, whereas `onAttackHittingAnimationEvent` can
    // trigger all of them.
    this._ai?.onTriggerSkill(effectIndices);
  }

  /** Called by the animation at the moment of the hit. */
  onAttackHittingAnimationEvent(...ids: number[]): void {
    const skill = this.getCurSkill();
    if (!skill) return;
    // These skills trigger all their effects at once. The ids are stored first, because the
    // settlement started by `onTriggerSkill` can already play hitting effects.
    if (skill.IsCommonSkill() || skill.IsChargeSkill()) {
      skill.setHittingEffectResIDs(ids);
      this._ai.onTriggerSkill();
    } else if (skill.IsMultipleCharge()) {
      // This branch bypasses `onTriggerSkill`, so it has to report the execution to the skill and
      // the unit itself.
      skill.playMultipleCharge();
      skill.onExecuteSkillData();
      this.onUnitExecuteSkill(skill);
    } else if (this.startContinuousSkill(skill, ids)) this._ai.onTriggerSkill(FOLLOW_UP_EFFECTS);
  }
  /**
   * Starts the first matching kind of continuous skill and returns false if none matches. On true,
   * the caller triggers effects 1 to 4; indices that the skill doesn't have match nothing.
   */
  private startContinuousSkill(skill: CommonAtkSkill, ids: number[]): boolean {
    const target = this._ai.getCurTargetUnit();
    if (skill.IsContinuousCharge()) skill.playContinuousCharge(ids);
    else if (skill.IsContinuousBullet()) skill.startContinuousBullet(this, target);
    else if (skill.IsContinuousSummon()) skill.startContinuousSummon(this, target);
    else if (skill.IsCircleRotationSkill()) skill.playCircleRotation();
    else return false;
    return true;
  }

  onAttackStartChargeAnimationEvent(extraSeconds = 0, ...ids: number[]): void {
    const skill = this.getCurSkill();
    const range = skill?.firstEffect?.getSkillTargetData();
    const place = range?.getSkillRangePos();
    // The charge is shown only for the two charging kinds, and only if the first effect has a
    // range with a position.
    if (!range || !place || !(skill?.IsChargeSkill() || skill?.IsContinuousCharge())) return;
    // The event can prolong the display: a charge of 1.5 seconds with 0.5 extra is shown for 2.
    this._controller.playCurChargeSkillAnimation(skill.resID, range, skill.chargeDuration + extraSeconds, place.x, place.y, ids);
    this._controller.playChargeTipEffect(skill.tipResID);
  }

  onAttackTriggerSkillAnimationEvent(...ids: number[]): void {
    const skill = this.getCurSkill();
    // The skill counts as executed only if a unit was really created. Without a valid target,
    // nothing is recorded.
    if (skill && this.createTriggerSkillUnit(skill, ids)) skill.onExecuteSkillData();
  }
  /** Creates a trigger-skill unit at each interval. The cast ends one interval after the last, even if the animation has ended before. */
  onAttackContinuousTriggerAnimationEvent(...ids: number[]): void {
    const skill = this.getCurSkill();
    const trigger = skill?.firstEffect?.getSkillTriggerData();
    // Ignores the event if a series is already running, or if the number of triggers or the
    // interval is 0 or missing.
    if (this._continuousTriggerTimer || !skill || !trigger?.getMaxTriggerTimes() || !trigger.getTriggerInterval()) return;
    // The series may outlast the animation. Without this, the AI would reset the skill when the
    // animation ends, while units are still being created.
    skill.setResetOnRemove(false);
    skill.onExecuteSkillData();
    let left = trigger.getMaxTriggerTimes();
    const tick = (): void => {
      // With 3 triggers and 500 ms, units appear at 0.5, 1 and 1.5 seconds, and the tick at 2
      // seconds ends the cast. If `isResultPriority()` is true, they appear at 0, 0.5 and 1, and
      // the end comes at 1.5.
      if (left-- > 0) {
        this.createTriggerSkillUnit(skill, ids);
        return;
      }
      skill.resetData();
      this._continuousTriggerTimer = stopMapTimer(this._continuousTriggerTimer);
    };
    // The interval is in milliseconds, the timer takes seconds.
    this._continuousTriggerTimer = mapLoopCall(tick, trigger.getTriggerInterval() / 1000);
    if (trigger.isResultPriority()) tick();
  }
  createTriggerSkillUnit(skill: CommonAtkSkill, resIDs: readonly number[]): boolean {
    const target = this._ai.getCurTargetUnit();
    // The target may have been released since the attack began. This and a missing target both
    // lead to the result false.
    const unit = target && !target.isRelease && services.UnitFactory.createTriggerSkillUnit(this, target, skill.getSkillID(), resIDs);
    if (!unit) return false;
    currentMap().addSpecialUnit(unit);
    // The skill must be in place before `startTriggerSkill`, since the new unit acts on behalf of
    // this cast.
    unit.Attribute.AtkSkill = skill;
    unit.IsUnitExecuteSkill = true;
    unit.startTriggerSkill();
    return true;
  }
}
