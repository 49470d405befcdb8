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
/** Seconds between two checks of the team's position. */
const CHECK_INTERVAL = 0.5;
/** Number of checks after which the arrow is shown again. */
const CHECKS_PER_ARROW = 12;
/** Distance between arrow and goal, in map pixels. */
const ROOM_AT_GOAL = 110;
/** Minimum distance between team and arrow, in map pixels. If there is less room, the arrow isn't shown. */
const ROOM_AT_TEAM = 90;
/** Width of the strip along the screen's edges that may be covered by the menu. */
const COVERED_EDGE = 120;

/** Distance between two points that are checked for obstacles, in map pixels. */
const OBSTACLE_CHECK_GAP = 40;
/** Steps of a path that are skipped, since they are too close to the team to show a direction. */
const STEPS_AT_TEAM = 5;
/** Named map points at the bends of the road from the mist to the portal. */
const bends = ['ChasingPoint1', 'ChasingPoint2'];
/** Distance from a bend, in map pixels, at which the arrow begins to show the next goal. */
const BEND_REACHED = 150;

/** The goals on the island in order: type and id of a map unit, and the story task that contains its position. */
const islandGoals = [
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_ATK_TIPS_FUNCTION_UNITID, NOVICE_START_TASKID],
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_SECOND_RESCUE_FUNCTION_UNITID, NOVICE_SECOND_RESCUE_TASKID],
  [FUNCTION_UNIT_TYPE_MISTY, NOVICE_MISTY_UNITID_1, NOVICE_MIST_TASKID],
  [FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, NOVICE_TRANS_FUNCTION_UNITID, NOVICE_LEAVE_ISLAND_TASKID],
] as const;

const distanceBetween = (a: Readonly<Point>, b: Readonly<Point>): number => Math.hypot(a.x - b.x, a.y - b.y);

/** Position of the next goal; undefined if there is none left, or if the team is already there. */
function nextGoal(): Readonly<Point> | undefined {
  const maps = GameMapManager.Instance;
  const world = maps.WorldMapManager;
  const [type, id, task] = islandGoals.find(([type, id]) => !world?.isFunctionUnlock(type, id)) ?? [];
  if (!type || !id || !task) return undefined;
  const positionOf = (taskID: number): Point | undefined => maps.getTaskPointInfo(taskID)?.[0];
  if (task === NOVICE_START_TASKID && PropModule.Instance.getConsumePropCount(PropConsume.Meat) < NOVICE_NEED_MEAT_COUNT) {
    const slimePosition = positionOf(NOVICE_SLIMES_TASKID);
    return slimePosition && isOnScreen(slimePosition) ? undefined : slimePosition;
  }
  return world?.getFunctionUnitButton(id, type)?.node.active ? undefined : positionOf(task);
}

/** The next bend of the road between team and goal, or the goal if there is none. Bends count only after the mist is cleared. */
function nextWaypoint(team: Readonly<Point>, goal: Readonly<Point>): Readonly<Point> {
  const world = GameMapManager.Instance.WorldMapManager;
  if (!world?.isFunctionUnlock(FUNCTION_UNIT_TYPE_MISTY, NOVICE_MISTY_UNITID_1)) return goal;
  const isAhead = (bend: Readonly<Point>): boolean =>
    distanceBetween(bend, goal) < distanceBetween(team, goal) && distanceBetween(bend, team) > BEND_REACHED;
  return bends.flatMap(name => world.getTileObjectPosByName(name) ?? []).find(isAhead) ?? goal;
}

/** Whether the straight line between two points is free of obstacles. */
function isLineFree(from: Readonly<Point>, to: Readonly<Point>): boolean {
  const checks = Math.floor(distanceBetween(from, to) / OBSTACLE_CHECK_GAP);
  return Array.from({ length: checks }, (_, i) => (i + 1) / (checks + 1)).every(share => {
    const position = { x: from.x + share * (to.x - from.x), y: from.y + share * (to.y - from.y) };
    return !GameMapManager.Instance.WorldMapView?.checkBlockAtLocalPos(position);
  });
}

/** The farthest point on the way to the goal that the team can reach in a straight line. */
function farthestReachablePoint(team: Readonly<Point>, goal: Readonly<Point>): Readonly<Point> {
  const { WorldMapView: view, WorldMapManager: world } = GameMapManager.Instance;
  const next = nextWaypoint(team, goal);
  const path = !isLineFree(team, next) && world?.findPathWithPos(team.x, team.y, next.x, next.y);
  if (!view || !path) return next;
  // The path begins at the goal. Its first entry contains its length; entries beyond that are left over from older paths.
  const places = path.slice(1, Math.max(1, path[0][0] + 1 - STEPS_AT_TEAM)).map(([x, y]) => ({ ...view.localPosFromTileTriplePos(x, y) }));
  AStarFinder.freePath(path);
  return places.find(place => isLineFree(team, place)) ?? places.at(-1) ?? next;
}

function isOnScreen({ x, y }: Readonly<Point>): boolean {
  const { node, ratioToUI } = GameMapManager.Instance.GameMapCamera;
  const isWithin = (distance: number, length: number): boolean => Math.abs(distance) * ratioToUI < length / 2 - COVERED_EDGE;
  return isWithin(x - node.x, screen.width) && isWithin(y - node.y, screen.height);
}

/**
 * Shows new players the way over the island with an arrow, since the story's panel isn't shown there. The arrow is hidden while
 * `isTutorialRunning` returns true, and while the goal is on the screen and the team moves. Ends once `isOnIsland` returns false.
 */
export function guideOverIsland(isOnIsland: () => boolean, isTutorialRunning: () => boolean): void {
  const maps = GameMapManager.Instance;
  let checksSinceArrow = 0;
  let lastPosition: Readonly<Point> = { x: 0, y: 0 };
  const timer = loopCall(() => {
    if (!isOnIsland()) return void stopTimer(timer);
    const { WorldMapView: view, WorldMapManager: world } = maps;
    const goal = nextGoal();
    const team = view?.getTeamUnitPos() ?? lastPosition;
    const hasStopped = team.x === lastPosition.x && team.y === lastPosition.y;
    lastPosition = { x: team.x, y: team.y };
    const distance = goal ? distanceBetween(goal, team) - ROOM_AT_GOAL : 0;
    if (!goal || isTutorialRunning() || maps.isMapPaused() || distance < ROOM_AT_TEAM || (isOnScreen(goal) && !hasStopped)) {
      if (checksSinceArrow) world?.MapElementView?.hideChestArrow();
      checksSinceArrow = 0;
      return;
    }
    const angle = checksSinceArrow ? undefined : view?.angleTo(farthestReachablePoint(team, goal));
    if (angle !== undefined) world?.MapElementView?.showArrow(angle, Math.min(distance, ARROW_DISTANCE));
    checksSinceArrow = (checksSinceArrow + 1) % CHECKS_PER_ARROW;
  }, CHECK_INTERVAL);
}
