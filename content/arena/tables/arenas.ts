import { clipOf, goods } from '#content/items/items';
import { amount } from '#content/shop/goods';
import { itemsIn, table } from '#content/table';
import { modeMaps } from '#content/world';
import { pb } from '#protocol/pb';
import { defenderPlaces, peakPrizes, shortlist } from '../arenas';

const { PROP_ID: P, ARENA_TYPE: Type } = pb;
const checks = { refs: itemsIn('Loots') } as const;

const lastRanks = [1, 2, 3, 10, 20, 50, 100, 200];

/** The rewards of an arena's ranks. `best` is the winner's reward. Each lower tier gets three quarters of the one above. */
function tiers(ArenaType: pb.ARENA_TYPE, best: readonly (readonly [propID: number, count: number])[]) {
  return lastRanks.map((Max, i) => {
    const share = (count: number): number => (count < 100 ? Math.floor(count * 0.75 ** i) : 10 * Math.round((count / 10) * 0.75 ** i));
    const Loots = best.map(([id, count]) => amount(id, share(count))).filter(({ Value }) => Value > 0);
    return { ArenaType, RankRange: { Min: (lastRanks[i - 1] ?? 0) + 1, Max }, Loots };
  });
}

const places = defenderPlaces.map((_, i) => ({ MapID: modeMaps.arena.id, AreaPointID: i + 1, PosIndex: i + 1 }));

export default [
  // Prices in gems.
  table('ArenaNormalConst', [{ RefreshTargetGen: 10, AttackTargetGen: 30 }]),
  table('ArenaEnemyHeroUnit', places),
  table(
    'ArenaDayRewward',
    tiers(Type.ARENA_TYPE_NORMAL, [
      [P.PROP_ID_GEM, 150],
      [P.PROP_ID_Reputation, 300],
      [P.PROP_ID_COIN, 3000],
    ]),
    checks,
  ),
  table(
    'ArenaSeasonReward',
    tiers(Type.ARENA_TYPE_NORMAL, [
      [P.PROP_ID_GEM, 1000],
      [P.PROP_ID_Reputation, 1500],
      [P.PROP_ID_PRESTIGE, 500],
      [P.PROP_ID_BLESSING_STONE, 20],
    ]),
    checks,
  ),
  table('PeakArenaConst', [
    {
      ShortlistedPoint: shortlist.points,
      ShortlistedRank: shortlist.rank,
      // Rivals on offer: above the player, below, and the last attackers.
      TargetHigherCount: 5,
      TargetLowerCount: 2,
      RevengeTargetCount: 2,
      // The most attacks that are reported at once.
      BeAttackedTipNum: 2,
      // Fights that can be bought per day.
      BuyCostMaxNum: 10,
      // Seconds before the settlement in which a fight first asks for a confirmation.
      SettleTimeDelta: 300,
    },
  ]),
  table(
    'PeakArenaBuyCost',
    [
      [1, 2, 50],
      [3, 5, 100],
      [6, 10, 200],
    ].map(([Min, Max, gems]) => ({ BuyTimesRange: { Min, Max }, Costs: [amount(P.PROP_ID_GEM, gems)] })),
  ),
  table('PeakArenaEnemyHeroUnit', places),
  table(
    'PeakArenaPerDayReward',
    tiers(Type.ARENA_TYPE_PEAK, [
      [P.PROP_ID_GEM, 200],
      [goods.peakMedal.id, 300],
      [P.PROP_ID_PEAK_ARENA_ATTACK_COUPON, 5],
    ]),
    checks,
  ),
  table(
    'PeakArenaSeasonReward',
    peakPrizes.flatMap((hero, i) =>
      tiers(Type.ARENA_TYPE_PEAK, [
        [goods.peakLaurel.id, 5],
        [clipOf(hero), 20],
        [P.PROP_ID_GEM, 3000],
        [goods.peakMedal.id, 3000],
      ]).map(tier => ({
        ...tier,
        SeasonRewardRoundID: i + 1,
      })),
    ),
    checks,
  ),
];
