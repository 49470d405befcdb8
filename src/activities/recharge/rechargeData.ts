/*
 * Keeps the tasks of accumulated-recharge schedules as the server last reported them.
 * `setRechargeItemData` takes one message, finds or creates the record for its ScheduleID and has
 * that record rebuild its task list. The record holds the free task apart from the others. Sort
 * order and claimability are worked out from the stored states at each read, so a task changed
 * through `updateItem` shows up without further calls.
 */
import { pb } from '#protocol/pb';
import { BaseActivityData } from '../core/BaseActivityData';

const { AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** A task with a reward, in the state that the server last reported. */
export class BaseAccumlateRechargeTaskItemData {
  readonly scheduleID: number;
  info: pb.AccumulatedRechargeTask;

  constructor(scheduleID: number, info: pb.AccumulatedRechargeTask) {
    this.scheduleID = scheduleID;
    this.info = info;
  }
  updateItem(info: pb.AccumulatedRechargeTask | null): void {
    if (info) this.info = info;
  }

  get availableType(): pb.AVAILABLE_TYPE {
    return this.info.AvailableType;
  }
  get isFree(): boolean {
    return this.info.TaskType === pb.TASK_TYPE.TASK_TYPE_FREE_REWARD;
  }
}
export type RechargeTask = BaseAccumlateRechargeTaskItemData;

/**
 * Smaller keys come first, so states read as COMPLETE, UNABLE, ABLE get the keys 2, 1, 0 and sort
 * as ABLE, UNABLE, COMPLETE.
 */
const sortKeyOf = ({ availableType }: RechargeTask): number =>
  availableType === AVAILABLE_TYPE_ABLE ? 0 : availableType === AVAILABLE_TYPE_COMPLETE ? 2 : 1;

/** The tasks of a schedule. */
export class BaseAccumulateRechargeItemData {
  activityType: pb.ACTIVITY_TYPE = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INIT;
  scheduleID = 0;
  /** The number of days that count so far. */
  rechargeDays = 0;
  /** Whether progress counts per day or over the whole activity. */
  refreshType: pb.REFRESH_TYPE = pb.REFRESH_TYPE.REFRESH_TYPE_NONE;
  freeTaskItemData: RechargeTask | undefined;
  private tasks: readonly RechargeTask[] = [];

  init({ ActivityType, ScheduleID, RechargeDays, TaskItems }: pb.AccumulatedRechargeInfo): void {
    const all = TaskItems.map(info => new BaseAccumlateRechargeTaskItemData(ScheduleID, info));
    this.activityType = ActivityType;
    this.scheduleID = ScheduleID;
    this.rechargeDays = RechargeDays;
    // If several tasks are free, the last one wins. A message without a free task keeps the one
    // from an earlier message.
    this.freeTaskItemData = all.findLast(task => task.isFree) ?? this.freeTaskItemData;
    this.tasks = all.filter(task => !task.isFree);
    // The refresh type of the whole schedule comes from its last task that isn't free. Without
    // such a task the former value stays.
    this.refreshType = this.tasks.at(-1)?.info.RefreshType ?? this.refreshType;
  }

  /** The tasks sorted by state: claimable, unfinished, claimed. Within a state, the server's order stays. */
  get taskItemDatas(): RechargeTask[] {
    // Sorts a copy, because `init` takes the refresh type from the last task in the server's
    // order.
    return this.tasks.toSorted((a, b) => sortKeyOf(a) - sortKeyOf(b));
  }
  getHadCanClaimReward(): boolean {
    return [this.freeTaskItemData, ...this.tasks].some(task => task?.availableType === AVAILABLE_TYPE_ABLE);
  }
}

export class BaseAccumulateRechargeData extends BaseActivityData {
  override readonly runsSideBySide = true;
  readonly rechargeItemMap = new Map<number, BaseAccumulateRechargeItemData>();

  setRechargeItemData(info: pb.AccumulatedRechargeInfo): BaseAccumulateRechargeItemData {
    // Reuses the record of a known schedule, so code that holds it sees the new values. The task
    // objects inside are replaced by each `init`.
    const record = this.getRechargeItemData(info.ScheduleID) ?? new BaseAccumulateRechargeItemData();
    record.init(info);
    this.rechargeItemMap.set(info.ScheduleID, record);
    return record;
  }
  getRechargeItemData(scheduleID: number): BaseAccumulateRechargeItemData | undefined {
    return this.rechargeItemMap.get(scheduleID);
  }
}
