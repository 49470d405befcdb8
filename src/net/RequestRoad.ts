import { GameTime } from '#framework/clock/GameTime';
import { findService } from '#framework/services';
import type { base_pb } from '#protocol/base_pb';
import type { MessageClass } from '#protocol/message';
import type { pb } from '#protocol/pb';
import { isChoice } from './commands';
import { markLate } from './lateAnswers';
import type { NetResult } from './NetOpt';
import { NetworkManager } from './NetworkManager';

/** How long an answer is hoped for. */
export interface Patience {
  /** Times that the request is sent on one living connection; 3 unless said. With Infinity it waits for its answer over any line and day. */
  tries?: number;
  /** Milliseconds from a silence to the next try; 2000 unless said. */
  pause?: number;
  /** True if the run on the present map hangs on the request. It then waits for the line as long as that map is open. */
  forRun?: boolean;
  /** True if nobody pressed for the request, so that nobody is told of its failure. */
  isQuiet?: boolean;
  /** The item that the request costs. Unless there is less of that after silence, nothing was bought. */
  paidWith?: number;
  /**
   * True if the request begins a run, of which only its answer tells. Pressed again after silence it is the same request, and costs nothing
   * more. So it is when the answer finds the player on another map, from where it must not lead him away.
   */
  begins?: boolean;
  /** When the request's round or season ends (seconds of the game's clock): later it isn't sent again. */
  until?: number;
}

/**
 * How a request ends: with its reply, or without one. `unsent` never left, and `silence` went out in vain. `overtaken` means that a later
 * deed of the same module was answered first: this answer would set the record back. `missed` is the beginning of a run that nobody waited
 * for any more. Of what was `dropped` there is nothing to say.
 */
export type End = NetResult | 'unsent' | 'silence' | 'overtaken' | 'missed' | 'dropped';

/** What the road asks of the game around it. */
export interface Host {
  /** Called before a request first leaves; false keeps it back. */
  prepare(errand: Errand): boolean | Promise<boolean>;
  onLeave(errand: Errand): void;
  /** Called when an attempt went unanswered. */
  onSilence(errand: Errand, isFirst: boolean): void;
  /** Called with an answer of which only the rewards count any more. */
  onOutdated(reply: object): void;
  /** Called when a request was answered after later ones, which may have told of newer things. */
  onBelated(errand: Errand): void;
}

/** Milliseconds until an attempt counts as unanswered. */
const SILENCE = 5000;
/** Milliseconds after the call within which a request may be sent again. */
const HOPE = 60_000;

/** One request, from the call to its end. */
export interface Errand {
  /** The module that it belongs to. */
  readonly owner: object;
  readonly request: object;
  readonly command: number;
  /** The message as it was when the request was called for: messages may change, or be used again. */
  readonly body: Uint8Array;
  /** True for what acts on the server, and must stay the same request however often it is sent. */
  readonly isDeed: boolean;
  readonly patience: Patience;
  readonly since: { time: number; day: string; map: unknown };
  /** The numbers under which it went out: a deed has one, a question one for each time. */
  readonly seqs: number[];
  isLate: boolean;
  triesLeft: number;
  timer?: ReturnType<typeof setTimeout>;
  /** Ends the pause before its next try to go out. */
  leaveNow?(): void;
  readonly end: Promise<End>;
  finish(end: End): void;
}

const dayNow = (): string => new Date(GameTime.getGameTimeMS()).toDateString();
const mapNow = (): unknown => findService('GameMapManager')?.CurMapManager;

const isRoundOver = ({ patience }: Errand): boolean => GameTime.getGameTime() >= (patience.until ?? Infinity);

/** True if a request may be sent again. A deed must not reach into another day or round, where it would mean something else. */
function mayRepeat(errand: Errand): boolean {
  const { isDeed, since, patience } = errand;
  if (patience.forRun) return since.map === mapNow();
  if (patience.tries === Infinity) return true;
  if (isDeed && (since.day !== dayNow() || isRoundOver(errand))) return false;
  return Date.now() - since.time < HOPE;
}

