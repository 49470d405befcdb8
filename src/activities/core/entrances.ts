import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

type InfoRow = ConfigRow<'ActivityInfoConfig'>;

export const isLive = (type: pb.ACTIVITY_TYPE): boolean => services.ActivityModule.Data.getActivityDataByActivityType(type) !== null;

/** The rows of the activities that a hub holds, the highest place first. */
export function rowsEnteredAt(entrance: pb.ACT_ENTER_TYPE, also?: pb.ACTIVITY_TYPE): InfoRow[] {
  const rows = ConfigModule.getConfigAry('ActivityInfoConfig') ?? [];
  return rows.filter(row => row.ActivityEnter === entrance || row.ActivityType === also).sort((a, b) => b.PosIndex - a.PosIndex);
}

interface HubPages {
  readonly types: { has(type: pb.ACTIVITY_TYPE): boolean };
  /** Where they stand. */
  readonly file: string;
}
/** A hub leaves out activities that it has no page for: it enters here which it knows, so that a developer is told of the others. */
export const hubPages = new Map<pb.ACT_ENTER_TYPE, HubPages>();

/** A hub's icon has appeared, and with it the offer of all that runs behind it. */
export function reportOffersAt(entrance: pb.ACT_ENTER_TYPE): void {
  for (const { ActivityType } of rowsEnteredAt(entrance)) {
    if (!isLive(ActivityType)) continue;
    services.AnalyticsService.onTriggerActivityReport(ActivityType, 1);
    services.AnalyticsService.onTriggerActivityPayReport(ActivityType);
  }
}
