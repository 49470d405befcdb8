/*
 * Tracks which host messages the player has accepted, and sends the requests for them. The
 * decisions are read from the SDK into one setting, and a change of it emits an event that refills
 * the queue of accepted messages. Touches work through that queue, while reminders and the public
 * subscribe methods send their requests directly. Queued requests, reminders and requests for a
 * single named message meet in `propose`, which checks the decision and works out the delay. Login
 * must come first, since it picks the host's template ids and registers the listeners once the
 * feature is unlocked.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { findService, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { CorvelSDK } from '../hosts/CorvelSDK';
import type { SubscriptionRequest, SubscriptionStatus } from '../hosts/sdkOperations';
import { dailySign, defaultTimes, isPast, type Message, messages, readTimes, recruitHall, trialTower } from './messages';
import { platformsWithoutSetting, type SubscriptionInfo, SubscriptionInfoMap } from './SubscriptionConst';

const { FEATURE_UNLOCK_TYPE_SUBSCRIBE, FEATURE_UNLOCK_TYPE_WELFARE_CENTER } = pb.FEATURE_UNLOCK_TYPE;
const { FUNCTION_BUILDING_TYPE_PUB, FUNCTION_BUILDING_TYPE_TRIAL_POWER } = pb.FUNCTION_BUILDING_TYPE;
const enteredKey = 'isEnterSubscriptionPopup';
/**
 * The key uses the message's number instead of its template id, so a stored time is still found
 * when the ids change.
 */
const pushTimeKey = ({ number }: Message): string => `SubscriptionModuleTempSubscriptionStatusKey${number}`;
const { RED_DOT_TYPE_MORE_TAB, RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON } = RedDotEnum;
/** Whether the menu leads to the subscriptions' window on this host. */
const hasIcon = (): boolean => services.MenuModule.getConstMenuList().some(({ ID }) => ID === MenuIDEnum.CONST_SUBSCRIPTION);
const isOpen = (): boolean => services.FeatureUnlockModule.isFeatureUnlock(FEATURE_UNLOCK_TYPE_SUBSCRIBE);
/** False if the request failed, otherwise the SDK's reply. */
type Result = unknown;

const logger = new Logger('SubscriptionModule');

/**
 * Subscriptions to messages that the host delivers while the game is closed. Hosts accept a request only within a click. Messages that the
 * player has permanently accepted are therefore queued, and each click sends one request.
 */
export class SubscriptionModule extends BaseModule<SubscriptionModule>() {
  /**
   * The map contains this key, so the assertion holds, and there are ids even before login.
   */
  subscriptionInfo: SubscriptionInfo = SubscriptionInfoMap.get(GAME_PLATFORM.DESKTOP_BROWSER)!;
  /**
   * Until the first answer arrives, the main switch counts as off. Each message then reads as
   * "reject", which also keeps reminders back.
   */
  private setting: SubscriptionStatus = { mainSwitch: false, itemSettings: {} };
  private times = defaultTimes;
  /**
   * Filled by `getUnlockedTemplateIdSet`. Until then `pushSubscriptionTask` drops every id.
   */
  private unlocked: ReadonlySet<string> = new Set();
  /**
   * A Set ignores duplicates and keeps the order of insertion, so a message waits only once and
   * the oldest goes first.
   */
  private readonly queue = new Set<string>();
  /** When each requested message will be sent, by template (Unix seconds). */
  private readonly pushTimes = new Map<string, number>();

  onLoginSuccess(_info?: pb.UserGameInfo): void {
    this.subscriptionInfo = SubscriptionInfoMap.get(RUNTIME_PLATFORM) ?? this.subscriptionInfo;
    if (isOpen()) {
      this.tryInitialize();
      return;
    }
    // Removes itself at the first matching unlock, so a repeated event can't register all the
    // reactions a second time. The constant gives `on` and `off` the same function.
    const onUnlock = ({ FeatureType }: { FeatureType: pb.FEATURE_UNLOCK_TYPE }): void => {
      if (FeatureType !== FEATURE_UNLOCK_TYPE_SUBSCRIBE) return;
      EventManager.Instance.off(EventEnum.FEATURE_UNLOCK_EVENT, onUnlock, this);
      this.tryInitialize();
    };
    EventManager.Instance.on(EventEnum.FEATURE_UNLOCK_EVENT, onUnlock, this);
  }
  onGameStart(): void {
    // The queue is filled in any case. The conditions below concern only the red dot.
    void this.subscribeAllQuiet();
    if (!hasIcon() || !isOpen() || this.isEnterSubscriptionPopup()) return;
    RedDotModule.Instance.registerWithChild(RED_DOT_TYPE_MORE_TAB, RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON);
    RedDotModule.Instance.setRedDotCount(RED_DOT_TYPE_SUBSCRIPTION_MENU_ICON, 1);
  }

