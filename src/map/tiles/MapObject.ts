import type { TiledObject } from '#engine/tiled/mapData';

/** An object of a map file, with additional fields of the game. */
export interface MapObject extends TiledObject {
  /** Name of the object in the code. If the object has a width, the name stands for a random point inside. */
  pointID?: string;
  areaPointID?: number;
  /** Seconds per frame of an animated static picture. */
  resInterval?: number;
  /** Number of frames of a static picture. */
  resCount?: number;
  tilePosX: number;
  tilePosY: number;
  /** Id of the area at the object's position, or 0. */
  areaID: number;
  unitID?: number;
  unitCategory?: number;
  unitType?: number;
  /** Mirrors the picture vertically. */
  flipX?: boolean;
  /** Mirrors the picture horizontally. */
  flipY?: boolean;
  /** True if `x` and `y` have been converted to a local position. */
  initPos?: boolean;
}
