/*
 * Produces the tables for the six lotteries: their entrances, ticket exchange, boards, prizes and
 * costs. Activity types and tickets come from `lotteries`, and the box boards from `boxFloors`, so
 * these tables follow changes made there. Row positions often become ids such as floor, round or
 * wheel slot, which makes the order of the lists part of the data.
 */
import { entrances } from '#content/activities/entrances';
import { placeOfMember } from '#content/festivals/places';
import {
  awakeStones,
  clips,
  coins,
  dust,
  gems,
  heroChests,
  luckyStones,
  ore,
  redOre,
  refineStones,
  starStones,
  supplyChests,
  tickets,
} from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { boxFloors } from '../boxes';
import { lotteries, type Prize, ticketsOf } from '../prizes';

const { MAGIC_EGG_RED, MAGIC_EGG_ORANGE, MAGIC_EGG_BLUE } = pb.MAGIC_EGG_QUALITY;
const { forest, wishes, capsules, turntable, tower } = lotteries;

/**
 * Runs `rowsOf` on each floor and stamps its rows with the floor number, counted from 1. A floor
 * may give several rows: the first has twelve places, one of them for the key, so its boxes make
 * eleven rows.
 */
const byFloor = <R>(rowsOf: (floor: (typeof boxFloors)[number]) => R[]) =>
  boxFloors.flatMap((floor, i) => rowsOf(floor).map(row => ({ Floor: i + 1, ...row })));

/** The rounds of a day. `LuckyIndex` is the wheel slot (from 1) of the prize `lucky`. The round's best player gets `grand`. */
const wishRounds = [
  { StartTime: '00:00:00', EndTime: '07:59:59', LuckyIndex: 1, lucky: heroChests(1), grand: clips(heroes.stormSage, 20) },
  { StartTime: '08:00:00', EndTime: '15:59:59', LuckyIndex: 3, lucky: gems(520), grand: clips(heroes.moonGoddess, 20) },
  { StartTime: '16:00:00', EndTime: '23:59:59', LuckyIndex: 6, lucky: luckyStones(5), grand: clips(heroes.dragonKing, 20) },
];
/**
 * The seven prizes that the rounds share. Each round's lucky prize is inserted among them, which
 * makes eight wheel slots.
 */
const wishPrizes = [coins(5200), tickets(1), redOre(52), starStones(7), gems(52), refineStones(20), awakeStones(2)];

/**
 * The tower's rows for a range of rounds, one for each floor from the bottom up. `top` is the loot of the last. The player takes
 * `RewardCount` of a floor's loots. A play for `ProtectPlayCosts` never moves the player down.
 */
function towerRows(Min: number, Max: number, top: Prize[]) {
  // A floor's position is its number, here counted from 0. The number of loots matters too,
  // because floors with fewer than four let the player take one and the others two.
  const floors = [
    [coins(2000), ore(60)],
    [coins(4000), dust(20), redOre(40)],
    [gems(60), refineStones(20), starStones(6)],
    [tickets(2), coins(10_000), supplyChests(2)],
    [gems(150), starStones(12), awakeStones(3), redOre(120)],
    [tickets(3), refineStones(60), awakeStones(5), coins(20_000)],
    [gems(300), luckyStones(2), starStones(25), tickets(4)],
    [heroChests(1), luckyStones(4), awakeStones(10), tickets(6)],
    top,
  ];
  // Floors 0 to 2 cost one ticket for a protected play, and from there the price rises by one per
  // floor: floor 3 costs 2 and floor 8 costs 7. Free plays are possible on floors 1 to 5, so
  // neither at the bottom nor near the top.
  return floors.map((Loots, Floor) => ({
    ActivityID: tower.type,
    RoundRange: { Min, Max },
    Floor,
    Loots,
    ProtectPlayCosts: ticketsOf(tower, Math.max(1, Floor - 1)),
    RewardCount: Loots.length < 4 ? 1 : 2,
    CanFreePlay: Floor > 0 && Floor < 6,
  }));
}

