/*
 * Loads the four task boards from the server, claims their rewards and exchanges the guild's
 * tasks. Requests name a board by its type, and `boardOf` finds the TaskBoard that holds its data.
 * `getInfo` and `flushTasks` pass the board in the reply to `take`, which replaces the local data;
 * both kinds of claim end in `settle`, which changes only the statuses and the stage. Views learn
 * of a claim through REFRESH_TASK_BOARD_VIEW, whereas the callers of `getInfo` and `flushTasks`
 * redraw by themselves.
 */
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { MultipleTaskModule } from '#tasks/core/MultipleTaskModule';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { type FeatureUnlock, FeatureUnlockModule } from '../unlock/FeatureUnlockModule';
import { AchievementTasksData, type BoardTaskData, DailyTasksData, GuildDailyTasksData, WeeklyTasksData } from './boardRecords';
import { isClaimable, TaskBoard } from './TaskBoard';

declare module '#framework/services' {
  interface Services {
    TasksBoardModule: TasksBoardModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    /**
     * Carries no data, so listeners read the new state from the module.
     */
    [EventEnum.REFRESH_TASK_BOARD_VIEW]: [];
  }
}

const { TASK_BOARD_TYPE: Type, FEATURE_UNLOCK_TYPE: F } = pb;
const { AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;
const logger = new Logger('TasksBoardModule');

const isOpen = (feature: pb.FEATURE_UNLOCK_TYPE): boolean => FeatureUnlockModule.Instance.isFeatureUnlock(feature);
const linkRedDot = (dot: number): void => void RedDotModule.Instance.registerWithChild(Dot.RED_DOT_TYPE_TASKS_BOARD, dot);

/**
 * The daily, weekly, achievement and guild task boards. A board is loaded when its tab is opened. Only the daily and guild tasks count
 * progress on the client.
 */
export class TasksBoardModule extends MultipleTaskModule<TasksBoardModule, BoardTaskData>() {
  /**
   * Shares the inherited `_taskDataMap` with `guildDaily`, while the other two boards have maps of
   * their own. Ids of daily and guild tasks must therefore differ: loading one board would
   * otherwise replace the other's record in the map.
   */
  readonly daily = new TaskBoard({
    type: Type.TASK_BOARD_TYPE_DAILY,
    Record: DailyTasksData,
    tasks: 'DailyTask',
    stages: 'DailyTaskStageBonus',
    records: this._taskDataMap,
    redDot: Dot.RED_DOT_TYPE_DAILY_TASK,
  });
  readonly weekly = new TaskBoard({
    type: Type.TASK_BOARD_TYPE_WEEKLY,
    Record: WeeklyTasksData,
    tasks: 'WeeklyTask',
    stages: 'WeeklyTaskStageBonus',
    records: new Map(),
    redDot: Dot.RED_DOT_TYPE_WEEKLY_TASK,
  });
  readonly achievement = new TaskBoard({
    type: Type.TASK_BOARD_TYPE_ACHIEVEMENT,
    Record: AchievementTasksData,
    tasks: 'AchievementTask',
    stages: 'AchievementTaskStageBonus',
    records: new Map(),
    redDot: Dot.RED_DOT_TYPE_ACHIEVEMENT_TASK,
  });
  /**
   * Has no `stages`, so this board never gets chests.
   */
  readonly guildDaily = new TaskBoard({
    type: Type.TASK_BOARD_TYPE_GUILD_DAILY,
    Record: GuildDailyTasksData,
    tasks: 'GuildDailyTask',
    records: this._taskDataMap,
    redDot: Dot.RED_DOT_TYPE_GUILD_DAILY_TASK,
  });
  /** How often the guild's tasks can be exchanged each day. */
  guildDailyFlushMax = 0;
  /** How often the guild's tasks were exchanged today. */
  guildDailyFlushCount = 0;
  /** The price of each exchange, by its number on that day. */
  private readonly guildDailyCfgMap = new Map<number, ConfigRow<'GuildDailyTaskCost'>>();

  override onLoginSuccess(): void {
    RedDotModule.Instance.registerReddot(Dot.RED_DOT_TYPE_TASKS_BOARD);
    // The achievement dot is left out here, because it is linked only once that feature is
    // unlocked.
    for (const dot of [Dot.RED_DOT_TYPE_DAILY_TASK, Dot.RED_DOT_TYPE_WEEKLY_TASK, Dot.RED_DOT_TYPE_GUILD_DAILY_TASK]) linkRedDot(dot);
    for (const row of ConfigModule.getConfigAry('GuildDailyTaskCost') ?? []) this.guildDailyCfgMap.set(row.Count, row);
    // The highest `Count` in the table is the daily limit. The 0 matters for an empty table, where
    // `Math.max` would give -Infinity.
    this.guildDailyFlushMax = Math.max(0, ...this.guildDailyCfgMap.keys());
    const events = EventManager.Instance;
    events.on(EventEnum.FEATURE_UNLOCK_INIT, this.linkAchievements, this);
    events.on(EventEnum.FEATURE_UNLOCK_EVENT, this.onFeatureUnlock, this);
    events.on(EventEnum.SCREEN_RECORDING_SHARE_SUCC, this.reportRecordingShared, this);
    // If the task board is still locked, `onFeatureUnlock` does this later.
    if (isOpen(F.FEATURE_UNLOCK_TYPE_TASK_BOARD)) TaskCenterModule.Instance.updateTaskModuleAry(this);
  }
  private onFeatureUnlock({ FeatureType }: FeatureUnlock): void {
    if (FeatureType === F.FEATURE_UNLOCK_TYPE_TASK_BOARD) TaskCenterModule.Instance.updateTaskModuleAry(this);
    if (FeatureType === F.FEATURE_UNLOCK_TYPE_TASK_ACHIEVENT) this.linkAchievements();
  }
  private linkAchievements(): void {
    // Checked here because FEATURE_UNLOCK_INIT doesn't say which features are open.
    if (isOpen(F.FEATURE_UNLOCK_TYPE_TASK_ACHIEVENT)) linkRedDot(Dot.RED_DOT_TYPE_ACHIEVEMENT_TASK);
  }
  private async reportRecordingShared(): Promise<void> {
    // The reply is only logged; no task is changed here.
    logger.info('ScreenRecordShareRsp', await this.sendReq(new pb.ScreenRecordShareReq()));
  }

  boardOf(type: pb.TASK_BOARD_TYPE): TaskBoard {
    if (type === Type.TASK_BOARD_TYPE_WEEKLY) return this.weekly;
    if (type === Type.TASK_BOARD_TYPE_ACHIEVEMENT) return this.achievement;
    // Any type not named here gives the daily board.
    return type === Type.TASK_BOARD_TYPE_GUILD_DAILY ? this.guildDaily : this.daily;
  }
  getDailyTaskList(): BoardTaskData[] {
    return this.daily.taskList;
  }
  getWeeklyTaskList(): BoardTaskData[] {
    return this.weekly.taskList;
  }
  getAchievementTaskList(): BoardTaskData[] {
    return this.achievement.taskList;
  }
  getGuildDailyTaskList(): BoardTaskData[] {
    return this.guildDaily.taskList;
  }
  /** Price of the next exchange. After the last row of the table, that row's price stays. */
  getGuildDailyFlushCfg(): ConfigRow<'GuildDailyTaskCost'> | undefined {
    // The count is of exchanges already made, hence the + 1. With rows 1 to 3, a count of 1 gives
    // row 2; a count of 3 finds no row 4 and falls back to row 3. An empty table gives undefined.
    return this.guildDailyCfgMap.get(this.guildDailyFlushCount + 1) ?? this.guildDailyCfgMap.get(this.guildDailyFlushMax);
  }
  initStageData(type: pb.TASK_BOARD_TYPE, points: number): void {
    this.boardOf(type).initStageData(points);
  }
  countMaxIdx(type: pb.TASK_BOARD_TYPE): void {
    this.boardOf(type).countMaxIdx();
  }
  checkReddotStatus(type: pb.TASK_BOARD_TYPE): void {
    this.boardOf(type).checkReddotStatus();
  }

  /** Loads a board from the server. If that fails, the old data stays and `onLoaded` isn't called. */
  async getInfo(TaskBoardType: pb.TASK_BOARD_TYPE, onLoaded?: () => void): Promise<void> {
    const reply = await this.ask(new pb.GetTaskBoardInfoReq({ TaskBoardType }));
    if (reply?.TaskBoardInfo) {
      // The data is taken before `onLoaded` runs, so the callback sees the new board.
      this.take(TaskBoardType, reply.TaskBoardInfo);
      onLoaded?.();
    }
    // Also runs after a failed load and then works from the old data.
    this.checkReddotStatus(TaskBoardType);
  }
  /** Reloads all boards that were loaded before. */
  override async readAnew(): Promise<void> {
    const types = [
      Type.TASK_BOARD_TYPE_DAILY,
      Type.TASK_BOARD_TYPE_WEEKLY,
      Type.TASK_BOARD_TYPE_ACHIEVEMENT,
      Type.TASK_BOARD_TYPE_GUILD_DAILY,
    ];
    // A filled `taskList` is the sign that a board was loaded, so a board whose list is empty is
    // skipped. The requests run side by side.
    await Promise.all(types.filter(type => this.boardOf(type).taskList.length).map(type => this.getInfo(type)));
  }
  private take(type: pb.TASK_BOARD_TYPE, info: pb.TaskBoardInfo): void {
    const board = this.boardOf(type);
    // The exchange count belongs to the guild board alone. A reply for another board must not
    // overwrite it, as the price and the exchanges left depend on it.
    if (board === this.guildDaily) this.guildDailyFlushCount = info.TodayFlushedCount;
    // Must come before `initStageData`, which passes the stored stage and points to the chests.
    board.takeStage(info);
    board.takeTasks(info.TaskBoardItems);
    board.initStageData();
  }

  /** Claims a task. If `TaskID` is 0, claims all finished tasks of the board. */
  async getAllCompleteTasksReward(TaskBoardType: pb.TASK_BOARD_TYPE, TaskID = 0): Promise<void> {
    const board = this.boardOf(TaskBoardType);
    const reply = await this.sendReq(new pb.CompleteTaskBoardItemReq({ TaskBoardType, TaskID }));
    // The task list is settled, so chests keep their status even if the claim brought points.
    this.settle(board, reply, board.taskList, task => task.TaskID === TaskID);
  }
  /** Claims a single chest of achievements. On other boards, claims all chests up to that stage. */
  async getAllStageReward(TaskBoardType: pb.TASK_BOARD_TYPE, StageIndex: number): Promise<void> {
    const board = this.boardOf(TaskBoardType);
    const reply = await this.sendReq(new pb.GetTaskBoardStageRewardReq({ TaskBoardType, StageIndex }));
    // Same path as for tasks, but with the chests as entries and the stage as their name.
    this.settle(board, reply, board.chestDataList, chest => chest.StageIdx === StageIndex);
  }
  /** Applies a claim's reply. On the achievement board only the named entry is claimed, on others all claimable ones. */
  private settle<Entry extends { Status: pb.AVAILABLE_TYPE }>(
    board: TaskBoard,
    reply: pb.CompleteTaskBoardItemRsp | pb.GetTaskBoardStageRewardRsp | null,
    entries: readonly Entry[],
    isNamed: (entry: Entry) => boolean,
  ): void {
    // A refused claim changes nothing locally; the player is only told about it.
    if (!this.isValidRsp(reply)) {
      tellRefusal(reply);
      return;
    }
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Entries that weren't claimable keep their status. If tasks 4 and 5 are claimable and 4 is
    // named, the achievement board completes 4 alone, the others complete both.
    for (const entry of entries.filter(isClaimable))
      if (board !== this.achievement || isNamed(entry)) entry.Status = AVAILABLE_TYPE_COMPLETE;
    board.takeStage(reply.TaskBoardInfo);
    // Needs both the new statuses and the new stage, so it follows them. New points aren't passed
    // to the chests here; that happens in `initStageData`, for instance when TasksBoardView
    // reloads the board on the event below.
    board.countMaxIdx();
    EventManager.Instance.emit(EventEnum.REFRESH_TASK_BOARD_VIEW);
    // Reads the statuses set above, so the dot goes out once nothing is left to claim.
    board.checkReddotStatus();
  }

  /** Exchanges the guild's tasks. The caller must refresh the list. */
  async flushTasks(TaskBoardType: pb.TASK_BOARD_TYPE): Promise<void> {
    const reply = await this.sendReq(new pb.FlushTaskBoardReq({ TaskBoardType }));
    // Logs and returns normally, so the caller can't tell a refusal from a success.
    if (!this.isValidRsp(reply)) return logger.error(`flushTasks of board ${TaskBoardType} failed, code:`, reply?.Head?.Code);
    // Books what the exchange cost, even if the reply brings no board.
    PropModule.Instance.updatePropWithReward(reply.Cost);
    // Replaces the tasks and also the exchange count, from which the next price follows.
    if (reply.TaskBoardInfo) this.take(TaskBoardType, reply.TaskBoardInfo);
  }
}
// The name must match the key declared in `Services` above.
provide('TasksBoardModule', () => TasksBoardModule.Instance);
