import type { Point } from '#engine/node';
import type { BlockPolygon, BlockPolygons } from '#map/tiles/blockPolygons';

export interface BlockResult {
  readonly isBlock: boolean;
  /** Missing if something other than the map is in the way. */
  readonly tilePosHit?: Readonly<Point> | null;
  /** True if the obstacle is a polygon, false if it is a tile. */
  readonly isTileTriple: boolean;
}
const FREE: BlockResult = { isBlock: false, tilePosHit: null, isTileTriple: false };
const BARRED: BlockResult = { ...FREE, isBlock: true };

/** The map as a walker sees it. Returned values are valid until the next call. */
export interface Ground {
  /** The polygons that the last test has hit. */
  readonly _blockPoly: BlockPolygons | null;
  checkHeroBlockAtLocalPos(at: Readonly<Point>, mistBlocks: boolean): BlockResult;
  /** A less exact test, which path finding uses as well. */
  checkBlockAtLocalPos(at: Readonly<Point>): boolean;
}
export interface Walker {
  readonly node: { readonly position: Readonly<Point>; moveTo(place: Readonly<Point>): void };
  /** True if something other than the ground blocks the walker at this place. */
  isBarred(place: Readonly<Point>): boolean;
  /** Called after every step. */
  onStep(direction: Readonly<Point>): void;
}

/** Indices of the points of the foot box that are tested for obstacles. */
const Probe = { Centre: 0, Bottom: 1, Right: 2, Top: 3, Left: 4 } as const;
/** Number of free steps after which a stuck unit tests all its points again. */
const STICKY_STEPS = 60;
const directionAt = (angle: number): Readonly<Point> => ({ x: Math.cos((angle * Math.PI) / 180), y: Math.sin((angle * Math.PI) / 180) });
/** Directions to try in a forced step: straight, 45° left, 45° right. If all are blocked, the unit goes straight. */
const FORCED_TURNS = [0, 45, -45, 0].map(directionAt);
/** Turns to try if no slide along a wall is possible, the smallest first. */
const SLIDE_TURNS = [15, -15, 30, -30, 45, -45, 60, -60, 75, -75].map(directionAt);
const FULL_SPEED_COSINE = 0.6;
/** Cosine above which two directions count as equal, since a thumb on the stick is never quite still. */
const SAME_DIRECTION_COSINE = 0.985;
/**
 * Share of a step that must point in the steered direction if a slide reverses the previous one. Without this limit, a unit between two
 * walls would shake.
 */
const MIN_PROGRESS = 0.25;
/** Direction of a tile's edge, as a unit vector. */
const EDGE_X = 100 / Math.hypot(100, 60);
const EDGE_Y = 60 / Math.hypot(100, 60);

/** Scratch point for tests. It can be shared, since tests don't overlap. */
const probed = { x: 0, y: 0 };

/** Moves a unit in single steps. Tests its feet against obstacles, and slides along them. Doesn't allocate. */
export class UnitStepper {
  /** Set when the unit is added to the map. */
  ground!: Ground;
  /** True for heroes, whom mist blocks. */
  doesMistBlock = false;
  /** True for the team leader, who slides along walls at full speed. */
  isSteady = false;
  /** Length in pixels of the current step. */
  stride = 0;
  /** True while the unit walks to a target. It then doesn't slide along obstacles. */
  isFollowAPath = false;
  /** True if the last step was blocked. */
  _isBlockTouch = false;
  /** True if the last step was blocked and no slide was possible. */
  _isBlocking = false;
  /** The middle of the feet, relative to the node. */
  readonly _blockCenter = { x: 0, y: 0 };
  /** Points of the foot box that are tested for obstacles, by `Probe`. */
  _blockPoints: readonly Readonly<Point>[] = [];
  /** True for a large unit, which always needs a path instead of walking straight. */
  _isBigBlock = false;
  /** Half the width of the foot box, and the distance at which a target counts as reached. */
  _minOffsetX = 0;
  _minOffsetY = 0;
  /** Index of the point that last hit an obstacle; −1 for none. */
  private _blockIndex = -1;
  /** The only tested point while the unit is stuck in a polygon. It was free at that time, so that the unit can walk out. */
  private _blockPoint: Readonly<Point> | null = null;
  /** Free steps left until a stuck unit tests all its points again. */
  private _blockTimes = 0;
  private _blockPoly: BlockPolygons | null = null;
  /** True if the current slide has met an edge. */
  private hasCrossed = false;
  private readonly next = { x: 0, y: 0 };
  private readonly slide = { x: 0, y: 0 };
  /** Direction in which the team leader was steered when the current slide began. */
  private readonly heading = { x: 0, y: 0 };
  /** The team leader's last step along the wall. */
  private readonly lastSlide = { x: 0, y: 0 };
  private readonly walker: Walker;

  constructor(walker: Walker) {
    this.walker = walker;
  }

