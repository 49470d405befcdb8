/*
 * Describes the packs a player can get in three groups: rewards for first payments, packs tied to
 * an occasion, and packs taken stage by stage. The price in yuan is kept beside the loot, because
 * prices go to the purchase list while the rest goes to the pack tables. Purchase ids are counted
 * up from a base number in each group: 2800 for the first pack, 2810 for limited packs, 2850 and
 * 2870 for staged ones. These ranges must not run into each other.
 */
import { clipOf } from '#content/items/items';
import { awakeStones, coins, gems, item, meat, ore, potions, redOre, starStones, tickets, wood } from '#content/items/loots';
import type { Loots } from '#content/tasks/goals';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';

const { PROP_ID: P, STARTER_PACK_TYPE: TierType, ACT_MANUAL_TRIGGER_EVENT: Occasion } = pb;

const summons = (count: number) => item(P.PROP_ID_DAEMON_SUMMON_TICKET_BLUE, count);

// --- the first purchase

export const firstPack = { PurchaseID: 2800, yuan: 6 };

/** Rewards for first payments. Tier 1 is a pack with rewards on three days. The others open once the player's payments total `cents`. */
export const firstPayTiers: readonly { type: pb.STARTER_PACK_TYPE; cents: number; days: readonly Loots[] }[] = [
  {
    type: TierType.STARTER_PACK_TYPE_NORMAL,
    cents: 0,
    days: [
      [item(clipOf(heroes.rogue), 30), gems(60), tickets(3), coins(5000)],
      [gems(120), tickets(3), starStones(20), meat(1000)],
      [gems(180), tickets(4), starStones(30), potions(2)],
    ],
  },
  {
    type: TierType.STARTER_PACK_TYPE_GREAT,
    cents: 3000,
    days: [[item(clipOf(heroes.frostQueen), 30), gems(300), tickets(10), starStones(60), coins(20_000)]],
  },
  {
    type: TierType.STARTER_PACK_TYPE_LUXURIOUS,
    cents: 9800,
    days: [
      [
        item(clipOf(heroes.dragonKing), 30),
        gems(980),
        tickets(20),
        starStones(150),
        awakeStones(30),
        potions(5),
        coins(60_000),
        meat(8000),
      ],
    ],
  },
];

// --- packs for a limited time, each for one occasion

/** `worth` is the percentage that the pack's card shows. `limit` is how often the pack can be bought. `art` chooses the card's picture. */
type Limited = readonly [occasion: pb.ACT_MANUAL_TRIGGER_EVENT, yuan: number, worth: number, limit: number, art: 1 | 2 | 3, loots: Loots];

/**
 * A pack's position decides its `GroupID` and `PurchaseID`: the third entry gets group 3 and
 * purchase 2812. Add new packs at the end, since inserting one earlier renumbers those after it.
 * `satisfies` has each entry checked as a `Limited` tuple, so the destructuring below knows the
 * type of every place. `row` holds the table's columns, while `occasion` and `yuan` stay outside
 * it.
 */
export const limitedPacks = (
  [
    [Occasion.ACT_MANUAL_HERO_LEVEL_UP_RESOURCE_NOT_ENOUGH, 12, 600, 2, 1, [gems(120), coins(30_000), meat(4000)]],
    [Occasion.ACT_MANUAL_STAR_UP_RESOURCE_NOT_ENOUGH, 30, 800, 1, 2, [gems(300), starStones(200), coins(20_000)]],
    [Occasion.ACT_MANUAL_AWAKE_RESOURCE_NOT_ENOUGH, 68, 800, 1, 2, [gems(680), awakeStones(80), coins(50_000)]],
    [Occasion.ACT_MANUAL_BOOS_TEAM_KILL_ALL, 30, 1000, 1, 3, [gems(300), tickets(10), starStones(80), potions(3), coins(30_000)]],
    [Occasion.ACT_MANUAL_WOOD_RESOURCE_NOT_ENOUGH, 6, 500, 2, 1, [gems(60), wood(3000), ore(1000)]],
    [Occasion.ACT_MANUAL_RECRUITMENT_HEARO_RESOURCE_NOT_ENOUGH, 30, 400, 1, 3, [gems(300), tickets(20)]],
    [Occasion.ACT_MANUAL_GODDESS_LEVEL_UP_RESOURCE_NOT_ENOUGH, 18, 600, 1, 2, [gems(180), coins(30_000), redOre(300)]],
    [Occasion.ACT_MANUAL_RECRUITEMENT_DAEMON_RESOURCE_NOT_ENOUGH, 30, 600, 1, 1, [gems(300), summons(20)]],
    [Occasion.ACT_MANUAL_GIFT_OFFOLINE_NOT_BUY, 6, 1200, 1, 3, [gems(60), tickets(5), starStones(30), coins(10_000)]],
  ] satisfies Limited[]
).map(([occasion, yuan, Discount, AvailableNum, art, Loots], i) => ({
  occasion,
  yuan,
  row: {
    GroupID: i + 1,
    ActivityID: pb.ACTIVITY_TYPE.ACTIVITY_TYPE_LIMIT_PACKAGE,
    Discount,
    PurchaseID: 2810 + i,
    AvailableNum,
    ResID: 6_001_000 + art,
    Loots,
  },
}));

// --- packs of several stages

/** A stage of a pack. At 0 yuan it is free. It can be taken `times` times, by default once. */
type Stage = readonly [yuan: number, loots: Loots, times?: number];

/**
 * A stage's purchase id is `firstPurchaseID` plus its position from 0, and free stages use up a
 * position too. The ten stages of 8001 therefore span 2850 to 2859, which leaves room up to 2869
 * before 8002 begins. Moving a stage changes the ids of the paid stages behind it.
 */
export const stagedPacks: readonly { ActivityID: number; days: number; firstPurchaseID: number; stages: readonly Stage[] }[] = [
  {
    ActivityID: 8001,
    days: 7,
    firstPurchaseID: 2850,
    stages: [
      [0, [gems(20), coins(2000)]],
      [6, [gems(60), tickets(3), coins(5000)]],
      [0, [tickets(1), meat(500)]],
      [0, [gems(30), starStones(10)]],
      [18, [gems(180), tickets(6), starStones(30)], 2],
      [0, [tickets(2), coins(8000)]],
      [0, [gems(50), potions(1)]],
      [68, [gems(680), tickets(20), awakeStones(20)]],
      [0, [tickets(5), starStones(50)]],
      [0, [gems(200), tickets(5), awakeStones(10)]],
    ],
  },
  {
    ActivityID: 8002,
    days: 5,
    firstPurchaseID: 2870,
    stages: [
      [0, [wood(500), ore(300)]],
      [6, [gems(60), wood(2000), ore(1200)]],
      [0, [meat(1000), coins(5000)]],
      [30, [gems(300), wood(8000), ore(5000)]],
      [0, [potions(2), meat(3000)]],
      [0, [gems(100), coins(30_000), starStones(40)]],
    ],
  },
];
