import { allFestivals } from '#activities/collection/festivals';
import { storyTeamLevel } from '#content/formulas';
import { pb } from '#protocol/pb';
import { dayCount, endOf, midnight } from '../calendar';
import type { Player } from '../Player';
import { refuse } from '../refuse';
import type { Counter } from './Counter';
import { Team } from './Team';
import { mailUnclaimed, type Unclaimed } from './unclaimed';

/** An activity as its handler enters it. */
export interface ActivityPlan {
  /**
   * The settled player begins with all but the triggered ones; a new player with the permanent ones, and once he has left the island with
   * those for newcomers. Only events come round again, and then for both.
   */
  runs: 'permanent' | 'newcomer' | 'settled' | 'event' | 'triggered';
  /** How many days a run lasts, 7 unless said. A permanent one doesn't end. */
  days?: number;
  /**
   * How far ahead a permanent activity is announced: only up to the end of the day or the week, and then anew. Its page counts down to
   * that.
   */
  renews?: 'day' | 'week';
  /** The type's number unless said. A type that runs twice at once needs two. */
  ActivityID?: number;
  ScheduleID?: number;
  ResID?: number;
  /** Tells whether the client's request for a triggered activity starts it. */
  startsOn?(request: pb.TriggerActivityReq, player: Player): boolean;
  /** True if a triggered activity may start anew while it runs. */
  restarts?: boolean;
  /** True if the next run begins with the end of each. */
  isEndless?: boolean;
  /** What a run still owes. It is mailed when the run is over, or another begins in its place. */
  unclaimed?: Unclaimed;
  /** Clears what the last run has left outside its `ScheduleID`, before a new one begins. */
  clear?(player: Player): void;
}
export type EnteredActivity = ActivityPlan & { ActivityType: pb.ACTIVITY_TYPE; ActivityID: number; ScheduleID: number };

const DAY = 86_400;
/** Days that a permanent activity lasts: so many that its end still fits 32 bits. */
const FOR_GOOD = 3650;
const FORTNIGHT = 14;

/** Where the player's activities differ from the plans. */
class ChangedRuns {
  /** Runs by the `ScheduleID` of their plan. */
  readonly runs = new Map<number, pb.ActivityInfo>();
  lastScheduleID = 1_000_000;
  /** Events that have come round since the client was last told. */
  readonly untold: pb.ActivityInfo[] = [];
}

/** The activities of one player. Keep what belongs to a run under its `ScheduleID`: the next run then begins clean. */
export class Timetable {
  private readonly player: Player;

  constructor(player: Player) {
    this.player = player;
  }

  running(): pb.ActivityInfo[] {
    return this.plans.flatMap(plan => this.runOf(plan) ?? []);
  }
  /** The last run of each activity that is over. */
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
  /** The run that a request names: `get({ ScheduleID })`, `get({ ActivityType })`. Refuses the request if there is none. */
  get(which: Partial<pb.ActivityInfo>): pb.ActivityInfo {
    return this.find(which) ?? refuse(pb.ERR_CODE.ERR_CODE_ACTIVITY_NOT_OPEN);
  }

