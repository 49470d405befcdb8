import type { Painter } from '../backend';
import { Component } from '../component';
import { director } from '../director';
import type { SpriteFrame } from '../picture';
import { CoverFader } from './CoverFader';
import { TileBits, type TileLayerData, type Tileset } from './mapData';
import { RecordRows } from './recordRows';
import type { TiledMap } from './tiledMap';
import { Place, type RecordPicture, type TiledRecord } from './tiledRecord';
import { readViewBox, type ViewBox, widen } from './viewBox';

/** Pixels beyond the view within which records load, so that nothing appears on screen late. */
const LOAD_MARGIN = 360;

/**
 * One layer of a tiled map, drawn as a whole: the tiles in view, row by row, with the records between them. Its cost depends on the tiles
 * in view, not on the size of the map.
 */
export class TiledLayer extends Component {
  map!: TiledMap;
  source!: TileLayerData;
  /** The number of rows below the view whose tall pictures may reach into it. */
  downRow = 0;
  records!: RecordRows;
  /** The view when the records were last culled. */
  private readonly culled: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
  /** The view, read again before each use. */
  private readonly box: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
  /** The area whose images have been requested. */
  private readonly requested: ViewBox = { left: 0, bottom: 0, right: 0, top: 0 };
  private seen: TiledRecord[] = [];
  private unseen: TiledRecord[] = [];
  private readonly loading: TiledRecord[] = [];
  private readonly coverFader = new CoverFader();
  private isDirty = true;
  /** Whether a picture was drawn that changes with time. */
  private isCycling = false;

  override onAttach(): void {
    this.records = new RecordRows(this.map.grid);
    this.setUserNodeDirty();
  }
  override onEnable(): void {
    this.setUserNodeDirty();
  }
  override onDestroy(): void {
    this.node.view.compose(null);
  }

  get layerName(): string {
    return this.source.name;
  }
  /** The number of the tile; 0 for none and outside the map. */
  getTileGIDAt(x: number, y: number): number {
    const { columns, lines } = this.map.grid;
    return x >= 0 && y >= 0 && x < columns && y < lines ? (this.source.data[x + y * columns] ?? 0) : 0;
  }

  /** Marks tiles or records as changed. The layer is then culled and drawn again. */
  setUserNodeDirty(dirty = true): void {
    this.isDirty = dirty;
    if (dirty) this.node?.view.compose(this.drawn);
  }
  private readonly drawn = (painter: Painter): void => this.render(painter);

  // --- records

  /** Puts a record among the rows of tiles. */
  link(record: TiledRecord): void {
    this.records.add(record);
    this.setUserNodeDirty();
  }
  /** Draws a record after all rows. Several of them are drawn in the order in which they were added. */
  linkOnTop(record: TiledRecord): void {
    this.records.addOnTop(record);
    this.setUserNodeDirty();
  }
  unlink(record: TiledRecord): void {
    if (!record.isLinked) return;
    this.records.remove(record);
    record.forgetView();
    this.setUserNodeDirty();
  }
  /** @internal */
  moved(record: TiledRecord): void {
    this.records.moved(record);
    this.setUserNodeDirty();
  }

