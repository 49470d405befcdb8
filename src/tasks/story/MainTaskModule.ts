import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { pb } from '#protocol/pb';
import { BaseTaskModule } from '#tasks/core/BaseTaskModule';
import { NOVICE_LEAVE_ISLAND_TASKID, NOVICE_MAP_PLACE_ID, NOVICE_TRANS_FUNCTION_UNITID } from '#tasks/core/NoviceConfig';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { MainTaskData } from './MainTaskData';

declare module '#framework/services' {
  interface Services {
    MainTaskModule: MainTaskModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MAIN_TASK_COMPLETE]: [taskID: number];
  }
}

type Row = ConfigRow<'MainTask'>;

const T = pb.TASK_TYPE;
/** Story task after whose claim the tutorial about equipment starts. */
const EQUIPMENT_TASK_ID = 1012;
/** Step numbers sent to analytics when a task is claimed, by task id. */
const analyticsSteps: Readonly<Record<number, number | undefined>> = {
  1002: 1020,
  1003: 1021,
  1004: 1022,
  1005: 1023,
  1006: 2002,
  1007: 2004,
  1009: 2010,
  1010: 2011,
  1012: 2022,
  1013: 2023,
};
/** Types of task that may be fulfilled before the task begins. Only the server knows their progress. */
const serverCountedTypes: readonly pb.TASK_TYPE[] = [
  T.TASK_TYPE_UPGRADE_TRAINING_NORMAL,
  T.TASK_TYPE_HERO_LEVEL,
  T.TASK_TYPE_HERO_STAR,
  T.TASK_TYPE_KILL_APPOINTED_MONSTER,
  T.TASK_TYPE_GATHER_MINE_MATERIAL,
  T.TASK_TYPE_UPGRADE_HERO_TIMES,
];
const logger = new Logger('MainTaskModule');

/** The story: a chain of tasks with one current task. Many features open when a certain task is claimed. */
export class MainTaskModule extends BaseTaskModule<MainTaskModule>() {
  override readonly data = new MainTaskData();
  private readonly mainTaskConfigMap = new Map<number, Row>();
  private readonly mainTaskCompleteMap = new Set<number>();

  override onLoginSuccess({ MainTask }: pb.UserGameInfo): void {
    this.onInit();
    const taskID = MainTask?.CurTaskID ?? 0;
    this.initMainTaskConfig(taskID);
    this.data.startNextTask(this.getMainTaskCfgById(taskID), MainTask?.CurProgress);
    void GameViewCtrl.Instance.showMainTaskView(this.data);
    EventManager.Instance.on(EventEnum.ENTER_GAME, this.checkCompleteLeaveFirstMap, this);
  }
  /** Indexes the story's table, and marks all tasks before `taskID` as completed. */
  private initMainTaskConfig(taskID: number): void {
    if (this.mainTaskConfigMap.size) return;
    const complete = this.mainTaskCompleteMap;
    const previousTaskID = new Map<number, number>();
    let last: number | undefined;
    for (const row of ConfigModule.getConfigAry('MainTask') ?? []) {
      this.mainTaskConfigMap.set(row.TaskID, row);
      if (!previousTaskID.has(row.NextTaskID)) previousTaskID.set(row.NextTaskID, row.TaskID);
      if (row.NextTaskID === taskID) complete.add((last = row.TaskID));
    }
    for (let id = last && previousTaskID.get(last); id && !complete.has(id); id = previousTaskID.get(id)) complete.add(id);
  }

