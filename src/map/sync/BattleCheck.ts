import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { BattleResult, BattleUnit } from '../contracts';
import { addOnce, removeWhere } from '../lists';
import { MapRunningTime } from '../MapGameTime';
import type { BattleAction } from './BaseSyncBattleBatchData';
import { BaseSyncBattleResultData } from './BaseSyncBattleResultData';
import { BaseSyncBattleSnapshotData } from './BaseSyncBattleSnapshotData';
import { pack } from './pack';

const Act = pb.BATTLE_ACT_TYPE;
/** Actions on an enemy that are recorded only while it is fighting. */
const combatOnly: readonly pb.BATTLE_ACT_TYPE[] = [
  Act.BATTLE_ACT_TYPE_ADD_BUFF_EFF,
  Act.BATTLE_ACT_TYPE_REMOVE_BUFF_EFF,
  Act.BATTLE_ACT_TYPE_MONSTER_RESPAWN,
  Act.BATTLE_ACT_TYPE_MONSTER_RESET_ATTR,
];

type Recording = BaseSyncBattleResultData;

const isSampledEnemy = (unit: BattleUnit | null): boolean => !!unit?.isNeedTakeSample() && !unit.isHero();
const isLiveSample = (unit: BattleUnit | null): boolean => isSampledEnemy(unit) && !unit?.isDeathState();

/**
 * Records fights with sampled enemies (bosses, enemy heroes and some other monsters) and reports them for the server to check.
 */
export class BattleCheck {
  isOn = true;
  /** True if all fights of a recording are combined in one report, which is sent with the battle's settlement. */
  isCombining = false;
  mapID = 0;
  mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  private reportCount = 0;
  private current: Recording | null = null;
  /** Recordings that have produced a report, the oldest first. One that has ended leaves with its next report, and drops the others. */
  private readonly queue: Recording[] = [];

  beforeResult({ SourceUnit: source, TargetUnit: target }: BattleResult): void {
    if (!this.isOn || !target?.isNeedTakeSample()) return;
    if (!this.current && (isLiveSample(target) || isLiveSample(source))) {
      this.current = new BaseSyncBattleResultData(this.mapID, this.mapType);
      this.current.setStartSnapshot(snapshot([]));
    }
    const recording = this.current;
    if (!recording) return;
    // Skip dead enemies: their damage over time must not start a new fight.
    if (isLiveSample(target) && !recording.isBossInCombatState(target.IndexID)) recording.recordBossEnterCombatBatch(target);
    else if (source && isLiveSample(source) && !recording.isBossInCombatState(source.IndexID)) recording.recordBossEnterCombatBatch(source);
    recording.recordBossLatestCombatTime(target);
    if (source) recording.recordBossLatestCombatTime(source);
  }

  afterResult(result: BattleResult): void {
    const { SourceUnit: source, TargetUnit: target } = result;
    const recording = this.current;
    if (!this.isOn || !recording || !(target?.isNeedTakeSample() || (source?.isHero() && result.BloodSteal > 0))) return;
    recording.addBattleLog(source, target, Act.BATTLE_ACT_TYPE_INIT, result);
    if (result.IsStruckDown && target && recording.isBossInCombatState(target.IndexID)) {
      this.compilingUnitBattleResult(recording, target);
      if (recording.hasBossInCombatState()) openBatch(recording, snapshot([]));
      else this.stop();
      if (!this.isCombining) this.syncBattleResultInfo();
    } else if (recording.isReachMaxLogCount()) openBatch(recording, closeBatch(recording));
  }

