import { director } from '#engine/director';
import type { Point } from '#engine/node';
import type { BlockPolygon, BlockPolygons } from '#map/core/tiles/blockPolygons';
import { currentMap, currentView } from '../core/currentMap';
import { UnitToward } from '../core/UnitConst';
import { UnitAnimator } from './UnitAnimator';

export interface BlockResult {
  readonly isBlock: boolean;
  /** Absent when something else than the map is in the way. */
  readonly tilePosHit?: Readonly<Point> | null;
  /** A polygon, not a tile. */
  readonly isTileTriple: boolean;
}
const FREE: BlockResult = { isBlock: false, tilePosHit: null, isTileTriple: false };

/** The probes of the foot box. */
const Probe = { Centre: 0, Bottom: 1, Right: 2, Top: 3, Left: 4 } as const;
/** Free steps before a wedged unit tries all its probes again. */
const STICKY_STEPS = 60;
/** Straight on, half left, half right; and where all are blocked, straight on after all. */
const SWERVES = [0, 1, -1, 0];
const FULL_LEAN = 0.6;
const TURN_SECONDS = 0.2;
/** The direction of a tile's edge. */
const EDGE_X = 100 / Math.hypot(100, 60);
const EDGE_Y = 60 / Math.hypot(100, 60);

/** Shared: a test is over before the next begins. */
const probed = { x: 0, y: 0 };

/** The third layer of `UnitController`: single steps, tested against the map's blocks, and slides along them. Allocates nothing. */
export abstract class UnitStepper extends UnitAnimator {
  /** Pixels a second. */
  protected _moveSpeed = 0;
  /** Pixels of the step that is being made. */
  protected stride = 0;
  /** Where it is steered. */
  protected readonly _activeMoveDir = { x: 0, y: 0 };
  /** The last frame's step was blocked. */
  protected _isBlockTouch = false;
  /** And it found no way to slide. */
  protected _isBlocking = false;
  protected _blockPoints: readonly Point[] = [];
  protected readonly _blockCenter = { x: 0, y: 0 };
  /** Too large to walk straight and see: it plans every way. */
  protected _isBigBlock = false;
  /** Half the foot box: as near as it needs to come to a point. */
  protected _minOffsetX = 0;
  protected _minOffsetY = 0;
  protected _isFollowAPath = false;
  /** The probe that last hit a block. */
  protected _blockIndex = -1;
  /** Wedged in a polygon, it tests this free probe alone, so that it can walk out. */
  protected _blockPoint: Point | null = null;
  private _blockTimes = 0;
  private _blockPoly: BlockPolygons | null = null;
  private _towardTime = Number.NEGATIVE_INFINITY;
  /** The slide that is being tried has met an edge. */
  private hasCrossed = false;
  private readonly next = { x: 0, y: 0 };
  private readonly slide = { x: 0, y: 0 };

  get isBlocking(): boolean {
    return this._isBlocking;
  }
  /** Its feet, seen from the node. */
  get blockCenter(): Readonly<Point> {
    return this._blockCenter;
  }
  /** Its feet on the map. */
  get footX(): number {
    return this.node.position.x + this._blockCenter.x;
  }
  get footY(): number {
    return this.node.position.y + this._blockCenter.y;
  }
  getBlockCenter(): Point {
    return { x: this.footX, y: this.footY };
  }
  setBlockCenter(x: number, y: number): void {
    this.node.setPosition(x - this._blockCenter.x, y - this._blockCenter.y);
  }
  getTilePos(): [x: number, y: number] {
    const { x, y } = currentView().tilePosFromLocalPos(this.footPoint());
    return [x, y];
  }
  /** The map view's shared point. */
  getTripleTilePos(): Readonly<Point> {
    return currentView().tileTriplePosFromLocalPos(this.getNoBlockPos());
  }
  /** A point of its foot box that is on free ground, if any is. Shared. */
  getNoBlockPos(): Readonly<Point> {
    this.footPoint();
    if (this._isBigBlock) return probed;
    for (const probe of this._blockPoints) if (!currentMap().checkBlockAtLocalPos(at(this.node.position, probe))) break;
    return probed;
  }
  /** Shared. */
  protected footPoint(): Readonly<Point> {
    return at(this.node.position, this._blockCenter);
  }

