import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setBtnNodeGray } from '#framework/util/looks';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { GameMapManager } from '#map/core/GameMapManager';
import { AdManager } from '#platform/ads/AdManager';
import { stopWatchingAd, watchAdReady } from '#platform/ads/watchAdReady';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { ADVERT_STEP_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameUIManager } from '#ui/views/GameUIManager';
import type { BoardTaskData } from './boardRecords';
import { boardClaims } from './chestNodes';
import { TasksBoardModule } from './TasksBoardModule';

const { TASK_TYPE: T, AVAILABLE_TYPE: State, PROP_ID } = pb;
const { AD_SCENE_TASK } = pb.AD_SCENE;

const closePopups = (): Promise<void> => GameUIManager.Instance.closeAllView(ViewLayer.Popup);

/** One task of a board, with the button that fits its state. */
export abstract class TasksListItemView extends BaseComponent implements ListRow<BoardTaskData> {
  targetTxt!: Part<Label>;
  progressTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  rewardContainer!: Part<RewardStrip>;
  /** For a task that leads nowhere. */
  goBtn!: Part<BaseButton>;
  goBtnTxt!: Part<Label>;
  yellowBtn!: Part<BaseButton>;
  yellowBtnTxt!: Part<Label>;
  /** Without them the board has no videos. */
  yellowAdNode?: Part<Node>;
  adTxt?: Part<Label>;
  rewardBtn!: Part<BaseButton>;
  completeNode!: Part<Node>;
  statusTxt!: Part<Label>;
  mask!: Part<Node>;

  /** The reward that is shown first. */
  protected abstract readonly point: number;
  protected task!: BoardTaskData;

  protected abstract get descKey(): string;
  protected get descValues(): (string | number)[] {
    return [this.task.TaskValue, ...this.task.TaskParams];
  }
  /** 0 claims the whole board. */
  protected get claimID(): number {
    return 0;
  }
  private get isVideo(): boolean {
    return !!this.yellowAdNode && this.task.TaskType === T.TASK_TYPE_WATCH_TASK_AD;
  }

  override onLoad(): void {
    const go = onePress(() => this.onBtnClickHandle());
    this.goBtn.addClick(go);
    this.yellowBtn.addClick(go);
    this.rewardBtn.addClick(
      onePress(() => TasksBoardModule.Instance.getAllCompleteTasksReward(this.task.TaskBoardType, this.claimID), boardClaims),
    );
  }

  onBindItem(_index: number, task: BoardTaskData): void {
    this.task = task;
    this.targetTxt.string = Formatter.formatText(languageRawGet(this.descKey) ?? '', ...this.descValues);
    this.progressTxt.string = `${task.CurProgress.Value}/${task.TargetProgress}`;
    this.progress.progress = fraction(task.CurProgress.Value, task.TargetProgress, 1);
    const rank = (reward: BasePropData): number => Number(reward.getPropID() !== this.point);
    this.rewardContainer.show(task.Reward.toSorted((a, b) => rank(a) - rank(b)));
    this.showButtons();
  }

  private showButtons(): void {
    const { Status, TaskType, MapID } = this.task;
    const leadsAway = MapID > 0 || TaskType === T.TASK_TYPE_TT_SCREEN_SHARE_TIMES;
    const isYellow = leadsAway || this.isVideo || TaskType === T.TASK_TYPE_SHARE_TIMES;
    const isToDo = Status === State.AVAILABLE_TYPE_UNABLE;
    this.goBtn.node.active = isToDo && !isYellow;
    this.yellowBtn.node.active = isToDo && isYellow;
    this.rewardBtn.node.active = Status === State.AVAILABLE_TYPE_ABLE;
    this.completeNode.active = this.mask.active = Status === State.AVAILABLE_TYPE_COMPLETE;
    this.goBtnTxt.string = languages.daily_tasks_btn_go;
    this.statusTxt.string = languages.common_btn_cliamed;
    this.yellowBtnTxt.string = leadsAway ? languages.go_to_finish_go : languages.go_to_share_btn;
    this.yellowBtnTxt.node.active = !this.isVideo;
    if (this.yellowAdNode) this.yellowAdNode.active = this.isVideo;

    stopWatchingAd(this);
    setBtnNodeGray(this.yellowBtn, false);
    if (isToDo && this.isVideo) watchAdReady(this, AD_SCENE_TASK, isReady => this.showVideo(isReady));
  }
  private showVideo(isReady: boolean): void {
    if (this.adTxt) this.adTxt.string = isReady ? languages.common_watch : languages.common_loading;
    setBtnNodeGray(this.yellowBtn, !isReady);
  }

