import type { Point } from '#engine/node';
import type { BlockPolygon, BlockPolygons } from '#map/tiles/blockPolygons';

export interface BlockResult {
  readonly isBlock: boolean;
  /** Absent when something else than the map is in the way. */
  readonly tilePosHit?: Readonly<Point> | null;
  /** True for a polygon, false for a tile. */
  readonly isTileTriple: boolean;
}
const FREE: BlockResult = { isBlock: false, tilePosHit: null, isTileTriple: false };
const BARRED: BlockResult = { ...FREE, isBlock: true };

/** What is walked on. An answer holds until the next question. */
export interface Ground {
  /** What the latest question has hit. */
  readonly _blockPoly: BlockPolygons | null;
  checkHeroBlockAtLocalPos(at: Readonly<Point>, mistBlocks: boolean): BlockResult;
  /** A coarse test, as ways are planned with. */
  checkBlockAtLocalPos(at: Readonly<Point>): boolean;
}
export interface Walker {
  readonly node: { readonly position: Readonly<Point>; moveTo(place: Readonly<Point>): void };
  /** True when something else than the ground is in his way to this place. */
  isBarred(place: Readonly<Point>): boolean;
  /** Called after every step. */
  onStep(direction: Readonly<Point>): void;
}

/** The probes of the foot box. */
const Probe = { Centre: 0, Bottom: 1, Right: 2, Top: 3, Left: 4 } as const;
/** Free steps before a wedged unit tries all its probes again. */
const STICKY_STEPS = 60;
const inDegrees = (angle: number): Readonly<Point> => ({ x: Math.cos((angle * Math.PI) / 180), y: Math.sin((angle * Math.PI) / 180) });
/** The directions of a forced step: straight on, half left, half right; and where all are blocked, straight on after all. */
const SWERVES = [0, 45, -45, 0].map(inDegrees);
/** The turns out of a bend, the nearest first. */
const VEERS = [15, -15, 30, -30, 45, -45, 60, -60, 75, -75].map(inDegrees);
const FULL_LEAN = 0.6;
/** The cosine between two directions that count as one: a thumb is never quite still. */
const SAME = 0.985;
/** The share of a step that must lead on when a steady walker slides back the way he came. Between two walls he would shake otherwise. */
const GAIN = 0.25;
/** The direction of a tile's edge. */
const EDGE_X = 100 / Math.hypot(100, 60);
const EDGE_Y = 60 / Math.hypot(100, 60);

/** The point that is tested. It is shared, since a test is over before the next begins. */
const probed = { x: 0, y: 0 };

/** The feet of a unit: they make single steps, tested against the ground, and slide along what is in the way. Allocates nothing. */
export class UnitStepper {
  /** Set when the walker comes to the map, before he walks. */
  ground!: Ground;
  /** True for heroes. */
  doesMistBlock = false;
  /** True for a walker who passes every wall at full pace. */
  isSteady = false;
  /** Pixels of the step that is being made. */
  stride = 0;
  /** True while he goes by a plan, and leaves a wall as that says. */
  isFollowAPath = false;
  /** True when the last frame's step was blocked. */
  _isBlockTouch = false;
  /** True when the last frame's step was blocked and found no way to slide. */
  _isBlocking = false;
  /** The middle of the feet, seen from the node. */
  readonly _blockCenter = { x: 0, y: 0 };
  _blockPoints: readonly Readonly<Point>[] = [];
  /** True for a unit too large to walk straight and see: every way is planned. */
  _isBigBlock = false;
  /** Half the foot box: as near as he needs to come to a point. */
  _minOffsetX = 0;
  _minOffsetY = 0;
  /** The probe that last hit a block. */
  private _blockIndex = -1;
  /** The only probe that is tested while he is wedged in a polygon. It is free, so that he can walk out. */
  private _blockPoint: Readonly<Point> | null = null;
  private _blockTimes = 0;
  private _blockPoly: BlockPolygons | null = null;
  /** True when the slide that is being tried has met an edge. */
  private hasCrossed = false;
  private readonly next = { x: 0, y: 0 };
  private readonly slide = { x: 0, y: 0 };
  /** Where a steady walker was steered when he came to the wall, or since. */
  private readonly heading = { x: 0, y: 0 };
  /** His last slide along the wall. */
  private readonly slid = { x: 0, y: 0 };
  private readonly walker: Walker;

