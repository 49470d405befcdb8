import { type AnimItem, animRecordSystem } from '#battle/animation/animRecordSystem';
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { director } from '#engine/director';
import { NodeEvent, type Point, TransformPart } from '#engine/node';
import { AStarFinder, type Path } from '#map/core/path/AStarFinder';
import { pushApart } from '../collision/pushApart';
import type { UnitCollision } from '../collision/UnitCollision';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap, currentView } from '../core/currentMap';
import { UnitToward } from '../core/UnitConst';
import { UnitAnimator } from './UnitAnimator';
import { UnitStepper, type Walker } from './UnitStepper';

/**
 * Called once, after the move has ended: with the distance that is left, or -1 when there is no way or the target has died. A move that is
 * stopped, or gives way to another, has no end, and nobody is told.
 */
export type MoveDone = (distance: number) => void;
const FAILED = -1;

/** Pixels in one frame, however long that was. */
const MAX_STEP = 85;
/** A long frame is walked in steps of so many pixels at most, or it would jump over thin walls and past its goal. */
const SAFE_STEP = 16;
/** Pixels beyond its own half width that a unit drifts before it aims again. */
const DRIFT = 30;
/** With more waypoints to go, a moving target is no reason to plan again. */
const NEAR_WAYPOINTS = 6;
const TURN_SECONDS = 0.2;

/** Scales the vector to length 1, unless it has none. */
export function normalise(vector: Point): void {
  const length = Math.sqrt(vector.x * vector.x + vector.y * vector.y) || 1;
  vector.x /= length;
  vector.y /= length;
}

/**
 * Shows and moves one unit. This last layer walks: freely in a direction, or to a point or a unit, straight while it can and by a path
 * when it can't. It gets frames only while it has somewhere to go or is pushed.
 */
export class UnitController extends UnitAnimator implements AnimItem, Walker {
  animSysIndex = -1;
  readonly stepper = new UnitStepper(this);
  /** Pixels a second. */
  _moveSpeed = 0;
  /** Where it is steered. */
  protected readonly _activeMoveDir = { x: 0, y: 0 };
  private _towardTime = Number.NEGATIVE_INFINITY;
  protected _needUpdate = false;
  protected _needMove = false;
  /** It shows its walk. */
  protected _isMoving = false;
  protected readonly _collisionDir = { x: 0, y: 0 };
  private readonly _moveDirection = { x: 0, y: 0 };

  protected _targetUnit: BaseUnit | null = null;
  private _targetRange = 0;
  private _targetCallback: MoveDone | undefined;
  /** The point aimed at: the goal, or the next waypoint. */
  private readonly _targetPos = { x: 0, y: 0 };
  private readonly _targetDir = { x: 0, y: 0 };
  private _isTargetMove = false;
  private _reDirect = false;
  private readonly _reDirectPos = { x: 0, y: 0 };
  protected _isWalkStraightLinePath = false;
  /** Without a path it goes straight. */
  protected _isForceToPos = false;
  private _movePosList: Path | null = null;
  /** Where the path leads. */
  private readonly goal = { x: 0, y: 0 };
  /** Waypoints are stored from the goal to the start, so this counts down. */
  private _movePosCont = 0;
  protected readonly _tilePos3 = { x: 0, y: 0 };

  override onLoad(): void {
    super.onLoad();
    this.stepper.ground = currentView();
    this.getBlockPointsList();
    this._initMoveSpeed();
    this._initNodePosition();
    this._initNodeFlip();
  }
  override onReleaseBegin(): void {
    this.stopMoveToUnit(false);
    this.needUpdate = false;
    super.onReleaseBegin();
  }
  protected _initMoveSpeed(): void {}
  updateMoveSpeed(speed = 0): void {
    this._moveSpeed = speed;
  }
  protected _initNodePosition(): void {
    const start = this._unit.StartPos;
    if (start) this.node.setPosition(start.x, start.y);
  }
  protected _initNodeFlip(): void {
    this.unitTowardChange(UnitToward.Left, true);
  }
  turnTowardToTarget(target: BaseUnit): void {
    this.unitTowardChange(this.stepper.footX > target.getUnitController().stepper.footX ? UnitToward.Left : UnitToward.Right);
  }

  /** Not for a walk that is nearly vertical, and not twice in a moment. */
  _tryChangeToward({ x, y }: Readonly<Point> = this._activeMoveDir): void {
    if (x === 0 || Math.abs(x) < 0.1 * Math.abs(y) || director.time - this._towardTime < TURN_SECONDS) return;
    this._towardTime = director.time;
    this.unitTowardChange(x > 0 ? UnitToward.Right : UnitToward.Left);
  }