  private async onBtnClickHandle(): Promise<void> {
    const { isVideo } = this;
    const { MapID, PlaceID, AreaPointID, TaskType } = this.task;
    if (MapID > 0) {
      const maps = GameMapManager.Instance;
      const isOnThisMap = maps.WorldMapManager?.MapID === MapID;
      if (isOnThisMap) await closePopups();
      // Of another map it only tells the place.
      maps.previewTaskPoint(MapID, PlaceID, AreaPointID);
      if (!isOnThisMap) return;
    }
    if (isVideo) await watchVideo();
    else if (TaskType === T.TASK_TYPE_SHARE_TIMES) PlatformUtility.shareAppMessage();
    else if (TaskType === T.TASK_TYPE_TT_SCREEN_SHARE_TIMES) {
      void closePopups();
      EventManager.Instance.emit(EventEnum.GUIDE_TO_SCREEN_RECORDING);
    }
  }
}

async function watchVideo(): Promise<void> {
  const ad = AdManager.Instance.getAdInstance(AD_SCENE_TASK);
  if (!ad) return;
  const report = (step: number): void => AnalyticsService.Instance.onAdvertReport(ad.getReportSceneType(), step);
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_2);
  if (!(await ad.play())) return;
  report(ADVERT_STEP_TYPE.ADVERT_STEP_TYPE_4);
  const reply = await AdManager.Instance.requestAdReward(AD_SCENE_TASK);
  const code = reply?.Head?.Code;
  if (!reply || (code !== 0 && code !== pb.ERR_CODE.ERR_CODE_AD_REWARD_NOT_CONDITION)) return;
  ad.updateAdInfo(reply.AdInfo);
  RewardManager.Instance.onProcessRewards(reply.Reward, { title: languages.function_chest_ad_reward_title });
  EventManager.Instance.emit(EventEnum.REFRESH_TASK_BOARD_VIEW);
}

export class DailyTasksListItemView extends TasksListItemView {
  protected readonly point: number = PROP_ID.PROP_ID_DAILY_TASK_POINT;

  protected get descKey(): string {
    return `daily_tasks_desc_${this.task.TaskID}`;
  }
}

export class WeeklyTasksListItemView extends TasksListItemView {
  protected readonly point = PROP_ID.PROP_ID_WEEKLY_TASK_POINT;

  protected get descKey(): string {
    return `weekly_tasks_desc_${this.task.TaskID}`;
  }
}

export class AchievementTasksListItemView extends TasksListItemView {
  achievementTxt!: Part<Label>;
  protected readonly point = PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT;

  protected get descKey(): string {
    return `achievement_task_desc_${this.task.taskGroupId}`;
  }
  protected override get descValues(): (string | number)[] {
    const values = super.descValues;
    if (this.task.taskGroupId === pb.TASK_LABEL.TASK_LABEL_RED_BEARD)
      values[1] = services.TeamModule.getHeroDataById(this.task.TaskParams[0])?.HeroName ?? '';
    return values;
  }
  protected override get claimID(): number {
    return this.task.TaskID;
  }
  override onBindItem(index: number, task: BoardTaskData): void {
    super.onBindItem(index, task);
    this.achievementTxt.string = languages[`achievement_task_label_${task.taskGroupId}`];
  }
}
