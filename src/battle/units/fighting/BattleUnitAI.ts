/*
 * Runs an attack from start to end and applies its results. `startAttackTarget` turns the unit and
 * plays the animation; its events call `onTriggerSkill`, which finds targets and hands them to the
 * settlement; the end of the animation removes the skill and resumes the search. Results come back
 * as `BattleResult` objects to the methods for damage and healing, on the AI of the unit
 * concerned. Changes of state arrive through `onUnitStateChange`, whose hooks subclasses extend.
 * `_curSkill` and `_curTargetUnit` are shared by these steps, and either can be null.
 */
import { UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import { isDamageArea } from '#battle/skills/data/SkillCreatureData';
import type { SkillEffectData } from '#battle/skills/data/SkillEffectData';
import type { CreatureInfo } from '#battle/skills/data/SkillPositionData';
import { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { MapRunningTime, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import { UnitAI } from '../core/UnitAI';
import { UnitAction, UnitState } from '../core/UnitConst';
import type { BattleUnit } from './BattleUnit';

/**
 * Common AI of heroes and monsters: casts skills, passes hits to the settlement, and applies damage and healing to the unit. Times are
 * milliseconds of map time.
 */
export class BattleUnitAI extends UnitAI {
  /**
   * Narrows the type of the inherited field. `declare` makes sure that no second field is created
   * over it.
   */
  declare protected readonly _unit: BattleUnit;
  protected _curTargetUnit: BattleUnit | null = null;
  /**
   * Set during an attack. `forceUseSkill` may exchange it midway, so code that calls out to the
   * unit must compare it again afterwards.
   */
  protected _curSkill: CommonAtkSkill | null = null;
  protected _respawnTimer: number | null = null;
  /** Start of the fight. The initial cool-downs of skills count from here. */
  protected _startCombatTime = 0;
  /**
   * Time of the latest change to IDLE.
   */
  protected _startIdleTime = 0;
  protected _dieTime = 0;

  override onRelease(): void {
    // A pending respawn must not act on a unit that has been released.
    this.stopRespawnTimer();
  }
  override getStartCombatTime(): number {
    return this._startCombatTime;
  }
  getStartIdleTime(): number {
    return this._startIdleTime;
  }
  getDieTime(): number {
    return this._dieTime;
  }
  override getCurSkill(): CommonAtkSkill | null {
    return this._curSkill;
  }
  getCurTargetUnit(): BattleUnit | null {
    return this._curTargetUnit;
  }

  // --- states

  onUnitStateChange(former: UnitState, state: UnitState): void {
    // The former state is finished before the new one begins. From COMBAT to DEATH, the default
    // ranges are restored first, then the search stops and the death action runs. Leaving RESET or
    // CONTROLLED has no hook.
    if (former === UnitState.IDLE) this.onCompleteIdleUnitState();
    else if (former === UnitState.COMBAT) this.onCompleteCombatUnitState(state);
    else if (former === UnitState.DEATH) this.onCompleteDeathUnitState();

    if (state === UnitState.IDLE) this.onStartIdleUnitState(former);
    else if (state === UnitState.COMBAT) this.onStartCombatUnitState(former);
    else if (state === UnitState.CONTROLLED) this.onStartControlledUnitState();
    else if (state === UnitState.RESET) this.onStartResetUnitState();
    else if (state === UnitState.DEATH) {
      // Set before the hook, so the hook can already use the time of death.
      this._dieTime = MapRunningTime;
      this.onStartDeathUnitState();
    }
  }
  protected onStartIdleUnitState(_former: UnitState): void {
    this._startIdleTime = MapRunningTime;
    this._unit.stopMoveToUnit();
    this._unit.onPlayIdleAnimation();
    // The search restarts last, when the unit is standing still. A target nearby is then reported
    // again and can start a new fight.
    this._unit.setSearchSurround(true);
  }
  protected onCompleteIdleUnitState(): void {}
  protected onStartCombatUnitState(_former: UnitState): void {
    this._unit.setCombatSurroundRange();
  }
  protected onCompleteCombatUnitState(_next: UnitState): void {
    this._unit.setDefaultSurroundRange();
  }
  protected onStartDeathUnitState(): void {
    // A dead unit must not be offered new targets. The search resumes when the unit becomes idle
    // again.
    this._unit.setSearchSurround(false);
    this._unit.deathAction();
  }
  protected onCompleteDeathUnitState(): void {
    // The unit may leave DEATH in some other way than by its timer, which would otherwise fire
    // later on a living unit.
    this.stopRespawnTimer();
  }
  protected onStartResetUnitState(): void {}
  protected onStartControlledUnitState(): void {}
  protected stopRespawnTimer(): void {
    this._respawnTimer = stopMapTimer(this._respawnTimer);
  }
  /**
   * An arrow function in a field, so it can be passed to a timer or as a callback without losing
   * `this`.
   */
  protected readonly becomeIdle = (): void => this._unit.setUnitState(UnitState.IDLE);

  onSurrounding(_target: BaseUnit | null, _distance = 0): void {}
  onOutofActivityRange(): void {
    // Only sets the state. What the unit does during RESET is up to `onStartResetUnitState`, which
    // is empty here.
    this._unit.setUnitState(UnitState.RESET);
  }

  // --- attacking

  onAttackHittingSP(_point: number): void {}
  /** Called before each bullet is created. */
  beforeBulletAddToMap(_bulletUnitID: number, _info: CreatureInfo): void {}

  /** Casts a skill at once. It replaces the current attack. */
  forceUseSkill(skill: CommonAtkSkill): void {
    if (!this._curTargetUnit || !this._unit.isCombatState()) return;
    // Resets the replaced skill in any case, even one that `onRemoveCurSkill` would leave running.
    this._curSkill?.resetData();
    this._curSkill = skill;
    this.startAttackTarget();
  }
  /** Starts the attack. The search for targets is off until the attack animation ends. */
  startAttackTarget(): void {
    // Without a skill or a target, nothing happens. If the animation can't be played, the attack
    // is completed at once; otherwise no event would ever end it, and the search would stay off.
    const { _unit: unit, _curSkill: skill, _curTargetUnit: target } = this;
    if (!skill || !target) return;
    unit.setSearchSurround(false);
    unit.stopMoveToUnit();
    unit.turnTowardToTarget(target);
    this.onPreTriggerSkill();
    unit.onUnitStartAttack(skill);
    // A passive skill may have started another attack in `onUnitStartAttack`.
    if (this._curSkill === skill && !unit.onPlayAttackAnimation(skill)) this.onCompletePlayAnimation(UnitAction.ATTACK);
  }
  onPreTriggerSkill(): void {
    this._curSkill?.onPreDealCastSkill(this._unit, this._curTargetUnit);
  }
  onCompletePlayFrameAnimation(_name: string): void {}
  onCompletePlayAnimation(action: UnitAction): void {
    if (action !== UnitAction.ATTACK) return;
    // The skill is removed before the search restarts, so a target reported by the restart finds
    // no attack in progress.
    this.onRemoveCurSkill();
    this._unit.onPlayIdleAnimation();
    this._unit.setSearchSurround(true);
  }
  onRemoveCurSkill(): void {
    // A skill that continues after the animation keeps its data here. Its last tick resets it
    // instead.
    if (this._curSkill?.isResetOnRemove()) this._curSkill.resetData();
    this._curSkill = null;
  }

  /** Triggers the effects of the current skill, or only those with the given indices. */
  onTriggerSkill(effectIndices?: readonly number[]): void {
    // The skill is held in a local variable, because ticks can come after `_curSkill` has been
    // cleared or replaced.
    const { _unit: unit, _curSkill: skill } = this;
    if (!skill) return;
    skill.onExecuteSkillData();
    // An animation can trigger a skill several times in one cast. The unit is told about the
    // execution only while the cast index is 0.
    const isFirstOfCast = skill.getSkillCastIndex() === 0;
    // Without indices, all effects pass; an empty list selects none. With [1, 2, 3, 4] and a skill
    // of two effects, only the second remains.
    const effects = skill.getSkillEffectAry().filter((_, index) => effectIndices?.includes(index) ?? true);
    const others: BattleUnit[] = [];
    const onTicksOver = this.whenAllTicksEnd(skill, effects);
    for (const effect of effects) {
      // Effects triggered by the animation are settled now, the others at each of their ticks. The
      // unit itself is left out of the list, so healing itself doesn't influence where it turns.
      if (effect.getSkillTriggerData().isAnimationTrigger()) others.push(...this.settle(skill, effect).filter(target => target !== unit));
      else effect.onIntervalSkillEffect(() => this.onIntervalSkillEffect(skill, effect), onTicksOver);
      if (skill.IsChargeSkill()) this.createDamageAreas(skill, effect);
    }
    // Several targets give no single direction, so the unit doesn't turn. With one it faces that
    // one, with none its current target. Charge skills keep the direction in which they were
    // aimed.
    const faced = others.length > 1 ? null : (others[0] ?? this._curTargetUnit);
    if (faced && !faced.isRelease && !skill.IsChargeSkill()) unit.turnTowardToTarget(faced);
    if (isFirstOfCast) unit.onUnitExecuteSkill(skill);
  }
  /**
   * Returns a callback for the last tick of each effect. If the skill doesn't hold its caster, it continues after the animation, and the
   * last callback ends the cast.
   */
  private whenAllTicksEnd(skill: CommonAtkSkill, effects: readonly SkillEffectData[]): (() => void) | undefined {
    let ticking = effects.filter(effect => !effect.getSkillTriggerData().isAnimationTrigger()).length;
    // There is nothing to wait for if no effect ticks. With a cast time, the skill holds its
    // caster, and its end isn't decided here.
    if (!ticking || skill.getCastTimes() > 0) return undefined;
    skill.setResetOnRemove(false);
    return () => {
      // With two ticking effects, the count goes from 2 to 1 when the first is over, and the
      // second brings it to 0 and resets the skill.
      if (--ticking === 0) skill.resetData();
    };
  }
  private createDamageAreas(skill: CommonAtkSkill, effect: SkillEffectData): void {
    for (const creature of effect.getCreatureUnitAry().filter(isDamageArea)) {
      // The caster stands in for the target too, as an area is created without a particular unit
      // being hit.
      BattleSettlement.Instance.settleDamageArea(new BattleResult(this._unit, this._unit, skill, effect), creature.CreatureUnitID);
    }
  }
  onIntervalSkillEffect(skill: CommonAtkSkill, effect: SkillEffectData): void {
    this.settle(skill, effect);
  }
  private settle(skill: CommonAtkSkill, effect: SkillEffectData): readonly BattleUnit[] {
    // Null means that there is nothing to settle. An empty array still goes to the settlement.
    // Callers get an array in both cases.
    const targets = this.getTargetAry(skill, effect);
    if (targets) BattleSettlement.Instance.onSettleUnitSkill(this._unit, targets, skill, effect);
    return targets ?? [];
  }
  getTargetAry(skill: CommonAtkSkill, effect: SkillEffectData): BattleUnit[] | null {
    const range = effect.getSkillTargetData();
    // A range that locks its targets keeps those found first, so later ticks hit the same units.
    // Other ranges search again each time.
    const targets =
      (range.isLockTarget() && range.getCurTargetAry()) || skill.getCastSkillTargetUnitAry(this._unit, this._curTargetUnit, effect);
    if (range.isLockTarget()) range.setCurTargetAry(targets);
    return targets;
  }

  // --- being hit and healed

  onHurttingDamage(result: BattleResult): void {
    // Runs before the check, so what the unit changes in the result, such as the damage, still
    // counts.
    this._unit.beforeDealWithDamage(result);
    if (!hasImpact(result)) return;
    this._unit.getUnitController().onPlayHittingEffects(result.Unit, result.Skill);
    // For this type of skill, both sides hold their picture for a moment. The attacker's
    // controller may be gone by now, hence the `?.`.
    if (result.Skill?.getSkillSpotType() === pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_TWO) {
      this._unit.getUnitController().tint.holdPicture();
      result.SourceUnit.getUnitController()?.tint.holdPicture();
    }
    this.onDealWithDamage(result);
    this.onCompleteDealHurttingDamage(result);
  }
  /**
   * Damage over time skips the hitting effects, the held picture and the completion hook of a
   * direct hit. Otherwise these would repeat at every tick.
   */
  onHurttingDotDamage(result: BattleResult): void {
    this._unit.beforeDealWithDamage(result);
    if (hasImpact(result)) this.onDealWithDamage(result);
  }
  protected onCompleteDealHurttingDamage(_result: BattleResult): void {}
  /** Applies damage to this unit. */
  onDealWithDamage(result: BattleResult): void {
    const { _unit: unit } = this;
    // Further hits on a dead unit are dropped, so `DeathBattleResult` remains the hit that killed
    // it.
    if (unit.isDeathState()) return;
    // Comes before the check for 0, so a hit that a shield absorbs completely still shows its
    // number.
    this.playDamageNumberAnimation(result);
    if (result.Damage <= 0) return;
    unit.oreMagVue(result.Damage);
    // The damage above may just have changed the state to DEATH. `deathAction` has then already
    // run, so it can't rely on `DeathBattleResult` yet.
    if (unit.isDeathState()) {
      result.IsStruckDown = true;
      unit.DeathBattleResult = result;
    }
    unit.onPlayHurtAnimation();
    unit.onShowHpProgress();
    if (result.IsStruckDown && result.IsBehead) unit.getUnitController().playBeheadEffect(result);
  }
  /** Shows the damage of a hit, including the part that a shield has absorbed. */
  playDamageNumberAnimation(result: BattleResult): void {
    const labels = UnitLabelEffect.Instance;
    // If a shield takes 300 of 500 damage, the label shows 500, while the HP drop by only 200.
    const value = result.IsShield ? result.InitialDamage : result.Damage;
    const isTick = result.DotBuff !== null;
    // The first match decides: real damage, then high critical, then critical, then normal.
    if (result.RealDamage > 0) labels.onPlayRealDamageNumberAnimation(this._unit, value);
    else if (result.IsHightCrit) labels.onPlayHighCritDamageNumberAnimation(this._unit, value, isTick);
    else if (result.IsCrit) labels.onPlayCritDamageNumberAnimation(this._unit, value, isTick);
    else labels.onPlayDamageNumberAnimation(this._unit, value, isTick);
  }
  /** Called on the attacker and on the target of a miss. */
  onMissingHitting(result: BattleResult): void {
    // Both sides get the call, but the label belongs above the target, so the attacker shows
    // nothing.
    if (result.TargetUnit.isSelf(this._unit)) UnitLabelEffect.Instance.onPlayMissNumberAnimation(this._unit);
  }

  onBloodSteal(result: BattleResult): void {
    // Uses the small number of healing over time, as blood steal accompanies the attacker's own
    // hits.
    if (result.BloodSteal > 0) this.onDealWithHealing(result.BloodSteal, true);
  }
  /** Applies healing from a skill. */
  otaHiVau(result: BattleResult): void {
    // Healing of 0 shows neither an effect nor a number.
    if (result.Healing <= 0) return;
    this._unit.getUnitController().onPlayHittingEffects(result.Unit, result.Skill);
    this.onDealWithHealing(result.Healing);
  }
  onGettingHotHealing(result: BattleResult): void {
    if (result.Healing > 0) this.onDealWithHealing(result.Healing, true);
  }
  /** Applies healing. Healing over time (`isTick`) shows a smaller number. */
  onDealWithHealing(amount: number, isTick = false): void {
    const { _unit: unit } = this;
    // Healing can't revive a unit. That is left to respawning.
    if (unit.isDeathState()) return;
    UnitLabelEffect.Instance.onPlayHealingNumberAnimation(unit, amount, isTick);
    // HP change before the bar is drawn, so it shows the new value. The number above is the amount
    // given, even if fewer HP were missing.
    unit.otaHiVau(amount);
    unit.onPlayBeHealingAnimation(amount);
    unit.onShowHpProgress();
  }
}

/**
 * A hit with a shield counts even if its damage is 0, so the unit still reacts to it. Without a
 * shield, 0 damage has no impact.
 */
const hasImpact = (result: BattleResult): boolean => result.IsShield || result.Damage > 0;
