import { UnitConfigManager } from '#battle/units/core/UnitConfigManager';
import { BaseData } from '#framework/base/BaseData';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { formatTime_hour } from '#framework/text/utilityTexts';
import { fightersOf } from '#modes/core/fightersOf';
import type { UserData } from '#player/UserData';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { BaseRankRewardData, type TierRow } from '../rewards/BaseRankRewardData';
import { ArenaBattleData } from './ArenaBattleData';
import type { ArenaSeasonResultData, BaseArenaUserRankData } from './records';

export interface Opponent {
  readonly userData: UserData;
  readonly rankPoint: number;
  readonly power: number;
}

const tiersOf = (rows: readonly TierRow[] = []): BaseRankRewardData[] => rows.map(row => new BaseRankRewardData(row));

/** The season of one arena, with the player's standing. Replies update the record in place. */
export abstract class BaseArenaData extends BaseData {
  seasonID = 0;
  abstract readonly arenaType: pb.ARENA_TYPE;
  abstract selfArenaRankData: BaseArenaUserRankData | undefined;
  abstract lastSeasonResultData: ArenaSeasonResultData | undefined;
  attackingUnitIDs: readonly number[] = [];
  defensiveUnitIDs: readonly number[] = [];
  /** Free attacks that are left. */
  freeAttackTimes = 0;
  protected isPlayToday = false;
  /** The round that selects the season's rewards. Only the peak arena has rounds. */
  protected currentSeasonRound = 0;
  readonly currentArenaBattleData = new ArenaBattleData();
  private perDayRewards: readonly BaseRankRewardData[] | undefined;
  private seasonRewards: readonly BaseRankRewardData[] | undefined;

  /** Whether the daily rest is on. With `showToast`, a toast then says how long it still lasts. */
  abstract isResetIng(showToast?: boolean): boolean;

  /** 0 if the player isn't ranked. */
  get selfRank(): number {
    return this.selfArenaRankData?.rankIndex ?? 0;
  }
  get isPeak(): boolean {
    return this.arenaType === pb.ARENA_TYPE.ARENA_TYPE_PEAK;
  }
  /** Whether the player's own daily reward is shown. This needs a fight today, except in the peak arena. */
  getIsPlayToday(): boolean {
    return this.isPlayToday;
  }

  getPerDayRewards(): readonly BaseRankRewardData[] {
    return (this.perDayRewards ??= tiersOf(ConfigModule.getConfigAry(this.isPeak ? 'PeakArenaPerDayReward' : 'ArenaDayRewward')));
  }
  getSeasonRewards(): readonly BaseRankRewardData[] {
    return (this.seasonRewards ??= tiersOf(
      this.isPeak
        ? ConfigModule.getConfigAry('PeakArenaSeasonReward')?.filter(row => row.SeasonRewardRoundID === this.currentSeasonRound)
        : ConfigModule.getConfigAry('ArenaSeasonReward'),
    ));
  }

  initBattle(opponent: Opponent, totalTime: number, heroes: readonly pb.RichHeroInfo[]): void {
    const battle = this.currentArenaBattleData;
    battle.init(this.arenaType, totalTime, this.selfArenaRankData?.power ?? 0);
    battle.currentTargetUserData = opponent.userData;
    battle.currentTargetRankPoint = opponent.rankPoint;
    battle.currentTargetPower = opponent.power;
    battle.currentTargetHeroDatas = fightersOf(heroes);
    battle.absentHeroIDs = heroes
      .map(({ BriefHeroInfo }) => BriefHeroInfo?.UnitID ?? 0)
      .filter(id => id && !UnitConfigManager.Instance.getHeroConfig(id));
  }

  /** Whether the current time is between `start` and `end`. If so, shows `toast` with the time left. */
  protected isRestingBetween(start: number, end: number, toast: string | false): boolean {
    const now = GameTime.getGameTime();
    const rests = start < now && now < end;
    if (rests && toast) tell(toast, formatTime_hour(end - now));
    return rests;
  }
}
