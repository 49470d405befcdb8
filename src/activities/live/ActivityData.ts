import { BaseData } from '#framework/base/BaseData';
import { PlayerUtils } from '#player/PlayerUtils';
import type { pb } from '#protocol/pb';
import type { BaseActivityData } from '../core/BaseActivityData';

/** The activities that run for the player. Look-ups leave out what is sold while payment is closed. */
export class ActivityData extends BaseData {
  /** True once the server has told what runs. */
  isListed = false;
  /** Every record that came, by schedule id, also of types that nothing here serves. */
  readonly activityInfoMap = new Map<number, pb.ActivityInfo>();
  /** Live activities by schedule id. */
  readonly activityDataMap = new Map<number, BaseActivityData>();
  /** Live activities in the order in which they came, one for each type. */
  readonly activityDataList: BaseActivityData[] = [];

  getActivityDataByScheduleID(scheduleID: number): BaseActivityData | null {
    const data = this.activityDataMap.get(scheduleID);
    return data && isOpen(data) ? data : null;
  }
  getActivityDataByActivityType(type: pb.ACTIVITY_TYPE): BaseActivityData | null {
    return this.getActivityDataListByActivityType(type)[0] ?? null;
  }
  getActivityDataListByActivityType(...types: pb.ACTIVITY_TYPE[]): BaseActivityData[] {
    return this.activityDataList.filter(data => types.includes(data.activityType) && isOpen(data));
  }
  /** The server's record of the type, whether or not it became live here. */
  getActivityInfoByActivityType(type: pb.ACTIVITY_TYPE): pb.ActivityInfo | null {
    if (PlayerUtils.isActivityPayClose(type)) return null;
    for (const info of this.activityInfoMap.values()) if (info.ActivityType === type) return info;
    return null;
  }

  /** A newer record of a type takes the place of the older one. */
  add({ ScheduleID, ActivityType }: pb.ActivityInfo, data: BaseActivityData): void {
    this.activityDataMap.set(ScheduleID, data);
    const former = this.activityDataList.findIndex(({ activityType }) => activityType === ActivityType);
    if (former >= 0) this.activityDataList.splice(former, 1);
    this.activityDataList.push(data);
  }
  /** Ends only this schedule, if its type runs several times at once and another one is left. Tells whether it did. */
  leaveToOtherSchedule(data: BaseActivityData, scheduleID: number): boolean {
    if (!data.runsSideBySide || !isOpen(data)) return false;
    const other = [...this.activityInfoMap.values()].findLast(
      ({ ScheduleID }) => ScheduleID !== scheduleID && this.activityDataMap.get(ScheduleID) === data,
    );
    if (!other) return false;
    this.activityDataMap.delete(scheduleID);
    this.activityInfoMap.delete(scheduleID);
    data.init(other);
    return true;
  }
  /** Removes an activity under every schedule id that it has had. */
  remove(data: BaseActivityData): void {
    const ids = [...this.activityDataMap.keys()].filter(id => this.activityDataMap.get(id) === data);
    for (const id of [...ids, data.scheduleID]) {
      this.activityDataMap.delete(id);
      this.activityInfoMap.delete(id);
    }
    this.removeActivityDataInList(data.scheduleID);
  }
  removeActivityDataInList(scheduleID: number): void {
    const at = this.activityDataList.findLastIndex(data => data.scheduleID === scheduleID);
    if (at >= 0) this.activityDataList.splice(at, 1);
  }
}

const isOpen = (data: BaseActivityData): boolean => !PlayerUtils.isActivityPayClose(data.activityType);
