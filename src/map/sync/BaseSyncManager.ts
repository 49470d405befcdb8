import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import type { BaseUnit, BattleResult, BattleUnit, GatherResult } from '../contracts';
import type { BattleAction } from './BaseSyncBattleBatchData';
import { BaseSyncBattleData, type StatisticsRules } from './BaseSyncBattleData';
import { BattleCheck } from './BattleCheck';

const isChampion = (unit: BaseUnit): boolean => unit.isBoss() || unit.isEnemyHero();

/** Collects data about a map's battles for the server: statistics for other requests, and reports for the battle check. */
export class BaseSyncManager implements StatisticsRules {
  protected _mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  protected _mapID = 0;
  private readonly check = new BattleCheck();
  private statistics = new BaseSyncBattleData();
  /** Statistics of events since the last request. They are used once that request has succeeded. */
  private nextStatistics = new BaseSyncBattleData();
  private isInFlight = false;
  private isDelivered = true;
  /** Game time of the first hit on each boss, in seconds, by unit id. */
  private readonly firstHits = new Map<number, number>();

  onInit(mapType: pb.MAP_TYPE, mapID: number): void {
    if (!(mapType > 0 && mapID > 0)) return;
    this._mapType = this.check.mapType = mapType;
    this._mapID = this.check.mapID = mapID;
    this.check.isOn =
      services.UnitConfigManager.getUnitConstConfig()?.BattleCheckSwitch === 1 &&
      !GameNetService.Instance.getIsAffectsHeroAttrReqTimedOut() &&
      (!GamePlatform.isByteDancePlatform() || services.GameMapManager.isBattleResultForceReport());
  }

  // --- events

  onPreReceiveBattleResult(result: BattleResult): void {
    this.check.beforeResult(result);
  }
  onReceiveBattleResult(result: BattleResult): void {
    const target = result.TargetUnit;
    if (target?.isBoss() && !this.firstHits.has(target.UnitID)) this.firstHits.set(target.UnitID, GameTime.getGameTime());
    (this.isDelivered ? this.statistics : this.nextStatistics).onReceiveBattleResult(result, this);
    this.check.afterResult(result);
  }
  onReceiveGatherResult(_result: GatherResult): void {}
  onTriggerBattleAction(...action: BattleAction): void {
    this.check.onAction(...action);
  }
  onResetUnitAttribute(unit: BattleUnit): void {
    this.check.onReset(unit);
  }
  onAttrChange(_unit: BaseUnit, _type: pb.ATTR_TYPE): void {}

  // --- statistics

  get syncBattleData(): BaseSyncBattleData {
    return this.statistics;
  }
  isNeedRecord({ SourceUnit: source, TargetUnit: target }: BattleResult): boolean {
    if (!source || !target) return false;
    if (source.isEnemyHero() && target.isEnemyHero()) return true;
    return (isChampion(source) && target.isHero()) || (source.isHero() && (isChampion(target) || target.isHero()));
  }
  /**
   * Returns the game time of the first hit on a boss, in seconds, or 0. Reading it also deletes it, except on the world map, which reads it
   * twice.
   */
  getBossHittingStartTimeStamp(unitID: number): number {
    const time = this.firstHits.get(unitID) ?? 0;
    if (this._mapType !== pb.MAP_TYPE.MAP_TYPE_WORLD) this.deleteBossHittingStartTimeStamp(unitID);
    return time;
  }
  deleteBossHittingStartTimeStamp(unitID: number): void {
    this.firstHits.delete(unitID);
  }

  /**
   * Returns the statistics for a request's `SyncBattleInfoBuf`. Call `completeSyncBattleInfo` after the reply. Undefined if another such
   * request is running or there is nothing to report.
   */
  getSyncBattleInfo(): Uint8Array | undefined {
    if (this.isInFlight || this.statistics.isHeroAndEnemyEmpty()) return undefined;
    this.isInFlight = true;
    this.isDelivered = false;
    return this.statistics.toBuffer();
  }
  /** Ends the request. If it failed, the next one gets the same statistics. */
  completeSyncBattleInfo(ok: boolean): void {
    if (!this.isInFlight) return;
    this.isInFlight = false;
    if (!ok) return;
    this.isDelivered = true;
    this.statistics = this.nextStatistics;
    this.nextStatistics = new BaseSyncBattleData();
  }
  /** Ends the request, but keeps the statistics, so that the next request includes them again. */
  completeSyncBattleInfoNoCache(): void {
    if (!this.isInFlight) return;
    this.isInFlight = false;
    this.isDelivered = true;
  }

  // --- the battle check

  setIsCombineBatchData(combine: boolean): void {
    this.check.isCombining = combine;
  }
  /** Sends one report. With `includeUnfinished`, it also includes fights that aren't over. */
  syncBattleResultOnSettlement(includeUnfinished = false, enemyRoleID = ''): void {
    this.check.settle(includeUnfinished, enemyRoleID);
  }
  /** Excludes the battles recorded so far from the check, since heroes were changed. */
  markBattleResultDirty(): void {
    this.check.markDirty();
  }
  onAffectHeroAttrReqSend(): void {
    this.markBattleResultDirty();
  }
  onHeroSrvAttrChange(): void {
    this.markBattleResultDirty();
  }
  /** Disables the battle check until the map is left. */
  doNotCheckBattleResult(): void {
    this.check.isOn = false;
    this.check.discardAll();
  }
  handleCleanOnUnloadMap(): void {
    this.check.discardAll();
  }
}
