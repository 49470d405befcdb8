/*
 * Shows the tasks of one event in a list, where the player claims rewards or jumps to the place
 * where a task is done. The module for the page's activity type owns the tasks; the page loads
 * them through it and hands its sorted array to the list. A row reaches the page through its list
 * and sends both kinds of click there. After a successful claim the module has already updated and
 * sorted the tasks, so the page just draws them again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { ProgressBar } from '#engine/widgets/progressBar';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { fraction } from '#framework/util/fraction';
import { setNodeGray } from '#framework/util/looks';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { TaskJumpUtils } from '#tasks/TaskJumpUtils';
import { onePress } from '#ui/helpers/onePress';
import { JumpUtils } from '#ui/jump/JumpUtils';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { BusinessPage } from '../BusinessPage';
import type { EventTask, EventTaskRow } from './EventTaskData';
import { type EventTasks, taskModules } from './EventTaskModule';

const { TASK_TYPE, AVAILABLE_TYPE: State } = pb;

/** The page of an event's tasks. */
export class TaskPage extends BusinessPage {
  listView!: Part<CommonListView<EventTask>>;

  get module(): EventTasks {
    return taskModules.of(this.activityType);
  }

  readonly getTaskReward = onePress(async (task: EventTask) => {
    // Nothing is requested once the event is over, and a failed claim leaves the list as it is.
    if (this.isOver() || !(await this.module.getTaskReward(task))) return;
    // The page may have been closed while the claim was waiting for its reply.
    if (this.isValid) this.redraw();
  });
  /** Returns a function that leads the player to where the task is done; undefined if there is no place to go. */
  jumpOf({ TaskType, TaskParams }: EventTaskRow): (() => unknown) | undefined {
    const hub = this.parentView;
    // Checked before the switch, so closing the hub takes precedence over the jumps below, even
    // for a type that has its own case.
    if (hub.belongsToViewBelow(TaskType)) return () => hub.close();
    switch (TaskType) {
      case TASK_TYPE.TASK_TYPE_OWN_HERO:
        return () => hub.turnTo('fund');
      case TASK_TYPE.TASK_TYPE_PURCHASE_AMOUNT:
        // The hub turns to the packs if the first call returns false.
        return () => PlayerUtils.isJumpPayClose(true) || hub.turnTo('pack');
      case TASK_TYPE.TASK_TYPE_HERO_UPGRADE_LEVEL:
      case TASK_TYPE.TASK_TYPE_HERO_UPGRADE_STAR:
      case TASK_TYPE.TASK_TYPE_HERO_AWAKE:
        return () => TaskJumpUtils.startJump(TaskType, TaskParams);
      case TASK_TYPE.TASK_TYPE_CONSUME_PROP:
        return () => JumpUtils.jumpTo(pb.JUMP_TYPE.JUMP_TYPE_BLACK_MARKET);
      default:
        return undefined;
    }
  }

  protected fetch(): Promise<boolean> {
    return this.module.initTaskData();
  }
  protected redraw(): void {
    // Must come before the data source is set, since binding a row reads the page through the
    // list's parent view.
    this.listView.setParentView(this);
    this.listView.setDataSource(this.module.Data.getTaskItemDatas());
  }
  protected goToDefaultPosition(): void {
    this.listView.scrollTo(0);
  }
}

/** The row of a task: progress, rewards, and a button to claim them or to go where the task is done. */
export class TaskItemView extends BaseComponent implements ListRow<EventTask> {
  bg!: Part<Sprite>;
  tittleBg!: Part<Sprite>;
  tittleText!: Part<Label>;
  showDesc!: Part<Label>;
  propParent!: Part<RewardStrip>;
  unCompleteContent!: Part<Node>;
  progressTxt!: Part<Label>;
  progress!: Part<ProgressBar>;
  receiveBtn!: Part<BaseButton>;
  jumpBtn!: Part<BaseButton>;
  jumpText!: Part<Label>;
  completeContent!: Part<Node>;
  completeMask!: Part<Node>;
  list!: ListView<EventTask>;
  private task!: EventTask;

  private get page(): TaskPage {
    return this.list.getParentView<TaskPage>();
  }

  override onLoad(): void {
    // Both handlers are added once and read the task at the time of the click, so they follow the
    // row when it is bound to another task.
    this.receiveBtn.addClick(() => this.page.getTaskReward(this.task));
    this.jumpBtn.addClick(() => this.page.jumpOf(this.task.row)?.());
  }
  onBindItem(_index: number, task: EventTask): void {
    const { row, available } = (this.task = task);
    const { itemBgPath, tittleBgPath } = this.page.module.rules;
    void this.setSpriteFrame(this.bg, itemBgPath);
    void this.setSpriteFrame(this.tittleBg, tittleBgPath);
    this.tittleText.string = task.getTaskTittleName();
    this.showDesc.string = task.getTaskDesc();
    this.propParent.show(row.Loots);
    this.progressTxt.string = task.getProgressStr();
    this.progress.progress = fraction(task.progress, row.TargetValue, 1);

    const isClaimed = available === State.AVAILABLE_TYPE_COMPLETE;
    this.completeContent.active = this.completeMask.active = isClaimed;
    this.unCompleteContent.active = !isClaimed;
    this.receiveBtn.node.active = available === State.AVAILABLE_TYPE_ABLE;
    // Exactly one of the two buttons is switched on: a claimable task gets the claim button, and
    // any other state gets the jump button.
    this.jumpBtn.node.active = !this.receiveBtn.node.active;
    // Asks for the jump without running it. If there is none, the button turns grey and a click on
    // it does nothing.
    const leadsSomewhere = !!this.page.jumpOf(row);
    this.jumpText.string = leadsSomewhere ? languages.bounty_tasks_btn_go : languages.daily_tasks_btn_go;
    setNodeGray(this.jumpBtn.node, !leadsSomewhere);
  }
}
