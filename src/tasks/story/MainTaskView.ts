import { UnitStartPoint } from '#battle/units/core/UnitConst';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { waitUntil } from '#framework/util/waits';
import { TrainingModule } from '#heroes/training/TrainingModule';
import { showPicture } from '#items/widget/showPicture';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { untilEvent } from '#ui/helpers/animationWaits';
import { tell } from '#ui/helpers/tell';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { WorldMapManager } from '#world/WorldMapManager';
import type { MainTaskData } from './MainTaskData';
import { MainTaskModule } from './MainTaskModule';
import { pointAtMenu } from './pointAtMenu';
import { goalIcon, rewardIcon } from './taskIcons';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MainTaskView: MainTaskView;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MAIN_TASK_VIEW_VISIABLE]: [isVisible: boolean];
  }
}

const SWITCH_CLIP = 'MainTaskView_Switch';
const UNLOCK_CLIP = 'MainTaskView_Unlock';
/** Horizontal position of the visible panel, in pixels. */
export const PANEL_IN = -122;
/** Horizontal position of the hidden panel, in pixels. */
const PANEL_OUT = -366;
/** Minimum time in milliseconds from the end of one camera preview to the next. */
const PREVIEW_PAUSE = 3000;

/** Task ids for which a finger points at the panel while the task is open. */
const guideTaskStartIdList = [1003, 1004, 1008, 9910, 9909, 1009, 1010, 1011, 1012, 1013, 1016, 1017, 1018, 1019, 1020, 1021, 1022, 1023];
/** Task ids for which a finger points at the panel once the task can be claimed. */
const guideTaskFinishIdList = [1002, 1003, 1004, 1005];

const { NoviceHelpHero, NoviceHelpHeroAfter, NoviceMainTask, NoviceHelpLastHero } = NoviceStartPoint;
const scriptsWithPanel: readonly NoviceStartPoint[] = [NoviceHelpHero, NoviceHelpHeroAfter, NoviceMainTask, NoviceHelpLastHero];

/** Panel of the current story task, at the side of the world map. A tap previews the task's place, or claims the reward. */
export class MainTaskView extends BaseUIComponent implements NoviceTarget {
  nodeAnimation!: Part<ClipAnimation>;
  /** The clickable part of the panel. */
  content!: Part<Node>;
  taskNode!: Part<Node>;
  /** The node at which the tutorial's finger points. */
  noviceMaskNode!: Part<Node>;
  proVal!: Part<Label>;
  bar!: Part<Sprite>;
  desc!: Part<Label>;
  /** The tag of a task that can be claimed. */
  reward!: Part<Node>;
  /** The tag of an open task. */
  idle!: Part<Node>;
  iconNum!: Part<Label>;
  icon!: Part<Sprite>;
  iconBg!: Part<Sprite>;
  bg!: Part<Sprite>;
  guideSpine!: Part<SkeletonPlayer>;

  private readonly data = MainTaskModule.Instance.Data;
  /** Id of the task shown. */
  private taskID = 0;
  private rewardAble = false;
  /** False during a claim. */
  private isComplete = true;
  /** True while the bar fills up, for a task that was finished while its panel was still sliding in. */
  private isProgress = false;
  /** True while the previous task's panel slides out. It then keeps its numbers. */
  private isLeaving = false;
  private previewEndedAt = 0;

  override onLoad(): void {
    this.addButtonEvent(this.content, () => void this.clickAfterCameraMove());
    this.nodeAnimation.on('switch', this.onSwitch, this);
  }
  override onShow(_data?: MainTaskData): void {
    if (!this.data.IsTasking || WorldMapManager.Currentpoint === UnitStartPoint.NovicePoint) {
      this.close();
      return;
    }
    // Hidden by `visible`, not `active`, so that clips and timers go on.
    const show = (isVisible: boolean): void => void (this.node.visible = isVisible);
    this.addEvent(EventEnum.SHOW_MENU_VIEW, () => show(true));
    this.addEvent(EventEnum.HIDE_MENU_VIEW, () => show(false));
    this.addEvent(EventEnum.MAIN_TASK_VIEW_VISIABLE, isVisible => {
      show(isVisible);
      this.showGuide();
    });
    this.addEvent(EventEnum.showGuideSpine, this.showGuide);
    this.data.CurProgress.addListener(this.onUpdateUI);
    this.onUpdateUI();
  }
  override onClose(): void {
    this.data.CurProgress.removeListener(this.onUpdateUI);
    this.offEvent();
  }

  hideMainTask(): void {
    this.slide(PANEL_OUT);
  }
  showMainTask(): void {
    this.slide(PANEL_IN);
  }
  private slide(x: number): void {
    stopTweens(this.taskNode);
    this.taskNode.visible = true;
    tween(this.taskNode)
      .to(0.15, { x })
      .call(panel => (panel.visible = x === PANEL_IN))
      .start();
  }

  // --- drawing

