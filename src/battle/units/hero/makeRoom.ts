import type { Point } from '#engine/node';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

const { FUNCTION_UNIT_TYPE_TELEPORTATION: TELEPORTATION } = pb.FUNCTION_UNIT_TYPE;
/** Seconds between two checks of the heroes' positions. */
export const ROOM_CHECK_INTERVAL = 0.25;
/** Horizontal and vertical distance in pixels within which one hero covers another's face. */
const FACE_REACH = [60, 110] as const;
/** Horizontal and vertical distance in pixels within which two heroes push each other. */
const BODY_REACH = [98, 86] as const;
/** Pixels between the centre of a grave or chest and each of the two points that stand for it. */
const GRAVE_OFFSET = 30;
/** Pixels behind a chest in which a hero's face would be covered by the hand icon. */
const HAND_DEPTH = 30;
/** Pixels between the centre of a portal and each of the two points that stand for it. */
const PORTAL_OFFSET = 60;
/** Steps that a hero may take, the shortest first. */
const STEPS: readonly Readonly<Point>[] = [0, 35, -35, 65, -65, 100, -100, 135, -135]
  .flatMap(x => [0, 45, -45, 90, -90].map(y => ({ x, y })))
  .sort((a, b) => Math.hypot(a.x, a.y) - Math.hypot(b.x, b.y))
  .slice(1);

/** Positions of the heroes, followed by those of nearby graves and chests, and of portals. */
const places: (Point & { depth: number })[] = [];
let placeCount = 0;
/** Number of `places` before the portals. Portals don't make heroes step aside, but no hero steps onto one. */
let crowdCount = 0;
const place: Point = { x: 0, y: 0 };

function addPlace({ x, y }: Readonly<Point>, depth = 0): void {
  Object.assign((places[placeCount++] ??= { x: 0, y: 0, depth: 0 }), { x, y, depth });
}
/** Rates how crowded a place is for a hero. A covered face counts twice as much as a touch. */
function rateCrowd(hero: number, { x, y }: Readonly<Point>, isCandidate: boolean): number {
  let count = 0;
  for (let i = 0; i < (isCandidate ? placeCount : crowdCount); i++) {
    const dx = Math.abs(places[i].x - x);
    const dy = Math.max(places[i].y - y, y - places[i].y - places[i].depth);
    if (i === hero) continue;
    if (dx < FACE_REACH[0] && dy < FACE_REACH[1]) count += 2;
    else if (isCandidate && dx < BODY_REACH[0] && dy < BODY_REACH[1]) count++;
  }
  return count;
}

const isGraveOrChest = (unit: BaseUnit): boolean => unit.isGrave() || unit.isChest();
const isPortal = ({ Category, UnitType }: BaseUnit): boolean =>
  Category === pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION && UnitType === TELEPORTATION;

type IsNear = (place: Readonly<Point>) => boolean;

function readPlaces(heroes: readonly HeroUnit[], units: readonly BaseUnit[], isNear: IsNear): void {
  placeCount = 0;
  for (const { node } of heroes) addPlace(node);
  for (const unit of units)
    if (isGraveOrChest(unit) && unit.node?.active && isNear(unit.node))
      for (const side of [-GRAVE_OFFSET, GRAVE_OFFSET])
        addPlace({ x: unit.node.x + side, y: unit.node.y }, unit.isChest() ? HAND_DEPTH : 0);
  crowdCount = placeCount;
  for (const unit of units) {
    if (!isPortal(unit) || !unit.node?.active) continue;
    // A portal's node is where heroes arrive; its picture is beside it.
    const x = unit.node.x + (unit.getUnitController().getSubNodeConfig('Sprite')?.x ?? 0);
    for (const side of [-PORTAL_OFFSET, PORTAL_OFFSET]) addPlace({ x: x + side, y: unit.node.y });
  }
}

/** Returns the shortest step to the least crowded place, or undefined if none is better than the current one. */
function findStep(hero: HeroUnit, i: number, fewest: number, isNear: IsNear): Readonly<Point> | undefined {
  const { stepper } = hero.getUnitController();
  let best: Readonly<Point> | undefined;
  for (const step of STEPS) {
    place.x = hero.node.x + step.x;
    place.y = hero.node.y + step.y;
    const count = isNear(place) ? rateCrowd(i, place, true) : fewest;
    if (count >= fewest || !stepper.isNoBlockPoint(place)) continue;
    best = step;
    fewest = count;
    if (!count) break;
  }
  return best;
}

/** Makes idle heroes step aside if they cover each other's faces, a boss's grave or a chest. */
export function makeRoom(team: TeamUnit, heroes: readonly HeroUnit[], units: readonly BaseUnit[]): void {
  const range = team.getTeamRange();
  const isWithin = ({ x, y }: Readonly<Point>, reach: number): boolean => Math.hypot(x - team.node.x, y - team.node.y) < reach;
  const isNear: IsNear = at => isWithin(at, range);
  // Graves count up to twice the team's range, since a hero may rest where the boss was.
  readPlaces(heroes, units, at => isWithin(at, 2 * range));
  for (let i = 0; i < heroes.length; i++) {
    const hero = heroes[i];
    const { follow, needMove, stepper, walk } = hero.getUnitController();
    const count = rateCrowd(i, places[i], false);
    if (walk.isHeadingFor(team) && !follow?.isFollowTeam) {
      // A returning hero may stop as soon as there is room within the team's range.
      if (!count && isNear(places[i]) && !stepper.isWalledIn) walk.arriveHere();
      continue;
    }
    const step = count && hero.isIdleState() && !needMove && findStep(hero, i, count, isNear);
    if (!step) continue;
    places[i].x += step.x;
    places[i].y += step.y;
    // Aims half a foot beyond the step, since a walk ends that much before its target.
    hero.moveToPos(
      stepper.footX + step.x + Math.sign(step.x) * stepper._minOffsetX,
      stepper.footY + step.y + Math.sign(step.y) * stepper._minOffsetY,
    );
  }
}
