/** A map as its asset holds it. Tiles are 200 by 120; objects are placed in a space where a tile measures 120 by 120. */
export interface MapData {
  width: number;
  height: number;
  tileWidth: number;
  tileHeight: number;
  /** The tile with the number `firstGid` + i shows the picture `images[i]`, a path below "Main/Map/". */
  tilesets: { name: string; firstGid: number; images: string[] }[];
  /** Tile numbers row by row; 0 is no tile. */
  layers: { name: string; data: number[] }[];
  groups: { name: string; objects: MapObject[] }[];
  /** What the tiles of static images stand for, by tile number. */
  tileProperties: Record<number, { unitID: number; unitCategory: number; unitType: number }>;
  /** Pictures of static images by their unit's id, relative to "Main/Map/TestTiledImageSet/". */
  staticImages: Record<number, { imageName: string }>;
}

export interface MapObject {
  id: number;
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  gid?: number;
  /** Name by which the code finds the object. */
  pointID?: string;
}