  /** Id of the current task; 0 after the end of the story. */
  getCurMainTaskID(): number {
    return this.data.TaskID;
  }
  /** Whether a task has been claimed. Returns true for 0, which means "no condition". */
  isCompleteTaskId(taskID = 0): boolean {
    return !taskID || this.mainTaskCompleteMap.has(taskID);
  }
  /** Number of steps from one task to another. If `toID` isn't ahead, counts to the end of the story. */
  getTaskCount(fromID: number, toID: number): number {
    const passed = new Set<Row>();
    for (let row = this.getMainTaskCfgById(fromID); row && !passed.has(row); row = this.getMainTaskCfgById(row.NextTaskID)) {
      passed.add(row);
      if (row.TaskID === toID) break;
    }
    return Math.max(0, passed.size - 1);
  }
  getMainTaskCfgById(taskID: number): Row | undefined {
    return this.mainTaskConfigMap.get(taskID);
  }
  /** Does the same as `getMainTaskCfgById`. */
  getTaskCfgByTaskID(taskID: number): Row | undefined {
    return this.getMainTaskCfgById(taskID);
  }
  /** Number of steps from the current task to another. The ids can't be subtracted, since they aren't in the story's order. */
  getDetlaWithCurrentMainTaskID(taskID: number): number {
    return this.getTaskCount(this.data.TaskID, taskID);
  }

  /** Claims the current task's reward. `done` is called on success and on failure. */
  async reward(done?: () => void): Promise<void> {
    const { TaskID } = this.data;
    try {
      const reply = await this.reqCompleteMainTask(TaskID);
      if (this.isValidRsp(reply)) {
        // The next task starts before the reward is added, so that the reward counts for it.
        this.completeClaim(TaskID);
        this.takeRewards(reply.Rewards);
      }
      // The server's progress differs, so the player must see what is missing.
      else if (reply) void this.readAnew();
    } finally {
      done?.();
    }
  }
  async reqCompleteMainTask(TaskID: number): Promise<pb.CompleteMainTaskRsp | null> {
    const request = new pb.CompleteMainTaskReq({ TaskID });
    const reply = await this.sendReq(request);
    logger.info('reqCompleteMainTask', request, reply);
    return reply;
  }
  /** Synchronises the current task with the server's. If a claim's reply was lost, the server is one task ahead. */
  override async readAnew(): Promise<void> {
    const { TaskID, NextTaskID } = this.data;
    const info = await this.data.checkTaskFinish();
    if (TaskID && info?.CurTaskID === NextTaskID) this.completeClaim(TaskID);
  }
  private completeClaim(claimedID: number): void {
    const { data } = this;
    const { TaskID, NextTaskID, Desc } = data;
    // After a lost reply, both `reward` and `readAnew` may get here for the same claim.
    if (TaskID !== claimedID) return;
    this.mainTaskCompleteMap.add(TaskID);
    EventManager.Instance.emit(EventEnum.MAIN_TASK_COMPLETE, TaskID);
    const step = analyticsSteps[TaskID];
    if (step) AnalyticsService.Instance.onNoviceStepReport(step);
    void QuickSDKManager.reportGameEventlog(`主线任务完成${TaskID}:${Desc}`);
    if (TaskID === EQUIPMENT_TASK_ID) services.NoviceModule.startHeroEquipment();

    data.startNextTask(this.getMainTaskCfgById(NextTaskID));
    if (data.IsTasking) data.checkTaskStatus();
    if (data.IsTasking && serverCountedTypes.includes(data.TaskType)) void data.checkTaskFinish();
    this.checkCompleteLeaveFirstMap();
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_REWARD_CLAIM);
  }
  private takeRewards(rewards: readonly pb.Reward[]): void {
    RewardManager.Instance.onProcessRewards(rewards, { banDisplayView: true });
    RewardManager.Instance.playFlyEffect(rewards);
    // No reward pop-up opens here, which would otherwise add new heroes to the team.
    void RewardManager.Instance.checkRewardHerosWithRewards(rewards);
  }

  /** Finishes the task of leaving the island if the player has already left it. */
  checkCompleteLeaveFirstMap(): void {
    if (this.data.TaskID !== NOVICE_LEAVE_ISLAND_TASKID) return;
    const place = services.GameMapManager.getCurTeamUnit()?.getCurPlaceData();
    if (!place || place.PlaceID === NOVICE_MAP_PLACE_ID) return;
    TaskCenterModule.Instance.updateLeaveIsland(NOVICE_TRANS_FUNCTION_UNITID);
    services.NoviceModule.requestReportTaskProgress();
  }
}
provide('MainTaskModule', () => MainTaskModule.Instance);