  initialize(): void {
    // The methods are listed unbound and rely on the `this` that is passed to `on`. The arrow
    // functions look up the template id when the event fires.
    const reactions: readonly [event: number, reaction: () => unknown][] = [
      [EventEnum.BUTTON_TOUCH_ENDED, this.executeSubscriptionTask],
      [EventEnum.PUB_DATA_UPDATE, () => this.pushSubscriptionTask(this.idOf(recruitHall))],
      [EventEnum.DAILY_SIGN_REFRESH_REWARD, () => this.pushSubscriptionTask(this.idOf(dailySign))],
      [EventEnum.SERVER_TIME_ON_CROSS_HOUR, this.onServerTimeOnCrossHour],
      [EventEnum.APPLICATION_RESUME, this.updateSubscriptionsSetting],
      [EventEnum.SUBSCRIPTION_STATUS_CHANGED, this.subscribeAllQuiet],
      [EventEnum.PUB_CLICK_REFRESH, this.onPubEnterView],
      [EventEnum.PUB_CLICK_GIVE_UP, this.onPubEnterView],
      [EventEnum.TRIAL_TOWER_REWARD_CLICK, this.onTrialTowerEnterMainView],
      [EventEnum.DAILY_SIGN_CLICK_SIGN, this.onDailySignEnterView],
    ];
    for (const [event, reaction] of reactions) EventManager.Instance.on(event, reaction, this);
    // If the times can't be read, the defaults stay in use and the rest of the setup continues.
    try {
      this.times = readTimes();
    } catch (error) {
      logger.error('获取配置失败', error);
    }
    // Must follow the registration: if the answer differs from the initial setting, the change
    // event fills the queue through `subscribeAllQuiet`.
    void this.updateSubscriptionsSetting();
  }
  /**
   * Keeps an error during setup from reaching the login or the code that emits the unlock event.
   */
  private tryInitialize(): void {
    try {
      this.initialize();
    } catch (error) {
      logger.error('初始化失败', error);
    }
  }

  // --- the player's decisions

  async getSubscriptionsSetting(): Promise<SubscriptionStatus> {
    if (platformsWithoutSetting.includes(RUNTIME_PLATFORM))
      return { mainSwitch: true, itemSettings: Object.fromEntries(messages.map(message => [this.idOf(message), 'accept'])) };
    // An answer that can't be parsed becomes a setting with the main switch off, not a rejection.
    return new Promise(resolve => CorvelSDK.getSubscribeStatus({ done: answer => resolve(readSetting(answer)) }));
  }
  async updateSubscriptionsSetting(): Promise<void> {
    const setting = await this.getSubscriptionsSetting();
    // This check ends a cycle: the event below runs `subscribeAllQuiet`, which calls this method
    // again. The second, equal answer stops here.
    if (isSameSetting(this.setting, setting)) return;
    this.setting = setting;
    EventManager.Instance.emit(EventEnum.SUBSCRIPTION_STATUS_CHANGED, setting);
  }
  /** The player's decision: "accept", "reject", "ban" and so on; "null" if there is none yet. */
  getSubscriptionStatus(templateId: string): string {
    // The main switch outranks single decisions: while it is off, even an accepted message reads
    // as "reject".
    return this.setting.mainSwitch ? (this.setting.itemSettings[templateId] ?? 'null') : 'reject';
  }
  /** True if the player has accepted the message, or if one is still to be sent. */
  checkSubscriptionStatus(templateId: string): boolean {
    const status = this.getSubscriptionStatus(templateId);
    if (status !== 'null') return status === 'accept';
    // Reached only while there is no decision. A missing time becomes -1, which is always over.
    // The limit is inclusive: a message due at 1000 still counts at game time 1000.
    return (this.pushTimes.get(templateId) ?? -1) >= GameTime.getGameTime();
  }
  isRecruitHallHeroRefreshSubscribed(): boolean {
    return this.checkSubscriptionStatus(this.idOf(recruitHall));
  }
  isDailySignRewardRefreshSubscribed(): boolean {
    return this.checkSubscriptionStatus(this.idOf(dailySign));
  }
  isTrialTowerRewardSettlementSubscribed(): boolean {
    return this.checkSubscriptionStatus(this.idOf(trialTower));
  }
  /** Reads the stored times of requested messages. */
  updateTempSubscriptionStatuses(): void {
    for (const message of messages) {
      const id = this.idOf(message);
      // Messages that this host doesn't offer are skipped. A time that was never stored becomes 0,
      // which lies in the past.
      if (id) this.pushTimes.set(id, StorageManager.Instance.getNumberWithUID(pushTimeKey(message)) ?? 0);
    }
  }
  /** True if the player has ever opened the subscriptions' window. */
  isEnterSubscriptionPopup(): boolean {
    return StorageManager.Instance.getBooleanWithUID(enteredKey);
  }
  setEnterSubscriptionPopup(): void {
    StorageManager.Instance.setBooleanWithUID(enteredKey, true);
  }

