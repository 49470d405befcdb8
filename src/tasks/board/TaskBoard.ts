/*
 * Holds the tasks, points and chests of one board and derives the chests' range and the red dot
 * from them. A reply is taken in steps: `takeStage` stores stage and points, `takeTasks` rebuilds
 * the list, and `initStageData` updates the chests with what `takeStage` stored, so it has to run
 * later. BoardKind supplies what differs between boards.
 */
import { ConfigModule } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { pb } from '#protocol/pb';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { type BoardTaskData, type BoardTaskRow, StageChestData } from './boardRecords';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE } = pb.AVAILABLE_TYPE;
const logger = new Logger('TasksBoardModule');

interface BoardKind {
  readonly type: pb.TASK_BOARD_TYPE;
  readonly Record: new () => BoardTaskData;
  readonly tasks: 'DailyTask' | 'WeeklyTask' | 'GuildDailyTask' | 'AchievementTask';
  readonly stages?: 'DailyTaskStageBonus' | 'WeeklyTaskStageBonus' | 'AchievementTaskStageBonus';
  /** The board's tasks by their id. */
  readonly records: Map<number, BoardTaskData>;
  readonly redDot: number;
}

export const isClaimable = ({ Status }: { readonly Status: pb.AVAILABLE_TYPE }): boolean => Status === AVAILABLE_TYPE_ABLE;

/** The tasks and chests of one board, as last received from the server. */
export class TaskBoard {
  readonly taskList: BoardTaskData[] = [];
  readonly chestDataList: StageChestData[] = [];
  /** The player's points, which open the chests. */
  pointNum = 0;
  /** Stage of the highest claimed chest, from 1; 0 if none is claimed. */
  stageIndex = 0;
  private readonly kind: BoardKind;

  constructor(kind: BoardKind) {
    this.kind = kind;
  }

  /** Replaces the tasks by the server's. Progress counted by the client is discarded. */
  takeTasks(items: readonly pb.TaskBoardItem[]): void {
    const { Record, tasks, records } = this.kind;
    const rows: readonly BoardTaskRow[] = ConfigModule.getConfigAry(tasks) ?? [];
    // Each row of the table gets a new record, even if the server doesn't list the task. Such a
    // task is in `records` but not in `taskList`.
    for (const row of rows) {
      const record = new Record();
      record.loadTaskConfig(row);
      records.set(row.TaskID, record);
    }
    // Emptied in place, because TasksBoardModule hands out this same array.
    this.taskList.length = 0;
    for (const { TaskID, Progress, Available } of items) {
      const record = records.get(TaskID);
      if (!record) {
        logger.error(`the server lists task ${TaskID}, which ${tasks} lacks`);
        continue;
      }
      record.setProgress(Progress);
      record.Status = Available;
      this.taskList.push(record);
    }
  }
  takeStage(info: pb.TaskBoardInfo | null): void {
    // A missing value keeps the old one, but a 0 from the server is taken.
    this.stageIndex = info?.StageIndex ?? this.stageIndex;
    this.pointNum = info?.PointProp?.Count ?? this.pointNum;
  }

  initStageData(points = this.pointNum): void {
    const { stages, type } = this.kind;
    // A board without `stages` gets no chests. Existing chest objects are updated instead of
    // replaced.
    for (const [i, row] of ((stages && ConfigModule.getConfigAry(stages)) || []).entries())
      (this.chestDataList[i] ??= new StageChestData()).updateData(row, type, this.stageIndex, points);
    this.countMaxIdx();
  }
  /** Updates the chests' `MaxIdx`. */
  countMaxIdx(): void {
    // For the statuses complete, able, unable the last match has index 1, so `reached` is 2.
    // Without a match, -1 + 1 gives 0.
    const reached = this.chestDataList.findLastIndex(chest => chest.Status !== AVAILABLE_TYPE_UNABLE) + 1;
    for (const chest of this.chestDataList) chest.MaxIdx = Math.max(this.stageIndex, reached);
  }

  checkReddotStatus(): void {
    // The dot's count is 1, however many entries can be claimed.
    if (this.taskList.some(isClaimable) || this.chestDataList.some(isClaimable)) RedDotModule.Instance.setRedDotCount(this.kind.redDot, 1);
    else RedDotModule.Instance.cleanRedDot(this.kind.redDot);
  }
}
