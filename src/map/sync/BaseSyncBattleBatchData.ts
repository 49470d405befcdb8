/*
 * Turns the actions of one batch into protocol log messages and counts those that matter for the
 * batch's size. addBattleLog takes a message from BattlePoolMgr and has helpers fill its parts:
 * base and action data for each action; buff, debug, value and feature data only where the type or
 * the result calls for them. getSyncBattleBatchInfo hands the array of entries and the snapshot
 * messages to a report without copying, so they must not go back to the pool while a report holds
 * them.
 */
import { GameTime } from '#framework/clock/GameTime';
import { pb } from '#protocol/pb';
import type { BattleResult, BattleUnit, UnitBuffEffect } from '../contracts';
import { MapRunningTime } from '../MapGameTime';
import { type BaseSyncBattleSnapshotData, hasDebugInfo } from './BaseSyncBattleSnapshotData';
import { BattlePoolMgr } from './BattlePoolMgr';
import { BATTLE_CHECK_BATCH_LOG_MAX_COUNT } from './battleCheckConst';

/** A revival of the whole team, as granted by the server. */
export interface RespawnInfo {
  readonly ID: number | string;
  /** Game time in seconds. */
  readonly RespawnTime: number;
}
type Maybe<T> = T | null | undefined;
/** An action in a battle. For `BATTLE_ACT_TYPE_INIT`, the type is derived from the result. */
export type BattleAction = [
  source: Maybe<BattleUnit>,
  target: Maybe<BattleUnit>,
  type: pb.BATTLE_ACT_TYPE,
  result?: Maybe<BattleResult>,
  effect?: Maybe<UnitBuffEffect>,
  respawn?: Maybe<RespawnInfo>,
  healing?: number,
];

const Act = pb.BATTLE_ACT_TYPE;
const overTimeActions: readonly pb.BATTLE_ACT_TYPE[] = [Act.BATTLE_ACT_TYPE_DEAL_DOT, Act.BATTLE_ACT_TYPE_DEAL_HOT];
const buffActions = [...overTimeActions, Act.BATTLE_ACT_TYPE_ADD_BUFF_EFF, Act.BATTLE_ACT_TYPE_REMOVE_BUFF_EFF];
const debugActions = [...overTimeActions, Act.BATTLE_ACT_TYPE_SKILL_EFFECT];
const resultFlags = ['IsCrit', 'IsBlock', 'IsEva', 'IsBloodSteal', 'IsBehead', 'IsUndying', 'IsShield', 'IsStruckDown'] as const;
const resultValues = ['InitialDamage', 'Damage', 'Healing', 'BloodSteal'] as const;

/** One part of a recorded battle: the actions between two snapshots. */
export class BaseSyncBattleBatchData {
  private readonly index: number;
  private start: BaseSyncBattleSnapshotData | null = null;
  private end: BaseSyncBattleSnapshotData | null = null;
  private readonly logs: pb.BattleLogInfo[] = [];
  /** Number of entries with damage or healing. */
  private validCount = 0;

  constructor(index: number) {
    this.index = index;
  }

  getBatchIndex(): number {
    return this.index;
  }
  getValidLogCount(): number {
    return this.validCount;
  }
  /**
   * Compares validCount, not the length of logs, so a batch may hold more entries than the
   * maximum.
   */
  isReachMaxLogCount(): boolean {
    return this.validCount >= BATTLE_CHECK_BATCH_LOG_MAX_COUNT;
  }
  getStartSnapshot(): BaseSyncBattleSnapshotData | null {
    return this.start;
  }
  setStartSnapshot(snapshot: BaseSyncBattleSnapshotData): void {
    this.start = snapshot;
  }
  setEndSnapshot(snapshot: BaseSyncBattleSnapshotData): void {
    this.end = snapshot;
  }
  insertBossSnapshot(unit: BattleUnit, isStartCombat: boolean): void {
    this.start?.addEnemy(unit, isStartCombat);
  }

