import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { loopCall, stopTimer } from '#framework/clock/GameTime';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import { GameMapManager } from '#map/GameMapManager';
import { ARROW_DISTANCE } from '#map/operation/MapElementView';
import { AStarFinder } from '#map/path/AStarFinder';
import { pb } from '#protocol/pb';
import {
  NOVICE_ATK_TIPS_FUNCTION_UNITID,
  NOVICE_LEAVE_ISLAND_TASKID,
  NOVICE_MIST_TASKID,
  NOVICE_MISTY_UNITID_1,
  NOVICE_NEED_MEAT_COUNT,
  NOVICE_SECOND_RESCUE_FUNCTION_UNITID,
  NOVICE_SECOND_RESCUE_TASKID,
  NOVICE_SLIMES_TASKID,
  NOVICE_START_TASKID,
  NOVICE_TRANS_FUNCTION_UNITID,
} from '#tasks/core/NoviceConfig';

const { FUNCTION_UNIT_TYPE_DEATH_HERO, FUNCTION_UNIT_TYPE_MISTY, FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE } = pb.FUNCTION_UNIT_TYPE;
/** Seconds between two checks of the way. */
const LOOK = 0.5;
/** The number of checks after which the arrow is shown again. */
const LOOKS = 12;
/** How far the arrow stays from the goal, in pixels of the map. */
const ROOM_AT_GOAL = 110;
/** How far from the team the arrow has to be, or there is no room for it. */
const ROOM_AT_TEAM = 90;
/** The width of the strip along the screen's edges in which the purse or the menu hides things. */
const EDGE = 120;

/** Pixels of the map between two checks for trees on a straight line. */
const GAP = 40;
/** The steps of a path that are too near to the team to show a direction. */
const STEPS_AT_TEAM = 5;
/** Points of the map where the road from the lamp to the portal turns. */
const bends = ['ChasingPoint1', 'ChasingPoint2'];
/** How near to a bend the team is shown what comes after it. */
const AT_BEND = 150;

/** What there is to do on the island, in order: a unit of the map by type and id, and the story task that names its place. */
const stops = [
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_ATK_TIPS_FUNCTION_UNITID, NOVICE_START_TASKID],
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_SECOND_RESCUE_FUNCTION_UNITID, NOVICE_SECOND_RESCUE_TASKID],
  [FUNCTION_UNIT_TYPE_MISTY, NOVICE_MISTY_UNITID_1, NOVICE_MIST_TASKID],
  [FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, NOVICE_TRANS_FUNCTION_UNITID, NOVICE_LEAVE_ISLAND_TASKID],
] as const;

const between = (a: Readonly<Point>, b: Readonly<Point>): number => Math.hypot(a.x - b.x, a.y - b.y);

/** The place of the next thing to do. Undefined when the newcomer stands before it: it shows its button then, or is fought. */
function nextGoal(): Readonly<Point> | undefined {
  const maps = GameMapManager.Instance;
  const world = maps.WorldMapManager;
  const [type, id, task] = stops.find(([type, id]) => !world?.isFunctionUnlock(type, id)) ?? [];
  if (!type || !id || !task) return undefined;
  const placeOf = (taskID: number): Point | undefined => maps.getTaskPointInfo(taskID)?.[0];
  if (task === NOVICE_START_TASKID && PropModule.Instance.getConsumePropCount(PropConsume.Meat) < NOVICE_NEED_MEAT_COUNT) {
    const slimes = placeOf(NOVICE_SLIMES_TASKID);
    return slimes && isOnScreen(slimes) ? undefined : slimes;
  }
  return world?.getFunctionUnitButton(id, type)?.node.active ? undefined : placeOf(task);
}

/** The next bend of the road, if the lamp is lit and a bend lies between the team and the goal. Otherwise the goal. */
function nextStop(team: Readonly<Point>, goal: Readonly<Point>): Readonly<Point> {
  const world = GameMapManager.Instance.WorldMapManager;
  if (!world?.isFunctionUnlock(FUNCTION_UNIT_TYPE_MISTY, NOVICE_MISTY_UNITID_1)) return goal;
  const isAhead = (bend: Readonly<Point>): boolean => between(bend, goal) < between(team, goal) && between(bend, team) > AT_BEND;
  return bends.flatMap(name => world.getTileObjectPosByName(name) ?? []).find(isAhead) ?? goal;
}

/** Whether no tree stands on the straight line from one to the other. */
function isOpen(from: Readonly<Point>, to: Readonly<Point>): boolean {
  const looks = Math.floor(between(from, to) / GAP);
  return Array.from({ length: looks }, (_, i) => (i + 1) / (looks + 1)).every(share => {
    const at = { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
    return !GameMapManager.Instance.WorldMapView?.checkBlockAtLocalPos(at);
  });
}

/** The farthest place on the way there to which the team can go straight: the road is bent, and trees stand beside it. */
function wayTo(team: Readonly<Point>, goal: Readonly<Point>): Readonly<Point> {
  const { WorldMapView: view, WorldMapManager: world } = GameMapManager.Instance;
  const next = nextStop(team, goal);
  const path = !isOpen(team, next) && world?.findPathWithPos(team.x, team.y, next.x, next.y);
  if (!view || !path) return next;
  // The path begins at the goal. Its first entry tells its length: behind that lie remains of older paths.
  const places = path.slice(1, Math.max(1, path[0][0] + 1 - STEPS_AT_TEAM)).map(([x, y]) => ({ ...view.localPosFromTileTriplePos(x, y) }));
  AStarFinder.freePath(path);
  return places.find(place => isOpen(team, place)) ?? places.at(-1) ?? next;
}

function isOnScreen({ x, y }: Readonly<Point>): boolean {
  const { node, ratioToUI } = GameMapManager.Instance.GameMapCamera;
  const isWithin = (distance: number, length: number): boolean => Math.abs(distance) * ratioToUI < length / 2 - EDGE;
  return isWithin(x - node.x, screen.width) && isWithin(y - node.y, screen.height);
}

/**
 * Leads the newcomer over the island with an arrow, since the story's panel waits on the mainland. The arrow shows while `isOnIsland` and
 * nobody speaks. It goes as soon as the goal is in sight, since it would point past it, and comes back, shorter, when he stops on the way
 * there.
 */
export function guideOverIsland(isOnIsland: () => boolean, isTaught: () => boolean): void {
  const maps = GameMapManager.Instance;
  let looksToArrow = 0;
  let last: Readonly<Point> = { x: 0, y: 0 };
  const timer = loopCall(() => {
    if (!isOnIsland()) return void stopTimer(timer);
    const { WorldMapView: view, WorldMapManager: world } = maps;
    const goal = nextGoal();
    const team = view?.getTeamUnitPos() ?? last;
    const hasStopped = team.x === last.x && team.y === last.y;
    last = { x: team.x, y: team.y };
    const distance = goal ? between(goal, team) - ROOM_AT_GOAL : 0;
    if (!goal || isTaught() || maps.isMapPaused() || distance < ROOM_AT_TEAM || (isOnScreen(goal) && !hasStopped)) {
      if (looksToArrow) world?.MapElementView?.hideChestArrow();
      looksToArrow = 0;
      return;
    }
    const angle = looksToArrow ? undefined : view?.angleTo(wayTo(team, goal));
    if (angle !== undefined) world?.MapElementView?.showArrow(angle, Math.min(distance, ARROW_DISTANCE));
    looksToArrow = (looksToArrow + 1) % LOOKS;
  }, LOOK);
}
