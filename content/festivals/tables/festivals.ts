/*
 * Builds the packs, tasks, rank boards, purchases and menu entrances of each festival. The default
 * export walks allFestivals once, and a festival's place in that list fixes its block of purchase
 * ids, which its packs and its PurchaseList rows share. Rewards draw on the festival's own ticket
 * and on the clips of its hero in stars.
 */
import { allFestivals, boardKinds, type Festival, festivals } from '#activities/collection/festivals';
import { rankLooks } from '#activities/collection/members/rankLooks';
import { entrances } from '#content/activities/entrances';
import { rankTiers } from '#content/activities/rankTiers';
import { clipOf } from '#content/items/items';
import { coins, gems, item, meat } from '#content/items/loots';
import { moreRows, type Table, table } from '#content/table';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { cashPacks, cashPurchases, daily, filled, freePack, gemPack, numberedPacks, numberedTasks, once, sold, task } from '../goods';
import { placeOfMember } from '../places';

const { PROP_ID_GEM } = pb.PROP_ID;

/** The hero whose clips a festival's packs, boards and store give. */
const stars: Readonly<Record<Festival['key'], WorldHero>> = {
  DRAGON_BOAT: heroes.berserker,
  ENERGY_FOREST: heroes.archer,
  MAGIC_LOTTERY: heroes.stormSage,
  CRAZY_LOTTERY: heroes.mage,
  LUCKY_TURNTABLE: heroes.rogue,
  QIXI: heroes.moonGoddess,
};

function packsOf({ key, ticket, members }: Festival, firstID: number) {
  // The order of the list numbers the packs, and the client expects the ticket pack for gems as
  // number 2, so new packs belong after it. The first two cash packs are daily, the rest are sold
  // once.
  return numberedPacks(members.pack, [
    { ...daily, ...freePack(item(ticket), coins(2000)) },
    // The client offers pack 2 if the player lacks tickets for a draw.
    { ...daily, ...gemPack(100, 50, item(ticket)) },
    ...cashPacks(firstID, ticket, clipOf(stars[key])).map((pack, at) => ({ ...pack, ...(at < 2 ? daily : once) })),
  ]);
}

function tasksOf(festival: Festival) {
  const { key, ticket, score, members } = festival;
  const star = stars[key];
  const tickets = (count: number) => item(ticket, count);
  // The Dragon Boat counts draws directly, the others count the score gained, at ten points a
  // draw. So a count of 20 asks for 20 draws there and for 200 points elsewhere.
  const draws = (when: typeof daily | typeof once, count: number, ...loots: ReturnType<typeof item>[]) =>
    festival === festivals.dragonBoat
      ? task(when, 'DRAGON_BOAT_LOTTERY_NUM', count, [], ...loots)
      : task(when, 'GAIN_PROP_COUNT', 10 * count, [score], ...loots);
  return numberedTasks(members.task, [
    task(daily, 'LOGIN_DAY', 1, [], tickets(1), coins(1000)),
    draws(daily, 3, tickets(1), meat(300)),
    task(daily, 'KILL_MONSTER', 100, [], tickets(1), meat(300)),
    task(daily, 'CONSUME_PROP', 300, [PROP_ID_GEM], tickets(1), coins(2000)),
    task(daily, 'PURCHASE_AMOUNT', 600, [], tickets(2), gems(30)),
    draws(once, 20, tickets(3), gems(100)),
    draws(once, 60, tickets(6), gems(200), item(clipOf(star), 5)),
    task(once, 'HERO_UPGRADE_STAR', 6, [star.id, 6], tickets(3), gems(100)),
    task(once, 'CONSUME_PROP', 5000, [PROP_ID_GEM], tickets(8), item(clipOf(star), 5)),
  ]);
}

function boardsOf({ key, members, ranks }: Festival): Table[] {
  return boardKinds.map(kind => {
    const tiers = rankTiers(members[kind], clipOf(stars[key]), kind === 'selfRank' ? 50 : 20);
    const own = rankLooks[key][kind].table;
    if (own) return table(own, tiers, filled);
    // A board without a table of its own shares this one, where RankType tells its rows from those
    // of other boards.
    return moreRows(
      'UniversalRankReward',
      tiers.map(tier => ({ ...tier, RankType: ranks[kind] })),
    );
  });
}

export default allFestivals.flatMap((festival, at) => {
  // Ten ids for each festival: the first starts at 4000, the third at 4020. The modes' ids start
  // at 4100, so an eleventh festival would run into them.
  const firstID = 4000 + 10 * at;
  const { store, selfRank, serverRank, holiday, task, pack } = festival.members;
  return [
    table(festival.packTable, packsOf(festival, firstID), sold),
    table(festival.taskTable, tasksOf(festival), filled),
    moreRows('PurchaseList', cashPurchases(firstID)),
    ...boardsOf(festival),
    entrances(...[store, selfRank, serverRank, holiday, task, pack].map(type => [type, placeOfMember(type), 20 + at] as const)),
  ];
});
