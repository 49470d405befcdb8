import { GameTime } from '#framework/clock/GameTime';
import { findService } from '#framework/services';
import type { base_pb } from '#protocol/base_pb';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { isChoice } from './commands';
import { markLate } from './lateAnswers';
import type { NetResult } from './NetOpt';
import { NetworkManager } from './NetworkManager';

/** How a request is retried, and what to do if it fails. */
export interface RequestOptions {
  /** Attempts on one open connection; 3 by default. With Infinity, the request is retried until it gets a reply, even on later days. */
  tries?: number;
  /** Milliseconds between a failed attempt and the next; 2000 by default, for an endless request later `RARE_MS`. */
  pause?: number;
  /**
   * True if the run on the present map depends on the request. It then waits for the connection as long as that map is open. If a busy server
   * refuses all its attempts, `sendReq` returns null, as after lost replies.
   */
  forRun?: boolean;
  /** True if the player didn't ask for the request. It then shows neither an hourglass nor an error. */
  isQuiet?: boolean;
  /** Id of the item that the request costs; 0 for none. If its count hasn't fallen, a purchase without a reply counts as failed. */
  paidWith?: number;
  /**
   * True if the request begins a run, which only the reply describes. If that reply is lost, or finds the player on another map, the same
   * request can be sent again: it keeps its sequence number, so the server returns the same run without a second charge.
   */
  begins?: boolean;
  /** End of the request's round or season (Unix seconds). Actions aren't retried after it. */
  until?: number;
}

export interface Answer extends NetResult {
  /** True if a repeated action was refused. The first attempt may have been carried out, and its reply lost. */
  readonly isInDoubt?: boolean;
}

/** How a request ends: with its reply, or with the reason why there is none. */
export type Outcome =
  | Answer
  /** It was never sent. */
  | 'unsent'
  /** It was sent, but got no reply. */
  | 'unanswered'
  /** A later action of the same module was answered first, so this reply is outdated. */
  | 'overtaken'
  /** The reply to a request that begins a run came too late to enter it. */
  | 'missed'
  /** It repeated a pending request, or the session has ended. */
  | 'dropped';

/** What `RequestSender` needs from the game. */
export interface RequestHooks {
  /** Called before the first attempt. False postpones it. */
  prepare(pending: PendingRequest): boolean | Promise<boolean>;
  onSend(pending: PendingRequest): void;
  /** Called when an attempt has timed out. */
  onTimeOut(pending: PendingRequest, isFirst: boolean): void;
  /** Called with a reply that is too old to be used, except for its rewards. */
  onStaleReply(reply: object): void;
  /** Called when later requests were answered first, so that this reply may contain old values. */
  onOutOfOrderReply(pending: PendingRequest): void;
}

/** Milliseconds until an attempt times out. */
const TIME_OUT_MS = 5000;
/** Milliseconds after the call in which a request may be retried. */
const RETRY_MS = 60_000;
/** After this many attempts, an endless request pauses for `RARE_MS`, since the server may refuse it for ever. */
const HASTY_TRIES = 30;
const RARE_MS = 60_000;

/** A module's request, from the call to its outcome. */
export interface PendingRequest {
  /** The module that sends the request. */
  readonly owner: object;
  readonly request: object;
  readonly command: number;
  /** The encoded message. The caller may change or reuse the message itself. */
  readonly body: Uint8Array;
  /** True if the request changes something on the server. Retries then keep its sequence number, so that the server carries it out once. */
  readonly isAction: boolean;
  readonly options: RequestOptions;
  readonly since: { time: number; day: string; map: unknown };
  /** The sequence numbers that were used: one for each attempt of a query; for an action one, and one after each refusal by a busy server. */
  readonly seqs: number[];
  hasTimedOut: boolean;
  /** True if an attempt of this action got no reply. The server may have carried it out. */
  isInDoubt: boolean;
  /** The reply of a busy server, until the next attempt. */
  refusal?: NetResult;
  triesLeft: number;
  timer?: ReturnType<typeof setTimeout>;
  /** Ends the pause of a request that couldn't be sent yet. */
  skipPause?(): void;
  readonly end: Promise<Outcome>;
  finish(end: Outcome): void;
}

