import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

const { FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORTATION } = pb.FUNCTION_UNIT_TYPE;
/** Seconds between two looks at the team. */
export const ROOM_LOOK = 0.25;
/** Pixels between two heroes, sideways and upwards: nearer, one hides the other's face. */
const FACE = [60, 110] as const;
/** Pixels between two heroes, sideways and upwards: nearer, they push each other. */
const BODY = [98, 86] as const;
/** Pixels by which a grave with its countdown, or a chest, is broader than a hero, to either side. */
const GRAVE = 30;
/** Pixels behind a chest within which a hero's face would be below the hand that opens it. */
const HAND = 30;
/** Pixels by which a portal with its name is broader than a hero, to either side. */
const PORTAL = 60;
/** The steps aside that a hero may take, the shortest first. */
const STEPS: readonly Readonly<Point>[] = [0, 35, -35, 65, -65, 100, -100, 135, -135]
  .flatMap(x => [0, 45, -45, 90, -90].map(y => ({ x, y })))
  .sort((a, b) => Math.hypot(a.x, a.y) - Math.hypot(b.x, b.y))
  .slice(1);

/** Where each hero stands, or is about to stand, and after them the graves, the chests and the portals nearby. */
const places: (Point & { depth: number })[] = [];
let taken = 0;
/** How many of `places` aren't portals. A portal makes nobody step aside, but nobody steps there. */
let crowded = 0;
const place: Point = { x: 0, y: 0 };

function take({ x, y }: Readonly<Point>, depth = 0): void {
  Object.assign((places[taken++] ??= { x: 0, y: 0, depth: 0 }), { x, y, depth });
}
/** How much others are in a hero's way at a place. A hidden face counts more than a touch. */
function countNear(hero: number, { x, y }: Readonly<Point>, isChoice: boolean): number {
  let count = 0;
  for (let i = 0; i < (isChoice ? taken : crowded); i++) {
    const dx = Math.abs(places[i].x - x);
    const dy = Math.max(places[i].y - y, y - places[i].y - places[i].depth);
    if (i === hero) continue;
    if (dx < FACE[0] && dy < FACE[1]) count += 2;
    else if (isChoice && dx < BODY[0] && dy < BODY[1]) count++;
  }
  return count;
}

const isGraveOrChest = (unit: BaseUnit): boolean => unit.isGrave() || unit.isChest();
const isPortal = ({ Category, UnitType }: BaseUnit): boolean =>
  Category === pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION && UnitType === TELEPORTATION;

type IsNear = (place: Readonly<Point>) => boolean;

function readPlaces(heroes: readonly HeroUnit[], units: readonly BaseUnit[], isNear: IsNear): void {
  taken = 0;
  for (const { node } of heroes) take(node);
  for (const unit of units)
    if (isGraveOrChest(unit) && unit.node?.active && isNear(unit.node))
      for (const side of [-GRAVE, GRAVE]) take({ x: unit.node.x + side, y: unit.node.y }, unit.isChest() ? HAND : 0);
  crowded = taken;
  for (const unit of units) {
    if (!isPortal(unit) || !unit.node?.active) continue;
    // A portal stands beside the place where one arrives.
    const x = unit.node.x + (unit.getUnitController().getSubNodeConfig('Sprite')?.x ?? 0);
    for (const side of [-PORTAL, PORTAL]) take({ x: x + side, y: unit.node.y });
  }
}

/** The shortest step to the place where the fewest are in his way; nothing if there are as many everywhere. */
function findStep(hero: HeroUnit, i: number, fewest: number, isNear: IsNear): Readonly<Point> | undefined {
  const { stepper } = hero.getUnitController();
  let best: Readonly<Point> | undefined;
  for (const step of STEPS) {
    place.x = hero.node.x + step.x;
    place.y = hero.node.y + step.y;
    const count = isNear(place) ? countNear(i, place, true) : fewest;
    if (count >= fewest || !stepper.isNoBlockPoint(place)) continue;
    best = step;
    fewest = count;
    if (!count) break;
  }
  return best;
}

/**
 * Heroes at rest that stand behind each other step aside, so that each can be seen. They also clear the countdown on a boss's grave, and
 * the chest that he has left, with the hand above it.
 */
export function makeRoom(team: TeamUnit, heroes: readonly HeroUnit[], units: readonly BaseUnit[]): void {
  const range = team.getTeamRange();
  const isWithin = ({ x, y }: Readonly<Point>, reach: number): boolean => Math.hypot(x - team.node.x, y - team.node.y) < reach;
  const isNear: IsNear = at => isWithin(at, range);
  // A hero who ran up to a boss rests beside his grave, farther out than the others.
  readPlaces(heroes, units, at => isWithin(at, 2 * range));
  for (let i = 0; i < heroes.length; i++) {
    const hero = heroes[i];
    const { follow, needMove, stepper, walk } = hero.getUnitController();
    const count = countNear(i, places[i], false);
    if (walk.isHeadingFor(team) && !follow?.isFollowTeam) {
      // A hero who comes back need not squeeze into the middle.
      if (!count && isNear(places[i]) && !stepper.isWalledIn) walk.arriveHere();
      continue;
    }
    const step = count && hero.isIdleState() && !needMove && findStep(hero, i, count, isNear);
    if (!step) continue;
    places[i].x += step.x;
    places[i].y += step.y;
    // He stops as soon as half his foot has come there.
    hero.moveToPos(
      stepper.footX + step.x + Math.sign(step.x) * stepper._minOffsetX,
      stepper.footY + step.y + Math.sign(step.y) * stepper._minOffsetY,
    );
  }
}