  /** Sets the half width and half height of the foot box. Until it is called, nothing blocks the unit. */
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
  /** Position of the feet on the map. */
  get footX(): number {
    return this.walker.node.position.x + this._blockCenter.x;
  }
  get footY(): number {
    return this.walker.node.position.y + this._blockCenter.y;
  }
  /** Returns the middle of the feet on the map. The point is shared. */
  footPoint(): Readonly<Point> {
    return at(this.walker.node.position, this._blockCenter);
  }
  /**
   * Returns a point of the foot box that isn't blocked, if there is one. For large units, always returns the middle. The point is shared.
   */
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
  /** Returns the index of the first free point of the foot box, or −1. */
  getNoBlockPoint(): number {
    for (let i = 0; i < this._blockPoints.length; i++)
      if (!this._checkBlockAtLocalPos(at(this.walker.node.position, this._blockPoints[i])).isBlock) return i;
    return -1;
  }
  /** True if the middle of the feet is inside an obstacle. Mist doesn't count. */
  get isWalledIn(): boolean {
    return this._blockPoints.length > 0 && this.ground.checkHeroBlockAtLocalPos(this.footPoint(), false).isBlock;
  }
  /** True if the rim of the foot box would be free with the node at `place`. */
  isNoBlockPoint(place: Readonly<Point>): boolean {
    for (let i = 1; i < this._blockPoints.length; i++)
      if (this._checkBlockAtLocalPos(at(place, this._blockPoints[i])).isBlock) return false;
    return true;
  }

  /** Tests whether obstacles block the unit if its node moves to `place`. */
  checkUnitBlock(place: Readonly<Point>): BlockResult {
    if (this._blockPoint) return this.checkSticky(place);
    const first = this._blockIndex;
    // Starts with the point that was blocked last. The centre isn't tested.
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
    // Choose again once the centre is free. With a point at the rim, the unit could move almost completely into the polygon.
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

  /** Makes a step. The length of `direction` scales it, so that pushed units move faster. If the step is blocked, `slideOn` may help. */
  step(direction: Readonly<Point>): BlockResult {
    if (!this._blockPoint) this._blockIndex = -1;
    const result = this._tryMove(direction);
    this._isBlockTouch = result.isBlock;
    if (this.isSteady && (!result.isBlock || dot(direction, this.heading) < SAME_DIRECTION_COSINE)) this.headFor(direction);
    return result;
  }
  private headFor({ x, y }: Readonly<Point>): void {
    this.heading.x = x;
    this.heading.y = y;
    this.lastSlide.x = this.lastSlide.y = 0;
  }
  slideOn(direction: Readonly<Point>, { isTileTriple }: BlockResult): void {
    const slides = isTileTriple ? this._tryPolyMove(direction) : this._trySlideMove(direction);
    this._isBlocking = !slides && !(this.isSteady && this.veer(direction));
  }
  /** Tries steps away from the wall. Returns true if one was free. */
  private veer(direction: Readonly<Point>): boolean {
    for (let i = 0; i < SLIDE_TURNS.length; i++) {
      this.turnSlide(direction, SLIDE_TURNS[i]);
      if (!this.makeSlide().isBlock) return true;
    }
    return false;
  }
  /** Makes a step even if the rim of the feet is blocked. Turns by 45° if that keeps the middle free. Returns true if it has turned. */
  forceStep(direction: Readonly<Point>): boolean {
    const { slide } = this;
    for (let i = 0; i < FORCED_TURNS.length; i++) {
      this.turnSlide(direction, FORCED_TURNS[i]);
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

  /** Slides along one edge of the blocking tile, or else along the other. */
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
  /** Slides along the unit vector (x, y), or against it if that is closer to `direction`. */
  private slideAlong(x: number, y: number, direction: Readonly<Point>): BlockResult {
    const speed = this.slideSpeed(x * direction.x + y * direction.y);
    this.slide.x = speed * x;
    this.slide.y = speed * y;
    return this.makeSlide();
  }
  private makeSlide(): BlockResult {
    const { slide, lastSlide } = this;
    if (dot(slide, lastSlide) < 0 && dot(slide, this.heading) < MIN_PROGRESS) return BARRED;
    const result = this._tryMove(slide);
    if (this.isSteady && !result.isBlock) {
      lastSlide.x = slide.x;
      lastSlide.y = slide.y;
    }
    return result;
  }
  /**
   * Returns the speed of a slide, from −1 to 1. Except for the team leader, units slide slowly if they head almost straight at the wall, so
   * that they don't shake.
   */
  private slideSpeed(cosine: number): number {
    if (this.isSteady) return cosine < 0 ? -1 : 1;
    return Math.max(-1, Math.min(1, cosine / FULL_SPEED_COSINE));
  }

  /** Slides along the polygon's edge that the blocked point would cross. */
  private _tryPolyMove(direction: Readonly<Point>): boolean {
    const probe = this._blockPoints[this._blockIndex] ?? this._blockCenter;
    this.hasCrossed = false;
    for (const polygon of this._blockPoly ?? []) {
      if (this.slideAlongEdges(polygon, true, probe, direction)) return true;
      if (!this.hasCrossed && this.slideAlongEdges(polygon, false, probe, direction)) return true;
    }
    if (this.hasCrossed) return false;
    // No edge was crossed, so the point is already inside.
    this.stick();
    return !this._tryMove(direction).isBlock;
  }
  /** Slides along an edge that the point would cross. With `near`, tests the edges at the current cell, otherwise the rest. */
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
