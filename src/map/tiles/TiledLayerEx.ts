import type { PictureFrame } from '#engine/assets/picture';
import type { Painter } from '#engine/backend';
import type { Node } from '#engine/node';
import type { Tileset } from '#engine/tiled/mapData';
import { TiledLayer } from '#engine/tiled/tiledLayer';
import type { TiledMap } from '#engine/tiled/tiledMap';
import { TiledRecord } from '#engine/tiled/tiledRecord';
import { ResModule, resMgr } from '#framework/content/resMgr';
import { Logger } from '#framework/log/Logger';
import { performanceManager } from '#framework/log/PerformanceManager';
import type { BaseUnit } from '../contracts';
import { ReleaseStaticRes, type StaticUnit } from './StaticUnit';

/** Milliseconds between the loading of units that come into view at the same time. */
const LOAD_INTERVAL_MS = 5;

const logger = new Logger('TiledLayer');
/** Tiles whose image is being loaded, by map. Layers request missing images in every frame. */
const loadingTiles = new WeakMap<TiledMap, Set<number>>();
/** Images that couldn't be loaded. They aren't requested again. */
const failedImages = new Set<string>();
let waitingLoads = 0;

/** Pixels by which a boss is drawn farther back, so that fighters beside the boss stay visible. */
const BOSS_BACK = 80;

/** A layer of the map that sorts units, scenery and effects between its rows of tiles. It also loads the tiles' images. */
export class TiledLayerEx extends TiledLayer {
  private readonly statics = new Set<StaticUnit>();
  /** Records of effects and labels by node. They are kept, since the nodes are pooled and often added again. */
  private readonly nodeRecords = new WeakMap<Node, TiledRecord>();

  override onDestroy(): void {
    // Pooled nodes outlive the layer, and would keep notifying it.
    for (const record of [...this.records.top]) record.destroy();
    super.onDestroy();
  }

  // --- units

  /** Adds a unit. If its size is known, its node is created when it comes near the view. With `top`, the unit is drawn above all rows. */
  addUnit(unit: BaseUnit, top = false): void {
    if (unit.tiledUserData) return;
    const record = new TiledRecord(this);
    unit.tiledUserData = record;
    record.isWatched = unit.isHero();
    if (unit.isBoss()) record.back = BOSS_BACK;
    // Covers turn transparent if a hero is behind them. Chests are too small for that.
    record.isCover = unit.isMaterial() || (unit.isFunction() && !unit.isChest());
    const box = unit.spriteConfig;
    if (top) {
      this.adopt(unit.node);
      this.linkOnTop(record);
      unit.onLoad();
      return;
    }
    const isLazy = box && !unit.isLoad();
    if (isLazy) {
      record.loadRes = () => this.loadLater(unit);
      record.setSpriteRect(box.x, box.y, box.w, box.h);
    }
    const { x, y } = (isLazy ? null : this.loadUnit(unit)?.position) ?? unit.getRealPosition();
    record.setPosition(x, y);
    // `loadUnit` may have removed the unit.
    if (unit.tiledUserData === record) this.link(record);
  }
  removeUnit(unit: BaseUnit): void {
    unit.tiledUserData?.destroy();
    unit.tiledUserData = null;
  }
  addTopUnit(unit: BaseUnit): void {
    this.addUnit(unit, true);
  }
  removeTopUnit(unit: BaseUnit): void {
    this.removeUnit(unit);
  }

  loadUnit(unit: BaseUnit): Node | null {
    const node = unit.node ?? unit.createNode?.() ?? null;
    if (!node) return null;
    this.adopt(node);
    unit.onLoad();
    const record = unit.tiledUserData;
    if (record) {
      record.onShow = () => unit.onShow();
      record.onHide = () => unit.onHide();
      record.loadRes = null;
    }
    return node;
  }
  private loadLater(unit: BaseUnit): void {
    setTimeout(() => {
      waitingLoads--;
      if (!unit.isRelease && this.isValid) this.loadUnit(unit);
    }, LOAD_INTERVAL_MS * waitingLoads++);
  }
  private adopt(node: Node | null): void {
    if (node && node.parent !== this.node) this.node.add(node);
  }

  // --- scenery and effects

  addStaticUnit(unit: StaticUnit): void {
    if (unit.tiledUserData) return;
    this.statics.add(unit);
    unit.standOn(this);
  }
  removeStaticUnit(unit: StaticUnit): void {
    this.statics.delete(unit);
    unit.leave();
  }
  ReleaseStaticRes(delay = 10): void {
    ReleaseStaticRes(this.statics, delay);
    this.setUserNodeDirty();
  }

  /** Adds an effect or a label. It is drawn above all rows, in the order of adding, or on the floor. */
  addNode(node: Node, isFloor = false): void {
    const record = this.nodeRecords.get(node) ?? new TiledRecord(this);
    this.nodeRecords.set(node, record);
    record.isFloor = isFloor;
    this.adopt(node);
    if (record.isLinked) return;
    record.node = node;
    this.linkOnTop(record);
  }
  /** Stops drawing a node. The node stays a child of the layer. */
  removeNode(node: Node): void {
    this.nodeRecords.get(node)?.destroy();
  }

  // --- drawing

  override loadTileMapImage(tileset: Tileset, slot: number, raiseRows: boolean): void {
    const { map } = this;
    if (raiseRows) this.downRow = Math.max(this.downRow, Math.floor(tileset.tileHeight / map.grid.halfHeight) - 2);
    const name = tileset.images[slot];
    const tile = tileset.firstGid + slot;
    const loading = loadingTiles.get(map) ?? new Set();
    if (loading.has(tile) || failedImages.has(name)) return;
    loadingTiles.set(map, loading.add(tile));
    const path = `Main/Map/${name.replace('.png', '/spriteFrame')}`;
    resMgr.loadAssetByPath<PictureFrame>(path, ResModule.TiledMap).then(
      frame => {
        loading.delete(tile);
        if (map.isValid) map.setTileImage(tileset, slot, frame);
      },
      () => {
        failedImages.add(name);
        logger.warn('no tile image at', path);
      },
    );
  }

  override render(painter: Painter): void {
    const isTimed = this.records.count > 0;
    if (isTimed) performanceManager.recordTime('_render');
    super.render(painter);
    if (isTimed) performanceManager.printTime('_render');
  }
}
