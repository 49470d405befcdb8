import type { Follower, Node } from '../node';
import type { SpriteFrame } from '../picture';
import type { TiledLayer } from './tiledLayer';

/** Values of `row` for records that aren't in a row of tiles. */
export const Place = { Top: -1, Nowhere: -2 } as const;

/** A picture that the layer draws itself, without a node. */
export interface RecordPicture {
  frame: SpriteFrame;
  left: number;
  bottom: number;
  right: number;
  top: number;
  mirrorX: boolean;
  mirrorY: boolean;
  /** The pictures that are shown in turn in place of `frame`, and the seconds that each one stays. */
  cycle?: { readonly frames: readonly SpriteFrame[]; readonly seconds: number };
}

/**
 * A thing on a tile layer: a node, or a picture without one. The layer draws it between its rows of tiles, and calls `onShow` and `onHide`
 * when it comes into view or leaves it.
 */
export class TiledRecord implements Follower {
  /** The place on the layer, which decides which row of tiles the record follows. */
  x = 0;
  y = 0;
  /** Pixels by which the record is drawn farther back than it stands, so that a hero beside something tall stays in sight. */
  back = 0;
  /** How far the picture reaches from the record's place, in pixels. The defaults are enough for most units. */
  left = 200;
  right = 200;
  down = 100;
  up = 300;
  /** Whether the record is in view. Updated by the layer. */
  isTiledNodeShow = false;
  onShow: (() => void) | null = null;
  onHide: (() => void) | null = null;
  /** Called when the record's picture has been removed. */
  onReset: (() => void) | null = null;
  renderData: RecordPicture | null = null;
  /** Whether pictures that hide this record become see-through. */
  isWatched = false;
  /** Whether this record may hide watched ones. Scenery and buildings may, walkers may not. */
  isCover = false;
  /** Opacity from 0 to 1. Updated by the layer. */
  opacity = 1;
  /** The row of tiles in which the record stands, or a `Place`. */
  row: number = Place.Nowhere;
  /** Sorts records that stand at the same `y`. */
  order = 0;

  readonly layer: TiledLayer;
  private _isFloor = false;
  private _isActive = true;
  private _node: Node | null = null;
  private _loadRes: (() => void) | null = null;
  private isLoadCalled = false;
  private isReportedShown = false;

  constructor(layer: TiledLayer) {
    this.layer = layer;
  }

  /** True if the record lies flat on the ground, below everything that stands. */
  get isFloor(): boolean {
    return this._isFloor;
  }
  set isFloor(floor: boolean) {
    this._isFloor = floor;
    this.layer.setUserNodeDirty();
  }
  /** False for a hidden record. */
  get isActive(): boolean {
    return this._isActive;
  }
  set isActive(active: boolean) {
    this._isActive = active;
    this.layer.setUserNodeDirty();
  }

  get node(): Node | null {
    return this._node;
  }
  /** Makes the record follow this node in place of any other. */
  set node(node: Node | null) {
    if (node === this._node) return;
    this.stopFollowing();
    this._node = node;
    this.layer.setUserNodeDirty();
    if (!node) return;
    node.follower = this;
    this.follow();
  }

  /** Loads what the record needs. Called once, when the record first comes near the view, and once more for each newly set function. */
  get loadRes(): (() => void) | null {
    return this._loadRes;
  }
  set loadRes(load: (() => void) | null) {
    this._loadRes = load;
    this.isLoadCalled = false;
    this.layer.setUserNodeDirty();
  }

  get isLinked(): boolean {
    return this.row !== Place.Nowhere;
  }

  setPosition(x: number, y: number): void {
    this.x = x;
    this.y = y;
    this.layer.moved(this);
  }

  /** Sets the drawn box. (x, y) is its middle, measured from the record's place. */
  setSpriteRect(x: number, y: number, width: number, height: number): void {
    this.left = width / 2 - x;
    this.right = width / 2 + x;
    this.down = height / 2 - y;
    this.up = height / 2 + y;
    this.layer.moved(this);
  }

  getRender(frame: SpriteFrame): RecordPicture {
    this.layer.setUserNodeDirty();
    const { x, y } = this;
    this.renderData ??= {
      frame,
      left: x - this.left,
      bottom: y - this.down,
      right: x + this.right,
      top: y + this.up,
      mirrorX: false,
      mirrorY: false,
    };
    this.renderData.frame = frame;
    return this.renderData;
  }
  removeRender(): void {
    if (!this.renderData) return;
    this.renderData = null;
    // Makes the layer call `onShow` again for a record in view, which restores its picture.
    this.isReportedShown = false;
    this.onReset?.();
    this.layer.setUserNodeDirty();
  }

  /** Stops following the node. */
  stopFollowing(): void {
    if (this._node?.follower === this) this._node.follower = null;
  }
  /** @internal */
  follow(): void {
    const { x, y } = this._node!.position;
    if (x === this.x && y === this.y) return;
    // Set directly, since a call of `setPosition` would box the numbers.
    this.x = x;
    this.y = y;
    this.layer.moved(this);
  }

  destroy(): void {
    this.stopFollowing();
    this.layer.unlink(this);
    this._node = this._loadRes = this.onShow = this.onHide = this.onReset = this.renderData = null;
  }

  /** @internal */
  get wantsLoad(): boolean {
    return this._loadRes !== null && !this.isLoadCalled;
  }
  /** @internal */
  load(): void {
    if (!this.wantsLoad) return;
    this.isLoadCalled = true;
    this._loadRes?.();
  }
  /** @internal Called when the record leaves the layer. It then counts as out of view. */
  forgetView(): void {
    this.isTiledNodeShow = this.isReportedShown = false;
  }
  /** @internal Called by the layer to tell whether the record is in view. */
  see(inView: boolean): void {
    this.isTiledNodeShow = inView;
    const step = inView ? this.onShow : this.onHide;
    if (inView === this.isReportedShown || (inView && !step)) return;
    this.isReportedShown = inView;
    step?.();
  }
}
