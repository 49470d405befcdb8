import { DirectorEvent, director } from '#engine/director';
import { application } from '#engine/host/application';
import { ConfigModule } from '#framework/config/ConfigModule';
import { WorldSyncStatus } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import { PropDataFactory } from '#items/records/PropDataFactory';
import { RewardManager } from '#items/rewards/RewardManager';
import type { BaseUnit, BattleResult, GatherResult, MaterialUnit, MonsterUnit } from '#map/contracts';
import { entryOf } from '#map/lists';
import { BaseSyncManager } from '#map/sync/BaseSyncManager';
import { GameMapSyncPoolMgr } from '#map/sync/GameMapSyncPoolMgr';
import { GameNetService } from '#net/GameNetService';
import type { WorldSynchronisation } from '#net/worldSync';
import { NativeReporter } from '#platform/analytics/NativeReporter';
import { pb } from '#protocol/pb';
import type { WorldMapManager } from '../WorldMapManager';
import { WorldSyncStruckDownData } from './WorldSyncStruckDownData';

/** Milliseconds of real time between two regular reports. */
const SYNC_INTERVAL = 15_000;

/** Kills by unit id. */
export type StruckDownRecords = Map<number, WorldSyncStruckDownData>;

const keyOf = ({ Category, UnitID }: BaseUnit): string => `${Category}_${UnitID}`;

/**
 * Reports kills on world maps to the server. The client settles them itself and books their drops at once. Reports are sent regularly,
 * after a valuable kill, before requests that depend on them, and when the game is hidden, since phones end hidden pages. Created at login;
 * also works while another map is shown.
 */
export class WorldSyncManager extends BaseSyncManager implements WorldSynchronisation {
  private map: WorldMapManager | null = null;
  private syncIndex = 0;
  private timer: ReturnType<typeof setInterval> | undefined;
  private isSyncing = false;
  private hasSucceeded = false;
  /** True after a reward that allows a new level, until the server has replied to a request for the team's level. */
  private isLevelDue = false;
  private sendsStatistics = false;
  private readonly pending: StruckDownRecords = new Map();
  /** Kills made while a report is being sent. */
  private readonly meanwhile: StruckDownRecords = new Map();
  /** The number of kills since the login, by category and unit id. */
  private readonly struckCounts = new Map<string, number>();

  constructor() {
    super();
    this.resetSyncTimer();
    director.on(DirectorEvent.Hide, this.syncIfUrgent, this);
  }
  override onInit(mapType: pb.MAP_TYPE, mapID: number): void {
    super.onInit(mapType, mapID);
    this.sendsStatistics = ConfigModule.getConfigObj('ClientConstConfig')?.IsSyncWorldBattleInfo === 1;
  }
  setMapManager(map: WorldMapManager): void {
    this.map = map;
  }

  // --- kills

  override onReceiveBattleResult(result: BattleResult): void {
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    if (!result.IsStruckDown || !target?.isMonster()) return;
    if (result.Unit && !target.isSummonMonster()) {
      const firstHitTime = this.getBossHittingStartTimeStamp(target.UnitID);
      this.deleteBossHittingStartTimeStamp(target.UnitID);
      this.record(target, firstHitTime);
    }
    if (target.isBoss()) NativeReporter.Instance.killBoss(target.UnitID);
  }
  override onReceiveGatherResult({ IsStruckDown, Unit, TargetUnit: target }: GatherResult): void {
    if (IsStruckDown && Unit && target?.isMaterial() && !(target.isServerControlled() && target.isExpired())) this.record(target, 0);
  }
  getStruckCount(unit: BaseUnit): number {
    return this.struckCounts.get(keyOf(unit)) ?? 0;
  }

  private record(unit: MonsterUnit | MaterialUnit, firstHitTime: number): void {
    const count = this.getStruckCount(unit) + 1;
    this.struckCounts.set(keyOf(unit), count);
    const sums = summed(unit.Attribute.getFinalLootPropDataList() ?? []);
    const drops = sums.filter(drop => drop.getPropCount() > 0);
    recordOf(this.isSyncing ? this.meanwhile : this.pending, unit.UnitID, unit.Category).addWorldStruck(unit, firstHitTime, count, drops);
    for (const drop of drops) RewardManager.Instance.updateUnSyncProp(drop);
    for (const sum of sums) PropDataFactory.Instance.recycleCachePropData(sum);
    this.syncIfUrgent();
    this.map?.onStruckDownUnit(unit, count);
  }

  // --- reports

  getSyncStatus(): WorldSyncStatus {
    if (this.isSyncing) return WorldSyncStatus.SYNCING;
    return this.pending.size ? WorldSyncStatus.ENABLE : WorldSyncStatus.NULL;
  }
  isSyncingWorld(): boolean {
    return this.isSyncing;
  }
  isLastSyncSuccess(): boolean {
    return this.hasSucceeded;
  }
  hasUnreportedDrops(): boolean {
    return [...(this.isSyncing ? this.meanwhile : this.pending).values()].some(record => record.PropMap.size);
  }
  resetSyncTimer(): void {
    clearInterval(this.timer);
    this.timer = setInterval(() => {
      void this.sync();
      this.requestDueLevel();
    }, SYNC_INTERVAL);
  }