  /** Finds the records in view. Loads those nearby, and calls `onShow` and `onHide` of records that have come into view or left it. */
  updateCulling(): void {
    const { culled: box, records } = this;
    const { left, bottom, right, top } = box;
    if (this.isCycling) this.node.view.compose(this.drawn);
    this.requestAhead();
    if (!records.count || !readViewBox(this.node, box)) return;
    if (!this.isDirty && left === box.left && bottom === box.bottom && right === box.right && top === box.top) return;
    this.isDirty = false;
    const before = this.seen;
    const now = this.unseen;
    const { grid } = this.map;
    const last = Math.min(grid.rows - 1, grid.rowAt(box.bottom - LOAD_MARGIN) + records.reachUp + 1);
    let count = 0;
    for (let row = Math.max(0, grid.rowAt(box.top + LOAD_MARGIN) - records.reachDown - 1); row <= last; row++)
      count = this.collect(records.rows[row], now, count);
    now.length = this.collect(records.top, now, count);
    for (let i = 0; i < before.length; i++) before[i].isTiledNodeShow = false;
    for (let i = 0; i < now.length; i++) now[i].isTiledNodeShow = true;
    this.coverFader.updateWatched(now);
    this.seen = now;
    this.unseen = before;
    if (this.loading.length > 1) this.loading.sort(byDistance((box.left + box.right) / 2, (box.bottom + box.top) / 2));
    // Guarded, so that a record that fails doesn't stop the others.
    for (let i = 0; i < this.loading.length; i++) director.guard(this.loading[i], load, 0);
    this.loading.length = 0;
    for (let i = 0; i < before.length; i++) if (!before[i].isTiledNodeShow) director.guard(before[i], hide, 0);
    for (let i = 0; i < now.length; i++) if (now[i].isLinked) director.guard(now[i], show, 0);
  }
  /** Requests the images of the tiles around the view. A shore has too many kinds to load them all, and none may appear late. */
  private requestAhead(): void {
    const { box, requested } = this;
    if (!this.source.overhang || !readViewBox(this.node, box)) return;
    widen(box, this.source.overhang + LOAD_MARGIN / 3);
    if (box.left >= requested.left && box.right <= requested.right && box.bottom >= requested.bottom && box.top <= requested.top) return;
    widen(box, LOAD_MARGIN / 3);
    Object.assign(requested, box);
    const { grid } = this.map;
    for (let row = grid.rowAt(box.top); row <= grid.rowAt(box.bottom); row++) this.renderTiles(null, row);
    if (this.source.beyond) this.renderBeyond(null, this.source.beyond);
  }
  /**
   * Writes the visible records into `into` from `count` on, and returns where they end. Walking units have this done at every frame, so it
   * allocates nothing.
   */
  private collect(records: readonly TiledRecord[], into: TiledRecord[], count: number): number {
    for (let i = 0; i < records.length; i++) {
      const record = records[i];
      if (isInside(record, this.culled, 0)) into[count++] = record;
      if (record.wantsLoad && isInside(record, this.culled, LOAD_MARGIN)) this.loading.push(record);
    }
    return count;
  }

  // --- drawing

  /** Draws the floor, then the rows from back to front, then the records above all rows, and last the raised views. */
  render(painter: Painter): void {
    const { records, box } = this;
    const { grid } = this.map;
    this.isCycling = false;
    this.coverFader.begin();
    if (!readViewBox(this.node, box)) return;
    widen(box, this.source.overhang ?? 0);
    if (this.source.beyond) this.renderBeyond(painter, this.source.beyond);
    const first = Math.max(0, grid.rowAt(box.top) - 1);
    const last = Math.min(grid.rows - 1, grid.rowAt(box.bottom) + 2 + Math.max(0, this.downRow));
    if (!records.count) {
      for (let row = first; row <= last; row++) this.renderTiles(painter, row);
      return;
    }
    const firstRecord = Math.max(0, first - records.reachDown);
    const lastRecord = Math.min(grid.rows - 1, Math.max(last, grid.rowAt(box.bottom) + records.reachUp + 1));
    for (let row = firstRecord; row <= lastRecord; row++) this.renderRecords(painter, records.sorted(row), true);
    this.renderRecords(painter, records.top, true);
    for (let row = firstRecord; row <= lastRecord; row++) {
      if (row >= first && row <= last) this.renderTiles(painter, row);
      this.renderRecords(painter, records.rows[row], false);
    }
    this.renderRecords(painter, records.top, false);
    painter.drawRaised();
    this.isCycling ||= this.coverFader.isChanging;
  }

