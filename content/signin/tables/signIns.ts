/*
 * Lays out sign-in rewards and task boards as client tables and declares where players enter their
 * activities. A reward list holds one loot per day and `days` numbers it, so the order of a list
 * is its calendar and its length is the length of the round: 7, 12 or 28 days. The task tables
 * take their rows from `../boards`, cut down by `paramsOf`.
 */
import { entrances } from '#content/activities/entrances';
import { placeOfMember } from '#content/festivals/places';
import { goods } from '#content/items/items';
import { clips, coins, gems, item, meat, starStones, tickets } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import type { Loots } from '#content/tasks/goals';
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { bountyBoard, holidayBoards } from '../boards';
import { themedSignIns } from '../themed';

const { ACTIVITY_TYPE: T } = pb;

/** One reward a day, from day 1. */
const days = <Row>(rewards: Loots, rowOf: (Day: number, loot: Loots) => Row): Row[] => rewards.map((loot, i) => rowOf(i + 1, [loot]));

const noviceDays = [gems(100), clips(heroes.priest, 10), tickets(5), coins(8000), starStones(30), gems(300), clips(heroes.berserker, 30)];

/**
 * Twelve days of coins, from 1000 on the first to 20,000 on the last.
 */
const coinRound = [1, 1.5, 2, 3, 4, 5, 6, 7, 8, 9, 10, 20].map(thousands => coins(thousands * 1000));
/**
 * Three steps of four rewards make twelve days. The clips come on days 4, 8 and 12 and add up to 5
 * + 10 + 15 = 30.
 */
const heroRound = (hero: WorldHero): Loots =>
  [1, 2, 3].flatMap(step => [tickets(step), starStones(10 * step), gems(40 * step), clips(hero, 5 * step)]);

/**
 * Four weeks of seven rewards make 28 days. Tickets are rounded down, so the weeks give 1, 2, 2
 * and 3 of them.
 */
const dailyGroup = (hero: WorldHero): Loots =>
  [1, 2, 3, 4].flatMap(week => [
    coins(1000 * week),
    meat(200 * week),
    gems(20 + 10 * week),
    item(goods.minorExpPotion.id, week),
    starStones(5 * week),
    tickets(1 + Math.floor(week / 2)),
    clips(hero, 5),
  ]);

/**
 * A bare number is a count of the event's own ticket, while finished loot passes through: day 1
 * gives 2 tickets and day 2 gives 50 gems.
 */
const themedDays = (ticket: number): Loots =>
  [2, gems(50), 3, coins(5000), 5, gems(100), 10].map(one => (typeof one === 'number' ? item(ticket, one) : one));

/**
 * Picks the client's columns, so that a task's text and rewards stay out of the tables.
 */
const paramsOf = ({ OpenDay, TaskID, TaskParams }: (typeof bountyBoard.tasks)[number]) => ({ OpenDay, TaskID, TaskParams });

/**
 * Rounds and groups are numbered from 1 by the order of their heroes. The holiday boards share
 * task ids, since each starts at 101, so a row there needs its `ActivityID` too.
 */
export default [
  table(
    'NoviceSign',
    days(noviceDays, (Day, Loot) => ({ Day, Loot })),
    { refs: itemsIn('Loot') },
  ),
  table(
    'HolidaySign',
    themedSignIns.flatMap(([ActivityID, ticket]) => days(themedDays(ticket), (Day, Loot) => ({ ActivityID, Day, Loot }))),
    { refs: itemsIn('Loot') },
  ),
  table(
    'SignActCoin',
    days(coinRound, (Day, Rewards) => ({ Round: 1, Day, Rewards })),
    { refs: itemsIn('Rewards') },
  ),
  table(
    'SignActHero',
    [heroes.mage, heroes.stormSage].flatMap((hero, i) => days(heroRound(hero), (Day, Rewards) => ({ Round: i + 1, Day, Rewards }))),
    { refs: itemsIn('Rewards') },
  ),
  table(
    'DailySign',
    [heroes.rogue, heroes.priest].flatMap((hero, i) => days(dailyGroup(hero), (Day, FreeLoot) => ({ GroupID: i + 1, Day, FreeLoot }))),
    { refs: itemsIn('FreeLoot') },
  ),
  table('NewServerTaskAct', bountyBoard.tasks.map(paramsOf), { unique: 'TaskID', texts: { TaskID: 'bounty_tasks_desc_' } }),
  table(
    'HolidayTaskAct',
    [...holidayBoards].flatMap(([ActivityID, { tasks }]) => tasks.map(task => ({ ActivityID, ...paramsOf(task) }))),
  ),
  table(
    'HolidayTaskSkin',
    [...holidayBoards].map(([ActivityID, { pointItem }]) => ({ ActivityID, StagePointID: pointItem })),
    { refs: { StagePointID: 'PropList.PropID' } },
  ),
  entrances(
    [T.ACTIVITY_TYPE_DAILY_SIGN, 'WELFARE_CENTER', 1],
    [T.ACTIVITY_TYPE_SIGN_HERO, 'ACTIVITY_CENTER', 1],
    [T.ACTIVITY_TYPE_SIGN_COIN, 'ACTIVITY_CENTER', 2],
    [T.ACTIVITY_TYPE_HOLIDAY_TASK, 'ACTIVITY_CENTER', 3],
    [T.ACTIVITY_TYPE_NEW_SERVER_TASK, 'NEW_SRV', 1],
    [T.ACTIVITY_TYPE_INVITE_FRIENDS, 'LEFT_TOP', 9],
    // Players reach them through their events.
    ...themedSignIns.map(([type]) => [type, placeOfMember(type)] as const),
  ),
];