const isSame = (one: Errand, other: Errand): boolean =>
  one.command === other.command && one.body.length === other.body.length && one.body.every((byte, i) => byte === other.body[i]);

/**
 * The road of all requests that modules make. What acts on the server is a deed: it is sent again under its own number until it is
 * answered, so that the server carries it out once. A question is asked anew. A closed line costs no try: what went out is sent again when
 * it opens. Any answer to any attempt counts, however late.
 */
export class RequestRoad {
  private readonly host: Host;
  /** Requests that somebody waits for. */
  private readonly errands = new Set<Errand>();
  /** Requests that went out, by number. Among them are deeds that went out in vain, whose answer may still come. */
  private readonly bySeq = new Map<number, Errand>();
  /** The highest number of an answered deed, by module. */
  private readonly answered = new WeakMap<object, number>();
  /** The highest number of any answered request. */
  private newest = 0;

  constructor(host: Host) {
    this.host = host;
  }

  async send(owner: object, request: object, command: number, isDeed: boolean, patience: Patience = {}): Promise<End> {
    const errand = this.open(owner, request, command, isDeed, patience);
    const twin = isDeed && this.twinOf(errand);
    if (twin) {
      await twin.end;
      return 'dropped';
    }
    this.errands.add(errand);
    void this.leave(errand);
    return errand.end;
  }

  /** Sends again what went out before the line broke: first the deeds, in the order of their numbers. */
  onOpened(): void {
    const sent = [...this.errands].filter(errand => this.bySeq.get(errand.seqs[0]) === errand);
    sent.sort((a, b) => Number(b.isDeed) - Number(a.isDeed) || a.seqs[0] - b.seqs[0]);
    for (const errand of sent) {
      clearTimeout(errand.timer);
      // Tries that went into a dead socket don't count.
      errand.triesLeft = errand.patience.tries ?? 3;
      this.repeat(errand);
    }
    // What was pressed meanwhile follows, ahead of what will be pressed now.
    for (const errand of this.errands) errand.leaveNow?.();
  }
  onReply(packet: base_pb.Packet, body: object | null): void {
    const seq = (packet.Head?.Seq ?? 0) - 1;
    const errand = this.bySeq.get(seq);
    // An answer that can't be read is none: the next try brings it again.
    if (!errand || !body) return;
    if (errand.isLate) markLate(body, errand.since.map, errand.since.time);
    const { owner, isDeed, patience } = errand;
    const isForgotten = !this.errands.has(errand);
    const isRefused = !!(body as { Head?: pb.RspHead | null }).Head?.Code;
    if (patience.begins && !isRefused && (isForgotten || (errand.isLate && errand.since.map !== mapNow()))) {
      this.close(errand, 'missed');
      this.host.onOutdated(body);
      return;
    }
    const lastAnswered = this.answered.get(owner) ?? 0;
    // Runs and paid goods are told by their own answer alone.
    const mayBeOld = isDeed && errand.isLate && !patience.forRun && !patience.begins && patience.tries !== Infinity;
    const isOvertaken = mayBeOld && seq < lastAnswered;
    if (isDeed) this.answered.set(owner, Math.max(seq, lastAnswered));
    this.close(errand, isOvertaken ? 'overtaken' : { packet, body });
    if (mayBeOld && !isOvertaken && !isForgotten && seq < this.newest) this.host.onBelated(errand);
    this.newest = Math.max(seq, this.newest);
    if (patience.begins && !isRefused) this.forgetFormerRuns(owner);
    if (isOvertaken || isForgotten) this.host.onOutdated(body);
  }
  /** Forgets a module's unheard beginnings of runs, whose place a new run has taken. */
  private forgetFormerRuns(owner: object): void {
    for (const [seq, errand] of this.bySeq)
      if (errand.owner === owner && errand.patience.begins && !this.errands.has(errand)) this.bySeq.delete(seq);
  }
  /** The request of a module that should last have begun a run, and was given up unheard. */
  unheardRunOf(owner: object): object | undefined {
    const isMeant = (one: Errand): boolean => one.owner === owner && !!one.patience.begins && !this.errands.has(one) && !isRoundOver(one);
    return [...this.bySeq.values()].findLast(isMeant)?.request;
  }
  /** Drops all requests, since the game begins anew, and its numbers with it. */
  dropAll(): void {
    for (const errand of this.errands) this.close(errand, 'dropped');
    this.bySeq.clear();
  }

