import { animRecordSystem } from '#battle/animation/animRecordSystem';
import type { Point } from '#engine/node';
import type { UnitCollision } from '../collision/UnitCollision';
import { currentMap } from '../core/currentMap';
import { FigureController } from '../view/FigureController';
import { normalise, type UnitController } from '../view/UnitController';
import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

/** Pixels: near enough to the leader, too near to another hero, and the slack around the team's range. */
const NEAR = 50;
/** He looks at so many places before he is put down near a point. */
const PLACES = 12;
const FAR = 1000;
/** So far beyond the team's range he runs three times as fast. */
const CATCH_UP = 1200;

/** The part of `HeroController` that keeps up with the leader: all head for the tip of its arrow, and their pushes spread them out. */
export class FollowerController extends FigureController {
  declare protected readonly _unit: HeroUnit;
  protected _teamUnit: TeamUnit | null = null;
  private _isFollowTeam = false;
  /** To the leader, as of this frame. */
  private _distance = 0;
  private readonly _direction = { x: 0, y: 0 };
  /** It has answered the leader's being blocked. */
  private _isFindTeam = false;
  private _isHeroBlocking = false;
  /** Moves the border between running back and running along, so that he doesn't change his mind at every step. */
  private _reDirectRange = 0;
  /** Those he has bumped into behind a blocked leader. */
  private readonly _collisionHeroList: UnitController[] = [];

  get isFollowTeam(): boolean {
    return this._isFollowTeam;
  }
  distanceToTeam(): number {
    const leader = this._teamUnit?.node.position;
    return leader ? Math.sqrt((leader.x - this.stepper.footX) ** 2 + (leader.y - this.stepper.footY) ** 2) : 0;
  }

  override onReleaseBegin(): void {
    this._isFollowTeam = false;
    animRecordSystem.remove(this);
    super.onReleaseBegin();
  }
  /** Up to 50 pixels beside the point, not inside a wall, and with as much room to the others as there is. */
  placeNear(x: number, y: number): void {
    const others = currentMap().getAllHeroUnitList();
    const best = { x, y };
    let most = -1;
    for (let tries = 0; tries < PLACES; tries++) {
      const place = { x: x + NEAR - 2 * NEAR * Math.random(), y: y + NEAR - 2 * NEAR * Math.random() };
      if (!this.stepper.isNoBlockPoint(place)) continue;
      const room = Math.min(FAR, ...others.map(({ node }) => (node === this.node ? FAR : Math.hypot(node.x - place.x, node.y - place.y))));
      if (room <= most) continue;
      most = room;
      Object.assign(best, place);
    }
    this._unit.setPosition(best.x, best.y);
  }

  startFollowTeam(): void {
    if (this._isFollowTeam || !this._teamUnit) return;
    this._isFollowTeam = true;
    this.stopMoveToUnit(false);
    this._unit.onStartFollowTeam();
    animRecordSystem.insert(this);
    // Or he would lose a frame on the leader at every touch of the stick.
    this.followingTeam(this._teamUnit);
  }
  stopFollowTeam(): void {
    if (!this._isFollowTeam) return;
    animRecordSystem.remove(this);
    this._isFollowTeam = this._isFindTeam = this._isHeroBlocking = false;
    this._distance = this._reDirectRange = this._collisionHeroList.length = 0;
    this._initMoveSpeed();
    this.stopMoveToUnit();
    this._unit.onStopFollowTeam();
  }
  /** While he follows he gets every frame. */
  override setUpdate(on: boolean): void {
    if (!this._isFollowTeam) super.setUpdate(on);
  }
  override update(dt: number): void {
    super.update(dt);
    if (this._isFollowTeam && this._teamUnit) this.followingTeam(this._teamUnit);
  }

