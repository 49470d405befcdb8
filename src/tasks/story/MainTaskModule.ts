import { excuse } from '#framework/excuses';
import { provide } from '#framework/services';
import type { pb } from '#protocol/pb';
import { BaseTaskModule } from '#tasks/core/BaseTaskModule';

declare module '#framework/services' {
  interface Services {
    MainTaskModule: MainTaskModule;
  }
}

/** Stand-in until there is a story: its task stays where the server says, and the chain follows the ids. */
export class MainTaskModule extends BaseTaskModule<MainTaskModule>() {
  override onLoginSuccess({ MainTask }: pb.UserGameInfo): void {
    this.data.TaskID = MainTask?.CurTaskID ?? 0;
  }

  getCurMainTaskID(): number {
    return this.data.TaskID;
  }
  /** No id stands for no condition. */
  isCompleteTaskId(taskID = 0): boolean {
    return !taskID || taskID < this.data.TaskID;
  }
  /** Steps along the chain. */
  getTaskCount(fromID: number, toID: number): number {
    return Math.max(0, toID - fromID);
  }
}
provide('MainTaskModule', () => MainTaskModule.Instance);
// The way back from a mode opens the story's view.
excuse(/Prefabs\/MainTaskView/);