const dayNow = (): string => new Date(GameTime.getGameTimeMS()).toDateString();
const mapNow = (): unknown => findService('GameMapManager')?.CurMapManager;

const isRoundOver = ({ options }: PendingRequest): boolean => GameTime.getGameTime() >= (options.until ?? Infinity);

/** Whether a request may be sent. A plain action must not reach into another day or round, where it would mean something else. */
function maySend(pending: PendingRequest): boolean {
  const { isAction, since, options } = pending;
  if (options.forRun) return since.map === mapNow();
  if (options.tries === Infinity) return true;
  if (isAction && (since.day !== dayNow() || isRoundOver(pending))) return false;
  return Date.now() - since.time < RETRY_MS;
}

const codeOf = (reply: object | null): number => (reply as { Head?: pb.RspHead | null } | null)?.Head?.Code ?? 0;

/** Refusals that only ask to try again later. */
const laterCodes: readonly number[] = [
  pb.ERR_CODE.ERR_CODE_SERVER_BUSY,
  pb.ERR_CODE.ERR_CODE_SERVER_INTERNAL_UNKNOWN,
  pb.ERR_CODE.ERR_CODE_SERVER_NETWORK,
  pb.ERR_CODE.ERR_CODE_SERVER_DATABASE,
  pb.ERR_CODE.ERR_CODE_FREQ_LIMIT,
  pb.ERR_CODE.ERR_CODE_CONCURRENCY,
];
export const isBusy = (reply: object | null): boolean => laterCodes.includes(codeOf(reply));

const isSame = (one: PendingRequest, other: PendingRequest): boolean =>
  one.command === other.command && one.body.length === other.body.length && one.body.every((byte, i) => byte === other.body[i]);

/**
 * Sends and retries the requests of all modules. An action changes something on the server: its retries keep the sequence number, so that
 * the server carries it out once. A query gets a new number for each attempt. After a reconnect, requests without a reply are sent again. A
 * late reply to any attempt is accepted. Except for what the player presses, a refusal by a busy server counts as a lost reply.
 */
export class RequestSender {
  private readonly hooks: RequestHooks;
  /** Requests whose callers still wait. */
  private readonly waiting = new Set<PendingRequest>();
  /** Sent requests, by sequence number. They include actions that were given up, since their replies may still arrive. */
  private readonly bySeq = new Map<number, PendingRequest>();
  /** The highest sequence number of an answered action, by module. */
  private readonly answered = new WeakMap<object, number>();
  /** The highest sequence number of any answered request. */
  private newest = 0;

  constructor(hooks: RequestHooks) {
    this.hooks = hooks;
  }

  async send(owner: object, request: object, command: number, isAction: boolean, options: RequestOptions = {}): Promise<Outcome> {
    const pending = this.create(owner, request, command, isAction, options);
    const duplicate = isAction && this.findDuplicate(pending);
    if (duplicate) {
      await duplicate.end;
      return 'dropped';
    }
    this.waiting.add(pending);
    void this.sendFirst(pending);
    return pending.end;
  }

