import type { Point } from '#engine/node';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { MapObject } from '../tiles/MapObject';

/** A table row together with the map object that it names. */
interface Placed {
  readonly AreaID: number;
  readonly AreaPointID: number;
  readonly object?: MapObject;
}
export interface UnitPlacement extends Placed {
  readonly UnitID: number;
}
/** A placement and its number of units. Modes use a fixed number; the world map uses a random one from `Min` to below `Max`. */
export type AreaUnitConfig = UnitPlacement &
  ({ readonly Count: number } | { readonly CountRange: { readonly Min: number; readonly Max: number } | null });
export interface EnemyHeroPlacement extends Placed {
  readonly PosIndex: number;
}

/** Position and state of a placed unit. The record remains when the unit dies or is released, so that it can be created again. */
export class BaseUnitSaveData {
  /** Unique id of the unit. It is assigned once and reused when the unit is created again. */
  IndexID = 0;
  Category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_INIT;
  UnitID = 0;
  UnitType = 0;
  readonly MapID: number;
  readonly MapType: pb.MAP_TYPE;
  AreaID = 0;
  AreaPointID = 0;
  /** Time of death in seconds of game time; −1 if the unit has never died. */
  DeathTime = -1;
  readonly Pos: Point = { x: 0, y: 0 };
  /** Mirrors the picture vertically. */
  FlipX = false;
  /** Mirrors the picture horizontally. */
  FlipY = false;
  /** Position of an enemy hero in the opponent's line-up, from 1. */
  PosIndex = 0;
  /** The server's id, if the server has placed the unit. */
  Guid = 0;
  /** Game time at which the unit disappears or its countdown ends; 0 for never. */
  ExpireTime = 0;
  /** Called when a countdown on the map has reached `ExpireTime`. */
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

  /** Sets the position from the map object. If the object is an area, each call chooses a random point in it. */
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

  /** Seconds per frame, for an animated static picture. */
  getResInterval(): number {
    return this.object?.resInterval || 0.1;
  }
  /** Number of frames of a static picture. */
  getResCount(): number {
    return this.object?.resCount || 1;
  }
}
