import { animRecordSystem } from '#battle/animation/animRecordSystem';
import type { Point } from '#engine/node';
import type { UnitCollision } from '../collision/UnitCollision';
import { normalise } from '../view/Walk';
import type { HeroController } from './HeroController';
import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

/**
 * A short distance in pixels. A hero this near to the leader needs no path. Also the smallest distance between heroes behind a blocked
 * leader.
 */
const NEAR_DISTANCE = 50;
/** Pixels at which a hero stops behind the next one, if the leader is blocked. */
const QUEUE_DISTANCE = 85;
/** Pixels between them at which a stopped hero moves on. */
const RESUME_DISTANCE = 130;
/** Pixels beyond the team's range at which a hero moves at three times the normal speed. */
const CATCH_UP_DISTANCE = 1200;

/** Makes a hero follow the leader. All heroes head for a point in front of the leader, and collisions spread them out. */
export class Follow {
  isFollowTeam = false;
  private readonly unit: HeroUnit;
  private readonly hero: HeroController;
  private readonly team: TeamUnit;
  /** Distance to the leader, updated in each frame. */
  private distance = 0;
  private readonly direction = { x: 0, y: 0 };
  /** True once the hero has reacted to the leader being blocked. */
  private isFindTeam = false;
  private isHeroBlocking = false;
  /** True while the hero waits behind another one who is nearer to the blocked leader. */
  private isWaiting = false;
  /**
   * Pixels added to the team's range when the hero chooses between returning to the leader and moving along. It favours the last choice.
   */
  private reDirectRange = 0;
  /** Heroes that this one has touched while the leader was blocked. */
  private readonly queue: HeroController[] = [];

  constructor(unit: HeroUnit, team: TeamUnit) {
    this.unit = unit;
    this.hero = unit.getUnitController();
    this.team = team;
  }

  distanceToTeam(): number {
    const { x, y } = this.team.node.position;
    const { footX, footY } = this.hero.stepper;
    return Math.sqrt((x - footX) ** 2 + (y - footY) ** 2);
  }

  startFollowTeam(): void {
    if (this.isFollowTeam) return;
    this.isFollowTeam = true;
    this.hero.stopMoveToUnit(false);
    this.unit.onStartFollowTeam();
    animRecordSystem.insert(this.hero);
    // Don't wait for the next frame, or the hero would fall behind with each touch of the stick.
    this.followingTeam();
  }
  stopFollowTeam(): void {
    if (!this.isFollowTeam) return;
    animRecordSystem.remove(this.hero);
    this.isFollowTeam = this.isFindTeam = this.isHeroBlocking = false;
    this.distance = this.reDirectRange = this.queue.length = 0;
    this.hero.walk._moveSpeed = this.unit.getMoveSpeed();
    this.hero.stopMoveToUnit();
    this.unit.onStopFollowTeam();
  }

  /** Updates the hero's movement. Called in each frame while the hero follows. */
  followingTeam(): void {
    const { hero, team } = this;
    const distance = (this.distance = this.distanceToTeam());
    const range = team.getTeamRange();
    const isLeaderBlocked = team.getUnitController().isBlocking;
    if (!isLeaderBlocked) this.isFindTeam = false;

    if (isLeaderBlocked && !this.isFindTeam) {
      this.isFindTeam = true;
      hero.stopMoveToUnit(false);
      if (distance >= NEAR_DISTANCE) this.tryFindPathToTeamUnit();
      else this.tryMoveToTeamUnit();
    } else if (this.isBehindAnother()) {
      hero.stopMoveToUnit(false);
    } else if (this.isFindTeam && hero.isFollowAPath) {
      // The hero keeps to the path.
    } else if (distance > range + this.reDirectRange || (!this.isHeroBlocking && (isLeaderBlocked || hero.isBlocking))) {
      if (distance >= NEAR_DISTANCE) {
        this.tryFindPathToTeamUnit();
        if (this.reDirectRange >= 0) this.reDirectRange -= NEAR_DISTANCE;
      }
    } else if (!this.isHeroBlocking) {
      this.tryMoveToTeamUnit();
      if (this.reDirectRange <= 0) this.reDirectRange += NEAR_DISTANCE;
    }

    if (distance >= range) hero.walk._moveSpeed = this.unit.getMoveSpeed() * (1 + (2 * (distance - range)) / CATCH_UP_DISTANCE);
    hero.walk._setMoving(true);
  }

