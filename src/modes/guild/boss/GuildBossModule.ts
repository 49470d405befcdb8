/*
 * Connects the guild's boss with the server: it loads season and boss, starts and reports fights,
 * buys buffs, claims rewards and fetches boards and reports. challengeGuildBoss() fills the
 * current fight in `Data`, and completeGuildBoss() later reads the time spent from that same
 * object, so the two have to run in this order. Both process their rewards without a display, and
 * the second one feeds the new boss info back into `Data`. Reports are read into objects that the
 * module keeps and fills again with the next request.
 */
import { BaseActivityRankData } from '#activities/core/ranks/BaseActivityRankData';
import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { tellRefusal } from '#ui/helpers/tellRefusal';
import type { GuildBossBattleData } from './data/GuildBossBattleData';
import { GuildBossData } from './data/GuildBossData';
import { type GuildBossDifficultInfoData, GuildBossGuildRankDifficultListRspData } from './data/GuildBossDifficultInfoData';
import type { GuildBossRankRspInfo } from './data/GuildBossRankRspInfo';
import { GuildBossRankReportInfoData, GuildBossSelfRankReportInfoRspData, RichGuildBossReportInfoData } from './data/reports';
import type { GuildBossKillRewardData } from './data/rewards';

declare module '#framework/services' {
  interface Services {
    GuildBossModule: GuildBossModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GUILD_BOSS_GET_KILL_REWARD]: [];
    [EventEnum.GUILD_BOSS_BUY_BUFF_SUCCESS]: [];
  }
}

/** The guild's boss, whom the members fight one at a time. */
export class GuildBossModule extends BaseModule<GuildBossModule>() {
  readonly Data = new GuildBossData();
  /** Seconds before the season's end in which a fight has to be confirmed before it starts. */
  ChallengeWarningTime = 0;
  /** The damage of the last fight that was completed. */
  CurrentDamage = 0;
  /** The damage of all the fights that the player has completed this season. */
  TotalDamage = 0;
  /** The factor by which the last fight's rewards were multiplied. */
  RewardRate = 0;
  Score = 0;

  /**
   * Undefined until the first successful fetch, afterwards filled again in place.
   */
  private playerRanking: BaseActivityRankData | undefined;
  /**
   * One object for each kind of report. A caller that needs two reports side by side can't rely on
   * keeping both results.
   */
  private readonly guildReports = new GuildBossRankReportInfoData();
  private readonly playerReports = new GuildBossSelfRankReportInfoRspData();
  private readonly richReport = new RichGuildBossReportInfoData();

  onLoginSuccess(): void {
    // Without a config entry the span is 0 seconds.
    this.ChallengeWarningTime = ConfigModule.getConfigObj('GuildBossConst')?.ChallengeWarningTime ?? 0;
    void this.initGuildBossData();
  }

  async initGuildBossData(): Promise<boolean> {
    const reply = await this.ask(new pb.GetGuildBossInfoReq());
    // init() ignores undefined, so a failed request keeps the former data. Only the returned value
    // tells whether a reply came.
    this.Data.init(reply?.BossInfo);
    return !!reply;
  }

  /**
   * A getter, so that the base class sees the new end whenever a reply changes the season's
   * status.
   */
  protected override get roundEnd(): number {
    return this.Data.SeasonStatusTime;
  }
  /**
   * Sends the three requests together and resolves when the last one has ended.
   */
  override async readAnew(): Promise<void> {
    await Promise.all([this.initGuildBossData(), this.getGuildBossHeroBuffBuyInfo(), this.getGuildBossStruckDownRewardInfo()]);
  }

  // --- the fight

  /** Starts a fight. If `isStarted` is false but `fight` is set, another member is fighting, whom `Data` names. */
  async challengeGuildBoss(): Promise<[isStarted: boolean, fight?: GuildBossBattleData]> {
    const reply = await this.sendReq(new pb.GuildBossChallengeReq(), { begins: true });
    const code = reply?.Head?.Code;
    // IN_PROGRESS is an error code, yet its reply is used like a success, because it tells who is
    // fighting. Any other code, or no reply, ends here before the stored results are touched.
    if (!reply || (code !== 0 && code !== pb.ERR_CODE.ERR_CODE_GUILD_BOSS_IN_PROGRESS)) {
      tellRefusal(reply);
      return [false];
    }
    // Clears the results for the coming fight. completeGuildBoss() sets them again from its reply.
    this.CurrentDamage = this.TotalDamage = this.Score = 0;
    this.Data.updateBattleData(reply.BossInfo);
    this.Data.updateChallengeData(reply.ChallengeInfo);
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // Code 0 gives true. With IN_PROGRESS the first value is false although the fight is set, and
    // that is how callers tell the two cases apart.
    return [code === 0, this.Data.CurrentBattleData];
  }

