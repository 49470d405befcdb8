/*
 * Carries one effect of a buff through start, ticks and release, with hooks that subclasses fill
 * in. onInitEffect must supply the table row before the buff starts the effect, because the tick
 * interval is read from it. The end comes from the effect's own timer or from the release of the
 * whole buff, whichever is first, and two flags let start and release take effect only once. Both
 * moments are reported to the current map as battle actions.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { GameMapManager } from '#map/GameMapManager';
import { mapDelayCall, mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { BattlePoolMgr } from '#map/sync/BattlePoolMgr';
import { pb } from '#protocol/pb';
import type { BattleResult } from '../settlement/BattleResult';
import type { DotBuffEffectData } from './overTimeEffects';
import type { AttrBuffEffectData } from './plainEffects';
import type { StateBuffEffectData } from './states/StateBuffEffectData';
import type { UnitBuffData } from './UnitBuffData';

/** Columns that the tables of all effect types share. */
export interface EffectRow {
  readonly ResID: number;
  /**
   * Milliseconds between ticks. A missing value counts as 0, which starts no tick timer.
   */
  readonly Interval?: number;
}

const KIND = pb.UNIT_BUFF_EFFECT;

/** One effect of a buff. Handles its end, its ticks and its entries in the battle record. Times are milliseconds of map time. */
export class UnitBuffEffect<Row extends EffectRow = EffectRow> {
  protected readonly buff: UnitBuffData;
  /** The unit that carries the buff. */
  protected readonly holder: BattleUnit;
  /**
   * Unset until onInitEffect runs, so getters that read a column fail before then.
   */
  protected row!: Row;
  protected intervalTimer: number | null = null;
  private readonly entry: pb.BuffEffectConfig;
  private readonly effectIndex: number;
  private readonly uniqueID: number;
  private duration: number;
  private timer: number | null = null;
  private elementalAttrValue = 0;
  private elementalAntiAttrValue = 0;
  private started = false;
  private released = false;

  constructor(entry: pb.BuffEffectConfig, buff: UnitBuffData, effectIndex: number, uniqueID: number) {
    this.entry = entry;
    this.buff = buff;
    this.holder = buff.getTargetUnit();
    this.effectIndex = effectIndex;
    this.uniqueID = uniqueID;
    this.duration = entry.Duration;
  }

  onInitEffect(row: Row): void {
    this.row = row;
  }

  getBuffData(): UnitBuffData {
    return this.buff;
  }
  getCreatorSkillID(): number {
    return this.buff.getCreatorSkillID();
  }
  getBuffEffectID(): number {
    return this.entry.BuffEffectID;
  }
  getBuffEffectUniqueID(): number {
    return this.uniqueID;
  }
  getBuffEffectIndex(): number {
    return this.effectIndex;
  }
  getBuffEffectType(): pb.UNIT_BUFF_EFFECT {
    return this.entry.BuffEffectType;
  }
  /**
   * The guard compares only the type column, so the narrowing holds only if the effect was created
   * with the class that belongs to its type.
   */
  isAttr(): this is AttrBuffEffectData {
    return this.entry.BuffEffectType === KIND.UNIT_BUFF_EFFECT_ATTR_BUFF;
  }
  isDot(): this is DotBuffEffectData {
    return this.entry.BuffEffectType === KIND.UNIT_BUFF_EFFECT_DOT;
  }
  isState(): this is StateBuffEffectData {
    return this.entry.BuffEffectType === KIND.UNIT_BUFF_EFFECT_STATE;
  }
  getBuffEffectResID(): number {
    return this.row.ResID;
  }
  getBuffInterval(): number {
    return this.row.Interval ?? 0;
  }
  getBuffDuration(): number {
    return this.duration;
  }
  /**
   * Moves the effect's end only if called before the start, since onStartWithUnit reads the
   * duration once for its timer.
   */
  setBuffDuration(duration: number): void {
    this.duration = duration;
  }
  /** The caster's strength in the buff's element. Only the battle record needs it. */
  getElementalAttrValue(): number {
    return this.elementalAttrValue;
  }
  setElementalAttrValue(value: number): void {
    this.elementalAttrValue = value;
  }
  /** The holder's resistance to the buff's element. Only the battle record needs it. */
  getElementalAntiAttrValue(): number {
    return this.elementalAntiAttrValue;
  }
  setElementalAntiAttrValue(value: number): void {
    this.elementalAntiAttrValue = value;
  }
  isStarted(): boolean {
    return this.started;
  }
  isReleased(): boolean {
    return this.released;
  }

