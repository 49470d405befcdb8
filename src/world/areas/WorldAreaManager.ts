import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { BaseAreaManager } from '#map/areas/BaseAreaManager';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { isEliteOrBoss, isServerControlled } from '#map/sync/BaseSyncStruckDownData';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import type { WorldMapManager } from '../WorldMapManager';
import { MapAreaInfoReqTimingType as Timing } from './MapAreaInfoReqTimingType';
import { WorldAreaData } from './WorldAreaData';
import { WorldPoolMgr } from './WorldPoolMgr';
import type { WorldSrvCtrlUnitData } from './WorldSrvCtrlUnitData';
import type { WorldUnitSavedData } from './WorldUnitSavedData';

const { UNIT_CATEGORY_MONSTER: MONSTER, UNIT_CATEGORY_MATERIAL: MATERIAL } = pb.UNIT_CATEGORY;
/** The death time of a monster whose return the server hasn't announced yet. It stays dead. */
const UNTIL_ANNOUNCED = Number.MAX_VALUE;
/** Seconds before the next request for the same area. */
const REQUEST_GAP = 10;
const DEFAULT_KILL_LIMIT_GAP = 5;
const urgentTimings: readonly Timing[] = [Timing.LOAD_NEW_MAP, Timing.KILL_RANDOM_BOSS, Timing.BOSS_REFRESH];

/** The data of one visit to a map. A reply that comes after the visit is ignored. */
class Visit {
  asking: Timing = Timing.NONE;
  /** Game time of the last request for each area, in seconds. */
  readonly askedAt = new Map<number, number>();
  /** Areas in which the loot for some unit id is used up. */
  outOfLoot = new Set<number>();
  /** The server's data on units, by category and unit id. */
  readonly unitData = new Map<pb.UNIT_CATEGORY, Map<number, WorldSrvCtrlUnitData>>([
    [MONSTER, new Map()],
    [MATERIAL, new Map()],
  ]);
}

/** The areas of the current world map, with the server's data on their units. */
export class WorldAreaManager extends BaseAreaManager<WorldAreaData> {
  private readonly world: WorldMapManager;
  private visit = new Visit();

  constructor(world: WorldMapManager) {
    super();
    this.world = world;
  }

  protected override buildAreaData(areaID: number): WorldAreaData {
    const { world, _mapID: mapID } = this;
    const area = new WorldAreaData(this._mapType, mapID, areaID);
    area.onInitMonsterAreaData(world.getWorldMonsterUnitConfig(mapID, areaID));
    area.onInitMaterialAreaData(world.getWorldMaterialUnitConfig(mapID, areaID));
    area.onInitUnitAreaDataFromTileMap(world.getImageLayerObjects(mapID, areaID));
    for (const record of area.monsterDataMap) {
      const row = world.getMonsterAttrConfig(record.UnitID);
      if (row?.IsSrvRefresh && !isServerControlled(row) && isEliteOrBoss(row.UnitType)) record.DeathTime = this.deathTimeOf(record);
    }
    return area;
  }
  /** The death time with which the monster comes back at the time that the server has announced. */
  private deathTimeOf({ UnitID }: BaseUnitSaveData): number {
    const unitData = this.unitDataOf(MONSTER, UnitID);
    if (!unitData) return UNTIL_ANNOUNCED;
    return unitData.RespawnTime > GameTime.getGameTime()
      ? unitData.RespawnTime - (this.world.getMonsterAttrConfig(UnitID)?.RespawnCD ?? 0)
      : -1;
  }
  override clearAreaData(): void {
    for (const records of this.visit.unitData.values())
      for (const unitData of records.values()) WorldPoolMgr.Instance.recycleWorldSrvCtrlUnitData(unitData);
    this.visit = new Visit();
    super.clearAreaData();
  }

  // --- cached data

  private unitDataOf(category: pb.UNIT_CATEGORY, unitID: number): WorldSrvCtrlUnitData | undefined {
    return this.visit.unitData.get(category)?.get(unitID);
  }
  getSrvCtrlUnitLootData(category: pb.UNIT_CATEGORY, unitID: number, killIndex: number): readonly pb.DropLoot[] | undefined {
    return this.unitDataOf(category, unitID)?.getLoot(killIndex);
  }
  /** The units that the server has placed in the area, one record for each unit id. */
  getRandomUnitDataAry(areaID: number, category: pb.UNIT_CATEGORY): WorldSrvCtrlUnitData[] {
    return [...(this.visit.unitData.get(category)?.values() ?? [])].filter(
      unitData => unitData.isRandomUnit() && !unitData.isExpired() && unitData.getUnitPointInfoAry(areaID).length,
    );
  }
  isChestExist(chestID: number): boolean {
    return [...this._areaDataMap.values()].some(area => area.hasChest(chestID));
  }
  /** Returns the record of a chest. */
  getUnitSavedDataByIndex(indexID: number): WorldUnitSavedData | undefined {
    return [...this._areaDataMap.values()].map(area => area.getUnitSavedDataByIndex(indexID)).find(Boolean);
  }