  /** Resends the requests that have no reply from the former connection: actions first, in their original order. */
  onOpened(): void {
    const sent = [...this.waiting].filter(pending => this.bySeq.get(pending.seqs.at(-1)!) === pending);
    sent.sort((a, b) => Number(b.isAction) - Number(a.isAction) || a.seqs[0] - b.seqs[0]);
    for (const pending of sent) {
      clearTimeout(pending.timer);
      // Attempts on the dead socket don't count.
      pending.triesLeft = pending.options.tries ?? 3;
      this.repeat(pending);
    }
    // Then send the requests that were made while the connection was closed.
    for (const pending of this.waiting) pending.skipPause?.();
  }
  onReply(packet: base_pb.Packet, body: object | null): void {
    const seq = (packet.Head?.Seq ?? 0) - 1;
    const pending = this.bySeq.get(seq);
    // Ignore a reply that can't be decoded. The next attempt brings it again.
    if (!pending || !body) return;
    if (isBusy(body) && this.repeatRefused(pending, seq, { packet, body })) return;
    if (pending.hasTimedOut) markLate(body, pending.since.map, pending.since.time);
    const { owner, isAction, options } = pending;
    const isForgotten = !this.waiting.has(pending);
    const isRefused = codeOf(body) !== 0;
    if (options.begins && !isRefused && (isForgotten || (pending.hasTimedOut && pending.since.map !== mapNow()))) {
      this.close(pending, 'missed');
      this.hooks.onStaleReply(body);
      return;
    }
    const lastAnswered = this.answered.get(owner) ?? 0;
    // The reply to a run's request or a paid order is used however old it is, since no other reply has its contents.
    const mayBeOld = isAction && pending.hasTimedOut && !options.forRun && !options.begins && options.tries !== Infinity;
    const isOvertaken = mayBeOld && seq < lastAnswered;
    if (isAction) this.answered.set(owner, Math.max(seq, lastAnswered));
    this.close(pending, isOvertaken ? 'overtaken' : { packet, body, isInDoubt: isRefused && pending.isInDoubt });
    if (mayBeOld && !isOvertaken && !isForgotten && seq < this.newest) this.hooks.onOutOfOrderReply(pending);
    this.newest = Math.max(seq, this.newest);
    if (options.begins && !isRefused) this.forgetFormerRuns(owner);
    if (isOvertaken || isForgotten) this.hooks.onStaleReply(body);
  }
  /** Forgets a module's earlier requests to begin a run, since the new run has replaced theirs. */
  private forgetFormerRuns(owner: object): void {
    for (const [seq, pending] of this.bySeq)
      if (pending.owner === owner && pending.options.begins && !this.waiting.has(pending)) this.bySeq.delete(seq);
  }
  /** The module's last request to begin a run that was given up without a reply. */
  unansweredRunOf(owner: object): object | undefined {
    const isUnansweredRun = (one: PendingRequest): boolean =>
      one.owner === owner && !!one.options.begins && !this.waiting.has(one) && !isRoundOver(one);
    return [...this.bySeq.values()].findLast(isUnansweredRun)?.request;
  }
  /** Drops all requests, since a new session begins. */
  dropAll(): void {
    for (const pending of this.waiting) this.close(pending, 'dropped');
    this.bySeq.clear();
  }

