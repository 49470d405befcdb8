/*
 * Turns a loaded map file into lookup tables, which `MapGround` queries by tile, name, unit, area
 * or third-cell. `onInit` fills them in steps that build on each other: the layers come first,
 * because an object's area is looked up in them, and obstacles come last. Queries are complete
 * only when its promise has resolved. Layers and objects are those of the map data, not copies, so
 * changes made here are changes to the map.
 */
import type { Point } from '#engine/node';
import { TileBits, type TiledMapData } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { PNContext } from '#framework/async/PNContext';
import { PNComponent } from '#framework/base/PNComponent';
import { pb } from '#protocol/pb';
import { entryOf } from '../lists';
import { FlagImageSetNames } from '../MapConst';
import { type BlockMap, type BlockPolygons, calcBlockTripleTile, isInPoly, thirdCellKey } from './blockPolygons';
import type { MapGround } from './MapGround';
import type { MapObject } from './MapObject';

const { FUNCTION_UNIT_TYPE_MISTY, FUNCTION_UNIT_TYPE_TELEPORTATION } = pb.FUNCTION_UNIT_TYPE;
/** Layers with named objects. If a name occurs twice, the object of the later layer counts. */
const pointGroups = ['monsterLayer', 'materialLayer', 'taskObjectLayer', 'otherObjectLayer'];
/** Seconds between the steps of reading a map, so that the work is spread over several frames. */
const PAUSE_SECONDS = 0.02;

/** Returns the shadow tile of a mist tile. Sixteen mist tiles share seven shadows. */
const shadowOf = (mistTile: number): number => 16 + Math.max(0, (mistTile % 8) - 1);

/** Reads a map file into tables for quick access to painted ids, objects and obstacles. */
export class BaseTiledMapView extends PNComponent {
  /** Teleports by unit id. */
  readonly teleportObjectMap = new Map<number, MapObject>();
  /**
   * Holds all objects of `otherObjectLayer`, even those without a `pointID`, which can't be found
   * by name.
   */
  otherObjctGroup: readonly MapObject[] = [];
  private view!: MapGround;
  private data!: TiledMapData;
  private flagOffset = 0;
  private readonly layers = new Map<string, number[]>();
  private readonly points = new Map<string, MapObject>();
  private readonly staticsOfArea = new Map<number, MapObject[]>();
  private readonly mistTiles = new Map<number, number[]>();
  /**
   * Empty until the last step of `onInit`; before that, no third-cell counts as blocked.
   */
  private blocks: BlockMap = new Map();

  async onInit(view: MapGround): Promise<void> {
    const map = this.node.need(TiledMap);
    if (!map.data) throw new Error('the tiled map has no data');
    this.view = view;
    this.data = map.data;
    const flags = this.data.tilesets.find(({ name }) => FlagImageSetNames.includes(name));
    // Painted ids are tile numbers minus this offset. If the flag tiles start at 101, the offset
    // is 103, and tile 108 means id 5.
    this.flagOffset = flags ? flags.firstGid + 2 : 0;
    for (const { name, data } of this.data.layers) this.layers.set(name, data);
    // Has to precede `rebuildLayers`, so that the layers are rebuilt from data in which opened
    // mists are already gone.
    this.readMist();
    await PNContext.Instance.waitSeconds(PAUSE_SECONDS);
    map.rebuildLayers();
    await PNContext.Instance.waitSeconds(PAUSE_SECONDS);
    this.readObjects();
    await PNContext.Instance.waitSeconds(PAUSE_SECONDS);
    // Corners are converted in place by `objectToLocal`, which relies on the size values that
    // `LoadMapView` sets before it calls `onInit`.
    this.blocks = calcBlockTripleTile(this.objectsOf('blockObjectLayer'), this.data.tileHeight / 3, point => view.objectToLocal(point));
  }

  // --- painted ids; 0 if there is none

  getAreaIDWithTilePos(x: number, y: number): number {
    return this.idAt('areaLayer', x, y);
  }
  getMapPlaceIDWithTilePos(x: number, y: number): number {
    return this.idAt('worldAreaLayer', x, y);
  }
  getMistyAreaIDWithTilePos(x: number, y: number): number {
    return this.idAt('mistAreaLayer', x, y);
  }
  private idAt(layer: string, x: number, y: number): number {
    const { width, height } = this.data;
    // Without the range check, a column beyond the edge would read from the next line: in a map 10
    // tiles wide, x = 10 and y = 0 would give the tile at (0, 1). A missing layer counts as
    // unpainted.
    const tile = x >= 0 && y >= 0 && x < width && y < height ? this.layers.get(layer)?.[x + y * width] : 0;
    return tile ? tile - this.flagOffset : 0;
  }

  // --- mist

