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

export interface Call {
  player: Player;
  session: Session;
  peer: Peer;
}
type ReplyTo<Q> = Q extends Request<infer R> ? R : never;
/** A reply without `Head` succeeds. A number alone is the code of a refusal, like `refuse(code)`: all changes are undone. */
export type Answer<Q> = Plain<ReplyTo<Q>> | number;
export type Handler<Q> = (request: Q, call: Call) => Answer<Q>;

type LoginPart = (info: Plain<pb.UserGameInfo>, player: Player, peer: Peer) => void;
type Measure = (player: Player, params: readonly number[]) => number;
/**
 * Makes loot that is no mere count, and writes it into the reward. The items that it returns are counted like any others: the hero's item
 * for a hero drawn twice.
 */
type Maker = (loot: Plain<pb.Loot>, reward: Plain<pb.Reward>, player: Player) => readonly Plain<pb.Loot>[] | undefined;
/** How the loot may turn out; nothing where too little is known. */
type Previewer = (loot: Plain<pb.Loot>, player: Player) => Plain<pb.Reward> | undefined;

/** What the peer answers and listens to. Each subsystem enters its part, in a file of its own below `handlers/`. */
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
  /** Answers a request to the account service. `path` follows the service's root. */
  onPost<Q extends object>(path: string, type: MessageClass<Q>, handle: (request: Q, peer: Peer) => Answer<Q>): void {
    this.byPath.set(path, { type, handle: handle as (request: object, peer: Peer) => object | number });
  }
  /** Answers a post of JSON to one of the services around the game. */
  onJson(path: string, handle: (fields: Record<string, unknown>, peer: Peer) => object): void {
    this.byJsonPath.set(path, handle);
  }
  /** Enters a seller of goods that cost money. */
  sell(seller: Seller): void {
    this.sellers.push(seller);
  }
  /** Fills the subsystem's share of the player's record in the answer to the login. */
  onLogin(fill: LoginPart): void {
    this.loginParts.push(fill);
  }
  /** Lights the red dots of what a day brings: at each login, and when a day begins for who is in the game. */
  onEachDay(light: (player: Player) => void): void {
    this.onLogin((_, player) => light(player));
    this.onDeed(({ type }, player) => type === pb.TASK_TYPE.TASK_TYPE_LOGIN_DAY && light(player));
  }
  /** Does what falls due by the clock. It is called before the login's parts, before the first answer of a day, and with each heartbeat. */
  onTimePassed(catchUp: (player: Player) => void): void {
    this.timeListeners.push(catchUp);
  }

  /** Puts an activity on the players' timetables. Its place in the game is given by `entrances(…)` in a table file. */
  activity(ActivityType: pb.ACTIVITY_TYPE, plan: ActivityPlan): void {
    const { ActivityID = ActivityType, ScheduleID = scheduleOf(ActivityType, ActivityID) } = plan;
    this.activities.set(ScheduleID, { ...plan, ActivityType, ActivityID, ScheduleID });
  }
  /** Hears every deed, once it is counted: for a level-up, an unlock, a red dot. */
  onDeed(hear: (deed: Deed, player: Player) => void): void {
    this.deedListeners.push(hear);
  }
  /** Measures tasks that ask how things stand (a level, an open mist), not how often something was done. */
  measure(type: pb.TASK_TYPE, measure: Measure): void {
    this.measures.set(type, measure);
  }
  /** Enters what makes heroes stronger. It is asked for each of a player's heroes whenever its attributes or power are worked out. */
  strengthen(source: HeroSource): void {
    this.heroSources.push(source);
  }
  /** Makes loot that is no mere count. Equipment, runes and the like come to nothing without a maker. */
  onGive(types: readonly pb.PROP_TYPE[], make: Maker, preview?: Previewer): void {
    for (const type of types) this.makers.set(type, make);
    if (preview) for (const type of types) this.previewers.set(type, preview);
  }
}