/**
 * In the box preview, `Set` removes repeats by identity. This works because `floor` puts the same
 * prize objects into the boxes again and again: floor 1 shows its key prize and five kinds, not
 * eleven boxes. In the wish wheel, `toSpliced` copies the list, so one round's lucky prize doesn't
 * leak into the next. With `LuckyIndex` 3 the lucky prize takes slot 3 and `redOre` moves to slot
 * 4. The two tower ranges meet at rounds 1 and 2 without overlapping.
 */
export default [
  entrances(...Object.values(lotteries).map(({ type }) => [type, placeOfMember(type)] as const)),
  table(
    'PackQuickExchange',
    [forest, wishes, turntable].map(game => ({ ActivityID: game.type, AvailableNum: 50, Loots: ticketsOf(game, 1), Costs: [gems(100)] })),
    { unique: 'ActivityID', refs: itemsIn('Loots', 'Costs') },
  ),

  table(
    'DragonBoatLotteryBoxReward',
    byFloor(({ boxes }) => boxes.map(box => ({ Rewards: [box] }))),
    { refs: itemsIn('Rewards') },
  ),
  table(
    'DragonBoatLotteryFloor',
    byFloor(({ key }) => [{ KeyRewards: [key] }]),
    { refs: itemsIn('KeyRewards') },
  ),
  table(
    'DragonBoatLotteryPreview',
    byFloor(({ key, boxes }) => [{ Rewards: [key, ...new Set(boxes)] }]),
  ),

  table(
    'QiXiWishLotteryRound',
    wishRounds.map(({ lucky, grand, ...row }, i) => ({
      ...row,
      ActivityID: wishes.type,
      Round: i + 1,
      Costs: ticketsOf(wishes, 1),
      Loots: [grand],
    })),
    { refs: itemsIn('Loots') },
  ),
  table(
    'QiXiWishLottery',
    wishRounds.flatMap(({ LuckyIndex, lucky }, i) =>
      wishPrizes
        .toSpliced(LuckyIndex - 1, 0, lucky)
        .map((loot, slot) => ({ ActivityID: wishes.type, Round: i + 1, WheelIndex: slot + 1, Loots: [loot] })),
    ),
    { refs: itemsIn('Loots') },
  ),

  // A player without tickets is offered the pack `PackageIndex`. All capsules can be opened at once from `TenHitVIPLevel` on.
  table('MagicCapsule', [
    { ActivityID: capsules.type, RefreshCount: 6, PackageIndex: 2, ResetRefreshCostLoot: gems(50), TenHitVIPLevel: 0 },
  ]),
  table(
    'MagicCapsuleCost',
    [1, 1, 2, 2, 3, 3].map(count => ({ Loots: ticketsOf(capsules, count) })),
  ),
  table(
    'MagicCapsuleReward',
    [
      { Quality: MAGIC_EGG_RED, Loots: [clips(heroes.stormSage, 10), heroChests(2), gems(800), luckyStones(8)] },
      { Quality: MAGIC_EGG_ORANGE, Loots: [tickets(3), gems(200), awakeStones(6), starStones(20), supplyChests(3)] },
      { Quality: MAGIC_EGG_BLUE, Loots: [coins(8000), ore(200), redOre(80), dust(40), refineStones(40), tickets(1), gems(60)] },
    ].map(row => ({ ActivityID: capsules.type, ...row })),
    { refs: itemsIn('Loots') },
  ),

  table(
    'LuckyTurntableCost',
    [1, 2, 3].map(count => ({ Loots: ticketsOf(turntable, count) })),
  ),

  table(
    'CrazyLottery',
    [
      ...towerRows(1, 1, [clips(heroes.dragonKing, 10), gems(1000), heroChests(2), tickets(10)]),
      ...towerRows(2, 9999, [clips(heroes.berserker, 10), gems(800), luckyStones(8), tickets(10)]),
    ],
    { refs: itemsIn('Loots') },
  ),
];