  /** Without a foot box it has no probes, and nothing blocks it. */
  getBlockPointsList(): void {
    const box = this._blockNode;
    const hw = Math.abs(((box?.width ?? 0) * (box?.scaleX ?? 1)) / 2);
    const hh = Math.abs(((box?.height ?? 0) * (box?.scaleY ?? 1)) / 2);
    const { x, y } = (box ?? this._spriteNode)?.position ?? this._blockCenter;
    Object.assign(this._blockCenter, { x, y });
    if (!box) return;
    this._blockPoints = [
      { x, y },
      { x, y: y - hh },
      { x: x + hw, y },
      { x, y: y + hh },
      { x: x - hw, y },
    ];
    this._isBigBlock = hw > 50 && hh > 30 && !this._unit.isIgnoreBigBlock();
    this._minOffsetX = hw;
    this._minOffsetY = hh;
  }

  // --- tests

  protected _checkBlockAtLocalPos(point: Readonly<Point>): BlockResult {
    return currentMap().checkHeroBlockAtLocalPos(point, false);
  }
  /** The first probe that is free where the unit stands; -1 when none is. */
  getNoBlockPoint(): number {
    for (let i = 0; i < this._blockPoints.length; i++)
      if (!this._checkBlockAtLocalPos(at(this.node.position, this._blockPoints[i])).isBlock) return i;
    return -1;
  }
  /** The middle of its feet is in a block. Mist is none. */
  get isWalledIn(): boolean {
    return this._blockPoints.length > 0 && currentMap().checkHeroBlockAtLocalPos(this.footPoint(), false).isBlock;
  }
  isNoBlockPoint(place: Readonly<Point>): boolean {
    for (let i = 1; i < this._blockPoints.length; i++)
      if (this._checkBlockAtLocalPos(at(place, this._blockPoints[i])).isBlock) return false;
    return true;
  }

  /** Whether the node may go there. */
  checkUnitBlock(place: Readonly<Point>): BlockResult {
    if (this._blockPoint) return this.checkSticky(place);
    const first = this._blockIndex;
    // The probe that hit last comes first, in the place of the centre, which isn't tested.
    for (let n = first > 0 ? 0 : 1; n < this._blockPoints.length; n++) {
      if (n > 0 && n === first) continue;
      const probe = n || first;
      const result = this.test(place, this._blockPoints[probe]);
      if (!result.isBlock) continue;
      if (!result.isTileTriple || first === -1) {
        this._blockIndex = probe;
        return result;
      }
      if (!this._isBigBlock) return this.stick() ? this.checkUnitBlock(place) : FREE;
    }
    this._blockIndex = -1;
    return FREE;
  }
  private checkSticky(place: Readonly<Point>): BlockResult {
    // Hanging on a probe at its rim, it could be pushed nearly all the way in.
    if (this._blockIndex !== Probe.Centre && !this._checkBlockAtLocalPos(this.footPoint()).isBlock) this.stick();
    const result = this.test(place, this._blockPoint ?? this._blockCenter);
    if (result.isBlock) return result;
    if (this._isFollowAPath) return FREE;
    if (this._blockTimes > 0) this._blockTimes--;
    else if (this.isNoBlockPoint(place)) {
      this._blockIndex = -1;
      this._blockPoint = null;
    } else this._blockTimes = STICKY_STEPS;
    return FREE;
  }
  private stick(): boolean {
    this._blockIndex = this.getNoBlockPoint();
    if (this._blockIndex < 0) return false;
    this._blockPoint = this._blockPoints[this._blockIndex];
    this._blockTimes = STICKY_STEPS;
    return true;
  }
  private test(place: Readonly<Point>, probe: Point): BlockResult {
    const result = this._checkBlockAtLocalPos(at(place, probe));
    if (result.isBlock && result.isTileTriple) this._blockPoly = currentView()._blockPoly;
    return result;
  }

  // --- steps

  /** A longer direction steps farther: that is how a push tells. */
  protected _tryMove(direction: Readonly<Point>, ignoreBlocks = false): BlockResult {
    const { next, node } = this;
    next.x = node.position.x + direction.x * this.stride;
    next.y = node.position.y + direction.y * this.stride;
    const result = ignoreBlocks ? FREE : this.checkUnitBlock(next);
    if (result.isBlock) return result;
    this._isBlocking = false;
    node.moveTo(next);
    if (!this._unit.isAttackAction()) this._tryChangeToward(this._isBlockTouch && this.isSteered ? direction : this._activeMoveDir);
    this.onMoveActioin(direction);
    return FREE;
  }
  /** A step that must be made, whatever its rim touches. If its middle would enter a block, it swerves where it can. Answers whether it did. */
  protected forceStep({ x, y }: Readonly<Point>): boolean {
    const { slide } = this;
    for (let i = 0; i < SWERVES.length; i++) {
      const cos = SWERVES[i] ? Math.SQRT1_2 : 1;
      const sin = SWERVES[i] * Math.SQRT1_2;
      slide.x = x * cos - y * sin;
      slide.y = x * sin + y * cos;
      probed.x = this.footX + slide.x * this.stride;
      probed.y = this.footY + slide.y * this.stride;
      if (!this._checkBlockAtLocalPos(probed).isBlock) break;
    }
    const swerves = slide.x !== x || slide.y !== y;
    this._tryMove(slide, true);
    return swerves;
  }
  private get isSteered(): boolean {
    return this._activeMoveDir.x !== 0 || this._activeMoveDir.y !== 0;
  }
  /** After every step. */
  protected abstract onMoveActioin(direction: Readonly<Point>): void;

