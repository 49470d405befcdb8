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

/** The story's current task. One record serves for all of them, one after the other. */
export class MainTaskData extends BaseTaskData {
  /** The id of the next task; 0 after the last. */
  NextTaskID = 0;
  Desc = '';
  /** The reward that is shown. */
  PropData: BasePropData | null = null;
  MapID = 0;
  PlaceID = 0;
  AreaPointID = 0;
  /** The id that the task's icon goes by. */
  ResourceID = 0;

  /** Begins a task. One that begins at its target is finished without `onTaskFinish`. */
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

  /** Takes the server's count in place of the client's, and gives the server's answer. */
  async checkTaskFinish(): Promise<pb.MainTaskInfo | null | undefined> {
    const finishedID = this.isFinish ? this.TaskID : 0;
    const info = (await GameNetService.Instance.sendReq(new pb.GetMainTaskInfoReq()))?.MainTaskInfo;
    if (!this.IsTasking || info?.CurTaskID !== this.TaskID) return info;
    const wasFinished = this.isFinish;
    const isFinish = info.CurProgress >= this.TargetProgress;
    // The task's last deed was done while the answer was on its way, so the answer doesn't count it.
    if (wasFinished && !isFinish && this.TaskID !== finishedID) return this.checkTaskFinish();
    this.isFinish = isFinish;
    this.announce(info.CurProgress);
    if (this.isFinish && !wasFinished) this.onTaskFinish();
    return info;
  }

  /** Sets the progress. Listeners hear of it also when the number is the same, since the task around it has changed. */
  private announce(progress: number): void {
    if (this.CurProgress.Value === progress) this.CurProgress.notifyListeners(progress, progress);
    else this.CurProgress.Value = progress;
  }
}
