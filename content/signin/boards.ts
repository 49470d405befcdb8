/** Seven-day task boards. The client's tables hold only each task's id, day and parameters; the server sends the rest. */
import { allFestivals } from '#activities/collection/festivals';
import { coins, gems, item, meat, tickets } from '#content/items/loots';
import { pb } from '#protocol/pb';
import { clipOf, goods } from '../items/items';
import { type Chore, chores } from '../tasks/boards';
import { asks, type Loots } from '../tasks/goals';
import { heroes } from '../world';

const { PROP_ID, ACTIVITY_TYPE } = pb;

type Line = readonly [Chore, count: number, ...Loots];
/** Rewards for reaching a number of points. */
type Chest = readonly [points: number, ...Loots];

const POINTS_A_TASK = 10;

/**
 * A board of several days. `pointItem` is the id of the item that counts as the board's points. The first task of each day is a login. A
 * task's id consists of its day and its index.
 */
function dayBoard(pointItem: number, days: readonly (readonly Line[])[], chests: readonly Chest[]) {
  const tasks = days.flatMap((lines, d) => {
    const login: Line = [chores.login, d + 1, gems(20)];
    return [login, ...lines].map(([[text, deed, where], count, ...loot], i) => ({
      TaskID: (d + 1) * 100 + i + 1,
      OpenDay: d + 1,
      text,
      ...asks(deed, count),
      ...where,
      TaskRewards: [item(pointItem, POINTS_A_TASK), ...loot],
    }));
  });
  return { pointItem, tasks, stages: chests.map(([NeedPoint, ...Rewards], i) => ({ Stage: i + 1, NeedPoint, Rewards })) };
}
export type DayBoard = ReturnType<typeof dayBoard>;

const teamLevel: Chore = ['队伍达到{0}级', 'TEAM_LEVEL'];
const ownHeroes: Chore = ['拥有{0}名英雄', 'OWN_HERO_COUNT'];
const { hunt, elites, bosses, wood, ore, levels, recruit, train, video, share } = chores;

/** Calls `linesOf` for days 1 to 7. Progress counts from the event's first day, so later targets are higher. */
const week = (linesOf: (day: number) => readonly Line[]) => Array.from({ length: 7 }, (_, d) => linesOf(d + 1));

export const bountyBoard = dayBoard(
  PROP_ID.PROP_ID_NEWSERVER_TASK_POINT,
  week(day => [
    [teamLevel, 4 * day + 1, tickets(1)],
    [hunt, 40 * day * day, meat(100 * day)],
    day % 2 ? [wood, 60 * day, coins(300 * day)] : [ore, 30 * day, coins(300 * day)],
    day % 2 ? [recruit, 2 * day, gems(20)] : [train, 4 * day, gems(20)],
    [[share, 1, gems(10)] as const, [video, 1, gems(10)] as const][day - 1] ?? [ownHeroes, day + 2, tickets(1)],
  ]),
  [
    [40, gems(100)],
    [110, tickets(5)],
    [190, item(goods.supplyChest.id, 3)],
    [280, tickets(10)],
    [380, item(clipOf(heroes.frostQueen), 30), gems(300)],
  ],
);

/** An event's board. `pointItem` and `ticket` are the ids of the items that it gives. */
const holidayBoard = (pointItem: number, ticket: number = goods.pubTicket.id): DayBoard =>
  dayBoard(
    pointItem,
    week(day => [
      [hunt, 60 * day, meat(200)],
      day % 2 ? [elites, day, coins(1000)] : [bosses, day / 2, coins(1000)],
      day % 2 ? [levels, 3 * day, gems(10)] : [recruit, 3 * day, gems(10)],
      day % 2 ? [share, (day + 1) / 2, gems(10)] : [video, day, gems(10)],
    ]),
    [
      [40, coins(5000)],
      [100, gems(100)],
      [170, item(ticket, 5)],
      [240, item(goods.supplyChest.id, 3)],
      [300, item(goods.heroChest.id), gems(200)],
    ],
  );

/** The boards of events, by `ActivityID`. */
export const holidayBoards = new Map<number, DayBoard>([
  [ACTIVITY_TYPE.ACTIVITY_TYPE_HOLIDAY_TASK, holidayBoard(goods.holidayPoint.id)],
  ...allFestivals.map(({ members, score, ticket }) => [members.holiday, holidayBoard(score, ticket)] as const),
]);

/** Rewards for inviting friends, by number of friends. */
export const invitations: readonly (readonly [friends: number, ...Loots])[] = [
  [1, gems(100), tickets(1)],
  [2, gems(150), coins(5000)],
  [3, gems(200), tickets(3)],
  [5, gems(300), item(goods.supplyChest.id, 3)],
  [8, gems(500), tickets(10)],
  [12, gems(800), item(goods.heroChest.id)],
];
