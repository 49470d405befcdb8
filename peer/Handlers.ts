import type { MessageClass, Plain, Request } from '#protocol/message';
import type { pb } from '#protocol/pb';
import type { Peer } from './Peer';
import type { Player } from './Player';
import type { Session } from './Session';

export interface Call {
  player: Player;
  session: Session;
  peer: Peer;
}
type ReplyTo<Q> = Q extends Request<infer R> ? R : never;
/** A reply without `Head` succeeds; a number alone is the code of a refusal. */
export type Answer<Q> = Plain<ReplyTo<Q>> | number;
export type Handler<Q> = (request: Q, call: Call) => Answer<Q>;

/** Each subsystem enters what it answers, in a file of its own below `handlers/`. */
export class Handlers {
  /** @internal */
  readonly byType = new Map<string, Handler<object>>();
  /** @internal */
  readonly byPath = new Map<string, { type: MessageClass; handle: (request: object, peer: Peer) => object | number }>();
  /** @internal */
  readonly loginParts: ((info: Plain<pb.UserGameInfo>, player: Player, peer: Peer) => void)[] = [];

  on<Q extends object>(type: MessageClass<Q>, handler: Handler<Q>): void {
    this.byType.set(type.typeName, handler as unknown as Handler<object>);
  }
  /** A request to the account service, below its root. */
  onPost<Q extends object>(path: string, type: MessageClass<Q>, handle: (request: Q, peer: Peer) => Answer<Q>): void {
    this.byPath.set(path, { type, handle: handle as (request: object, peer: Peer) => object | number });
  }
  /** Fills the subsystem's share of the player's record in the answer to the login. */
  onLogin(fill: (info: Plain<pb.UserGameInfo>, player: Player, peer: Peer) => void): void {
    this.loginParts.push(fill);
  }
}
