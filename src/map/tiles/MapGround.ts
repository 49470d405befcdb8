import { tween } from '#engine/animation/tween';
import type { JsonAsset } from '#engine/assets/dataAsset';
import type { Point } from '#engine/node';
import type { TiledMapData } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { PNComponent } from '#framework/base/PNComponent';
import type { BaseMapManager } from '../BaseMapManager';
import { BaseTiledMapView } from './BaseTiledMapView';
import { type BlockMap, type BlockPolygons, isInPoly } from './blockPolygons';
import type { MapObject } from './MapObject';
import { setStaticMap } from './StaticUnit';
import { TiledLayerEx } from './TiledLayerEx';

export interface BlockHit {
  isBlock: boolean;
  /** The third-cell if `isTileTriple` is set, else the tile. */
  readonly tilePosHit: Point;
  isTileTriple: boolean;
}
/** A point, or its x coordinate if y follows as a separate argument. */
type Where = Readonly<Point> | number;

const TILE_WIDTH = 200;
const TILE_HEIGHT = 120;

/**
 * The part of a map's view that handles the tile map: coordinates and obstacles.
 *
 * Local positions start at the map's centre, with y up. Tiles are counted along the two edges from the upper corner; a third-cell is a
 * ninth of a tile, and is called "triple" in names. Conversions and tests return shared objects, which the next call overwrites.
 */
export class MapGround extends PNComponent {
  /** Polygons of the third-cell in which the last `checkHeroBlockAtLocalPos` hit one. */
  _blockPoly: BlockPolygons | null = null;
  protected _mapID = 0;
  protected _mapManager: BaseMapManager | null = null;
  protected tiledMapView!: BaseTiledMapView;
  protected unitLayer: TiledLayerEx | null = null;
  protected mistLayer: TiledLayerEx | null = null;
  protected mistShadowLayer: TiledLayerEx | null = null;
  private blockLayer: TiledLayerEx | null = null;
  private tileMap: TiledMap | null = null;
  /** The y of the map's upper corner. */
  private top = 0;
  private halfWidthDivHeight = 0;
  private readonly point: Point = { x: 0, y: 0 };
  private readonly hit: BlockHit = { isBlock: false, tilePosHit: { x: 0, y: 0 }, isTileTriple: false };

  get MapID(): number {
    return this._mapID;
  }
  get MapManager(): BaseMapManager | null {
    return this._mapManager;
  }
  get TileMap(): TiledMap | null {
    return this.tileMap;
  }
  get TileWidth(): number {
    return TILE_WIDTH;
  }
  get TileHeight(): number {
    return TILE_HEIGHT;
  }
  getTileTripleHalfWidth(): number {
    return TILE_WIDTH / 6;
  }
  getTileTripleHalfHeight(): number {
    return TILE_HEIGHT / 6;
  }
  getTiledMapScale(): number {
    return this.tileMap?.node.scale ?? 1;
  }
  getMapContentSize(): { width: number; height: number } {
    return { width: this.tileMap?.node.width ?? 0, height: this.tileMap?.node.height ?? 0 };
  }

  setMapManager(manager: BaseMapManager | null): void {
    if (manager) this._mapManager = manager;
  }
  /** Returns the path of the map file. Overridden by each mode. */
  getTiledMapResPath(): string {
    return '';
  }
  async LoadMapView(mapID: number): Promise<void> {
    this._mapID = mapID;
    const node = this.node.child('TileMap');
    if (!node) throw new Error('the map view has no child "TileMap"');
    const { json } = await this.loadAssetByPath<JsonAsset>(this.getTiledMapResPath());
    const map = node.need(TiledMap);
    map.data = json as TiledMapData;
    const layer = (name: string): TiledLayerEx | null => map.getLayer(name)?.node.getComponent(TiledLayerEx) ?? null;
    this.tileMap = map;
    this.unitLayer = layer('unitLayer');
    this.blockLayer = layer('blockLayer');
    this.mistLayer = layer('mistLayer');
    this.mistShadowLayer = layer('mistShadowLayer');
    this.top = node.height / 2;
    this.halfWidthDivHeight = node.width / 2 / node.height;
    this.tiledMapView = node.need(BaseTiledMapView);
    await this.tiledMapView.onInit(this);
    setStaticMap(this.tiledMapView.getStaticMap());
  }
  override onDestroy(): void {
    this._mapManager = this.tileMap = this.unitLayer = this.blockLayer = this.mistLayer = this.mistShadowLayer = null;
  }

  updateTileMapCulling(): void {
    this.tileMap?.updateTileMapCulling();
  }
  scaleMapViewAnimation(scale: number, seconds: number): void {
    if (this.tileMap) tween(this.tileMap.node).to(seconds, { scale }).start();
  }
  ReleaseStaticRes(delay = 0): void {
    this.unitLayer?.ReleaseStaticRes(delay);
  }

  // --- spaces

  tilePosFromLocalPos(at: Where, y = 0): Point {
    return this.cellOf(at, y, 1);
  }
  tileTriplePosFromLocalPos(at: Where, y = 0): Point {
    return this.cellOf(at, y, 3);
  }
  /** Returns the centre of a tile. */
  localPosFromTilePos(at: Where, y = 0): Point {
    return this.middleOf(at, y, 1);
  }
  localPosFromTileTriplePos(at: Where, y = 0): Point {
    return this.middleOf(at, y, 3);
  }
  private cellOf(at: Where, y: number, parts: number): Point {
    // The calculation is repeated in both branches, since passing on a coordinate would allocate, in code that runs several times per step.
    const across = typeof at === 'number' ? at / (TILE_WIDTH / parts) : at.x / (TILE_WIDTH / parts);
    const down = (typeof at === 'number' ? this.top - y : this.top - at.y) / (TILE_HEIGHT / parts);
    this.point.x = Math.floor(across + down);
    this.point.y = Math.floor(down - across);
    return this.point;
  }
  private middleOf(at: Where, y: number, parts: number): Point {
    const column = typeof at === 'number' ? at : at.x;
    const line = typeof at === 'number' ? y : at.y;
    this.point.x = (TILE_WIDTH / 2 / parts) * (column - line);
    this.point.y = this.top - (TILE_HEIGHT / 2 / parts) * (column + line + 1);
    return this.point;
  }

