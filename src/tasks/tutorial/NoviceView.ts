/*
 * Plays a list of tutorial steps in order, with one `StepRun` for each. A step's type selects an
 * action, either from `worldSteps` or one that uses the panels, mask and arrows of this view. An
 * action registers its clean-ups on the run, and the step lasts until `run.end` is called, which
 * cleans up and starts the next index. Past the last index the script is reported as finished and
 * the view closes. Effects that outlast a step belong to `script`, which is cancelled when the
 * view closes or a new script replaces the old one.
 */
import { type NodeTouchEvent, strayOf, touchInput } from '#engine/input/touch';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { GameMapManager } from '#map/GameMapManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { LocationConst } from '#ui/lists/LocationConst';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { endPreviewBy } from '#ui/popups/clickBlocker';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { MainCityView } from '#world/city/MainCityView';
import type { DiaglogView } from './DiaglogView';
import type { MaskAreaView } from './MaskAreaView';
import { NoviceModule } from './NoviceModule';
import { type NoviceStep, NoviceStepType as Type } from './NoviceStep';
import { findOpenView, MAX_WAIT } from './noviceTargets';
import { Scope, StepRun } from './StepRun';
import { type StepAction, worldSteps } from './worldSteps';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NoviceView: NoviceView;
  }
}

/** Seconds between a tap's effect and the next step. */
const DELAY_AFTER_TAP = 0.5;

const showStoryPanel = (isShown: boolean): void => EventManager.Instance.emit(EventEnum.MAIN_TASK_VIEW_VISIABLE, isShown);

/** Plays a tutorial script step by step, and closes at its end. An invisible backdrop blocks other input. */
export class NoviceView extends BaseUIComponent {
  /**
   * These parts are set from outside the class, so they must be in place before `onShow` starts
   * the first step.
   */
  diaglogView!: Part<DiaglogView>;
  diaglogButton!: Part<Button>;
  moveTipsView!: Part<Node>;
  moveTipsButton!: Part<Button>;
  atkTipsView!: Part<Node>;
  /** The card that explains walking. In the introduction it replaces `stopTip` in `atkTipsView`. */
  walkTip!: Part<Node>;
  stopTip!: Part<Node>;
  atkTipsButton!: Part<Button>;
  maskAreaView!: Part<MaskAreaView>;
  /** Arrows, by direction. */
  arrowList!: Part<readonly Node[]>;
  override modalColor = 0;

  /**
   * Replaced at each reset. Each run gets a reference to it for effects that go on after the step,
   * such as monsters that are still arriving.
   */
  private script = new Scope();
  /**
   * Undefined before the first step and after the last. `onClose` relies on this to tell a
   * finished script from an interrupted one.
   */
  private run: StepRun | undefined;
  /** Removes the time limit of the current tap's effect. */
  private waitWithoutLimit: (() => void) | undefined;

  /**
   * The type demands an entry for each step type, so a new type without an action doesn't compile.
   * Entries below the spread would override an equal key of `worldSteps`.
   */
  private readonly actions: Readonly<Record<Type, StepAction>> = {
    ...worldSteps,
    [Type.NoviceStep_Diaglog]: run => this.showDialogue(run),
    [Type.NovcieStep_MaskFinger]: run => this.showFinger(run),
    [Type.NoviceStep_ShowWithoutFinger]: run => this.showFinger(run),
    [Type.NovcieStep_MoveOprTips]: run => this.showTips(run, this.moveTipsView, this.moveTipsButton),
    [Type.NovcieStep_AtkOprTips]: run => {
      this.walkTip.active = run.point === NoviceStartPoint.NoviceStart;
      this.stopTip.active = !this.walkTip.active;
      this.showTips(run, this.atkTipsView, this.atkTipsButton);
    },
    [Type.NoviceStep_ShowArrow]: run => this.showArrow(run),
  };

  /** Script and step being played. */
  get current(): Pick<StepRun, 'point' | 'step'> | undefined {
    return this.run;
  }