  // --- its feet

  get isBlocking(): boolean {
    return this.stepper._isBlocking;
  }
  get blockCenter(): Readonly<Point> {
    return this.stepper._blockCenter;
  }
  getBlockCenter(): Point {
    return { x: this.stepper.footX, y: this.stepper.footY };
  }
  setBlockCenter(x: number, y: number): void {
    this.node.setPosition(x - this.blockCenter.x, y - this.blockCenter.y);
  }
  getTilePos(): [x: number, y: number] {
    const { x, y } = currentView().tilePosFromLocalPos(this.stepper.footPoint());
    return [x, y];
  }
  /** The map view's shared point. */
  getTripleTilePos(): Readonly<Point> {
    return currentView().tileTriplePosFromLocalPos(this.stepper.getNoBlockPos());
  }
  getBlockPointsList(): void {
    const { stepper, _blockNode: box } = this;
    const { x, y } = (box ?? this._spriteNode)?.position ?? this.blockCenter;
    Object.assign(stepper._blockCenter, { x, y });
    if (!box) return;
    const hw = Math.abs((box.width * box.scaleX) / 2);
    const hh = Math.abs((box.height * box.scaleY) / 2);
    stepper.setFootBox(hw, hh);
    stepper._isBigBlock = hw > 50 && hh > 30 && !this._unit.isIgnoreBigBlock();
  }

  // --- frames

  /** It is worth a frame: active, and near the screen. */
  get needUpdate(): boolean {
    return this._needUpdate;
  }
  set needUpdate(need: boolean) {
    if (need === this._needUpdate) return;
    this._needUpdate = need;
    this.setUpdate(need);
  }
  get needMove(): boolean {
    return this._needMove;
  }
  set needMove(need: boolean) {
    if (need === this._needMove) return;
    this._needMove = need;
    this.setUpdate(need);
  }
  /** The map switches it off while it is paused. */
  setUpdate(on: boolean): void {
    if (!on) animRecordSystem.remove(this);
    else if (this._needUpdate && this._needMove && !this._unit.isRelease) animRecordSystem.insert(this);
  }

  update(dt: number): void {
    const length = Math.min(dt * this._moveSpeed, MAX_STEP);
    if (length <= 0) return;
    const push = Math.abs(this._collisionDir.x) + Math.abs(this._collisionDir.y);
    const steps = Math.ceil((length * (1 + push)) / SAFE_STEP);
    this.stepper.stride = length / steps;
    for (let i = 0; i < steps && (i === 0 || this._needMove); i++) this.step();
  }
  private step(): void {
    const { stepper, _moveDirection: direction } = this;
    direction.x = this._activeMoveDir.x + this._collisionDir.x;
    direction.y = this._activeMoveDir.y + this._collisionDir.y;
    const result = stepper.step(direction);
    if (result.isBlock && result.tilePosHit) {
      if (this._isWalkStraightLinePath) this.planPath();
      else if (stepper.isFollowAPath) {
        // A path keeps only the unit's middle clear.
        if (stepper.forceStep(this._activeMoveDir) && this._isTargetMove) this._moveToPos(this._targetPos.x, this._targetPos.y);
        else this._reDirect = true;
      } else {
        stepper.slideOn(direction, result);
        this._reDirect = this._isTargetMove && !this.isPushed && !stepper._isBlocking;
      }
    }
    if (this._reDirect) this._reDirectToTarget();
  }
  /** Something else than the map is in the way. */
  isBarred(_place: Readonly<Point>): boolean {
    return false;
  }
  onStep(direction: Readonly<Point>): void {
    const isSteered = this._activeMoveDir.x !== 0 || this._activeMoveDir.y !== 0;
    if (!this._unit.isAttackAction()) this._tryChangeToward(this.stepper._isBlockTouch && isSteered ? direction : this._activeMoveDir);
    this.onMoveActioin(direction);
  }
  private planPath(): void {
    const target = this._targetUnit;
    if (target?.isTeam()) this._isForceToPos = true;
    if (target) this._moveToTargetUnit(target, true);
    else this._moveToLocalPos(this._targetPos.x, this._targetPos.y, true);
  }

  // --- walking freely

  startMove(animate = true): void {
    this.needMove = true;
    this._setMoving(true, animate);
  }
  stopMove(animate = true): void {
    this.needMove = false;
    this._setMoving(false, animate);
  }
  startActiveMove({ x, y }: Readonly<Point>): void {
    this._activeMoveDir.x = x;
    this._activeMoveDir.y = y;
    this.startMove();
  }
  stopActiveMove(animate = true): void {
    this._activeMoveDir.x = this._activeMoveDir.y = 0;
    this.stopMove(animate);
  }
  _setMoving(moving: boolean, animate = true): void {
    if (!this._animFrameLoaded || !animate || moving === this._isMoving) return;
    this._isMoving = moving;
    this.playAnimation(moving ? UnitAnimateName.Move : UnitAnimateName.Idle, true);
  }

