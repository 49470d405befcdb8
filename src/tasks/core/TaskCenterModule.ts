import { BaseModule } from '#net/BaseModule';

/** Stand-in until tasks are counted. */
export class TaskCenterModule extends BaseModule<TaskCenterModule>() {
  onGameStart(): void {}
  updateLeaveIsland(): void {}
}
