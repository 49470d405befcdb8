import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { entryOf } from '#map/core/lists';
import { pb } from '#protocol/pb';
import { costAt, costInRound, refreshPrice } from './prices';

const { HERO_PUB_UP_POINT_TYPE_HERO_ID: BY_HERO, HERO_PUB_UP_POINT_TYPE_QUALITY: BY_QUALITY } = pb.HERO_PUB_UP_POINT_TYPE;
const logger = new Logger('PubConfigManager');

export type UpBetRow = ConfigRow<'HeroPubUpBet'>;

/** The rows of one rate-up activity. */
function indexOf(activityID: number) {
  const own = <Row extends { ActivityID: number }>(rows: readonly Row[] | null | undefined) =>
    rows?.filter(({ ActivityID }) => ActivityID === activityID) ?? [];
  const points = (type: pb.HERO_PUB_UP_POINT_TYPE) =>
    new Map(own(ConfigModule.getConfigAry('HeroPubUpPoint')).flatMap(row => (row.PointType === type ? [[row.TypeValue, row]] : [])));
  return {
    bets: own(ConfigModule.getConfigAry('HeroPubUpBet')).filter(({ IsEnable }) => IsEnable === 1),
    bonuses: own(ConfigModule.getConfigAry('HeroPubUpBonus')),
    refresh: own(ConfigModule.getConfigAry('HeroPubUpRefresh')).at(-1),
    pointsByHero: points(BY_HERO),
    pointsByQuality: points(BY_QUALITY),
  };
}

/** The tables of recruiting. Those of a rate-up pool are scanned once, when it is first shown. */
export class PubConfigManager extends Singleton<PubConfigManager>() {
  pubBet: readonly ConfigRow<'HeroPubBet'>[] = [];
  pubConst: ConfigRow<'HeroPubConst'> | undefined;
  private readonly activities = new Map<number, ReturnType<typeof indexOf>>();
  private costs: ReadonlyMap<number, ConfigRow<'HeroPubUpCost'>> | undefined;

  init(): void {
    this.pubBet = ConfigModule.getConfigAry('HeroPubBet') ?? [];
    this.pubConst = ConfigModule.getConfigObj('HeroPubConst') ?? undefined;
  }

  // --- the permanent pool

  /** Milliseconds that a board stays. */
  getFreshInterval(): number {
    return 1000 * (this.pubConst?.TimeFreshInterval ?? 0);
  }
  getCostTypeByBet(bet: number, recruited: number): pb.Cost | undefined {
    const row = this.pubBet.find(({ Bet }) => Bet === bet);
    return row ? costAt(row.Cost, recruited) : this.pubBet[0]?.Cost[0];
  }
  getShowBetByLevel(teamLevel: number): ConfigRow<'HeroPubBet'>[] {
    return this.pubBet.filter(({ ShowLevel }) => ShowLevel <= teamLevel);
  }
  getFreshCost(secondsLeft: number, perFiveMinutes = this.pubConst?.FiveMinDiamond ?? 0): number {
    return refreshPrice(secondsLeft, perFiveMinutes);
  }

  // --- rate-up pools

  private of(activityID: number) {
    return entryOf(this.activities, activityID, () => indexOf(activityID));
  }
  getHeroPubUpBetCfgDataList(activityID: number): readonly UpBetRow[] {
    return this.of(activityID).bets;
  }
  getHeroPubUpCostData(costID: number): ConfigRow<'HeroPubUpCost'> | undefined {
    this.costs ??= new Map(ConfigModule.getConfigAry('HeroPubUpCost')?.map(row => [row.CostID, row]));
    return this.costs.get(costID);
  }
  getHeroPubUpCost({ CostID }: UpBetRow, recruited: number, round: number): pb.Cost | null | undefined {
    return costInRound(this.getHeroPubUpCostData(CostID[recruited] ?? 0)?.Costs ?? [], round);
  }
  /** The hero's own row, else that of his quality. */
  getHeroPubUpPointByParams(activityID: number, hero: { UnitID: number; Quality: number }): ConfigRow<'HeroPubUpPoint'> | undefined {
    if (!ConfigModule.getConfigAry('HeroPubUpPoint')?.length) logger.error('attemp find HeroPubUpPoint config is FAIL !');
    const { pointsByHero, pointsByQuality } = this.of(activityID);
    return pointsByHero.get(hero.UnitID) ?? pointsByQuality.get(hero.Quality);
  }
  getHeroPubUpBonusData(activityID: number, index: number): ConfigRow<'HeroPubUpBonus'> | undefined {
    return this.of(activityID).bonuses.find(({ Index }) => Index === index);
  }
  getHeroPubUpRefresh(activityID: number): ConfigRow<'HeroPubUpRefresh'> | undefined {
    return this.of(activityID).refresh;
  }
}
