/*
 * Keeps the set of unlocked features and opens further ones as their conditions are met. Login
 * fills the set, `onInit` then builds a record for each table row, and `onGameStart` checks all
 * conditions and announces the initial state with a single event. Later reports about heroes and
 * tasks raise the progress of the records. A finished record arrives in `onFeatureUnlcok`, which
 * emits the unlock event directly, refreshes the menu or queues a pop-up with `FutureManager`.
 * Some hero conditions are counted here and skip that route.
 */
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { provide, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { PlayerModule } from '#player/PlayerModule';
import { PlayerUtils, serverRanges } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { MultipleTaskModule } from '#tasks/core/MultipleTaskModule';
import { TaskTool } from '#tasks/core/TaskTool';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { FutureManager } from '#ui/views/FutureManager';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { isVictoryTold } from '#world/celebrate';
import { FeatureUnlockData } from './FeatureUnlockData';

declare module '#framework/services' {
  interface Services {
    FeatureUnlockModule: FeatureUnlockModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.FEATURE_UNLOCK_INIT]: [];
    [EventEnum.FEATURE_UNLOCK_EVENT]: [unlock: FeatureUnlock];
  }
}

/** Argument of `FEATURE_UNLOCK_EVENT`. */
export interface FeatureUnlock {
  /**
   * Narrower than the record that is passed, so listeners depend on the feature's type alone.
   */
  readonly FeatureType: pb.FEATURE_UNLOCK_TYPE;
}

type Feature = pb.FEATURE_UNLOCK_TYPE;

const { FEATURE_UNLOCK_TYPE: F, TASK_TYPE: T } = pb;
const WITH_POPUP = 1;
const POPUP_PRIORITY = 5;
/** Features that stay locked while purchases are switched off. */
const purchaseFeatureList: readonly Feature[] = [F.FEATURE_UNLOCK_TYPE_STORE, F.FEATURE_UNLOCK_TYPE_FIRSTCHARGE];
/** Features that aren't announced while payment is closed. */
const paidFeatures: readonly Feature[] = [F.FEATURE_UNLOCK_TYPE_STORE, F.FEATURE_UNLOCK_TYPE_WELFARE_CENTER];

/** Storage key for whether the player has seen a feature's pop-up. */
export const popupKeyOf = (feature: Feature): string => Formatter.formatText(StorageKey.FEATURE_UNLOCK_POPUP, feature);
const report = (step: number): void => AnalyticsService.Instance.onNoviceStepReport(step);

/** Stores which features are unlocked, and unlocks them when their conditions are met. The server sends the initial list at login. */
export class FeatureUnlockModule extends MultipleTaskModule<FeatureUnlockModule, FeatureUnlockData>() {
  /** Unlock conditions by feature. If the table has several rows for a feature, the last one counts. */
  private readonly featureMap = new Map<Feature, FeatureUnlockData>();
  /**
   * A set, in spite of its name. Features are only ever added.
   */
  private readonly _featureUnlockMap = new Set<Feature>();
  /** Unlocked features whose pop-up hasn't been shown yet. */
  private readonly _needUnlockFeatureList: FeatureUnlockData[] = [];
  /** False if the player's server has no hero assistants. */
  private _isHeroAssistOpened = true;

