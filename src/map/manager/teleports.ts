import { MemoryUtility } from '#framework/memory/MemoryUtility';
import type { BaseMapManager } from '../BaseMapManager';
import { UnitState } from '../unitWords';

/** Seconds for the camera's movement to the destination. */
const CAMERA_MOVE_SECONDS = 0.8;

/** Converts a callback to a promise. */
export const until = (start: (done: () => void) => void): Promise<void> => new Promise(start);

type Step = (next: () => void) => void;
const inParallel =
  (steps: readonly Step[]): Step =>
  next =>
    void Promise.all(steps.map(until)).then(next);

/**
 * Teleports the living heroes to another point of the same map. Does nothing, and doesn't call `done`, if another teleport is running or no
 * hero is alive. Pass `onPlaced` if the screen is covered: it is called to uncover it, when the camera has arrived and the heroes haven't
 * appeared yet.
 */
export async function teleportTeam(
  map: BaseMapManager,
  x: number,
  y: number,
  withCamera: boolean,
  done?: () => void,
  onPlaced?: () => void,
): Promise<void> {
  const { MapView: view, GameMapCamera: camera } = map;
  const heroes = view?.getLiveHeroList();
  if (map.isCameraMove || !view || !heroes?.length) return;
  for (const monster of view
    .getUnitList()
    .filter(unit => unit.isMonster())
    .reverse()) {
    if (monster.isDeathState() || !monster.isLoad()) continue;
    monster.setUnitState(UnitState.IDLE);
    monster.resetUnitAttribute();
  }
  view.pause();
  map.isCameraMove = true;
  map.OperationView?.setActive(false);
  map.MapButtonView?.removeAllButtons();
  // Buttons at the destination can only be placed when the camera is back at its normal height.
  map.MapButtonView?.hideAllButton();
  map._enableMenuIcons(false);
  MemoryUtility.tryReleaseMemory();
  view.teleprotTeamUnitToLocalPos(x, y);
  view.hasJustArrived = withCamera;
  // `pullUpCamera` would reset a fight's zoom. Without it, that must be done here.
  if (!withCamera || onPlaced) camera.setNearness(1);

  const away: Step[] = [next => camera.moveToPos(x, y + map.cameraRise, true, CAMERA_MOVE_SECONDS, next)];
  const back: Step[] = [];
  if (withCamera) {
    away.unshift(next => view.startHeroTransitionOut(heroes, next));
    back.push(next => view.startHeroTransitionIn(heroes, next));
    // On a covered screen, raising the camera would be invisible.
    if (!onPlaced) {
      away.unshift(next => camera.pullUpCamera(next));
      back.unshift(next => camera.publlBackCamera(next));
    }
  }
  const place: Step = next => {
    view.teleprotTeamToLocalPos(heroes, x, y);
    onPlaced?.();
    next();
  };
  // On a covered screen the first steps run at the same time.
  const steps = [...(onPlaced ? [inParallel(away)] : away), place, ...back];
  for (const step of steps) {
    await until(step);
    // The map was left meanwhile. Unloading it has already reset everything.
    if (!view.isValid) return;
  }

  if (!withCamera) view.endTeamTeleport();
  map.OperationView?.setActive(true);
  map.MapButtonView?.showAllButton();
  map.isCameraMove = false;
  map.triggerFunctionUnitButton();
  view.resume();
  map._enableMenuIcons(true);
  done?.();
}