  private syncIfUrgent(): void {
    if (application.isHidden || [...this.pending.values()].some(record => record.isUrgent)) void this.sync();
  }
  private async sync(): Promise<void> {
    const request = this.getSyncWorldInfoReq();
    if (!request) return;
    const reply = await GameNetService.Instance.sendMsg(request);
    this.completeSyncWorldInfo(request, reply, reply?.Head?.Code === 0);
  }

  /**
   * Creates the request that reports all kills so far. The caller must call `completeSyncWorldInfo` after the reply. Null if a report is
   * already running or there is nothing to report.
   */
  getSyncWorldInfoReq(): pb.SyncWorldInfoReq | null {
    if (this.getSyncStatus() !== WorldSyncStatus.ENABLE) return null;
    this.isSyncing = true;
    this.hasSucceeded = false;
    const pool = GameMapSyncPoolMgr.Instance;
    const info = Object.assign(pool.getSyncWorldInfo(), { SyncIndex: ++this.syncIndex, MapID: this._mapID });
    const statistics = this.sendsStatistics && this.getSyncBattleInfo();
    if (statistics) info.SyncBattleInfoBuf = statistics;
    for (const record of this.pending.values()) info.SyncStruckDownInfos.push(record.getSyncStruckDownInfo());
    return Object.assign(pool.getSyncWorldInfoReq(), { SyncWorldInfo: info });
  }

  completeSyncWorldInfo(request: pb.SyncWorldInfoReq, reply: pb.SyncWorldInfoRsp | null, ok: boolean): void {
    GameMapSyncPoolMgr.Instance.recycleSyncWorldInfoReq(request);
    if (!this.isSyncing) return;
    this.map?.onCompleteWorldSync(ok, this.pending);
    this.completeSyncBattleInfo(ok);
    this.hasSucceeded = ok;
    const isRefusedForGood = reply?.Head?.Code === pb.ERR_CODE.ERR_CODE_SYNC_WORLD_DATA_INVALID_TO_CLEAR;
    if (isRefusedForGood) RewardManager.Instance.resetWorldSyncInfo(this.pending);
    if (ok || isRefusedForGood) this.pending.clear();
    for (const record of this.meanwhile.values()) recordOf(this.pending, record.UnitID, record.UnitCategory).mergeStruckDownData(record);
    this.meanwhile.clear();
    this.isSyncing = false;
    // After a failure, the next tick, kill or flush tries again. An immediate retry would loop endlessly on a closed socket.
    if (!ok || !reply) return;
    this.applyReply(reply);
    this.syncIfUrgent();
  }
  private applyReply({ TeamLevel, ChangeSoftInfo, Rewards }: pb.SyncWorldInfoRsp): void {
    if (TeamLevel) services.TeamModule.syncTeamLevel(TeamLevel);
    this.map?.updateSoftCtrlInfo(ChangeSoftInfo);
    void RewardManager.Instance.updateWorldSyncReward(Rewards);
  }

  // --- the team's level

  /** Requests the team's level if its experience allows a new one. Call this after a reward with experience is booked. */
  requestTeamLevel(): void {
    this.isLevelDue ||= services.TeamModule.Data.isCanLevelUp();
    this.requestDueLevel();
  }
  /**
   * Sends an empty report, since only replies to reports contain the team's level. It runs beside the reports of kills, so that no request
   * waits for it. On other maps it is put off until the return: the new level would be shown over the fight's result.
   */
  requestDueLevel(): void {
    const net = GameNetService.Instance;
    if (!this.isLevelDue || !this.map?.MapView || !net.isOpen()) return;
    const request = new pb.SyncWorldInfoReq({ SyncWorldInfo: { SyncIndex: ++this.syncIndex, MapID: this._mapID } });
    net.sendMsgCallback(request, undefined, (_ok, reply) => {
      if (!reply) return;
      this.isLevelDue = false;
      // A late reply may be older than the last report's.
      const isOutdated = reply.TeamLevel && reply.TeamLevel < services.TeamModule.Data.TeamLevel.Value;
      if (reply.Head?.Code === 0 && !isOutdated) this.applyReply(reply);
    });
  }
}

const recordOf = (records: StruckDownRecords, unitID: number, category: pb.UNIT_CATEGORY): WorldSyncStruckDownData =>
  entryOf(records, unitID, () => new WorldSyncStruckDownData(unitID, category));

/** Sums up the loot by prop, in pooled records. Bonuses and reductions are separate entries in the loot. */
function summed(loot: readonly BasePropData[]): BasePropData[] {
  const sums: BasePropData[] = [];
  for (const prop of loot) {
    if (!prop.getPropID()) continue;
    const known = sums.find(sum => sum.isSamePropData(prop));
    const sum = known ?? PropDataFactory.Instance.getCachePropData();
    sum.cloneWithPropData(prop, prop.getPropCount() + (known?.getPropCount() ?? 0));
    if (!known) sums.push(sum);
  }
  return sums;
}
