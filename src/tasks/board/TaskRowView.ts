/*
 * Draws a task with its progress and rewards, and offers the one button that fits its state.
 * `onBindItem` stores the task and redraws everything from it; `showButtons` then picks the button
 * from status, type and place. Presses on the two buttons of an open task go to
 * `onBtnClickHandle`, while the reward button calls the subclass's `claim`. Subclasses supply the
 * description, the claim and the reaction to a watched video.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setBtnNodeGray } from '#framework/util/looks';
import type { BasePropData } from '#items/records/BasePropData';
import { watchTaskVideo } from '#items/rewards/watchTaskVideo';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { stopWatchingAd, watchAdReady } from '#platform/ads/watchAdReady';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import type { BaseTaskData } from '#tasks/core/BaseTaskData';
import { showTaskPlace } from '#tasks/core/showTaskPlace';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';

const { TASK_TYPE: T, AVAILABLE_TYPE: State } = pb;
const { AD_SCENE_TASK } = pb.AD_SCENE;

/** Blocks further taps during a claim. All rows and chests share it, since one claim may include others. */
export const boardClaims = new PressGuard();

export interface ListedTask extends BaseTaskData {
  readonly Status: pb.AVAILABLE_TYPE;
  readonly Reward: readonly BasePropData[];
  /**
   * Above 0 if the task is done at a place on a map. `PlaceID` and `AreaPointID` are then passed
   * to `showTaskPlace` along with it.
   */
  readonly MapID: number;
  readonly PlaceID: number;
  readonly AreaPointID: number;
}

/** Base class of a row that shows a task and the button for its state. */
export abstract class TaskRowView<Task extends ListedTask> extends BaseComponent implements ListRow<Task> {
  targetTxt!: Part<Label>;
  progressTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  rewardContainer!: Part<RewardStrip>;
  /** Button of an open task that neither opens a place nor shares nor plays a video. All others use `yellowBtn`. */
  goBtn!: Part<BaseButton>;
  goBtnTxt!: Part<Label>;
  yellowBtn!: Part<BaseButton>;
  yellowBtnTxt!: Part<Label>;
  /** Marks tasks that are done by watching a video. Boards without this node have none. */
  yellowAdNode?: Part<Node>;
  adTxt?: Part<Label>;
  rewardBtn!: Part<BaseButton>;
  completeNode!: Part<Node>;
  statusTxt!: Part<Label>;
  mask!: Part<Node>;

  /** Item id of the points that tasks give. They are shown before the other rewards. */
  protected readonly pointPropID: number = 0;
  /**
   * Set by `onBindItem`. Subclasses can't rely on it before the first bind.
   */
  protected task!: Task;

  protected abstract get description(): string;
  protected abstract claim(): Promise<void>;
  protected abstract onVideoRewarded(task: Task): void;

  private get isVideo(): boolean {
    return !!this.yellowAdNode && this.task.TaskType === T.TASK_TYPE_WATCH_TASK_AD;
  }

  override onLoad(): void {
    const go = onePress(() => this.onBtnClickHandle());
    this.goBtn.addClick(go);
    this.yellowBtn.addClick(go);
    // Uses the shared guard, unlike the handler above, so a running claim doesn't block the other
    // buttons through it.
    this.rewardBtn.addClick(onePress(() => this.claim(), boardClaims));
  }

  onBindItem(_index: number, task: Task): void {
    // Must be set first: `description`, `isVideo` and `showButtons` read it.
    this.task = task;
    this.targetTxt.string = this.description;
    this.progressTxt.string = `${task.CurProgress.Value}/${task.TargetProgress}`;
    this.progress.progress = fraction(task.CurProgress.Value, task.TargetProgress, 1);
    // Points get rank 0 and other rewards 1. The sort is stable and works on a copy: with a
    // `pointPropID` of 7, the ids 3, 7, 5 are shown as 7, 3, 5 and the task's own array keeps its
    // order.
    const rank = (reward: BasePropData): number => Number(reward.getPropID() !== this.pointPropID);
    this.rewardContainer.show(task.Reward.toSorted((a, b) => rank(a) - rank(b)));
    this.showButtons();
  }

  private showButtons(): void {
    const { Status, TaskType, MapID } = this.task;
    const opensOtherPlace = MapID > 0 || TaskType === T.TASK_TYPE_TT_SCREEN_SHARE_TIMES;
    // An open task shows either the yellow button or `goBtn`, never both. With a `MapID` of 5 it
    // is the yellow one, whatever the type.
    const isYellow = opensOtherPlace || this.isVideo || TaskType === T.TASK_TYPE_SHARE_TIMES;
    const isToDo = Status === State.AVAILABLE_TYPE_UNABLE;
    this.goBtn.node.active = isToDo && !isYellow;
    this.yellowBtn.node.active = isToDo && isYellow;
    this.rewardBtn.node.active = Status === State.AVAILABLE_TYPE_ABLE;
    this.completeNode.active = this.mask.active = Status === State.AVAILABLE_TYPE_COMPLETE;
    this.goBtnTxt.string = languages.daily_tasks_btn_go;
    this.statusTxt.string = languages.common_btn_cliamed;
    this.yellowBtnTxt.string = opensOtherPlace ? languages.go_to_finish_go : languages.go_to_share_btn;
    // A video task shows `yellowAdNode` in place of this text.
    this.yellowBtnTxt.node.active = !this.isVideo;
    if (this.yellowAdNode) this.yellowAdNode.active = this.isVideo;

    // The row may have shown a video task before. Without these two lines, the old watch could
    // still gray the button of the new task, or its gray look could remain.
    stopWatchingAd(this);
    setBtnNodeGray(this.yellowBtn, false);
    if (isToDo && this.isVideo) watchAdReady(this, AD_SCENE_TASK, isReady => this.showVideo(isReady));
  }
  /**
   * Keeps the button gray with a loading text until a video is ready.
   */
  private showVideo(isReady: boolean): void {
    if (this.adTxt) this.adTxt.string = isReady ? languages.common_watch : languages.common_loading;
    setBtnNodeGray(this.yellowBtn, !isReady);
  }

  private async onBtnClickHandle(): Promise<void> {
    // Read before the first wait, because the row may be bound to another task meanwhile. The
    // reward then still goes to the task that was pressed.
    const { isVideo, task } = this;
    const { MapID, PlaceID, AreaPointID, TaskType } = task;
    // If the place isn't shown, the press ends here. Otherwise the type's own action, if it has
    // one, follows.
    if (MapID > 0 && !(await showTaskPlace(MapID, PlaceID, AreaPointID))) return;
    if (isVideo) {
      if (await watchTaskVideo()) this.onVideoRewarded(task);
    } else if (TaskType === T.TASK_TYPE_SHARE_TIMES) PlatformUtility.shareAppMessage();
    else if (TaskType === T.TASK_TYPE_TT_SCREEN_SHARE_TIMES) {
      // Popups are closed before the event that leads the player to the screen recording.
      void GameUIManager.Instance.closeAllView(ViewLayer.Popup);
      EventManager.Instance.emit(EventEnum.GUIDE_TO_SCREEN_RECORDING);
    }
  }
}