  // --- walking to a goal

  /** A move to a point or a unit is running. */
  get isFollowAPath(): boolean {
    return this.stepper.isFollowAPath;
  }

  /** Answers whether the move runs. */
  moveToPos(x: number, y: number, range = 0, done?: MoveDone, force = false): boolean {
    this.stopMoveToUnit(false);
    this._targetRange = range;
    this._targetCallback = done;
    this._isForceToPos = force;
    return this._moveToLocalPos(x, y);
  }
  /** Asked again for the same target, it keeps the first range and callback. */
  moveToUnit(target: BaseUnit | null | undefined, range = 0, done?: MoveDone): boolean {
    if (!target?.node) return false;
    if (target !== this._targetUnit) {
      this.stopMoveToUnit(false);
      if (!target.isTeam()) target.node.on(NodeEvent.TransformChanged, this._nodeTransformChanged, this);
      this._targetUnit = target;
      this._targetRange = range;
      this._targetCallback = done;
    }
    return this._moveToTargetUnit(target);
  }
  /** After the leader, who is looked for at every frame: a way by a path is walked to its end. */
  headFor(leader: BaseUnit, forcePath: boolean): boolean {
    if (this.stepper.isFollowAPath && !this._isWalkStraightLinePath) return true;
    this._targetUnit = leader;
    this._isForceToPos = false;
    return this._moveToTargetUnit(leader, forcePath);
  }
  isHeadingFor(unit: BaseUnit): boolean {
    return this._targetUnit === unit;
  }
  /** Near enough: whoever waits for the end of the walk is told. */
  arriveHere(): void {
    this._onMovePosFinish(0);
  }
  /** The walk is called off: nobody is told that it has ended. */
  stopMoveToUnit(animate = true): void {
    this._movePosList = AStarFinder.freePath(this._movePosList);
    this._movePosCont = 0;
    this._targetCallback = undefined;
    this._targetUnit?.node.off(NodeEvent.TransformChanged, this._nodeTransformChanged, this);
    this._targetUnit = null;
    this._isTargetMove = this.stepper.isFollowAPath = this._isWalkStraightLinePath = this._isForceToPos = false;
    this.stopActiveMove(animate);
  }

  protected _moveToTargetUnit(target: BaseUnit, forcePath = false): boolean {
    const { footX, footY } = target.getUnitController().stepper;
    return this._moveToLocalPos(footX, footY, forcePath);
  }
  protected _moveToLocalPos(x: number, y: number, forcePath = false): boolean {
    if (this.stepper._isBigBlock || forcePath) return this._moveWithAPath(this.findPath(x, y), x, y);
    this._movePosList = AStarFinder.freePath(this._movePosList);
    this._movePosCont = 0;
    this.stepper.isFollowAPath = this._isWalkStraightLinePath = true;
    this._moveToPos(x, y);
    return true;
  }
  private findPath(toX: number, toY: number): Path | null {
    const view = currentView();
    const { x, y } = view.tileTriplePosFromLocalPos(this.stepper.footPoint());
    const to = view.tileTriplePosFromLocalPos({ x: toX, y: toY });
    return currentMap().findPathWithTilePos(x, y, to.x, to.y, this.stepper._isBigBlock);
  }
  private _moveWithAPath(path: Path | null, x: number, y: number): boolean {
    if (!path && !this._isForceToPos && this.stepper.getNoBlockPoint() !== -1) {
      this._onMovePosFinish(FAILED);
      return false;
    }
    AStarFinder.freePath(this._movePosList);
    this._movePosList = path;
    this.goal.x = x;
    this.goal.y = y;
    this._movePosCont = path ? path[0][0] : 0;
    this.stepper.isFollowAPath = true;
    this._isWalkStraightLinePath = false;
    if (path) this._moveByPosList(path);
    else this._moveToPos(x, y);
    return this.stepper.isFollowAPath;
  }
  private _moveByPosList(path: Path): void {
    const waypoint = path[this._movePosCont--];
    const middle = Object.assign(this._targetPos, currentView().localPosFromTileTriplePos(waypoint[0], waypoint[1]));
    // The first and the last cell may be partly blocked: their middle is no place to walk to.
    const isBlocked = this.stepper._checkBlockAtLocalPos(middle).isBlock;
    const { x, y } = isBlocked ? this.goal : middle;
    if (this.hasReached(x, y) || (isBlocked && this._movePosCont > 0)) this._onMovePosFinish();
    else if (this._targetUnit?.isDeathState()) this._onMovePosFinish(FAILED);
    else this._moveToPos(x, y);
  }
  private _onMovePosFinish(result?: number): void {
    if (result === undefined && this._movePosList && this._movePosCont > 0) {
      this._moveByPosList(this._movePosList);
      return;
    }
    const done = this._targetCallback;
    this.stopMoveToUnit();
    done?.(result ?? 0);
  }
  private hasReached(x: number, y: number): boolean {
    return (
      Math.abs(this.stepper.footX - x) < this.stepper._minOffsetX &&
      Math.abs(this.stepper.footY - y) < this.stepper._minOffsetY &&
      this.mayStopShortOf(x, y)
    );
  }
  /** A path may cut the corner of a block, and a forced walk goes right through: neither ends in there while free ground lies ahead. */
  private mayStopShortOf(x: number, y: number): boolean {
    if (!this.stepper.isWalledIn || Math.hypot(x - this.stepper.footX, y - this.stepper.footY) <= this.stepper.stride) return true;
    return this.stepper._checkBlockAtLocalPos({ x, y }).isBlock;
  }