  private readonly onUpdateUI = (): void => {
    const { IsTasking, TaskID, isFinish } = this.data;
    if (!IsTasking) {
      this.close();
      return;
    }
    if (TaskID === this.taskID && isFinish === this.rewardAble) {
      this.showProgress();
      return;
    }
    const isFirst = !this.taskID;
    this.taskID = TaskID;
    this.rewardAble = isFinish;
    if (isFinish && this.nodeAnimation.isPlaying(SWITCH_CLIP)) void this.fillAfterSwitch();
    else if (isFinish) this.showFinished();
    else {
      // Filled in first: the clip begins by sliding out the previous task's panel, which would be empty.
      if (isFirst) this.setUI(false);
      this.isLeaving = true;
      this.guideSpine.node.active = false;
      this.nodeAnimation.play(SWITCH_CLIP);
    }
  };
  /** Called by the clip while the panel is off screen. */
  private onSwitch(): void {
    this.isLeaving = false;
    if (!this.isProgress) this.setUI(false);
  }
  private async fillAfterSwitch(): Promise<void> {
    this.unscheduleAll();
    this.isProgress = true;
    this.isLeaving = false;
    this.setUI(false);
    this.bar.fillRange = 0;
    await untilEvent(this.nodeAnimation);
    tween(this.bar)
      .to(0.5, { fillRange: 1 })
      .call(() => {
        this.isProgress = false;
        this.showFinished();
      })
      .start();
  }
  private showFinished(): void {
    this.setUI(true);
    this.nodeAnimation.play(UNLOCK_CLIP);
  }

  private setUI(isFinished: boolean): void {
    const { data } = this;
    const backgroundPath = `${ResourceConst.TASK_TEXTURE_PATH}home_task_bg_0`;
    this.icon.node.scale = 1;
    void showPicture(this, this.bg, backgroundPath + (isFinished ? 3 : 4));
    void showPicture(this, this.iconBg, backgroundPath + (isFinished ? 1 : 2));
    void showPicture(this, this.icon, isFinished ? rewardIcon(data) : goalIcon(data));
    this.desc.string = data.Desc;
    this.iconNum.string = String(data.PropData?.getPropCount() ?? '');
    this.idle.active = !isFinished;
    this.reward.active = this.iconNum.node.active = isFinished;
    this.showProgress();
    this.showGuide();
    void this.checkUpgradeTrainingLevel();
  }
  private showProgress(): void {
    if (this.isLeaving) return;
    const { CurProgress, TargetProgress } = this.data;
    this.bar.fillRange = fraction(CurProgress.Value, TargetProgress, 1);
    this.proVal.string = `${CurProgress.Value}/${TargetProgress}`;
  }

  private isGuideSpineShow(): boolean {
    const { TaskID, isFinish } = this.data;
    // The tutorial shows its own finger.
    if (this.isProgress || services.NoviceModule.isPlayingNovice()) return false;
    return (isFinish ? guideTaskFinishIdList : guideTaskStartIdList).includes(TaskID);
  }
  private showGuide(): void {
    this.unschedule(this.updateGuide);
    if (this.isGuideSpineShow()) this.scheduleOnce(this.updateGuide, 0.5);
    else this.guideSpine.node.active = false;
  }
  private readonly updateGuide = (): void => {
    this.guideSpine.node.active = this.isGuideSpineShow();
  };

  /** Adds training levels reached before the task began. */
  private async checkUpgradeTrainingLevel(): Promise<void> {
    if (this.data.TaskType !== pb.TASK_TYPE.TASK_TYPE_UPGRADE_TRAINING_ADVANCED || this.data.isFinish) return;
    const training = TrainingModule.Instance;
    await training.getTrainingList({ isQuiet: true });
    TaskCenterModule.Instance.updateUpgradeTrainingProgress(training.Data.CurIndexAdvance, true);
  }

  // --- taps

  /** Handles a tap. While the camera moves, the tap takes effect afterwards. */
  private async clickAfterCameraMove(): Promise<void> {
    const map = GameMapManager.Instance.CurMapManager;
    if (map?.isCameraMove) await waitUntil(() => !map.isCameraMove);
    if (this.isRunning) this.onClick();
  }
  private onClick(isFromTutorial = false): void {
    if ((!isFromTutorial && services.NoviceModule.isPlayingNovice()) || GameMapManager.Instance.isMapPaused()) return;
    if (!this.data.isFinish) this.preview();
    else if (this.isComplete && !this.isProgress) {
      this.isComplete = false;
      void MainTaskModule.Instance.reward(() => (this.isComplete = true));
    }
  }
  private preview(): void {
    if (GameTime.getGameTimeMS() - this.previewEndedAt <= PREVIEW_PAUSE) {
      tell(languages.common_too_much_opr_tips);
      return;
    }
    const { MapID, PlaceID, AreaPointID } = this.data;
    if (!this.isDoneInMenu() || !pointAtMenu(MenuIDEnum.CONST_SELECT_HERO))
      GameMapManager.Instance.previewTaskPoint(MapID, PlaceID, AreaPointID, () => (this.previewEndedAt = GameTime.getGameTimeMS()));
    this.unschedule(this.updateGuide);
    this.guideSpine.node.active = false;
  }

  /**
   * Whether the player can fulfil the task in the menu now, by levelling up a hero. Otherwise the map shows where to earn what that costs.
   */
  private isDoneInMenu(): boolean {
    return (
      this.data.TaskType === pb.TASK_TYPE.TASK_TYPE_UPGRADE_HERO_TIMES &&
      services.TeamModule.Data.OwnHeroAry.some(hero => hero.checkUpgradeLevelAble())
    );
  }

  getNoviceStepNode(point: NoviceStartPoint): Node | undefined {
    return scriptsWithPanel.includes(point) ? this.noviceMaskNode : undefined;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    const mustClick = point === NoviceHelpHeroAfter ? step === 3 || step === 5 : point === NoviceMainTask || point === NoviceHelpLastHero;
    if (mustClick) this.onClick(true);
  }
}
