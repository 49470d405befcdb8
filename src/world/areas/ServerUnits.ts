import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import type { BaseUnit } from '#map/contracts';
import type { MapObject } from '#map/tiles/MapObject';
import { isSpecialMaterial } from '#map/unitKinds';
import { pb } from '#protocol/pb';
import { ReviveTimerUnit } from '../revive/ReviveTimerUnit';
import type { WorldMapManager } from '../WorldMapManager';
import { MapAreaInfoReqTimingType } from './MapAreaInfoReqTimingType';
import type { WorldAreaData } from './WorldAreaData';
import type { WorldAreaManager } from './WorldAreaManager';
import type { WorldSrvCtrlUnitData } from './WorldSrvCtrlUnitData';

const { UNIT_CATEGORY_MONSTER: MONSTER, UNIT_CATEGORY_MATERIAL: MATERIAL } = pb.UNIT_CATEGORY;
/** A revive timer rises from the ground if the monster died less than this many seconds ago. Otherwise it fades in. */
const FRESH_DEATH_SECONDS = 5;

const logger = new Logger('WorldMapManager');

type Death = Pick<pb.RichStruckDownInfo, 'AreaID' | 'PointID' | 'DeathTime'>;

/** Adds the units to the map that the server has placed: random monsters, materials, and timers for the return of bosses. */
export class ServerUnits {
  private readonly world: WorldMapManager;
  private readonly areas: WorldAreaManager;
  /** Units that were killed or gathered since the login. The server may still list them until it has received the report. */
  private readonly removedUnits = new Set<string>();

  constructor(world: WorldMapManager, areas: WorldAreaManager) {
    this.world = world;
    this.areas = areas;
  }

  markRemoved(category: pb.UNIT_CATEGORY, unitID: number, guid: number): void {
    this.removedUnits.add(this.keyOf(category, unitID, guid));
  }
  private keyOf(category: pb.UNIT_CATEGORY, unitID: number, guid: number): string {
    return `${this.world.MapID}_${category}_${unitID}_${guid}`;
  }

  /** The area's records. Logs a warning if there are none. */
  areaOf(areaID: number): WorldAreaData | undefined {
    const area = this.areas.getAreaData(areaID);
    if (!area) logger.warn("can't find area data:", areaID);
    return area;
  }
  /**
   * Creates the unit for a record and shows it. In an area that isn't loaded, the record waits until the area is. `about` is logged if the
   * unit can't be created. `prepare` is called before the unit is added to the view.
   */
  spawn(record: BaseUnitSaveData, about: readonly unknown[], prepare?: (unit: BaseUnit) => void): BaseUnit | undefined {
    const { world } = this;
    if (!world.isAreaLoaded(record.AreaID)) return undefined;
    const unit = world.UnitManager.initAreaUnit(record, world);
    if (!unit) {
      logger.error(...about);
      return undefined;
    }
    if (!unit.node) unit.createNode?.();
    prepare?.(unit);
    world.MapView?.addUnit(unit);
    return unit;
  }
  private unitOf({ AreaID, Category, IndexID }: BaseUnitSaveData): BaseUnit | undefined {
    return this.world.getAreaUnitAry(AreaID, Category)?.find(unit => unit.IndexID === IndexID);
  }
  private removeUnitOf(record: BaseUnitSaveData): void {
    const unit = this.unitOf(record);
    if (unit) this.world.removeUnitAtAll(unit);
  }
  private remove(record: BaseUnitSaveData): void {
    this.removeUnitOf(record);
    this.areas.getAreaData(record.AreaID)?.removeRecord(record);
  }

  // --- random units

