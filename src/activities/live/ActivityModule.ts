import { director } from '#engine/director';
import { forAll } from '#framework/async/forAll';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide, services } from '#framework/services';
import { waitSeconds } from '#framework/util/waits';
import { rereadStock } from '#items/bag/rereadStock';
import { BaseModule } from '#net/BaseModule';
import { NetworkManager } from '#net/NetworkManager';
import type { RequestOptions } from '#net/RequestSender';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PlayerUtils } from '#player/PlayerUtils';
import { UserTagModule } from '#player/UserTagModule';
import { pb } from '#protocol/pb';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameUIManager } from '#ui/views/GameUIManager';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import { activityModuleOf } from '../core/activityModules';
import type { BaseActivityData } from '../core/BaseActivityData';
import { ActivityData } from './ActivityData';
import { ActivityFactory } from './ActivityFactory';
import { ActivityTriggerManager } from './ActivityTriggerManager';
import { reportObstacle } from './obstacles';

declare module '#framework/services' {
  interface Services {
    ActivityModule: ActivityModule;
  }
}

type Infos = readonly (pb.ActivityInfo | null)[];

/** Seconds to wait after adding activities, so that their menu entries appear together. */
const MENU_DELAY = 1;
/** Without the list there are no activities, so it is requested until it comes. */
const UNTIL_LISTED: RequestOptions = { tries: Infinity, pause: 5000, isQuiet: true };
/** How many activities' states are requested at a time: as many as other modules request at the login. */
const AT_ONCE = 15;
const comparedFields = ['StartTime', 'EndTime', 'CloseTime', 'ActivityID', 'ResID'] as const;
const emit = (event: number, argument?: unknown): void => EventManager.Instance.emit(event, argument);

/** Adds activities when the server announces them, and removes them when they close. */
export class ActivityModule extends BaseModule<ActivityModule>() {
  readonly Data = new ActivityData();
  private hasModules = false;
  private reading: Promise<void> = Promise.resolve();
  /** Whether the server has announced activities since the list was last requested. */
  private hasNews = false;
  /** When each record was processed, by schedule id, in milliseconds of the device's clock. */
  private readonly processedAt = new Map<number, number>();
  /** Schedule ids of records during whose processing the connection was lost. */
  private readonly interrupted = new Set<number>();
  /** Records whose state is being fetched, by type. */
  private readonly arriving = new Map<pb.ACTIVITY_TYPE, Promise<void>>();

  onLoginSuccess(info: pb.UserGameInfo): void {
    ActivityFactory.Instance.init(info);
    ActivityConfigManager.Instance.init();
    this.hasModules = true;
    EventManager.Instance.on(EventEnum.BATTLE_TEAM_DEFEATED, this.offerHelp, this);
    void this.getActivityInfoList();
  }
  onGameStart(): void {
    GameTime.loopCall(() => this.countDown(), 1);
  }

