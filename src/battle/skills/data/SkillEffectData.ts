/*
 * Splits the configuration of one skill effect into target, trigger and result objects, and runs
 * its repeated triggers on map time. Callers read the parts through the getters and pass in what a
 * trigger should do, so nothing here settles damage or healing. Counters and locked targets live
 * in the target and trigger objects, and resetData clears them together with the running timer.
 * Attribute bonuses have their own pair of calls, addExtraAttr and removeExtraAttr, which
 * resetData doesn't touch.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import type { pb } from '#protocol/pb';
import { SkillCreatureData } from './SkillCreatureData';
import { SkillHealingData } from './SkillHealingData';
import { SkillHittingData } from './SkillHittingData';
import { SkillTargetData } from './SkillTargetData';
import { SkillTriggerData } from './SkillTriggerData';

/** One effect of a skill: its targets, its triggers and its results. Lists without entries in the table are empty. */
export class SkillEffectData {
  private readonly config: pb.SkillEffectConfig;
  private readonly index: number;
  private readonly target: SkillTargetData;
  private readonly trigger: SkillTriggerData;
  private readonly hitting: SkillHittingData | null;
  private readonly healing: SkillHealingData | null;
  private readonly creatures: readonly SkillCreatureData[];
  /**
   * Bonuses granted and not yet removed. The id is what the holder's attribute returned, so it
   * must go back to that same unit.
   */
  private readonly extraAttrs: { unit: BattleUnit; id: number }[] = [];
  private intervalTimer: number | null = null;
  /** Number of resets so far. A changed number tells a run of triggers that it has been reset meanwhile. */
  private resets = 0;

  constructor(config: pb.SkillEffectConfig, index: number) {
    this.config = config;
    this.index = index;
    this.target = new SkillTargetData(config.Target);
    this.trigger = new SkillTriggerData(config.Trigger);
    // A part that is null in the table stays null, which isHittingSkill and isHealingSkill test.
    this.hitting = config.Hitting && new SkillHittingData(config.Hitting);
    this.healing = config.Healing && new SkillHealingData(config.Healing);
    this.creatures = config.CreatureUnits.map(creature => new SkillCreatureData(creature));
  }

  getSkillEffectIndex(): number {
    return this.index;
  }
  getSkillTargetData(): SkillTargetData {
    return this.target;
  }
  getSkillTargetRangeType(): pb.SKILL_RANGE_TYPE {
    return this.target.getSkillTargetRangeType();
  }
  getSkillTriggerData(): SkillTriggerData {
    return this.trigger;
  }
  getHittingData(): SkillHittingData | null {
    return this.hitting;
  }
  getSkillHealingData(): SkillHealingData | null {
    return this.healing;
  }
  getBuffIDAry(): readonly number[] {
    return this.config.BuffIDs;
  }
  getExtraEffects(): readonly pb.SKILL_EXTRA_EFFECT[] {
    return this.config.ExtraEffects;
  }
  getExtraAttrIDAry(): readonly number[] {
    return this.config.ExtraAttrIDs;
  }
  getCreatureUnitAry(): readonly SkillCreatureData[] {
    return this.creatures;
  }

  isHittingSkill(): boolean {
    return this.hitting !== null;
  }
  isHealingSkill(): boolean {
    return this.healing !== null;
  }
  isBuffSkill(): boolean {
    return this.config.BuffIDs.length > 0;
  }
  isCreatureSkill(): boolean {
    return this.creatures.length > 0;
  }

  /** Starts calling `onTrigger` at intervals of map time. Does nothing if the triggers are already running. */
  onIntervalSkillEffect(onTrigger: () => void, onComplete?: () => void): void {
    if (this.intervalTimer) return;
    // Keeps the reset number of this run, for fire to compare with the current one after each
    // callback.
    const { trigger, resets } = this;
    if (trigger.getMaxTriggerTimes() <= 0) {
      onComplete?.();
      return;
    }
    const fire = (): boolean => {
      onTrigger();
      // The callback itself may reset this effect. The old run then ends without counting or
      // completing, so it can't disturb a new run that was started meanwhile.
      if (resets !== this.resets) return false;
      trigger.addTriggerTimes();
      if (!trigger.isMaxTriggerTimes()) return true;
      // Clears the timer before completion, so that onComplete can start another run without being
      // stopped by the check at the top.
      this.onCleanIntervalTimer();
      onComplete?.();
      return false;
    };
    // With 3 triggers over 900 ms, the interval is 300 ms, passed as 0.3 seconds. Result priority
    // triggers at 0, 300 and 600 ms, otherwise at 300, 600 and 900 ms. If the immediate trigger
    // was the last one or caused a reset, no timer starts.
    if (!trigger.isResultPriority() || fire()) this.intervalTimer = mapLoopCall(fire, trigger.getTriggerInterval() / 1000);
  }
  onCleanIntervalTimer(): void {
    this.intervalTimer = stopMapTimer(this.intervalTimer);
  }

  /** Grants attribute bonuses for the settlement of one target. `removeExtraAttr` removes them. */
  addExtraAttr(unit: BattleUnit, target: BattleUnit): void {
    for (const extraID of this.config.ExtraAttrIDs) {
      const row = UnitConfigManager.Instance.getSkillExtraAttrConfig(extraID);
      if (!row) console.error('ExtraAttrID not found in config. ID:', extraID);
      // The elemental condition looks at the target even when the bonus goes to the attacker.
      if (!row?.AttrInfo || !target.hasAnyElementalBuffIn(row.TargetElementalTypes)) continue;
      const holder = row.IsSelf ? unit : target;
      this.extraAttrs.push({ unit: holder, id: holder.Attribute.addDynamicAttribute(row.AttrInfo.AttrType, row.AttrInfo.Value) });
    }
  }
  removeExtraAttr(): void {
    if (this.extraAttrs.length === 0) return;
    // Empties the list before removing anything, so a repeated call can't remove a bonus twice.
    for (const { unit, id } of this.extraAttrs.splice(0)) unit.Attribute.removeDynamicAttribute(id);
  }

  resetData(): void {
    this.resets++;
    this.onCleanIntervalTimer();
    this.target.resetData();
    this.trigger.resetData();
  }
}
