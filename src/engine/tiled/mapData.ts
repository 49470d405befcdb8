/** A parsed isometric map. Object positions use Tiled's isometric pixels: a tile is `tileHeight` long on both axes. */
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
  /** The picture file of each static unit, by resource id. */
  readonly staticImages: Readonly<Record<number, { readonly imageName: string }>>;
}

/** A set of tiles. The tile with the number `firstGid` + i shows `images[i]`. A set without images only marks cells, such as areas. */
export interface Tileset {
  readonly name: string;
  readonly firstGid: number;
  readonly tileWidth: number;
  /** Taller tiles than the map's overlap the rows behind. */
  readonly tileHeight: number;
  readonly images: readonly string[];
}

export interface TileLayerData {
  readonly name: string;
  /** False for a layer that only carries properties of its tiles. It gets no node. */
  readonly visible: boolean;
  /** The tile numbers row by row, 0 for none. After a change, call `rebuildLayers` of the map. */
  readonly data: number[];
  /** How far the layer's pictures may reach beyond their tiles, in pixels. */
  readonly overhang?: number;
  /** Tile numbers that are mixed to fill the view beyond the map's edges. */
  readonly beyond?: readonly number[];
}

export interface ObjectGroup {
  readonly name: string;
  readonly objects: TiledObject[];
}

/** An object on the map. Custom properties are further fields. Whoever reads them extends this type. */
export interface TiledObject {
  id: number;
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  /** Tile number with the `TileBits` for mirroring, if the object is a picture. */
  gid?: number;
  points?: { x: number; y: number }[];
}

/** The parts of a tile number: how the picture is mirrored, and which tile it is. */
export const TileBits = { Horizontal: 0x80000000, Vertical: 0x40000000, Id: 0x1fffffff } as const;