  /** Activities may have started while the connection was lost. */
  override readAnew(): Promise<void> {
    return this.getActivityInfoList();
  }
  getActivityInfoList(): Promise<void> {
    return this.enqueue(async () => {
      const isRead = await this.readList();
      // An older record of the list may have replaced the news. Never a third time, since a server may announce something at each list.
      if (isRead && this.hasNews) await this.readList();
    });
  }
  /** Fetches the state of all live activities again. Called for a delivery that no open sale explains: it may belong to any activity. */
  rereadRecords(): Promise<void> {
    const before = new Map(this.processedAt);
    return this.enqueue(async () => {
      const old = this.Data.activityDataList.filter(({ scheduleID }) => this.processedAt.get(scheduleID) === before.get(scheduleID));
      await forAll(old, AT_ONCE, ({ scheduleID, activityType }) =>
        this.process(scheduleID, () => activityModuleOf(activityType)?.readAnew()),
      );
      if (old.length) await GameUIManager.Instance.askAgain();
    });
  }
  /** Runs one fetch after another. After a reconnect, the one from the login may still be running. */
  private enqueue(read: () => Promise<void>): Promise<void> {
    const reading = this.reading.then(read);
    this.reading = reading.catch(() => {});
    return reading;
  }
  /** Requests the list and applies it. False if there was no reply. */
  private async readList(): Promise<boolean> {
    await UserTagModule.Instance.getUserTagInfoReq();
    this.hasNews = false;
    const known = [...this.Data.activityInfoMap.values()];
    const reply = await this.ask(new pb.GetActivityInfoListReq(), UNTIL_LISTED);
    if (!reply) return false;
    const listed = new Set(reply.ActivityInfos.map(({ ScheduleID }) => ScheduleID));
    // The server has already lit the dots of a type's next run.
    const types = new Set(reply.ActivityInfos.map(({ ActivityType }) => ActivityType));
    for (const { ScheduleID, ActivityType } of known)
      if (!listed.has(ScheduleID)) this.removeActivityData(ScheduleID, types.has(ActivityType));
    await this.addActivities(reply.ActivityInfos.filter(info => this.needsUpdate(info)));
    await waitSeconds(MENU_DELAY);
    await refreshMenu();
    this.Data.isListed = true;
    emit(EventEnum.ACTIVITY_INFO_INIT);
    return true;
  }
  /** Whether a record is new or has changed, or its activity's state may be missing. */
  private needsUpdate(info: pb.ActivityInfo): boolean {
    const former = this.Data.activityInfoMap.get(info.ScheduleID);
    return !former || this.interrupted.has(info.ScheduleID) || comparedFields.some(field => former[field] !== info[field]);
  }
  /** Runs `work`, which fetches a record's state. If the connection is lost meanwhile, the next list brings the record again. */
  private async process<T>(scheduleID: number, work: () => T): Promise<Awaited<T>> {
    const transport = NetworkManager.Instance;
    const { ws } = transport;
    this.processedAt.set(scheduleID, Date.now());
    this.interrupted.delete(scheduleID);
    const result = await work();
    if (ws !== transport.ws || !transport.isOpen()) this.interrupted.add(scheduleID);
    return result;
  }
  async onActivityBroadcast(body: pb.BroadcastActivityInfo | null): Promise<void> {
    // While the game is being built, there are no modules yet. The list will bring these activities.
    if (!body || !this.hasModules) return;
    // Refreshes the items' counts, since leftover points from an activity's last run expire when it starts again.
    if (body.ActivityInfos.some(({ ScheduleID }) => !this.Data.activityInfoMap.has(ScheduleID))) void rereadStock();
    await this.addNewActivities(body.ActivityInfos);
    await refreshMenu();
  }
  /** Asks the server to start an activity that depends on an occasion, such as a defeat. */
  async triggerActivity(
    type: pb.ACTIVITY_TYPE,
    event: pb.ACT_MANUAL_TRIGGER_EVENT = pb.ACT_MANUAL_TRIGGER_EVENT.ACTIVITY_MANUAL_TRIGGER_EVENT_INIT,
    params: number[] = [],
    callback?: (started: boolean) => void,
  ): Promise<void> {
    const request = new pb.TriggerActivityReq();
    request.ActivityType = type;
    request.TriggerEvent = event;
    request.Params = params;
    const reply = await this.sendReq(request, { isQuiet: true });
    if (!this.isValidRsp(reply) || !reply.ActivityInfos.length) {
      callback?.(false);
      return;
    }
    await this.addNewActivities(reply.ActivityInfos);
    callback?.(true);
    await refreshMenu();
  }

