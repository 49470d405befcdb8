/*
 * Serves the daily, weekly, achievement and guild task boards: it lists tasks with their progress,
 * hands out rewards for tasks and point chests, and rerolls guild tasks. A request first goes
 * through boardOf, which checks the feature and deals guild tasks; tasksOf and chestsOf then work
 * out what can be claimed, and infoOf builds the reply. Progress comes from the player's counters.
 * Only claims, rerolls and the starting values of guild tasks are stored here. Handlers change
 * this state before they call infoOf, so that the reply and the red dot show the result.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Period } from '../calendar';
import { guildOf } from '../guild/Guilds';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { RedDots } from '../rules/RedDots';
import { rows } from '../tables';
import { drawNumber } from '../world/luck';
import { ensureFeature, openFeatures } from './tasks';

const { TASK_BOARD_TYPE: Type, FEATURE_UNLOCK_TYPE: F, RED_DOT_TYPE: Dot, PROP_ID, TASK_TYPE, ERR_CODE } = pb;
const { AVAILABLE_TYPE_ABLE: ABLE, AVAILABLE_TYPE_UNABLE: UNABLE, AVAILABLE_TYPE_COMPLETE: CLAIMED } = pb.AVAILABLE_TYPE;

/**
 * Upper limit for dealTasks. guildTasksDone reports it as the total even when fewer tasks are
 * dealt.
 */
export const GUILD_TASKS_A_DAY = 4;

type Task = ConfigRow<'DailyTask' | 'WeeklyTask' | 'GuildDailyTask' | 'AchievementTask'>;

/** Claimed rewards of one board in the current period. */
class BoardClaims {
  readonly tasks = new Set<number>();
  /**
   * Highest chest index claimed. All chests up to it count as claimed, so one number is enough; 0
   * means none.
   */
  stage = 0;
}

/** A player's guild tasks of the day. */
class GuildTasks {
  static readonly lasts = 'day';
  /**
   * Picks the price of the next reroll and also feeds the draw, so that each reroll orders the
   * tasks anew.
   */
  rerolls = 0;
  /** Progress of each task when it was assigned, by task id. */
  readonly dealt = new Map<number, number>();
}

/** One page of the task board. */
interface Board {
  readonly type: pb.TASK_BOARD_TYPE;
  readonly lasts: Period;
  readonly feature: pb.FEATURE_UNLOCK_TYPE;
  readonly dot: pb.RED_DOT_TYPE;
  /**
   * `point` is the prop whose gains fill the chest bar. Boards without chests have no points and
   * no stage rewards.
   */
  readonly chests?: { table: 'DailyTaskStageBonus' | 'WeeklyTaskStageBonus' | 'AchievementTaskStageBonus'; point: number };
  listed(player: Player, claimed: ReadonlySet<number>): readonly Task[];
}

const dailyBoard: Board = {
  type: Type.TASK_BOARD_TYPE_DAILY,
  lasts: 'day',
  feature: F.FEATURE_UNLOCK_TYPE_TASK_BOARD,
  dot: Dot.RED_DOT_TYPE_DAILY_TASK,
  chests: { table: 'DailyTaskStageBonus', point: PROP_ID.PROP_ID_DAILY_TASK_POINT },
  listed: () => rows('DailyTask'),
};
const weeklyBoard: Board = {
  type: Type.TASK_BOARD_TYPE_WEEKLY,
  lasts: 'week',
  feature: F.FEATURE_UNLOCK_TYPE_TASK_BOARD,
  dot: Dot.RED_DOT_TYPE_WEEKLY_TASK,
  chests: { table: 'WeeklyTaskStageBonus', point: PROP_ID.PROP_ID_WEEKLY_TASK_POINT },
  listed: () => rows('WeeklyTask'),
};
const achievementBoard: Board = {
  type: Type.TASK_BOARD_TYPE_ACHIEVEMENT,
  lasts: 'ever',
  feature: F.FEATURE_UNLOCK_TYPE_TASK_ACHIEVENT,
  dot: Dot.RED_DOT_TYPE_ACHIEVEMENT_TASK,
  chests: { table: 'AchievementTaskStageBonus', point: PROP_ID.PROP_ID_ACHIEVEMENT_TASK_POINT },
  // Achievements have several steps. List only the first unclaimed step, or the last one.
  listed(_, claimed) {
    const shown = new Map<number, Task>();
    // Relies on the table listing the steps of a group in order. With steps 1, 2 and 3 and only 1
    // claimed, 2 replaces 1, but 3 can't replace the unclaimed 2.
    for (const task of rows('AchievementTask')) {
      const former = shown.get(task.TaskGroupID);
      if (!former || claimed.has(former.TaskID)) shown.set(task.TaskGroupID, task);
    }
    return [...shown.values()];
  },
};
const guildBoard: Board = {
  type: Type.TASK_BOARD_TYPE_GUILD_DAILY,
  lasts: 'day',
  feature: F.FEATURE_UNLOCK_TYPE_GUILD_SYSTEM,
  dot: Dot.RED_DOT_TYPE_GUILD_DAILY_TASK,
  // The guild check hides tasks that were dealt earlier in the day if the player is no longer in a
  // guild.
  listed: player => rows('GuildDailyTask').filter(task => player.part(GuildTasks).dealt.has(task.TaskID) && guildOf(player)),
};
const boards = [dailyBoard, weeklyBoard, achievementBoard, guildBoard];

