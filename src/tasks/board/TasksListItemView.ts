/*
 * Rows for a board's tasks, which differ in three hooks: the language key of the description, the
 * values inserted into it, and the id sent with a claim. The base class combines the first two
 * into the text and passes the third to the board module. Daily and weekly rows change only the
 * key, so a claim from one row takes the whole board, while an achievement row claims its own
 * task.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { BoardTaskData } from './boardRecords';
import { TaskRowView } from './TaskRowView';
import { TasksBoardModule } from './TasksBoardModule';

const { PROP_ID } = pb;

/** A row of the daily, weekly or achievement board. */
export abstract class TasksListItemView extends TaskRowView<BoardTaskData> {
  protected abstract get descKey(): string;
  protected get descValues(): (string | number)[] {
    // The order matches the text's placeholders: with `TaskValue` 5 and `TaskParams` [7, 8], `{0}`
    // is 5, `{1}` is 7 and `{2}` is 8.
    return [this.task.TaskValue, ...this.task.TaskParams];
  }
  /** Task id sent with a claim; 0 claims all finished tasks of the board. */
  protected get claimID(): number {
    return 0;
  }

  protected get description(): string {
    // A key without a text gives an empty description instead of failing.
    return Formatter.formatText(languageRawGet(this.descKey) ?? '', ...this.descValues);
  }
  protected claim(): Promise<void> {
    return TasksBoardModule.Instance.getAllCompleteTasksReward(this.task.TaskBoardType, this.claimID);
  }
  protected onVideoRewarded(): void {
    EventManager.Instance.emit(EventEnum.REFRESH_TASK_BOARD_VIEW);
  }
}

export class DailyTasksListItemView extends TasksListItemView {
  protected override readonly pointPropID: number = PROP_ID.PROP_ID_DAILY_TASK_POINT;

  protected get descKey(): string {
    return `daily_tasks_desc_${this.task.TaskID}`;
  }
}

export class WeeklyTasksListItemView extends TasksListItemView {
  protected override readonly pointPropID = PROP_ID.PROP_ID_WEEKLY_TASK_POINT;

  protected get descKey(): string {
    return `weekly_tasks_desc_${this.task.TaskID}`;
  }
}

export class AchievementTasksListItemView extends TasksListItemView {
  achievementTxt!: Part<Label>;
  protected override readonly pointPropID = PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT;

  protected get descKey(): string {
    // Tasks of one series share a text and differ only in the inserted values.
    return `achievement_task_desc_${this.task.taskGroupId}`;
  }
  protected override get descValues(): (string | number)[] {
    const values = super.descValues;
    // Index 1 is the first task parameter, here a hero's id, which is replaced by the hero's name.
    // The getter above builds a new array on each read, so the task's own parameters stay
    // unchanged.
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
