import { allFestivals } from '#activities/collection/festivals';
import { FESTIVAL_DAYS } from '#content/festivals/places';
import { memberNames } from '#content/festivals/texts';
import { bountyBoard, type DayBoard, holidayBoards } from '#content/signin/boards';
import { pb } from '#protocol/pb';
import { dayCount } from '../calendar';
import type { Handlers } from '../Handlers';
import type { Loots } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { attend } from '../rules/attendance';
import type { ActivityPlan } from '../rules/Timetable';

const { ACTIVITY_TYPE: T, RED_DOT_TYPE: Dot, TASK_TYPE, ERR_CODE } = pb;
const BOARD_DAYS = 7;

const dots = new Map<pb.ACTIVITY_TYPE, pb.RED_DOT_TYPE>([
  [T.ACTIVITY_TYPE_NEW_SERVER_TASK, Dot.RED_DOT_TYPE_ACTIVITY_NEWSERVER_TASK],
  [T.ACTIVITY_TYPE_HOLIDAY_TASK, Dot.RED_DOT_TYPE_ACTIVITY_DRAGON_BOAT_HAPPY_DAY],
  ...allFestivals.map(({ members, dots }) => [members.holiday, dots.holiday] as const),
]);

class DayBoardClaims {
  /** Each task's progress when the activity started, by task id. */
  readonly since = new Map<number, number>();
  readonly tasks = new Set<number>();
  readonly stages = new Set<number>();
  points = 0;
  /** Number of claimable rewards that the client knows of. The red dot is reported again only when there are more. */
  told = 0;
}

/** A player's progress on a seven-day task board. All tasks count from the first day, even if they open later. */
class BoardRun {
  private readonly player: Player;
  private readonly run: pb.ActivityInfo;
  private readonly board: DayBoard;
  private readonly claims: DayBoardClaims;

  constructor(player: Player, run: pb.ActivityInfo) {
    this.player = player;
    this.run = run;
    const board = run.ActivityType === T.ACTIVITY_TYPE_NEW_SERVER_TASK ? bountyBoard : holidayBoards.get(run.ActivityID);
    this.board = board ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    this.claims = player.part(DayBoardClaims, run.ScheduleID);
    if (!this.claims.since.size) for (const task of this.board.tasks) this.claims.since.set(task.TaskID, player.progress(task));
  }

  private get day(): number {
    return dayCount(this.run.StartTime, Math.min(this.player.now, this.run.EndTime - 1));
  }
  private get tasks() {
    const { player, claims } = this;
    const attended = attend(player, this.run);
    return this.board.tasks.map(task => {
      const done = task.TaskType === TASK_TYPE.TASK_TYPE_LOGIN_DAY ? attended : player.progress(task, claims.since.get(task.TaskID));
      return {
        ...task,
        TaskGoal: task.TargetValue,
        TaskProgress: Math.min(done, task.TargetValue),
        IsRewarded: claims.tasks.has(task.TaskID),
      };
    });
  }
  private get dueTasks() {
    return this.tasks.filter(task => task.OpenDay <= this.day && task.TaskProgress === task.TaskGoal && !task.IsRewarded);
  }
  private get dueStages() {
    return this.board.stages.filter(({ Stage, NeedPoint }) => NeedPoint <= this.claims.points && !this.claims.stages.has(Stage));
  }

  info() {
    this.claims.told = this.due;
    const Stages = this.board.stages.map(stage => ({ ...stage, IsRewarded: this.claims.stages.has(stage.Stage) }));
    return { ActDay: this.day, UnlockDay: Math.min(BOARD_DAYS, this.day), StagePoint: this.claims.points, Tasks: this.tasks, Stages };
  }
  claimTasks(ids: readonly number[]) {
    const due = this.dueTasks.filter(({ TaskID }) => ids.includes(TaskID));
    ensure(due.length, ERR_CODE.ERR_NOT_CONDITION);
    const Rewards = [this.player.give(this.takeTasks(due))];
    this.light();
    return { Rewards, StagePoint: this.claims.points };
  }
  claimStages() {
    const due = this.dueStages;
    ensure(due.length, ERR_CODE.ERR_NOT_CONDITION);
    const Rewards = [this.player.give(this.takeStages(due))];
    this.light();
    return { Rewards, RewardedStageList: due.map(({ Stage }) => Stage) };
  }
  get due(): number {
    return this.dueStages.length + this.dueTasks.length;
  }
  /** Takes what an ended run still owes: the rewards of finished tasks, then the chests that are open with their points. */
  takeUnclaimed(): Loots {
    const rewards = this.takeTasks(this.dueTasks).filter(({ PropID }) => PropID !== this.board.pointItem);
    return [...rewards, ...this.takeStages(this.dueStages)];
  }
  /** Returns true if there are more claimable rewards than the client knows of, and remembers their number. */
  takeNews(): boolean {
    const { due, claims } = this;
    const hasNews = due > claims.told;
    if (hasNews) claims.told = due;
    return hasNews;
  }