  /** Returns the template ids of messages whose features are unlocked. */
  getUnlockedTemplateIdSet(): ReadonlySet<string> {
    // Without a world map, `?.` gives undefined below and the two messages that depend on
    // buildings are left out.
    const world = findService('GameMapManager')?.WorldMapManager;
    const hasDailySign =
      services.FeatureUnlockModule.isFeatureUnlock(FEATURE_UNLOCK_TYPE_WELFARE_CENTER) &&
      !!services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_DAILY_SIGN);
    const reached = [
      hasDailySign && this.idOf(dailySign),
      world?.isBuildingTypeUnlock(FUNCTION_BUILDING_TYPE_PUB) && this.idOf(recruitHall),
      world?.isBuildingTypeUnlock(FUNCTION_BUILDING_TYPE_TRIAL_POWER) && this.idOf(trialTower),
    ];
    // Entries may be false, undefined or an empty id, and `flatMap` drops these because an empty
    // array adds nothing. The set is also kept in a field, since `pushSubscriptionTask` checks
    // against it.
    this.unlocked = new Set(reached.flatMap(id => id || []));
    return this.unlocked;
  }

  // --- requests

  subscribeRecruitHall(quiet = false): Promise<Result> {
    return this.propose(recruitHall, quiet);
  }
  subscribeDailySign(quiet = false): Promise<Result> {
    return this.propose(dailySign, quiet);
  }
  subscribeTrialTower(quiet = false): Promise<Result> {
    return this.propose(trialTower, quiet);
  }
  /** Requests a message from the host. With `quiet`, only if the player has permanently accepted it. */
  private async propose(message: Message, quiet: boolean): Promise<Result> {
    const id = this.idOf(message);
    const status = this.getSubscriptionStatus(id);
    // Quiet requests leave here unless the message is accepted, so a click that works through the
    // queue can't open the guide below.
    if (!id || (quiet && status !== 'accept')) return false;
    if (status === 'reject') {
      this.showGuide();
      return false;
    }
    const delay = message.delay(this.times);
    // A delay of null cancels the request. A delay of 0 is still sent, but no time is stored for
    // it.
    return delay === null ? false : this.subscribeAndDelayPush(id, delay);
  }
  async subscribeAndDelayPush(templateId: string, delay: number): Promise<Result> {
    const push = { pushTmplId: templateId, tmplType: 'normal', operateType: 'addupdate', delayTime: delay };
    const result = await send({ subscribeTmplIds: [templateId], ...push });
    // A delay of 600 that the host answers at game time 1000 is stored as 1600. The clock is read
    // after the answer, so time spent in the host's dialog is included.
    if (result !== false && delay) this.setTempSubscriptionStatus(templateId, GameTime.getGameTime() + delay);
    // Not awaited, so the caller gets its result at once and a new decision reaches `setting` a
    // little later.
    void this.updateSubscriptionsSetting();
    return result;
  }
  private setTempSubscriptionStatus(templateId: string, time: number): void {
    const message = this.messageOf(templateId);
    if (message) StorageManager.Instance.setNumberWithUID(pushTimeKey(message), time);
    else logger.error('setTempSubscriptionStatus', '未知的订阅模版ID:', templateId);
  }

  async subscribe(templateIds: string[]): Promise<boolean> {
    // Compared with false itself, because a successful reply may be any value, even undefined.
    if ((await send({ subscribeTmplIds: templateIds })) === false) return false;
    await this.updateSubscriptionsSetting();
    const { mainSwitch, itemSettings } = this.setting;
    // A successful request isn't enough: each id must read "accept" in the fresh setting. The
    // length check matters for an empty list of ids, for which `every` alone would be true.
    return mainSwitch && Object.keys(itemSettings).length > 0 && templateIds.every(id => itemSettings[id] === 'accept');
  }
  async subscribeAll(): Promise<boolean> {
    let isDone = false;
    try {
      // Messages without a template id on this host are filtered out before the request.
      isDone = await this.subscribe(messages.map(message => this.idOf(message)).filter(Boolean));
    } catch (error) {
      logger.error('全部订阅失败', error);
    }
    void this.updateSubscriptionsSetting();
    // The refresh above hasn't finished at this point. The values are those that `subscribe`
    // waited for, or older ones if its request failed.
    const { mainSwitch, itemSettings } = this.setting;
    if (!mainSwitch || Object.entries(itemSettings).some(([id, decision]) => id && decision === 'reject')) {
      this.showGuide();
      return false;
    }
    if (isDone) void GameViewCtrl.Instance.showToast('已全部订阅');
    return isDone;
  }
  /** Explains how to accept messages permanently. After a refusal, only the host's own settings can change that. */
  showGuide(): void {
    void GameViewCtrl.Instance.showConfirmPopup({
      title: languages.subscribe_remind_title,
      content: languages.subscribe_remind_content,
      okTxt: languages.common_confirm,
      hideCancel: true,
      clickEmptyEnabled: true,
    });
  }

  // --- queue of quiet requests

  async subscribeAllQuiet(): Promise<void> {
    await this.updateSubscriptionsSetting();
    // Building this set also renews `unlocked`, so features unlocked since the last call are
    // accepted by `pushSubscriptionTask` from now on.
    for (const id of this.getUnlockedTemplateIdSet()) if (this.getSubscriptionStatus(id) === 'accept') this.queue.add(id);
  }
  /** Queues a message for the next click. */
  pushSubscriptionTask(templateId: string): void {
    if (this.unlocked.has(templateId)) this.queue.add(templateId);
  }
  async executeSubscriptionTask(): Promise<void> {
    // Takes the oldest id without removing it; undefined means that the queue is empty.
    const [id] = this.queue;
    if (id === undefined) return;
    // A failed request is queued again when its data changes.
    await this.subscribeQuiet(id).catch(() => false);
    // Removed after success and failure alike, so one failing message can't block those behind it.
    this.queue.delete(id);
  }
  async subscribeQuiet(templateId: string): Promise<Result> {
    const message = this.messageOf(templateId);
    return message ? this.propose(message, true) : false;
  }
  onServerTimeOnCrossHour(): void {
    // Once the time has passed, each change of hour queues the message again. Without a click in
    // between, the Set leaves it there just once.
    if (isPast(this.times.SubscribeDailySignPushTime)) this.pushSubscriptionTask(this.idOf(dailySign));
    if (isPast(this.times.SubscribeTrialTowerPushTime)) this.pushSubscriptionTask(this.idOf(trialTower));
  }

  // --- occasions for a reminder

  onPubEnterView(): void {
    this.prompt(recruitHall);
  }
  onTrialTowerEnterMainView(): void {
    this.prompt(trialTower);
  }
  onDailySignEnterView(): void {
    this.prompt(dailySign);
  }
  private prompt(message: Message): void {
    const id = this.idOf(message);
    // Reminders are for undecided players only. Without this check, a rejected message would open
    // the guide through `propose`.
    if (!id || this.getSubscriptionStatus(id) !== 'null') return;
    const now = GameTime.getGameTime();
    const last = StorageManager.Instance.getNumberWithUID(message.promptKey);
    // The interval must be exceeded: with a last reminder at 1000 and an interval of 600, 1600 is
    // too early and 1601 is enough. Without a stored time, the reminder comes at once.
    if (last !== null && now - last <= this.times[message.interval]) return;
    // Stored before the request, so a cancelled or failed one starts the interval too, and further
    // events in the meantime are held back.
    StorageManager.Instance.setNumberWithUID(message.promptKey, now);
    void this.propose(message, false);
  }

  private idOf({ template }: Message): string {
    return this.subscriptionInfo[template];
  }
  /**
   * Finds only templates of the current host; an id that none of its messages uses gives
   * undefined.
   */
  private messageOf(templateId: string): Message | undefined {
    return messages.find(message => this.idOf(message) === templateId);
  }
}

