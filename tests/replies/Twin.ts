import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import type { Session } from '#peer/Session';
import { complaints } from '../journey/mishaps';
import type { Game } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import type { Case, Loss, Trial } from './book';
import { deeds } from './deeds';
import { differences, type Records, recordsOf } from './records';

/** Seconds: after the answer; without a further try, after which the client has given up; and until a deaf line breaks by itself. */
const wait = { answered: 0.6, quiet: 9, deaf: 30 };
/** Of many differences these tell enough. */
const TOLD = 12;

/** How things stand after a deed. */
interface Moment {
  readonly records: Records;
  /** At the moment before. */
  readonly former: Records;
  /** Where client and peer differ. */
  readonly unequal: ReadonlyMap<string, string>;
  /** Forms, since the moment before. */
  readonly opened: ReadonlySet<string>;
  readonly texts: readonly string[];
}
interface Deed {
  readonly kind: string;
  body?: string;
  timesDone: number;
  /** The time of its last try, or of the line's opening. */
  since: number;
  isAnswered: boolean;
  /** On which nothing is answered any more; none once it has given way to another. */
  deafLine: Session | undefined;
}
export interface Log {
  isTried(one: Case): boolean;
  /** First without findings, then with them. */
  enter(trial: Trial): void;
}

/**
 * Somebody who plays the same more than once: soundly, and then with answers that get lost after the server has acted. Whatever the client then
 * owns, knows and shows must be the same.
 */
export class Twin {
  readonly test: string;
  /** After the first deed of each kind, on a sound line. */
  readonly sound = new Map<string, Moment>();
  /** None while it is played soundly. */
  loss: Loss | undefined;
  trials: Trial[] = [];
  private readonly log: Log;
  private readonly heard = new Set<string>();
  private readonly unjudged = new Set<string>();
  private heardAt = 0;
  private opened = new Set<string>();
  private records: Records = new Map();
  private deed: Deed | undefined;
  /** Differences that earlier losses have left. */
  private readonly known = new Set<string>();

  constructor(test: string, log: Log) {
    this.test = test;
    this.log = log;
  }
  begin(loss: Loss | undefined): void {
    this.loss = loss;
    this.trials = [];
    this.deed = undefined;
    for (const memory of [this.heard, this.unjudged, this.opened, this.known]) memory.clear();
  }
  /** Whether the game is no longer what it was on a sound line. */
  get hasParted(): boolean {
    return this.known.size > 0;
  }

  /** From now on deeds count, and are judged after the step in which they were done. */
  async attach(game: Game): Promise<void> {
    const { peer, client } = game;
    this.records = await recordsOf(game);
    const { take } = peer.controls;
    peer.controls.take = kind => {
      // What the test itself spoils is no deed to judge.
      const own = this.deed ? undefined : take.call(peer.controls, kind);
      return own ?? this.ruleFor(kind, peer);
    };
    const { answer } = peer;
    peer.answer = (type, body, session, rule) => {
      const { deed } = this;
      if (deed?.kind === type.typeName && (deed.body ??= String(body)) === String(body)) deed.timesDone++;
      return answer.call(peer, type, body, session, rule);
    };
    client.EventManager.Instance.on(client.EventEnum.UI_OPEN, ({ name }) => void this.opened.add(name));
    if (this.loss) game.expectFault(complaints);
    game.onFrame.push(() => this.followLine(game));
    const run = game.run.bind(game);
    const until = game.until.bind(game);
    // What a test waits for may come that much later.
    game.until = (isTrue, what, limit = 60) => until(isTrue, what, limit + (this.loss ? wait.deaf + wait.quiet : 0));
    game.run = async seconds => {
      await run(seconds);
      await this.judge(game, run);
    };
  }
  /** Also for what no deed's own findings tell. */
  conclude(findings: string[]): void {
    const trial = this.trials.at(-1)!;
    trial.findings = [...(trial.findings ?? []), ...findings];
    this.log.enter(trial);
  }

