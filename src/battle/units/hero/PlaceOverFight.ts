import type { Point } from '#engine/node';
import { currentMap, currentView } from '../core/currentMap';

/** Pixels to both sides of somebody in which words hide him or his life bar, and of a boss. */
const [BODY, BOSS] = [45, 165];
/** Above a life bar, the numbers have room for a row. */
const GAP = 38;
/** Who is farther from the speaker isn't of his fight. */
const NEAR = 420;
/** So far to the speaker's side they may stand: the farthest is beside a boss. */
const ASIDE = [0, 60, -60, 120, -120, 180, -180, 240, -240, 300, -300];
/** Up is worse than aside. */
const SLANT = 0.5;
/** Pixels in a second to a new place: words that leap can't be read. */
export const GLIDE = 600;

export const isFightOn = (): boolean =>
  currentMap()
    .getAllHeroUnitList()
    .some(hero => hero.isCombatState());

/**
 * Where words stand in the midst of a fight: over all who fight near the speaker. They keep their place before the camera, however he leaps
 * about, and only rise when somebody comes beneath them.
 */
export class PlaceOverFight {
  /** From the team's leader, whom the camera follows. */
  private readonly now: Point = { x: 0, y: 0 };
  private readonly goal: Point = { x: 0, y: 0 };
  /** Until it is set to false, the place is kept. */
  isTaken = false;

  /** `head` is the point above the speaker's, `half` of the words' width. `place` is on the map, and becomes that of a moment later. */
  follow(head: Readonly<Point>, half: number, place: Point, dt: number): void {
    const leader = currentView().getTeamUnitPos() ?? head;
    const { now, goal } = this;
    if (!this.isTaken) {
      this.isTaken = true;
      now.x = place.x - leader.x;
      now.y = place.y - leader.y;
      this.choose(head, half, leader);
    }
    goal.y = Math.max(goal.y, skyline(head, leader.x + goal.x, half) - leader.y);
    const way = Math.hypot(goal.x - now.x, goal.y - now.y);
    const share = way > 0 ? Math.min(1, (GLIDE * dt) / way) : 1;
    now.x += share * (goal.x - now.x);
    now.y += share * (goal.y - now.y);
    place.x = leader.x + now.x;
    place.y = leader.y + now.y;
  }
  private choose(head: Readonly<Point>, half: number, leader: Readonly<Point>): void {
    let least = Number.POSITIVE_INFINITY;
    for (const aside of ASIDE) {
      const top = skyline(head, head.x + aside, half);
      const cost = top + SLANT * Math.abs(aside);
      if (cost >= least) continue;
      least = cost;
      this.goal.x = head.x + aside - leader.x;
      this.goal.y = top - leader.y;
    }
  }
  /** Something lies over the map there. */
  shift(aside: number): void {
    this.goal.x += aside;
    this.now.x += aside;
  }
}

/** Above the heads of all whom words there would cover. */
function skyline(head: Readonly<Point>, x: number, half: number): number {
  let top = head.y;
  for (const unit of currentView().getUnitList()) {
    if (!unit.isInScreen() || !unit.isBattleUnit() || unit.isDeathState() || Math.abs(unit.node.y - head.y) > NEAR) continue;
    if (Math.abs(unit.node.x - x) < half + (unit.isBoss() ? BOSS : BODY)) top = Math.max(top, unit.getLabelEffectPos()[1] + GAP);
  }
  return top;
}
