/*
 * Turns game events into analytics records and passes them on as JSON text. A typical report looks
 * up the scene of an activity, takes the one record kept for its kind, resets it, writes its own
 * fields and hands the text to `send`. The ids of player, server and device are held by the
 * service and copied into a record when it is created, so the login and the device id should be
 * set before the first report that needs them. Launch steps make up for this, since they start
 * before the login. Successful purchases may also be told to the publisher's campaigns.
 */
import type { HttpRequest } from '#engine/host/http';
import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { provide } from '#framework/services';
import { GameSetting } from '#framework/util/GameSetting';
import { pb } from '#protocol/pb';
import { APP_ENV } from '#settings/APP_ENV';
import { APP_ID_MAP, APP_WECHAT_ID } from '#settings/platformNames';
import { APP_VERSION, isOverseas, RUNTIME_PLATFORM } from '#settings/runtime';
import { CorvelSDK } from '../hosts/CorvelSDK';
import { platformSettings } from '../platformSettings';
import { type JsonCallback, postJson } from '../postJson';
import type { AnalyticsServiceDefault } from './AnalyticsServiceDefault';
import { PAY_STEP_TYPE, USER_ACTION_TYPE } from './AnalyticsServiceEnum';
import { getReportSceneWithActivity } from './activityScenes';
import { fillDungeon } from './dungeonReport';
import { NativeReporter } from './NativeReporter';
import {
  AnalyticsServiceAdvert,
  AnalyticsServiceBeforeLoginStep,
  AnalyticsServiceClimbingTower,
  AnalyticsServiceDungeon,
  AnalyticsServiceHeroBubble,
  AnalyticsServiceNoviceStep,
  AnalyticsServicePayStep,
  AnalyticsServicePushStat,
  AnalyticsServiceUserTrack,
} from './records';

/**
 * Gives `services.AnalyticsService` its type. The `provide` call at the end of the file supplies
 * the value under the same name, so the two must match.
 */
declare module '#framework/services' {
  interface Services {
    AnalyticsService: AnalyticsService;
  }
}

const { test, beta, release } = platformSettings.collectors;
const collector = (host: string): string => `${host}/flogd/api/v1/report/js`;
/**
 * Four environments share the test collector. One that is missing here gets an empty address in
 * `init`.
 */
export const APP_ANALYTICS_SERVICE_INFO: ReadonlyMap<number, string> = new Map([
  [APP_ENV.DEVELOP, collector(test)],
  [APP_ENV.TEST, collector(test)],
  [APP_ENV.REVIEW, collector(test)],
  [APP_ENV.APP_AUDIT, collector(test)],
  [APP_ENV.BETA, collector(beta)],
  [APP_ENV.RELEASE, collector(release)],
]);

/**
 * A record class that is built without arguments. The class itself is also the key under which its
 * record is kept.
 */
type RecordKind<R> = new () => R;
/**
 * The methods of `NativeReporter` that report a purchase. They are called without arguments, so a
 * new public member that can't be called this way has to be excluded here too.
 */
type Purchase = Exclude<keyof NativeReporter, 'killBoss' | 'reportActivityBehavior'>;

const A = pb.ACTIVITY_TYPE;
/**
 * Which campaign report follows a paid activity. The daily and the weekly promotion packs share
 * one; an activity that isn't listed sends its pay step only.
 */
const purchaseReports = new Map<number, Purchase>([
  [A.ACTIVITY_TYPE_ADVENTURE_TREASURE, 'purchaseAdventureTreasure'],
  [A.ACTIVITY_TYPE_HERO_SUPPLY, 'purchaseHeroSupplies'],
  [A.ACTIVITY_TYPE_GROWTH_FUND, 'purchaseGrowthFund'],
  [A.ACTIVITY_TYPE_MONTH_CARD, 'purchaseAnyMonthlyCard'],
  [A.ACTIVITY_TYPE_DAILY_PICKS_PACK, 'purchaseAnyDailySelectionPack'],
  [A.ACTIVITY_TYPE_NEWER_PACK, 'purchaseAnyStarterPack'],
  [A.ACTIVITY_TYPE_LIMIT_PACKAGE, 'purchaseAnyLevelTriggerPack'],
  [A.ACTIVITY_TYPE_DAILY_PROMOTION_PACK, 'purchaseAnySpecialOfferPack'],
  [A.ACTIVITY_TYPE_WEEKLY_PROMOTION_PACK, 'purchaseAnySpecialOfferPack'],
]);

