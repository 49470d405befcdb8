/*
 * Indexes two activity tables by type and by schedule ID, so that lookups need no scan; the
 * sign-in table is searched on each call instead. Until `init` has run, the indexed lookups return
 * null.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';

type InfoRow = ConfigRow<'ActivityInfoConfig'>;
type ScheduleRow = ConfigRow<'ActivityCyclicitySchedule'>;

/** Finds rows in the activities' tables. If two rows have the same key, the later one counts. */
export class ActivityConfigManager extends Singleton<ActivityConfigManager>() {
  private infos = new Map<number, InfoRow>();
  private schedules = new Map<number, ScheduleRow>();

  /** Indexes the tables. Called at each login. */
  init(): void {
    this.infos = new Map(ConfigModule.getConfigAry('ActivityInfoConfig')?.map(row => [row.ActivityType, row]));
    this.schedules = new Map();
    // Rows without a schedule ID, or with 0, are left out. A lookup with null or undefined falls
    // back to key 0 and so finds nothing.
    for (const row of ConfigModule.getConfigAry('ActivityCyclicitySchedule') ?? [])
      if (row.ScheduleInfo?.ScheduleID) this.schedules.set(row.ScheduleInfo.ScheduleID, row);
  }

  getActivityInfoConfig(type: pb.ACTIVITY_TYPE): InfoRow | null {
    return this.infos.get(type) ?? null;
  }
  getActivityCyclicityScheduleConfig(scheduleID: number | null | undefined): ScheduleRow | null {
    return this.schedules.get(scheduleID ?? 0) ?? null;
  }
  /**
   * Here the first row with the day counts, not the last.
   */
  getNoviceSignCfgByDay(day: number): ConfigRow<'NoviceSign'> | null {
    return ConfigModule.getConfigAry('NoviceSign')?.find(row => row.Day === day) ?? null;
  }
}
