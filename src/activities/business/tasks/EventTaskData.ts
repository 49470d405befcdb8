import { KeyedRows } from '#activities/common/KeyedRows';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { TaskTool } from '#tasks/core/TaskTool';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export type EventTaskRow = pb.EventTaskRow | pb.HavocTempleTaskConfig;
export type TaskState = pb.UniversalActTaskItem | pb.HavocTempleTaskItem;

/** A task of an event, with the player's progress. */
export class EventTask {
  readonly row: EventTaskRow;
  progress = 0;
  available: pb.AVAILABLE_TYPE = AVAILABLE_TYPE_UNABLE;

  constructor(row: EventTaskRow) {
    this.row = row;
  }

  getTaskDesc(): string {
    return TaskTool.GetTaskDesc(this.row.TaskType, this.row.TargetValue, this.row.TaskParams);
  }
  getTaskTittleName(): string {
    return languages[`common_task_refresh_${this.row.RefreshType}`];
  }
  /** The progress, like "3/5". Payments are counted in cents and shown in yuan. */
  getProgressStr(): string {
    const unit = this.row.TaskType === pb.TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT ? 100 : 1;
    return `${this.progress / unit}/${this.row.TargetValue / unit}`;
  }
}

const sortKeyOf = ({ available }: EventTask): number => {
  if (available === AVAILABLE_TYPE_ABLE) return 0;
  return available === AVAILABLE_TYPE_COMPLETE ? 2 : 1;
};

/** An event's tasks, in the order in which they are shown. */
export class EventTaskData extends BaseActivityData {
  private readonly tasks = new KeyedRows<EventTask>();
  private ordered: EventTask[] = [];

  getTaskItemDatas(): readonly EventTask[] {
    return this.ordered;
  }
  /** Takes the server's states. `rows` may include tasks of other activities. */
  initData(states: readonly TaskState[], rows: readonly EventTaskRow[]): void {
    const build = () => rows.filter(row => row.ActivityID === this.activityID).map(row => new EventTask(row));
    if (this.tasks.keep([this.activityID, this.scheduleID], build)) this.ordered = [...this.tasks.rows];
    this.updateItemDatas(states);
    this.sortItemDatas();
  }
  /** Updates the tasks in `states`, and leaves the others as they are. */
  updateItemDatas(states: readonly TaskState[]): void {
    for (const task of this.ordered) {
      const state = states.find(({ TaskID }) => TaskID === task.row.TaskID);
      if (!state) continue;
      task.progress = state.Progress;
      task.available = state.Available;
    }
  }
  /** Sorts claimable tasks first and claimed ones last. Within a group, the order stays. */
  sortItemDatas(): void {
    this.ordered.sort((a, b) => sortKeyOf(a) - sortKeyOf(b));
  }
}