const logger = new Logger('AnalyticsService');

/**
 * Collects analytics reports. Launch steps, role and team level go to the publisher's SDK; all other reports go to `send`. Each kind of
 * report reuses one record.
 */
export class AnalyticsService extends Singleton<AnalyticsService>() {
  url = '';
  /** The player's account id (`UID`). */
  private customer_id: string | undefined = '';
  /** The role's id, not the account's. */
  private uid: string | undefined = '';
  /** The server's id. */
  private area_id: number | undefined = 0;
  /**
   * Undefined until `setDeviceID`. Records made before then have no device id, except launch
   * steps, which write a placeholder.
   */
  private device_id: string | undefined;
  private login_type: number = pb.LOGIN_TYPE.LOGIN_TYPE_DEVELOPER;
  private srvGroupID: number | undefined = 0;
  private vipLevel: number | undefined = 0;
  /**
   * The app id for launch steps and team levels. The fallback holds until the login, and beyond it
   * on platforms without an id of their own.
   */
  private appId = APP_WECHAT_ID;
  /**
   * One record for each kind, reused for as long as the service lives. A record must therefore be
   * turned into text before the next report of its kind resets it.
   */
  private readonly records = new Map<RecordKind<AnalyticsServiceDefault>, AnalyticsServiceDefault>();

  init(): void {
    this.url = APP_ANALYTICS_SERVICE_INFO.get(GameSetting.Instance.getEnv()) ?? '';
  }
  setURL(url: string): void {
    this.url = url;
  }
  onLoginSuccess(userGameInfo: pb.UserGameInfo): void {
    // Without this part, the ids below become undefined instead of keeping those of an earlier
    // login. Records that already exist aren't touched here.
    const brief = userGameInfo.RichUserInfo?.BriefUserInfo;
    this.customer_id = brief?.UID;
    this.uid = brief?.RoleID;
    this.area_id = brief?.ServerID;
    this.srvGroupID = brief?.SrvGroupID;
    this.vipLevel = brief?.VIPLevel;
    this.appId = APP_ID_MAP[RUNTIME_PLATFORM] ?? this.appId;
  }
  onGameStart(): void {}
  /** Uses the account's open id as the device id. */
  setDeviceID(id: string): void {
    this.device_id = id;
  }
  setLoginType(type: number): void {
    this.login_type = type;
  }
  setDefaultField(record: AnalyticsServiceDefault): void {
    const { customer_id, uid, area_id, device_id, login_type } = this;
    // Undefined values are copied too, and such keys are missing from the text. `server_group_id`
    // is listed apart because the service keeps it under another name.
    Object.assign(record, { customer_id, uid, area_id, device_id, login_type, server_group_id: this.srvGroupID });
  }

  /** Sends nothing, since the collectors are switched off. */
  send(_text: string): void {
    logger.info('终止数据上报');
  }
  postJson(url: string, body: string | object, callback: JsonCallback): HttpRequest {
    return postJson(url, body, callback);
  }

  /** Reports a step of the launch, 1 to 22. */
  onEnterGameReport(step: number): void {
    // Step 0 means that there is nothing to report.
    if (!step) return;
    // An error of the SDK must neither stop the launch nor keep the step from `send` below.
    try {
      CorvelSDK.reportAnalytics(this.appId, step);
    } catch (error) {
      // The first steps are reported before the SDK has started.
      logger.warn('launch step:', step, error);
    }
    const record = this.launchStepRecord();
    record.login_step = step;
    this.send(record.toString());
  }
  onOpenIDReport(openId: string, roleInfo: object): void {
    CorvelSDK.reportOpenId(openId, roleInfo);
  }
  onTeamLevelReport(level: string): void {
    CorvelSDK.reportWithAppId(this.appId, '16_1', level);
  }