  onAction(...action: BattleAction): void {
    const [, target, type] = action;
    if (!this.current || (target && !target.isNeedTakeSample())) return;
    if (target && combatOnly.includes(type) && !this.current.isBossInCombatState(target.IndexID) && !target.isHero()) return;
    this.current.addBattleLog(...action);
  }
  /** Called when an enemy stops fighting and is reset. Its fight isn't reported. */
  onReset(unit: BattleUnit): void {
    const recording = this.current;
    if (!recording?.isBossInCombatState(unit.IndexID)) return;
    recording.addBattleLog(unit, unit, Act.BATTLE_ACT_TYPE_MONSTER_RESET_ATTR);
    recording.onBossExitCombatState(unit.IndexID);
    const end = closeBatch(recording);
    if (recording.hasBossInCombatState()) openBatch(recording, end);
    else this.stop();
  }

  /** Sends one report at the end of a battle. With `includeUnfinished`, enemies that are still fighting are reported, too. */
  settle(includeUnfinished: boolean, enemyRoleID: string): void {
    const recording = this.current;
    if (includeUnfinished && recording)
      for (const unit of recording.getInCombatStateBossUnitAry()) this.compilingUnitBattleResult(recording, unit);
    this.syncBattleResultInfo(enemyRoleID);
  }
  /** Marks the recordings as uncheckable, since heroes were changed. */
  markDirty(): void {
    this.current?.markDirty();
    for (const recording of this.queue) {
      recording.markDirty();
      if (recording !== this.current) recording.setRecycleAble();
    }
  }
  /** Deletes all recordings, including unsent reports. */
  discardAll(): void {
    if (this.current) this.discard(this.current);
    this.current = null;
    for (const recording of [...this.queue]) this.discard(recording);
  }

  private compilingUnitBattleResult(recording: Recording, { IndexID }: BattleUnit): void {
    recording.recordBossDiedCombatBatch(IndexID);
    closeBatch(recording);
    if (this.isCombining && recording.getWaitSyncBattleResultData())
      recording.compilingCombineReportBattleResultInfo(IndexID, this.reportCount);
    else recording.compilingNotCombineReportBattleResultInfo(IndexID, ++this.reportCount);
    addOnce(this.queue, recording);
  }
  private stop(): void {
    const recording = this.current;
    this.current = null;
    recording?.setRecycleAble();
    if (recording && !recording.getWaitSyncBattleResultData()) this.discard(recording);
  }
  private discard(recording: Recording): void {
    recording.setRecycleAble();
    recording.onRecycle();
    removeWhere(this.queue, queued => queued === recording);
  }

  /** Sends the oldest report once, without waiting for a reply. Drops it if the recording is dirty. */
  private syncBattleResultInfo(enemyRoleID = ''): void {
    const recording = this.queue.at(0);
    if (!recording) return;
    const report = recording.getWaitSyncBattleResultData();
    if (report && !recording.isDirtyData()) {
      if (enemyRoleID) report.EnemyRoleID = enemyRoleID;
      void GameNetService.Instance.sendMsg(
        new pb.SyncWorldBattleResultReq({ SyncBattleResultInfo: pack(pb.SyncBattleResultInfo, report) }),
      );
    }
    recording.onBattleResultDataSyncDone();
    if (recording.isRecycleAble()) this.discard(recording);
  }
}

function snapshot(enemies: readonly BattleUnit[]): BaseSyncBattleSnapshotData {
  const taken = new BaseSyncBattleSnapshotData(MapRunningTime, GameTime.getGameTimeMS());
  for (const hero of services.GameMapManager.CurMapManager?.getAllHeroUnitList() ?? []) taken.addHero(hero);
  for (const enemy of enemies) taken.addEnemy(enemy);
  return taken;
}
function closeBatch(recording: Recording): BaseSyncBattleSnapshotData {
  const end = snapshot(recording.getSnapshotEnemies());
  recording.setEndSnapshot(end);
  return end;
}
function openBatch(recording: Recording, start: BaseSyncBattleSnapshotData): void {
  recording.addNewBatch();
  recording.setStartSnapshot(start);
  for (const unit of recording.getInCombatStateBossUnitAry()) recording.insertBossSnapshot(unit, false);
}
