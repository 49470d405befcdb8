/*
 * Builds a still picture of the world on the stage it is given. Loading reads the map's data,
 * attaches a tiled map to the ground, waits for the pictures, then links a record for each placed
 * object and finally sets the camera on a fixed tile. The other methods give fixed answers, so
 * callers find no team, nothing unlocked and nothing to synchronise. Importing the module
 * registers a factory, and a manager is built only when that factory is called.
 */
import type { JsonAsset } from '#engine/assets/dataAsset';
import type { PictureFrame } from '#engine/assets/picture';
import type { Point } from '#engine/node';
import type { TiledMapData, Tileset } from '#engine/tiled/mapData';
import { TiledMap } from '#engine/tiled/tiledMap';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { ResManager } from '#framework/content/ResManager';
import { WorldSyncStatus } from '#framework/lists/MainConst';
import type { WorldSynchronisation } from '#net/worldSync';
import { pb } from '#protocol/pb';
import { type MapStage, registerWorldMap, type WorldMapManager as WorldMap } from '../core/GameMapManager';

const picture = (path: string): Promise<PictureFrame> => ResManager.loadAssetByPath<PictureFrame>(`Main/Map/${path}/spriteFrame`);
/** Tile on which the camera rests: the castle then stands clear of the menus on every screen. */
const home = { x: 63, y: 83 };

/** Nothing happens on the map yet, so there is nothing to tell the server. */
const inStep: WorldSynchronisation = {
  getSyncStatus: () => WorldSyncStatus.NULL,
  isSyncingWorld: () => false,
  isLastSyncSuccess: () => true,
  getSyncWorldInfoReq: () => null,
  completeSyncWorldInfo: () => {},
  resetSyncTimer: () => {},
};

/** Gives the map its pictures, and each of them by the number under which the map's data has it. */
async function loadTiles(map: TiledMap, { tilesets }: TiledMapData): Promise<ReadonlyMap<number, PictureFrame>> {
  const frames = new Map<number, PictureFrame>();
  const load = async (set: Tileset, path: string, slot: number): Promise<void> => {
    const frame = await picture(path.replace('.png', ''));
    map.setTileImage(set, slot, frame);
    // A set whose firstGid is 5 stores its picture in slot 2 under 7, the number by which the
    // map's objects refer to it.
    frames.set(set.firstGid + slot, frame);
  };
  // Pictures load side by side, and one failure rejects the whole load before any object is
  // placed.
  await Promise.all(tilesets.flatMap(set => set.images.map((path, slot) => load(set, path, slot))));
  return frames;
}
/** Puts a building or a tree on a tile. */
function stand(map: TiledMap, frame: PictureFrame, tile: Point): void {
  const layer = map.getLayer('unitLayer')!;
  const record = new TiledRecord(layer);
  const { x, y } = placeOf(map, tile);
  record.setPosition(x, y);
  // The offset grows with the picture's height: 0 for one exactly a tile high, 68 for one 200 high
  // where halfHeight is 32.
  record.setSpriteRect(0, frame.height / 2 - map.grid.halfHeight, frame.width, frame.height);
  // The render is requested when the record is shown, not while the map is being filled.
  record.onShow = () => void record.getRender(frame);
  layer.link(record);
}
/**
 * Turns tile coordinates into a position on the diamond grid: x grows with the difference of the
 * two, y falls with their sum. For tile (63, 83) that is cornerX - 20 * halfWidth and cornerY -
 * 146 * halfHeight.
 */
const placeOf = ({ grid }: TiledMap, { x, y }: Point): Point => ({
  x: grid.cornerX + (x - y) * grid.halfWidth,
  y: grid.cornerY - (x + y) * grid.halfHeight,
});

/** Stand-in until the world can be walked: its ground and buildings, seen from one place. */
export class WorldMapManager implements WorldMap {
  readonly MapID = 1;
  readonly MapType = pb.MAP_TYPE.MAP_TYPE_WORLD;
  readonly MapView = { getHeroUnitList: () => [], resume() {}, addNode() {}, removeNode() {}, addLabelUnit() {}, removeLabelUnit() {} };
  private readonly stage: MapStage;

  constructor(stage: MapStage) {
    this.stage = stage;
  }

  get GameMapCanvas() {
    return this.stage.ground;
  }

  async load(): Promise<void> {
    const { json } = await ResManager.loadAssetByPath<JsonAsset>('Main/Map/World/TileMapRes/worldTiledMap1');
    const data = json as unknown as TiledMapData;
    const map = this.stage.ground.addComponent(TiledMap, { data });
    const frames = await loadTiles(map, data);
    for (const { x, y, gid } of data.groups.find(group => group.name === 'staticLayer')?.objects ?? []) {
      // An object without a gid looks up 0, finds no picture and is skipped.
      const frame = frames.get(gid ?? 0);
      // Objects on a diamond grid are measured in tile heights along both axes, hence tileHeight
      // for x as well. With a height of 64, an x of 640 becomes 10.5.
      if (frame) stand(map, frame, { x: x / data.tileHeight + 0.5, y: y / data.tileHeight + 0.5 });
    }
    const eye = placeOf(map, home);
    this.stage.camera.node.setPosition(eye.x, eye.y);
  }

  getWorldSyncManager(): WorldSynchronisation {
    return inStep;
  }
  getTeamUnit(): null {
    return null;
  }
  triggerFunctionUnitButton(): void {}
  cameraMoveToLocalPos(_position: { x: number; y: number }, _areaID: number, done?: () => void): void {
    // The camera stays put, but the callback still runs, at once, so that a caller waiting for the
    // move can go on.
    done?.();
  }
  isFunctionUnlock(): boolean {
    return false;
  }
  getTileObjectByName(): undefined {}
  getTileObjectPosByName(): undefined {}
  isBuildingUnlock(): boolean {
    return false;
  }
  isBuildingTypeUnlock(): boolean {
    return false;
  }
}
registerWorldMap(stage => new WorldMapManager(stage));
