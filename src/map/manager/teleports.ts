import { MemoryUtility } from '#framework/memory/MemoryUtility';
import type { BaseMapManager } from '../BaseMapManager';
import { UnitState } from '../unitWords';

/** Seconds of the camera's flight to the goal. */
const FLIGHT = 0.8;

/** Waits for something that calls back. */
export const until = (start: (done: () => void) => void): Promise<void> => new Promise(start);

type Step = (next: () => void) => void;
const atOnce =
  (steps: readonly Step[]): Step =>
  next =>
    void Promise.all(steps.map(until)).then(next);

/**
 * Takes the living heroes to another point of their map. Does nothing, and never calls `done`, during another teleport or when no hero
 * lives. `onPlaced` is for a caller who has covered the screen: it runs once the camera is there, before the heroes appear, to uncover it.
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
  // Buttons at the goal can be placed only when the camera has its usual height again.
  map.MapButtonView?.hideAllButton();
  map._enableMenuIcons(false);
  MemoryUtility.tryReleaseMemory();
  view.teleprotTeamUnitToLocalPos(x, y);
  view.hasJustArrived = withCamera;
  // If the camera doesn't rise, nothing else takes it back from a fight's nearness.
  if (!withCamera || onPlaced) camera.comeNearer(1);

  const away: Step[] = [next => camera.moveToPos(x, y + map.outlook, true, FLIGHT, next)];
  const back: Step[] = [];
  if (withCamera) {
    away.unshift(next => view.startHeroTransitionOut(heroes, next));
    back.push(next => view.startHeroTransitionIn(heroes, next));
    // On a covered screen nobody would see the camera rise and come down.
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
  // On a covered screen these steps run all at once.
  const steps = [...(onPlaced ? [atOnce(away)] : away), place, ...back];
  for (const step of steps) {
    await until(step);
    // The map was left meanwhile, and its unloading has given everything back.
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
