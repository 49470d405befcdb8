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

/** What heroes and monsters do alike: carry a skill from its animation to the settlement, and take what comes back. Times are map time. */
export class BattleUnitAI extends UnitAI {
  declare protected readonly _unit: BattleUnit;
  protected _curTargetUnit: BattleUnit | null = null;
  protected _curSkill: CommonAtkSkill | null = null;
  protected _respawnTimer: number | null = null;
  /** When the fight began. Skills count their first cool-down from it. */
  protected _startCombatTime = 0;
  protected _startIdleTime = 0;
  protected _dieTime = 0;

  override onRelease(): void {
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
    if (former === UnitState.IDLE) this.onCompleteIdleUnitState();
    else if (former === UnitState.COMBAT) this.onCompleteCombatUnitState(state);
    else if (former === UnitState.DEATH) this.onCompleteDeathUnitState();

    if (state === UnitState.IDLE) this.onStartIdleUnitState(former);
    else if (state === UnitState.COMBAT) this.onStartCombatUnitState(former);
    else if (state === UnitState.CONTROLLED) this.onStartControlledUnitState();
    else if (state === UnitState.RESET) this.onStartResetUnitState();
    else if (state === UnitState.DEATH) {
      this._dieTime = MapRunningTime;
      this.onStartDeathUnitState();
    }
  }
  protected onStartIdleUnitState(_former: UnitState): void {
    this._startIdleTime = MapRunningTime;
    this._unit.stopMoveToUnit();
    this._unit.onPlayIdleAnimation();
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
    this._unit.setSearchSurround(false);
    this._unit.deathAction();
  }
  protected onCompleteDeathUnitState(): void {
    this.stopRespawnTimer();
  }
  protected onStartResetUnitState(): void {}
  protected onStartControlledUnitState(): void {}
  protected stopRespawnTimer(): void {
    this._respawnTimer = stopMapTimer(this._respawnTimer);
  }
  protected readonly becomeIdle = (): void => this._unit.setUnitState(UnitState.IDLE);

  onSurrounding(_target: BaseUnit | null, _distance = 0): void {}
  onOutofActivityRange(): void {
    this._unit.setUnitState(UnitState.RESET);
  }

  // --- attacking

  onAttackHittingSP(_point: number): void {}
  /** Called before each bullet of a volley is made. */
  beforeBulletAddToMap(_bulletUnitID: number, _info: CreatureInfo): void {}

  /** Casts a skill out of turn, in place of the attack that runs. */
  forceUseSkill(skill: CommonAtkSkill): void {
    if (!this._curTargetUnit || !this._unit.isCombatState()) return;
    this._curSkill?.resetData();
    this._curSkill = skill;
    this.startAttackTarget();
  }
  /** Starts the attack. The search for targets rests until its animation has ended. */
  startAttackTarget(): void {
    const { _unit: unit, _curSkill: skill, _curTargetUnit: target } = this;
    if (!skill || !target) return;
    unit.setSearchSurround(false);
    unit.stopMoveToUnit();
    unit.turnTowardToTarget(target);
    this.onPreTriggerSkill();
    unit.onUnitStartAttack(skill);
    // A passive may have put a skill of its own in its place.
    if (this._curSkill === skill && !unit.onPlayAttackAnimation(skill)) this.onCompletePlayAnimation(UnitAction.ATTACK);
  }
  onPreTriggerSkill(): void {
    this._curSkill?.onPreDealCastSkill(this._unit, this._curTargetUnit);
  }
  onCompletePlayFrameAnimation(_name: string): void {}
  onCompletePlayAnimation(action: UnitAction): void {
    if (action !== UnitAction.ATTACK) return;
    this.onRemoveCurSkill();
    this._unit.onPlayIdleAnimation();
    this._unit.setSearchSurround(true);
  }
  onRemoveCurSkill(): void {
    if (this._curSkill?.isResetOnRemove()) this._curSkill.resetData();
    this._curSkill = null;
  }

