import { isLive } from '#activities/core/entrances';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '#platform/analytics/AnalyticsServiceEnum';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { DayTasksModule, dayTasks } from './DayTasksModule';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.REFRESH_SEVEN_DAY_ACT_TASK_VIEW]: [type: pb.ACTIVITY_TYPE];
  }
}

export const SevenDayTaskHelpTool = {
  GetTaskActConfig: (activityID: number) => ConfigModule.getConfigAry('HolidayTaskAct')?.filter(row => row.ActivityID === activityID) ?? [],
  GetOpenDayTaskList: (activityID: number, day: number): ConfigRow<'HolidayTaskAct'>[] =>
    SevenDayTaskHelpTool.GetTaskActConfig(activityID).filter(row => row.OpenDay === day),
  GetTaskActConfigDicById: (activityID: number): Map<number, ConfigRow<'HolidayTaskAct'>> =>
    new Map(SevenDayTaskHelpTool.GetTaskActConfig(activityID).map(row => [row.TaskID, row])),
  GetSkinConfig: (activityID: number) => ConfigModule.getConfigAry('HolidayTaskSkin')?.findLast(row => row.ActivityID === activityID),
};

/**
 * Creates the base class for an event's seven days of tasks. Subclasses override `onInitHoliday`, `getMainRedEnum` and `onInitRed` as
 * needed, and are registered by `dayTasks.enter`.
 */
export function SevenDayTaskModule<T>() {
  abstract class SevenDayTaskModule extends DayTasksModule<T>() {
    sceneId = 0;
    pageId = 0;
    /** Name prefix of the days' red dots; `_1` to `_7` follow. */
    mainRedKey = '';

    /** Override to set `sceneId` and `pageId`, which analytics reports. */
    onInitHoliday(): void {}
    getMainRedEnum(): number {
      return pb.RED_DOT_TYPE.RED_DOT_TYPE_ACTIVITY_HOLIDAY_TASK;
    }
    /** Called before the days' red dots are registered. Override to change `mainRedKey`. */
    onInitRed(): void {}

    override initData(info: pb.ActivityInfo, row?: ConfigRow<'ActivityInfoConfig'> | null): void {
      super.initData(info, row);
      this.onInitHoliday();
      this.initRed();
      this.useRows(SevenDayTaskHelpTool.GetTaskActConfig(info.ActivityID));
      const action = USER_ACTION_TYPE.USER_ACTION_TYPE_3;
      const time = TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2;
      AnalyticsService.Instance.onUserBehaviorReport(this.sceneId, this.pageId, action, time);
    }
    initRed(): void {
      this.mainRedKey = `RED_DOT_TYPE_ACTIVITY_SEVENDAY_TASK_${this.data.activityType}`;
      this.onInitRed();
      this.registerDayDots();
    }
    dayDotName(day: number): string {
      return `${this.mainRedKey}_${day}`;
    }

    requestInfo() {
      return this.sendReq(new pb.GetHolidayTaskActInfoReq({ ActivityID: this.data.activityID }));
    }
    requestTasks(TaskIDList: number[]) {
      return this.sendReq(new pb.HolidayTaskActRewardReq({ ActivityID: this.data.activityID, TaskIDList }));
    }
    requestStages() {
      return this.sendReq(new pb.HolidayTaskActStageRewardReq({ ActivityID: this.data.activityID }));
    }
    emitRefresh(): void {
      EventManager.Instance.emit(EventEnum.REFRESH_SEVEN_DAY_ACT_TASK_VIEW, this.data.activityType);
    }
  }
  return SevenDayTaskModule;
}

const dragonBoat = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DRAGON_BOAT_HAPPY_DAY;

/**
 * A seven-day event of the activity centre, outside the festivals. The server lights the dragon boat festival's red dot for this event,
 * too. So the event's tab has a red dot of its own, lit by the state of the tasks.
 */
export class WuYiHolidayTaskModule extends SevenDayTaskModule<WuYiHolidayTaskModule>() {
  override get dots(): readonly number[] {
    const isOwn = (dot: number): boolean => dot !== this.getMainRedEnum() || !this.isMainShared;
    return [RedDotEnum.RED_DOT_TYPE_HOLIDAY, ...super.dots.filter(isOwn)];
  }
  private get isMainShared(): boolean {
    return isLive(dragonBoat);
  }

  override onInitHoliday(): void {
    this.sceneId = 119;
    this.pageId = 31;
  }
  override getMainRedEnum(): number {
    return pb.RED_DOT_TYPE.RED_DOT_TYPE_ACTIVITY_DRAGON_BOAT_HAPPY_DAY;
  }
  /** Watches the shared red dot from now on. The festival starts at the same time, and a reply from before that would clear its red dot. */
  override onActivityStart(): void {
    const dots = RedDotModule.Instance;
    const main = this.getMainRedEnum();
    const fetchIfLit = (count: number): void => {
      if (count) this.readIfLive();
    };
    dots.setRedDotUpdateCallback(main, fetchIfLit);
    fetchIfLit(dots.getRedDotCount(main));
  }
  /** Fetches the new day's tasks. The server doesn't report them while the shared red dot is already lit. */
  override onCrossDay(): void {
    this.readIfLive();
  }
  private readIfLive(): void {
    if (!this.data.isComplete()) void this.readBoard();
  }
  /**
   * Lights the tab's red dot. While the dragon boat festival is running, the shared red dot shows the festival's state. The festival's
   * tasks are then fetched, in case the server has lit the red dot only for this event.
   */
  override lightMain(hasClaimable: boolean): void {
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_HOLIDAY, hasClaimable);
    if (!this.isMainShared) super.lightMain(hasClaimable);
    else if (hasClaimable && RedDotModule.Instance.getRedDotCount(this.getMainRedEnum())) void dayTasks.of(dragonBoat).readBoard();
  }
}
dayTasks.enter(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HOLIDAY_TASK, WuYiHolidayTaskModule);
