/*
 * Turns a buff's config row into a UnitBuffData with its effects. createUnitBuffData looks up the
 * row and hands each entry to createUnitBuffEffect, which picks the config table and the class by
 * the effect type; state effects choose their class in a second step through the states table. The
 * local build function creates and initialises the effect, or returns null if its row is missing.
 * All effects draw their unique ids from one counter on the singleton.
 */
import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import type { CommonAtkSkill } from '../active/CommonAtkSkill';
import { ContinuousChainSkillBuffEffectData } from './chains/ContinuousChainSkillBuffEffectData';
import * as chains from './chains/chainEffects';
import { DotBuffEffectData, HotBuffEffectData } from './overTimeEffects';
import { AttrBuffEffectData, ControlBuffEffectData, SkillBuffEffectData } from './plainEffects';
import { ChangeSkillBuffEffectData } from './states/ChangeSkillBuffEffectData';
import { ElementalTriggerBuffEffectData } from './states/ElementalTriggerBuffEffectData';
import { ImmunityBuffEffectData } from './states/ImmunityBuffEffectData';
import { LostHpBuffEffectData } from './states/LostHpBuffEffectData';
import { ShieldBuffEffectData } from './states/ShieldBuffEffectData';
import { StateBuffEffectData } from './states/StateBuffEffectData';
import { PassiveUndyingBuffEffectData, UndyingBuffEffectData } from './states/undyingEffects';
import { UnitBuffData } from './UnitBuffData';
import type { EffectRow, UnitBuffEffect } from './UnitBuffEffect';

/**
 * Adds the factory to the type of services; the provide call at the end registers it at run time.
 */
declare module '#framework/services' {
  interface Services {
    BuffFactory: BuffFactory;
  }
}

/**
 * A concrete effect class that takes the constructor arguments of UnitBuffEffect and reads rows of
 * type Row. This lets build create different classes with one call while the compiler checks that
 * class and row belong together.
 */
type EffectClass<Row extends EffectRow> = new (...args: ConstructorParameters<typeof UnitBuffEffect>) => UnitBuffEffect<Row>;

const KIND = pb.UNIT_BUFF_EFFECT;
const STATE = pb.UNIT_BUFF_STATE;

/** Classes of states with an effect of their own. All other states use `StateBuffEffectData`. */
const states: Partial<Record<pb.UNIT_BUFF_STATE, EffectClass<pb.UnitBuffStateRow>>> = {
  [STATE.UNIT_BUFF_STATE_UNDYING]: UndyingBuffEffectData,
  [STATE.UNIT_BUFF_STATE_PASSIVE_UNDYING]: PassiveUndyingBuffEffectData,
  [STATE.UNIT_BUFF_STATE_SHIELD]: ShieldBuffEffectData,
  [STATE.UNIT_BUFF_STATE_IMMUNITY_BUFF]: ImmunityBuffEffectData,
  [STATE.UNIT_BUFF_STATE_LOST_HP]: LostHpBuffEffectData,
  [STATE.UNIT_BUFF_STATE_CHANGE_SKILL]: ChangeSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_ELEMENTAL_TRIGGER]: ElementalTriggerBuffEffectData,
  [STATE.UNIT_BUFF_STATE_CONTINUOUS_CHAIN_SKILL]: ContinuousChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_CHAIN_SKILL]: chains.ChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_BE_HIT_SKILL]: chains.BeHitChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_DEATH_SKILL]: chains.DeathChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_BULLET_CHAIN_SKILL]: chains.BulletChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_BUFF_CHAIN_SKILL]: chains.BuffChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_CRIT_CHAIN_SKILL]: chains.CritChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_EVA_CHAIN_SKILL]: chains.EvaChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_BEHEAD_CHAIN_SKILL]: chains.BeheadChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_STRUCK_DOWN_CHAIN_SKILL]: chains.StruckDownChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_HEALING_CHAIN_SKILL]: chains.HealingChainSkillBuffEffectData,
  [STATE.UNIT_BUFF_STATE_DOT_CHAIN_SKILL]: chains.DotChainSkillBuffEffectData,
};

export class BuffFactory extends Singleton<BuffFactory>() {
  /**
   * Raised before use, so the first effect gets 101. It is shared by all buffs, which keeps ids
   * distinct between buffs and not just within one.
   */
  private lastUniqueID = 100;

  /**
   * Returns null after logging if the id has no config row, so callers have to handle a buff that
   * was not created.
   */
  createUnitBuffData(creator: BattleUnit, target: BattleUnit, buffID: number, skill: CommonAtkSkill | null = null): UnitBuffData | null {
    const row = UnitConfigManager.Instance.getBuffConfig(buffID);
    if (!row) {
      console.error('Buff ID not found:', buffID);
      return null;
    }
    const buff = new UnitBuffData(creator, target, row, skill);
    // The index is the entry's position in the row, even if an earlier entry produced no effect:
    // when the second of three fails, the third still has index 2. addBuffEffect receives the null
    // for the failed one.
    for (const [index, entry] of row.Effects.entries()) buff.addBuffEffect(this.createUnitBuffEffect(buff, entry, index));
    return buff;
  }

  createUnitBuffEffect(buff: UnitBuffData, entry: pb.BuffEffectConfig, index: number): UnitBuffEffect | null {
    // Each call infers Row from the class and the looked-up row, so pairing a class with a row
    // from the wrong table is a type error. A missing row returns before the counter is raised and
    // so uses up no id.
    const build = <Row extends EffectRow>(Kind: EffectClass<Row>, row: Row | null | undefined): UnitBuffEffect | null => {
      if (!row) return null;
      const effect = new Kind(entry, buff, index, ++this.lastUniqueID);
      // Called after construction, when the field initialisers of the subclass have run. Called
      // from the base constructor, values taken from the row could be overwritten by those
      // initialisers.
      effect.onInitEffect(row);
      return effect;
    };
    const tables = UnitConfigManager.Instance;
    const id = entry.BuffEffectID;
    switch (entry.BuffEffectType) {
      case KIND.UNIT_BUFF_EFFECT_ATTR_BUFF:
        return build(AttrBuffEffectData, tables.getBuffAttrConfig(id));
      case KIND.UNIT_BUFF_EFFECT_DOT:
        return build(DotBuffEffectData, tables.getBuffDotConfig(id));
      case KIND.UNIT_BUFF_EFFECT_HOT:
        return build(HotBuffEffectData, tables.getBuffHotConfig(id));
      case KIND.UNIT_BUFF_EFFECT_CONTROL:
        return build(ControlBuffEffectData, tables.getBuffControlConfig(id));
      case KIND.UNIT_BUFF_EFFECT_SKILL:
        return build(SkillBuffEffectData, tables.getBuffSkillConfig(id));
      case KIND.UNIT_BUFF_EFFECT_STATE: {
        const row = tables.getBuffStateConfig(id);
        if (!row) console.error('Buff effect id not exist:', id);
        // A state listed in states gets its own class, for example UNIT_BUFF_STATE_SHIELD gives
        // ShieldBuffEffectData, and an unlisted one falls back to StateBuffEffectData. Without a
        // row the fallback is chosen too, but build then returns null and creates nothing.
        return build((row && states[row.BuffState]) ?? StateBuffEffectData, row);
      }
      default:
        // An unhandled effect type gives null without a log entry, just like a missing row in the
        // tables other than the state table.
        return null;
    }
  }
}
// Importing this module is what registers the factory. The arrow function puts off reading
// Instance until it is called.
provide('BuffFactory', () => BuffFactory.Instance);
