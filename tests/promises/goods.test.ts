/*
 * Compares what the game tells the player about items with the tables that hand them out, sell
 * them or take them. The tests start no game: they read the rows, gather item IDs and amounts from
 * them, and check lists or sums. Two tables of cases drive the checks on where items come from and
 * on whether they have a use. The remaining tests weigh loot against a price in gems, task points
 * against chest thresholds, and VIP bonuses against whole pieces.
 */
import { expect, it } from 'vitest';
import { allFestivals } from '#activities/collection/festivals';
import { nestLevels, nestRules } from '#content/dragonNest/levels';
import { couponOf, dailyStages, lootsOf, topFloor } from '#content/dungeons/towers';
import { refineLevel } from '#content/equipment/refining';
import { gathering } from '#content/formulas';
import { elementTracks } from '#content/growth/awakening';
import { summonLevels } from '#content/growth/daemons';
import { titanBuffs, titanLevels } from '#content/guildBoss/levels';
import { upTo } from '#content/heroes/growth';
import { chestContents } from '#content/items/chests';
import { goods, items } from '#content/items/items';
import { potions } from '#content/items/potions';
import { vipExp, vipPrivileges } from '#content/shop/vip';
import { bountyBoard, holidayBoards } from '#content/signin/boards';
import { pb } from '#protocol/pb';
import { CENTS_PER_PURPLE_GEM } from '../../peer/rules/purchases';
import { row, rows } from '../../peer/tables';
import { numbersIn, tablesBut } from './tables';

const { PROP_ID: P, PROP_TYPE: T, TASK_TYPE } = pb;
const towers = [0, ...upTo(7)];
const floorsOf = (tower: number) => upTo(topFloor).map(floor => lootsOf(tower, floor));

// Each case pairs words from an item's source text with the loot that must contain it. The
// lookbehinds keep similar names apart: 试炼之塔 is no match for the element towers, and 巅峰竞技场 none
// for the plain arena. An item whose text names several places is tested in each of those cases.
it.each<[string, RegExp, unknown]>([
  ['the daily store', /每日商店/, rows('DailyStore').map(({ Loot }) => Loot)],
  ['the black market', /黑市/, rows('UniversalStore').map(({ Loot }) => Loot)],
  ['the packs', /礼包商店/, [rows('SpecialOfferDayGift'), rows('SpecialOfferWeekGift')]],
  ['the daily tasks', /每日任务/, [rows('DailyTask'), rows('DailyTaskStageBonus')]],
  ['the weekly tasks', /每周任务/, [rows('WeeklyTask'), rows('WeeklyTaskStageBonus')]],
  ['the trial tower', /试炼之塔/, [floorsOf(0), dailyStages]],
  ['the element towers', /(?<!试炼)之塔/, upTo(7).map(floorsOf)],
  ['the dungeons', /副本/, [rows('SummonDungeonList'), rows('ScrollDungeonList')].flat().map(one => [one.CertainLoot, one.RandomLoot])],
  ['the arena', /(?<!巅峰)竞技场/, [rows('ArenaDayRewward'), rows('ArenaSeasonReward')]],
  ['the peak arena', /巅峰竞技场/, [rows('PeakArenaPerDayReward'), rows('PeakArenaSeasonReward')]],
  ['the nest', /龙巢/, nestLevels],
  ['the titan', /公会首领/, [titanLevels, { PropID: P.PROP_ID_GUILD_BOSS_CHALLENGE_SCORE }]],
])('items that are said to come from %s do', (_, words, loots) => {
  // An item without a source text counts as having an empty one, which none of the patterns match.
  const named = items.filter(({ source = '' }) => words.test(source));
  const given = numbersIn(loots, 'PropID');
  // Without this, a pattern that matches no item would let the next check pass on an empty list.
  expect(named).not.toEqual([]);
  // Gathers the names of items that the loot lacks, so that a failure lists them instead of just
  // saying false.
  expect(named.flatMap(({ id, name }) => (given.includes(id) ? [] : name))).toEqual([]);
});

