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
  /** The run on the present map hangs on it, so it waits for the line as long as that map is open. */
  forRun?: boolean;
  /** Nobody pressed for it, so nobody is told that it failed. */
  isQuiet?: boolean;
  /** The item that it costs. Unless there is less of that after silence, it has bought nothing. */
  paidWith?: number;
  /**
   * It begins a run, of which only its answer tells: pressed again after silence it is the same request, and costs nothing more. So it is
   * when the answer finds the player on another map, from where it must not lead him away.
   */
  begins?: boolean;
  /** Its round or season ends then (seconds of the game's clock): later it isn't sent again. */
  until?: number;
}

/**
 * Without a reply the request never left, or went out in vain. It was `overtaken` when a later deed of the same module was answered first:
 * its own answer would set the record back. Of what was `dropped` there is nothing to say. `missed` is the beginning of a run that nobody
 * waited for any more.
 */
export type End = NetResult | 'unsent' | 'silence' | 'overtaken' | 'missed' | 'dropped';

/** What the road asks of the game around it. */
export interface Host {
  /** Before a request first leaves; false keeps it back. */
  prepare(errand: Errand): boolean | Promise<boolean>;
  onLeave(errand: Errand): void;
  /** An attempt went unanswered. */
  onSilence(errand: Errand, isFirst: boolean): void;
  /** Only the rewards of this answer count any more. */
  onOutdated(reply: object): void;
  /** Answered after later requests of anybody, so that they may have told of newer things. */
  onBelated(errand: Errand): void;
}

/** Milliseconds until an attempt counts as unanswered, and for which a request outlives a broken line. */
const SILENCE = 5000;
const HOPE = 60_000;

/** One request, from the call to its end. */
export interface Errand {
  /** The module that it belongs to. */
  readonly owner: object;
  readonly request: object;
  readonly command: number;
  /** As it was when it was called for: messages may change, or be used again. */
  readonly body: Uint8Array;
  /** It acts on the server, and must stay the same request however often it is sent. */
  readonly isDeed: boolean;
  readonly patience: Patience;
  readonly since: { time: number; day: string; map: unknown };
  /** Under which it went out: a deed has one number, a question one for each time. */
  readonly seqs: number[];
  isLate: boolean;
  triesLeft: number;
  timer?: ReturnType<typeof setTimeout>;
  /** While it waits to go out. */
  leaveNow?(): void;
  readonly end: Promise<End>;
  finish(end: End): void;
}

const dayNow = (): string => new Date(GameTime.getGameTimeMS()).toDateString();
const mapNow = (): unknown => findService('GameMapManager')?.CurMapManager;

const isRoundOver = ({ patience }: Errand): boolean => GameTime.getGameTime() >= (patience.until ?? Infinity);

/** A deed must not reach into another day or round, where it would mean something else. */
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
  /** Those that somebody waits for. */
  private readonly errands = new Set<Errand>();
  /** Also deeds that went out in vain, whose answer may still come. */
  private readonly bySeq = new Map<number, Errand>();
  /** The last deed of each module that was answered. */
  private readonly answered = new WeakMap<object, number>();
  /** Of all that were answered. */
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

  /** The line is open again: what went out before goes first, deeds in the order of their numbers. */
  onOpened(): void {
    const sent = [...this.errands].filter(errand => this.bySeq.get(errand.seqs[0]) === errand);
    sent.sort((a, b) => Number(b.isDeed) - Number(a.isDeed) || a.seqs[0] - b.seqs[0]);
    for (const errand of sent) {
      clearTimeout(errand.timer);
      // What went into a dead socket doesn't count.
      errand.triesLeft = errand.patience.tries ?? 3;
      this.repeat(errand);
    }
    // Then what was pressed meanwhile, ahead of what will be pressed now.
    for (const errand of this.errands) errand.leaveNow?.();
  }
  onReply(packet: base_pb.Packet, body: object | null): void {
    const seq = (packet.Head?.Seq ?? 0) - 1;
    const errand = this.bySeq.get(seq);
    // One that can't be read is none: the next try brings it again.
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
  /** A new run has taken the place of those that began unheard. */
  private forgetFormerRuns(owner: object): void {
    for (const [seq, errand] of this.bySeq)
      if (errand.owner === owner && errand.patience.begins && !this.errands.has(errand)) this.bySeq.delete(seq);
  }
  /** What should last have begun a run of that module, and was given up unheard. */
  unheardRunOf(owner: object): object | undefined {
    const isMeant = (one: Errand): boolean => one.owner === owner && !!one.patience.begins && !this.errands.has(one) && !isRoundOver(one);
    return [...this.bySeq.values()].findLast(isMeant)?.request;
  }
  /** The game begins anew, and its numbers with it. */
  dropAll(): void {
    for (const errand of this.errands) this.close(errand, 'dropped');
    this.bySeq.clear();
  }

  /** What it would only repeat. Of choices the latest counts: after another one, its equal is chosen anew. */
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
  /** On a closed line the tries are soon over, and nothing was paid. Only a run waits. */
  private async leave(errand: Errand): Promise<void> {
    const { tries = 3, pause = 2000, forRun } = errand.patience;
    for (let left = tries; left > 0; ) {
      const isReady = this.host.prepare(errand);
      const isOpen = (): boolean => NetworkManager.Instance.isOpen();
      const mayLeave = isReady === true || (await isReady);
      // Dropped meanwhile: it must not reach into the next session.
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
  /** On a closed line it waits for the opening. */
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
