/** A parsed isometric map. Objects are placed in a space where a tile measures its height along both edges. */
export interface TiledMapData {
  readonly width: number;
  readonly height: number;
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** In file order. */
  readonly tilesets: readonly Tileset[];
  readonly layers: readonly TileLayerData[];
  readonly groups: readonly ObjectGroup[];
  /** What is said of single tiles, by tile number. */
  readonly tileProperties: Readonly<Record<number, Readonly<Record<string, unknown>>>>;
  /** Pictures of static images by resource id. */
  readonly staticImages: Readonly<Record<number, { readonly imageName: string }>>;
}

/** The tile with the number `firstGid` + i shows `images[i]`. A set without images is painted with numbers, not with pictures. */
export interface Tileset {
  readonly name: string;
  readonly firstGid: number;
  /** Higher tiles reach up into the rows behind them. */
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly images: readonly string[];
}

export interface TileLayerData {
  readonly name: string;
  /** False for a layer that only says something of its tiles: it gets no node. */
  readonly visible: boolean;
  /** Tile numbers row by row, 0 for none. Exactly what is drawn: who changes it marks the layer for redraw. */
  readonly data: number[];
  /** How far its pictures may reach beyond their tiles. */
  readonly overhang?: number;
  /** Tiles that fill, mixed, whatever is seen outside the map. */
  readonly beyond?: readonly number[];
}

export interface ObjectGroup {
  readonly name: string;
  readonly objects: TiledObject[];
}

/** Custom properties are fields like the others: whoever gives them meaning adds them to the type. */
export interface TiledObject {
  id: number;
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  gid?: number;
  points?: { x: number; y: number }[];
}

/** The upper bits of a tile number say how its picture is mirrored. */
export const TileFlip = { Horizontal: 0x80000000, Vertical: 0x40000000, Number: 0x1fffffff } as const;