  addBattleLog(...[source, target, givenType, result, effect, respawn, healing]: BattleAction): void {
    const log = BattlePoolMgr.Instance.getBattleLog();
    const type = givenType || typeOf(result);
    // push returns the new length, so LogIndex starts at 1 in each batch. The message is in the
    // array before it is filled, which works because the lines below change the same object.
    log.BattleBaseLogInfo = baseLogOf(this.logs.push(log), source, target);
    log.BattleActionLogInfo = actionLogOf(type, result, respawn);
    // An effect passed in wins over the result's buffs; with none of them the field is null.
    if (buffActions.includes(type)) log.BattleBuffLogInfo = (effect ?? result?.DotBuff ?? result?.HotBuff)?.getBattleBuffLogInfo() ?? null;
    if (source && target && debugActions.includes(type) && hasDebugInfo()) log.BattleDebugLogInfo = debugLogOf(source, target);
    // Ends here without value data, so the entry doesn't raise validCount. A healing of 0 without
    // a result ends here too.
    if (type === Act.BATTLE_ACT_TYPE_REMOVE_BUFF_EFF || !(result || healing)) return;
    const value = BattlePoolMgr.Instance.getBattleValueLogInfo();
    log.BattleValueLogInfo = value;
    // Stands only when there is no result; otherwise the loop below overwrites it with
    // result.Healing.
    value.Healing = healing ?? 0;
    if (result) {
      log.BattleFeatureLogInfo = BattlePoolMgr.Instance.getBattleFeatureLogInfo();
      for (const field of resultValues) value[field] = result[field];
      for (const flag of resultFlags) log.BattleFeatureLogInfo[flag] = result[flag];
    }
    // InitialDamage decides, not Damage: a hit with InitialDamage 120 and Damage 0 counts, one
    // with both at 0 and no healing doesn't.
    if (value.InitialDamage > 0 || value.Healing > 0) this.validCount++;
  }

  /** Returns a new message. Its contents are shared by all reports that include this batch. */
  getSyncBattleBatchInfo(): pb.SyncBattleBatchInfo {
    // Has a side effect: getBattleSnapshotInfo empties the unit lists of both snapshots. Entries
    // logged to this batch later also show up in the message, since it holds the same array.
    return Object.assign(BattlePoolMgr.Instance.getBattleBatchInfo(), {
      BatchIndex: this.index,
      StartSnapshotInfo: this.start?.getBattleSnapshotInfo() ?? null,
      EndSnapshotInfo: this.end?.getBattleSnapshotInfo() ?? null,
      BattleLogInfos: this.logs,
    });
  }
}

/**
 * Checks in order of priority: a result with both SkillEffect and DotBuff is a skill effect, and
 * HotBuff wins over DotBuff. Without any of them the type stays INIT.
 */
function typeOf(result: Maybe<BattleResult>): pb.BATTLE_ACT_TYPE {
  if (result?.SkillEffect) return Act.BATTLE_ACT_TYPE_SKILL_EFFECT;
  if (result?.HotBuff) return Act.BATTLE_ACT_TYPE_DEAL_HOT;
  return result?.DotBuff ? Act.BATTLE_ACT_TYPE_DEAL_DOT : Act.BATTLE_ACT_TYPE_INIT;
}

function baseLogOf(index: number, source: Maybe<BattleUnit>, target: Maybe<BattleUnit>): pb.BattleBaseLogInfo {
  const base = BattlePoolMgr.Instance.getBattleBaseLogInfo();
  base.LogIndex = index;
  base.LogSrvTime = Math.floor(GameTime.getGameTimeMS());
  base.LogTime = Math.floor(MapRunningTime);
  base.SourceUnitIndex = source?.IndexID ?? 0;
  base.SourceUnitID = source?.UnitID ?? 0;
  base.TargetUnitIndex = target?.IndexID ?? 0;
  base.TargetUnitID = target?.UnitID ?? 0;
  // A whole number from 0 to 9999, since Math.random stays below 1: 0.73456 gives 7345.
  base.RandomSeed = Math.floor(10_000 * Math.random());
  return base;
}

function actionLogOf(type: pb.BATTLE_ACT_TYPE, result: Maybe<BattleResult>, respawn: Maybe<RespawnInfo>): pb.BattleActionLogInfo {
  const action = BattlePoolMgr.Instance.getBattleActionLogInfo();
  action.ActionType = type;
  if (result?.Skill) {
    action.SkillID = result.Skill.getSkillID();
    action.SkillCastIndex = result.Skill.getSkillCastIndex();
    action.SkillSpotType = result.Skill.getSkillSpotType();
    action.SkillEffectIndex = result.SkillEffect?.getSkillEffectIndex() ?? 0;
  }
  if (respawn && type === Act.BATTLE_ACT_TYPE_TEAM_RESPAWN) {
    action.TeamRespawnID = Number(respawn.ID);
    action.TeamRespawnTime = respawn.RespawnTime;
  }
  return action;
}

/**
 * Reads HP and buffs at the moment of logging, so the values depend on whether the caller logs
 * before or after applying the action.
 */
function debugLogOf(source: BattleUnit, target: BattleUnit): pb.BattleDebugLogInfo {
  const debug = BattlePoolMgr.Instance.getBattleDebugLogInfo();
  debug.SourceCurHp = source.Attribute?.getHp() ?? 0;
  debug.SourceBuffLogInfos = source.getBuffLogInfos() ?? [];
  debug.TargetCurHp = target.Attribute?.getHp() ?? 0;
  debug.TargetBuffLogInfos = target.getBuffLogInfos() ?? [];
  return debug;
}
