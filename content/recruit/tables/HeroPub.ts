/*
 * Builds the tables of both recruiting pools, the permanent one and the rate-up one, from the bets
 * here and the numbers in pools.ts. The two share the bets but charge differently: coins or a
 * ticket in the permanent pool, rate-up tickets in the other. The rate-up tables are tied together
 * by `ActivityID`, and bets find their prices through `costID`.
 */
import { entrances } from '#content/activities/entrances';
import { coinForRecruit } from '#content/formulas';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { odds, rateUp } from '../pools';

const { PROP_ID, HERO_PUB_UP_POINT_TYPE: PointType } = pb;
const { ActivityID } = rateUp;

/** Each bet, with the team level that unlocks it. */
const bets = [
  [1, 1],
  [2, 8],
  [5, 15],
];
/** The three cards of a board. Each costs more than the one before, since its hero is more certain. */
const places = [0, 1, 2];
/**
 * Bet 5 at place 2 gives 53. Bets and costs both call this, so their ids agree; with at most ten
 * places no two bets can share one.
 */
const costID = (bet: number, place: number): number => 10 * bet + place + 1;
const points = (Value: number) => item(PROP_ID.PROP_ID_HERO_PUB_UP_POINT, Value);

/**
 * The rate-up pool charges the bet times the card's position, so the third card at bet 5 costs 15
 * tickets. Its `OpenLevel` is one below the level in `bets`, 7 for bet 2. Points rise with quality
 * from 5 to 25, and each featured hero has a row of 50.
 */
export default [
  // New cards come every `TimeFreshInterval` seconds. `FiveMinDiamond` is the price in gems for skipping five minutes of the wait.
  table('HeroPubConst', [
    { TimeFreshInterval: 1800, FiveMinDiamond: 5, HighQualityHeroGiveUpLevel: 20, SkipAnimClickNum: 5, RoundAutoRecruitMaxNum: 30 },
  ]),
  table(
    'HeroPubBet',
    bets.map(([Bet, ShowLevel]) => ({
      Bet,
      ShowLevel,
      Cost: [
        item(PROP_ID.PROP_ID_COIN, Bet * coinForRecruit),
        item(PROP_ID.PROP_ID_COIN, Bet * coinForRecruit * 1.5),
        item(goods.pubTicket.id, Bet),
      ],
    })),
    { unique: 'Bet', refs: itemsIn('Cost') },
  ),

  table(
    'HeroPubUpBet',
    bets.map(([Bet, level]) => ({ ActivityID, Bet, OpenLevel: level - 1, CostID: places.map(place => costID(Bet, place)), IsEnable: 1 })),
    { refs: { CostID: 'HeroPubUpCost.CostID' } },
  ),
  table(
    'HeroPubUpCost',
    bets.flatMap(([bet]) =>
      places.map(place => ({
        CostID: costID(bet, place),
        Costs: [{ Round: { Min: 1, Max: 1_000_000 }, Cost: item(PROP_ID.PROP_ID_HERO_PUB_UP_TICKET, bet * (place + 1)) }],
      })),
    ),
    { unique: 'CostID' },
  ),
  table('HeroPubUpPoint', [
    ...Object.keys(odds).map(quality => ({
      ActivityID,
      PointType: PointType.HERO_PUB_UP_POINT_TYPE_QUALITY,
      TypeValue: Number(quality),
      Loot: points(5 * (Number(quality) - 1)),
    })),
    ...rateUp.heroes.map(({ id }) => ({
      ActivityID,
      PointType: PointType.HERO_PUB_UP_POINT_TYPE_HERO_ID,
      TypeValue: id,
      Loot: points(50),
    })),
  ]),
  table('HeroPubUpBonus', [
    {
      ActivityID,
      Index: 1,
      PointNum: rateUp.betsForSureHero,
      BonusType: pb.HERO_PUB_BONUS_TYPE.HERO_PUB_BONUS_TYPE_NORMAL,
      BonusItems: rateUp.heroes.map(({ id }) => ({ HeroID: id })),
    },
  ]),
  table('HeroPubUpRefresh', [{ ActivityID, FiveMinDiamond: 10 }]),
  entrances([pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP, 'INIT']),
];
