/*
 * Builds the tables of the daily, weekly, guild and achievement tasks, of the chests for collected
 * points, and of the guild tasks' costs. Daily, weekly and guild goals already carry their rows,
 * while achievements are expanded here into one row per step.
 */
import { goods } from '#content/items/items';
import { coins, gems, item, tickets } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { achievements, dailyGoals, guildGoals, weeklyGoals } from '../boards';
import { asks, type Loots } from '../goals';

const { PROP_ID } = pb;

const refs = itemsIn('Loot');
/**
 * The chest tables take only `refs`, since their rows have no `TaskID`.
 */
const checks = { unique: 'TaskID', refs };
const rowOf = <Row>({ row }: { row: Row }): Row => row;
/**
 * A chest's position sets its `StageIndex`, so the order of arguments matters: `[20, coins(200)]`
 * in first place becomes stage 1 at 20 points.
 */
const stages = (...chests: (readonly [points: number, ...Loots])[]) =>
  chests.map(([TargetPointNum, ...Loot], i) => ({ StageIndex: i + 1, TargetPointNum, Loot }));

/**
 * The third step of an achievement with id 7 gets the `TaskID` 703, and pays 30 points and 30
 * gems. A step inserted in the middle shifts the later ids, and a 101st would take the next
 * achievement's first.
 */
const achievementRows = achievements.flatMap(({ id, deed, about, steps }) =>
  steps.map((count, step) => ({
    TaskID: id * 100 + step + 1,
    TaskGroupID: id,
    ...asks(deed, count, ...about),
    Loot: [item(PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT, 10 * (step + 1)), gems(10 * (step + 1))],
  })),
);

export default [
  table('DailyTask', dailyGoals.map(rowOf), checks),
  table('WeeklyTask', weeklyGoals.map(rowOf), checks),
  table('GuildDailyTask', guildGoals.map(rowOf), checks),
  table('AchievementTask', achievementRows, checks),

  table(
    'DailyTaskStageBonus',
    stages(
      [20, coins(200)],
      [40, item(goods.woodenChest.id)],
      [60, item(goods.minorExpPotion.id), coins(300)],
      [80, tickets(1)],
      [100, gems(50), item(goods.dungeonScroll.id)],
    ),
    { refs },
  ),
  table(
    'WeeklyTaskStageBonus',
    stages(
      [20, coins(1500)],
      [40, item(goods.supplyChest.id)],
      [60, item(goods.expPotion.id), gems(50)],
      [80, tickets(3)],
      [100, item(goods.heroChest.id), gems(150)],
    ),
    { refs },
  ),
  table(
    'AchievementTaskStageBonus',
    stages(
      [50, gems(50), tickets(1)],
      [150, gems(100), tickets(2)],
      [300, gems(150), item(goods.heroChest.id)],
      [500, gems(200), tickets(5)],
      [800, gems(300), item(goods.heroChest.id, 2)],
      [1100, gems(500), tickets(10)],
    ),
    { refs },
  ),
  table(
    'GuildDailyTaskCost',
    [10, 20, 40].map((price, i) => ({ Count: i + 1, Cost: gems(price) })),
  ),
];
