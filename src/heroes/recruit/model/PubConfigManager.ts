/*
 * Turns the recruitment config tables into lookups for bets, prices, bonuses and refreshes. The
 * permanent pool reads two fields that init fills, so before init its lookups see an empty table
 * and zero defaults. Rate-up lookups instead go through one bundle of rows per activity, built
 * from the config tables when needed. Bets in such a bundle reach their costs through a callback
 * into the manager, whose cost map serves all activities.
 */
import { Singleton } from '#framework/base/Singleton';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { Logger } from '#framework/log/Logger';
import { entryOf } from '#map/lists';
import type { pb } from '#protocol/pb';
import { costAt, refreshPrice } from './prices';
import {
  HeroPubUpBetConfigData,
  HeroPubUpBonusConfigData,
  HeroPubUpCostConfigData,
  HeroPubUpPointActivityData,
  type RatedHero,
} from './rateUpRecords';

const logger = new Logger('PubConfigManager');

/** Collects the rows of one rate-up activity. */
function rateUpTablesOf(activityID: number, tables: PubConfigManager) {
  // A table that is null or undefined counts as empty, so an activity without rows gets empty
  // lists.
  const own = <Row extends { ActivityID: number }>(rows: readonly Row[] | null | undefined) =>
    rows?.filter(({ ActivityID }) => ActivityID === activityID) ?? [];
  const points = new HeroPubUpPointActivityData();
  for (const row of own(ConfigModule.getConfigAry('HeroPubUpPoint'))) points.addConfig(row);
  // Bets stay in table order. If several refresh rows match the activity, the last one wins.
  return {
    bets: own(ConfigModule.getConfigAry('HeroPubUpBet'))
      .filter(({ IsEnable }) => IsEnable === 1)
      .map(row => new HeroPubUpBetConfigData(row, id => tables.getHeroPubUpCostData(id))),
    bonuses: own(ConfigModule.getConfigAry('HeroPubUpBonus')).map(row => new HeroPubUpBonusConfigData(row)),
    refresh: own(ConfigModule.getConfigAry('HeroPubUpRefresh')).at(-1),
    points,
  };
}

/** The recruitment tables. The rows of a rate-up pool are collected on first use. */
export class PubConfigManager extends Singleton<PubConfigManager>() {
  pubBet: readonly ConfigRow<'HeroPubBet'>[] = [];
  pubConst: ConfigRow<'HeroPubConst'> | undefined;
  private readonly activities = new Map<number, ReturnType<typeof rateUpTablesOf>>();
  /**
   * Stays undefined until the first cost lookup. Calling init again doesn't rebuild it.
   */
  private costs: ReadonlyMap<number, HeroPubUpCostConfigData> | undefined;

  init(): void {
    this.pubBet = ConfigModule.getConfigAry('HeroPubBet') ?? [];
    this.pubConst = ConfigModule.getConfigObj('HeroPubConst') ?? undefined;
  }

  // --- the permanent pool

  /** Milliseconds after which a board is replaced. */
  getFreshInterval(): number {
    return 1000 * (this.pubConst?.TimeFreshInterval ?? 0);
  }
  /** The price of the next recruit, after `recruited` cards have been drawn. */
  getCostTypeByBet(bet: number, recruited: number): pb.Cost | undefined {
    const row = this.pubBet.find(({ Bet }) => Bet === bet);
    // An unknown bet falls back to the first cost of the first row, whatever `recruited` is. With
    // an empty table the result is undefined.
    return row ? costAt(row.Cost, recruited) : this.pubBet[0]?.Cost[0];
  }
  getShowBetByLevel(teamLevel: number): ConfigRow<'HeroPubBet'>[] {
    // The level is inclusive: a row with ShowLevel 5 appears at level 5. Table order is kept, and
    // HeroPubConsumeData takes the first row as the lowest bet and the last as the highest, so the
    // rows must ascend.
    return this.pubBet.filter(({ ShowLevel }) => ShowLevel <= teamLevel);
  }
  getFreshCost(secondsLeft: number, perFiveMinutes = this.pubConst?.FiveMinDiamond ?? 0): number {
    return refreshPrice(secondsLeft, perFiveMinutes);
  }

  // --- rate-up pools

  private of(activityID: number) {
    return entryOf(this.activities, activityID, () => rateUpTablesOf(activityID, this));
  }
  getHeroPubUpBetCfgDataList(activityID: number): readonly HeroPubUpBetConfigData[] {
    return this.of(activityID).bets;
  }
  getHeroPubUpCostData(costID: number): HeroPubUpCostConfigData | undefined {
    // Even an absent table yields a map, an empty one, which `??=` then keeps for later calls.
    this.costs ??= new Map(ConfigModule.getConfigAry('HeroPubUpCost')?.map(row => [row.CostID, new HeroPubUpCostConfigData(row)]));
    return this.costs.get(costID);
  }
  getHeroPubUpPointByParams(activityID: number, hero: RatedHero): ConfigRow<'HeroPubUpPoint'> | undefined {
    // This only logs; the lookup still runs.
    if (!ConfigModule.getConfigAry('HeroPubUpPoint')?.length) logger.error('attemp find HeroPubUpPoint config is FAIL !');
    return this.of(activityID).points.getConfig(hero);
  }
  getHeroPubUpBonusData(activityID: number, index: number): HeroPubUpBonusConfigData | undefined {
    return this.of(activityID).bonuses.find(({ Index }) => Index === index);
  }
  getHeroPubUpRefresh(activityID: number): ConfigRow<'HeroPubUpRefresh'> | undefined {
    return this.of(activityID).refresh;
  }
}
