import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';

const { TASK_BOARD_TYPE: Type } = pb;
const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export type BoardTaskRow = ConfigRow<'DailyTask' | 'WeeklyTask' | 'GuildDailyTask' | 'AchievementTask'>;
export type StageRow = ConfigRow<'DailyTaskStageBonus' | 'WeeklyTaskStageBonus' | 'AchievementTaskStageBonus'>;

/** A task on a board. Reaching the target doesn't change `Status`: the server decides when the task can be claimed. */
export abstract class BoardTaskData extends BaseTaskData {
  abstract readonly TaskBoardType: pb.TASK_BOARD_TYPE;
  Status: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_UNABLE;
  Reward: readonly BasePropData[] = [];
  /** Map on which the task is done; 0 if it has no place. */
  MapID = 0;
  PlaceID = 0;
  AreaPointID = 0;
  /** Id of an achievement's series, which its texts depend on. */
  taskGroupId = 0;

  override loadTaskConfig(row: BoardTaskRow, progress?: number): void {
    super.loadTaskConfig(row, progress);
    this.Reward = LootManager.Instance.createPropDatas(row.Loot) ?? [];
    if ('TaskGroupID' in row) this.taskGroupId = row.TaskGroupID;
    else [this.MapID, this.PlaceID, this.AreaPointID] = [row.MapID, row.PlaceID, row.AreaPointID];
  }
}
export class DailyTasksData extends BoardTaskData {
  readonly TaskBoardType = Type.TASK_BOARD_TYPE_DAILY;
}
export class WeeklyTasksData extends BoardTaskData {
  readonly TaskBoardType = Type.TASK_BOARD_TYPE_WEEKLY;
}
export class AchievementTasksData extends BoardTaskData {
  readonly TaskBoardType = Type.TASK_BOARD_TYPE_ACHIEVEMENT;
}
export class GuildDailyTasksData extends BoardTaskData {
  readonly TaskBoardType = Type.TASK_BOARD_TYPE_GUILD_DAILY;
}

/** Sorts tasks or chests in place: claimable ones first, claimed ones last. Otherwise keeps the server's order. */
export function sortList<Task extends { readonly Status: pb.AVAILABLE_TYPE }>(list: Task[]): Task[] {
  const rank = ({ Status }: Task): number => (Status === AVAILABLE_TYPE_ABLE ? -1 : Status);
  return list.sort((a, b) => rank(a) - rank(b));
}

/** A chest that opens at a number of points. */
export class StageChestData extends BaseData {
  /** The points at which the chest opens. */
  TargetNum = 0;
  Loots: readonly BasePropData[] = [];
  Status: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_UNABLE;
  /** The chest's stage, from 1. */
  StageIdx = 0;
  /** The board's highest stage whose chest is claimable or claimed. */
  MaxIdx = 0;
  TaskType: pb.TASK_BOARD_TYPE = Type.TASK_BOARD_TYPE_INIT;

  updateData(row: StageRow, board: pb.TASK_BOARD_TYPE, claimedStage: number, points: number): void {
    this.TargetNum = row.TargetPointNum;
    this.Loots = LootManager.Instance.createPropDatas(row.Loot) ?? [];
    this.StageIdx = row.StageIndex;
    this.MaxIdx = claimedStage;
    this.TaskType = board;
    const reached = points >= this.TargetNum ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
    this.Status = claimedStage >= row.StageIndex ? AVAILABLE_TYPE_COMPLETE : reached;
  }
}
