import type { MessageClass } from '#protocol/message';

/** What a test can do to the peer. Requests are named by their class. */
export class Controls {
  /** Sockets that will still be refused. */
  refusedConnects = 0;
  /** Sockets that will hear nothing until their host gives up, after those refused. */
  hangingConnects = 0;
  /** The peer accepts and hears everything, but answers nothing. */
  silent = false;
  /** Milliseconds that every message takes, each way. */
  latency = 1;
  /** Milliseconds that the server's clock is ahead of the real one. */
  clockOffset = 0;
  /** HTTP requests that will still find nobody. */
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

export interface Rule {
  /** No reply; the request is not carried out either. */
  mute?: boolean;
  /** Carried out, but the reply is lost; with `drop` the connection with it. */
  loseReply?: boolean;
  /** Refused with this code. */
  code?: number;
  /** Carried out, but the reply holds nothing except its head. */
  headOnly?: boolean;
  /** Fields in place of what the answer would hold: `{ Head: { Code: 5 }, Msg: 'no' }`. */
  reply?: object;
  /** The reply arrives as two halves, each as if it were a whole frame. */
  slice?: boolean;
  /** Milliseconds until the reply goes out. */
  delay?: number;
  /** The connection breaks when the request has arrived. */
  drop?: boolean;
}
