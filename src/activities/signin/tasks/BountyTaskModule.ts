import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { DayTasksModule, dayTasks } from './DayTasksModule';
import { SevenDayTaskActivityData } from './SevenDayTaskActivityData';

/** The tasks for the first seven days on a new server. */
export class BountyTaskModule extends DayTasksModule<BountyTaskModule>() {
  /** Called twice at each login. It can replace `data`, since no activity has been announced yet. */
  override onLoginSuccess(): void {
    this.data = new SevenDayTaskActivityData();
    this.useRows(ConfigModule.getConfigAry('NewServerTaskAct') ?? []);
    this.registerDayDots();
  }

  getMainRedEnum(): number {
    return RedDotEnum.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK;
  }
  dayDotName(day: number): string {
    return `RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK_DAY${day}`;
  }
  requestInfo() {
    return this.sendReq(new pb.GetNewServerTaskActInfoReq());
  }
  requestTasks(TaskIDList: number[]) {
    return this.sendReq(new pb.NewServerTaskActRewardReq({ TaskIDList }));
  }
  requestStages() {
    return this.sendReq(new pb.NewServerTaskActStageRewardReq());
  }
  emitRefresh(): void {
    EventManager.Instance.emit(EventEnum.REFRESH_NEW_SRV_ACT_TASK_VIEW);
  }
}
dayTasks.enter(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_NEW_SERVER_TASK, BountyTaskModule);
