/*
 * Carries out the tutorial steps that act on the map, its monsters, the camera and other views.
 * `worldSteps` assigns a function to each of these step types, and `NoviceView` calls it with the
 * running step. Steps wrapped in `immediate` act and end within the same call, while the others
 * end later through a timer, an event or polling. Effects that must outlast their step register
 * their clean-up on `run.script` instead of the run. `pausingScript` is shared by all scripts and
 * tells which of them still has to resume the map.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { EventManager } from '#framework/bus/EventManager';
import { delayCall, loopCall, stopTimer } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import { GameMapManager } from '#map/GameMapManager';
import { glanceAt } from '#map/manager/guidance';
import { pb } from '#protocol/pb';
import { NOVICE_MAP_ID, NOVICE_TRANS_FUNCTION_UNITID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { MainTaskView } from '../story/MainTaskView';
import { NoviceModule } from './NoviceModule';
import { NoviceStepType as Type } from './NoviceStep';
import { findOpenView, pollFor } from './noviceTargets';
import type { StepRun } from './StepRun';

/**
 * The result may be a promise. `NoviceView` awaits it, so a rejection ends the step.
 */
export type StepAction = (run: StepRun) => unknown;

const logger = new Logger('NoviceView');
/**
 * A function, so that the instance is looked up at each use and not while modules are loading.
 */
const maps = () => GameMapManager.Instance;
const novice = () => NoviceModule.Instance;

/**
 * The result of `act` isn't awaited. If `act` throws, `end` isn't reached here, and the caller's
 * error handling ends the step.
 */
const immediate =
  (act?: StepAction): StepAction =>
  run => {
    act?.(run);
    run.end();
  };

function storyPanel(): MainTaskView | undefined {
  const view = findOpenView('MainTaskView');
  return view instanceof MainTaskView ? view : undefined;
}
/** Shows or hides story panel and menu. Returns whether both are open. */
function showPanelAndMenu(isShown: boolean): boolean {
  const views = [findOpenView('MainTaskView'), findOpenView('MenuView')];
  // Switches whichever view is open, even if the other is missing. A caller that polls can repeat
  // this until both are there.
  for (const view of views) if (view) view.node.active = isShown;
  return !views.includes(undefined);
}

/** Seconds that the camera shows arriving monsters, until the last has landed. */
const ARRIVAL_SECONDS = 1.1;

function hideMonsters({ step }: StepRun): void {
  for (const [unitID, , pointID, marksCollision] of step.monster ?? [])
    maps().WorldMapManager?.onHideNoviceMonster(unitID, pointID, marksCollision, novice().getMonsterUnitPosMap());
}
function showMonsters(run: StepRun): void {
  const { step, script } = run;
  const { WorldMapManager: world } = maps();
  // A copy, because `shift` would otherwise empty the step's own list, and a replay of the step
  // would show no monsters.
  const waiting = [...(step.monster ?? [])];
  const showNext = (): void => {
    const entry = waiting.shift();
    if (entry) world?.onShowNoviceMonster(entry[0], entry[2], entry[3], novice().getMonsterUnitPosMap());
    if (!waiting.length) stopTimer(timer);
  };
  // Hides monsters that are on the map already, so that they can arrive visibly.
  hideMonsters(run);
  // Shows one monster per tick. With three monsters the third tick empties the list and stops the
  // timer. `showNext` reads `timer`, so it must not run before this assignment is done.
  const timer = loopCall(showNext, 0.2);
  // The step itself ends at once while monsters are still arriving. If the script is cancelled
  // meanwhile, the remaining ones are placed immediately, so that none is missing.
  script.atEnd(() => {
    while (waiting.length) showNext();
  });
  // On phones the monsters land off screen, so the camera moves there.
  const place = maps().getStartMonsterPoint()?.[0];
  // `glanceAt` returns its own clean-up, which belongs to the script because the camera movement
  // outlasts the step.
  if (world && place) script.atEnd(glanceAt(world, place, ARRIVAL_SECONDS));
}

function awaitNextPlace(run: StepRun): void {
  logger.info('NoviceStepType.NoviceStep_NextMap');
  const stopListening = (): void => EventManager.Instance.off(EventEnum.MAP_PLACE_CHANGED, onArrival, run);
  function onArrival(place: BasePlaceData): void {
    logger.info('arrived at', place.PlaceID);
    // Stops listening first, so another change of place during the two seconds below isn't
    // reported again.
    stopListening();
    TaskCenterModule.Instance.updateLeaveIsland(NOVICE_TRANS_FUNCTION_UNITID);
    novice().requestReportTaskProgress();
    run.endAfter(2);
  }
  EventManager.Instance.on(EventEnum.MAP_PLACE_CHANGED, onArrival, run);
  // Covers a step that is cancelled before the player arrives anywhere.
  run.atEnd(stopListening);
}

