import { coins, gems, item, meat } from '#content/items/loots';
import { pb } from '#protocol/pb';
import type { Row } from '../table';
import { buildings, heroes, tasks } from '../world';
import { asks, at, type Deed, type Goal, inVillage, type Loots } from './goals';

const { PROP_ID, TASK_LABEL } = pb;

interface BoardGoal extends Goal {
  readonly row: Row<'DailyTask'>;
}
export type Chore = readonly [text: string, deed: Deed, where?: ReturnType<typeof at>];

/** Tasks that can be repeated. */
export const chores = {
  login: ['登录游戏{0}天', 'LOGIN_DAY'],
  hunt: ['击败{0}只怪物', 'KILL_MONSTER', at(12, tasks.clearFields)],
  elites: ['击败{0}只精英怪物', 'KILL_ELITE_MONSTER', at(13, tasks.beatChief)],
  bosses: ['击败{0}个首领', 'KILL_BOSS_MONSTER', at(24, tasks.beatStoneKing)],
  wood: ['收集{0}份木材', 'GATHER_WOOD_MATERIAL', at(4, tasks.chopWood)],
  ore: ['开采{0}块蓝晶矿', 'GATHER_MINE_MATERIAL', at(17, tasks.digOre)],
  levels: ['升级英雄{0}次', 'UPGRADE_HERO_TIMES'],
  recruit: ['在酒馆招募{0}次', 'PUB_RECRUIT_HERO', inVillage(buildings.pub)],
  train: ['在训练场训练{0}次', 'UPGRADE_TEAM_TRAINING', inVillage(buildings.training)],
  dungeon: ['挑战{0}次副本', 'CHALLENGE_DUNGEON', inVillage(buildings.summonPortal)],
  tower: ['挑战{0}次试炼之塔', 'CHALLENGE_TRIAL_TOWER', inVillage(buildings.tower)],
  arena: ['参加{0}次竞技场', 'ARENA_JOIN_TIMES', inVillage(buildings.arena)],
  daemon: ['召唤{0}次守护灵', 'DAEMON_DRAW_TIMES', inVillage(buildings.guardian)],
  video: ['观看{0}次视频', 'WATCH_TASK_AD'],
  share: ['分享游戏{0}次', 'SHARE_TIMES'],
} as const satisfies Record<string, Chore>;

/** A task's badges for the adventure treasure, as many as its points. Only daily tasks give them. */
const badges = (pointItem: number, points: number): Loots =>
  pointItem === PROP_ID.PROP_ID_DAILY_TASK_POINT ? [item(PROP_ID.PROP_ID_ADVENTURE_BADGE, points)] : [];

/**
 * The tasks of a board. Each gives some of the board's points, which are the item `pointItem`, and its own loot. Players' progress is saved
 * by id, so a new line needs a new id.
 */
function board(pointItem: number, lines: readonly (readonly [id: number, Chore, count: number, points: number, ...Loots])[]): BoardGoal[] {
  return lines.map(([id, [text, deed, where], count, points, ...loot]) => ({
    id,
    text,
    row: { TaskID: id, ...asks(deed, count), ...where, Loot: [item(pointItem, points), ...loot, ...badges(pointItem, points)] },
  }));
}

export const dailyGoals = board(PROP_ID.PROP_ID_DAILY_TASK_POINT, [
  [101, chores.login, 1, 10, coins(100)],
  [102, chores.hunt, 30, 20, meat(40)],
  [103, chores.elites, 1, 15, coins(150)],
  [104, chores.wood, 40, 10, coins(100)],
  [105, chores.ore, 20, 10, coins(100)],
  [106, chores.levels, 1, 10, meat(20)],
  [107, chores.recruit, 1, 15, gems(5)],
  [108, chores.train, 1, 10, coins(100)],
  [109, chores.dungeon, 1, 15, gems(5)],
  [110, chores.arena, 2, 15, gems(5)],
  [111, chores.video, 1, 10, gems(10)],
  [112, chores.share, 1, 10, gems(10)],
]);

export const weeklyGoals = board(PROP_ID.PROP_ID_WEEKLY_TASK_POINT, [
  [201, chores.login, 5, 20, gems(30)],
  [202, chores.hunt, 500, 20, meat(300)],
  [203, chores.bosses, 3, 20, gems(30)],
  [204, chores.wood, 400, 10, coins(800)],
  [205, chores.recruit, 15, 15, gems(20)],
  [206, chores.tower, 5, 10, coins(800)],
  [207, chores.dungeon, 8, 15, gems(20)],
  [208, chores.arena, 15, 15, gems(20)],
  [209, chores.daemon, 3, 10, coins(800)],
  [210, chores.video, 5, 10, gems(30)],
]);

/** The guild's tasks. The server picks a few each day. Their ids must differ from those of daily tasks. */
export const guildGoals = board(PROP_ID.PROP_ID_GUILD_COIN, [
  [301, chores.hunt, 20, 20, coins(100)],
  [302, chores.hunt, 60, 50, coins(300)],
  [303, chores.elites, 2, 40, coins(200)],
  [304, chores.bosses, 1, 60, gems(10)],
  [305, chores.wood, 50, 30, coins(150)],
  [306, chores.ore, 30, 30, coins(150)],
  [307, chores.recruit, 2, 40, gems(5)],
  [308, chores.dungeon, 1, 40, gems(5)],
  [309, chores.arena, 3, 40, gems(5)],
]);

/** A series of goals, of which the board shows one at a time. */
interface Achievement extends Goal {
  readonly title: string;
  readonly deed: Deed;
  readonly about: readonly { id: number }[];
  readonly steps: readonly number[];
}
const ladders: readonly (readonly [id: number, title: string, text: string, Deed, steps: readonly number[]])[] = [
  [2, '身经百战', '队伍达到{0}级', 'TEAM_LEVEL', [5, 10, 20, 30, 45, 60]],
  [3, '怪物克星', '累计击败{0}只怪物', 'KILL_MONSTER', [50, 200, 1000, 5000, 20_000]],
  [4, '擒贼擒王', '累计击败{0}个首领', 'KILL_BOSS_MONSTER', [1, 10, 50, 200]],
  [5, '群英荟萃', '拥有{0}名英雄', 'OWN_HERO_COUNT', [4, 6, 9, 13]],
  [6, '星光闪耀', '任一英雄累计升星{0}次', 'HERO_STAR', [1, 3, 6, 10]],
  [7, '拨云见日', '驱散{0}处迷雾', 'CLEAN_MISTY', [3, 4, 6]],
  [8, '伐木好手', '累计获得{0}份木材', 'GATHER_WOOD_MATERIAL', [200, 1000, 5000, 20_000]],
  [9, '酒馆常客', '累计招募{0}次', 'PUB_RECRUIT_HERO', [5, 30, 100, 500]],
  [10, '勤学苦练', '完成{0}项基础训练', 'UPGRADE_TRAINING_NORMAL', [10, 50, 120]],
  [11, '风雨同行', '累计登录{0}天', 'LOGIN_DAY', [3, 7, 30, 100]],
];

export const achievements: readonly Achievement[] = [
  // This group's text contains the name of its hero.
  {
    id: TASK_LABEL.TASK_LABEL_RED_BEARD,
    title: '晨星之誓',
    text: '{1}达到{0}级',
    deed: 'HERO_UPGRADE_LEVEL',
    about: [heroes.knight],
    steps: [10, 25, 45, 60],
  },
  ...ladders.map(([id, title, text, deed, steps]) => ({ id, title, text, deed, about: [], steps })),
];