  private followingTeam(team: TeamUnit): void {
    const distance = (this._distance = this.distanceToTeam());
    const range = team.getTeamRange();
    const isLeaderBlocked = team.getUnitController().isBlocking;
    if (!isLeaderBlocked) this._isFindTeam = false;

    if (isLeaderBlocked && !this._isFindTeam) {
      this._isFindTeam = true;
      this.stopMoveToUnit(false);
      if (distance >= NEAR) this._tryFindPathToTeamUnit();
      else this._tryMoveToTeamUnit(team);
    } else if (this._isFindTeam && this.isFollowAPath) {
      // He is on his way.
    } else if (distance > range + this._reDirectRange || (!this._isHeroBlocking && (isLeaderBlocked || this.stepper._isBlocking))) {
      if (distance >= NEAR) {
        this._tryFindPathToTeamUnit();
        if (this._reDirectRange >= 0) this._reDirectRange -= NEAR;
      }
    } else if (!this._isHeroBlocking) {
      this._tryMoveToTeamUnit(team);
      if (this._reDirectRange <= 0) this._reDirectRange += NEAR;
    }

    if (distance >= range) this._moveSpeed = this._unit.getMoveSpeed() * (1 + (2 * (distance - range)) / CATCH_UP);
    this._setMoving(true);
  }

  /** Where no way leads to the leader, he drops in beside it. */
  protected _tryFindPathToTeamUnit(forcePath = false): void {
    const team = this._teamUnit;
    if (!team || (this.isFollowAPath && !this._isWalkStraightLinePath)) return;
    this._targetUnit = team;
    this._isForceToPos = false;
    if (this._moveToTargetUnit(team, forcePath) || this.distanceToTeam() < NEAR * 2) return;
    this.placeNear(team.node.x, team.node.y);
    this.TransitionInAnimation();
  }

  /** One step along with the leader. */
  private _tryMoveToTeamUnit(team: TeamUnit): void {
    if (this.isFollowAPath) this.stopMoveToUnit(false);
    const { arrowPos, isBlocking: isLeaderBlocked } = team.getUnitController();
    if (this._needMove && this.stepper._isBlocking && isLeaderBlocked) {
      this._tryChangeToward(arrowPos);
      return;
    }
    this.startActiveMove(this._getTeamUnitDrection(team));
  }
  /** Of length 1; the next call writes over it. */
  private _getTeamUnitDrection(team: TeamUnit): Readonly<Point> {
    const { arrowPos, isBlocking: isLeaderBlocked } = team.getUnitController();
    const { _direction: direction } = this;
    const toLeader = isLeaderBlocked && this._distance > NEAR;
    const alongArrow = !toLeader && this.stepper._isBlockTouch;
    direction.x = (toLeader ? 0 : arrowPos.x) + (alongArrow ? 0 : team.node.x - this.stepper.footX);
    direction.y = (toLeader ? 0 : arrowPos.y) + (alongArrow ? 0 : team.node.y - this.stepper.footY);
    normalise(direction);
    return direction;
  }

  private get isQueueing(): boolean {
    const team = this._teamUnit;
    return this._isFollowTeam && !!team?.getUnitController().isBlocking && this._distance < team.getTeamRange();
  }
  /** Monsters don't hold up a hero who is on his way. */
  override onUnitCollision(contacts: UnitCollision[], count: number): void {
    const isOnHisWay = this._isFollowTeam || this.isFollowAPath;
    let kept = 0;
    for (let i = 0; i < count; i++) {
      const other = contacts[i];
      if (other.isMonster && isOnHisWay) continue;
      contacts[kept++] = other;
      const controller = other.unit.getUnitController();
      if (this.isQueueing && !this._collisionHeroList.includes(controller)) this._collisionHeroList.push(controller);
    }
    super.onUnitCollision(contacts, kept);
  }
  /** Behind a blocked leader the heroes queue, instead of pushing into each other. */
  override isBarred(place: Readonly<Point>): boolean {
    const { stepper } = this;
    this._isHeroBlocking = false;
    for (let i = 0; this.isQueueing && i < this._collisionHeroList.length; i++) {
      const { isBlocking, node } = this._collisionHeroList[i];
      if (!isBlocking) continue;
      if (!stepper._isBlocking && (place.x - node.x) ** 2 + (place.y - node.y) ** 2 < NEAR * NEAR) {
        this.stopMoveToUnit(false);
        stepper._isBlocking = true;
      }
      this._isHeroBlocking ||= stepper._isBlocking;
      if (this._isHeroBlocking) break;
    }
    return this._isHeroBlocking;
  }
}
