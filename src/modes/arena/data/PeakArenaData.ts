import { ConfigModule } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseArenaData } from './BaseArenaData';
import { PeakArenaBeFightData, PeakArenaSeasonResultData, PeakArenaUserRankData } from './peakRecords';

const Status = pb.PEAK_ARENA_STATUS_TYPE;

/** The peak arena's season. Only the server changes its status. */
export class PeakArenaData extends BaseArenaData {
  readonly arenaType = pb.ARENA_TYPE.ARENA_TYPE_PEAK;
  selfArenaRankData: PeakArenaUserRankData | undefined;
  lastSeasonResultData: PeakArenaSeasonResultData | undefined;
  readonly constants = ConfigModule.getConfigObj('PeakArenaConst') ?? new pb.PeakArenaConstRow();
  seasonStatus: pb.PEAK_ARENA_STATUS_TYPE = Status.PEAK_ARENA_STATUS_INIT;
  /** When `seasonStatus` ends (Unix seconds). */
  seasonStatusTime = 0;
  /** When the season's fights begin (Unix seconds). */
  fightStartTime = 0;
  /** True if the player is on this season's ladder. */
  lastSelfSeasonListed = false;
  targetUserRankDatas: readonly PeakArenaUserRankData[] = [];
  /** The latest attacks on the player. */
  beFightedDatas: readonly PeakArenaBeFightData[] = [];
  perDayRestingStartTime = 0;
  perDayRestingEndTime = 0;
  /** Attacks bought today. */
  buyCostTimes = 0;
  /** Attacks that can still be bought today. */
  buyRemainAttackTimes = 0;
  /** The player's rank when the last fight began; 0 after the page has shown the change. */
  selfLastRank = 0;
  private dailyRank = 0;

  init(season: pb.PeakArenaSeasonInfo | null | undefined): void {
    if (!season) return;
    const own = season.SelfRankInfo ?? new pb.PeakArenaRankInfo();
    this.seasonID = season.SeasonID;
    this.selfArenaRankData ??= new PeakArenaUserRankData();
    this.selfArenaRankData.init(own).dailyRank = this.dailyRank = own.RankIndex;
    this.attackingUnitIDs = season.SelfAttackUnitIDs;
    this.defensiveUnitIDs = own.DefendUnitIDs;
    this.freeAttackTimes = season.FreeAttackTimes;
    if (season.LastSeasonResultInfo) this.lastSeasonResultData = new PeakArenaSeasonResultData(season.LastSeasonResultInfo);
    this.seasonStatus = season.SeasonStatus;
    this.seasonStatusTime = season.SeasonStatusTime;
    this.fightStartTime = season.FightStartTime;
    this.lastSelfSeasonListed = season.LastSelfSeasonListed;
    this.perDayRestingStartTime = season.PerDayRestingStartTime;
    this.perDayRestingEndTime = season.PerDayRestingEndTime;
    this.buyCostTimes = season.BuyCostTimes;
    this.buyRemainAttackTimes = season.BuyRemainAttackTimes;
    this.isPlayToday = season.DailyParticipate;
    this.currentSeasonRound = season.SeasonRewardRoundID;
    this.targetUserRankDatas = season.TargetRankInfos.map(entry => new PeakArenaUserRankData().init(entry));
    this.beFightedDatas = season.BeFightedInfos.map(info => new PeakArenaBeFightData(info));
  }

  setSelfArenaRankData(entry: pb.PeakArenaRankInfo | null): void {
    if (entry) (this.selfArenaRankData ??= new PeakArenaUserRankData()).init(entry);
  }

  getSeasonStatus(): pb.PEAK_ARENA_STATUS_TYPE {
    return this.seasonStatus;
  }
  getSeasonStatusTime(): number {
    return this.seasonStatusTime;
  }
  get isInProgress(): boolean {
    return this.seasonStatus === Status.PEAK_ARENA_STATUS_INPROGRESS;
  }
  /** True if the player is ranked, with or without a fight today. */
  override getIsPlayToday(): boolean {
    return this.dailyRank > 0;
  }

  getAttackConsumePropID(): number {
    return pb.PROP_ID.PROP_ID_PEAK_ARENA_ATTACK_COUPON;
  }
  get hasBoughtAll(): boolean {
    return this.buyCostTimes >= this.constants.BuyCostMaxNum;
  }
  /** The price of buying one more attack; undefined if today's limit is reached. */
  getBuyCost(): readonly pb.Cost[] | undefined {
    if (this.hasBoughtAll) return undefined;
    const next = this.buyCostTimes + 1;
    const rows = ConfigModule.getConfigAry('PeakArenaBuyCost');
    return rows?.find(({ BuyTimesRange: range }) => range && range.Min <= next && next <= range.Max)?.Costs;
  }

  getTargetUserRankData(roleID: string): PeakArenaUserRankData | undefined {
    return this.targetUserRankDatas.find(target => target.getTargetRoleID() === roleID);
  }
  updateTargetUserRankData(roleID: string, info: pb.PeakArenaRankInfo | null): PeakArenaUserRankData | undefined {
    const target = this.getTargetUserRankData(roleID);
    if (target && info) {
      target.defPower = info.DefPower;
      target.defendUnitIDs = info.DefendUnitIDs;
    }
    return target;
  }

  isResetIng(showToast = true): boolean {
    const toast = showToast && languages.peak_arena_reset_tip;
    return this.isInProgress && this.isRestingBetween(this.perDayRestingStartTime, this.perDayRestingEndTime, toast);
  }
}
