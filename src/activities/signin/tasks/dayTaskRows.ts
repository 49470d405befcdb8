/*
 * List rows that show one task of a multi-day task event and claim its reward. A row finds its
 * module through the `activityType` stored in the task, so it holds no reference to an activity
 * itself. The second class changes only the text and the point item; claiming and refreshing are
 * inherited.
 */
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { TaskRowView } from '#tasks/board/TaskRowView';
import { TaskTool } from '#tasks/core/TaskTool';
import { dayTasks } from './DayTasksModule';
import type { SevenDayTaskActTaskItemData } from './SevenDayTaskActivityData';

/** A row with a task. Its button claims all finished tasks of the day. */
export class SevenDayTaskListItemView extends TaskRowView<SevenDayTaskActTaskItemData> {
  protected get description(): string {
    return TaskTool.GetTaskDesc(this.task.TaskType, this.task.TaskValue, this.task.TaskParams);
  }
  /**
   * The ids are read from the module's data at the press, not when the row was bound. A press on a
   * row with `OpenDay` 3 sends the claimable tasks of day 3 and none of another day.
   */
  protected claim(): Promise<void> {
    const { activityType, OpenDay } = this.task;
    const module = dayTasks.of(activityType);
    const taskIDs = module.Data.claimableOn(OpenDay).map(task => task.TaskID);
    return module.getAllCompleteTasksReward(taskIDs, OpenDay);
  }
  protected onVideoRewarded({ activityType }: SevenDayTaskActTaskItemData): void {
    dayTasks.of(activityType).emitRefresh();
  }
}

export class BountyTaskListItemView extends SevenDayTaskListItemView {
  protected override readonly pointPropID = pb.PROP_ID.PROP_ID_NEWSERVER_TASK_POINT;

  /**
   * Looks the text up by task, not by task type: `TaskID` 12 reads `bounty_tasks_desc_12`. Without
   * an entry, an empty string is formatted. `TaskValue` is passed first, then the entries of
   * `TaskParams`.
   */
  protected override get description(): string {
    const { TaskID, TaskValue, TaskParams } = this.task;
    return Formatter.formatText(languageRawGet(`bounty_tasks_desc_${TaskID}`) ?? '', TaskValue, ...TaskParams);
  }
}
