import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { loopCall, stopTimer } from '#framework/clock/GameTime';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import { GameMapManager } from '#map/core/GameMapManager';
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
/** Seconds between two looks at the way, and looks between two showings of the arrow. */
const LOOK = 0.5;
const LOOKS = 12;

/** What there is to do on the island, in its order, and the task that names its place. */
const stops = [
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_ATK_TIPS_FUNCTION_UNITID, NOVICE_START_TASKID],
  [FUNCTION_UNIT_TYPE_DEATH_HERO, NOVICE_SECOND_RESCUE_FUNCTION_UNITID, NOVICE_SECOND_RESCUE_TASKID],
  [FUNCTION_UNIT_TYPE_MISTY, NOVICE_MISTY_UNITID_1, NOVICE_MIST_TASKID],
  [FUNCTION_UNIT_TYPE_TELEPORTATION_CIRCLE, NOVICE_TRANS_FUNCTION_UNITID, NOVICE_LEAVE_ISLAND_TASKID],
] as const;

function nextTask(): number | undefined {
  const task = stops.find(([type, id]) => !GameMapManager.Instance.WorldMapManager?.isFunctionUnlock(type, id))?.[2];
  const isHungry = task === NOVICE_START_TASKID && PropModule.Instance.getConsumePropCount(PropConsume.Meat) < NOVICE_NEED_MEAT_COUNT;
  return isHungry ? NOVICE_SLIMES_TASKID : task;
}

/** The camera stands above the team. */
function isOnScreen({ x, y }: Readonly<Point>): boolean {
  const { CurMapView, GameMapCamera } = GameMapManager.Instance;
  const team = CurMapView?.getTeamUnitPos();
  const isWithin = (distance: number, length: number): boolean => Math.abs(distance) * GameMapCamera.ratioToUI < length / 2;
  return !!team && isWithin(x - team.x, screen.width) && isWithin(y - team.y, screen.height);
}

/**
 * The story's panel waits on the mainland: until then an arrow leads the newcomer on, while `isOnIsland` and nobody speaks. It goes as soon as
 * the goal is in sight: it would point past it.
 */
export function guideOverIsland(isOnIsland: () => boolean, isTaught: () => boolean): void {
  const maps = GameMapManager.Instance;
  let looksToArrow = 0;
  const timer = loopCall(() => {
    if (!isOnIsland()) return void stopTimer(timer);
    const task = nextTask();
    const goal = task && maps.getTaskPointInfo(task)?.[0];
    const elements = maps.WorldMapManager?.MapElementView;
    if (!goal || isTaught() || maps.isMapPaused() || isOnScreen(goal)) {
      if (looksToArrow) elements?.hideChestArrow();
      looksToArrow = 0;
      return;
    }
    const angle = looksToArrow ? undefined : maps.WorldMapView?.angleTo(goal);
    if (angle !== undefined) elements?.showArrow(angle);
    looksToArrow = (looksToArrow + 1) % LOOKS;
  }, LOOK);
}
