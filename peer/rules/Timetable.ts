import { allFestivals } from '#activities/collection/festivals';
import { storyTeamLevel } from '#content/formulas';
import { pb } from '#protocol/pb';
import { dayCount, endOf, midnight } from '../calendar';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import type { Counter } from './Counter';
import { Team } from './Team';
import { mailUnclaimed, type Unclaimed } from './unclaimed';

/** When and for whom an activity runs. */
export interface ActivityPlan {
  /**
   * Who takes part. Settled players start with all except triggered activities. New players start with the permanent ones, and get those
   * for newcomers when they leave the island. Events are repeated, for all players.
   */
  runs: 'permanent' | 'newcomer' | 'settled' | 'event' | 'triggered';
  /** Length of a run in days; 7 by default. Permanent activities don't end. */
  days?: number;
  /** For permanent activities whose page counts down to the end of the day or week. They are announced again after that. */
  renews?: 'day' | 'week';
  /** The activity type's number by default. Two activities of the same type need different ids. */
  ActivityID?: number;
  ScheduleID?: number;
  ResID?: number;
  /** Whether a client's request starts this triggered activity. */
  startsOn?(request: pb.TriggerActivityReq, player: Player): boolean;
  /** True if a triggered activity can restart while it is running. */
  restarts?: boolean;
  /** True if each run is followed by the next one. */
  isEndless?: boolean;
  /** Rewards that were earned but not claimed. They are mailed when the run ends or is replaced. */
  unclaimed?: Unclaimed;
  /** Resets data that isn't stored by `ScheduleID`, before a new run starts. */
  clear?(player: Player): void;
}
export type EnteredActivity = ActivityPlan & { ActivityType: pb.ACTIVITY_TYPE; ActivityID: number; ScheduleID: number };

const DAY = 86_400;
/** Length of a permanent activity in days. Its end must fit into 32 bits. */
const FOR_GOOD = 3650;
const FORTNIGHT = 14;

/** A player's runs that differ from the general schedule. */
class ChangedRuns {
  /** Runs by their plan's `ScheduleID`. */
  readonly runs = new Map<number, pb.ActivityInfo>();
  lastScheduleID = 1_000_000;
  /** Event runs that the client hasn't been notified of. */
  readonly untold: pb.ActivityInfo[] = [];
}

/** The activities of one player. Store a run's data by its `ScheduleID`, so that the next run starts without it. */
export class Timetable {
  private readonly player: Player;

  constructor(player: Player) {
    this.player = player;
  }