  /** Marks tasks as rewarded, counts their points, and returns their rewards. */
  private takeTasks(tasks: BoardRun['dueTasks']): Loots {
    const loots = tasks.flatMap(task => task.TaskRewards);
    for (const { TaskID } of tasks) this.claims.tasks.add(TaskID);
    for (const { PropID, Value = 0 } of loots) if (PropID === this.board.pointItem) this.claims.points += Value;
    return loots;
  }
  private takeStages(stages: BoardRun['dueStages']): Loots {
    for (const { Stage } of stages) this.claims.stages.add(Stage);
    return stages.flatMap(stage => stage.Rewards);
  }
  private light(): void {
    this.claims.told = this.due;
    const dot = dots.get(this.run.ActivityType);
    if (dot) lightDot(this.player, dot);
  }
}

/**
 * Calls `look` for all boards that share the red dot. Returns true if any call does. All boards are visited, since creating a `BoardRun`
 * starts the board's progress.
 */
function someBoard(player: Player, dot: pb.RED_DOT_TYPE, look: (board: BoardRun) => boolean): boolean {
  const runs = [...dots].flatMap(([ActivityType, own]) => (own === dot && player.activities.find({ ActivityType })) || []);
  return runs.map(run => look(new BoardRun(player, run))).includes(true);
}
function lightDot(player: Player, dot: pb.RED_DOT_TYPE): void {
  player.setRedDot(dot, Number(someBoard(player, dot, board => board.due > 0)));
}

export default (handlers: Handlers): void => {
  // Ten days leave some time to finish the seven days' tasks.
  const plan = (runs: 'newcomer' | 'event', name: string, days = 10): ActivityPlan => {
    const loots = (player: Player, run: pb.ActivityInfo) => new BoardRun(player, run).takeUnclaimed();
    return { runs, days, unclaimed: { name, loots } };
  };
  handlers.activity(T.ACTIVITY_TYPE_NEW_SERVER_TASK, plan('newcomer', '七日悬赏'));
  handlers.activity(T.ACTIVITY_TYPE_HOLIDAY_TASK, plan('event', '七日欢庆'));
  for (const festival of allFestivals)
    handlers.activity(festival.members.holiday, plan('event', memberNames(festival).holiday, FESTIVAL_DAYS));

  const allDots = new Set(dots.values());
  const light = (player: Player): void => {
    for (const dot of allDots) lightDot(player, dot);
  };
  handlers.onLogin((_, player) => light(player));
  handlers.onDeed(({ type }, player) => {
    // A new day counts as a login, and may open tasks.
    if (type === TASK_TYPE.TASK_TYPE_LOGIN_DAY) light(player);
    // The red dot may already be lit for another board, so it is reported as news.
    else for (const dot of allDots) if (someBoard(player, dot, board => board.takeNews())) player.setRedDot(dot, 1, true);
  });

  const bounty = (player: Player) => new BoardRun(player, player.activities.get({ ActivityType: T.ACTIVITY_TYPE_NEW_SERVER_TASK }));
  handlers.on(pb.GetNewServerTaskActInfoReq, (_, { player }) => bounty(player).info());
  handlers.on(pb.NewServerTaskActRewardReq, ({ TaskIDList }, { player }) => bounty(player).claimTasks(TaskIDList));
  handlers.on(pb.NewServerTaskActStageRewardReq, (_, { player }) => bounty(player).claimStages());

  const holiday = (player: Player, ActivityID: number) => new BoardRun(player, player.activities.get({ ActivityID }));
  handlers.on(pb.GetHolidayTaskActInfoReq, ({ ActivityID }, { player }) => holiday(player, ActivityID).info());
  handlers.on(pb.HolidayTaskActRewardReq, ({ ActivityID, TaskIDList }, { player }) => holiday(player, ActivityID).claimTasks(TaskIDList));
  handlers.on(pb.HolidayTaskActStageRewardReq, ({ ActivityID }, { player }) => holiday(player, ActivityID).claimStages());
};
