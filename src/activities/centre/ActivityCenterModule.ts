/*
 * Collects the activities that the centre offers, with the page, pictures and badge of each.
 * Configuration rows decide which types appear: a type with a fixed page gives at most one entry,
 * taken from its activity data, while a recharge type gives one for each matching schedule in the
 * server's statuses. These statuses are cached for a short time, and a claimed reward is noted
 * both there and in the entries. The list can still contain ended activities, so callers filter it
 * with isShown.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { activityModuleOf } from '../core/activityModules';
import { hubPages, isLive, rowsEnteredAt } from '../core/entrances';
import { ActivityModule } from '../live/ActivityModule';
import type { ActivityCenterItemData } from './ActivityCenterItemData';

const A = pb.ACTIVITY_TYPE;
type Status = pb.AccumulatedRechargeStatusInfo;

const signPage = 'Activity/Sign/Prefabs/SignActivityView';
const fixedPages = new Map<pb.ACTIVITY_TYPE, readonly [page: string, redDot: number]>([
  [A.ACTIVITY_TYPE_DAILY_SAVING, ['Activity/DailySaving/Prefabs/DailySavingMainView', RedDotEnum.RED_DOT_TYPE_DAILY_SAVING_TAB]],
  [A.ACTIVITY_TYPE_HOLIDAY_TASK, ['System/SevenDayTask/Prefabs/SevenDayTaskView', RedDotEnum.RED_DOT_TYPE_HOLIDAY]],
  [A.ACTIVITY_TYPE_SIGN_COIN, [signPage, RedDotEnum.RED_DOT_TYPE_SIGN_REWARD_ACT_COIN]],
  [A.ACTIVITY_TYPE_SIGN_HERO, [signPage, RedDotEnum.RED_DOT_TYPE_SIGN_REWARD_ACT_HERO]],
]);
/** Types that can have several entries: one for each schedule that the server reports. */
const rechargeTypes: readonly pb.ACTIVITY_TYPE[] = [
  A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY,
  A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_TOTAL,
  A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_CONSUME,
  A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY_ACCUMULATE,
  A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_GEN,
];
// Runs when the module is loaded. The set is derived from the two lists above, so a type added to
// either of them is registered as well.
hubPages.set(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_ACTIVITY_CENTER, {
  types: new Set([...fixedPages.keys(), ...rechargeTypes]),
  file: 'src/activities/centre/ActivityCenterModule.ts',
});
const rechargeDot = RedDotEnum.RED_DOT_TYPE_RED_DOT_TYPE_ACCUMULATE_RECHARGE;
/** Seconds for which the server's list of unclaimed rewards is used before it is requested again. */
const STATUS_LIFETIME = 15;

/** Builds the list of entries each time the activity centre opens. */
export class ActivityCenterModule extends BaseModule<ActivityCenterModule>() {
  private entries: readonly ActivityCenterItemData[] = [];
  private statuses: readonly Status[] = [];
  /**
   * The game time of the last successful request, in seconds. Setting it to 0 makes the statuses
   * count as outdated.
   */
  private askedAt = 0;