  /** Converts a point from the coordinates of the map file's objects to a local position, in place. */
  objectToLocal<P extends Point>(point: P): P {
    const { x, y } = point;
    point.x = (x - y) * this.halfWidthDivHeight;
    point.y = this.top - (x + y) / 2;
    return point;
  }
  /** Returns the position of an object. For a named object with a width, each call returns a random point inside. */
  tiledObjectToLocalPos(object: MapObject): Readonly<Point> {
    const { x, y, width, height } = object;
    if (object.pointID && width) return this.objectToLocal({ x: x + Math.random() * width, y: y + Math.random() * height });
    if (!object.initPos) this.objectToLocal(object).initPos = true;
    return object;
  }

  // --- blocks

  /** A coarse test: a third-cell is blocked if a polygon touches it. */
  checkBlockAtLocalPos(at: Readonly<Point>): boolean {
    if (this.isBlockedTile(this.tilePosFromLocalPos(at))) return true;
    const { x, y } = this.tileTriplePosFromLocalPos(at);
    return this.checkTripleTilePosBlock(x, y);
  }
  /** An exact test for the steps of units. */
  checkHeroBlockAtLocalPos(at: Readonly<Point>, mistBlocks = false): Readonly<BlockHit> {
    const { hit } = this;
    this._blockPoly = null;
    let cell = this.tilePosFromLocalPos(at);
    hit.isBlock = this.isBlockedTile(cell) || (mistBlocks && !!this.mistLayer?.getTileGIDAt(cell.x, cell.y));
    hit.isTileTriple = !hit.isBlock;
    if (hit.isTileTriple) {
      cell = this.tileTriplePosFromLocalPos(at);
      const polygons = this.getPolyByTripleTilePos(cell.x, cell.y);
      if (polygons) for (const { points } of polygons) hit.isBlock ||= isInPoly(at.x, at.y, points);
      if (polygons && hit.isBlock) this._blockPoly = polygons;
    }
    hit.tilePosHit.x = cell.x;
    hit.tilePosHit.y = cell.y;
    return hit;
  }
  /** True if the tile is blocked or outside the map. */
  private isBlockedTile({ x, y }: Point): boolean {
    const grid = this.tileMap?.grid;
    return !grid || x < 0 || y < 0 || x >= grid.columns || y >= grid.lines || !!this.blockLayer?.getTileGIDAt(x, y);
  }
  getBlockGIDAtLocalPos(at: Readonly<Point>): { gID: number; tilePos: Point } {
    const { x, y } = this.tilePosFromLocalPos(at);
    return { gID: this.blockLayer?.getTileGIDAt(x, y) ?? 0, tilePos: { x, y } };
  }
  isInPoly(x: number, y: number, points: readonly Readonly<Point>[]): boolean {
    return this.tiledMapView.isInPoly(x, y, points);
  }
  getTripleTileBlockPosMap(): BlockMap {
    return this.tiledMapView.getTripleTileBlockPosMap();
  }
  getPolyByTripleTilePos(x: number, y: number): BlockPolygons | undefined {
    return this.tiledMapView.getPolyByTripleTilePos(x, y);
  }
  checkTripleTilePosBlock(x: number, y: number): boolean {
    return this.tiledMapView.checkTripleTilePosBlock(x, y);
  }

  // --- data of the map file

  getAreaIDWithTilePos(x: number, y: number): number {
    return this.tiledMapView.getAreaIDWithTilePos(x, y);
  }
  getMapPlaceIDWithTilePos(x: number, y: number): number {
    return this.tiledMapView.getMapPlaceIDWithTilePos(x, y);
  }
  getMistyAreaIDWithTilePos(x: number, y: number): number {
    return this.tiledMapView.getMistyAreaIDWithTilePos(x, y);
  }
  getImageLayerObjects(mapID: number, areaID: number): MapObject[] {
    return this.tiledMapView.getImageLayerObjects(mapID, areaID);
  }
  getTileObjectByName(name: string): MapObject | undefined {
    return this.tiledMapView.getObjectByName(name);
  }
  getTeleportPosWithUnitID(unitID: number): ReturnType<BaseTiledMapView['getTeleportPosWithUnitID']> {
    return this.tiledMapView.getTeleportPosWithUnitID(unitID);
  }
  getTeleportObjectMap(): ReadonlyMap<number, MapObject> {
    return this.tiledMapView.teleportObjectMap;
  }
  getAreaIDWithObjectName(name: string): number {
    return this.getTileObjectByName(name)?.areaID ?? 0;
  }
  getPlaceIDWithObjectName(name: string): number {
    const object = this.getTileObjectByName(name);
    return object ? this.getMapPlaceIDWithTilePos(object.tilePosX, object.tilePosY) : 0;
  }
  getTileObjectPosByName(name: string): Readonly<Point> | undefined {
    const object = this.getTileObjectByName(name);
    return object && this.tiledObjectToLocalPos(object);
  }
}