  onNoviceStepReport(step: number): void {
    if (step) this.report(AnalyticsServiceNoviceStep, { novice_step: step });
  }
  onUserBehaviorReport(
    scene_id: number,
    page_id: number,
    user_action: number,
    trigger_time: number,
    gear = 0,
    hasRedDot: number | boolean = 0,
    product_id = 0,
    gift_pack_id = 0,
    vip_lvl = 0,
  ): void {
    const record = this.userTrackRecord();
    // Callers pass a flag or a number; `true` becomes 1 and `false` becomes 0.
    const is_red_dot = Number(hasRedDot);
    // Sets all the fields that callers can choose, so defaults overwrite the values of the report
    // before. `bak` isn't among them and stays as it was first written.
    Object.assign(record, { scene_id, page_id, user_action, trigger_time, gear, is_red_dot, product_id, gift_pack_id, vip_lvl });
    this.send(record.toString());
  }
  /** Reports that the game showed an activity's offer by itself. */
  onTriggerActivityReport(activity: number, page: number): void {
    this.reportActivity(activity, page, USER_ACTION_TYPE.USER_ACTION_TYPE_3, 0, 0, 0);
  }
  onClickActivityReport(activity: number, page: number, redDot: number | boolean, triggerTime = 0, giftPack = 0): void {
    this.reportActivity(activity, page, USER_ACTION_TYPE.USER_ACTION_TYPE_2, redDot, triggerTime, giftPack);
  }
  /**
   * `triggerTime` is 1 by default here but 0 for a click, so pass it on purpose when the two are
   * to be compared.
   */
  onShowActivityReport(activity: number, page: number, redDot: number | boolean, triggerTime = 1, giftPack = 0): void {
    this.reportActivity(activity, page, USER_ACTION_TYPE.USER_ACTION_TYPE_5, redDot, triggerTime, giftPack);
  }
  getReportSceneWithActivity(activity: number): number {
    return getReportSceneWithActivity(activity);
  }

  onAdvertReport(scene: number, step: number): void {
    // Sent even for scene 0, which `AdInstance` passes for videos without a report scene. Activity
    // and pay reports drop that value instead.
    this.report(AnalyticsServiceAdvert, { scene_id: scene, advert_step: step });
  }
  onDungeonReport(mapType: number, status: number, option: number): void {
    const record = this.resetRecord(AnalyticsServiceDungeon);
    // Fills in what depends on the map. It isn't given the status or the option, so these follow
    // separately.
    fillDungeon(record, mapType);
    record.dungeon_status = status;
    record.dungeon_user_option = option;
    this.send(record.toString());
  }
  reportClimbingTower(floor: number, result: number, power: number, option: number, scene: number): void {
    const tower = { curr_tower_gear: floor, tower_result: result, curr_power: power, tower_optin_type: option, tower_scene: scene };
    this.report(AnalyticsServiceClimbingTower, tower);
  }
  onHeroBubble(hero: number, scene: number, text: number): void {
    this.report(AnalyticsServiceHeroBubble, { hero_id: hero, dialogue_scene_id: scene, dialogue_text_id: text });
  }
  /**
   * The defaults turn missing ids into empty strings. The last two have none, so leaving them out
   * drops their keys, even if the push before had set them.
   */
  onPushStatReport(push_id = '', batch_id = '', content_id = '', msg_id = '', event_type?: number, send_result?: number): void {
    this.report(AnalyticsServicePushStat, { push_id, batch_id, content_id, msg_id, event_type, send_result });
  }

