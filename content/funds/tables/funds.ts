/*
 * Derives the fund tables from the list in funds. Each fund is first split into rounds, and these
 * feed the level rows, the purchase links and the PurchaseList entries, so all three agree on
 * round and purchase id.
 */
import { entrances } from '#content/activities/entrances';
import { placeOfMember } from '#content/festivals/places';
import { gems, item } from '#content/items/loots';
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, table } from '#content/table';
import { type FundPlan, funds, levelParams, roundNumber } from '../funds';

const GEMS_PER_YUAN = 10;

/** Every third level pays double. */
const weightOf = (at: number): number => (at % 3 === 2 ? 2 : 1);
/**
 * Rounded to tens. For 68 yuan, level 1 gives 270 gems and level 3, with double weight, 820.
 */
const gemsAt = ({ yuan }: FundPlan, at: number): number => Math.round((yuan * (4 + at) * weightOf(at)) / 10) * 10;
/** What the paid gems of a round are worth, in per cent of the price. */
function benefitOf(fund: FundPlan): number {
  // The first round stands for all, since gems depend on the level's position and a fund's rounds
  // are equally long.
  const sum = fund.rounds[0].reduce((all, _, at) => all + gemsAt(fund, at), 0);
  return Math.floor(sum / (fund.yuan * GEMS_PER_YUAN)) * 100;
}

/**
 * Ids follow the order of funds: the second fund's rounds get 2011 and 2012. A fund inserted
 * before others would shift their ids.
 */
const rounds = funds.flatMap((fund, at) =>
  fund.rounds.map((levels, index) => ({
    fund,
    levels,
    ActivityID: fund.type,
    Round: roundNumber(fund, index),
    PurchaseID: 2001 + at * 10 + index,
  })),
);

const levelRows = rounds.flatMap(({ fund, levels, ActivityID, Round }) =>
  levels.map((count, at) => {
    // The amount grows by one share every three levels: with 2000 coins as the base, level 1 gives
    // 2000 free and level 5 gives 4000.
    const prize = (times: number) => item(fund.prize[0], fund.prize[1] * times * (1 + Math.floor(at / 3)));
    return {
      ActivityID,
      Round,
      Level: at + 1,
      LevelParams: levelParams(fund, count),
      FreeRewards: [at % 2 ? gems(20 + 10 * at) : prize(1)],
      PayRewards: [gems(gemsAt(fund, at)), prize(3 * weightOf(at))],
    };
  }),
);

export default [
  table('UniversalFund', levelRows, { refs: itemsIn('FreeRewards', 'PayRewards') }),
  table(
    'UniversalFundInfo',
    funds.map((fund, at) => ({ ActivityType: fund.type, ShortCut: fund.key, benefit: benefitOf(fund), order: at + 1 })),
    { unique: 'ActivityType' },
  ),
  table(
    'UniversalFundPurchase',
    rounds.map(({ ActivityID, Round, PurchaseID }) => ({ ActivityID, Round, PurchaseID })),
    { refs: { PurchaseID: 'PurchaseList.PurchaseID' } },
  ),
  moreRows(
    'PurchaseList',
    rounds.map(({ fund, PurchaseID }) => purchase(PurchaseID, fund.yuan, `fund_${fund.type}`)),
  ),
  // Players reach them through the fund centre or their event.
  entrances(...funds.map(({ type }) => [type, placeOfMember(type)] as const)),
];