  /** Adds and removes random units, so that the area has exactly those that the server lists. */
  refreshRandomUnit(areaID: number): void {
    const objects = this.world.MapView?.getAreaRandomUnitObject(areaID);
    const area = this.areas.getAreaData(areaID);
    if (!objects || !area) return;
    const kept = new Set<BaseUnitSaveData>();
    for (const category of [MONSTER, MATERIAL])
      for (const unitData of this.areas.getRandomUnitDataAry(areaID, category))
        for (const { PointID, UnitGUIDs } of unitData.getUnitPointInfoAry(areaID)) {
          const object = objects.get(PointID);
          const left = UnitGUIDs.filter(guid => !this.removedUnits.has(this.keyOf(category, unitData.UnitID, guid)));
          // At a point with several materials, gathering one uses up the point.
          if (!object || (category === MATERIAL && left.length < UnitGUIDs.length)) continue;
          for (const guid of left) kept.add(this.place(area, category, unitData, { ...object, areaPointID: PointID }, guid));
        }
    for (const record of [...area.randomUnitAry].reverse()) if (!kept.has(record)) this.remove(record);
  }
  private place(
    area: WorldAreaData,
    category: pb.UNIT_CATEGORY,
    unitData: WorldSrvCtrlUnitData,
    point: MapObject,
    guid: number,
  ): BaseUnitSaveData {
    const { world } = this;
    const { UnitID, ExpireTime } = unitData;
    const isHere = (one: BaseUnitSaveData | BaseUnit): boolean => one.UnitID === UnitID && one.AreaPointID === point.areaPointID;
    const known = area.randomUnitAry.find(record => isHere(record) && record.Guid === guid);
    if (known) {
      known.ExpireTime = ExpireTime;
      const unit = this.unitOf(known);
      if (isSpecialMaterial(unit) && unit.node) unit.getUnitAi()?.tryStartRespawnTimer(true);
      else if (unit?.isMonster()) unit.updateExpireTime(ExpireTime);
      return known;
    }
    if (category === MATERIAL)
      for (const depleted of world.getAreaAryUnitAry([area.AreaID], MATERIAL))
        if (isHere(depleted) && depleted.isDeathState()) world.removeUnitAtAll(depleted);
    const row = category === MONSTER ? world.getMonsterAttrConfig(UnitID) : world.getMaterialAttrConfig(UnitID);
    const record = area.addRandomUnit(category, { ...point, unitID: UnitID, unitType: row?.UnitType }, ExpireTime, guid);
    this.spawn(record, ['unit is null, unitCategory:', category, 'tmxObject:', point]);
    return record;
  }
  tryRemoveExpiredRandomUnit(areaIDs: readonly number[]): void {
    const records = areaIDs.flatMap(areaID => this.areas.getAreaData(areaID)?.randomUnitAry ?? []);
    for (const record of records.reverse()) if (record.ExpireTime > 0 && GameTime.getGameTime() >= record.ExpireTime) this.remove(record);
  }

  // --- revive timers

  /** Adds a timer at each point where the monster has died. An existing timer only gets the new end. */
  refreshReviveTimerUnit(UnitID: number, deaths: readonly Death[], respawnTime: number, isServerPoint: boolean): void {
    const row = this.world.getMonsterAttrConfig(UnitID);
    const now = GameTime.getGameTime();
    if (respawnTime <= now || !row?.IsSrvRefresh || !row.IsShowReviveTime) return;
    for (const { AreaID, PointID, DeathTime } of deaths) {
      const area = this.areas.getAreaData(AreaID);
      const known = area?.infoDisplayUnitAry.find(record => record.AreaPointID === PointID && record.UnitID === UnitID);
      if (known) {
        known.ExpireTime = respawnTime;
        const timer = this.unitOf(known);
        if (timer instanceof ReviveTimerUnit && timer.node) timer.updateDisplay();
        continue;
      }
      const object = this.world.getTileObjectByName(UnitObjectPointPrefix[isServerPoint ? 'Server' : 'Monster'] + PointID);
      if (!area || !object) continue;
      const type = pb.INFO_DISPLAY_UNIT_TYPE.INFO_DISPLAY_UNIT_TYPE_REVIVE_TIMER;
      const record = area.addInfoDisplayUnit(type, { UnitID, AreaID, AreaPointID: PointID, object }, respawnTime, this.onTimerEnd);
      const isFresh = now - (DeathTime[0] ?? now) < FRESH_DEATH_SECONDS;
      const about = ['unit is null, unitCategory:', record.Category];
      this.spawn(record, about, timer => isFresh && timer instanceof ReviveTimerUnit && timer.setPlayAppearAnimation());
    }
  }
  private readonly onTimerEnd = (record: BaseUnitSaveData): void => {
    const area = this.areas.getAreaData(record.AreaID);
    if (!area) return;
    this.removeUnitOf(record);
    area.removeInfoDisplayUnitByIndex(record.IndexID);
    this.areas.tryReqMapAreaInfo(MapAreaInfoReqTimingType.BOSS_REFRESH);
  };
}