  /**
   * The seven methods from here on report the steps 101 to 107 of a purchase. The pack and the
   * cost are known from step 104, the order id from step 106.
   */
  onTriggerActivityPayReport(activity: number): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_101, activity);
  }
  onUserClickActivityPayReport(activity: number): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_102, activity);
  }
  onShowActivityPayReport(activity: number): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_103, activity);
  }
  onClickBuyActivityPayReport(activity: number, giftPack: number, cost: number): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_104, activity, giftPack, cost);
  }
  onCreateOrderActivityPayReport(activity: number, giftPack: number, cost: number): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_105, activity, giftPack, cost);
  }
  onCreateActivityPayOrderSuccessReport(activity: number, giftPack: number, cost: number, orderId: string): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_106, activity, giftPack, cost, orderId);
  }
  onActivityPaySuccessReport(activity: number, giftPack: number, cost: number, orderId: string): void {
    this.reportPay(PAY_STEP_TYPE.PAY_STEP_TYPE_107, activity, giftPack, cost, orderId);
    // Looked up apart from the report scene, so a campaign would still hear of a purchase whose
    // pay step was skipped for lack of a scene.
    const purchase = purchaseReports.get(activity);
    if (purchase) NativeReporter.Instance[purchase]();
  }
  onPayStepReport(step: number, scene: number, giftPack: number, cost: number, orderId = ''): void {
    // A scene of 0 marks an activity that isn't counted, and nothing is sent for it.
    if (scene) this.report(AnalyticsServicePayStep, { pay_step: step, gift_pack_id: giftPack, cost, scene_id: scene, order_id: orderId });
  }

  private reportPay(step: number, activity: number, giftPack = 0, cost = 0, orderId?: string): void {
    // An undefined `orderId` takes the default of `onPayStepReport`, so early steps carry an empty
    // string.
    this.onPayStepReport(step, getReportSceneWithActivity(activity), giftPack, cost, orderId);
  }
  private reportActivity(
    activity: number,
    page: number,
    action: number,
    redDot: number | boolean,
    triggerTime: number,
    giftPack: number,
  ): void {
    const scene = getReportSceneWithActivity(activity);
    // The two zeros are the gear and the product id, which activity reports don't use. Mind the
    // order, since the numbers could be swapped without a type error.
    if (scene) this.onUserBehaviorReport(scene, page, action, triggerTime, 0, redDot, 0, giftPack);
  }

  private report<R extends AnalyticsServiceDefault>(kind: RecordKind<R>, fields: Partial<R>): void {
    // The reset comes first, so fields that the caller leaves out have their initial values and
    // not those of the last report.
    this.send(Object.assign(this.resetRecord(kind), fields).toString());
  }
  /** Returns the record of this kind, reset. The common ids keep their values from its first report. */
  private resetRecord<R extends AnalyticsServiceDefault>(kind: RecordKind<R>): R {
    let record = this.records.get(kind) as R | undefined;
    // The common ids aren't copied again here. A record made before the login thus keeps its empty
    // `uid`, unless its own method refills it as `launchStepRecord` does.
    if (record) record.reset();
    else {
      record = new kind();
      this.setDefaultField(record);
      this.records.set(kind, record);
    }
    return record;
  }
  /** Returns the record for a launch step. Most steps come before the login, so missing ids are filled in later. */
  private launchStepRecord(): InstanceType<typeof AnalyticsServiceBeforeLoginStep> {
    const record = this.resetRecord(AnalyticsServiceBeforeLoginStep);
    // True once, at the first step after the login: at step 17 both are empty, at step 18 the
    // service has a `uid` and the record doesn't. From then on the record has its own.
    if (!record.uid && this.uid) this.setDefaultField(record);
    // Runs after the refill, so that a real device id wins. Once written, the placeholder stays
    // until that refill, even if `setDeviceID` is called in between.
    record.device_id ||= 'unkown';
    return record;
  }
  private userTrackRecord(): InstanceType<typeof AnalyticsServiceUserTrack> {
    // Has to be asked before `resetRecord`, which stores a missing record and would make this
    // always false.
    const isNew = !this.records.has(AnalyticsServiceUserTrack);
    const record = this.resetRecord(AnalyticsServiceUserTrack);
    // `JSON.stringify` leaves out undefined values, so with VIP level 6 this gives
    // `{"vip_lvl":6}`, and the version is added only on overseas builds. The level is the one at
    // the first report and isn't updated afterwards.
    if (isNew) record.bak = JSON.stringify({ vip_lvl: this.vipLevel, extra_version: isOverseas() ? APP_VERSION : undefined });
    return record;
  }
}
provide('AnalyticsService', () => AnalyticsService.Instance);
