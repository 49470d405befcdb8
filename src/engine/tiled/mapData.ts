/** A parsed isometric map. Objects are placed in a space where a tile measures its height along both edges. */
export interface TiledMapData {
  readonly width: number;
  readonly height: number;
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** The tilesets, in the order of the file. */
  readonly tilesets: readonly Tileset[];
  readonly layers: readonly TileLayerData[];
  readonly groups: readonly ObjectGroup[];
  /** Custom properties of single tiles, by tile number. */
  readonly tileProperties: Readonly<Record<number, Readonly<Record<string, unknown>>>>;
  /** The pictures of static images, by resource id. */
  readonly staticImages: Readonly<Record<number, { readonly imageName: string }>>;
}

/** The tile with the number `firstGid` + i shows `images[i]`. A set without images is painted with numbers, not with pictures. */
export interface Tileset {
  readonly name: string;
  readonly firstGid: number;
  /** The width of its tiles. Higher ones reach up into the rows behind them. */
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly images: readonly string[];
}

export interface TileLayerData {
  readonly name: string;
  /** False for a layer that only carries properties of its tiles. It gets no node. */
  readonly visible: boolean;
  /** The tile numbers row by row, 0 for none. The layer draws exactly this; whoever changes it has to mark the layer for redraw. */
  readonly data: number[];
  /** How far the layer's pictures may reach beyond their tiles. */
  readonly overhang?: number;
  /** The tiles that fill, mixed, whatever is visible outside the map. */
  readonly beyond?: readonly number[];
}

export interface ObjectGroup {
  readonly name: string;
  readonly objects: TiledObject[];
}

/** An object on the map. Its custom properties are fields like the others; the code that reads them adds them to this type. */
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

/** The bits of a tile number. The upper ones say how its picture is mirrored. */
export const TileFlip = { Horizontal: 0x80000000, Vertical: 0x40000000, Number: 0x1fffffff } as const;