  override onShow(point: NoviceStartPoint, steps: readonly NoviceStep[]): void {
    // Reads `run` when the event arrives, so it ends the step that is current by then.
    this.addEvent(EventEnum.NOVICE_GO_NEXT_STEP_EVENT, () => this.run?.end());
    this.addEvent(EventEnum.NEW_HERO_APPEAR_FINISH, this.onNewHeroAppearFinish);
    this.addEvent(EventEnum.Reset_NoviceStep, this.onResetNoviceStep);
    // Comes last because immediate steps run synchronously: a script made only of those can reach
    // `close` within this call, and `offEvent` must then find the listeners registered.
    this.onResetNoviceStep(point, steps);
  }
  override onClose(): void {
    this.offEvent();
    // Cancelling runs the clean-ups but not `next`, so `run` keeps its value for the check below.
    this.stop();
    // Reached only if other code closes the view during a script. The game would otherwise wait for the script for ever.
    if (this.run) NoviceModule.Instance.onNoviceFinish(this.run.point);
    showStoryPanel(true);
  }
  override initModal(modalNode: Node | null): void {
    super.initModal(modalNode);
    // The method is passed unbound, so the mask goes along as the listener's `this`.
    modalNode?.on(NodeEvent.Click, this.maskAreaView.pulseRim, this.maskAreaView);
  }
  private stop(): void {
    this.run?.cancel();
    this.script.cancel();
  }
  /**
   * The old step is cancelled without starting its successor. Late calls of its `end` find
   * `isOver` set, so they can't advance the new script.
   */
  private onResetNoviceStep(point: NoviceStartPoint, steps: readonly NoviceStep[]): void {
    this.stop();
    this.script = new Scope();
    this.startStep(point, steps, 0);
  }
  /** Unblocks input, so that the player can close the window of a new hero. */
  private onNewHeroAppearFinish(): void {
    // Other scripts keep their backdrop and time limit. The limit exists only once a tap has
    // started it, hence the optional call.
    if (this.run?.point !== NoviceStartPoint.NovicePub) return;
    this.setBackdrop(false);
    this.waitWithoutLimit?.();
  }
  private setBackdrop(isOn: boolean): void {
    if (this.modalNode) this.modalNode.active = isOn;
  }

  /**
   * With three steps, indices 0 to 2 are played, and index 3 finds no step and finishes the
   * script. An empty list finishes at once.
   */
  private startStep(point: NoviceStartPoint, steps: readonly NoviceStep[], index: number): void {
    const step = steps[index];
    if (!step) {
      // Must be cleared before `close`, or `onClose` would report the script a second time.
      this.run = undefined;
      NoviceModule.Instance.onNoviceFinish(point);
      this.close();
      return;
    }
    // Restores what the previous step may have changed: steering and the window of a new hero both
    // switch the backdrop off.
    this.setBackdrop(true);
    showStoryPanel(true);
    if (step.report) AnalyticsService.Instance.onNoviceStepReport(step.report);
    this.logger.info('curStep:', step);
    this.run = new StepRun(point, step, this.script, this, () => {
      this.logger.info('_noviceStepFinish _curStepIndex:', index + 1);
      this.startStep(point, steps, index + 1);
    });
    // Must stay the last statement. An immediate action ends its step within this call, so `run`
    // may already be a later step when it returns.
    void this.attempt(this.run, this.actions[step.stepType]);
  }
  /** Runs a step's action. If that throws, the step ends. */
  private async attempt(run: StepRun, action: StepAction): Promise<void> {
    try {
      // Awaiting inside `try` catches both a direct throw and a rejected promise.
      await action(run);
    } catch (error) {
      this.logger.error(`step ${run.step.stepID} of script ${run.point} failed:`, error);
      // Has no effect if the step is over already, so a late failure only leaves a log entry.
      run.end();
    }
  }

  // --- steps within this view

