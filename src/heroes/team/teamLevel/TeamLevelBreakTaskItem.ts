/*
 * Shows one break task as a list item, with its progress, its rewards and the button that suits
 * its state. `onBindItem` stores the task and redraws everything; the handlers added once in
 * `onLoad` read the stored task at the time of the press, so the item can be bound again to
 * another task. For an open task, `go` chooses the way to do it: a place on the map, sharing, a
 * video, or else a game screen.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { Utility } from '#framework/util/Utility';
import type { TeamLevelBreakTaskItemData } from '#heroes/team/model/TeamLevelBreakTaskItemData';
import { TeamModule } from '#heroes/team/TeamModule';
import { watchTaskVideo } from '#items/rewards/watchTaskVideo';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { stopWatchingAd, watchAdReady } from '#platform/ads/watchAdReady';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { showTaskPlace } from '#tasks/core/showTaskPlace';
import { onePress } from '#ui/helpers/onePress';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

const { AVAILABLE_TYPE: Status, TASK_TYPE, AD_SCENE } = pb;

/** The description of a task. If the text has one more placeholder than the task has parameters, the first one is for the target value. */
function describe({ TaskID, TaskValue, TaskParams }: TeamLevelBreakTaskItemData): string {
  const text = languageRawGet(`team_level_break_tasks_desc_${TaskID}`) ?? '';
  // Counts occurrences, so `{0}` used twice counts as 2; a text without placeholders gives 0. With
  // two places, the parameters [5] and a target of 3, the values passed are [3, 5]. With two
  // parameters, they are passed unchanged.
  const places = text.match(/\{\d+\}/g)?.length ?? 0;
  return Formatter.formatText(text, ...(places > TaskParams.length ? [TaskValue, ...TaskParams] : TaskParams));
}

export class TeamLevelBreakTaskItem extends BaseComponent {
  descTxt!: Part<Label>;
  progressBar!: Part<ProgressBar>;
  progressTxt!: Part<Label>;
  rewards!: Part<RewardStrip>;
  /** The button for tasks that have a place on the map, or are done by sharing or by watching a video. */
  yellowBtn!: Part<BaseButton>;
  yellowTxt!: Part<Label>;
  adMark!: Part<Node>;
  goBtn!: Part<BaseButton>;
  claimBtn!: Part<BaseButton>;
  completedMark!: Part<Node>;
  private task!: TeamLevelBreakTaskItemData;

  override onLoad(): void {
    const go = onePress(() => this.go());
    this.yellowBtn.addClick(go);
    this.goBtn.addClick(go);
    this.claimBtn.addClick(onePress(() => TeamModule.Instance.reqTeamLevelBreakTaskReward(this.task.TaskID)));
  }
  onBindItem(_index: number, task: TeamLevelBreakTaskItemData): void {
    this.task = task;
    this.descTxt.string = describe(task);
    this.progressTxt.string = `${task.CurProgress.Value}/${task.TargetProgress}`;
    this.progressBar.progress = fraction(task.CurProgress.Value, task.TargetProgress, 1);
    this.rewards.show(task.getRewards());

    // UNABLE means that the reward cannot be claimed yet, so the task is still to be done. The
    // buttons and the completed mark each depend on a different status, which keeps them from
    // showing together.
    const isOpen = task.getStatus() === Status.AVAILABLE_TYPE_UNABLE;
    const isAd = task.TaskType === TASK_TYPE.TASK_TYPE_WATCH_TASK_AD;
    const isShare = task.TaskType === TASK_TYPE.TASK_TYPE_SHARE_TIMES;
    this.yellowBtn.node.active = isOpen && (isAd || isShare || task.getMapID() > 0);
    // Reads the state just given to the yellow button, so it must come after that line. An open
    // task thus has exactly one of the two buttons.
    this.goBtn.node.active = isOpen && !this.yellowBtn.node.active;
    this.claimBtn.node.active = task.canClaim();
    this.completedMark.active = task.getStatus() === Status.AVAILABLE_TYPE_COMPLETE;
    this.adMark.active = isAd;
    this.yellowTxt.string = isShare ? languages.go_to_share_btn : languages.go_to_finish_go;
    // The item may have shown a video task before. Its watch has to end and the grey has to go, or
    // a late signal would change the label and button of the task bound now.
    stopWatchingAd(this);
    Utility.setBtnNodeGray(this.yellowBtn, false);
    if (isOpen && isAd)
      watchAdReady(this, AD_SCENE.AD_SCENE_TASK, isReady => {
        // Label and grey change together: a video that is not ready shows the loading text on a
        // grey button. Until the first call, the general text set above remains.
        this.yellowTxt.string = isReady ? languages.common_watch : languages.common_loading;
        Utility.setBtnNodeGray(this.yellowBtn, !isReady);
      });
  }

  private async go(): Promise<void> {
    // Kept in a local variable, since the item may be bound to another task while the steps below
    // are awaited.
    const { task } = this;
    // The map is tested before the type, so a share task with a `MapID` above 0 leads to its place
    // instead of opening the share dialog.
    if (task.getMapID() > 0) await showTaskPlace(task.getMapID(), task.getPlaceID(), task.getAreaPointID());
    else if (task.TaskType === TASK_TYPE.TASK_TYPE_SHARE_TIMES) PlatformUtility.shareAppMessage();
    else if (task.TaskType === TASK_TYPE.TASK_TYPE_WATCH_TASK_AD) await watchAdvert();
    else {
      // Awaited before the next screen opens, so that this screen is not caught up in the closing.
      // Training tasks lead to the training ground, and the remaining types to hero management.
      await GameUIManager.Instance.closeAllView(ViewLayer.Popup);
      const isTraining = task.TaskType === TASK_TYPE.TASK_TYPE_UPGRADE_TRAINING_NORMAL;
      await (isTraining ? GameViewCtrl.Instance.showTrainingGroundView() : GameViewCtrl.Instance.showHeroManagementView());
    }
  }
}

/**
 * Emits the event only if `watchTaskVideo` reports success. After a video that was not completed,
 * nothing is checked again from here.
 */
async function watchAdvert(): Promise<void> {
  // On this event, the window and the top bar check the tasks again.
  if (await watchTaskVideo()) EventManager.Instance.emit(EventEnum.TEAM_LEVEL_BREAK_SUCCESS);
}
