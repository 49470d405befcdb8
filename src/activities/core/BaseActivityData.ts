import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { GameSetting } from '#framework/util/GameSetting';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';

/**
 * What every activity's data object knows of the running instance. Times are seconds of the game's clock. A later record of the same type
 * is written into the same object, which keeps what the activity itself has set.
 */
export class BaseActivityData extends BaseData {
  /** False once there is nothing left to take or to buy. The activity sets it. */
  isShowAble = true;
  /** True where several schedules of the type run at once, so that a later record doesn't end the former. */
  readonly runsSideBySide: boolean = false;
  endTime = 0;
  /** Empty before the first record. */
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
  /** Chooses among pictures and prefabs; 0 is none in particular. */
  get activityResID(): number {
    return this.announced.ResID;
  }
  get previewTime(): number {
    return this.announced.PreviewTime;
  }
  get starTime(): number {
    return this.announced.StartTime;
  }
  /** When the activity leaves the client: at its end, unless another time was set. */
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

  /** Whether the type has a row whose versions include this client's. Others aren't shown. */
  isVersionMatch(): boolean {
    const version = GameSetting.Instance.getVersion();
    return Utility.compareVersion(this.minVersion, version) <= 0 && Utility.compareVersion(version, this.maxVersion) <= 0;
  }
  isComplete(): boolean {
    return GameTime.getGameTime() >= this.endTime;
  }
}
