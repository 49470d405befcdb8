/*
 * Defines the hooks through which a tool can follow skills, buffs, shields, results and passive
 * skills, and the accessor that finds it. The hooks return nothing, so battle code can't depend on
 * an answer.
 */
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { findService } from '#framework/services';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import type { SkillEffectData } from '../data/SkillEffectData';
import type { PassiveSkill } from '../passive/PassiveSkill';
import type { BattleResult } from './BattleResult';

/** Interface for a developer tool that watches battles without changing them. */
export interface BattleObserver {
  onSettleUnitSkill(unit: BattleUnit, skill: CommonAtkSkill, effect: SkillEffectData): void;
  onSettleUnitBuff(source: BattleUnit, target: BattleUnit, buffID: number): void;
  onSettleAttrBloodStealShield(result: BattleResult, shieldHp: number): void;
  onReceiveBattleResult(result: BattleResult): void;
  onExecutePassiveSkill(skill: PassiveSkill): void;
}

declare module '#framework/services' {
  interface Services {
    /** The tool that watches battles, if any. */
    GMBattleInstance: BattleObserver | null;
  }
}

/**
 * Looks the service up on each call, so no reference is kept. Callers must allow for null or
 * undefined, as applyBuff does with an optional call.
 */
export const battleObserver = (): BattleObserver | null | undefined => findService('GMBattleInstance');