  /** Not for a walk that is nearly vertical, and not twice in a moment. */
  protected _tryChangeToward({ x, y }: Readonly<Point> = this._activeMoveDir): void {
    if (x === 0 || Math.abs(x) < 0.1 * Math.abs(y) || director.time - this._towardTime < TURN_SECONDS) return;
    this._towardTime = director.time;
    this.unitTowardChange(x > 0 ? UnitToward.Right : UnitToward.Left);
  }

  /** Along one edge of the tile that is in the way, else along the other. */
  protected _trySlideMove(direction: Readonly<Point>): boolean {
    const probe = this._blockIndex;
    const mirrored =
      probe === Probe.Right ||
      probe === Probe.Left ||
      (probe === Probe.Bottom && direction.x > 0) ||
      (probe === Probe.Centre && direction.x * direction.y < 0);
    const x = mirrored ? -EDGE_X : EDGE_X;
    return !this.slideAlong(x, EDGE_Y, direction).isBlock || !this.slideAlong(-x, EDGE_Y, direction).isBlock;
  }
  /** Along the unit vector (x, y) or against it, whichever the move leans to. */
  private slideAlong(x: number, y: number, direction: Readonly<Point>): BlockResult {
    const pace = this.slidePace(x * direction.x + y * direction.y);
    this.slide.x = pace * x;
    this.slide.y = pace * y;
    return this._tryMove(this.slide);
  }
  /** Who heads nearly straight at a wall, or is only nudged, slides slowly: at full pace he would overshoot and shake to and fro. */
  protected slidePace(lean: number): number {
    return Math.max(-1, Math.min(1, lean / FULL_LEAN));
  }

  /** Along the edge that the blocked probe would cross. */
  protected _tryPolyMove(direction: Readonly<Point>): boolean {
    const probe = this._blockPoints[this._blockIndex] ?? this._blockCenter;
    this.hasCrossed = false;
    for (const polygon of this._blockPoly?.values() ?? []) {
      if (this.slideAlongEdges(polygon, true, probe, direction)) return true;
      if (!this.hasCrossed && this.slideAlongEdges(polygon, false, probe, direction)) return true;
    }
    if (this.hasCrossed) return false;
    // The probe is inside already.
    this.stick();
    return !this._tryMove(direction).isBlock;
  }
  /** `near`: the edges that pass the cell, or the others. */
  private slideAlongEdges({ points, posIndex }: BlockPolygon, near: boolean, probe: Point, direction: Readonly<Point>): boolean {
    const fromX = this.node.position.x + probe.x;
    const fromY = this.node.position.y + probe.y;
    const stepX = direction.x * this.stride;
    const stepY = direction.y * this.stride;
    for (let i = 0, before = points.length - 1; i < points.length; before = i++) {
      if ((!posIndex || posIndex.has(i) || posIndex.has(before)) !== near) continue;
      const a = points[before];
      const edgeX = points[i].x - a.x;
      const edgeY = points[i].y - a.y;
      const cross = stepX * edgeY - stepY * edgeX;
      const onStep = ((a.x - fromX) * edgeY - (a.y - fromY) * edgeX) / cross;
      const onEdge = ((a.x - fromX) * stepY - (a.y - fromY) * stepX) / cross;
      if (!(onStep >= 0 && onStep <= 1 && onEdge >= 0 && onEdge <= 1)) continue;
      const length = Math.sqrt(edgeX * edgeX + edgeY * edgeY);
      const result = this.slideAlong(edgeX / length, edgeY / length, direction);
      if (!result.isBlock || (result.tilePosHit && !result.isTileTriple && this._trySlideMove(direction))) return true;
      this.hasCrossed = true;
    }
    return false;
  }
}

function at(place: Readonly<Point>, offset: Readonly<Point>): Readonly<Point> {
  probed.x = place.x + offset.x;
  probed.y = place.y + offset.y;
  return probed;
}