  constructor(walker: Walker) {
    this.walker = walker;
  }

  /** Sets half the size of the foot box. Without a box there are no probes, and nothing blocks him. */
  setFootBox(hw: number, hh: number): void {
    const { x, y } = this._blockCenter;
    this._blockPoints = [
      { x, y },
      { x, y: y - hh },
      { x: x + hw, y },
      { x, y: y + hh },
      { x: x - hw, y },
    ];
    this._minOffsetX = hw;
    this._minOffsetY = hh;
  }
  /** The feet on the map. */
  get footX(): number {
    return this.walker.node.position.x + this._blockCenter.x;
  }
  get footY(): number {
    return this.walker.node.position.y + this._blockCenter.y;
  }
  /** The middle of the feet on the map. The point is shared. */
  footPoint(): Readonly<Point> {
    return at(this.walker.node.position, this._blockCenter);
  }
  /** A point of the foot box that is on free ground, if any is. The point is shared. */
  getNoBlockPos(): Readonly<Point> {
    this.footPoint();
    if (this._isBigBlock) return probed;
    for (const probe of this._blockPoints) if (!this.ground.checkBlockAtLocalPos(at(this.walker.node.position, probe))) break;
    return probed;
  }

  // --- tests

  _checkBlockAtLocalPos(point: Readonly<Point>): BlockResult {
    return this.ground.checkHeroBlockAtLocalPos(point, this.doesMistBlock);
  }
  /** The first probe that is free where he stands; -1 when none is. */
  getNoBlockPoint(): number {
    for (let i = 0; i < this._blockPoints.length; i++)
      if (!this._checkBlockAtLocalPos(at(this.walker.node.position, this._blockPoints[i])).isBlock) return i;
    return -1;
  }
  /** True when the middle of the feet is in a block. Mist is none. */
  get isWalledIn(): boolean {
    return this._blockPoints.length > 0 && this.ground.checkHeroBlockAtLocalPos(this.footPoint(), false).isBlock;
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
    // Hanging on a probe at its rim, he could be pushed nearly all the way in.
    if (this._blockIndex !== Probe.Centre && !this._checkBlockAtLocalPos(this.footPoint()).isBlock) this.stick();
    const result = this.test(place, this._blockPoint ?? this._blockCenter);
    if (result.isBlock) return result;
    if (this.isFollowAPath) return FREE;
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
  private test(place: Readonly<Point>, probe: Readonly<Point>): BlockResult {
    const result = this._checkBlockAtLocalPos(at(place, probe));
    if (result.isBlock && result.isTileTriple) this._blockPoly = this.ground._blockPoly;
    return result;
  }

  // --- steps

  /** Makes a step. A longer direction steps farther: that is how a push tells. What is in the way can then be passed by `slideOn`. */
  step(direction: Readonly<Point>): BlockResult {
    if (!this._blockPoint) this._blockIndex = -1;
    const result = this._tryMove(direction);
    this._isBlockTouch = result.isBlock;
    if (this.isSteady && (!result.isBlock || dot(direction, this.heading) < SAME)) this.headFor(direction);
    return result;
  }
  private headFor({ x, y }: Readonly<Point>): void {
    this.heading.x = x;
    this.heading.y = y;
    this.slid.x = this.slid.y = 0;
  }
  slideOn(direction: Readonly<Point>, { isTileTriple }: BlockResult): void {
    const slides = isTileTriple ? this._tryPolyMove(direction) : this._trySlideMove(direction);
    this._isBlocking = !slides && !(this.isSteady && this.veer(direction));
  }
  /** Looks for a step off the wall: where that bends towards him, or meets another, no step along it is free. */
  private veer(direction: Readonly<Point>): boolean {
    for (let i = 0; i < VEERS.length; i++) {
      this.turnSlide(direction, VEERS[i]);
      if (!this.makeSlide().isBlock) return true;
    }
    return false;
  }
  /**
   * Makes a step, whatever the rim of the feet touches. If their middle would enter a block, it swerves where it can. Answers whether it
   * did.
   */
  forceStep(direction: Readonly<Point>): boolean {
    const { slide } = this;
    for (let i = 0; i < SWERVES.length; i++) {
      this.turnSlide(direction, SWERVES[i]);
      probed.x = this.footX + slide.x * this.stride;
      probed.y = this.footY + slide.y * this.stride;
      if (!this._checkBlockAtLocalPos(probed).isBlock) break;
    }
    const swerves = slide.x !== direction.x || slide.y !== direction.y;
    this._tryMove(slide, true);
    return swerves;
  }
  private turnSlide({ x, y }: Readonly<Point>, by: Readonly<Point>): void {
    this.slide.x = x * by.x - y * by.y;
    this.slide.y = x * by.y + y * by.x;
  }
  private _tryMove(direction: Readonly<Point>, ignoreBlocks = false): BlockResult {
    const { next, walker } = this;
    const { node } = walker;
    next.x = node.position.x + direction.x * this.stride;
    next.y = node.position.y + direction.y * this.stride;
    if (!ignoreBlocks) {
      if (walker.isBarred(next)) return BARRED;
      const result = this.checkUnitBlock(next);
      if (result.isBlock) return result;
    }
    this._isBlocking = false;
    node.moveTo(next);
    walker.onStep(direction);
    return FREE;
  }

  /** Slides along one edge of the tile that is in the way, else along the other. */
  private _trySlideMove(direction: Readonly<Point>): boolean {
    const probe = this._blockIndex;
    const mirrored =
      probe === Probe.Right ||
      probe === Probe.Left ||
      (probe === Probe.Bottom && direction.x > 0) ||
      (probe === Probe.Centre && direction.x * direction.y < 0);
    const x = mirrored ? -EDGE_X : EDGE_X;
    return !this.slideAlong(x, EDGE_Y, direction).isBlock || !this.slideAlong(-x, EDGE_Y, direction).isBlock;
  }
  /** Slides along the unit vector (x, y) or against it, whichever the move leans to. */
  private slideAlong(x: number, y: number, direction: Readonly<Point>): BlockResult {
    const pace = this.slidePace(x * direction.x + y * direction.y);
    this.slide.x = pace * x;
    this.slide.y = pace * y;
    return this.makeSlide();
  }
  private makeSlide(): BlockResult {
    const { slide, slid } = this;
    if (dot(slide, slid) < 0 && dot(slide, this.heading) < GAIN) return BARRED;
    const result = this._tryMove(slide);
    if (this.isSteady && !result.isBlock) {
      slid.x = slide.x;
      slid.y = slide.y;
    }
    return result;
  }
  /**
   * How fast he slides. One who heads nearly straight at a wall, or is only nudged, is slow: at full pace he would overshoot and shake to
   * and fro.
   */
  private slidePace(lean: number): number {
    if (this.isSteady) return lean < 0 ? -1 : 1;
    return Math.max(-1, Math.min(1, lean / FULL_LEAN));
  }

  /** Slides along the edge that the blocked probe would cross. */
  private _tryPolyMove(direction: Readonly<Point>): boolean {
    const probe = this._blockPoints[this._blockIndex] ?? this._blockCenter;
    this.hasCrossed = false;
    for (const polygon of this._blockPoly ?? []) {
      if (this.slideAlongEdges(polygon, true, probe, direction)) return true;
      if (!this.hasCrossed && this.slideAlongEdges(polygon, false, probe, direction)) return true;
    }
    if (this.hasCrossed) return false;
    // The probe is inside already.
    this.stick();
    return !this._tryMove(direction).isBlock;
  }
  /** Slides along an edge that the probe would cross: one that passes the cell if `near`, else one of the others. */
  private slideAlongEdges({ points, posIndex }: BlockPolygon, near: boolean, probe: Readonly<Point>, direction: Readonly<Point>): boolean {
    const { position } = this.walker.node;
    const fromX = position.x + probe.x;
    const fromY = position.y + probe.y;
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

const dot = (a: Readonly<Point>, b: Readonly<Point>): number => a.x * b.x + a.y * b.y;
function at(place: Readonly<Point>, offset: Readonly<Point>): Readonly<Point> {
  probed.x = place.x + offset.x;
  probed.y = place.y + offset.y;
  return probed;
}
