/*
 * Builds the tables of two reward passes, one climbed by levels and one claimed by days, together
 * with the goods that unlock them and their entrances. Reward lists become rows through their
 * position, so the order of a list decides which level or day pays what. Each pass ties its reward
 * rows to its activity type, and its purchase row to a goods number that the same export adds to
 * PurchaseList.
 */
import { entrances } from '#content/activities/entrances';
import { clipOf } from '#content/items/items';
import { coins, gems, item, meat, starStones, tickets } from '#content/items/loots';
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, table } from '#content/table';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';

const { ACTIVITY_TYPE_ADVENTURE_TREASURE: treasure, ACTIVITY_TYPE_HERO_SUPPLY: supply } = pb.ACTIVITY_TYPE;
/**
 * Used both in the pass's purchase row and in the PurchaseList row, so the reference between them
 * holds when the number changes.
 */
const TREASURE_GOODS = 2201;
const SUPPLY_GOODS = 2211;

const sold = { refs: { PurchaseId: 'PurchaseList.PurchaseID' } } as const;

/** Free and paid rewards of five levels. They grow with each `step`. */
const treasureLevels = (step: number) => [
  [[coins(1000 * step)], [gems(150 * step)]],
  [[meat(200 * step)], [gems(100 * step), starStones(10 * step)]],
  [[gems(20 * step)], [tickets(2 * step)]],
  [[starStones(5 * step)], [gems(150 * step), coins(5000 * step)]],
  [[tickets(step)], [item(clipOf(heroes.dragonKing), 5 * step), gems(200 * step)]],
];

const sageClips = (count: number) => item(clipOf(heroes.stormSage), count);
/**
 * The index plus 1 is the day: the first entry is day 1 and the thirty clips are day 8. Inserting
 * an entry moves every later reward by a day.
 */
const supplyDays = [sageClips(10), tickets(5), sageClips(10), starStones(50), sageClips(15), gems(500), tickets(10), sageClips(30)];

/**
 * Levels run on across the four steps, five to a step and 20 in all. Index 5 is the first entry of
 * step 2, so level 6 gives 2000 coins free and 300 gems paid.
 */
export default [
  table(
    'AdventureTreasure',
    [1, 2, 3, 4].flatMap(treasureLevels).map(([FreeLoot, PayLoot], at) => ({ ActivityID: treasure, Level: at + 1, FreeLoot, PayLoot })),
    { refs: itemsIn('FreeLoot', 'PayLoot') },
  ),
  table('AdventureTreasureConst', [{ LevelUpExp: 100, LevelUpGem: 50, PayUpLevel: 3 }]),
  table('AdventureTreasurePurchase', [{ ActivityId: treasure, PurchaseId: TREASURE_GOODS, ResId: heroes.dragonKing.id }], sold),
  table(
    'HeroSupply',
    supplyDays.map((loot, at) => ({ ActivityId: supply, Day: at + 1, DayLoots: [loot] })),
    { refs: itemsIn('DayLoots') },
  ),
  table('HeroSupplyPurchase', [{ ActivityId: supply, PurchaseId: SUPPLY_GOODS, Loots: [gems(300)] }], sold),
  // The adventure treasure's page promises 15 times the price in gems.
  moreRows('PurchaseList', [purchase(TREASURE_GOODS, 40, 'adventure_treasure'), purchase(SUPPLY_GOODS, 30, 'hero_supply')]),
  entrances([treasure, 'WELFARE_CENTER', 6], [supply, 'WELFARE_CENTER', 7]),
];
