import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

type InfoRow = ConfigRow<'ActivityInfoConfig'>;

export const isLive = (type: pb.ACTIVITY_TYPE): boolean => services.ActivityModule.Data.getActivityDataByActivityType(type) !== null;

/** The table rows of a hub's activities, in descending order of `PosIndex`. `also` adds an activity from elsewhere. */
export function rowsEnteredAt(entrance: pb.ACT_ENTER_TYPE, also?: pb.ACTIVITY_TYPE): InfoRow[] {
  const rows = ConfigModule.getConfigAry('ActivityInfoConfig') ?? [];
  return rows.filter(row => row.ActivityEnter === entrance || row.ActivityType === also).sort((a, b) => b.PosIndex - a.PosIndex);
}

interface HubPages {
  readonly types: { has(type: pb.ACTIVITY_TYPE): boolean };
  /** The path of the source file that lists the pages. */
  readonly file: string;
}
/** The activities for which each hub has a page. An activity without a page isn't shown, and a developer sees an error. */
export const hubPages = new Map<pb.ACT_ENTER_TYPE, HubPages>();

/** Reports a hub's live activities to the analytics as offered. The hub's icon calls this when it appears. */
export function reportOffersAt(entrance: pb.ACT_ENTER_TYPE): void {
  for (const { ActivityType } of rowsEnteredAt(entrance)) {
    if (!isLive(ActivityType)) continue;
    services.AnalyticsService.onTriggerActivityReport(ActivityType, 1);
    services.AnalyticsService.onTriggerActivityPayReport(ActivityType);
  }
}
