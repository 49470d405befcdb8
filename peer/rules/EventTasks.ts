import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';

const { AVAILABLE_TYPE: State, TASK_TYPE } = pb;

type Row = pb.EventTaskRow | pb.HavocTempleTaskConfig;

/** The tasks of one activity. */
export interface TaskList {
  /** The list's name in mails. */
  readonly name: string;
  readonly type: pb.ACTIVITY_TYPE;
  /** The red dot that shows the number of claimable rewards. */
  readonly dot: pb.RED_DOT_TYPE;
  rows(): readonly Row[];
  /** Returns the item that counts as points of the run, and is worth nothing after it. */
  points?(): number;
}

class EventTaskStart {
  /** Each task's progress when the activity started, by task id. */
  readonly since = new Map<number, number>();
}

const isDaily = (row: Row): boolean => row.RefreshType === pb.REFRESH_TYPE.REFRESH_TYPE_DAILY;

/** A player's progress in an event's task list. */
export class EventTasks {
  private readonly player: Player;
  private readonly list: TaskList;
  private readonly run: pb.ActivityInfo;
  private readonly rows: readonly Row[];
  private readonly since: Map<number, number>;

  constructor(list: TaskList, player: Player, run = player.activities.get({ ActivityType: list.type })) {
    this.player = player;
    this.list = list;
    this.run = run;
    this.rows = list.rows().filter(({ ActivityID }) => ActivityID === run.ActivityID);
    this.since = player.part(EventTaskStart, run.ScheduleID).since;
    if (!this.since.size) for (const row of this.rows) this.since.set(row.TaskID, player.progress(row));
  }

  info() {
    return { TaskItems: this.rows.map(row => this.stateOf(row)) };
  }
  /** Claims all completed tasks. Refuses the request if there are none. */
  claim() {
    const { due } = this;
    ensure(due.length, pb.ERR_CODE.ERR_NOT_CONDITION);
    for (const row of due) this.claims(row).claim();
    const Rewards = [this.player.give(due.flatMap(row => row.Loots))];
    this.light();
    return { ...this.info(), Rewards };
  }
  light(): void {
    this.player.setRedDot(this.list.dot, this.due.length);
  }
  /** Rewards of completed tasks that an ended run still owes. Daily tasks ended with their day. */
  get unclaimed(): pb.Loot[] {
    const points = this.list.points?.();
    return this.due.flatMap(row => (isDaily(row) ? [] : row.Loots.filter(({ PropID }) => PropID !== points)));
  }

  private get due(): Row[] {
    return this.rows.filter(row => this.stateOf(row).Available === State.AVAILABLE_TYPE_ABLE);
  }
  private claims(row: Row) {
    return this.player.counter(`event task ${this.run.ScheduleID} ${row.TaskID}`, isDaily(row) ? 'day' : 'ever');
  }
  private stateOf(row: Row) {
    const Progress = Math.min(row.TargetValue, this.player.progress(row, isDaily(row) ? 'day' : this.since.get(row.TaskID)));
    const unclaimed = Progress < row.TargetValue ? State.AVAILABLE_TYPE_UNABLE : State.AVAILABLE_TYPE_ABLE;
    return { TaskID: row.TaskID, Progress, Available: this.claims(row).value ? State.AVAILABLE_TYPE_COMPLETE : unclaimed };
  }
}

/** Schedules a list of tasks, and keeps its red dot up to date. */
export function enterEventTasks(handlers: Handlers, list: TaskList, days?: number): void {
  const loots = (player: Player, run: pb.ActivityInfo) => new EventTasks(list, player, run).unclaimed;
  handlers.activity(list.type, { runs: 'event', days, unclaimed: { name: list.name, loots } });
  const light = (player: Player): void => {
    const run = player.activities.find({ ActivityType: list.type });
    if (run) new EventTasks(list, player, run).light();
    else player.setRedDot(list.dot, 0);
  };
  handlers.onLogin((_, player) => light(player));
  // Some tasks are measured by the player's state and have no action of their own. They are checked whenever items are spent.
  handlers.onDeed(({ type }, player) => {
    if (type === TASK_TYPE.TASK_TYPE_CONSUME_PROP || list.rows().some(({ TaskType }) => TaskType === type)) light(player);
  });
}
