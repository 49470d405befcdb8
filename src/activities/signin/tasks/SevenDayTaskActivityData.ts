import { BaseActivityData } from '#activities/core/BaseActivityData';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';

const { AVAILABLE_TYPE_UNABLE: UNABLE, AVAILABLE_TYPE_ABLE: ABLE, AVAILABLE_TYPE_COMPLETE: COMPLETE } = pb.AVAILABLE_TYPE;

export type BoardInfo = pb.GetHolidayTaskActInfoRsp | pb.GetNewServerTaskActInfoRsp;
/** A task's table row. `TaskParams` is only there, not in the server's reply. */
export interface DayTaskRow {
  readonly OpenDay: number;
  readonly TaskID: number;
  readonly TaskParams: readonly number[];
}

export const isClaimable = ({ Status }: { readonly Status: pb.AVAILABLE_TYPE }): boolean => Status === ABLE;

/** A task. Its progress is updated only by the server. */
export class SevenDayTaskActTaskItemData extends BaseTaskData {
  readonly activityType: pb.ACTIVITY_TYPE;
  readonly activityId: number;
  OpenDay = 0;
  /** 0 if the task has no place on a map. */
  MapID = 0;
  PlaceID = 0;
  AreaPointID = 0;
  Reward: readonly BasePropData[] = [];
  Status: pb.AVAILABLE_TYPE = UNABLE;

  constructor({ activityType, activityID }: BaseActivityData) {
    super();
    this.activityType = activityType;
    this.activityId = activityID;
  }

  parse(info: pb.DayTaskInfo, rows: readonly DayTaskRow[]): this {
    const { TaskID, OpenDay, TaskType, MapID, PlaceID, AreaPointID } = info;
    Object.assign(this, { TaskID, OpenDay, TaskType, MapID, PlaceID, AreaPointID });
    this.TaskValue = this.TargetProgress = info.TaskGoal;
    this.CurProgress.Value = info.TaskProgress;
    this.TaskParams = rows.find(row => row.OpenDay === OpenDay && row.TaskID === TaskID)?.TaskParams ?? [];
    const reached = info.TaskProgress >= info.TaskGoal ? ABLE : UNABLE;
    this.Status = info.IsRewarded ? COMPLETE : reached;
    this.Reward = LootManager.Instance.createPropDatas(info.TaskRewards) ?? [];
    return this;
  }
}

/** A chest that is unlocked by a number of points. */
export class SevenDayTaskActStageItemData {
  readonly stage: number;
  readonly needPoint: number;
  readonly isRewarded: boolean;
  readonly rewards: readonly BasePropData[];
  Status: pb.AVAILABLE_TYPE;

  constructor({ Stage, NeedPoint, IsRewarded, Rewards }: pb.DayTaskStageInfo, points: number) {
    this.stage = Stage;
    this.needPoint = NeedPoint;
    this.isRewarded = IsRewarded;
    this.rewards = LootManager.Instance.createPropDatas(Rewards) ?? [];
    const reached = IsRewarded ? COMPLETE : ABLE;
    this.Status = points >= NeedPoint ? reached : UNABLE;
  }
}

/** The state of an activity with several days of tasks. Tasks give points, and points unlock chests. */
export class SevenDayTaskActivityData extends BaseActivityData {
  /** The current day of the activity, from 1. */
  actData = 0;
  /** The number of unlocked days. */
  unlockDay = 0;
  /** The player's points. */
  stagePoint = 0;
  dayTaskMap = new Map<number, SevenDayTaskActTaskItemData[]>();
  stageList: readonly SevenDayTaskActStageItemData[] = [];

  get totalStagePoint(): number {
    return this.stageList.reduce((sum, { needPoint }) => sum + needPoint, 0);
  }
  /** The index of the last chest that was claimed by the time of the server's last reply; -1 for none. */
  get stageIndex(): number {
    return this.stageList.findLastIndex(({ isRewarded }) => isRewarded);
  }

  parse(info: BoardInfo, rows: readonly DayTaskRow[]): void {
    this.actData = info.ActDay;
    this.unlockDay = info.UnlockDay;
    this.stagePoint = info.StagePoint;
    const tasks = info.Tasks.map(task => new SevenDayTaskActTaskItemData(this).parse(task, rows));
    this.dayTaskMap = new Map(tasks.map(({ OpenDay }) => [OpenDay, tasks.filter(task => task.OpenDay === OpenDay)]));
    this.stageList = info.Stages.map(stage => new SevenDayTaskActStageItemData(stage, this.stagePoint));
  }
  claimableOn(day: number): SevenDayTaskActTaskItemData[] {
    return this.dayTaskMap.get(day)?.filter(isClaimable) ?? [];
  }
}
