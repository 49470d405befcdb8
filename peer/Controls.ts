import type { MessageClass } from '#protocol/message';

/** Lets tests simulate network faults and change replies. Requests are named by their class. */
export class Controls {
  /** Number of further sockets to refuse. */
  refusedConnects = 0;
  /** Number of further sockets to leave unanswered, until the client's host gives up. Refused ones are counted first. */
  hangingConnects = 0;
  /** True to receive everything and reply to nothing. */
  silent = false;
  /** Milliseconds that a message takes in each direction. */
  latency = 1;
  /** Milliseconds that the server's clock is ahead of the system clock. */
  clockOffset = 0;
  /** Number of further HTTP requests that fail as if there were no server. */
  refusedRequests = 0;
  private readonly rules = new Map<string, Rule[]>();

  /** Applies the rule to the next `times` requests of the class. */
  on(type: MessageClass, rule: Rule, times = 1): void {
    const list = this.rules.get(type.typeName) ?? [];
    for (let i = 0; i < times; i++) list.push(rule);
    this.rules.set(type.typeName, list);
  }
  /** @internal */
  take(typeName: string): Rule | undefined {
    return this.rules.get(typeName)?.shift();
  }
  reset(): void {
    Object.assign(this, new Controls());
  }
}

/** How the peer treats a request that a test has chosen. Without any field, the reply is the usual one. */
export interface Rule {
  /** Ignores the request. */
  mute?: boolean;
  /** Carries out the request, but loses the reply. With `drop`, the connection breaks as well. */
  loseReply?: boolean;
  /** Refuses the request with this code, even if it repeats one that was carried out. */
  code?: number;
  /** Carries out the request, but leaves only the reply's head. */
  headOnly?: boolean;
  /** Replaces these fields of the reply: `{ Head: { Code: 5 }, Msg: 'no' }`. */
  reply?: object;
  /** Splits the reply's frame in two. */
  slice?: boolean;
  /** Milliseconds to delay the reply. */
  delay?: number;
  /** Breaks the connection when the request arrives. */
  drop?: boolean;
}
