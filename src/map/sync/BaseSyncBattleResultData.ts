import { services } from '#framework/services';
import type { pb } from '#protocol/pb';
import type { BattleUnit } from '../contracts';
import { addOnce, removeWhere } from '../lists';
import { MapRunningTime, mapLoopCall, stopMapTimer } from '../MapGameTime';
import { BaseSyncBattleBatchData, type BattleAction } from './BaseSyncBattleBatchData';
import type { BaseSyncBattleSnapshotData } from './BaseSyncBattleSnapshotData';
import { BattlePoolMgr } from './BattlePoolMgr';
import { sampleBatches } from './sampleBatches';

/** The part of a recording in which one sampled enemy fights. */
interface Fight {
  readonly enterBatch: number;
  diedBatch?: number;
  /** Map time of the enemy's last action, in milliseconds. */
  latestTime: number;
}

/**
 * A recording. It starts with the first hit on or by a sampled enemy, and ends when no such enemy is fighting. In this class, "boss" stands
 * for any sampled enemy.
 */
export class BaseSyncBattleResultData {
  private readonly mapID: number;
  private readonly mapType: pb.MAP_TYPE;
  private batch = new BaseSyncBattleBatchData(1);
  private readonly batches = [this.batch];
  /** Fights by the enemy's unique id. */
  private readonly fights = new Map<number, Fight>();
  private readonly inCombat: BattleUnit[] = [];
  private readonly waitingReports: pb.SyncBattleResultInfo[] = [];
  /** Reports that have been sent or dropped. They share entries with later reports, so they are recycled together at the end. */
  private readonly finishedReports: pb.SyncBattleResultInfo[] = [];
  private isDirty = false;
  private isFinished = false;
  private cleanupTimer: number | null = null;
  private readonly resetsMonsters = services.GameMapManager.CurMapManager?.isMonsterResetAttrEnable() ?? false;

  constructor(mapID: number, mapType: pb.MAP_TYPE) {
    this.mapID = mapID;
    this.mapType = mapType;
  }

  // --- batches

  addNewBatch(): void {
    this.batch = new BaseSyncBattleBatchData(this.batches.length + 1);
    this.batches.push(this.batch);
  }
  setStartSnapshot(snapshot: BaseSyncBattleSnapshotData): void {
    this.batch.setStartSnapshot(snapshot);
    if (this.resetsMonsters) this.cleanupTimer ??= mapLoopCall(() => this.resetIdleEnemies(), 1);
  }
  setEndSnapshot(snapshot: BaseSyncBattleSnapshotData): void {
    this.batch.setEndSnapshot(snapshot);
    this.cleanupTimer = stopMapTimer(this.cleanupTimer);
  }
  insertBossSnapshot(unit: BattleUnit, isStartCombat: boolean): void {
    this.batch.insertBossSnapshot(unit, isStartCombat);
  }
  /** Returns the enemies in the start snapshot of the current batch. */
  getSnapshotEnemies(): BattleUnit[] {
    const start = this.batch.getStartSnapshot();
    return start ? [...start.getEnemyHeroUnitAry(), ...start.getMonsterUnitAry()] : [];
  }
  addBattleLog(...action: BattleAction): void {
    this.batch.addBattleLog(...action);
  }
  isReachMaxLogCount(): boolean {
    return this.batch.isReachMaxLogCount();
  }

  // --- who fights

