import { touchInput } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { ViewForms } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BlockClickTransitionView } from '#ui/popups/BlockClickTransitionView';
import { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { BaseMapManager } from '../BaseMapManager';

/** Seconds for the camera's movement to the point, and the same for its return. */
const PREVIEW_MOVE_SECONDS = 1.2;
/** Seconds until a preview of the tutorial ends. */
const NOVICE_PREVIEW_SECONDS = 3;
/** Seconds for the movements of `glanceAt`, each way. */
const GLANCE_MOVE_SECONDS = 0.5;
/** Pixels between a point of the map and the arrow above it. */
const ARROW_ABOVE_POINT = 70;
/** Pixels between a button and the arrow above it. */
const ARROW_ABOVE_BUTTON = 50;

/** Moves the camera to a point of the map. It returns to the team when the player taps. */
export async function previewPoint(map: BaseMapManager, point: Readonly<Point>, areaID: number, done?: () => void): Promise<void> {
  const { GameMapCamera: camera, OperationView: controls, MapButtonView: buttons, MapElementView: elements } = map;
  const novice = services.NoviceModule;
  let timer: number | null = null;
  let isReturning = false;
  const goBack = (blocker: BlockClickTransitionView): void => {
    if (isReturning) return;
    isReturning = true;
    timer = GameTime.stopTimer(timer);
    novice.ismoveforteam = false;
    flyBack(map, point, blocker, () => {
      camera.isAway = false;
      controls?.setActive(true);
      buttons?.showAllButton();
      elements?.setArrowVisible(true);
      map.unloadAreaUnit(areaID);
      blocker.close();
      done?.();
    });
  };
  const blocker = await GameViewCtrl.Instance.showBlockClickView(goBack);
  if (!blocker) return done?.();
  // The tutorial continues meanwhile and receives the taps, so this preview ends after a time.
  if (novice.ismoveforteam) GameUIManager.Instance.setViewLayer(ViewForms.BlockClickTransitionView, ViewLayer.Popup);

  controls?.setActive(false);
  buttons?.hideAllButton();
  elements?.setArrowVisible(false);
  map.loadAreaUnit(areaID);
  camera.isAway = true;
  camera.moveToPos(point.x, point.y, true, PREVIEW_MOVE_SECONDS, () => {
    if (isReturning) return;
    blocker.setBlockButtonActive(true);
    if (!novice.ismoveforteam) blocker.showArrow(0, ARROW_ABOVE_POINT);
    // Call this last: a finger that is already on the screen ends the preview at once.
    blocker.setBlockIneractable(true);
  });
  if (novice.ismoveforteam) timer = GameTime.delayCall(() => goBack(blocker), NOVICE_PREVIEW_SECONDS);
}

/** Shows a point of the map for `seconds`, including the movement there. The returned function ends it earlier. */
export function glanceAt(map: BaseMapManager, { x, y }: Readonly<Point>, seconds: number): () => void {
  const { GameMapCamera: camera } = map;
  camera.isAway = true;
  const flight = camera.moveToPos(x, y, true, GLANCE_MOVE_SECONDS);
  let timer: number | null = GameTime.delayCall(goBack, seconds);
  function goBack(): void {
    if (timer === null) return;
    timer = GameTime.stopTimer(timer);
    flight?.stop();
    const team = map.getTeamUnitPos();
    if (team) camera.moveToPos(team.x, team.y + map.cameraRise, true, GLANCE_MOVE_SECONDS, () => (camera.isAway = false));
  }
  return goBack;
}

/** Moves the camera from the point back to the team. Meanwhile the player can already steer, or tap buttons under the blocker. */
function flyBack(map: BaseMapManager, point: Readonly<Point>, blocker: BlockClickTransitionView, arrive: () => void): void {
  const { GameMapCamera: camera, OperationView: controls } = map;
  const goal = (): Readonly<Point> => {
    const team = map.getTeamUnitPos();
    return team ? { x: team.x, y: team.y + map.cameraRise } : point;
  };
  const { x, y } = goal();
  const flight = camera.moveToPos(x, y, true, PREVIEW_MOVE_SECONDS, arrive);
  blocker.passInputTo({
    // The player can steer before the camera arrives.
    onDrag: () => {
      map.MapView?.resume();
      controls?.setActive(true);
      if (controls) touchInput.assignUnused(controls.node);
    },
    onTap: button => {
      if (services.NoviceModule.isPlayingNovice() || isOnTaskCard(button)) return;
      flight?.stop();
      const { x, y } = goal();
      camera.moveToPos(x, y);
      arrive();
      button.click();
    },
  });
}

/** True for a button of the task card. It would only start the same preview again. */
function isOnTaskCard(button: BaseButton): boolean {
  const card = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView);
  return !!card?.node.getComponentsInChildren(BaseButton).includes(button);
}

/** Shows an arrow at a button of the interface until the player presses the button. */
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
