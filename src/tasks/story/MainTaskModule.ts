import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';

declare module '#framework/services' {
  interface Services {
    MainTaskModule: MainTaskModule;
  }
}

/** Stand-in until there is a story: its task stays where the server says. */
export class MainTaskModule extends BaseModule<MainTaskModule>() {
  readonly Data = { TaskID: 0 };

  onLoginSuccess({ MainTask }: pb.UserGameInfo): void {
    this.Data.TaskID = MainTask?.CurTaskID ?? 0;
  }
}
provide('MainTaskModule', () => MainTaskModule.Instance);