  override onLoginSuccess({ FeatureUnlockInfo }: pb.UserGameInfo): void {
    // Must come before `onInit`, which looks up each row's feature in this set to mark its record
    // as finished.
    for (const feature of FeatureUnlockInfo?.UnlockFeatures ?? []) this.setFeatureUnlcok(feature);
    this.onInit();
  }
  override onInit(): void {
    super.onInit();
    for (const row of ConfigModule.getConfigAry('FeatureUnlock') ?? []) {
      const record = new FeatureUnlockData();
      record.loadTaskConfig(row);
      if (this.isFeatureUnlock(row.FeatureType)) record.setFinish(true);
      // This map holds each row by its task ID, while `featureMap` keeps one record per feature.
      this._taskDataMap.set(row.TaskID, record);
      this.featureMap.set(row.FeatureType, record);
    }
    this.checkHeroAssistServer();
  }
  private checkHeroAssistServer(): void {
    // A player who already has the feature keeps it, whatever the server. The flag also stays true
    // if no row lists servers.
    if (this.isFeatureUnlock(F.FEATURE_UNLOCK_TYPE_HERO_ASSIST)) return;
    const rows = ConfigModule.getConfigAry('FeatureUnlockSpecialConfig');
    const row = rows?.findLast(({ FeatureType, OpenServerIds }) => FeatureType === F.FEATURE_UNLOCK_TYPE_HERO_ASSIST && OpenServerIds);
    if (!row) return;
    const { ServerID } = PlayerModule.Instance.Data;
    // Both bounds are inclusive. With the ranges 1 to 10 and 20 to 30, server 20 has the feature
    // and server 15 doesn't.
    this._isHeroAssistOpened = serverRanges(row.OpenServerIds).some(([first, last]) => first <= ServerID && ServerID <= last);
  }
  override onGameStart(): void {
    this.checkAllTaskStatus();
    // Adds the features without separate events. Listeners get the one event below, when the set
    // is complete.
    for (const record of this.records) if (record.isFinish) this.setFeatureUnlcok(record.FeatureType);
    EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_INIT);
  }

  isFeatureUnlock(feature: Feature): boolean {
    return this._featureUnlockMap.has(feature);
  }
  /** Marks a feature as unlocked, without an event. */
  setFeatureUnlcok(feature: Feature): void {
    this._featureUnlockMap.add(feature);
  }
  getFeatureUnlockData(taskID: number): FeatureUnlockData | undefined {
    return this.getTaskData(taskID);
  }
  getFeatureUnlockDataByTaskType(type: pb.TASK_TYPE): FeatureUnlockData[] {
    return this.records.filter(record => record.TaskType === type);
  }

  // --- texts for locked features

  getFeatureUnLockTip(feature: Feature): string {
    const record = this.featureMap.get(feature);
    const condition = record && TaskTool.GetTaskDesc(record.TaskType, record.TaskValue, record.TaskParams);
    // Empty for a feature without a row or description, so the suffix never stands alone.
    return condition ? condition + languages.common_after_unlock : '';
  }
  getAssistFeatureUnlockTips(): string {
    if (!this._isHeroAssistOpened) return languages.hero_manager_coming_soon;
    const record = this.featureMap.get(F.FEATURE_UNLOCK_TYPE_HERO_ASSIST);
    // The text takes the required count and the first parameter of the condition.
    return record ? Formatter.formatText(languages.assist_unlock_tips, record.TaskValue, record.TaskParams[0]) : '';
  }
  getDaemonFeatureUnlockTips(): string {
    const feature = F.FEATURE_UNLOCK_TYPE_HERO_EXCLUSIVE;
    const task = languageRawGet(`task_desc_${this.featureMap.get(feature)?.TaskID}`);
    // Uses the general tip if there is no raw text for the task. Otherwise that text, less its
    // first line break, goes into the sentence.
    return task ? Formatter.formatText(languages.daemon_unlock_tips, task.replace('\n', '')) : this.getFeatureUnLockTip(feature);
  }

  // --- unlocking

  onFeatureUnlcok(record: FeatureUnlockData): void {
    const feature = record.FeatureType;
    // If several rows share a feature, the first finished record opens it and the others stop
    // here.
    if (this.isFeatureUnlock(feature)) return;
    // Returns before the set is changed, so the feature stays locked.
    if (purchaseFeatureList.includes(feature) && !services.PurchaseConfigManager.getPurchaseConfigEnable()) return;
    // From here on `isFeatureUnlock` returns true, even while the pop-up is still waiting. The
    // event may follow much later.
    this.setFeatureUnlcok(feature);
    if (feature === F.FEATURE_UNLOCK_TYPE_TOWN_PORTAL) report(2024);
    if (feature === F.FEATURE_UNLOCK_TYPE_HEROMANAGE) report(2032);

    // An effect ID other than 1 emits the event at once. With 1, a pop-up seen before leaves only
    // the menu update, and an unseen one is queued.
    if (record.getEffectID() !== WITH_POPUP) this.onFeatureUnlockHandle(record);
    else if (StorageManager.Instance.getBooleanWithUID(popupKeyOf(feature))) this.showNewEntries();
    else {
      // Each queued record comes with one future, whose action takes one record from the front of
      // the list. The two must be added together.
      this._needUnlockFeatureList.push(record);
      FutureManager.Instance.addFuture({
        priority: POPUP_PRIORITY,
        action: () => this.showFeatureUnlcokAnimationView(),
        predicate: () => this.checkUnlockFeatureList(),
      });
    }
    // With no view open, the next future is requested right away, whichever branch ran above.
    if (!GameUIManager.Instance.hasShowingView()) FutureManager.Instance.popFuture();
  }
  /** Whether the next unlocked feature can be announced now. */
  checkUnlockFeatureList(): boolean {
    const views = GameUIManager.Instance;
    // Waits for the victory message, since the pop-up would cover the defeated boss.
    if (isVictoryTold()) return false;
    // An empty list also counts as not ready, so the action normally finds a record to show.
    return !views.hasShowingView() && !views.isTopOnLayer(ViewLayer.Popup, 'TeamUpgradeView') && this._needUnlockFeatureList.length > 0;
  }
  /** Announces the next unlocked feature. */
  showFeatureUnlcokAnimationView(): void {
    // The record leaves the list before the payment check. A paid feature is therefore dropped
    // without pop-up or event while payment is closed, though it stays in the set of unlocked
    // ones.
    const record = this._needUnlockFeatureList.shift();
    if (!record || (paidFeatures.includes(record.FeatureType) && PlayerUtils.isJumpPayClose())) return;
    // The event is left to the callback, so listeners hear of the feature only after its pop-up
    // has called back.
    void GameViewCtrl.Instance.showFeatureUnlcokView(record, () => this.onFeatureUnlockHandle(record));
  }
  private onFeatureUnlockHandle(record: FeatureUnlockData): void {
    EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_EVENT, record);
    // Pairs with report 2032, which is sent at the moment of unlocking. This one follows the
    // announcement.
    if (record.FeatureType === F.FEATURE_UNLOCK_TYPE_HEROMANAGE) report(2033);
    this.showNewEntries();
  }
  /** Updates the menu. While pop-ups are pending this is left to them, since an icon must not appear before it was presented. */
  private showNewEntries(): void {
    // With two pop-ups pending, the callback of the first still finds one record in the list and
    // does nothing; the callback of the second updates the menu.
    if (!this._needUnlockFeatureList.length) void services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.updateFuncMenu();
  }

  // --- reports. Those about heroes arrive before the team's data is updated.

  override updateUpgradeHero(hero: pb.BriefHeroInfo): void {
    const team = services.TeamModule.Data;
    super.updateUpgradeHero(hero);
    // The team still holds the old levels, so this detects a new maximum. If the best hero has
    // level 20, reaching 21 is passed on and reaching 15 isn't. An empty team counts as 0.
    if (hero.Level > (team.getMaxLevelHero()?.Level ?? 0)) this.updateTaskProgress(T.TASK_TYPE_HERO_LEVEL, hero.Level);
    for (const [feature, record] of this.featureMap) {
      // Only the hero assistants depend on the server; other features pass this check.
      const exists = feature !== F.FEATURE_UNLOCK_TYPE_HERO_ASSIST || this._isHeroAssistOpened;
      if (exists && record.TaskType === T.TASK_TYPE_HERO_LEVEL_X_COUNT) this.openWithEnoughHeroes(record, hero, 'Level');
    }
  }
  override updateUpgradeHeroAwake(hero: pb.BriefHeroInfo): void {
    const record = this.featureMap.get(F.FEATURE_UNLOCK_TYPE_ELEMENT_AWAKE);
    if (record) this.openWithEnoughHeroes(record, hero, 'AwakeLevel');
  }
  private openWithEnoughHeroes(record: FeatureUnlockData, upgradedHero: pb.BriefHeroInfo, field: 'Level' | 'AwakeLevel'): void {
    if (this.isFeatureUnlock(record.FeatureType)) return;
    // Without a parameter the minimum is 0.
    const [minValue = 0] = record.TaskParams;
    const heroes = services.TeamModule.Data.OwnHeroAry;
    // The stored team is out of date, so the reported hero stands in for its old entry. Suppose
    // three heroes need level 30 and the team has 31, 30 and 29: a report that lifts the last to
    // 30 makes three matches and unlocks the feature. A hero that isn't in the stored team isn't
    // counted.
    if (heroes.filter(hero => (hero.UnitID === upgradedHero.UnitID ? upgradedHero : hero)[field] >= minValue).length < record.TaskValue)
      return;
    // Unlocks directly and emits the event at once, without queuing a pop-up.
    this.setFeatureUnlcok(record.FeatureType);
    EventManager.Instance.emit(EventEnum.FEATURE_UNLOCK_EVENT, record);
  }
  override updateUpgradeHeroStar({ Star }: pb.BriefHeroInfo): void {
    const best = services.TeamModule.Data.getMaxStarHero();
    // A condition counts as soon as its star value is reached or passed: 5 stars satisfy a
    // required 4.
    const isRequired = this.getFeatureUnlockDataByTaskType(T.TASK_TYPE_HERO_STAR).some(record => record.TaskValue <= Star);
    // Passed on only if the hero beats the best stored star value. Without a stored hero there is
    // nothing to compare with, and the report is dropped.
    if (best && Star > best.Star && isRequired) this.updateTaskProgress(T.TASK_TYPE_HERO_STAR, Star);
  }
  override updateMainTask(taskID: number): void {
    // The task ID must match exactly. If the conditions name task 10 only, finishing task 12 isn't
    // passed on.
    const isRequired = this.getFeatureUnlockDataByTaskType(T.TASK_TYPE_FINISH_MAINTASK).some(record => record.TaskValue === taskID);
    if (isRequired) super.updateMainTask(taskID);
  }
}
provide('FeatureUnlockModule', () => FeatureUnlockModule.Instance);
