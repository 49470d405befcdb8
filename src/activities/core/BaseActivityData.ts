import { BaseData } from '../../framework/base/BaseData';
import { GameTime } from '../../framework/clock/GameTime';
import type { ConfigRow } from '../../framework/config/ConfigModule';
import { GameSetting } from '../../framework/util/GameSetting';
import { Utility } from '../../framework/util/Utility';
import type { pb } from '../../protocol/pb';

/**
 * What every activity's data object knows of the running instance. Times are seconds of the game's clock. A later record of the same type
 * is written into the same object, which keeps what the activity itself has set.
 */
export class BaseActivityData extends BaseData {
  /** The activity sets it: false once there is nothing left to take or to buy. */
  isShowAble = true;
  endTime: number | null = null;
  private announced: pb.ActivityInfo | null = null;
  private configRow: ConfigRow<'ActivityInfoConfig'> | null = null;
  private storedCloseTime: number | null = null;

  init(info: pb.ActivityInfo, row?: ConfigRow<'ActivityInfoConfig'> | null): void {
    this.announced = info;
    this.endTime = info.EndTime;
    this.storedCloseTime = info.CloseTime;
    if (row) this.configRow = row;
  }

  get scheduleID(): number | null {
    return this.announced?.ScheduleID ?? null;
  }
  get activityID(): number | null {
    return this.announced?.ActivityID ?? null;
  }
  get activityType(): pb.ACTIVITY_TYPE | null {
    return this.announced?.ActivityType ?? null;
  }
  /** Chooses among pictures and prefabs; 0 is none in particular. */
  get activityResID(): number | null {
    return this.announced?.ResID ?? null;
  }
  get previewTime(): number | null {
    return this.announced?.PreviewTime ?? null;
  }
  get starTime(): number | null {
    return this.announced?.StartTime ?? null;
  }
  /** When it leaves the client: with its end unless told otherwise. */
  get closeTime(): number | null {
    return this.storedCloseTime || this.endTime;
  }
  set closeTime(time: number | null) {
    this.storedCloseTime = time;
  }
  get userTag(): number {
    return this.announced?.UserTag ?? 0;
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

  /** Only a type with a row whose versions include this client's is shown. */
  isVersionMatch(): boolean {
    const version = GameSetting.Instance.getVersion();
    return Utility.compareVersion(this.minVersion, version) <= 0 && Utility.compareVersion(version, this.maxVersion) <= 0;
  }
  isComplete(): boolean {
    return GameTime.getGameTime() >= (this.endTime ?? 0);
  }
}
