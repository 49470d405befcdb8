/*
 * Defines what the offers sell, for the tables and texts of this folder to read. Packs are written
 * as plain literals or through `free` and `paid`, then `stages` numbers them by stage and position
 * and gives those with a price in yuan a purchase id. Each list starts from its own first id, and
 * the ranges must not overlap: the daily picks fill three stages from 2350, so they take up 2350
 * to 2379. `paidPacks` finally joins the lists for whatever needs each purchase once.
 */
import {
  awakeStones,
  clips,
  coins,
  dust,
  gems,
  item,
  luckyStones,
  meat,
  ore,
  potions,
  redOre,
  refineStones,
  starStones,
  tickets,
  wood,
} from '#content/items/loots';
import type { Loots } from '#content/tasks/goals';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';

const { PROP_ID, PROP_TYPE, PROP_QUALITY } = pb;

/** A pack of an offer. Without `yuan` and `cost` it is free. */
export interface Pack {
  readonly name?: string;
  /**
   * A price here is what earns the pack a purchase id and a place in `paidPacks`.
   */
  readonly yuan?: number;
  /**
   * A price in items of the game. It needs no purchase id, and `payment` looks at it before
   * `yuan`.
   */
  readonly cost?: Loots[number];
  readonly limit: number;
  readonly loots: Loots;
  /** The choices for each slot that the player fills. */
  readonly slots?: readonly Loots[];
}
export interface PlacedPack extends Pack {
  readonly StageID: number;
  readonly Index: number;
  /**
   * 0 for a pack without a price in yuan.
   */
  readonly PurchaseID: number;
}

/** The first of a stage's ten purchase ids. It is reserved for buying the whole stage at once. */
export const stageGoodsID = (firstID: number, stage: number): number => firstID + 10 * (stage - 1);

/**
 * Each inner list is a stage. Free packs and packs for items take up a position too: the third
 * pack of `hotSale` gets 2300 + 2 + 1 = 2303, though it is the first one for money. Reordering
 * packs therefore changes their purchase ids. A stage has room for nine packs, since a tenth would
 * get the id reserved for the next stage.
 */
const stages = (firstID: number, ...packsByStage: readonly (readonly Pack[])[]): PlacedPack[] =>
  packsByStage.flatMap((packs, s) =>
    packs.map((pack, i) => ({ ...pack, StageID: s + 1, Index: i + 1, PurchaseID: pack.yuan ? stageGoodsID(firstID, s + 1) + i + 1 : 0 })),
  );
const free = (...loots: Loots): Pack => ({ limit: 1, loots });
/** A pack for money. It also gives its price in gems. */
const paid = (name: string, yuan: number, limit: number, ...loots: Loots): Pack => ({
  name,
  yuan,
  limit,
  loots: [gems(10 * yuan), ...loots],
});

/**
 * The same tickets that the rate-up pool charges for its cards.
 */
const rareTickets = (count: number) => item(PROP_ID.PROP_ID_HERO_PUB_UP_TICKET, count);
/** Loot of a hero's weapon. The server rolls its attributes. */
const weapon = { PropType: PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON, PropQuality: PROP_QUALITY.PROP_QUALITY_GOLD, Value: 1 };

export const hotSale = stages(2300, [
  free(coins(2000), meat(300)),
  { cost: gems(180), limit: 2, loots: [tickets(2), starStones(20), coins(5000)] },
  paid('锻造热卖包', 12, 3, refineStones(30), dust(30)),
  paid('招募热卖包', 30, 3, tickets(10), starStones(50), coins(20_000)),
  paid('觉醒热卖包', 98, 2, awakeStones(40), starStones(200), luckyStones(5), potions(5)),
  paid('传说热卖包', 328, 1, clips(heroes.dragonKing, 30), rareTickets(20), awakeStones(100)),
]);

/**
 * Positions follow the order of the keys. These packs bypass `paid`, so they carry no extra gems,
 * just 10 purple diamonds per yuan: 60 for 6 yuan, 6480 for 648.
 */
