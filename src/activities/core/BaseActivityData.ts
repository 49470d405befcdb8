import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { GameSetting } from '#framework/util/GameSetting';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';

/**
 * The base of all activities' data objects: the schedule of the current run. Times are Unix seconds of the game's clock. A new record of
 * the same type updates the same object, and leaves the fields of derived classes as they are.
 */
export class BaseActivityData extends BaseData {
  /** Set to false by the activity when there is nothing left to claim or buy. It is then removed. */
  isShowAble = true;
  /** Whether several schedules of the type can run at once. If so, a new record doesn't end the previous one. */
  readonly runsSideBySide: boolean = false;
  endTime = 0;
  /** The server's latest record, or an empty one before the first. */
  private announced = new pb.ActivityInfo();
  private configRow: ConfigRow<'ActivityInfoConfig'> | null = null;
  private storedCloseTime = 0;

  init(info: pb.ActivityInfo, row?: ConfigRow<'ActivityInfoConfig'> | null): void {
    this.announced = info;
    this.endTime = info.EndTime;
    this.storedCloseTime = info.CloseTime;
    if (row) this.configRow = row;
  }

  get scheduleID(): number {
    return this.announced.ScheduleID;
  }
  get activityID(): number {
    return this.announced.ActivityID;
  }
  get activityType(): pb.ACTIVITY_TYPE {
    return this.announced.ActivityType;
  }
  /** Selects a set of pictures and prefabs; 0 for the default. */
  get activityResID(): number {
    return this.announced.ResID;
  }
  get previewTime(): number {
    return this.announced.PreviewTime;
  }
  /** When the activity starts (Unix seconds). */
  get starTime(): number {
    return this.announced.StartTime;
  }
  /** When the activity disappears from the client. By default, at its end. */
  get closeTime(): number {
    return this.storedCloseTime || this.endTime;
  }
  set closeTime(time: number) {
    this.storedCloseTime = time;
  }
  get userTag(): number {
    return this.announced.UserTag;
  }

  get minVersion(): string {
    return this.configRow?.MinVersion ?? '0';
  }
  get maxVersion(): string {
    return this.configRow?.MaxVersion ?? '0';
  }
  get teamLevel(): number | undefined {
    return this.configRow?.ActivityConditionInfo?.TeamLevel;
  }
  get mainTaskId(): number | undefined {
    return this.configRow?.ActivityConditionInfo?.MainTaskID;
  }
  get logicType(): number | undefined {
    return this.configRow?.ActivityConditionInfo?.LogicType;
  }

  /** Whether the activity's table row allows this version of the client. False without a row. */
  isVersionMatch(): boolean {
    const version = GameSetting.Instance.getVersion();
    return Utility.compareVersion(this.minVersion, version) <= 0 && Utility.compareVersion(version, this.maxVersion) <= 0;
  }
  /** True if the activity's time is over. */
  isComplete(): boolean {
    return GameTime.getGameTime() >= this.endTime;
  }
}