  /** Draws a row of tiles. Without a painter it only requests their images. */
  private renderTiles(painter: Painter | null, row: number): void {
    const { map, box } = this;
    const { data } = this.source;
    const { columns, lines, halfWidth, halfHeight, cornerX } = map.grid;
    const bottom = map.grid.rowY(row) - halfHeight;
    // Along a row, x - y grows by two from tile to tile.
    const from = Math.max((box.left - cornerX) / halfWidth - 1, -row, row - 2 * (lines - 1));
    const to = Math.min((box.right - cornerX) / halfWidth + 1, row, 2 * (columns - 1) - row);
    // Whole numbers throughout, for speed: a map has twenty layers, and most of their cells are empty.
    const first = (row + Math.ceil(from) + 1) >> 1;
    const last = (row + Math.floor(to)) >> 1;
    for (let x = first; x <= last; x++) {
      const tile = data[x + (row - x) * columns];
      if (!tile) continue;
      const frame = map.tileFrame(tile & TileBits.Id, this);
      if (!frame || !painter) continue;
      const left = cornerX + (2 * x - row - 1) * halfWidth;
      const opacity = this.coverFader.tileOpacity(frame, left + frame.width / 2, bottom, row);
      if (opacity < 1) painter.fade(opacity);
      painter.picture(frame, left, bottom, frame.width, frame.height, (tile & TileBits.Horizontal) !== 0, (tile & TileBits.Vertical) !== 0);
      if (opacity < 1) painter.fade(1 / opacity);
    }
  }

  /** Draws the rows of tiles beyond the map's edges, so that no window is wide enough to see its end. */
  private renderBeyond(painter: Painter | null, tiles: readonly number[]): void {
    const { map, box } = this;
    const { columns, lines, halfWidth, halfHeight, cornerX, cornerY } = map.grid;
    const from = Math.ceil((box.left - cornerX) / halfWidth - 1);
    const to = (box.right - cornerX) / halfWidth + 1;
    for (let row = Math.floor((cornerY - box.top) / halfHeight) - 2; row <= (cornerY - box.bottom) / halfHeight; row++)
      for (let across = from + ((from + row) & 1); across <= to; across += 2) {
        const x = (row + across) >> 1;
        const y = (row - across) >> 1;
        if (x >= 0 && y >= 0 && x < columns && y < lines) continue;
        const frame = map.tileFrame(tiles[Math.abs(x * 7 + y * 5 + x * y) % tiles.length], this);
        if (!frame || !painter) continue;
        const bottom = map.grid.rowY(row) - halfHeight;
        painter.picture(frame, cornerX + (across - 1) * halfWidth, bottom, frame.width, frame.height, false, false);
      }
  }

  private renderRecords(painter: Painter, records: readonly TiledRecord[], floor: boolean): void {
    for (let i = 0; i < records.length; i++) {
      const record = records[i];
      if (record.isFloor !== floor || !record.isActive || !(record.isTiledNodeShow || record.row === Place.Top)) continue;
      const { renderData: p, node } = record;
      const opacity = this.coverFader.opacityOf(record);
      if (opacity < 1) painter.fade(opacity);
      if (p) painter.picture(this.frameOf(p), p.left, p.bottom, p.right - p.left, p.top - p.bottom, p.mirrorX, p.mirrorY);
      else if (node?.parent === this.node) painter.view(node.view);
      if (opacity < 1) painter.fade(1 / opacity);
    }
  }
  private frameOf({ frame, cycle }: RecordPicture): SpriteFrame {
    if (!cycle) return frame;
    this.isCycling = true;
    return cycle.frames[Math.floor(director.time / cycle.seconds) % cycle.frames.length];
  }

  /** Requests a tile's image. Called at every frame until the image is there. Subclasses override it. */
  loadTileMapImage(_tileset: Tileset, _slot: number, _raiseRows: boolean): void {}
}

const isInside = (r: TiledRecord, box: ViewBox, margin: number): boolean =>
  r.x + r.right + margin >= box.left &&
  r.x - r.left - margin <= box.right &&
  r.y + r.up + margin >= box.bottom &&
  r.y - r.down - margin <= box.top;

/** Sorts by the distance from a place, since pictures are painted in the order in which they are loaded. */
const byDistance =
  (x: number, y: number) =>
  (a: TiledRecord, b: TiledRecord): number =>
    Math.hypot(a.x - x, a.y - y) - Math.hypot(b.x - x, b.y - y);

const load = (record: TiledRecord): void => record.load();
const show = (record: TiledRecord): void => record.see(true);
const hide = (record: TiledRecord): void => record.see(false);
