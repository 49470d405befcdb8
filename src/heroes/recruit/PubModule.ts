import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { StorageKey } from '#framework/lists/StorageKey';
import { provide, services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { PropModule } from '#items/props/PropModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { AdManager } from '#platform/ads/RewardedVideos';
import { FeedGameSubscribeUtils } from '#platform/feed/FeedGameSubscribeUtils';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { TaskCenterModule } from '#tasks/core/TaskCenterModule';
import { onePress } from '#ui/helpers/onePress';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { HeroPubInfoData } from './model/HeroPubInfoData';
import { PubConfigManager } from './model/PubConfigManager';
import { PubData } from './model/PubData';
import { PUB_PERMANENT_SCHEDULE_ID as PERMANENT } from './PubEnum';

declare module '#framework/services' {
  interface Services {
    PubModule: PubModule;
  }
}

export interface RecruitResult {
  readonly unitID: number;
  readonly isNew: boolean;
  /** The index of the drawn card on the board before the recruit. */
  readonly index: number;
  /** The rewards. The player's items already include them. */
  readonly rewards: readonly pb.Reward[];
}

const REFRESH_TRIES = 5;

/** Recruits heroes, and sends all requests for that. The server fills the boards and decides which card is drawn. */
export class PubModule extends BaseModule<PubModule>() {
  readonly Data = new PubData();
  /** A developers' setting that plays the short animation instead of the long one. */
  isJumpAnimation = false;

  get IsAutoRecruiting(): boolean {
    return this.Data.IsAutoRecruit;
  }
  set IsAutoRecruiting(isOn: boolean) {
    this.Data.IsAutoRecruit = isOn;
  }

  onLoginSuccess(): void {
    RedDotModule.Instance.registerReddot(RedDotEnum.RED_DOT_TYPE_PUB_BUILDING);
    PubConfigManager.Instance.init();
    EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, this.onPropCountChange, this);
    EventManager.Instance.on(EventEnum.DAY_RENEWED, this.Data.markOutdated, this.Data);
    const stored = StorageManager.Instance.getNumber(StorageKey.PUB_AUTO_RECRUIT_SETTING_QUALITY);
    const quality = Object.values(pb.HERO_QUALITY).find(known => known === stored);
    if (quality) this.Data.getHeroPubData().getAutoRecruitData().setQualityUp(quality);
  }
  override readAnew(): void {
    this.Data.markOutdated();
  }
  onPropCountChange(prop: BasePropData): void {
    if (prop.getPropID() === pb.PROP_ID.PROP_ID_COIN) void this.reddotCheck();
  }
  /**
   * Lights the red dot if the player can pay for the cheapest recruit. Calls during a running check are ignored, since every change of the
   * coins triggers one.
   */
  readonly reddotCheck = onePress(async (scheduleID: number = PERMANENT) => {
    const board = this.Data.getHeroPubData(scheduleID);
    if (!board.getRandomHeroCount()) await this.onReqHeroPubInfo(scheduleID, true);
    const cost = PubConfigManager.Instance.getCostTypeByBet(1, 0);
    const isLit = cost && PropModule.Instance.getConsumePropCount(cost.PropID) >= cost.Value && !board.isShowGiveUp();
    if (isLit) RedDotModule.Instance.setRedDotCount(RedDotEnum.RED_DOT_TYPE_PUB_BUILDING, 1);
    else RedDotModule.Instance.cleanRedDot(RedDotEnum.RED_DOT_TYPE_PUB_BUILDING);
  });

  // --- boards

  getHeroPubInfoData(scheduleID = PERMANENT): HeroPubInfoData {
    return this.Data.getHeroPubData(scheduleID);
  }
  /** Returns the board of a pool, and fetches it first if it is outdated. If the request fails, the old board is returned. */
  async onReqHeroPubInfo(scheduleID = PERMANENT, forRedDot = false): Promise<HeroPubInfoData> {
    const board = this.Data.getHeroPubData(scheduleID);
    const info = board.IsValid ? null : await this.reqPubInfo(scheduleID, forRedDot);
    if (info) board.initWithMsg(info);
    return board;
  }
  async reqPubInfo(ScheduleID: number, IsForRedDot = false): Promise<pb.HeroPubInfo | null> {
    const reply = await this.ask(new pb.GetHeroPubInfoReq({ ScheduleID, IsForRedDot }));
    return reply?.HeroPubInfo ?? null;
  }
  /** Fetches the next board after the time of the present one is over. */
  async timeOverRefresh(scheduleID: number): Promise<void> {
    this.Data.initWithMsg(await this.reqPubInfo(scheduleID), scheduleID);
  }

  /** Only sends the request. `refreshPub` also applies the reply. */
  onReqRefreshPub(Refresh: pb.HERO_PUB_REFRESH_TYPE, ScheduleID = PERMANENT): Promise<pb.RefreshHeroPubInfoRsp | null> {
    const { IsValid, ChangeTime } = this.Data.getHeroPubData(ScheduleID);
    // A retry after the change would replace the next board, at its price.
    const until = IsValid ? ChangeTime : undefined;
    return this.sendReq(new pb.RefreshHeroPubInfoReq({ Refresh, ScheduleID }), { tries: REFRESH_TRIES, until });
  }
  /** Requests a new board. Returns undefined if the request fails and the old one stays. */
  async refreshPub(Refresh: pb.HERO_PUB_REFRESH_TYPE, ScheduleID: number): Promise<pb.RefreshHeroPubInfoRsp | undefined> {
    const reply = await this.onReqRefreshPub(Refresh, ScheduleID);
    if (!this.isValidRsp(reply) || !reply.HeroPubInfo) return undefined;
    this.Data.initWithMsg(reply.HeroPubInfo, ScheduleID);
    AdManager.Instance.updateAdInfo(reply.AdInfo);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    void this.reddotCheck();
    return reply;
  }
  /** The price of replacing the board before its time is over. */
  refreshCost(scheduleID: number): { num: number; pid: number } | null {
    const tables = PubConfigManager.Instance;
    const board = this.getHeroPubInfoData(scheduleID);
    const activity = board.getActivityData();
    const terms = scheduleID === PERMANENT ? tables.pubConst : activity && tables.getHeroPubUpRefresh(activity.activityID);
    return terms ? { num: tables.getFreshCost(board.LeftTime, terms.FiveMinDiamond), pid: pb.PROP_ID.PROP_ID_GEM } : null;
  }

  // --- recruiting

  changeBet(scheduleID: number, bet: number): void {
    this.getHeroPubInfoData(scheduleID).setBet(bet);
  }
  /** Lowers the bet by one step. */
  lastBet(scheduleID: number): void {
    this.getHeroPubInfoData(scheduleID).getConsumeData().lastBet();
  }
  /** Raises the bet by one step. */
  nextBet(scheduleID: number): void {
    this.getHeroPubInfoData(scheduleID).getConsumeData().nextBet();
  }

  /** Only sends the request. `startRecruitHero` also applies the reply. */
  onReqRecruitHero(ScheduleID: number): Promise<pb.RecruitPubHeroRsp | null> {
    const board = this.Data.getHeroPubData(ScheduleID);
    const { BetNum, Index } = board;
    return this.sendReq(new pb.RecruitPubHeroReq({ BetNum, Index, IsAutoRecruit: this.IsAutoRecruiting, ScheduleID }), {
      paidWith: board.getConsumeData().getPropID(),
    });
  }
  /** Recruits a hero. When this resolves, the player's data includes the result, which the caller then shows. */
  async startRecruitHero(ScheduleID: number): Promise<RecruitResult | null> {
    const board = this.getHeroPubInfoData(ScheduleID);
    const IsAutoRecruit = this.IsAutoRecruiting;
    const reply = await this.onReqRecruitHero(ScheduleID);
    if (!reply?.RecruitHeroInfo || !reply.HeroPubInfo) return null;
    const { Rewards, RecruitIndex: index } = reply;
    const unitID = reply.RecruitHeroInfo.BriefHeroInfo?.UnitID ?? 0;

    RewardManager.Instance.onProcessRewards(Rewards, { banDisplayView: true, banNewHeroView: true });
    const offered = board.RandomHeroDatas[index];
    TaskCenterModule.Instance.updatePubRecruit(unitID);
    if (offered) TaskCenterModule.Instance.updateGetHeroClipCount(offered.unitID, offered.chipCount);
    this.Data.initWithMsg(reply.HeroPubInfo, ScheduleID);
    board.setSurprised(reply.Surprised, index);
    const isNew = services.TeamModule.addRewardHero(unitID);
    // Uses the value from before the request, so that a run stopped in the meantime still lists this recruit.
    if (IsAutoRecruit) board.getAutoRecruitData().addRewardList(Rewards);

    FeedGameSubscribeUtils.onPubRecruit();
    if (GamePlatform.isTapTapPlatform() && services.TeamModule.getHeroDataById(unitID)?.Quality === pb.HERO_QUALITY.HERO_QUALITY_RED)
      EventManager.Instance.emit(EventEnum.TRIGGER_EVALUATION_VIEW, pb.TAP_TAP_EVALUATION_SCENE.TAP_TAP_EVALUATION_SCENE_RED_CARD);
    return { unitID, isNew, index, rewards: Rewards };
  }

  /** Sets the hero whom the player wishes for. */
  async onReqSetHeroPubUpBonuseHero(ScheduleID: number, HeroID: number): Promise<boolean> {
    const reply = await this.ask(new pb.SetHeroPubUpBonusHeroReq({ HeroID, ScheduleID }));
    if (!reply) return false;
    this.getHeroPubInfoData(ScheduleID).getBonusData().BonusHeroID = HeroID;
    return true;
  }
}
provide('PubModule', () => PubModule.Instance);
