import { ConfigModule } from '#framework/config/ConfigModule';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { BaseArenaData } from './BaseArenaData';
import { ArenaSeasonResultData, ArenaTargetData, ArenaUserRankData } from './records';

const { PROP_ID_GEM, PROP_ID_NORMAL_ARENA_ATTACK_COUPON } = pb.PROP_ID;

/** The normal arena's season. */
export class ArenaData extends BaseArenaData {
  readonly arenaType = pb.ARENA_TYPE.ARENA_TYPE_NORMAL;
  selfArenaRankData: ArenaUserRankData | undefined;
  lastSeasonResultData: ArenaSeasonResultData | undefined;
  seasonEndTime = 0;
  perDayEndTime = 0;
  /** When the daily rest begins. It lasts until `perDayEndTime`. */
  restingEndTime = 0;
  topArenaRankDatas: readonly ArenaUserRankData[] = [];
  arenaTargetDatas: readonly ArenaTargetData[] = [];
  /** Free changes of the opponents that are left. */
  freeRefreshTimes = 0;

  init(season: pb.ArenaSeasonInfo | null | undefined): void {
    if (!season) return;
    this.seasonID = season.SeasonID;
    this.seasonEndTime = season.SeasonEndTime;
    this.perDayEndTime = season.PerDayEndTime;
    this.restingEndTime = season.RestignEndTime;
    this.setSelfArenaRankData(season.SelfArenaRankInfo, season.DailyRank);
    this.topArenaRankDatas = season.TopArenaRankInfos.map(info => new ArenaUserRankData().init(info));
    this.setArenaTargetDatas(season.ArenaTargetInfos);
    this.attackingUnitIDs = season.AttackingUnitIDs;
    this.defensiveUnitIDs = season.DefensiveUnitIDs;
    this.freeAttackTimes = season.FreeAttackTimes;
    this.freeRefreshTimes = season.FreeRefreshTimes;
    this.isPlayToday = season.IsPlayToday;
    if (season.LastSeasonResultInfo) this.lastSeasonResultData = new ArenaSeasonResultData(season.LastSeasonResultInfo);
  }

  setSelfArenaRankData(info: pb.ArenaUserRankInfo | null, dailyRank = 0): void {
    if (!info) return;
    this.selfArenaRankData ??= new ArenaUserRankData();
    this.selfArenaRankData.init(info).dailyRank = dailyRank;
  }

  /** Sets the opponents on offer. Returns false if there are none. */
  setArenaTargetDatas(infos: readonly pb.ArenaTargetInfo[]): boolean {
    this.arenaTargetDatas = infos.map(info => new ArenaTargetData(info));
    return infos.length > 0;
  }

  getRefreshTargetCost(): pb.Cost {
    return new pb.Cost({ PropID: PROP_ID_GEM, Value: ConfigModule.getConfigObj('ArenaNormalConst')?.RefreshTargetGen });
  }
  /** The id of the coupon that pays for an attack. */
  getAttackSinglePayPropId(): number {
    return PROP_ID_NORMAL_ARENA_ATTACK_COUPON;
  }
  getAttackSinglePayPropCount(): number {
    return 1;
  }
  /** The price of an attack in gems, for a player without a coupon. */
  getAttackTargetGem(): number {
    return ConfigModule.getConfigObj('ArenaNormalConst')?.AttackTargetGen ?? 0;
  }
  /** The price of an attack that isn't free: a coupon while the player has one, else gems. */
  getAttackCost(countOf: (propID: number) => number): pb.Cost {
    const coupon = new pb.Cost({ PropID: this.getAttackSinglePayPropId(), Value: this.getAttackSinglePayPropCount() });
    return countOf(coupon.PropID) >= coupon.Value ? coupon : new pb.Cost({ PropID: PROP_ID_GEM, Value: this.getAttackTargetGem() });
  }

  isResetIng(showToast = true): boolean {
    return this.isRestingBetween(this.restingEndTime, this.perDayEndTime, showToast && languages.arena_reset_tip);
  }
}