it('the treasure holds 15 times its price in gems, as its page says', () => {
  const [{ PurchaseId: PurchaseID }] = rows('AdventureTreasurePurchase');
  const loots = rows('AdventureTreasure').flatMap(({ PayLoot }) => PayLoot);
  // Only gems count towards the worth. Anything else in the treasure adds 0, so the test asks for
  // 15 times the price in gems alone.
  const worth = loots.reduce((sum, { PropID, Value }) => sum + (PropID === P.PROP_ID_GEM ? Value : 0), 0);
  expect(worth / (row('PurchaseList', { PurchaseID }).PriceInCent / CENTS_PER_PURPLE_GEM)).toBeGreaterThanOrEqual(15);
});

it('a pack for a limited time is worth what its card says, at the prices for gems elsewhere', () => {
  // The price of one piece in gems. A store row that sells 2 pieces for 80 gems at Discount 8
  // gives 80 / 2 / 0.8 = 50, the price before the discount; a Discount of 0 falls back to 1. Rows
  // whose first cost isn't gems are skipped. For an item that occurs repeatedly, the last entry
  // wins, so a store's price replaces that of a summoning ticket.
  const prices = new Map<number, number>([
    [P.PROP_ID_GEM, 1],
    ...summonLevels.map(({ ticket, gems }) => [ticket, gems] as const),
    ...[...rows('DailyStore'), ...rows('UniversalStore')].flatMap(({ Loot: [loot], Cost: [cost], Discount }) =>
      cost?.PropID === P.PROP_ID_GEM ? [[loot.PropID, cost.Value / loot.Value / (Discount / 10 || 1)] as const] : [],
    ),
  ]);
  const packs = rows('LimitPackage').map(({ PurchaseID, Discount, Loots }) => {
    const price = row('PurchaseList', { PurchaseID }).PriceInCent / CENTS_PER_PURPLE_GEM;
    // An item without a known price counts as 0, so the worth is rather too low than too high.
    const worth = Loots.reduce((sum, { PropID, Value }) => sum + Value * (prices.get(PropID) ?? 0), 0);
    // Both are percentages here: a worth of 900 gems at a price of 200 holds 450. Rounding down
    // means that 449.9 doesn't satisfy a claim of 450.
    return { PurchaseID, claims: Discount, holds: Math.floor((worth / price) * 100) };
  });
  expect(packs.filter(({ claims, holds }) => holds < claims)).toEqual([]);
});

/** The items that are paid with, or that the server takes. */
function takenItems(): number[] {
  // In the tables, a PropID counts only inside a field whose name contains Cost or Spend, at any
  // depth below it; otherwise loot would pass as a price. The objects in the next line are prices
  // or hold them, so they are searched whole.
  const prices = [
    ...numbersIn(tablesBut(), 'PropID', /Cost|Spend/),
    ...numbersIn([nestRules.price, titanBuffs, refineLevel(2).Cost], 'PropID'),
    ...Object.values(elementTracks).map(({ stone }) => stone),
    ...towers.map(couponOf),
    ...allFestivals.map(({ ticket }) => ticket),
  ];
  const takenByHandlers = [
    P.PROP_ID_NORMAL_ARENA_ATTACK_COUPON,
    P.PROP_ID_PEAK_ARENA_ATTACK_COUPON,
    P.PROP_ID_EXCLUSIVE_CHEST_COIN,
    P.PROP_ID_HAVOC_TEMPLE_ATTACK_COUPON,
    P.PROP_ID_THREE_KINGDOMS_MAGATAMA,
    P.PROP_ID_PURPLE_DIAMOND,
    P.PROP_ID_AWAKE_STONE,
    goods.voucher.id,
    goods.renameCard.id,
    goods.hourglass.id,
  ];
  // Picks points by the end of their name: PROP_ID_GUILD_BOSS_CHALLENGE_SCORE counts as used
  // because it ends in _SCORE.
  const points = Object.entries(P).flatMap(([name, id]) => (/_(EXP|SCORE|TASK_POINT|BADGE)$/.test(name) ? id : []));
  return [...prices, ...takenByHandlers, ...points, goods.holidayPoint.id];
}
/**
 * The keys of an object are strings, so they become numbers again to match item IDs. A chest with
 * missing or empty contents is left out, and so counts as one without a use.
 */
