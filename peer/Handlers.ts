import { scheduleOf } from '#content/activities/schedules';
import type { MessageClass, Plain, Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Peer } from './Peer';
import type { Player } from './Player';
import type { Deed } from './rules/deeds';
import type { Seller } from './rules/purchases';
import type { HeroSource } from './rules/strength';
import type { ActivityPlan, EnteredActivity } from './rules/Timetable';
import type { Session } from './Session';

/** The sender of a request. Handlers receive it with the request. */
export interface Call {
  player: Player;
  session: Session;
  peer: Peer;
}
type ReplyTo<Q> = Q extends Request<infer R> ? R : never;
/** A reply's fields. `Head` is added. A number refuses the request with that code, like `refuse(code)`, and undoes all changes. */
export type Answer<Q> = Plain<ReplyTo<Q>> | number;
export type Handler<Q> = (request: Q, call: Call) => Answer<Q>;

type LoginPart = (info: Plain<pb.UserGameInfo>, player: Player, peer: Peer) => void;
type Measure = (player: Player, params: readonly number[]) => number;
/**
 * Creates loot that isn't just counted, such as equipment, and adds it to the reward. Returns items to be counted instead, such as a hero's
 * item for a duplicate hero.
 */
type Maker = (loot: Plain<pb.Loot>, reward: Plain<pb.Reward>, player: Player) => readonly Plain<pb.Loot>[] | undefined;
/** Returns a preview of the loot; undefined if nothing is known yet. */
type Previewer = (loot: Plain<pb.Loot>, player: Player) => Plain<pb.Reward> | undefined;

/** Registry of the peer's request handlers and listeners. Each feature registers its own, in a file in `handlers/`. */
export class Handlers {
  /** @internal */
  readonly byType = new Map<string, Handler<object>>();
  /** @internal */
  readonly byPath = new Map<string, { type: MessageClass; handle: (request: object, peer: Peer) => object | number }>();
  /** @internal */
  readonly byJsonPath = new Map<string, (fields: Record<string, unknown>, peer: Peer) => object>();
  /** @internal */
  readonly sellers: Seller[] = [];
  /** @internal */
  readonly loginParts: LoginPart[] = [];
  /** @internal */
  readonly timeListeners: ((player: Player) => void)[] = [];
  /** @internal */
  readonly activities = new Map<number, EnteredActivity>();
  /** @internal */
  readonly deedListeners: ((deed: Deed, player: Player) => void)[] = [];
  /** @internal */
  readonly measures = new Map<pb.TASK_TYPE, Measure>();
  /** @internal */
  readonly makers = new Map<number, Maker>();
  /** @internal */
  readonly previewers = new Map<number, Previewer>();
  /** @internal */
  readonly heroSources: HeroSource[] = [];

  on<Q extends object>(type: MessageClass<Q>, handler: Handler<Q>): void {
    this.byType.set(type.typeName, handler as unknown as Handler<object>);
  }
  /** Handles a request to the account service. `path` is relative to the service's root. */
  onPost<Q extends object>(path: string, type: MessageClass<Q>, handle: (request: Q, peer: Peer) => Answer<Q>): void {
    this.byPath.set(path, { type, handle: handle as (request: object, peer: Peer) => object | number });
  }
  /** Handles a POST request with JSON to another service. */
  onJson(path: string, handle: (fields: Record<string, unknown>, peer: Peer) => object): void {
    this.byJsonPath.set(path, handle);
  }
  /** Registers a seller of goods that cost money. */
  sell(seller: Seller): void {
    this.sellers.push(seller);
  }
  /** Adds the feature's fields to the login reply. */
  onLogin(fill: LoginPart): void {
    this.loginParts.push(fill);
  }
  /** Registers a function that lights daily red dots. It runs at each login, and at midnight for players in the game. */
  onEachDay(light: (player: Player) => void): void {
    this.onLogin((_, player) => light(player));
    this.onDeed(({ type }, player) => type === pb.TASK_TYPE.TASK_TYPE_LOGIN_DAY && light(player));
  }
  /**
   * Registers a function for changes that depend on the time. It runs before the login reply, before the first reply of a day, and with
   * each heartbeat.
   */
  onTimePassed(catchUp: (player: Player) => void): void {
    this.timeListeners.push(catchUp);
  }

  /** Schedules an activity for all players. Its place in the game is set by `entrances(…)` in a table file. */
  activity(ActivityType: pb.ACTIVITY_TYPE, plan: ActivityPlan): void {
    const { ActivityID = ActivityType, ScheduleID = scheduleOf(ActivityType, ActivityID) } = plan;
    this.activities.set(ScheduleID, { ...plan, ActivityType, ActivityID, ScheduleID });
  }
  /** Registers a listener for players' actions. It runs after tasks have counted the action. */
  onDeed(listener: (deed: Deed, player: Player) => void): void {
    this.deedListeners.push(listener);
  }
  /** Registers how to measure tasks about the player's state, such as a level, instead of counted actions. */
  measure(type: pb.TASK_TYPE, measure: Measure): void {
    this.measures.set(type, measure);
  }
  /** Registers a source of hero attributes. It is called for each hero whenever attributes or power are calculated. */
  strengthen(source: HeroSource): void {
    this.heroSources.push(source);
  }
  /** Registers how to create loot of these types. Equipment, runes and the like are dropped if no function is registered. */
  onGive(types: readonly pb.PROP_TYPE[], make: Maker, preview?: Previewer): void {
    for (const type of types) this.makers.set(type, make);
    if (preview) for (const type of types) this.previewers.set(type, preview);
  }
}
