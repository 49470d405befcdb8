/** Records for the rows of the rate-up pools' tables. */
import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import { costInRound } from './prices';

type PointRow = ConfigRow<'HeroPubUpPoint'>;
export type RatedHero = { readonly UnitID: number; readonly Quality: number };

abstract class RowData<Row> extends BaseData {
  protected readonly row: Row;

  constructor(row: Row) {
    super();
    this.row = row;
  }
}

export class HeroPubUpCostConfigData extends RowData<ConfigRow<'HeroPubUpCost'>> {
  getCostID(): number {
    return this.row.CostID;
  }
  getPropConsume(round: number): pb.Cost | null {
    return costInRound(this.row.Costs, round) ?? null;
  }
}

export class HeroPubUpBetConfigData extends BaseData {
  readonly Bet: number;
  /** The team has to be above this level to use the bet. */
  readonly OpenLevel: number;
  /** The costs, indexed by the number of cards that have been drawn. */
  private readonly costs: readonly (HeroPubUpCostConfigData | undefined)[];

  constructor({ Bet, OpenLevel, CostID }: ConfigRow<'HeroPubUpBet'>, costOf: (id: number) => HeroPubUpCostConfigData | undefined) {
    super();
    this.Bet = Bet;
    this.OpenLevel = OpenLevel;
    this.costs = CostID.map(costOf);
  }
  getConsumeData(recruited: number, round: number): pb.Cost | null {
    return this.costs.at(recruited)?.getPropConsume(round) ?? null;
  }
}

export class HeroPubUpBonusConfigData extends RowData<ConfigRow<'HeroPubUpBonus'>> {
  get Index(): number {
    return this.row.Index;
  }
  getBonusHeroItems(): readonly pb.HeroPubUpBonusItem[] {
    return this.row.BonusItems;
  }
}

/** The points of the cards in an activity. */
export class HeroPubUpPointActivityData extends BaseData {
  private readonly byHero = new Map<number, PointRow>();
  private readonly byQuality = new Map<number, PointRow>();

  addConfig(row: PointRow): void {
    if (row.PointType === pb.HERO_PUB_UP_POINT_TYPE.HERO_PUB_UP_POINT_TYPE_HERO_ID) this.byHero.set(row.TypeValue, row);
    if (row.PointType === pb.HERO_PUB_UP_POINT_TYPE.HERO_PUB_UP_POINT_TYPE_QUALITY) this.byQuality.set(row.TypeValue, row);
  }
  /** The row for this hero or, if there is none, the row for the hero's quality. */
  getConfig({ UnitID, Quality }: RatedHero): PointRow | undefined {
    return this.byHero.get(UnitID) ?? this.byQuality.get(Quality);
  }
}