  /** Aims. */
  private _moveToPos(x: number, y: number): void {
    const { footX, footY } = this.stepper;
    const direction = this._targetDir;
    this._reDirectPos.x = footX;
    this._reDirectPos.y = footY;
    this._targetPos.x = x;
    this._targetPos.y = y;
    direction.x = x - footX;
    direction.y = y - footY;
    normalise(direction);
    this._reDirect = false;
    this._isTargetMove = true;
    this.startActiveMove(direction);
  }
  /** As soon as it has come a little way from where it last aimed. */
  private _reDirectToTarget(): void {
    if (!this._isTargetMove) return;
    this._reDirect = true;
    const drift = this.stepper._minOffsetX + DRIFT;
    const isNear = Math.abs(this.stepper.footX - this._reDirectPos.x) < drift && Math.abs(this.stepper.footY - this._reDirectPos.y) < drift;
    if (!isNear || !(this._needMove || this._isMoving)) this._moveToPos(this._targetPos.x, this._targetPos.y);
  }

  protected onMoveActioin(_direction: Readonly<Point>): void {
    if (this._unit.Collision) this._unit.Collision.dirty = true;
    if (!this._isTargetMove) return;
    const { x, y } = this._targetPos;
    const distance = this._targetCallback ? this.distanceToGoal() : this._targetRange;
    if (distance < this._targetRange && (distance === FAILED || this.mayStopShortOf(x, y))) this._onMovePosFinish(distance);
    else if (this.hasReached(x, y)) this._onMovePosFinish();
    // Pushed past the point, it would walk on for as long as the push lasts.
    else if ((x - this.stepper.footX) * this._targetDir.x + (y - this.stepper.footY) * this._targetDir.y < 0) this._moveToPos(x, y);
  }
  /** Exact below the range. */
  private distanceToGoal(): number {
    const { _targetUnit: target, _targetRange: range } = this;
    if (!target) return range && Math.sqrt((this.node.x - this._targetPos.x) ** 2 + (this.node.y - this._targetPos.y) ** 2);
    if (target.isDeathState()) return FAILED;
    return this._unit.Collision?.getDistance(target.Collision, range) ?? range;
  }

  /** The target has moved. It plans again at most once for each third of a tile that it enters itself. */
  protected _nodeTransformChanged(parts: number): void {
    const target = this._targetUnit;
    if (!(parts & TransformPart.Position) || !target || target.isRelease || !this.entersNewThird()) return;
    if (!this.stepper._isBlockTouch && this._movePosCont <= NEAR_WAYPOINTS) this._moveToTargetUnit(target);
  }
  protected entersNewThird(): boolean {
    const { x, y } = currentView().tileTriplePosFromLocalPos(this.stepper.footPoint());
    if (x === this._tilePos3.x && y === this._tilePos3.y) return false;
    this._tilePos3.x = x;
    this._tilePos3.y = y;
    return true;
  }

  // --- being pushed

  private get isPushed(): boolean {
    return this._collisionDir.x !== 0 || this._collisionDir.y !== 0;
  }
  onUnitCollision(contacts: UnitCollision[], count: number): void {
    if (this._unit.Collision) pushApart(this._unit.Collision, contacts, count, this._collisionDir);
    if (this.isPushed) this.needMove = true;
    else {
      this.stopCollisonMove();
      this._reDirectToTarget();
    }
  }
  stopCollisonMove(): void {
    if (!this._isMoving) this.needMove = false;
  }
}