/** The script that paused the map; null if none did. */
let pausingScript: StepRun['script'] | null = null;
/**
 * Clears the mark as well, so that the clean-up of the pausing script doesn't resume the map a
 * second time.
 */
function resumeMap(): void {
  pausingScript = null;
  maps().resumeMapView();
}

/** Steps that don't need `NoviceView`. */
export const worldSteps = {
  [Type.NoviceStep_DiaglogSet]: immediate(),
  [Type.NoviceStep_DiaglogShow]: immediate(),
  [Type.NoviceStep_DiaglogHide]: immediate(),
  [Type.NoviceStep_ShowMistyUnit]: immediate(),
  [Type.NoviceStep_HelpGetNewHero]: immediate(),
  // Without a delay the timer gets 0. It is stopped at the step's end, in case the step is
  // cancelled early.
  [Type.NoviceStep_Delay]: run => {
    const timer = delayCall(run.end, run.step.delay ?? 0);
    run.atEnd(() => stopTimer(timer));
  },

  [Type.NoviceStep_JoyStick]: immediate(({ step }) => step.joyDir && maps().WorldMapManager?.startOperationNovice(step.joyDir.dir)),
  [Type.NoviceStep_MoveCamera]: immediate(({ point, step }) => {
    // The flag stays set until the camera callback, which may come after this step has ended.
    novice().ismoveforteam = true;
    novice().onMoveWorldCamera(point, step.stepID, () => (novice().ismoveforteam = false));
  }),
  // Doesn't wait for the map change; the step ends after one second either way.
  [Type.NoviceStep_ForcedTeleportation]: run => {
    void maps().onChangeMapView(NOVICE_MAP_ID, pb.MAP_TYPE.MAP_TYPE_WORLD, services.TeamModule.getCurTeamHeroAry());
    run.endAfter(1);
  },
  [Type.NoviceStep_NextMap]: awaitNextPlace,
  [Type.NoviceStep_PauseMapView]: immediate(({ script }) => {
    // Remembers the owner of the pause. If a later script has paused the map by the time this one
    // is cleaned up, the comparison fails and that pause stays.
    pausingScript = script;
    maps().pauseMapView();
    // Needed if the script is replaced before its own step resumes the map.
    script.atEnd(() => pausingScript === script && resumeMap());
  }),
  [Type.NoviceStep_ResumeMapView]: immediate(resumeMap),

  [Type.NovcieStep_HideMonster]: immediate(hideMonsters),
  [Type.NovcieStep_ShowMonster]: immediate(showMonsters),
  [Type.NovcieStep_CollisionMonster]: immediate(({ step }) => {
    for (const [unitID, , pointID] of step.monster ?? []) maps().WorldMapManager?.onUpdateNoviceMonsterCollision(unitID, pointID);
  }),
  [Type.NoviceStep_UnitAnimation]: immediate(({ step: { unitAnimation } }) => {
    // Other animation names have no effect, but the step still ends.
    if (unitAnimation?.animateName !== UnitAnimateName.Idle) return;
    for (const hero of maps().WorldMapManager?.getAllHeroUnitList() ?? [])
      if (hero.UnitID === unitAnimation.heroUnitID) hero.onPlayIdleAnimation();
  }),

  // Repeats until both views are open and hidden, as they may still be loading. `run.isOver` ends
  // the polling early when the step is cancelled.
  [Type.NoviceStep_HideResProgress]: run => pollFor(() => run.isOver || showPanelAndMenu(false)).then(run.end),
  [Type.NoviceStep_ShowResProgress]: immediate(() => showPanelAndMenu(true)),
  [Type.NoviceStep_HideOperationView]: immediate(() => maps().onHideOperationView()),
  [Type.NoviceStep_ShowOperationView]: immediate(() => maps().onShowOperationView()),
  [Type.NoviceStep_HideMainTask]: immediate(() => storyPanel()?.hideMainTask()),
  [Type.NoviceStep_ShowMainTask]: immediate(() => storyPanel()?.showMainTask()),
} satisfies Partial<Record<Type, StepAction>>;
