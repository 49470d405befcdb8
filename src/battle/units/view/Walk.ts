import { UnitAnimateName } from '#battle/animation/vocabulary';
import { director } from '#engine/director';
import { type Node, NodeEvent, type Point, TransformPart } from '#engine/node';
import { AStarFinder, type Path } from '#map/path/AStarFinder';
import { pushApart } from '../collision/pushApart';
import type { UnitCollision } from '../collision/UnitCollision';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap, currentView } from '../core/currentMap';
import { UnitToward } from '../core/UnitConst';
import type { UnitController } from './UnitController';
import { UnitStepper, type Walker } from './UnitStepper';

/**
 * Called once when a walk ends, with the remaining distance, or with −1 if there is no path or the target has died. Not called if the walk
 * is stopped or replaced.
 */
export type MoveDone = (distance: number) => void;
const FAILED = -1;

/** Maximum distance in pixels per frame, before pushes are added. */
const MAX_STEP = 85;
/** Maximum length of a step in pixels. Longer movements are split, so that units don't skip thin walls or their target. */
const SAFE_STEP = 16;
const TURN_SECONDS = 0.2;
/** Pixels, in addition to half the unit's width, that the unit may move before it aims at its target again. */
const DRIFT = 30;
/** Number of remaining waypoints up to which the path is updated when the target moves. */
const NEAR_WAYPOINTS = 6;

/** Scales a vector to length 1. A zero vector stays unchanged. */
export function normalise(vector: Point): void {
  const length = Math.sqrt(vector.x * vector.x + vector.y * vector.y) || 1;
  vector.x /= length;
  vector.y /= length;
}

/**
 * Moves a unit: in a steered direction, away from others that push it, or to a point or another unit. It walks straight to its target if
 * possible, else along a path.
 */
export class Walk implements Walker {
  readonly node: Node;
  readonly stepper = new UnitStepper(this);
  /** Speed in pixels per second. */
  _moveSpeed = 0;
  /** The current direction of movement, without pushes. */
  readonly _activeMoveDir = { x: 0, y: 0 };
  private readonly _collisionDir = { x: 0, y: 0 };
  private readonly _moveDirection = { x: 0, y: 0 };
  private _needMove = false;
  /** True while the walking animation plays. */
  private _isMoving = false;
  /** Time in seconds at which the unit last turned. */
  private _towardTime = Number.NEGATIVE_INFINITY;
  /** The third of a tile on which the unit was last found. */
  readonly _tilePos3 = { x: 0, y: 0 };

  private _targetUnit: BaseUnit | null = null;
  /** Distance from the target at which the unit stops. */
  private _targetRange = 0;
  private _targetCallback: MoveDone | undefined;
  /** The point that the unit walks to: the target or the next waypoint. */
  private readonly _targetPos = { x: 0, y: 0 };
  private readonly _targetDir = { x: 0, y: 0 };
  /** True if the unit must aim at its target again. */
  private _reDirect = false;
  /** Position of the feet when the unit last aimed. */
  private readonly _reDirectPos = { x: 0, y: 0 };
  /** True while the unit walks straight at its target, without a path. */
  private _isWalkStraightLinePath = false;
  /** True if the unit may walk straight through obstacles when there is no path. */
  private _isForceToPos = false;
  private _movePosList: Path | null = null;
  /** The end of the path. */
  private readonly goal = { x: 0, y: 0 };
  /** Index of the next waypoint. It counts down, since paths are stored from their end. */
  private _movePosCont = 0;
  private readonly unit: BaseUnit;
  private readonly controller: UnitController;

  constructor(unit: BaseUnit, controller: UnitController) {
    this.unit = unit;
    this.controller = controller;
    this.node = unit.node;
  }

  // --- frames