  private showUntilTap(run: StepRun, panel: Node, button: Button): void {
    showStoryPanel(false);
    panel.active = button.node.active = true;
    button.onClick(run.end);
    run.atEnd(() => {
      // The listener is removed by identity. That works because `end` is a single arrow function
      // per run, not a method that is bound anew.
      button.node.off(NodeEvent.Click, run.end);
      panel.active = button.node.active = false;
      showStoryPanel(true);
    });
  }
  /**
   * The panel is also the drag area, so either a tap on the button or a drag on the panel ends the
   * step.
   */
  private showTips(run: StepRun, panel: Node, button: Button): void {
    this.showUntilTap(run, panel, button);
    this.letSteer(run, panel, panel);
  }
  /** Lets the player steer by dragging on `ground`. This hides the panel, and releasing ends the step. */
  private letSteer(run: StepRun, ground: Node, panel: Node): void {
    const onMove = ({ touch }: NodeTouchEvent): void => {
      // Movement up to and including `slack` is ignored, so a slightly shaky tap still counts as a
      // tap.
      if (strayOf(touch) <= this.diaglogButton.slack) return;
      // In a dialogue these are two nodes, the button and the text panel, so both have to be
      // hidden.
      ground.active = panel.active = false;
      this.setBackdrop(false);
      endPreviewBy(touch);
      const endWithTouch = (): void => {
        // The scheduler repeats this check. The step goes on while the same touch is in the
        // engine's list and ends once it is gone.
        if (!touchInput.touches.includes(touch)) run.end();
      };
      this.schedule(endWithTouch);
      run.atEnd(() => this.unschedule(endWithTouch));
    };
    // Listens in the capture phase, ahead of a button below the finger.
    ground.on(NodeEvent.TouchMove, onMove, run, true);
    run.atEnd(() => ground.off(NodeEvent.TouchMove, onMove, run, true));
  }
  private showDialogue(run: StepRun): void {
    const panel = this.diaglogView;
    const { content = '', heroUnitID, toward = LocationConst.LEFT } = run.step.diaglog ?? {};
    this.showUntilTap(run, panel.node, this.diaglogButton);
    // Without `canSteer` a dialogue ends by a tap only.
    if (run.step.canSteer) this.letSteer(run, this.diaglogButton.node, panel.node);
    panel.setViewToward(toward);
    panel.setContentString(content);
    // A missing or zero `heroUnitID` selects the fixed speaker with its talk animation. Otherwise
    // the name stays hidden and the hero's icon is shown.
    panel.setHeroName(heroUnitID ? '???' : '鉴灵');
    if (heroUnitID) panel.setHeroSprite(ResourceConst.HERO_ICON_TEXTURE_PATH + heroUnitID);
    else panel.playTalkThenIdle();
  }

  private async showFinger(run: StepRun): Promise<void> {
    const { point, step } = run;
    const target = await NoviceModule.Instance.getTargetView(point, step.stepID);
    // The step may have ended during the wait, for example through a reset. Showing the mask now
    // would disturb the step that follows.
    if (run.isOver) return;
    const node = target?.getNoviceStepNode(point, step.stepID);
    // Skips the step, since without a node there is nothing to tap and the backdrop would keep
    // blocking input.
    if (!target || !node) return run.end();

    const mask = this.maskAreaView;
    // Needs its own `attempt`: the tap comes after `showFinger` has returned, so the first one
    // can't catch its errors.
    mask.CallbackFunc = () => void this.attempt(run, () => this.tap(run, target));
    mask.onTargetLost = run.end;
    run.atEnd(() => mask.hide());
    if (step.mapButton) {
      const { buildingID } = step.mapButton;
      return mask.showWithMapBtnNode(node, () => (buildingID ? shortcutTo(buildingID) : undefined));
    }
    this.logger.info('执行showWithNode');
    mask.showWithNode(node);
  }
  private async tap(run: StepRun, target: NoviceTarget): Promise<void> {
    // Set before the click function is called, so the step ends even if that never settles. If it
    // settles after 9.8 seconds, the shorter delay would be due at 10.3, but this limit ends the
    // step at 10.
    this.waitWithoutLimit = run.endAfter(MAX_WAIT);
    await target.noviceStepNodeClickFunction(run.point, run.step.stepID);
    run.endAfter(DELAY_AFTER_TAP);
  }

  private showArrow(run: StepRun): void {
    // An unknown direction becomes -1, an index without an arrow, and the step just lasts its
    // second. `??` keeps direction 0 valid.
    const arrow = this.arrowList[directionOf(run.step) ?? -1];
    if (arrow) {
      arrow.active = true;
      run.atEnd(() => (arrow.active = false));
    }
    run.endAfter(1);
  }
}
nameClass('NoviceView', NoviceView);

/** The place of a building's button in the town view; undefined while that isn't open. */
function shortcutTo(buildingID: number): Readonly<Point> | undefined {
  const city = findOpenView('MainCityView');
  return city instanceof MainCityView ? city.GetUIPos(buildingID, true) : undefined;
}

function directionOf({ arrowDir, buildType, unitPoint }: NoviceStep): number | undefined {
  const map = GameMapManager.Instance.WorldMapView;
  // An explicit direction wins, 0 included, followed by the building type and then the unit's
  // point. The last two need an open world map.
  if (arrowDir !== undefined) return arrowDir;
  if (buildType) return map?.getArrowDirByBuildType(buildType);
  return unitPoint ? map?.getArrowDirByUnitPoint(unitPoint) : undefined;
}
