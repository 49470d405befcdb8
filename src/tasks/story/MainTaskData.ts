import { EventManager } from '#framework/bus/EventManager';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.FINISH_MAIN_TASK]: [taskID: number];
  }
}

/** The current story task. The same record is reused for each task. */
export class MainTaskData extends BaseTaskData {
  /** Id of the next task; 0 for the last one. */
  NextTaskID = 0;
  Desc = '';
  /** The reward to show. */
  PropData: BasePropData | null = null;
  MapID = 0;
  PlaceID = 0;
  AreaPointID = 0;
  /** Id in the path of the task's icon. */
  ResourceID = 0;

  /** Starts a task. If the progress is at the target already, the task is finished without calling `onTaskFinish`. */
  startNextTask(row: ConfigRow<'MainTask'> | undefined, progress = 0): void {
    this.isFinish = !!row && progress >= row.TargetValue;
    if (!row) {
      this.loadTaskConfig(null);
      return;
    }
    this.takeRow(row);
    this.NextTaskID = row.NextTaskID;
    this.MapID = row.MapID;
    this.PlaceID = row.PlaceID;
    this.AreaPointID = row.AreaPointID;
    this.ResourceID = row.ResourceID;
    this.PropData = RewardManager.Instance.getPropDataByLoot(row.Loot[0]);
    this.Desc = Formatter.formatText(languages[`task_desc_${row.TaskID}`], row.TargetValue);
    this.announce(progress);
  }

  override onTaskFinish(): void {
    const { TaskID } = this;
    TaskCenterModule.Instance.updateMainTask(TaskID);
    EventManager.Instance.emit(EventEnum.FINISH_MAIN_TASK, TaskID);
  }

  /** Replaces the client's progress by the server's. Returns the server's data of the current task. */
  async checkTaskFinish(): Promise<pb.MainTaskInfo | null | undefined> {
    const finishedID = this.isFinish ? this.TaskID : 0;
    const info = (await GameNetService.Instance.sendReq(new pb.GetMainTaskInfoReq()))?.MainTaskInfo;
    if (!this.IsTasking || info?.CurTaskID !== this.TaskID) return info;
    const wasFinished = this.isFinish;
    const isFinish = info.CurProgress >= this.TargetProgress;
    // The task was finished while the request was under way, so the reply lacks the last action.
    if (wasFinished && !isFinish && this.TaskID !== finishedID) return this.checkTaskFinish();
    this.isFinish = isFinish;
    this.announce(info.CurProgress);
    if (this.isFinish && !wasFinished) this.onTaskFinish();
    return info;
  }

  /** Sets the progress and notifies listeners, even if the number is unchanged, since the task itself may be new. */
  private announce(progress: number): void {
    if (this.CurProgress.Value === progress) this.CurProgress.notifyListeners(progress, progress);
    else this.CurProgress.Value = progress;
  }
}