  running(): pb.ActivityInfo[] {
    return this.plans.flatMap(plan => this.runOf(plan) ?? []);
  }
  /** Returns the last run of each activity, if it has ended. */
  ended(): pb.ActivityInfo[] {
    return this.lastRuns().flatMap(({ run }) => (this.isOver(run) ? run : []));
  }
  find(which: Partial<pb.ActivityInfo>): pb.ActivityInfo | undefined {
    const fields = Object.keys(which) as (keyof pb.ActivityInfo)[];
    for (const plan of this.plans) {
      if (which.ActivityType !== undefined && plan.ActivityType !== which.ActivityType) continue;
      const run = this.runOf(plan);
      if (run && fields.every(field => run[field] === which[field])) return run;
    }
    return undefined;
  }
  /**
   * Returns the running activity with these fields: `get({ ScheduleID })`, `get({ ActivityType })`. Refuses the request if there is none.
   */
  get(which: Partial<pb.ActivityInfo>): pb.ActivityInfo {
    return this.find(which) ?? refuse(pb.ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
  }

  /** Starts a new run now, replacing the current one, and notifies the client. */
  start(type: pb.ACTIVITY_TYPE, fields: Partial<pb.ActivityInfo> = {}): pb.ActivityInfo {
    const plan = this.plans.find(one => one.ActivityType === type && one.ActivityID === (fields.ActivityID ?? one.ActivityID));
    if (!plan) throw new Error(`no handler has entered an activity of type ${type}`);
    const run = Object.assign(this.begin(plan), fields);
    this.player.push(pb.BroadcastActivityInfo, { ActivityInfos: [run] });
    return run;
  }
  /** Ends a run after a short delay, which lets the client fetch the activity's state once more. */
  end(type: pb.ACTIVITY_TYPE, inSeconds = 2): void {
    for (const plan of this.plans) {
      const run = plan.ActivityType === type && this.runOf(plan);
      if (!run) continue;
      run.EndTime = this.player.now + inSeconds;
      this.player.part(ChangedRuns).runs.set(plan.ScheduleID, run);
      this.player.push(pb.BroadcastActivityInfo, { ActivityInfos: [run] });
    }
  }
  /** Returns the running activities for a client that has just started. */
  announce(): pb.ActivityInfo[] {
    this.announcedOn.value = this.player.day;
    this.player.part(ChangedRuns).untold.length = 0;
    return this.running();
  }
  /** Notifies the client of activities that were renewed or started while the player was in the game. */
  announceRenewals(): void {
    const { announcedOn, player } = this;
    if (!announcedOn.value) return;
    const renewed = announcedOn.value === player.day ? [] : this.plans.flatMap(plan => (plan.renews && this.runOf(plan)) ?? []);
    announcedOn.value = player.day;
    const ActivityInfos = [...renewed, ...player.part(ChangedRuns).untold.splice(0)];
    if (ActivityInfos.length) player.push(pb.BroadcastActivityInfo, { ActivityInfos });
  }
  get hasLeftIsland(): boolean {
    return this.player.isSettled || this.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP }) > 0;
  }
  /** Starts the activities for newcomers, since the player has left the island. */
  startForNewcomers(): void {
    this.player.did(pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP);
    const ActivityInfos = this.plans.flatMap(plan => (plan.runs === 'newcomer' && this.runOf(plan)) || []);
    this.player.push(pb.BroadcastActivityInfo, { ActivityInfos });
  }
  /** Mails the unclaimed rewards of ended runs, and starts repeated activities. */
  catchUp(): void {
    for (const { plan, run } of this.lastRuns()) if (this.isOver(run)) this.settle(plan, run);
    this.restartEndless();
    this.restartEvents();
  }
  /** Starts the next run of endless activities. If an operator has ended one early, the next run still begins at its regular time. */
  private restartEndless(): void {
    for (const plan of this.plans.filter(({ isEndless }) => isEndless)) {
      const run = this.lastRunOf(plan);
      if (!run || !this.isOver(run)) continue;
      const daysPassed = dayCount(run.StartTime, this.player.now) - 1;
      const start = midnight(run.StartTime, daysPassed - (daysPassed % daysOf(plan)));
      if (start > run.StartTime) this.beginUnannounced(plan, start);
    }
  }
  /**
   * Starts events again, in the first two-week period after their end. New players take part once their team has reached the level that the
   * story's tasks require.
   */
  private restartEvents(): void {
    const { player, firstDay } = this;
    const daysPassed = dayCount(firstDay, player.now) - 1;
    if (daysPassed < FORTNIGHT || player.part(Team).level < storyTeamLevel) return;
    for (const plan of this.plans.filter(({ runs }) => runs === 'event')) {
      const interval = FORTNIGHT * (Math.floor(daysOf(plan) / FORTNIGHT) + 1);
      const delay = delayOf(plan);
      if (daysPassed < FORTNIGHT + delay) continue;
      const start = midnight(firstDay, daysPassed - ((daysPassed - delay) % interval));
      const last = this.lastRunOf(plan);
      if (player.now < midnight(start, daysOf(plan)) && (!last || closeOf(last) < start)) this.beginUnannounced(plan, start);
    }
  }
  /** Starts the activities that a request triggers, and returns their runs. */
  trigger(request: pb.TriggerActivityReq): pb.ActivityInfo[] {
    const requested = this.plans.filter(plan => plan.ActivityType === request.ActivityType && (plan.restarts || !this.runOf(plan)));
    return requested.filter(plan => plan.startsOn?.(request, this.player)).map(plan => this.begin(plan));
  }

  private get firstDay(): number {
    return midnight(this.player.createdAt, this.player.isSettled ? -1 : 0);
  }
  private get announcedOn(): Counter {
    return this.player.counter('activities announced on');
  }
  private get plans(): EnteredActivity[] {
    return [...this.player.server.peer.handlers.activities.values()];
  }
  private runOf(plan: EnteredActivity): pb.ActivityInfo | undefined {
    const run = this.lastRunOf(plan);
    return run && !this.isOver(run) ? run : undefined;
  }
  private lastRuns(): { plan: EnteredActivity; run: pb.ActivityInfo }[] {
    return this.plans.flatMap(plan => {
      const run = this.lastRunOf(plan);
      return run ? { plan, run } : [];
    });
  }
  private settle({ unclaimed }: EnteredActivity, run: pb.ActivityInfo): void {
    if (unclaimed) mailUnclaimed(this.player, unclaimed, run);
  }
  private lastRunOf(plan: EnteredActivity): pb.ActivityInfo | undefined {
    const changed = this.player.part(ChangedRuns).runs.get(plan.ScheduleID);
    // A run that lies ahead has begun while the computer's clock was wrong.
    return changed && (changed.PreviewTime || changed.StartTime) <= this.player.now ? changed : this.planned(plan);
  }
  private isOver(run: pb.ActivityInfo): boolean {
    return this.player.now >= closeOf(run);
  }
  private planned(plan: EnteredActivity): pb.ActivityInfo | undefined {
    const { isSettled, now } = this.player;
    if (plan.runs === 'triggered' || (!isSettled && (plan.runs === 'event' || plan.runs === 'settled'))) return undefined;
    if (plan.runs === 'newcomer' && (!this.hasLeftIsland || this.hasOutgrown(plan))) return undefined;
    const start = this.firstDay;
    return describeRun(plan, plan.ScheduleID, start, plan.renews ? endOf(plan.renews, now) : midnight(start, daysOf(plan)));
  }
  /** True for a newcomers' activity that settled players get as an event. They don't get both. */
  private hasOutgrown({ ActivityType }: EnteredActivity): boolean {
    return this.player.isSettled && this.plans.some(plan => plan.runs === 'event' && plan.ActivityType === ActivityType);
  }
  private beginUnannounced(plan: EnteredActivity, start: number): void {
    this.player.part(ChangedRuns).untold.push(this.begin(plan, start, midnight(start, daysOf(plan))));
  }
  private begin(plan: EnteredActivity, start = this.player.now, end = start + Math.round(daysOf(plan) * DAY)): pb.ActivityInfo {
    const last = this.lastRunOf(plan);
    if (last) this.settle(plan, last);
    plan.clear?.(this.player);
    const changed = this.player.part(ChangedRuns);
    const run = describeRun(plan, ++changed.lastScheduleID, start, end);
    changed.runs.set(plan.ScheduleID, run);
    return run;
  }
}

/** Days from the start of a two-week period until an event starts. Festivals start in pairs, so that not all begin on the same day. */
function delayOf({ ActivityType }: EnteredActivity): number {
  const place = allFestivals.findIndex(({ members }) => Object.values(members).includes(ActivityType));
  return 2 * Math.floor(Math.max(0, place) / 2);
}

const closeOf = (run: pb.ActivityInfo): number => Math.max(run.EndTime, run.CloseTime);
const daysOf = ({ runs, days = 7 }: ActivityPlan): number => (runs === 'permanent' ? FOR_GOOD : days);

function describeRun({ ActivityType, ActivityID, ResID = 1 }: EnteredActivity, ScheduleID: number, StartTime: number, EndTime: number) {
  return new pb.ActivityInfo({ ScheduleID, ActivityID, ActivityType, ResID, PreviewTime: StartTime, StartTime, EndTime });
}
