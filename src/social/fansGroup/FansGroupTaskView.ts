/*
 * Lists the fans group's tasks, with a row for each that can start the task or claim rewards. The
 * panel fetches the tasks when it is enabled and again after a claim, a finished task or the
 * player's return to the game. Rows act through FansGroupTaskModule, whose events lead back to the
 * panel's reload, so a row doesn't refresh itself after a tap.
 */
import type { Part } from '#engine/parts';
import type { ListRow } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { CommunityTaskRow, type TaskState } from '../community/CommunityTaskRow';
import type { FansGroupTaskData } from './FansGroupTaskData';
import { FansGroupTaskModule } from './FansGroupTaskModule';

/**
 * A status missing here is shown as 'unfinished'; onBindItem supplies that fallback.
 */
const states = new Map<pb.AVAILABLE_TYPE, TaskState>([
  [pb.AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE, 'unreceived'],
  [pb.AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE, 'received'],
]);
/** Allows one request at a time. All rows share it, since each row's button claims the rewards of all. */
const claiming = new PressGuard();

export class FansGroupTaskItemView extends CommunityTaskRow implements ListRow<FansGroupTaskData> {
  yellowBtn!: Part<BaseButton>;
  private task!: FansGroupTaskData;

  override onLoad(): void {
    const module = FansGroupTaskModule.Instance;
    // Claims all claimable tasks in a single request, whichever row was tapped. The hasReward
    // check avoids sending an empty list of IDs.
    this.claimBtn.addClick(
      onePress(() => module.hasReward() && module.getFansGroupTaskReward(module.claimable.map(task => task.TaskID)), claiming),
    );
    // Reads the task at the time of the tap, not at load, because binding can give the row another
    // task later.
    this.yellowBtn.addClick(() => module.perform(this.task.FansGroupTaskType));
  }
  onBindItem(_index: number, task: FansGroupTaskData): void {
    this.task = task;
    const text = Formatter.formatText(languageRawGet(`fans_group_tasks_desc_${task.TaskID}`) ?? '', task.TaskValue);
    this.showTask(text, task.CurProgress.Value, task.TargetProgress, states.get(task.Status) ?? 'unfinished');
    this.rewardContainer.show(task.Reward);
  }
}

export class FansGroupTaskView extends BaseComponent {
  list!: Part<CommonListView<FansGroupTaskData>>;

  override onEnable(): void {
    // Joining or following can take the player out of the game, so returning to it also triggers a
    // reload.
    for (const event of [EventEnum.APPLICATION_RESUME, EventEnum.FANS_GROUP_GET_REWARD, EventEnum.FANS_GROUP_TASK_UPDATE])
      this.addEvent(event, this.reload);
    this.reload();
  }
  override onDisable(): void {
    super.onDisable();
    // Pairs with the registrations in onEnable, which would otherwise pile up each time the panel
    // is enabled again.
    this.offEvent();
  }

  override async ask(): Promise<void> {
    // Taken before the request, so that a reply arriving after cancellation doesn't fill the list.
    // After a refusal, the module's previous list is shown again.
    const token = this.getCancelToken();
    await FansGroupTaskModule.Instance.getFansGroupTaskInfo();
    if (!token.isCancellationRequested) this.list.setDataSource(FansGroupTaskModule.Instance.fansGroupDataList);
  }
  private reload(): void {
    // Event handlers don't wait for the promise, so a failure is logged here instead of becoming
    // an unhandled rejection.
    this.ask().catch(error => this.logger.error('FansGroupTaskView initializeGameClubTasks error', error));
  }
}
