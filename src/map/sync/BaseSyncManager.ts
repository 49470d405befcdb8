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

/** What a map keeps of its battles for the server: statistics that travel with other requests, and the reports of the battle check. */
export class BaseSyncManager implements StatisticsRules {
  protected _mapType: pb.MAP_TYPE = pb.MAP_TYPE.MAP_TYPE_INIT;
  protected _mapID = 0;
  private readonly check = new BattleCheck();
  private statistics = new BaseSyncBattleData();
  /** Collects what happens while the statistics are on their way, or have failed to arrive. */
  private later = new BaseSyncBattleData();
  private isInFlight = false;
  private isDelivered = true;
  /** When each boss was first hit, in game seconds, by unit id. */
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

  // --- what happens

  onPreReceiveBattleResult(result: BattleResult): void {
    this.check.beforeResult(result);
  }
  onReceiveBattleResult(result: BattleResult): void {
    const target = result.TargetUnit;
    if (target?.isBoss() && !this.firstHits.has(target.UnitID)) this.firstHits.set(target.UnitID, GameTime.getGameTime());
    (this.isDelivered ? this.statistics : this.later).onReceiveBattleResult(result, this);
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
   * When the boss was first hit, in game seconds, or 0. The time is forgotten once it was read, except on the world map, which reports it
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
   * The statistics for a request's `SyncBattleInfoBuf`; `completeSyncBattleInfo` must follow. Undefined while others are on their way, or
   * if nobody fought.
   */
  getSyncBattleInfo(): Uint8Array | undefined {
    if (this.isInFlight || this.statistics.isHeroAndEnemyEmpty()) return undefined;
    this.isInFlight = true;
    this.isDelivered = false;
    return this.statistics.toBuffer();
  }
  /** After a failure the same statistics are given again. */
  completeSyncBattleInfo(ok: boolean): void {
    if (!this.isInFlight) return;
    this.isInFlight = false;
    if (!ok) return;
    this.isDelivered = true;
    this.statistics = this.later;
    this.later = new BaseSyncBattleData();
  }
  /** Ends the request like `completeSyncBattleInfo`, but what was sent goes on adding up. */
  completeSyncBattleInfoNoCache(): void {
    if (!this.isInFlight) return;
    this.isInFlight = false;
    this.isDelivered = true;
  }

  // --- the battle check

  setIsCombineBatchData(combine: boolean): void {
    this.check.isCombining = combine;
  }
  /** Sends one report. With `withLiving`, the fights that are still going on are reported, too. */
  syncBattleResultOnSettlement(withLiving = false, enemyRoleID = ''): void {
    this.check.settle(withLiving, enemyRoleID);
  }
  markBattleResultDirty(): void {
    this.check.markDirty();
  }
  onAffectHeroAttrReqSend(): void {
    this.markBattleResultDirty();
  }
  onHeroSrvAttrChange(): void {
    this.markBattleResultDirty();
  }
  /** Switches the battle check off for the rest of this map. */
  doNotCheckBattleResult(): void {
    this.check.isOn = false;
    this.check.discardAll();
  }
  handleCleanOnUnloadMap(): void {
    this.check.discardAll();
  }
}
