import type { JsonAsset } from '../../engine/assets/dataAsset';
import type { PictureFrame } from '../../engine/assets/picture';
import type { TiledMapData, TiledObject } from '../../engine/tiled/mapData';
import { TiledMap } from '../../engine/tiled/tiledMap';
import { TiledRecord } from '../../engine/tiled/tiledRecord';
import { ResManager } from '../../framework/content/ResManager';
import { WorldSyncStatus } from '../../framework/lists/MainConst';
import type { WorldSynchronisation } from '../../net/worldSync';
import { pb } from '../../protocol/pb';
import { type MapStage, registerWorldMap, type WorldMapManager as WorldMap } from '../core/GameMapManager';

const picture = (path: string): Promise<PictureFrame> => ResManager.loadAssetByPath<PictureFrame>(`Main/Map/${path}/spriteFrame`);
/** Tile on which the camera rests: the square before the castle. */
const home = { x: 20.5, y: 22.5 };

/** Nothing happens on the map yet, so there is nothing to tell the server. */
const inStep: WorldSynchronisation = {
  getSyncStatus: () => WorldSyncStatus.NULL,
  isSyncingWorld: () => false,
  isLastSyncSuccess: () => true,
  getSyncWorldInfoReq: () => null,
  completeSyncWorldInfo: () => {},
  resetSyncTimer: () => {},
};

/** Stand-in until the world can be walked: its ground and buildings, seen from one place. */
export class WorldMapManager implements WorldMap {
  readonly MapID = 1;
  readonly MapType = pb.MAP_TYPE.MAP_TYPE_WORLD;
  readonly MapView = { getHeroUnitList: () => [], resume(): void {} };
  private readonly stage: MapStage;

  constructor(stage: MapStage) {
    this.stage = stage;
  }

  async load(): Promise<void> {
    const { json } = await ResManager.loadAssetByPath<JsonAsset>('Main/Map/World/TileMapRes/worldTiledMap1');
    const data = json as unknown as TiledMapData;
    const map = this.stage.ground.addComponent(TiledMap, { data });
    const layer = map.getLayer('unitLayer')!;
    const pictures = data.tilesets.flatMap(set =>
      set.images.map(async (path, slot) => [set.firstGid + slot, await picture(path.replace('.png', '')), set, slot] as const),
    );
    const frames = new Map<number, PictureFrame>();
    for (const [gid, frame, set, slot] of await Promise.all(pictures)) {
      map.setTileImage(set, slot, frame);
      frames.set(gid, frame);
    }
    const place = ({ x, y }: { x: number; y: number }) => ({
      x: map.grid.cornerX + (x - y) * map.grid.halfWidth,
      y: map.grid.cornerY - (x + y) * map.grid.halfHeight,
    });
    const stand = ({ x, y, gid }: TiledObject): void => {
      const frame = frames.get(gid ?? 0);
      if (!frame) return;
      const record = new TiledRecord(layer);
      const at = place({ x: x / data.tileHeight + 0.5, y: y / data.tileHeight + 0.5 });
      record.setPosition(at.x, at.y);
      record.setSpriteRect(0, frame.height / 2 - map.grid.halfHeight, frame.width, frame.height);
      record.onShow = () => void record.getRender(frame);
      layer.link(record);
    };
    for (const object of data.groups.find(group => group.name === 'staticLayer')?.objects ?? []) stand(object);
    const eye = place(home);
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
    done?.();
  }
  isBuildingUnlock(): boolean {
    return false;
  }
  isBuildingTypeUnlock(): boolean {
    return false;
  }
}
registerWorldMap(stage => new WorldMapManager(stage));