  /** Reports the fight. Any reply ends the fight, even a refusal. */
  async completeGuildBoss(SyncBattleInfoBuf: Uint8Array | undefined): Promise<pb.GuildBossCompleteRsp | null> {
    // The sum over the rounds: line-ups that fought for 40 and 25 seconds are reported as 65.
    const BattleTime = this.Data.CurrentBattleData.TotalPassTime;
    const reply = await this.sendReq(new pb.GuildBossCompleteReq({ BattleTime, SyncBattleInfoBuf }), { forRun: true });
    // Without a reply nothing is known about the outcome, so results and boss data stay unchanged.
    if (!reply) return null;
    this.CurrentDamage = reply.CurrentDamage;
    this.TotalDamage = reply.TotalDamage;
    this.RewardRate = reply.RewardRate;
    // Looks through each reward for the score. If several contain it, the last one counts. If none
    // does, the earlier value stays, which is the 0 set by challengeGuildBoss().
    for (const { PropInfos } of reply.Rewards)
      this.Score = PropInfos.find(({ PropID }) => PropID === pb.PROP_ID.PROP_ID_GUILD_BOSS_CHALLENGE_SCORE)?.DeltaCount ?? this.Score;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    // Updates season, ranks and level. The finished fight in CurrentBattleData isn't touched and
    // can still be read.
    this.Data.init(reply.BossInfo);
    return reply;
  }

  // --- buffs for the heroes

  async getGuildBossHeroBuffBuyInfo(): Promise<boolean> {
    const reply = await this.ask(new pb.GetGuildBossHeroBuffBuyInfoReq());
    if (reply) this.Data.CurrentLevelData.updateHeroBuyBuffData(reply.BuffInfos);
    return !!reply;
  }

  /**
   * The reply brings both the buffs and the data for buying, so no further request is needed.
   * After a failure neither changes.
   */
  async buyGuildBossHeroBuff(BuffID: number, BuffLevel: number, BuffTypeID: number): Promise<boolean> {
    const reply = await this.ask(new pb.BuyGuildBossHeroBuffReq({ BuffInfo: { BuffID, BuffLevel, BuffTypeID } }));
    if (!reply) return false;
    RewardManager.Instance.onProcessRewards(reply.Rewards, { banDisplayView: true });
    this.Data.CurrentLevelData.updateHeroBuffData(reply.BuffInfos);
    this.Data.CurrentLevelData.updateHeroBuyBuffData(reply.BuyInfos);
    return true;
  }

  // --- rewards for the levels that were struck down

  async getGuildBossStruckDownRewardInfo(): Promise<GuildBossKillRewardData | undefined> {
    // If the request fails, the result is undefined and the stored reward data stay as they were.
    const reply = await this.ask(new pb.GetGuildBossStruckDownRewardInfoReq());
    return reply && this.Data.KillRewardData.initWithRsp(reply);
  }

  /** Claims all rewards that can be claimed. */
  async claimGuildBossStruckDownReward(): Promise<void> {
    const reply = await this.ask(new pb.ClaimGuildBossStruckDownRewardReq());
    if (!reply) return;
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Comes before the event, so that listeners read the updated data.
    this.Data.KillRewardData.onReceiveAfter();
    EventManager.Instance.emit(EventEnum.GUILD_BOSS_GET_KILL_REWARD);
  }

  // --- boards

  async onGetGuildRankListReq(RankType: pb.USER_RANK_TYPE): Promise<GuildBossRankRspInfo | undefined> {
    const reply = await this.ask(new pb.GetGuildRankListReq({ RankType }));
    // `Data` keeps one object per type of board, and a later fetch of the same type fills it
    // again.
    return reply && this.Data.getRankRspInfo(RankType).initWithRsp(reply);
  }

  /** Fetches the players' board. If that fails, returns the cached one. */
  async onGetGuildSelfRankListReq(): Promise<BaseActivityRankData | undefined> {
    const reply = await this.ask(
      new pb.GetRankInfoReq({
        RankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_GUILD_BOSS_SELF,
        RankServerType: pb.USER_RANK_SRV_TYPE.USER_RANK_SRV_TYPE_COSSVR,
      }),
    );
    // The object is created by the first reply, so the result is undefined only if no fetch has
    // ever succeeded.
    if (reply) (this.playerRanking ??= new BaseActivityRankData()).initData(reply.SelfRankInfo, reply.RankInfos);
    return this.playerRanking;
  }

  // --- reports: undefined if a request fails, since the cached report may be about somebody else

  async onGetGuildBossGuildRankDifficultListReq(GuildID: string): Promise<GuildBossDifficultInfoData[] | undefined> {
    const reply = await this.ask(new pb.GetGuildBossGuildRankDifficultListReq({ GuildID }));
    // Built anew for each request, unlike the reports below, so a list that was returned earlier
    // isn't overwritten.
    return reply && new GuildBossGuildRankDifficultListRspData().initWithRsp(reply).levels;
  }

  async getGuildBossGuildRankReportInfo(
    GuildID: string,
    DifficultyID: number,
    StageID: number,
  ): Promise<GuildBossRankReportInfoData | undefined> {
    const reply = await this.ask(new pb.GetGuildBossGuildRankReportInfoReq({ GuildID, DifficultyID, StageID }));
    return reply && this.guildReports.initWithReportInfo(reply);
  }

  async getGuildBossSelfRankReportInfo(RoleID: string): Promise<GuildBossSelfRankReportInfoRspData | undefined> {
    const reply = await this.ask(new pb.GetGuildBossSelfRankReportInfoReq({ RoleID }));
    return reply && this.playerReports.initWithReportInfo(reply);
  }

  async getGuildBossRichReportInfo(ReportID: string, RoleID: string): Promise<RichGuildBossReportInfoData | undefined> {
    // A reply can come without a report, which has the same result as a failed request.
    const report = (await this.ask(new pb.GetGuildBossRichReportInfoReq({ ReportID, RoleID })))?.ReportInfo;
    return report ? this.richReport.initWithMsg(report) : undefined;
  }
}
provide('GuildBossModule', () => GuildBossModule.Instance);