  /**
   * Finds a pending action that this one would only repeat. Of actions that set a value, only the latest counts: after A and B, A is sent
   * again.
   */
  private findDuplicate(pending: PendingRequest): PendingRequest | undefined {
    const open = [...this.waiting].filter(({ isAction, command }) => isAction && command === pending.command);
    return (isChoice(pending.command) ? open.slice(-1) : open).find(other => isSame(other, pending));
  }
  private create(owner: object, request: object, command: number, isAction: boolean, options: RequestOptions): PendingRequest {
    let finish!: PendingRequest['finish'];
    const end = new Promise<Outcome>(resolve => (finish = resolve));
    const body = (request.constructor as MessageClass).encode(request).finish();
    const since = { time: Date.now(), day: dayNow(), map: mapNow() };
    const triesLeft = options.tries ?? 3;
    const pending: PendingRequest = {
      owner,
      request,
      command,
      body,
      isAction,
      options,
      since,
      seqs: [],
      hasTimedOut: false,
      isInDoubt: false,
      triesLeft,
      end,
      finish,
    };
    // These continue the former request: the same message object, the same start of a run, or another report of the same run.
    const isAgain = (former: PendingRequest): boolean =>
      (former.request === request ||
        (options.begins && !isRoundOver(former)) ||
        (!!options.forRun && !!former.options.forRun && former.since.map === since.map)) &&
      isSame(former, pending);
    const former = isAction && [...this.bySeq.values()].find(isAgain);
    if (former) pending.seqs.push(...former.seqs);
    return pending;
  }
  /** Sends a request for the first time. On a closed connection it gives up after its tries; only a run's request keeps waiting. */
  private async sendFirst(pending: PendingRequest): Promise<void> {
    const { tries = 3, pause = 2000, forRun } = pending.options;
    for (let left = tries; left > 0; ) {
      const isReady = this.hooks.prepare(pending);
      const isOpen = (): boolean => NetworkManager.Instance.isOpen();
      const isPrepared = isReady === true || (await isReady);
      // A request that was dropped meanwhile must not reach the next session.
      if (!this.waiting.has(pending)) return;
      if (isPrepared && isOpen()) {
        if (!maySend(pending)) break;
        this.hooks.onSend(pending);
        return this.transmit(pending);
      }
      if (!forRun || isOpen() || !maySend(pending)) left--;
      if (!left) break;
      await new Promise<void>(resolve => {
        pending.skipPause = resolve;
        pending.timer = setTimeout(resolve, pause);
      });
    }
    this.close(pending, 'unsent');
  }
  private transmit(pending: PendingRequest): void {
    const { command, body, isAction, seqs } = pending;
    const transport = NetworkManager.Instance;
    // The server may remember its refusal, so a refused action needs a new number.
    if (!isAction || !seqs.length || pending.refusal) seqs.push(transport.nextSeq());
    else pending.isInDoubt = true;
    pending.refusal = undefined;
    pending.triesLeft--;
    const seq = seqs.at(-1)!;
    this.bySeq.set(seq, pending);
    pending.timer = setTimeout(() => this.onTimeOut(pending), TIME_OUT_MS);
    transport.transmit(command, seq, body);
  }
  private onTimeOut(pending: PendingRequest): void {
    const isFirst = !pending.hasTimedOut;
    pending.hasTimedOut = true;
    this.hooks.onTimeOut(pending, isFirst);
    if (!NetworkManager.Instance.isOpen()) return;
    if (pending.triesLeft > 0) this.repeatLater(pending);
    else this.close(pending, 'unanswered');
  }
  /** Repeats a request that a busy server has refused, as if its reply had been lost. Returns false if the refusal is final. */
  private repeatRefused(pending: PendingRequest, seq: number, refusal: NetResult): boolean {
    const { isAction, isInDoubt, options, seqs, triesLeft } = pending;
    // Another attempt may have reached the server, so the request goes on as if this reply hadn't come.
    if (isInDoubt || seq !== seqs.at(-1)) return true;
    // What the player has pressed isn't repeated: he reads that he may try again.
    const isPressed = isAction && !options.forRun && options.tries !== Infinity;
    if (isPressed || !this.waiting.has(pending) || triesLeft <= 0 || !maySend(pending)) return false;
    pending.refusal = refusal;
    this.repeatLater(pending);
    return true;
  }
  private repeatLater(pending: PendingRequest): void {
    const { tries, pause = tries === Infinity && pending.seqs.length > HASTY_TRIES ? RARE_MS : 2000 } = pending.options;
    clearTimeout(pending.timer);
    pending.timer = setTimeout(() => this.repeat(pending), pause);
  }
  /** Resends a request. On a closed connection, `onOpened` does that later. */
  private repeat(pending: PendingRequest): void {
    if (!NetworkManager.Instance.isOpen()) return;
    if (maySend(pending)) this.transmit(pending);
    else this.close(pending, pending.refusal ?? 'unanswered');
  }

  private close(pending: PendingRequest, end: Outcome): void {
    clearTimeout(pending.timer);
    this.waiting.delete(pending);
    const isUnsettled = pending.isAction && (end === 'unanswered' || end === 'unsent' || end === 'missed');
    if (!isUnsettled) for (const seq of pending.seqs) this.bySeq.delete(seq);
    pending.finish(end);
  }
}
