import type { PictureFrame } from '#engine/assets/picture';
import type { TiledMapData } from '#engine/tiled/mapData';
import type { TiledLayer } from '#engine/tiled/tiledLayer';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { ResModule, resMgr } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import { Utility } from '#framework/util/Utility';
import type { BaseUnitSaveData } from '../areas/BaseUnitSaveData';
import { entryOf } from '../lists';

/** The picture's size, and its centre relative to the point by which it is sorted. */
interface Layout {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}
type Frames = readonly PictureFrame[];

/** Maximum height in pixels above its foot at which a picture is drawn on the floor. */
const MAX_FLAT_HEIGHT = 2.5;
/** Seconds that an invisible picture waits before loading, for each load in progress. */
const PAUSE_PER_LOAD = 0.02;
/** Maximum number of loads that count towards this waiting time. */
const MAX_LOADS = 20;

const logger = new Logger('StaticUnit');
let images: TiledMapData['staticImages'] = {};
/** Frames of each picture, by resource id. Resolves to null if the picture can't be loaded. */
const frameLists = new Map<number, Promise<Frames | null>>();
let loads = 0;

/** Sets the table of static pictures when a map has loaded. */
export function setStaticMap(table: TiledMapData['staticImages']): void {
  images = table;
}

/** Loads all frames of a picture. Resolves to null if one is missing. */
async function loadFrames(resID: number, count: number, isSeen: boolean): Promise<Frames | null> {
  const picture = (images[resID]?.imageName ?? `../${resID}.png`).replace('../', 'Main/Map/TestTiledImageSet/');
  const pause = isSeen ? 0 : PAUSE_PER_LOAD * Math.min(loads, MAX_LOADS);
  const frames: PictureFrame[] = [];
  let path = picture;
  loads++;
  try {
    if (pause) await Utility.waitSeconds(pause);
    for (let k = count - 1; k >= 0; k--) {
      path = picture.replace('.png', k ? `_${k}/spriteFrame` : '/spriteFrame');
      frames.unshift(await resMgr.loadAssetByPath<PictureFrame>(path, ResModule.StaticRes));
    }
    return frames;
  } catch {
    logger.warn('no static picture at', path);
    return null;
  } finally {
    loads--;
  }
}

/** A piece of scenery. The layer draws its picture directly, without a node, since there are so many of them. */
export class StaticUnit {
  readonly resID: number;
  readonly IndexID: number;
  frames: Frames | null = null;
  /** Null while the unit isn't on a layer. */
  tiledUserData: TiledRecord | null = null;
  private readonly placement: BaseUnitSaveData;
  private readonly layout: Layout;

  constructor(placement: BaseUnitSaveData, layout: Layout) {
    this.resID = placement.UnitID;
    this.IndexID = placement.IndexID;
    this.placement = placement;
    this.layout = layout;
  }

  standOn(layer: TiledLayer): void {
    const { x, y, w, h } = this.layout;
    const record = new TiledRecord(layer);
    this.tiledUserData = record;
    record.setPosition(this.placement.Pos.x - x, this.placement.Pos.y - y);
    record.setSpriteRect(x, y, w, h);
    record.isFloor = record.up <= MAX_FLAT_HEIGHT;
    record.isCover = true;
    record.loadRes = () => void this.loadRes();
    record.onShow = () => this.onShow();
    record.onHide = () => record.removeRender();
    layer.link(record);
  }
  leave(): void {
    this.tiledUserData?.destroy();
    this.tiledUserData = null;
  }

  async loadRes(): Promise<void> {
    const isSeen = !!this.tiledUserData?.isTiledNodeShow;
    this.frames = await entryOf(frameLists, this.resID, () => loadFrames(this.resID, this.placement.getResCount(), isSeen));
    if (this.tiledUserData?.isTiledNodeShow) this.onShow();
  }
  onShow(): void {
    const { tiledUserData: record, frames, placement } = this;
    if (!record || record.renderData || !frames?.[0].isValid) return;
    const picture = record.getRender(frames[0]);
    picture.mirrorX = placement.FlipY;
    picture.mirrorY = placement.FlipX;
    if (frames.length > 1) picture.cycle = { frames, seconds: placement.getResInterval() };
  }
  /** Releases the picture. It loads again when the unit comes near the view. */
  dropFrames(): void {
    const record = this.tiledUserData;
    if (!record || !this.frames) return;
    this.frames = null;
    record.removeRender();
    record.loadRes = () => void this.loadRes();
  }
}

/** Releases static pictures. With a delay in seconds, visible ones stay. Use 0 when leaving the map, which also releases the tiles. */
export function ReleaseStaticRes(statics: Iterable<StaticUnit>, delay = 10): void {
  frameLists.clear();
  let released = resMgr.clear(ResModule.StaticRes, delay);
  for (const unit of statics) {
    if (!delay || !unit.tiledUserData?.isTiledNodeShow) unit.dropFrames();
    if (!unit.frames || frameLists.has(unit.resID)) continue;
    frameLists.set(unit.resID, Promise.resolve(unit.frames));
    for (const frame of unit.frames) resMgr.push(frame, ResModule.StaticRes);
    released -= unit.frames.length;
  }
  const tiles = delay ? 0 : resMgr.clear(ResModule.TiledMap, 0);
  if (tiles > 0) logger.info('ReleaseTiledMap ', tiles);
  if (released > 0) logger.info('ReleaseStaticRes ', released);
}