  /**
   * Adds records one after another, in their order. Their states are requested `AT_ONCE` at a time. An error in one of them doesn't affect
   * the others.
   */
  private async addActivities(infos: Infos, isNew = false): Promise<void> {
    const arrivals: Promise<void>[] = [];
    for (const info of infos) {
      if (!info) continue;
      await arrivals.at(-AT_ONCE);
      const type = info.ActivityType;
      // A module holds the state of one record at a time. Another list or push may have brought the type's former one.
      while (this.arriving.has(type)) await this.arriving.get(type);
      const arrival = this.addActivity(info, isNew, arrivals.at(-1))
        .catch(director.report)
        .finally(() => this.arriving.delete(type));
      this.arriving.set(type, arrival);
      arrivals.push(arrival);
    }
    await arrivals.at(-1);
  }
  /** Adds a record, after `former` if there is one. */
  async addActivity(info: pb.ActivityInfo | null, isNew = false, former?: Promise<void>): Promise<void> {
    if (!info || PlayerUtils.isActivityPayClose(info.ActivityType)) return former;
    this.Data.activityInfoMap.set(info.ScheduleID, info);
    if (import.meta.env.DEV) reportObstacle(info.ActivityType);
    const data = await this.process(info.ScheduleID, () => ActivityFactory.Instance.createActivityData(info, former));
    await former;
    if (PlayerUtils.isActivityPayClose(info.ActivityType)) {
      // Payment was closed meanwhile. Once it opens, the list brings the record again.
      this.Data.activityInfoMap.delete(info.ScheduleID);
      return;
    }
    if (!data?.isShowAble || !data.isVersionMatch()) return;

    this.Data.add(info, data);
    const item = ActivityFactory.Instance.createActivityMenuItem(info, MenuPageEnum.MAIN);
    services.MenuViewManager.addMenuItemData(item, MenuPageEnum.MAIN);
    emit(EventEnum.ACTIVITY_ONLINE, info.ActivityType);
    if (!isNew) return;
    AnalyticsService.Instance.onTriggerActivityReport(info.ActivityType, 1);
    AnalyticsService.Instance.onTriggerActivityPayReport(info.ActivityType);
    emit(EventEnum.ACTIVITY_FIRST_OPEN, info.ActivityType);
  }

  getActivityData(scheduleID: number): BaseActivityData | null {
    return this.Data.activityDataMap.get(scheduleID) ?? null;
  }
  /** Ends a live activity; does nothing if it isn't live. `keepsDots` is for one that may come back at once. */
  removeActivityData(scheduleID: number, keepsDots = false): void {
    const { activityDataMap, activityDataList } = this.Data;
    // If a later record of the type wasn't shown, its id is in the live object but not in the map.
    const data = activityDataMap.get(scheduleID) ?? activityDataList.find(live => live.scheduleID === scheduleID);
    if (!data || this.Data.switchSchedule(data, scheduleID)) return;
    emit(EventEnum.ACTIVITY_OFFLINE, data.activityType);
    if (!keepsDots) for (const dot of activityModuleOf(data.activityType)?.dots ?? []) RedDotModule.Instance.cleanRedDot(dot);
    const itemOf = ({ activityType }: BaseActivityData) => ActivityFactory.Instance.getActivityMenuItemData(activityType);
    const item = itemOf(data);
    const isShared = item?.getMenuID() && activityDataList.some(live => live !== data && itemOf(live)?.getMenuID() === item.getMenuID());
    if (!isShared) emit(EventEnum.REMOVE_MENU_ITEM, item);
    this.Data.remove(data);
  }

  private offerHelp(): void {
    void this.triggerActivity(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_STARTER_PACK);
  }

  private async addNewActivities(infos: Infos): Promise<void> {
    this.hasNews = true;
    await this.addActivities(infos, true);
    await waitSeconds(MENU_DELAY);
    ActivityTriggerManager.Instance.tryTriggerLimitPackage(infos, true);
  }

  private countDown(): void {
    const live = this.Data.activityDataList;
    for (let i = 0; i < live.length; i++) {
      const data = live[i];
      const left = Math.max(0, data.closeTime - GameTime.getGameTime());
      const item = ActivityFactory.Instance.getActivityMenuItemData(data.activityType);
      if (item) item.LeftTime.Value = left;
      if (left > 0 && data.isShowAble) continue;
      this.removeActivityData(data.scheduleID);
      // If this activity was removed, the next one is now at the same index.
      if (live[i] !== data) i--;
    }
  }
}
provide('ActivityModule', () => ActivityModule.Instance);

async function refreshMenu(): Promise<void> {
  await services.MenuViewManager.getMenuViewCtrlWithPageEnum(MenuPageEnum.MAIN)?.updateFuncMenu();
}