/** Sends a request to the host. Resolves to false if the host refuses or the player cancels. */
function send(request: SubscriptionRequest): Promise<Result> {
  // A refusal resolves instead of rejecting, so callers compare with false. The promise stays
  // pending until the SDK calls one of the three callbacks.
  return new Promise(resolve => {
    const refuse = (): void => resolve(false);
    CorvelSDK.sendMessage(request, { success: resolve, fail: refuse, cancel: refuse });
  });
}

function readSetting(answer: SubscriptionStatus | string): SubscriptionStatus {
  try {
    // The answer may be an object or JSON text. The optional chaining covers a parsed null, which
    // then counts as switched off with no decisions.
    const setting = typeof answer === 'string' ? (JSON.parse(answer) as Partial<SubscriptionStatus>) : answer;
    return { mainSwitch: !!setting?.mainSwitch, itemSettings: setting?.itemSettings ?? {} };
  } catch (error) {
    logger.error('getSubscribeStatus', error);
    return { mainSwitch: false, itemSettings: {} };
  }
}
function isSameSetting(a: SubscriptionStatus, b: SubscriptionStatus): boolean {
  // The ids of both sides are joined, so an added or removed decision counts as a change:
  // undefined is compared with "accept", for example.
  const ids = new Set([...Object.keys(a.itemSettings), ...Object.keys(b.itemSettings)]);
  return a.mainSwitch === b.mainSwitch && [...ids].every(id => a.itemSettings[id] === b.itemSettings[id]);
}