/** Returns the requested board. Refuses the request if its feature is locked. */
function boardOf(player: Player, type: pb.TASK_BOARD_TYPE): Board {
  const board = boards.find(one => one.type === type) ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  ensureFeature(player, board.feature);
  // Must happen before the tasks are read. With a full list it adds nothing. Updates at login and
  // after deeds don't pass through here, so they see only tasks that are already dealt.
  if (board === guildBoard && guildOf(player)) dealTasks(player);
  return board;
}
const claimsOf = (player: Player, { type, lasts }: Board) => player.part(BoardClaims, type, lasts);
/**
 * Counts points gained in the period. Claiming a chest doesn't use them up; only `stage` keeps it
 * from being claimed again.
 */
const pointsOf = (player: Player, { chests, lasts }: Board): number =>
  chests ? player.progress({ TaskType: TASK_TYPE.TASK_TYPE_GAIN_PROP_COUNT, TaskParams: [chests.point] }, lasts) : 0;

function tasksOf(player: Player, board: Board) {
  const claimed = claimsOf(player, board).tasks;
  return board.listed(player, claimed).map(task => {
    // Guild tasks count from the value stored when they were dealt, the others from the start of
    // the board's period. A guild task dealt at 7 with a target of 3 is reached at 10.
    const since = board === guildBoard ? player.part(GuildTasks).dealt.get(task.TaskID) : board.lasts;
    // The cap makes the equality check below hold for progress beyond the target too.
    const Progress = Math.min(task.TargetValue, player.progress(task, since));
    const reached = Progress === task.TargetValue ? ABLE : UNABLE;
    return { task, Progress, Available: claimed.has(task.TaskID) ? CLAIMED : reached };
  });
}
/** Returns the chests that can be claimed. */
function chestsOf(player: Player, board: Board) {
  const { stage } = claimsOf(player, board);
  const points = pointsOf(player, board);
  // With stage 1, 60 points and chests at 20, 50 and 100 points, only the second chest is
  // returned.
  return board.chests ? rows(board.chests.table).filter(chest => chest.StageIndex > stage && chest.TargetPointNum <= points) : [];
}

/** Number of today's guild tasks that are completed, and their total number. */
export const guildTasksDone = (player: Player): [done: number, all: number] => [
  tasksOf(player, guildBoard).filter(({ Available }) => Available !== UNABLE).length,
  GUILD_TASKS_A_DAY,
];

/** Updates the red dot of a board. */
function lightBoard(player: Player, board: Board): void {
  const isWaiting = tasksOf(player, board).some(({ Available }) => Available === ABLE) || chestsOf(player, board).length > 0;
  player.setRedDot(board.dot, Number(isWaiting));
}

function infoOf(player: Player, board: Board): Plain<pb.TaskBoardInfo> {
  lightBoard(player, board);
  return {
    StageIndex: claimsOf(player, board).stage,
    PointProp: board.chests && { PropID: board.chests.point, Count: pointsOf(player, board) },
    TaskBoardItems: tasksOf(player, board).map(({ task, ...state }) => ({ TaskID: task.TaskID, ...state })),
    TodayFlushedCount: board === guildBoard ? player.part(GuildTasks).rerolls : 0,
  };
}