  /** Walks to the leader. Without a path, the hero drops from the sky beside the leader. */
  tryFindPathToTeamUnit(forcePath = false): void {
    const { hero, team } = this;
    if (hero.walk.headFor(team, forcePath) || this.distanceToTeam() < NEAR_DISTANCE * 2) return;
    hero.placeNear(team.node.x, team.node.y);
    hero.TransitionInAnimation();
  }

  /** Moves in the same direction as the leader. */
  private tryMoveToTeamUnit(): void {
    const { hero } = this;
    if (hero.isFollowAPath) hero.stopMoveToUnit(false);
    const { arrowPos, isBlocking: isLeaderBlocked } = this.team.getUnitController();
    if (hero.needMove && hero.isBlocking && isLeaderBlocked) hero.walk._tryChangeToward(arrowPos);
    else hero.startActiveMove(this.getTeamUnitDirection());
  }
  /** Returns the direction in which to move with the leader, as a unit vector. The next call overwrites it. */
  private getTeamUnitDirection(): Readonly<Point> {
    const { direction, team } = this;
    const { stepper } = this.hero;
    const { arrowPos, isBlocking: isLeaderBlocked } = team.getUnitController();
    const toLeader = isLeaderBlocked && this.distance > NEAR_DISTANCE;
    const alongArrow = !toLeader && stepper._isBlockTouch;
    direction.x = (toLeader ? 0 : arrowPos.x) + (alongArrow ? 0 : team.node.x - stepper.footX);
    direction.y = (toLeader ? 0 : arrowPos.y) + (alongArrow ? 0 : team.node.y - stepper.footY);
    normalise(direction);
    return direction;
  }

  // --- if the leader is blocked, the heroes queue up instead of pushing each other

  private get isQueueing(): boolean {
    return this.isFollowTeam && this.team.getUnitController().isBlocking && this.distance < this.team.getTeamRange();
  }
  onUnitCollision(contacts: readonly UnitCollision[], count: number): void {
    for (let i = 0; i < count && this.isQueueing; i++) {
      // `HeroController` has removed monsters from the contacts.
      const other = contacts[i].unit.getUnitController() as HeroController;
      if (!this.queue.includes(other)) this.queue.push(other);
    }
  }
  private isBehindAnother(): boolean {
    const { x, y } = this.hero.node;
    const reach = this.isWaiting ? RESUME_DISTANCE : QUEUE_DISTANCE;
    this.isWaiting = false;
    for (let i = 0; this.isQueueing && i < this.queue.length && !this.isWaiting; i++) {
      const { node, follow } = this.queue[i];
      // Dead heroes don't follow, and so don't block others.
      const isAhead = !!follow?.isFollowTeam && follow.distance < this.distance;
      this.isWaiting = isAhead && (node.x - x) ** 2 + (node.y - y) ** 2 < reach * reach;
    }
    return this.isWaiting;
  }
  isBarred(place: Readonly<Point>): boolean {
    const { hero } = this;
    this.isHeroBlocking = false;
    for (let i = 0; this.isQueueing && i < this.queue.length && !this.isHeroBlocking; i++) {
      const { isBlocking, node } = this.queue[i];
      if (!isBlocking) continue;
      if (!hero.isBlocking && (place.x - node.x) ** 2 + (place.y - node.y) ** 2 < NEAR_DISTANCE * NEAR_DISTANCE) {
        hero.stopMoveToUnit(false);
        hero.stepper._isBlocking = true;
      }
      this.isHeroBlocking = hero.isBlocking;
    }
    return this.isHeroBlocking;
  }
}
