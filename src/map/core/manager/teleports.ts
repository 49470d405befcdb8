import { touchInput } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { GameTime } from '#framework/clock/GameTime';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { services } from '#framework/services';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BlockClickTransitionView } from '#ui/popups/BlockClickTransitionView';
import { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseMapManager } from '../BaseMapManager';
import { UnitState } from '../unitWords';

/** Seconds of the camera's flights. */
const TELEPORT_FLIGHT = 0.8;
const PREVIEW_FLIGHT = 1.2;
/** Seconds after which a preview of the tutorial comes back by itself. */
const NOVICE_PREVIEW = 3;
/** How far the arrow hovers above what it points at. */
const ARROW_ABOVE_POINT = 70;
const ARROW_ABOVE_BUTTON = 50;

/** Waits for something that calls back. */
export const until = (start: (done: () => void) => void): Promise<void> => new Promise(start);

/** Takes the living heroes to another point of their map. Refused, without `done`, during a teleport or when nobody lives. */
export async function teleportTeam(map: BaseMapManager, x: number, y: number, withCamera: boolean, done?: () => void): Promise<void> {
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
  // Those that the goal offers meanwhile can be placed only when the camera has its usual height again.
  map.MapButtonView?.hideAllButton();
  map._enableMenuIcons(false);
  MemoryUtility.tryReleaseMemory();
  view.teleprotTeamUnitToLocalPos(x, y);

  const steps: ((next: () => void) => void)[] = [
    next => camera.moveToPos(x, y, true, TELEPORT_FLIGHT, next),
    next => {
      view.teleprotTeamToLocalPos(heroes, x, y);
      next();
    },
  ];
  if (withCamera) {
    steps.unshift(
      next => camera.pullUpCamera(next),
      next => view.startHeroTransitionOut(heroes, next),
    );
    steps.push(
      next => camera.publlBackCamera(next),
      next => view.startHeroTransitionIn(heroes, next),
    );
  }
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

/** The camera shows a point of the map until the player taps, then returns to the team. */
export async function previewPoint(map: BaseMapManager, { x, y }: Readonly<Point>, areaID: number, done?: () => void): Promise<void> {
  const { GameMapCamera: camera, OperationView: controls, MapButtonView: buttons, MapElementView: elements } = map;
  const novice = services.NoviceModule;
  let timer: number | null = null;
  let isReturning = false;
  let blocker: BlockClickTransitionView | null | undefined;
  const goBack = (): void => {
    if (isReturning) return;
    isReturning = true;
    timer = GameTime.stopTimer(timer);
    novice.ismoveforteam = false;
    const team = map.getTeamUnitPos() ?? { x, y };
    const arrive = (): void => {
      controls?.setActive(true);
      buttons?.showAllButton();
      elements?.setArrowVisible(true);
      map.unloadAreaUnit(areaID);
      blocker?.close();
      done?.();
    };
    const flight = camera.moveToPos(team.x, team.y, true, PREVIEW_FLIGHT, arrive);
    blocker?.setFree({
      // The team doesn't wait for the camera.
      onDrag: () => {
        map.MapView?.resume();
        controls?.setActive(true);
        if (controls) touchInput.inherit(controls.node);
      },
      onTap: button => {
        if (novice.isPlayingNovice() || isOnTaskCard(button)) return;
        flight?.stop();
        const { x, y } = map.getTeamUnitPos() ?? team;
        camera.moveToPos(x, y);
        arrive();
        button.click();
      },
    });
  };
  blocker = await GameViewCtrl.Instance.showBlockClickView(goBack);
  if (!blocker) return done?.();
  // The tutorial speaks on meanwhile, and hears the taps: this look comes back by itself.
  if (novice.ismoveforteam) GameUIManager.Instance.setViewLayer(ViewForms.BlockClickTransitionView, ViewLayer.Popup);

  controls?.setActive(false);
  buttons?.hideAllButton();
  elements?.setArrowVisible(false);
  map.loadAreaUnit(areaID);
  camera.moveToPos(x, y, true, PREVIEW_FLIGHT, () => {
    if (isReturning) return;
    blocker.setBlockButtonActive(true);
    if (!novice.ismoveforteam) blocker.showArrow(0, ARROW_ABOVE_POINT);
    // Last: a finger that lies there by now ends the look at once.
    blocker.setBlockIneractable(true);
  });
  if (novice.ismoveforteam) timer = GameTime.delayCall(goBack, NOVICE_PREVIEW);
}

/** It would only ask for the same look again. */
function isOnTaskCard(button: BaseButton): boolean {
  const card = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView);
  return !!card?.node.getComponentsInChildren(BaseButton).includes(button);
}

/** An arrow points at a button of the interface until that is pressed: the button then clicks the blocker. */
export async function pointAtButton({ x, y }: Readonly<Point>, done?: () => void): Promise<void> {
  const blocker = await GameViewCtrl.Instance.showBlockClickView(view => {
    view.close();
    done?.();
  });
  if (!blocker) return done?.();
  blocker.setBlockIneractable(false);
  blocker.setBlockButtonActive(false);
  blocker.showArrow(x, y + ARROW_ABOVE_BUTTON);
}
