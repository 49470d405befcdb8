/*
 * Turns each plan into the tables of one mode event: a fund, tasks, packs, purchases and
 * entrances. The plan holds what differs between the modes, while modeEvents supplies the member
 * types and table names. Tasks give the experience item, which the fund's levels ask for, and the
 * fund gives back tickets, gems and clips of the featured hero. A new mode needs an entry in plans
 * with its own range of purchase ids.
 */
import { type ModeEvent, modeEvents } from '#activities/themed/modes/modeEvents';
import { entrances } from '#content/activities/entrances';
import { clipOf, goods } from '#content/items/items';
import { coins, gems, item, meat } from '#content/items/loots';
import { purchase } from '#content/shop/goods';
import { itemsIn, moreRows, type Table, table } from '#content/table';
import type { Deed } from '#content/tasks/goals';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import {
  cashPacks,
  cashPurchases,
  daily,
  filled,
  freePack,
  gemPack,
  numberedPacks,
  numberedTasks,
  once,
  sold,
  task,
  videoPack,
} from '../goods';

const { PROP_ID } = pb;

type Goal = readonly [deed: Deed, target: number];

interface Plan {
  /**
   * Picks the mode in modeEvents and also ends the name of the fund's purchase, as in
   * fund_havocTemple, for which the texts need an entry under the same key.
   */
  readonly key: keyof typeof modeEvents;
  /** The purchase id of the fund. The packs' ids follow on it. */
  readonly purchaseID: number;
  readonly ticket: number;
  /**
   * The item that tasks hand out and that the fund's levels need. The gem pack sells ten of it.
   */
  readonly experience: number;
  readonly featuredHero: WorldHero;
  readonly dailyGoals: readonly Goal[];
  readonly onceGoals: readonly Goal[];
}

const plans: readonly Plan[] = [
  {
    key: 'havocTemple',
    purchaseID: 4100,
    featuredHero: heroes.rogue,
    ticket: PROP_ID.PROP_ID_HAVOC_TEMPLE_ATTACK_COUPON,
    experience: goods.templeSeal.id,
    dailyGoals: [
      ['CHALLENGE_HAVOC_TEMPLE', 1],
      ['KILL_HAVOC_TEMPLE_MONSTER', 60],
      ['KILL_HAVOC_TEMPLE_BOSS', 2],
    ],
    onceGoals: [
      ['ARRIVE_HAVOC_TEMPLE_LEVEL', 2],
      ['ARRIVE_HAVOC_TEMPLE_LEVEL', 4],
      ['CHALLENGE_HAVOC_TEMPLE', 10],
    ],
  },
  {
    key: 'threeKingdoms',
    purchaseID: 4110,
    featuredHero: heroes.dragonKing,
    ticket: PROP_ID.PROP_ID_THREE_KINGDOMS_MAGATAMA,
    experience: goods.warMerit.id,
    dailyGoals: [
      ['COMPLETE_THREE_KINGDOMS', 1],
      ['KILL_THREE_KINGDOMS_MONSTER', 200],
      ['KILL_THREE_KINGDOMS_BOSS', 2],
    ],
    onceGoals: [
      ['THREE_KINGDOMS_ROUND', 5],
      ['THREE_KINGDOMS_ROUND', 10],
      ['COMPLETE_THREE_KINGDOMS', 10],
    ],
  },
];

/** A mode's fund. Six days of tasks reach its last level. The paid gems are worth five times the price. */
function fundOf({ members }: ModeEvent, { ticket, experience, featuredHero }: Plan) {
  // Each number is the experience for one level. The first is 0 and yields an empty SpendLoot, so
  // level 1 costs nothing. Free loot alternates between a ticket and gems: level 2 gives 25.
  // Levels 1, 4, 7 and 10 pay 3, 6, 9 and 12 clips, the others two tickets.
  return [0, 20, 60, 120, 200, 280, 360, 450, 550, 660].map((needed, at) => ({
    ActivityID: members.fund,
    Index: at + 1,
    FreeLoot: [at % 2 ? gems(20 + 5 * at) : item(ticket)],
    PayLoot: [gems(160 + 40 * at), at % 3 === 0 ? item(clipOf(featuredHero), 3 + at) : item(ticket, 2)],
    SpendLoot: needed ? [item(experience, needed)] : [],
  }));
}

function tablesOf(plan: Plan): Table[] {
  const { key, purchaseID, ticket, experience, featuredHero, dailyGoals, onceGoals } = plan;
  const mode = modeEvents[key];
  const { fund, task: taskType, pack } = mode.members;
  // Cash packs start one id after the fund's, so those of havocTemple start at 4101. PurchaseList
  // below must use the same start. The next plan begins at 4110, which leaves room for nine.
  const packs = [
    freePack(item(ticket), coins(2000)),
    videoPack(item(ticket), meat(300)),
    gemPack(150, 3, item(ticket), item(experience, 10)),
    ...cashPacks(purchaseID + 1, ticket, clipOf(featuredHero)),
  ];
  // A day's tasks give 20 + 3 * 20 + 30 = 110 experience, so six days give the 660 of the fund's
  // last level. The three single tasks add 180 on top. Changed amounts here shift the pace of the
  // fund.
  const tasks = [
    task(daily, 'LOGIN_DAY', 1, [], item(experience, 20), item(ticket)),
    ...dailyGoals.map(([deed, target]) => task(daily, deed, target, [], item(experience, 20), coins(1500))),
    task(daily, 'PURCHASE_AMOUNT', 600, [], item(experience, 30), gems(30)),
    ...onceGoals.map(([deed, target]) => task(once, deed, target, [], item(experience, 60), gems(100))),
  ];
  return [
    table(mode.fundTable, fundOf(mode, plan), { refs: itemsIn('FreeLoot', 'PayLoot') }),
    table(mode.fundPurchaseTable, [{ ActivityId: fund, PurchaseId: purchaseID }], { refs: { PurchaseId: 'PurchaseList.PurchaseID' } }),
    table(mode.taskTable, numberedTasks(taskType, tasks), filled),
    table(
      mode.packTable,
      numberedPacks(pack, packs).map(row => ({ ...row, StageID: 1 })),
      sold,
    ),
    moreRows('PurchaseList', [purchase(purchaseID, 68, `fund_${key}`), ...cashPurchases(purchaseID + 1)]),
    // The mode's lobby leads to them, so the menu has no place for them.
    entrances([fund, 'INIT'], [taskType, 'INIT'], [pack, 'INIT']),
  ];
}

export default plans.flatMap(tablesOf);