  /** Begins a new run now, in place of the present one. The client is told. */
  start(type: pb.ACTIVITY_TYPE, fields: Partial<pb.ActivityInfo> = {}): pb.ActivityInfo {
    const plan = this.plans.find(one => one.ActivityType === type && one.ActivityID === (fields.ActivityID ?? one.ActivityID));
    if (!plan) throw new Error(`no handler has entered an activity of type ${type}`);
    const run = Object.assign(this.begin(plan), fields);
    this.player.push(pb.BroadcastActivityInfo, { ActivityInfos: [run] });
    return run;
  }
  /** Ends a run after a moment: the client is told, and first asks for the activity's state once more. */
  end(type: pb.ACTIVITY_TYPE, inSeconds = 2): void {
    for (const plan of this.plans) {
      const run = plan.ActivityType === type && this.runOf(plan);
      if (!run) continue;
      run.EndTime = this.player.now + inSeconds;
      this.player.part(ChangedRuns).runs.set(plan.ScheduleID, run);
      this.player.push(pb.BroadcastActivityInfo, { ActivityInfos: [run] });
    }
  }
  /** The running activities, for the client that asks at its start. */
  announce(): pb.ActivityInfo[] {
    this.announcedOn.value = this.player.day;
    this.player.part(ChangedRuns).untold.length = 0;
    return this.running();
  }
  /** Tells the client of what has been renewed or has begun since it was last told, for who plays through midnight. */
  tellOfRenewals(): void {
    const { announcedOn, player } = this;
    if (!announcedOn.value) return;
    const renewed = announcedOn.value === player.day ? [] : this.plans.flatMap(plan => (plan.renews && this.runOf(plan)) ?? []);
    announcedOn.value = player.day;
    const ActivityInfos = [...renewed, ...player.part(ChangedRuns).untold.splice(0)];
    if (ActivityInfos.length) player.push(pb.BroadcastActivityInfo, { ActivityInfos });
  }
  get isAshore(): boolean {
    return this.player.isSettled || this.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP }) > 0;
  }
  /** Begins what is for newcomers, since the player has left the island. */
  welcome(): void {
    this.player.did(pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP);
    const ActivityInfos = this.plans.flatMap(plan => (plan.runs === 'newcomer' && this.runOf(plan)) || []);
    this.player.push(pb.BroadcastActivityInfo, { ActivityInfos });
  }
  /** Settles all runs that are over, and begins those that come round. */
  catchUp(): void {
    for (const { plan, run } of this.lastRuns()) if (this.isOver(run)) this.settle(plan, run);
    this.goOn();
    this.bringEventsRound();
  }
  /** Begins the next run of endless activities. What an operator has ended stays away for the rest of its time. */
  private goOn(): void {
    for (const plan of this.plans.filter(({ isEndless }) => isEndless)) {
      const run = this.lastRunOf(plan);
      if (!run || !this.isOver(run)) continue;
      const daysPassed = dayCount(run.StartTime, this.player.now) - 1;
      const start = midnight(run.StartTime, daysPassed - (daysPassed % daysOf(plan)));
      if (start > run.StartTime) this.beginUntold(plan, start);
    }
  }
  /** Begins events anew with the first fortnight after their end. A new player joins once his team is as strong as the story asks. */
  private bringEventsRound(): void {
    const { player, firstDay } = this;
    const daysPassed = dayCount(firstDay, player.now) - 1;
    if (daysPassed < FORTNIGHT || player.part(Team).level < storyTeamLevel) return;
    for (const plan of this.plans.filter(({ runs }) => runs === 'event')) {
      const every = FORTNIGHT * (Math.floor(daysOf(plan) / FORTNIGHT) + 1);
      const delay = delayOf(plan);
      if (daysPassed < FORTNIGHT + delay) continue;
      const start = midnight(firstDay, daysPassed - ((daysPassed - delay) % every));
      const last = this.lastRunOf(plan);
      if (player.now < midnight(start, daysOf(plan)) && (!last || closeOf(last) < start)) this.beginUntold(plan, start);
    }
  }
  /** Begins the activities that a request triggers, and returns their runs. */
  trigger(request: pb.TriggerActivityReq): pb.ActivityInfo[] {
    const asked = this.plans.filter(plan => plan.ActivityType === request.ActivityType && (plan.restarts || !this.runOf(plan)));
    return asked.filter(plan => plan.startsOn?.(request, this.player)).map(plan => this.begin(plan));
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
    return this.player.part(ChangedRuns).runs.get(plan.ScheduleID) ?? this.planned(plan);
  }
  private isOver(run: pb.ActivityInfo): boolean {
    return this.player.now >= closeOf(run);
  }
  private planned(plan: EnteredActivity): pb.ActivityInfo | undefined {
    const { isSettled, now } = this.player;
    if (plan.runs === 'triggered' || (!isSettled && (plan.runs === 'event' || plan.runs === 'settled'))) return undefined;
    if (plan.runs === 'newcomer' && (!this.isAshore || this.hasOutgrown(plan))) return undefined;
    const start = this.firstDay;
    return describe(plan, plan.ScheduleID, start, plan.renews ? endOf(plan.renews, now) : midnight(start, daysOf(plan)));
  }
  /** True for a newcomer's offer that comes to a settled player as an event, at a larger price: nobody gets both at once. */
  private hasOutgrown({ ActivityType }: EnteredActivity): boolean {
    return this.player.isSettled && this.plans.some(plan => plan.runs === 'event' && plan.ActivityType === ActivityType);
  }
  private beginUntold(plan: EnteredActivity, start: number): void {
    this.player.part(ChangedRuns).untold.push(this.begin(plan, start, midnight(start, daysOf(plan))));
  }
  private begin(plan: EnteredActivity, start = this.player.now, end = start + Math.round(daysOf(plan) * DAY)): pb.ActivityInfo {
    const last = this.lastRunOf(plan);
    if (last) this.settle(plan, last);
    plan.clear?.(this.player);
    const changed = this.player.part(ChangedRuns);
    const run = describe(plan, ++changed.lastScheduleID, start, end);
    changed.runs.set(plan.ScheduleID, run);
    return run;
  }
}

/** Days into the fortnight at which an event begins. Two festivals begin at a time, so that not all do on one day. */
function delayOf({ ActivityType }: EnteredActivity): number {
  const place = allFestivals.findIndex(({ members }) => Object.values(members).includes(ActivityType));
  return 2 * Math.floor(Math.max(0, place) / 2);
}

const closeOf = (run: pb.ActivityInfo): number => Math.max(run.EndTime, run.CloseTime);
const daysOf = ({ runs, days = 7 }: ActivityPlan): number => (runs === 'permanent' ? FOR_GOOD : days);

function describe({ ActivityType, ActivityID, ResID = 1 }: EnteredActivity, ScheduleID: number, StartTime: number, EndTime: number) {
  return new pb.ActivityInfo({ ScheduleID, ActivityID, ActivityType, ResID, PreviewTime: StartTime, StartTime, EndTime });
}