  recordBossEnterCombatBatch(unit: BattleUnit): void {
    this.inCombat.push(unit);
    this.fights.set(unit.IndexID, { enterBatch: this.batches.length, latestTime: MapRunningTime });
    this.insertBossSnapshot(unit, true);
  }
  recordBossDiedCombatBatch(indexID: number): void {
    const fight = this.fights.get(indexID);
    if (fight) fight.diedBatch ??= this.batches.length;
    this.onBossExitCombatState(indexID);
  }
  recordBossLatestCombatTime({ IndexID }: BattleUnit): void {
    const fight = this.fights.get(IndexID);
    if (fight) fight.latestTime = MapRunningTime;
  }
  onBossExitCombatState(indexID: number): void {
    removeWhere(this.inCombat, unit => unit.IndexID === indexID);
  }
  isBossInCombatState(indexID: number): boolean {
    for (const unit of this.inCombat) if (unit.IndexID === indexID) return true;
    return false;
  }
  hasBossInCombatState(): boolean {
    return this.inCombat.length > 0;
  }
  /** Returns a copy, since fights may end while the caller iterates. */
  getInCombatStateBossUnitAry(): BattleUnit[] {
    return [...this.inCombat];
  }
  /** Resets enemies that have been idle for some time or whose area was released, so that the recording can end. */
  private resetIdleEnemies(): void {
    const row = services.UnitConfigManager.getUnitConstConfig();
    if (!row) return;
    for (const unit of this.getInCombatStateBossUnitAry()) {
      if (unit.isRelease) {
        services.GameMapManager.onResetUnitAttribute(unit);
        continue;
      }
      const idleTime = MapRunningTime - (unit.getUnitAi()?.getStartIdleTime() ?? 0);
      const timeSinceFight = MapRunningTime - (this.fights.get(unit.IndexID)?.latestTime ?? 0);
      const isOver =
        idleTime >= row.BattleCheckUnitCleanupIdleTimeThreshold && timeSinceFight >= row.BattleCheckUnitCleanupNotBattleTimeThreshold;
      if (isOver && unit.isIdleState()) unit.resetUnitAttribute();
    }
  }

  // --- reports

  /** Creates a report with one enemy's fight. */
  compilingNotCombineReportBattleResultInfo(indexID: number, reportNumber: number): void {
    const report = Object.assign(BattlePoolMgr.Instance.getBattleResultInfo(), {
      MapID: this.mapID,
      MapType: this.mapType,
      SyncIndex: reportNumber,
      ClientConfigMD5: services.LoginManager.getLoginModule()?.Data.getConfigMD5Value() ?? '',
    });
    this.waitingReports.push(report);
    this.addFight(report, indexID);
  }
  /** Adds the fight to the first waiting report, or creates a report. */
  compilingCombineReportBattleResultInfo(indexID: number, reportNumber: number): void {
    if (this.waitingReports.length) this.addFight(this.waitingReports[0], indexID);
    else this.compilingNotCombineReportBattleResultInfo(indexID, reportNumber);
  }
  private addFight({ SyncBattleBatchInfos: reportBatches, CheckUnitIndexes }: pb.SyncBattleResultInfo, indexID: number): void {
    const { enterBatch = 1, diedBatch } = this.fights.get(indexID) ?? {};
    for (const batch of sampleBatches(this.batches.slice(enterBatch - 1, diedBatch)))
      if (!reportBatches.some(({ BatchIndex }) => BatchIndex === batch.getBatchIndex())) reportBatches.push(batch.getSyncBattleBatchInfo());
    reportBatches.sort((a, b) => a.BatchIndex - b.BatchIndex);
    addOnce(CheckUnitIndexes, indexID);
  }
  /** Returns the oldest report that hasn't been sent. */
  getWaitSyncBattleResultData(): pb.SyncBattleResultInfo | undefined {
    return this.waitingReports[0];
  }
  /** Called when the oldest report has been sent or dropped. */
  onBattleResultDataSyncDone(): void {
    this.finishedReports.push(...this.waitingReports.splice(0, 1));
  }

  /** True if heroes were changed during the recording. The server can't check such a recording, so it isn't sent. */
  isDirtyData(): boolean {
    return this.isDirty;
  }
  markDirty(): void {
    this.isDirty = true;
  }
  /** True once the recording has ended. */
  isRecycleAble(): boolean {
    return this.isFinished;
  }
  /** Marks the recording as ended. */
  setRecycleAble(): void {
    this.isFinished = true;
  }
  onRecycle(): void {
    this.cleanupTimer = stopMapTimer(this.cleanupTimer);
    if (!this.isFinished) return;
    for (const report of [...this.finishedReports.splice(0), ...this.waitingReports.splice(0)])
      BattlePoolMgr.Instance.recycleSyncBattleResultInfo(report);
  }
}
