import type { TiledObject } from '#engine/tiled/mapData';

/** An object of a map file, with what the game reads from it and notes on it. */
export interface MapObject extends TiledObject {
  /** The name by which the code finds it. With a width, it stands for any point inside. */
  pointID?: string;
  areaPointID?: number;
  /** Seconds between the frames of a static picture. */
  resInterval?: number;
  /** The number of frames of a static picture. */
  resCount?: number;
  tilePosX: number;
  tilePosY: number;
  /** The area painted there, or 0. */
  areaID: number;
  unitID?: number;
  unitCategory?: number;
  unitType?: number;
  /** Mirrors top and bottom. */
  flipX?: boolean;
  /** Mirrors left and right. */
  flipY?: boolean;
  /** True once `x` and `y` are a local position. */
  initPos?: boolean;
}
