import { BaseData } from '#framework/base/BaseData';
import { PlayerUtils } from '#player/PlayerUtils';
import type { pb } from '#protocol/pb';
import type { BaseActivityData } from '../core/BaseActivityData';

/** The live activities. While payment is closed, the getters leave out activities that sell something. */
export class ActivityData extends BaseData {
  /** True once the server's first list of activities was processed. */
  isListed = false;
  /**
   * The server's records by schedule id, except paid activities that arrived while payment was closed. Some may not be live on this client.
   */
  readonly activityInfoMap = new Map<number, pb.ActivityInfo>();
  /** Live activities by schedule id. */
  readonly activityDataMap = new Map<number, BaseActivityData>();
  /** Live activities in the order of their arrival, at most one for each type. */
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
  /** The server's record for a type, even if the activity isn't live on this client. */
  getActivityInfoByActivityType(type: pb.ACTIVITY_TYPE): pb.ActivityInfo | null {
    if (PlayerUtils.isActivityPayClose(type)) return null;
    for (const info of this.activityInfoMap.values()) if (info.ActivityType === type) return info;
    return null;
  }

  /** Adds an activity, and replaces an older one of the same type in the list. */
  add({ ScheduleID, ActivityType }: pb.ActivityInfo, data: BaseActivityData): void {
    this.activityDataMap.set(ScheduleID, data);
    const former = this.activityDataList.findIndex(({ activityType }) => activityType === ActivityType);
    if (former >= 0) this.activityDataList.splice(former, 1);
    this.activityDataList.push(data);
  }
  /** Ends the schedule `scheduleID`, and switches its activity to another running schedule. Returns false if it can't. */
  switchSchedule(data: BaseActivityData, scheduleID: number): boolean {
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
  /** Removes an activity with all its schedule ids. */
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