const filledChests = Object.entries(chestContents).flatMap(([id, contents]) => (contents?.length ? Number(id) : []));

it.each<[string, types: number[], used: number[]]>([
  ['currency and material', [T.PROP_TYPE_CONSUME_CURRENCY], takenItems()],
  ['potion', [T.PROP_TYPE_CONSUME_BUFF], potions.map(({ PropID }) => PropID)],
  ['chest', [T.PROP_TYPE_CONSUME_RANDOM_CHEST, T.PROP_TYPE_CONSUME_CHOICE_CHEST, T.PROP_TYPE_CONSUME_SELECT_ALL_CHEST], filledChests],
])('every %s has a use', (_, types, used) => {
  // Selects by the type of the item, while the list of used IDs comes from elsewhere. A new item
  // of such a type fails the test until something uses it.
  const known = items.filter(({ type }) => types.includes(type));
  expect(known).not.toEqual([]);
  expect(known.flatMap(({ id, name }) => (used.includes(id) ? [] : name))).toEqual([]);
});

const chestsOf = (table: 'DailyTaskStageBonus' | 'WeeklyTaskStageBonus' | 'AchievementTaskStageBonus') =>
  rows(table).map(({ TargetPointNum }) => TargetPointNum);
/**
 * One shape for tables and boards: the name for the title, the item that counts as a point, the
 * tasks, and the points that each chest needs. Boards call their rewards TaskRewards, so their
 * tasks are rewritten to carry them as Loot.
 */
type Board = [
  name: string,
  point: number,
  tasks: readonly { TaskType: number; Loot?: readonly { PropID?: number; Value?: number }[] }[],
  number[],
];

// Sharing doesn't count, since a page without a host's share sheet can't share.
it.each<Board>([
  ['the day', P.PROP_ID_DAILY_TASK_POINT, rows('DailyTask'), chestsOf('DailyTaskStageBonus')],
  ['the week', P.PROP_ID_WEEKLY_TASK_POINT, rows('WeeklyTask'), chestsOf('WeeklyTaskStageBonus')],
  ['achievements', P.PROP_ID_ACHIEVEMENT_TASK_POINT, rows('AchievementTask'), chestsOf('AchievementTaskStageBonus')],
  ...[bountyBoard, ...holidayBoards.values()].map(
    ({ pointItem, tasks, stages }): Board => [
      `the seven days with point item ${pointItem}`,
      pointItem,
      tasks.map(({ TaskType, TaskRewards }) => ({ TaskType, Loot: TaskRewards })),
      stages.map(({ NeedPoint }) => NeedPoint),
    ],
  ),
])('the tasks of %s open its last chest, also without sharing', (_, point, tasks, chests) => {
  const loots = tasks.flatMap(({ TaskType, Loot = [] }) => (TaskType === TASK_TYPE.TASK_TYPE_SHARE_TIMES ? [] : Loot));
  // The chests open at a running total, so the highest threshold decides: with chests at 20, 60
  // and 100, the tasks must give 100 points together.
  expect(loots.reduce((sum, { PropID, Value = 0 }) => (PropID === point ? sum + Value : sum), 0)).toBeGreaterThanOrEqual(
    Math.max(...chests),
  );
});

it("a VIP's bonus on a tree or vein is whole pieces, so that none of it is rounded away", () => {
  // The value is in ten-thousandths, so 2000 is a rate of 0.2.
  const bonuses = upTo(vipExp.length)
    .flatMap(vipPrivileges)
    .flatMap(({ item }) => (item.PrivilegeType === pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_WORLD_DROP_BONUS ? item.Value / 10_000 : []));
  // Nothing is rounded before the comparison, so a bonus of 1.5 pieces fails. The sets drop
  // repeats from levels that share a bonus, but each number from 1 to 5 must occur.
  expect(new Set(bonuses.map(rate => gathering.pieces * rate))).toEqual(new Set([1, 2, 3, 4, 5]));
});