  private ruleFor(kind: string, peer: Peer): Rule | undefined {
    const { deed } = this;
    if (deed?.kind === kind && !deed.isAnswered) Object.assign(deed, { since: Date.now(), isAnswered: !deed.deafLine });
    if (deed?.deafLine) return { loseReply: true };
    if (!deeds.has(kind)) return undefined;
    if (this.heard.has(kind)) return undefined;
    this.heard.add(kind);
    this.unjudged.add(kind);
    this.heardAt = Date.now();
    const { loss, test } = this;
    if (!loss || deed || !this.sound.has(kind)) return undefined;
    const trial: Trial = { kind, way: loss, when: 'play', test };
    if (this.log.isTried(trial)) return undefined;
    this.log.enter(trial);
    this.trials.push(trial);
    const deafLine = loss === 'deaf' ? newestLine(peer) : undefined;
    this.deed = { kind, timesDone: 0, since: Date.now(), isAnswered: false, deafLine };
    return { loseReply: true };
  }
  /** The client has to notice by itself that it is no longer heard. */
  private followLine({ peer }: Game): void {
    const { deed } = this;
    if (!deed?.deafLine) return;
    if (newestLine(peer) !== deed.deafLine) Object.assign(deed, { deafLine: undefined, since: Date.now() });
    else if (Date.now() > deed.since + 1000 * wait.deaf) peer.dropAll();
  }

  private async judge(game: Game, run: (seconds: number) => Promise<void>): Promise<void> {
    if (!this.unjudged.size) return;
    while (Date.now() < this.end) await run(0.05);
    const [kinds, { deed }] = [[...this.unjudged], this];
    this.unjudged.clear();
    this.deed = undefined;
    const moment = await this.look(game);
    if (!this.loss) for (const kind of kinds) this.sound.set(kind, moment);
    if (!deed) return;
    const findings = this.compare(this.sound.get(deed.kind)!, moment);
    if (deed.timesDone > 1) findings.unshift(`carried out ${deed.timesDone} times`);
    this.conclude(findings);
  }
  /** When the last deed has had its consequences. */
  private get end(): number {
    const { deed, heardAt } = this;
    if (!deed) return heardAt + 1000 * wait.answered;
    if (deed.deafLine) return Number.POSITIVE_INFINITY;
    return deed.since + 1000 * (deed.isAnswered ? wait.answered : wait.quiet);
  }

  private async look(game: Game): Promise<Moment> {
    const { opened } = this;
    this.opened = new Set();
    const former = this.records;
    this.records = await recordsOf(game);
    const [ours, theirs] = [await asClientHasIt(game), asPeerHasIt(game)].map(flattened);
    return { records: this.records, former, unequal: differences(theirs, ours), opened, texts: textsOf(game) };
  }
  private compare(sound: Moment, now: Moment): string[] {
    const news = (found: ReadonlyMap<string, string>) => [...found].flatMap(([path, text]) => (this.known.has(path) ? [] : text));
    const missing = (one: Moment, other: Moment) => one.texts.filter(text => !other.texts.includes(text)).join(' | ');
    const [unread, unmeant] = this.hasParted ? ['', ''] : [missing(sound, now), missing(now, sound)];
    const unseen = [...sound.opened].filter(form => !now.opened.has(form));
    const changed = differences(sound.records, now.records);
    // With the new line much was read anew, and may be younger than on the sound one. But nothing may be as it was before the deed.
    if (this.loss === 'deaf') for (const path of changed.keys()) if (now.records.get(path) !== sound.former.get(path)) changed.delete(path);
    const [unequal, unlike] = [news(new Map([...now.unequal].filter(([path]) => !sound.unequal.has(path)))), news(changed)];
    for (const path of [...now.unequal.keys(), ...changed.keys()]) this.known.add(path);
    return [
      ...(unequal.length ? [`client and peer differ: ${unequal.join('; ')}`] : []),
      ...(unseen.length ? [`never opened: ${unseen.join(', ')}`] : []),
      ...(unread || unmeant ? [`on screen: ${unread} became ${unmeant}`] : []),
      ...(unlike.length ? [`records differ (${unlike.length}): ${unlike.slice(0, TOLD).join('; ')}`] : []),
    ];
  }
}

const newestLine = ({ sessions }: Peer): Session | undefined => [...sessions].at(-1);

/** Of windows that don't go by themselves: neither numbers (the stock is compared by itself), countdowns nor what others do and say. */
function textsOf(game: Game): string[] {
  const forms = [...game.client.services.GameUIManager.showingViews.values()].map(({ name }) => name);
  const windows = forms.filter(name => !/Toast|Tips|Transition/.test(name) && game.all(name).length);
  const passing = /\d:\d\d|\d[天时分秒]|^恭喜<|\[(世界|跨服|公会)\]|击败了你/;
  return windows.flatMap(name => game.texts(name)).filter(text => /\p{L}/u.test(text) && !passing.test(text));
}

const flattened = (possessions: object): Map<string, unknown> =>
  new Map(
    Object.entries(possessions).flatMap(([kind, value]): [string, unknown][] => {
      if (value instanceof Set) return [[kind, [...value].sort().join()]];
      return typeof value === 'object' ? Object.entries(value).map(([id, count]) => [`${kind} ${id}`, count]) : [[kind, value]];
    }),
  );
