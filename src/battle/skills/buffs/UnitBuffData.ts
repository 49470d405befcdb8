import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { MapRunningTime, mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { UnitBuffEffect } from './UnitBuffEffect';

/** A buff on one unit: a group of effects that start and end together. Durations are milliseconds of map time. */
export class UnitBuffData {
  private readonly creator: BattleUnit;
  private readonly target: BattleUnit;
  private readonly row: pb.UnitBuffListRow;
  private readonly skill: CommonAtkSkill | null;
  private readonly resIDs: readonly number[];
  private readonly effects: UnitBuffEffect[] = [];
  private buffIndex = 0;
  private elementalCount: number;
  private duration: number;
  private minDuration: number;
  private timer: number | null = null;
  private startTime = 0;
  private started = false;
  private released = false;

  constructor(creator: BattleUnit, target: BattleUnit, row: pb.UnitBuffListRow, skill: CommonAtkSkill | null = null) {
    this.creator = creator;
    this.target = target;
    this.row = row;
    this.skill = skill;
    this.resIDs = row.IsHideEffectForBoss && target.isBoss() ? [] : row.ResIDs;
    this.elementalCount = row.ElementalCount || 1;
    this.duration = this.minDuration = row.Duration;
  }

  getBuffID(): number {
    return this.row.BuffID;
  }
  getBuffType(): pb.UNIT_BUFF_TYPE {
    return this.row.BuffType;
  }
  getBuffSubType(): pb.UNIT_BUFF_SUB_TYPE {
    return this.row.BuffSubType;
  }
  getElementalType(): pb.ELEMENTAL_TYPE {
    return this.row.ElementalType;
  }
  getProbability(): number {
    return this.row.Probability;
  }
  isDebuff(): boolean {
    return this.row.BuffType === pb.UNIT_BUFF_TYPE.UNIT_BUFF_TYPE_DEBUFF;
  }
  isPermanent(): boolean {
    return this.row.IsPermanent;
  }
  isInvalidForBoss(): boolean {
    return this.row.IsInvalidForBoss;
  }
  isHideEffectForBoss(): boolean {
    return this.row.IsHideEffectForBoss;
  }

  /** Returns the unit that applied the buff. It may be a bullet, a damage area or a trigger-skill unit. */
  getCreatorUnit(): BattleUnit {
    return this.creator;
  }
  getTargetUnit(): BattleUnit {
    return this.target;
  }
  getCreatorSkill(): CommonAtkSkill | null {
    return this.skill;
  }
  getCreatorSkillID(): number {
    return this.skill?.getSkillID() ?? 0;
  }

  getBuffIndex(): number {
    return this.buffIndex;
  }
  setBuffIndex(index: number): void {
    this.buffIndex = index;
  }
  /** Number of stacks that count towards an elemental trigger. */
  getElementalCount(): number {
    return this.elementalCount;
  }
  /** Marks the stacks as used. */
  cleanElementalCount(): void {
    this.elementalCount = 0;
  }
  getBuffEffectAry(): readonly UnitBuffEffect[] {
    return this.effects;
  }
  addBuffEffect(effect: UnitBuffEffect | null): void {
    if (effect?.getBuffEffectID()) this.effects.push(effect);
  }

  getDuration(): number {
    return this.duration;
  }
  setDuration(duration: number): void {
    this.duration = duration;
  }
  /** Multiplies the durations of the buff and its effects. Call it before the buff starts. */
  scaleDurations(factor: number): void {
    this.setDuration(this.duration * factor);
    for (const effect of this.effects) effect.setBuffDuration(effect.getBuffDuration() * factor);
  }
  /** Returns the shortest of the durations of the buff and its effects. */
  getMinDuration(): number {
    return this.minDuration;
  }
  /** Time since the buff started. */
  getBuffTakeEffectDuration(): number {
    return MapRunningTime - this.startTime;
  }

  onStartWithUnit(): void {
    if (this.started || this.released) return;
    this.started = true;
    const seconds = this.isPermanent() ? 0 : Math.max(this.duration, 0) / 1000;
    if (!this.isPermanent()) {
      this.timer = mapDelayCall(() => this.target.removeBuff(this.buffIndex), seconds);
      this.minDuration = this.duration;
    }
    for (const effect of this.effects) {
      effect.onStartWithUnit();
      this.minDuration = Math.min(this.minDuration, effect.getBuffDuration());
    }
    this.target.getUnitController().playBuffEffectAnimator(this.resIDs, seconds);
    this.startTime = MapRunningTime;
  }

  onReleaseBuff(): void {
    if (this.released) return;
    this.released = true;
    this.timer = stopMapTimer(this.timer);
    for (const effect of this.effects) effect.onReleaseBuffEffect();
    // Buffs start when their unit loads. Before that, the unit may have no controller.
    if (this.started) this.target.getUnitController().removeBuffEffectAnimator(this.resIDs);
  }
}