/** Fills the list of guild tasks. Tasks in `replaced` aren't chosen again. */
function dealTasks(player: Player, replaced: readonly Task[] = []): void {
  // `rerolls` is copied here, so a caller must raise it before the call.
  const { dealt, rerolls } = player.part(GuildTasks);
  const luck = ({ TaskID }: Task) => drawNumber(player, TaskID, player.day, rerolls);
  // Replaced tasks are compared by reference, so they must be row objects of this table, as
  // tasksOf returns them. The filter also makes a new array, which keeps the sort from reordering
  // the table.
  const others = rows('GuildDailyTask').filter(task => !dealt.has(task.TaskID) && !replaced.includes(task));
  // Fills only the free places: with one task kept, three are added.
  for (const task of others.sort((a, b) => luck(a) - luck(b)).slice(0, GUILD_TASKS_A_DAY - dealt.size))
    dealt.set(task.TaskID, player.progress(task));
}

export default (handlers: Handlers): void => {
  const openBoards = (player: Player) => {
    const open = openFeatures(player);
    return boards.filter(({ feature }) => open.has(feature));
  };
  handlers.onLogin((_, player) => {
    for (const board of openBoards(player)) lightBoard(player, board);
  });
  handlers.onDeed(({ type }, player) => {
    // Boards are reset at the start of a day or week.
    const isNewDay = type === TASK_TYPE.TASK_TYPE_LOGIN_DAY;
    // A board whose dot is already counted is skipped, which saves working out its tasks on every
    // deed. A new day updates all open boards, so that dots for expired progress can go out.
    for (const board of openBoards(player)) if (isNewDay || !player.part(RedDots).counts.has(board.dot)) lightBoard(player, board);
  });

  handlers.on(pb.GetTaskBoardInfoReq, ({ TaskBoardType }, { player }) => ({
    TaskBoardInfo: infoOf(player, boardOf(player, TaskBoardType)),
  }));

  handlers.on(pb.CompleteTaskBoardItemReq, ({ TaskBoardType, TaskID }, { player }) => {
    const board = boardOf(player, TaskBoardType);
    // Without a TaskID, all reached and unclaimed tasks are claimed at once.
    const due = tasksOf(player, board).filter(({ task, Available }) => Available === ABLE && (!TaskID || task.TaskID === TaskID));
    ensure(due.length, ERR_CODE.ERR_NOT_CONDITION);
    for (const { task } of due) claimsOf(player, board).tasks.add(task.TaskID);
    // Rewards are given before infoOf runs, so points among them already count in the reply.
    return { Rewards: [player.give(due.flatMap(({ task }) => task.Loot))], TaskBoardInfo: infoOf(player, board) };
  });

  handlers.on(pb.GetTaskBoardStageRewardReq, ({ TaskBoardType, StageIndex }, { player }) => {
    const board = boardOf(player, TaskBoardType);
    // Claiming a later chest also pays the unclaimed ones before it.
    const due = chestsOf(player, board).filter(chest => chest.StageIndex <= StageIndex);
    // The last due chest must be the requested one. If stage 3 is requested but the points reach
    // only stage 2, the last is 2 and nothing is paid. This needs the table in ascending order.
    ensure(due.at(-1)?.StageIndex === StageIndex, ERR_CODE.ERR_NOT_CONDITION);
    claimsOf(player, board).stage = StageIndex;
    return { Rewards: [player.give(due.flatMap(chest => chest.Loot))], TaskBoardInfo: infoOf(player, board) };
  });

  // Replaces all tasks that aren't completed.
  handlers.on(pb.FlushTaskBoardReq, ({ TaskBoardType }, { player }) => {
    ensure(boardOf(player, TaskBoardType) === guildBoard, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    ensure(guildOf(player), ERR_CODE.ERR_CODE_NOT_IN_GUILD);
    const today = player.part(GuildTasks);
    // Each reroll of the day has its own price row. When no row is left, the limit is reached.
    const price = rows('GuildDailyTaskCost').find(({ Count }) => Count === today.rerolls + 1) ?? refuse(ERR_CODE.ERR_CODE_LIMIT_REACHED);
    // Reached tasks stay, whether claimed or not.
    const undone = tasksOf(player, guildBoard).flatMap(({ task, Available }) => (Available === UNABLE ? [task] : []));
    ensure(undone.length, ERR_CODE.ERR_NOT_CONDITION);
    for (const { TaskID } of undone) today.dealt.delete(TaskID);
    // Must precede dealTasks, which reads the new count for its draw.
    today.rerolls++;
    dealTasks(player, undone);
    return { Cost: player.pay(price.Cost), TaskBoardInfo: infoOf(player, guildBoard) };
  });

  handlers.on(pb.ScreenRecordShareReq, (_, { player }) => {
    player.did(TASK_TYPE.TASK_TYPE_TT_SCREEN_SHARE_TIMES);
    return {};
  });
};