export const purpleGems = stages(
  2310,
  Object.entries({ 几颗紫钻: 6, 一把紫钻: 30, 一捧紫钻: 68, 一堆紫钻: 128, 一箱紫钻: 328, 紫钻宝库: 648 }).map(([name, yuan]) => ({
    name,
    yuan,
    limit: 0,
    loots: [item(PROP_ID.PROP_ID_PURPLE_DIAMOND, 10 * yuan)],
  })),
);

export const newbieGifts = stages(2320, [
  free(gems(30), meat(200), wood(200)),
  paid('启程礼包', 1, 1, tickets(2), meat(500)),
  paid('伙伴礼包', 6, 1, clips(heroes.priest, 20), tickets(3), ore(200)),
  paid('成长礼包', 30, 2, weapon, tickets(10), starStones(60)),
  paid('霜原礼包', 68, 1, clips(heroes.berserker, 30), tickets(10), starStones(120), coins(50_000)),
]);

export const dayGifts = stages(2330, [
  free(gems(10), coins(1000)),
  paid('每日补给包', 3, 1, meat(1000), wood(1000)),
  paid('每日矿石包', 12, 2, ore(500), redOre(100), coins(10_000)),
  paid('每日招募包', 30, 3, tickets(8), starStones(40)),
]);

export const weekGifts = stages(2340, [
  free(gems(50), tickets(1)),
  paid('每周精炼包', 30, 2, refineStones(80), luckyStones(2), dust(60)),
  paid('每周升星包', 68, 2, starStones(200), tickets(10), coins(50_000)),
  paid('每周豪华包', 198, 3, rareTickets(15), awakeStones(60), starStones(300), potions(8)),
]);

/**
 * Exported because the tables derive the id for buying a whole day from it: 2350, 2360 and 2370.
 */
export const firstPickID = 2350;
/** The price of one of each paid pack of a day. */
export const allPicksYuan = 38;
/** The packs of each day, with the heroes in turn. */
export const dailyPicks = stages(
  firstPickID,
  ...[heroes.mage, heroes.priest, heroes.rogue].map(hero => [
    free(gems(10), meat(200)),
    paid('精选小礼', 6, 1, clips(hero, 3), tickets(1)),
    paid('精选好礼', 18, 1, clips(hero, 8), tickets(3)),
    paid('精选豪礼', 30, 1, clips(hero, 15), tickets(6)),
  ]),
);

/**
 * Amounts grow in step with `times`: `supplies(4)` offers 8000 coins, 1200 meat, 1200 wood or 400
 * ore.
 */
const supplies = (times: number): Loots => [coins(2000 * times), meat(300 * times), wood(300 * times), ore(100 * times)];
const stones = (times: number): Loots => [starStones(20 * times), refineStones(15 * times), dust(15 * times), awakeStones(4 * times)];

/**
 * One stage per team of heroes. What `free` and `paid` put in `loots` is fixed, so the pack for 30
 * yuan gives 300 gems besides the choices in its slots.
 */
export const customPacks = stages(
  2400,
  ...[
    [heroes.berserker, heroes.frostQueen, heroes.mage, heroes.priest],
    [heroes.stormSage, heroes.frostQueen, heroes.rogue, heroes.priest],
  ].map(team => {
    // One choice per hero of the team, all with the same number of clips.
    const friends = (count: number): Loots => team.map(hero => clips(hero, count));
    return [
      { ...free(gems(20)), slots: [supplies(1)] },
      { cost: gems(200), limit: 2, loots: [], slots: [supplies(4), stones(1)] },
      { ...paid('自选成长包', 30, 3), slots: [stones(4), supplies(10)] },
      { ...paid('自选英雄包', 68, 2), slots: [friends(15), stones(6)] },
      { ...paid('自选至尊包', 198, 1), slots: [friends(40), stones(15), supplies(50)] },
    ];
  }),
);

/**
 * Purchase rows and goods names are both made from this list, so a new list of packs for money has
 * to be added here.
 */
export const paidPacks = [hotSale, purpleGems, newbieGifts, dayGifts, weekGifts, dailyPicks, customPacks].flat().filter(pack => pack.yuan);