  /** True if the unit has a direction or is pushed. */
  get needMove(): boolean {
    return this._needMove;
  }
  set needMove(need: boolean) {
    if (need === this._needMove) return;
    this._needMove = need;
    this.controller.setUpdate(need);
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
      else if (!stepper.isFollowAPath) stepper.slideOn(direction, result);
      // A path only keeps the unit's middle free, so the rim may be blocked. The forced step may also end the walk.
      else if (stepper.forceStep(this._activeMoveDir) && stepper.isFollowAPath) this._moveToPos(this._targetPos.x, this._targetPos.y);
      else this._reDirect = true;
    }
    if (this._reDirect) this._reDirectToTarget();
  }
  isBarred(place: Readonly<Point>): boolean {
    return this.controller.isBarred(place);
  }
  onStep(direction: Readonly<Point>): void {
    const isSteered = this._activeMoveDir.x !== 0 || this._activeMoveDir.y !== 0;
    if (!this.unit.isAttackAction()) this._tryChangeToward(this.stepper._isBlockTouch && isSteered ? direction : this._activeMoveDir);
    this.controller.onMoveActioin(direction);
  }
  /** Turns the unit in the direction of its movement, unless that is nearly vertical or the unit has just turned. */
  _tryChangeToward({ x, y }: Readonly<Point>): void {
    if (x === 0 || Math.abs(x) < 0.1 * Math.abs(y) || director.time - this._towardTime < TURN_SECONDS) return;
    this._towardTime = director.time;
    this.controller.unitTowardChange(x > 0 ? UnitToward.Right : UnitToward.Left);
  }

  // --- steered

  startMove(animate = true): void {
    this.needMove = true;
    this._setMoving(true, animate);
  }
  stopMove(animate = true): void {
    this.needMove = false;
    this._setMoving(false, animate);
  }
  /** Walks in a direction until `stopActiveMove`. */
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
    if (!this.controller.animFrameLoaded || !animate || moving === this._isMoving) return;
    this._isMoving = moving;
    this.controller.playAnimation(moving ? UnitAnimateName.Move : UnitAnimateName.Idle, true);
  }

  // --- pushed

  onUnitCollision(contacts: UnitCollision[], count: number): void {
    if (this.unit.Collision) pushApart(this.unit.Collision, contacts, count, this._collisionDir);
    if (this._collisionDir.x !== 0 || this._collisionDir.y !== 0) this.needMove = true;
    else {
      this.stopCollisonMove();
      this._reDirectToTarget();
    }
  }
  /** Stops a unit that has only moved because others pushed it. */
  stopCollisonMove(): void {
    if (!this._isMoving) this.needMove = false;
  }

  // --- to a goal

  /** Walks to a point, up to a distance of `range`. Returns true if the unit is now on its way. */
  moveToPos(x: number, y: number, range = 0, done?: MoveDone, force = false): boolean {
    this.stopMoveToUnit(false);
    this._targetRange = range;
    this._targetCallback = done;
    this._isForceToPos = force;
    return this._moveToLocalPos(x, y);
  }
  /** Walks to another unit, up to a distance of `range`. Repeated calls with the same target keep the first `range` and `done`. */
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
  /** Walks to the team leader. Called in each frame, so that a path in use is completed first. */
  headFor(leader: BaseUnit, forcePath: boolean): boolean {
    if (this.stepper.isFollowAPath && !this._isWalkStraightLinePath) return true;
    this._targetUnit = leader;
    this._isForceToPos = false;
    return this._moveToTargetUnit(leader, forcePath);
  }
  isHeadingFor(unit: BaseUnit): boolean {
    return this._targetUnit === unit;
  }
  /** Ends the walk at the current position and calls its callback. */
  arriveHere(): void {
    this._onMovePosFinish(0);
  }
  /** Stops the walk without calling its callback. */
  stopMoveToUnit(animate = true): void {
    this._movePosList = AStarFinder.freePath(this._movePosList);
    this._movePosCont = 0;
    this._targetCallback = undefined;
    this._targetUnit?.node.off(NodeEvent.TransformChanged, this._nodeTransformChanged, this);
    this._targetUnit = null;
    this.stepper.isFollowAPath = this._isWalkStraightLinePath = this._isForceToPos = false;
    this.stopActiveMove(animate);
  }

  // --- planning

  private _moveToTargetUnit(target: BaseUnit, forcePath = false): boolean {
    const { footX, footY } = target.getUnitController().stepper;
    return this._moveToLocalPos(footX, footY, forcePath);
  }
  private _moveToLocalPos(x: number, y: number, forcePath = false): boolean {
    const { stepper } = this;
    if (stepper._isBigBlock || forcePath) return this._moveWithAPath(this.findPath(x, y), x, y);
    this._movePosList = AStarFinder.freePath(this._movePosList);
    this._movePosCont = 0;
    stepper.isFollowAPath = this._isWalkStraightLinePath = true;
    this._moveToPos(x, y);
    return true;
  }
  private findPath(toX: number, toY: number): Path | null {
    const { stepper } = this;
    const view = currentView();
    const { x, y } = view.tileTriplePosFromLocalPos(stepper.footPoint());
    const to = view.tileTriplePosFromLocalPos({ x: toX, y: toY });
    return currentMap().findPathWithTilePos(x, y, to.x, to.y, stepper._isBigBlock);
  }
  private _moveWithAPath(path: Path | null, x: number, y: number): boolean {
    const { stepper } = this;
    if (!path && !this._isForceToPos && stepper.getNoBlockPoint() !== -1) {
      this._onMovePosFinish(FAILED);
      return false;
    }
    AStarFinder.freePath(this._movePosList);
    this._movePosList = path;
    this.goal.x = x;
    this.goal.y = y;
    this._movePosCont = path ? path[0][0] : 0;
    stepper.isFollowAPath = true;
    this._isWalkStraightLinePath = false;
    if (path) this._moveByPosList(path);
    else this._moveToPos(x, y);
    return stepper.isFollowAPath;
  }
  private _moveByPosList(path: Path): void {
    const waypoint = path[this._movePosCont--];
    const middle = Object.assign(this._targetPos, currentView().localPosFromTileTriplePos(waypoint[0], waypoint[1]));
    // The centre of the path's first or last cell may be blocked, since the cell is only partly free.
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

  // --- aiming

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
    this.startActiveMove(direction);
  }
  /** Aims at the target again once the unit has moved a little. */
  private _reDirectToTarget(): void {
    const { stepper } = this;
    if (!stepper.isFollowAPath) return;
    this._reDirect = true;
    const drift = stepper._minOffsetX + DRIFT;
    const isNear = Math.abs(stepper.footX - this._reDirectPos.x) < drift && Math.abs(stepper.footY - this._reDirectPos.y) < drift;
    if (!isNear || !(this._needMove || this._isMoving)) this._moveToPos(this._targetPos.x, this._targetPos.y);
  }

  // --- while it walks

  private planPath(): void {
    const target = this._targetUnit;
    if (target?.isTeam()) this._isForceToPos = true;
    if (target) this._moveToTargetUnit(target, true);
    else this._moveToLocalPos(this._targetPos.x, this._targetPos.y, true);
  }
  /** Ends the walk, or continues with the next waypoint, if the unit has arrived. */
  checkArrival(): void {
    const { stepper } = this;
    if (!stepper.isFollowAPath) return;
    const { x, y } = this._targetPos;
    const distance = this._targetCallback ? this.distanceToGoal() : this._targetRange;
    if (distance < this._targetRange && (distance === FAILED || this.mayStopShortOf(x, y))) this._onMovePosFinish(distance);
    else if (this.hasReached(x, y)) this._onMovePosFinish();
    // Aim again if a push has moved the unit past the point.
    else if ((x - stepper.footX) * this._targetDir.x + (y - stepper.footY) * this._targetDir.y < 0) this._moveToPos(x, y);
  }
  private hasReached(x: number, y: number): boolean {
    const { stepper } = this;
    return (
      Math.abs(stepper.footX - x) < stepper._minOffsetX && Math.abs(stepper.footY - y) < stepper._minOffsetY && this.mayStopShortOf(x, y)
    );
  }
  /** False while the unit is inside an obstacle and (x, y) isn't: paths may cut corners, and the unit must not stop there. */
  private mayStopShortOf(x: number, y: number): boolean {
    const { stepper } = this;
    if (!stepper.isWalledIn || Math.hypot(x - stepper.footX, y - stepper.footY) <= stepper.stride) return true;
    return stepper._checkBlockAtLocalPos({ x, y }).isBlock;
  }
  /** Returns the distance to the target. Exact only below the range. */
  private distanceToGoal(): number {
    const { unit, node, _targetUnit: target, _targetRange: range } = this;
    if (!target) return range && Math.sqrt((node.x - this._targetPos.x) ** 2 + (node.y - this._targetPos.y) ** 2);
    if (target.isDeathState()) return FAILED;
    return unit.Collision?.getDistance(target.Collision, range) ?? range;
  }
  /** Updates the path when the target has moved. Does so at most once for each third of a tile that this unit enters. */
  private _nodeTransformChanged(parts: number): void {
    const target = this._targetUnit;
    if (!(parts & TransformPart.Position) || !target || target.isRelease || !this.entersNewThird()) return;
    if (!this.stepper._isBlockTouch && this._movePosCont <= NEAR_WAYPOINTS) this._moveToTargetUnit(target);
  }
  entersNewThird(): boolean {
    const { x, y } = currentView().tileTriplePosFromLocalPos(this.stepper.footPoint());
    if (x === this._tilePos3.x && y === this._tilePos3.y) return false;
    this._tilePos3.x = x;
    this._tilePos3.y = y;
    return true;
  }
}