  // --- requests

  /** Requests new loot if the kill has used the last one. `count` includes this kill. */
  onStruckDownUnit(areaID: number, unitID: number, category: pb.UNIT_CATEGORY, count: number): void {
    if (!this.unitDataOf(category, unitID)?.isReachMaxStruckIndex(count)) return;
    this.visit.outOfLoot.add(areaID);
    this.tryReqMapAreaInfo(Timing.KILL_LIMIT);
  }
  /** Requests the server's data for the areas that are due. While a request is running, further calls are ignored. */
  tryReqMapAreaInfo(timing: Timing): void {
    const { asking, askedAt, outOfLoot } = this.visit;
    if (asking !== Timing.NONE) return;
    const isForLoot = timing === Timing.KILL_LIMIT;
    const gap = isForLoot ? killLimitGap() : REQUEST_GAP;
    const isDue = (areaID: number): boolean => urgentTimings.includes(timing) || GameTime.getGameTime() - (askedAt.get(areaID) ?? 0) > gap;
    const areaIDs = [...new Set(isForLoot ? outOfLoot : this.getCurRelationAreaIDAry())].filter(isDue);
    if (areaIDs.length) void this._reqMapAreaInfo(areaIDs, timing);
  }

  private async _reqMapAreaInfo(areaIDs: number[], timing: Timing): Promise<void> {
    const { visit } = this;
    const request = this.requestFor(areaIDs);
    for (const areaID of areaIDs) visit.askedAt.set(areaID, GameTime.getGameTime());
    // Areas whose loot runs out during the request are collected in a new list.
    const served = timing === Timing.KILL_LIMIT ? visit.outOfLoot : null;
    if (served) visit.outOfLoot = new Set();
    visit.asking = timing;
    const reply = await GameNetService.Instance.sendReq(request);
    WorldPoolMgr.Instance.recycleWorldAreaInfoReq(request);
    if (visit !== this.visit) return;
    visit.asking = Timing.NONE;
    if (reply?.Head?.Code === 0) this.takeReply(reply.WorldUnitInfos, areaIDs);
    else if (served) visit.outOfLoot = new Set([...served, ...visit.outOfLoot]);
    this.world.tryRemoveExpiredRandomUnit(areaIDs);
  }
  private requestFor(AreaIDs: number[]): pb.GetWorldMapAreaInfoReq {
    const pool = WorldPoolMgr.Instance;
    const request = Object.assign(pool.getWorldMapAreaInfoReq(), { MapID: this._mapID, AreaIDs });
    const ask = (unitIDs: readonly number[], UnitCategory: pb.UNIT_CATEGORY): void => {
      for (const UnitID of unitIDs) request.Units.push(Object.assign(pool.getWorldUnitItem(), { UnitID, UnitCategory }));
    };
    for (const area of AreaIDs.flatMap(id => this.getAreaData(id) ?? [])) {
      ask(area.monsterUnitIDList, MONSTER);
      ask(area.materialUnitIDList, MATERIAL);
    }
    return request;
  }

  private takeReply(infos: readonly pb.WorldUnitInfo[], areaIDs: readonly number[]): void {
    const { world } = this;
    for (const info of infos) this.remember(info);
    for (const areaID of areaIDs) this.startRespawnTimers(areaID);
    for (const { UnitCategory, UnitID, BeforeStruckDownInfos, RespawnTime } of infos) {
      const row = UnitCategory === MONSTER ? world.getMonsterAttrConfig(UnitID) : undefined;
      if (isEliteOrBoss(row?.UnitType)) world.refreshReviveTimerUnit(UnitID, BeforeStruckDownInfos, RespawnTime, isServerControlled(row));
    }
    for (const areaID of areaIDs) world.refreshRandomUnit(areaID);
  }
  private remember(info: pb.WorldUnitInfo): void {
    const pool = WorldPoolMgr.Instance;
    const records = this.visit.unitData.get(info.UnitCategory);
    pool.recycleWorldSrvCtrlUnitData(records?.get(info.UnitID));
    records?.set(info.UnitID, pool.getWorldSrvCtrlUnitData().init(info, pool.getWorldSrvCtrlUnitPointData));
  }
  private startRespawnTimers(areaID: number): void {
    for (const record of this.getAreaData(areaID)?.monsterDataMap ?? []) {
      if (record.DeathTime !== UNTIL_ANNOUNCED) continue;
      record.DeathTime = this.deathTimeOf(record);
      if (record.DeathTime === UNTIL_ANNOUNCED) continue;
      const unit = this.world.getAreaUnitAry(areaID, MONSTER)?.find(({ IndexID }) => IndexID === record.IndexID);
      if (unit?.node && unit.isMonster()) unit.getUnitAi()?.tryStartRespawnTimer(true);
    }
  }
}

function killLimitGap(): number {
  return (ConfigModule.getConfigObj('ClientConstConfig')?.MonsterServerLootReqIntervalTime ?? 0) / 1000 || DEFAULT_KILL_LIMIT_GAP;
}
