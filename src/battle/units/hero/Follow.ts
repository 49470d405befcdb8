import { animRecordSystem } from '#battle/animation/animRecordSystem';
import type { Point } from '#engine/node';
import type { UnitCollision } from '../collision/UnitCollision';
import { normalise } from '../view/Walk';
import type { HeroController } from './HeroController';
import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

/** A distance in pixels: near enough to the leader, too near to another hero, and the slack around the team's range. */
const NEAR = 50;
/** Pixels that a hero keeps from the one ahead of him, behind a blocked leader. */
const BODY = 85;
/** Pixels that the one ahead has to be away before a waiting hero goes on. */
const GONE = 130;
/** Pixels beyond the team's range at which a hero runs three times as fast. */
const CATCH_UP = 1200;

/** Keeps a hero up with the leader: all head for the tip of its arrow, and their pushes spread them out. */
export class Follow {
  isFollowTeam = false;
  private readonly unit: HeroUnit;
  private readonly hero: HeroController;
  private readonly team: TeamUnit;
  /** The distance to the leader in this frame. */
  private distance = 0;
  private readonly direction = { x: 0, y: 0 };
  /** True once he has reacted to the leader's being blocked. */
  private isFindTeam = false;
  private isHeroBlocking = false;
  /** True while he waits behind somebody who is nearer to a blocked leader. */
  private isWaiting = false;
  /** Pixels that move the border between running back and running along, so that he doesn't change his mind at every step. */
  private reDirectRange = 0;
  /** The heroes that he has bumped into behind a blocked leader. */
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
    // At once, or he would lose a frame on the leader at every touch of the stick.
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

  /** Called in every frame while he follows. */
  followingTeam(): void {
    const { hero, team } = this;
    const distance = (this.distance = this.distanceToTeam());
    const range = team.getTeamRange();
    const isLeaderBlocked = team.getUnitController().isBlocking;
    if (!isLeaderBlocked) this.isFindTeam = false;

    if (isLeaderBlocked && !this.isFindTeam) {
      this.isFindTeam = true;
      hero.stopMoveToUnit(false);
      if (distance >= NEAR) this.tryFindPathToTeamUnit();
      else this.tryMoveToTeamUnit();
    } else if (this.isBehindAnother()) {
      hero.stopMoveToUnit(false);
    } else if (this.isFindTeam && hero.isFollowAPath) {
      // He is on his way.
    } else if (distance > range + this.reDirectRange || (!this.isHeroBlocking && (isLeaderBlocked || hero.isBlocking))) {
      if (distance >= NEAR) {
        this.tryFindPathToTeamUnit();
        if (this.reDirectRange >= 0) this.reDirectRange -= NEAR;
      }
    } else if (!this.isHeroBlocking) {
      this.tryMoveToTeamUnit();
      if (this.reDirectRange <= 0) this.reDirectRange += NEAR;
    }

    if (distance >= range) hero.walk._moveSpeed = this.unit.getMoveSpeed() * (1 + (2 * (distance - range)) / CATCH_UP);
    hero.walk._setMoving(true);
  }

  /** Heads for the leader. Where no way leads there, he drops in beside it. */
  tryFindPathToTeamUnit(forcePath = false): void {
    const { hero, team } = this;
    if (hero.walk.headFor(team, forcePath) || this.distanceToTeam() < NEAR * 2) return;
    hero.placeNear(team.node.x, team.node.y);
    hero.TransitionInAnimation();
  }

  /** Makes one step along with the leader. */
  private tryMoveToTeamUnit(): void {
    const { hero } = this;
    if (hero.isFollowAPath) hero.stopMoveToUnit(false);
    const { arrowPos, isBlocking: isLeaderBlocked } = this.team.getUnitController();
    if (hero.needMove && hero.isBlocking && isLeaderBlocked) hero.walk._tryChangeToward(arrowPos);
    else hero.startActiveMove(this.getTeamUnitDirection());
  }
  /** The direction in which to go with the leader, of length 1. The next call writes over it. */
  private getTeamUnitDirection(): Readonly<Point> {
    const { direction, team } = this;
    const { stepper } = this.hero;
    const { arrowPos, isBlocking: isLeaderBlocked } = team.getUnitController();
    const toLeader = isLeaderBlocked && this.distance > NEAR;
    const alongArrow = !toLeader && stepper._isBlockTouch;
    direction.x = (toLeader ? 0 : arrowPos.x) + (alongArrow ? 0 : team.node.x - stepper.footX);
    direction.y = (toLeader ? 0 : arrowPos.y) + (alongArrow ? 0 : team.node.y - stepper.footY);
    normalise(direction);
    return direction;
  }

  // --- behind a blocked leader the heroes queue, instead of pushing into each other

  private get isQueueing(): boolean {
    return this.isFollowTeam && this.team.getUnitController().isBlocking && this.distance < this.team.getTeamRange();
  }
  onUnitCollision(contacts: readonly UnitCollision[], count: number): void {
    for (let i = 0; i < count && this.isQueueing; i++) {
      // A hero on his way is touched by heroes only.
      const other = contacts[i].unit.getUnitController() as HeroController;
      if (!this.queue.includes(other)) this.queue.push(other);
    }
  }
  private isBehindAnother(): boolean {
    const { x, y } = this.hero.node;
    const reach = this.isWaiting ? GONE : BODY;
    this.isWaiting = false;
    for (let i = 0; this.isQueueing && i < this.queue.length && !this.isWaiting; i++) {
      const { node, follow } = this.queue[i];
      // A fallen hero holds up nobody.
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
      if (!hero.isBlocking && (place.x - node.x) ** 2 + (place.y - node.y) ** 2 < NEAR * NEAR) {
        hero.stopMoveToUnit(false);
        hero.stepper._isBlocking = true;
      }
      this.isHeroBlocking = hero.isBlocking;
    }
    return this.isHeroBlocking;
  }
}
