import type { Point } from '#engine/node';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { MapObject } from '../tiles/MapObject';

/** A row of a table, joined with the object of the map that it names. */
interface Placed {
  readonly AreaID: number;
  readonly AreaPointID: number;
  readonly object?: MapObject;
}
export interface UnitPlacement extends Placed {
  readonly UnitID: number;
}
/** A placement with its number of units: fixed in the modes, drawn from `Min` up to below `Max` in the world. */
export type AreaUnitConfig = UnitPlacement &
  ({ readonly Count: number } | { readonly CountRange: { readonly Min: number; readonly Max: number } | null });
export interface EnemyHeroPlacement extends Placed {
  readonly PosIndex: number;
}

/** Where a unit belongs. The record stays with its area while units are made from it, killed and released. */
export class BaseUnitSaveData {
  /** The index of the unit, given by the factory to the first one and kept for the later ones. */
  IndexID = 0;
  Category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_INIT;
  UnitID = 0;
  UnitType = 0;
  readonly MapID: number;
  readonly MapType: pb.MAP_TYPE;
  AreaID = 0;
  AreaPointID = 0;
  /** Game time in seconds; -1 for a unit that never died. */
  DeathTime = -1;
  readonly Pos: Point = { x: 0, y: 0 };
  FlipX = false;
  FlipY = false;
  /** An enemy hero's place in the opponent's line-up, from 1. */
  PosIndex = 0;
  /** The server's id of a unit that it placed. */
  Guid = 0;
  /** Game time at which the unit goes or its countdown ends; 0 for never. */
  ExpireTime = 0;
  ExpiredCallback: ((record: BaseUnitSaveData) => void) | null = null;
  private object: MapObject | null = null;

  constructor(mapID: number, mapType: pb.MAP_TYPE) {
    this.MapID = mapID;
    this.MapType = mapType;
  }

  initWithConfig(category: pb.UNIT_CATEGORY, row: UnitPlacement): void {
    this.UnitID = row.UnitID;
    this.place(category, row);
  }
  initWithTiledObject(category: pb.UNIT_CATEGORY, object: MapObject): void {
    this.UnitID = object.unitID ?? 0;
    this.UnitType = object.unitType ?? 0;
    this.FlipX = !!object.flipX;
    this.FlipY = !!object.flipY;
    this.place(category, { AreaID: object.areaID, AreaPointID: object.areaPointID ?? 0, object });
  }
  initWithEnemyHeroPosConfig(row: EnemyHeroPlacement): void {
    this.PosIndex = row.PosIndex;
    this.initEnemyHeroWithUnitAreaConfig({ ...row, UnitID: 0 });
  }
  initEnemyHeroWithUnitAreaConfig(row: UnitPlacement): void {
    this.UnitType = pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_HERO;
    this.initWithConfig(pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, row);
  }
  private place(category: pb.UNIT_CATEGORY, { AreaID, AreaPointID, object }: Placed): void {
    this.Category = category;
    this.AreaID = AreaID;
    this.AreaPointID = AreaPointID;
    this.object = object ?? null;
    this.initPos();
  }

  /** Puts the unit at its object. If the object is an area, each call draws another point. */
  initPos(): void {
    const point = this.object && services.GameMapManager.CurMapView?.tiledObjectToLocalPos(this.object);
    if (point) this.setPos(point.x, point.y);
  }
  setPos(x: number, y: number): void {
    this.Pos.x = x;
    this.Pos.y = y;
  }

  saveMonsterData(deathTime?: number): void {
    if (deathTime) this.DeathTime = deathTime;
  }
  saveMaterialData(deathTime?: number): void {
    this.saveMonsterData(deathTime);
  }
  setExpiredCallback(callback: (record: BaseUnitSaveData) => void): void {
    this.ExpiredCallback = callback;
  }

  getResInterval(): number {
    return this.object?.resInterval || 0.1;
  }
  getResCount(): number {
    return this.object?.resCount || 1;
  }
}