  onLoginSuccess(): void {
    const dots = [rechargeDot, ...[...fixedPages.values()].map(([, dot]) => dot)];
    // Makes each entry's dot a child of the dot on the centre's icon. The recharge types share a
    // single one.
    for (const dot of dots) RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_ACTIVITY_CENTER_ICON, dot);
    EventManager.Instance.on(EventEnum.ACTIVITY_ONLINE, this.onOnline, this);
  }
  /** Discards the cached statuses, since they don't contain the new activity. */
  private onOnline(type: pb.ACTIVITY_TYPE): void {
    // Entries of the other types are built from the activity data and don't need the statuses.
    if (rechargeTypes.includes(type)) this.askedAt = 0;
  }

  async getShowItemDatas(forceRefresh = false): Promise<readonly ActivityCenterItemData[]> {
    // Statuses received at 1000 are still used at 1014 and requested again at 1015.
    if (forceRefresh || GameTime.getGameTime() - this.askedAt >= STATUS_LIFETIME) await this.askStatus();
    // Entries are matched by schedule. The fresh values, including the badge flag, are copied onto
    // the old object, and a new schedule keeps its new object.
    const former = new Map(this.entries.map(entry => [entry.scheduleID, entry]));
    // Keeps the objects of existing entries, since an open hub finds its buttons by them.
    this.entries = this.buildEntries().map(entry => Object.assign(former.get(entry.scheduleID) ?? entry, entry));
    return this.entries;
  }
  /** Whether the entry's activity is still running. */
  isShown({ scheduleID }: ActivityCenterItemData): boolean {
    const { Data } = ActivityModule.Instance;
    const data = Data.getActivityDataByScheduleID(scheduleID);
    // Missing data gives undefined, which isn't false, so the entry is hidden.
    if (!data?.runsSideBySide) return data?.isComplete() === false;
    // Activities that run side by side share one data object, so the end is read from the
    // schedule's own record. Without a record the end counts as 0, and the entry is hidden.
    return GameTime.getGameTime() < (Data.activityInfoMap.get(scheduleID)?.EndTime ?? 0);
  }

  updateRedDot(scheduleID: number, hasReward: boolean): void {
    this.setHasReward(scheduleID, hasReward);
    // The flag is set before this check, which reads it. If two schedules have rewards and one is
    // claimed, the shared dot stays lit for the other.
    if (!hasReward && !this.entries.some(entry => entry.forceShowRedDot)) RedDotModule.Instance.cleanRedDot(rechargeDot);
  }
  getIconPath(type: pb.ACTIVITY_TYPE): string {
    return rechargePicture('Icon', type);
  }
  getNamePath(type: pb.ACTIVITY_TYPE): string {
    return rechargePicture('Name', type);
  }

  private setHasReward(scheduleID: number, hasReward: boolean): void {
    const entry = this.entries.find(one => one.scheduleID === scheduleID);
    if (entry) entry.forceShowRedDot = hasReward;
    // The cached status must change too. Otherwise, opening the centre again within 15 seconds
    // would build the entry from the old status and light its badge again.
    const status = this.statuses.find(one => one.ScheduleID === scheduleID);
    if (status) status.HasCanClaimRewards = hasReward;
  }
  private async askStatus(): Promise<void> {
    // The server uses one red dot for the holiday tasks and the dragon boat festival. Only the task board tells whether a holiday task is
    // done.
    if (isLive(A.ACTIVITY_TYPE_HOLIDAY_TASK)) void activityModuleOf(A.ACTIVITY_TYPE_HOLIDAY_TASK)?.readAnew();
    const reply = await this.ask(new pb.GetTotalAccumulatedRechargeActivityStatusInfosReq());
    // After a failed request the old statuses and their time stay, so the list is still built,
    // from what was known before.
    if (!reply) return;
    this.askedAt = GameTime.getGameTime();
    this.statuses = reply.AccumulatedRechargeStatusInfos;
  }
  private buildEntries(): ActivityCenterItemData[] {
    // Each row can give no entry, one or several, and flatMap joins them into one list.
    return rowsEnteredAt(pb.ACT_ENTER_TYPE.ACT_ENTER_TYPE_ACTIVITY_CENTER, A.ACTIVITY_TYPE_DAILY_SAVING).flatMap(row =>
      rechargeTypes.includes(row.ActivityType) ? this.rechargeEntries(row) : fixedEntry(row),
    );
  }
  private rechargeEntries({ ActivityType, PosIndex }: ConfigRow<'ActivityInfoConfig'>): ActivityCenterItemData[] {
    const { Data } = ActivityModule.Instance;
    return this.statuses
      .filter(status => status.ActivityType === ActivityType && Data.getActivityDataByScheduleID(status.ScheduleID))
      .map(({ ScheduleID, HasCanClaimRewards }) => ({
        activityType: ActivityType,
        scheduleID: ScheduleID,
        // `ResID` comes from the schedule's record: the activity type's data object holds only the latest schedule.
        viewPath: `Activity/AccumulateRecharge/Prefabs/${ActivityType}/${Data.activityInfoMap.get(ScheduleID)?.ResID}/MainView`,
        namePath: this.getNamePath(ActivityType),
        iconPath: this.getIconPath(ActivityType),
        posIndex: PosIndex,
        redDot: 0,
        forceShowRedDot: HasCanClaimRewards,
      }));
  }
}

function fixedEntry({ ActivityType, PosIndex }: ConfigRow<'ActivityInfoConfig'>): ActivityCenterItemData[] {
  const data = ActivityModule.Instance.Data.getActivityDataByActivityType(ActivityType);
  const page = fixedPages.get(ActivityType);
  // Without running data or a known page there is nothing to open, so the row gives no entry.
  if (!data || !page) return [];
  const [viewPath, redDot] = page;
  const namePath = `System/BottomIcon/Name/Activity/${ActivityType}`;
  const iconPath = `System/BottomIcon/Icon/Activity/${ActivityType}`;
  return [
    {
      activityType: ActivityType,
      scheduleID: data.scheduleID,
      viewPath,
      namePath,
      iconPath,
      posIndex: PosIndex,
      redDot,
      forceShowRedDot: false,
    },
  ];
}

/**
 * The daily type takes its pictures from the folders of the bottom icons under a fixed name. The
 * other recharge types have theirs in the recharge folder, named after the type's value.
 */
const rechargePicture = (kind: 'Icon' | 'Name', type: pb.ACTIVITY_TYPE): string =>
  type === A.ACTIVITY_TYPE_ACCUMULATE_RECHARGE_DAILY
    ? `System/BottomIcon/${kind}/Activity/2002`
    : `Activity/AccumulateRecharge/Textures/${kind}/${type}`;