  /** The open deed that this one would only repeat. Of choices the latest counts: after another one, its equal is chosen anew. */
  private twinOf(errand: Errand): Errand | undefined {
    const open = [...this.errands].filter(({ isDeed, command }) => isDeed && command === errand.command);
    return (isChoice(errand.command) ? open.slice(-1) : open).find(other => isSame(other, errand));
  }
  private open(owner: object, request: object, command: number, isDeed: boolean, patience: Patience): Errand {
    let finish!: Errand['finish'];
    const end = new Promise<End>(resolve => (finish = resolve));
    const body = (request.constructor as MessageClass).encode(request).finish();
    const since = { time: Date.now(), day: dayNow(), map: mapNow() };
    const triesLeft = patience.tries ?? 3;
    const errand: Errand = { owner, request, command, body, isDeed, patience, since, seqs: [], isLate: false, triesLeft, end, finish };
    // After silence a message that was kept is the same request again, and so is a second report of the same run.
    const isAgain = (former: Errand): boolean =>
      (former.request === request ||
        (patience.begins && !isRoundOver(former)) ||
        (!!patience.forRun && !!former.patience.forRun && former.since.map === since.map)) &&
      isSame(former, errand);
    const former = isDeed && [...this.bySeq.values()].find(isAgain);
    if (former) errand.seqs.push(...former.seqs);
    return errand;
  }
  /** Sends a request for the first time. On a closed line the tries are soon over, and nothing was paid; only a run's request waits. */
  private async leave(errand: Errand): Promise<void> {
    const { tries = 3, pause = 2000, forRun } = errand.patience;
    for (let left = tries; left > 0; ) {
      const isReady = this.host.prepare(errand);
      const isOpen = (): boolean => NetworkManager.Instance.isOpen();
      const mayLeave = isReady === true || (await isReady);
      // It may have been dropped meanwhile, and must not reach into the next session.
      if (!this.errands.has(errand)) return;
      if (mayLeave && isOpen()) {
        if (!mayRepeat(errand)) break;
        this.host.onLeave(errand);
        return this.transmit(errand);
      }
      if (!forRun || isOpen() || !mayRepeat(errand)) left--;
      if (!left) break;
      await new Promise<void>(resolve => {
        errand.leaveNow = resolve;
        errand.timer = setTimeout(resolve, pause);
      });
    }
    this.close(errand, 'unsent');
  }
  private transmit(errand: Errand): void {
    const { command, body, isDeed, seqs } = errand;
    const transport = NetworkManager.Instance;
    if (!isDeed || !seqs.length) seqs.push(transport.nextSeq());
    const seq = seqs.at(-1)!;
    this.bySeq.set(seq, errand);
    errand.timer = setTimeout(() => this.onSilence(errand), SILENCE);
    transport.transmit(command, seq, body);
  }
  private onSilence(errand: Errand): void {
    const isFirst = !errand.isLate;
    errand.isLate = true;
    this.host.onSilence(errand, isFirst);
    if (!NetworkManager.Instance.isOpen()) return;
    if (--errand.triesLeft > 0) errand.timer = setTimeout(() => this.repeat(errand), errand.patience.pause ?? 2000);
    else this.close(errand, 'silence');
  }
  /** Sends a request again. On a closed line it waits for the opening. */
  private repeat(errand: Errand): void {
    if (!NetworkManager.Instance.isOpen()) return;
    if (mayRepeat(errand)) this.transmit(errand);
    else this.close(errand, 'silence');
  }

  private close(errand: Errand, end: End): void {
    clearTimeout(errand.timer);
    this.errands.delete(errand);
    const isInDoubt = errand.isDeed && (end === 'silence' || end === 'unsent' || end === 'missed');
    if (!isInDoubt) for (const seq of errand.seqs) this.bySeq.delete(seq);
    errand.finish(end);
  }
}
