import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { Point } from '#engine/node';
import { nameClass } from '#framework/base/classNames';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import { BaseMapView } from '#map/BaseMapView';
import type { BaseUnit, MonsterUnit } from '#map/contracts';
import { entryOf } from '#map/lists';
import { WorldTileMapPath } from '#map/MapConst';
import type { MapObject } from '#map/tiles/MapObject';
import type { pb } from '#protocol/pb';
import { MapAreaInfoReqTimingType } from './areas/MapAreaInfoReqTimingType';
import { ChestGuide } from './ChestGuide';
import type { WorldMapManager } from './WorldMapManager';

/** The borders between the eight directions, in degrees. Direction 3 lies on both sides of 180°. */
const sectorEnds = [-158, -113, -68, -23, 23, 68, 113, 158];

/** Converts an angle to one of eight directions. 0 is up and to the right, the others follow counter-clockwise. */
export const directionOf = (degrees: number): number => (degrees === -180 ? 0 : (3 + sectorEnds.filter(end => degrees > end).length) % 8);

/** The view of a world map. Holds the map's points for chests and for units placed by the server, and guides the player to chests. */
export class WorldMapView extends BaseMapView {
  declare protected _mapManager: WorldMapManager | null;
  private chests: ChestGuide | null = null;
  /** The points for units placed by the server, by area and number. */
  private readonly serverPoints = new Map<number, Map<number, MapObject>>();

  override getTiledMapResPath(): string {
    return WorldTileMapPath + this._mapID;
  }
  override async LoadMapView(mapID: number): Promise<void> {
    await super.LoadMapView(mapID);
    const { Chest, Server } = UnitObjectPointPrefix;
    const chestPoints = new Map<number, MapObject[]>();
    for (const object of this.tiledMapView.otherObjctGroup) {
      const { pointID = '', tilePosX, tilePosY, areaID } = object;
      if (pointID.startsWith(Chest)) entryOf(chestPoints, this.getMapPlaceIDWithTilePos(tilePosX, tilePosY), () => []).push(object);
      if (pointID.startsWith(Server))
        entryOf(this.serverPoints, areaID, () => new Map()).set(Number.parseInt(pointID.slice(Server.length), 10), object);
    }
    if (this._mapManager) this.chests = new ChestGuide(this._mapManager, this, chestPoints);
  }
  override update(dt: number): void {
    super.update(dt);
    this.chests?.update();
  }
  override onDestroy(): void {
    this.chests?.hideArrow();
    this.chests = null;
    super.onDestroy();
  }

  /** The area's points for units placed by the server, by number. */
  getAreaRandomUnitObject(areaID: number): ReadonlyMap<number, MapObject> | undefined {
    return this.serverPoints.get(areaID);
  }
  protected override _loadNewArea(areaID: number): void {
    super._loadNewArea(areaID);
    this.chests?.onAreaEntered(areaID);
    this._mapManager?.tryReqMapAreaInfo(MapAreaInfoReqTimingType.LOAD_NEW_AREA);
  }

  // --- chests

  override addUnit(unit: BaseUnit): void {
    this.chests?.track(unit);
    super.addUnit(unit);
  }
  override removeUnit(unit: BaseUnit): void {
    this.chests?.untrack(unit);
    super.removeUnit(unit);
  }
  async onMapPlaceChanged(place: BasePlaceData | undefined): Promise<void> {
    await this.chests?.onPlaceChanged(place);
  }
  async tryShowChest(): Promise<void> {
    await this.chests?.tryShowChest();
  }
  hideChestHint(): void {
    this.chests?.hideArrow();
  }
  clearShownHintChest(): void {
    this.chests?.hinted.clear();
  }
  hasMonsterChest(monsterUnitID: number): boolean {
    return this.chests?.monsterChests.has(monsterUnitID) ?? false;
  }

  // --- for the tutorial

  /** The monsters with this unit id at one point of the map. */
  getMonsterUnitWithNoviceCfg(unitID: number, pointID: number): MonsterUnit[] {
    const monsters = this.getUnitList().filter(unit => unit.isMonster());
    return monsters.filter(({ UnitID, AreaPointID }) => UnitID === unitID && AreaPointID === pointID);
  }
  /** Returns the direction of the arrow to a building, or 0 if the building isn't on the map. */
  getArrowDirByBuildType(type: pb.FUNCTION_BUILDING_TYPE): number {
    return directionOf(this.angleTo(this.getFunctionBuildingPos(type)) ?? -180);
  }
  /** Returns the direction of the arrow to a named point, or 0 if the map doesn't have the point. */
  getArrowDirByUnitPoint(name: string): number {
    return directionOf(this.angleTo(this.getTileObjectPosByName(name)) ?? -180);
  }
  /** The angle from the team to the target in degrees. 0 is to the right. */
  angleTo(target: Readonly<Point> | undefined): number | undefined {
    const team = this.getTeamUnitPos();
    return target && team && (Math.atan2(target.y - team.y, target.x - team.x) * 180) / Math.PI;
  }
}
nameClass('WorldMapView', WorldMapView);