  // --- life

  onStartWithUnit(): void {
    if (this.started || this.released) return;
    this.started = true;
    // Over-time effects compute their result here, so getBattleResult can already supply it to the
    // action below.
    this.beforeStart?.();
    // Effects of a permanent buff get no timer and last until the buff is released. Otherwise an
    // effect can end before its buff: 2500 ms gives a delay of 2.5 s, and a negative duration
    // counts as 0.
    if (!this.buff.isPermanent()) this.timer = mapDelayCall(() => this.onReleaseBuffEffect(), Math.max(this.duration, 0) / 1000);
    this.onTriggerBattleAction(pb.BATTLE_ACT_TYPE.BATTLE_ACT_TYPE_ADD_BUFF_EFF);
    this.onStartIntervalTimer();
    // Attribute and state effects change the holder here, after the start has been reported.
    this.afterStart?.();
  }
  /** Called before the start is written to the battle record. */
  protected beforeStart?(): void;
  protected afterStart?(): void;

  protected onStartIntervalTimer(): void {
    if (this.getBuffInterval() > 0) this.startTicking();
  }
  /**
   * May run later than the start, as when a continuous chain waits for its holder to cast. The
   * handle must stay in intervalTimer, or the release can't stop the loop.
   */
  protected startTicking(): void {
    this.intervalTimer = mapLoopCall(() => this.onTriggerBuffEffectInterval(), this.getBuffInterval() / 1000);
  }
  protected onTriggerBuffEffectInterval(): void {}

  onReleaseBuffEffect(): void {
    if (this.released) return;
    // Set before the clean-up, so a release called again from within it returns at once.
    this.released = true;
    this.timer = stopMapTimer(this.timer);
    this.intervalTimer = stopMapTimer(this.intervalTimer);
    // Runs even for an effect that never started, so overrides must check whether there is
    // anything to undo.
    this.onCleanBuffEffect();
    this.onTriggerBattleAction(pb.BATTLE_ACT_TYPE.BATTLE_ACT_TYPE_REMOVE_BUFF_EFF);
  }
  protected onCleanBuffEffect(): void {}

  // --- the battle record for the server

  getBattleResult(): BattleResult | null {
    return null;
  }
  /** True if the effect is written to the battle record. */
  isNeedTaskSample(): boolean {
    return true;
  }

  onTriggerBattleAction(action: pb.BATTLE_ACT_TYPE): void {
    if (!this.isNeedTaskSample()) return;
    // The creator may be a bullet or a damage area, so the action names the unit that
    // getSourceUnit returns.
    const source = this.buff.getCreatorUnit().getSourceUnit();
    GameMapManager.Instance.CurMapManager?.onTriggerBattleAction(source, this.holder, action, this.getBattleResult(), this);
  }

  /** Returns the effect's entry for the battle record, which recycles it. */
  getBattleBuffLogInfo(): pb.BattleBuffLogInfo | null {
    // Callers must expect null for effects kept out of the record, such as changes of speed.
    if (!this.isNeedTaskSample()) return null;
    const info = BattlePoolMgr.Instance.getBattleBuffLogInfo();
    info.BuffEffectID = this.entry.BuffEffectID;
    info.BuffEffectIndex = this.effectIndex;
    info.BuffEffectType = this.entry.BuffEffectType;
    info.BuffEffectUniqueID = this.uniqueID;
    info.BuffID = this.buff.getBuffID();
    info.ElementalAntiAttrValue = this.elementalAntiAttrValue;
    info.ElementalAttrValue = this.elementalAttrValue;
    return info;
  }
}