  /** Carries out the hit: with all effects of the current skill, or with those of these indices. */
  onTriggerSkill(effectIndices?: readonly number[]): void {
    const { _unit: unit, _curSkill: skill } = this;
    if (!skill) return;
    skill.onExecuteSkillData();
    const isFirstOfCast = skill.getSkillCastIndex() === 0;
    const effects = skill.getSkillEffectAry().filter((_, index) => effectIndices?.includes(index) ?? true);
    const others: BattleUnit[] = [];
    const onTicksOver = this.whenAllTicksEnd(skill, effects);
    for (const effect of effects) {
      if (effect.getSkillTriggerData().isAnimationTrigger()) others.push(...this.settle(skill, effect).filter(target => target !== unit));
      else effect.onIntervalSkillEffect(() => this.onIntervalSkillEffect(skill, effect), onTicksOver);
      if (skill.IsChargeSkill()) this.leaveAreas(skill, effect);
    }
    const faced = others.length > 1 ? null : (others[0] ?? this._curTargetUnit);
    if (faced && !faced.isRelease && !skill.IsChargeSkill()) unit.turnTowardToTarget(faced);
    if (isFirstOfCast) unit.onUnitExecuteSkill(skill);
  }
  /**
   * The callback for each effect that has ticked for the last time. A skill that doesn't hold its caster goes on ticking after the
   * animation, and so ends with its last tick.
   */
  private whenAllTicksEnd(skill: CommonAtkSkill, effects: readonly SkillEffectData[]): (() => void) | undefined {
    let ticking = effects.filter(effect => !effect.getSkillTriggerData().isAnimationTrigger()).length;
    if (!ticking || skill.getCastTimes() > 0) return undefined;
    skill.setResetOnRemove(false);
    return () => {
      if (--ticking === 0) skill.resetData();
    };
  }
  private leaveAreas(skill: CommonAtkSkill, effect: SkillEffectData): void {
    for (const creature of effect.getCreatureUnitAry().filter(isDamageArea)) {
      BattleSettlement.Instance.settleDamageArea(new BattleResult(this._unit, this._unit, skill, effect), creature.CreatureUnitID);
    }
  }
  onIntervalSkillEffect(skill: CommonAtkSkill, effect: SkillEffectData): void {
    this.settle(skill, effect);
  }
  private settle(skill: CommonAtkSkill, effect: SkillEffectData): readonly BattleUnit[] {
    const targets = this.getTargetAry(skill, effect);
    if (targets) BattleSettlement.Instance.onSettleUnitSkill(this._unit, targets, skill, effect);
    return targets ?? [];
  }
  getTargetAry(skill: CommonAtkSkill, effect: SkillEffectData): BattleUnit[] | null {
    const range = effect.getSkillTargetData();
    const targets =
      (range.isLockTarget() && range.getCurTargetAry()) || skill.getCastSkillTargetUnitAry(this._unit, this._curTargetUnit, effect);
    if (range.isLockTarget()) range.setCurTargetAry(targets);
    return targets;
  }

  // --- being hit and healed

  onHurttingDamage(result: BattleResult): void {
    this._unit.beforeDealWithDamage(result);
    if (!isFelt(result)) return;
    this._unit.getUnitController().onPlayHittingEffects(result.Unit, result.Skill);
    if (result.Skill?.getSkillSpotType() === pb.SKILL_SPOT_TYPE.SKILL_SPOT_TYPE_TWO) {
      this._unit.getUnitController().tint.holdPicture();
      result.SourceUnit.getUnitController()?.tint.holdPicture();
    }
    this.onDealWithDamage(result);
    this.onCompleteDealHurttingDamage(result);
  }
  onHurttingDotDamage(result: BattleResult): void {
    this._unit.beforeDealWithDamage(result);
    if (isFelt(result)) this.onDealWithDamage(result);
  }
  protected onCompleteDealHurttingDamage(_result: BattleResult): void {}
  onDealWithDamage(result: BattleResult): void {
    const { _unit: unit } = this;
    if (unit.isDeathState()) return;
    this.playDamageNumberAnimation(result);
    if (result.Damage <= 0) return;
    unit.oreMagVue(result.Damage);
    if (unit.isDeathState()) {
      result.IsStruckDown = true;
      unit.DeathBattleResult = result;
    }
    unit.onPlayHurtAnimation();
    unit.onShowHpProgress();
    if (result.IsStruckDown && result.IsBehead) unit.getUnitController().playBeheadEffect(result);
  }
  /** Shows the damage of the whole hit, also what a shield took of it. */
  playDamageNumberAnimation(result: BattleResult): void {
    const labels = UnitLabelEffect.Instance;
    const value = result.IsShield ? result.InitialDamage : result.Damage;
    const isTick = result.DotBuff !== null;
    if (result.RealDamage > 0) labels.onPlayRealDamageNumberAnimation(this._unit, value);
    else if (result.IsHightCrit) labels.onPlayHighCritDamageNumberAnimation(this._unit, value, isTick);
    else if (result.IsCrit) labels.onPlayCritDamageNumberAnimation(this._unit, value, isTick);
    else labels.onPlayDamageNumberAnimation(this._unit, value, isTick);
  }
  /** Called on both sides of a miss. */
  onMissingHitting(result: BattleResult): void {
    if (result.TargetUnit.isSelf(this._unit)) UnitLabelEffect.Instance.onPlayMissNumberAnimation(this._unit);
  }

  onBloodSteal(result: BattleResult): void {
    if (result.BloodSteal > 0) this.onDealWithHealing(result.BloodSteal, true);
  }
  /** Takes healing by a skill. */
  otaHiVau(result: BattleResult): void {
    if (result.Healing <= 0) return;
    this._unit.getUnitController().onPlayHittingEffects(result.Unit, result.Skill);
    this.onDealWithHealing(result.Healing);
  }
  onGettingHotHealing(result: BattleResult): void {
    if (result.Healing > 0) this.onDealWithHealing(result.Healing, true);
  }
  /** Takes healing. A tick comes again and again, so its number is small. */
  onDealWithHealing(amount: number, isTick = false): void {
    const { _unit: unit } = this;
    if (unit.isDeathState()) return;
    UnitLabelEffect.Instance.onPlayHealingNumberAnimation(unit, amount, isTick);
    unit.otaHiVau(amount);
    unit.onPlayBeHealingAnimation(amount);
    unit.onShowHpProgress();
  }
}

const isFelt = (result: BattleResult): boolean => result.IsShield || result.Damage > 0;