  private readMist(): void {
    this.layers.get('mistAreaLayer')?.forEach((tile, index) => {
      if (tile) entryOf(this.mistTiles, tile - this.flagOffset, () => []).push(index);
    });
    const mist = this.layers.get('mistLayer');
    if (!this.mistTiles.size || !mist) return;
    // Opened mists are emptied before the shadows are set, so the loop below skips their tiles.
    for (const opened of this.view.MapManager?.getFunctionData(FUNCTION_UNIT_TYPE_MISTY) ?? [])
      for (const index of this.mistTiles.get(opened) ?? []) mist[index] = 0;
    const shadows = this.layers.get('mistShadowLayer');
    const first = this.data.tilesets.find(({ name }) => name === 'MistImage')?.firstGid;
    if (!shadows || first === undefined) return;
    mist.forEach((tile, index) => {
      // If the mist tiles start at 1, tile 12 is number 11 in its set. 11 % 8 = 3 leads to shadow
      // 18, stored as 19.
      if (tile) shadows[index] = first + shadowOf(tile - first);
    });
  }
  /** Returns the indices of the mist's tiles in the layers' data. */
  getMistAreaIndexAray(mistID: number): readonly number[] | undefined {
    return this.mistTiles.get(mistID);
  }
  /**
   * Changes only the data, and only if both layers exist. The list of indices is kept, so
   * `getMistAreaIndexAray` still works for a cleared mist.
   */
  clearMistAreaData(mistID: number): void {
    const mist = this.layers.get('mistLayer');
    const shadows = this.layers.get('mistShadowLayer');
    if (mist && shadows) for (const index of this.mistTiles.get(mistID) ?? []) mist[index] = shadows[index] = 0;
  }

  // --- objects

  /** Returns the objects of a layer; empty if the map doesn't have it. */
  private objectsOf(group: string): MapObject[] {
    const { groups, tileHeight } = this.data;
    // Both axes are divided by the tile height, the unit of object coordinates in an isometric
    // map: with 120, an object at (250, 130) lies in tile (2, 1). The results are written to the
    // object itself. This must happen before `tiledObjectToLocalPos` converts its x and y in
    // place.
    return (groups.find(({ name }) => name === group)?.objects ?? []).map(object => {
      const tilePosX = Math.floor(object.x / tileHeight);
      const tilePosY = Math.floor(object.y / tileHeight);
      return Object.assign(object, { tilePosX, tilePosY, areaID: this.getAreaIDWithTilePos(tilePosX, tilePosY) });
    });
  }
  private readObjects(): void {
    for (const object of this.objectsOf('staticLayer')) if (object.visible) this.readStatic(object);
    for (const group of pointGroups) {
      const objects = this.objectsOf(group);
      for (const object of objects) if (object.pointID) this.points.set(object.pointID, object);
      if (group === 'otherObjectLayer') this.otherObjctGroup = objects;
    }
  }
  private readStatic(object: MapObject): void {
    const gid = object.gid ?? 0;
    // The gid also carries the flip flags, so they are masked out to find the tile's properties.
    const properties = this.data.tileProperties[gid & TileBits.Id];
    // Objects without tile properties are listed in their area, too, but get no unit data. Area 0
    // collects those on unpainted ground.
    entryOf(this.staticsOfArea, object.areaID, () => []).push(object);
    if (!properties) return;
    // A property that is missing or empty leaves the object's own value as it is.
    for (const key of ['unitID', 'unitCategory', 'unitType'] as const) if (properties[key]) object[key] = Number(properties[key]);
    object.flipX = (gid & TileBits.Vertical) !== 0;
    object.flipY = (gid & TileBits.Horizontal) !== 0;
    if (object.unitType === FUNCTION_UNIT_TYPE_TELEPORTATION && object.unitID) this.teleportObjectMap.set(object.unitID, object);
  }

  getStaticMap(): TiledMapData['staticImages'] {
    return this.data.staticImages;
  }
  getObjectByName(pointID: string): MapObject | undefined {
    return this.points.get(pointID);
  }
  getTeleportObjectWithUnitID(unitID: number): MapObject | undefined {
    return this.teleportObjectMap.get(unitID);
  }
  /**
   * Usually the result is the map object itself, converted on first use, and must not be changed.
   * A named object with a width yields a separate random point without `areaID`.
   */
  getTeleportPosWithUnitID(unitID: number): (Readonly<Point> & { readonly areaID?: number }) | undefined {
    const object = this.getTeleportObjectWithUnitID(unitID);
    return object && this.view.tiledObjectToLocalPos(object);
  }
  /** Returns the objects that the map file places in an area, except for cleared mists. */
  getImageLayerObjects(_mapID: number, areaID: number): MapObject[] {
    const objects = this.staticsOfArea.get(areaID) ?? [];
    for (const object of objects) {
      const isMist = object.unitCategory === pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION && object.unitType === FUNCTION_UNIT_TYPE_MISTY;
      // The flag is set on the stored object, so a mist that was found unlocked is left out of
      // later calls as well.
      if (isMist && this.view.MapManager?.isFunctionUnlock(FUNCTION_UNIT_TYPE_MISTY, object.unitID)) object.visible = false;
    }
    // Filtering creates a new list, so callers can change it without affecting the table.
    return objects.filter(({ visible }) => visible);
  }

  // --- blocks

  isInPoly(x: number, y: number, points: readonly Readonly<Point>[]): boolean {
    return isInPoly(x, y, points);
  }
  /** Returns the obstacles that touch a third-cell. */
  getPolyByTripleTilePos(x: number, y: number): BlockPolygons | undefined {
    return this.blocks.get(thirdCellKey(x, y));
  }
  /** True if an obstacle touches the third-cell. */
  checkTripleTilePosBlock(x: number, y: number): boolean {
    return this.blocks.has(thirdCellKey(x, y));
  }
  /** Returns the obstacles by third-cell. */
  getTripleTileBlockPosMap(): BlockMap {
    return this.blocks;
  }
}
