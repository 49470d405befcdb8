import { messageName } from '#net/commands';
import type { PendingRequest } from '#net/RequestSender';
import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import type { Session } from '#peer/Session';
import type { ViewForm } from '#ui/lists/ViewForms';
import { complaints } from '../journey/mishaps';
import type { Game } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { leave, lit, reopened, windowLayers } from '../play/reopened';
import type { Case, Loss, Trial } from './book';
import { deeds } from './deeds';
import { differences, type Records, recordsOf } from './records';

const wait = {
  /** Seconds for an answer to take effect. */
  answered: 0.6,
  /** Seconds until the next report of kills, when one went unheard. */
  report: 25,
  /** Seconds without a further try after which the client has given up. */
  quiet: 9,
  /** Seconds until a deaf line breaks. */
  deaf: 30,
};
/** Seconds that a test waits for a thing after silence, before it stumbles on without it. */
const PATIENCE = 5;
/** Steps that may fail before a test is given up. */
const STUMBLES = 6;
/** How often the client tries most requests. */
const TRIES = 3;
/** Buttons that the player may have to press again, from the building to the fight. */
const WAY_BACK = 5;
/** Deeds whose end only a login tells. Nothing was paid for them, so client and server go on as before. */
const undone: readonly string[] = ['SetStartHeroReq', 'CreatePurchaseOrderReq', 'SetLuckyRefineGridSuccessRateReq'];
/** By deed, records that may be as they were before it, though the client has read them anew. */
const alike: Readonly<Record<string, RegExp>> = {
  TeamLevelBreakReq: /^TeamModule\.breakTasks/,
  // A player who has to press again has climbed a floor further, and every other floor has as many buffs.
  PassElementTowerReq: /EnemyUpBuffs/,
};
/** Records that are read when first looked at, or as soon as a deed's answer is overtaken by another's. */
const readLate = /^(EquipmentModule|RuneModule|TeamModule\.(breakTasks|daemonList))\b/;
/** Levels and affixes of gear, which come by chance. */
const drawn = /^Lv\.$|加成$/;
/** The most differences that a finding names. */
const TOLD = 12;

interface State {
  readonly records: Records;
  readonly texts: readonly string[];
  readonly dots: readonly string[];
  /** The windows, from back to front. */
  readonly windows: readonly ViewForm[];
}
/** How things stand after a deed. */
interface Moment extends State {
  /** How things stood at the moment before. */
  readonly former: State;
  /** Where client and peer differ. */
  readonly unequal: ReadonlyMap<string, string>;
  /** The forms that have opened since the moment before. */
  readonly opened: ReadonlySet<string>;
  /** How often each deed was carried out since the moment before. */
  readonly done: ReadonlyMap<string, number>;
}
interface Deed {
  readonly kind: string;
  /** The time of its last try, or of the line's opening. */
  since: number;
  timesTried: number;
  isAnswered: boolean;
  /** True if the client doesn't know yet what kills have brought. */
  hidesDrops: boolean;
  /** The line on which nothing is answered any more. Undefined once it has given way to another. */
  deafLine: Session | undefined;
}
export interface Log {
  isTried(one: Case): boolean;
  /** Called first without findings, then with them. */
  enter(trial: Trial): void;
}

/**
 * Somebody who plays the same more than once: soundly, and then with answers that get lost after the server has acted. Whatever the client then
 * owns, knows and shows must be the same.
 */
export class Twin {
  readonly test: string;
  /** How things stood after the first deed of each kind, on a sound line. */
  readonly sound = new Map<string, Moment>();
  /** How answers get lost. Undefined while the test is played soundly. */
  loss: Loss | undefined;
  trials: Trial[] = [];
  private readonly log: Log;
  private readonly heard = new Set<string>();
  /**
   * Kinds of request on which a run or paid goods hang. After silence the client asks again, or the player does, and the server holds what
   * he paid for.
   */
  private readonly ofRuns = new Set<string>();
  private readonly peers = new WeakSet<Peer>();
  private presses: Parameters<Game['press']>[] = [];
  private readonly unjudged = new Set<string>();
  private heardAt = 0;
  private stumbles = 0;
  private opened = new Set<string>();
  private done = new Map<string, number>();
  /** Forms that opened earlier than on the sound line, where a show had held them back. */
  private readonly early = new Set<string>();
  private state: State = { records: new Map(), texts: [], dots: [], windows: [] };
  private deed: Deed | undefined;
  private isJudging = false;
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
    this.stumbles = 0;
    this.isJudging = false;
    this.presses = [];
    for (const memory of [this.heard, this.unjudged, this.opened, this.done, this.early, this.known]) memory.clear();
  }
  /** Whether the game is no longer what it was on a sound line. */
  get hasParted(): boolean {
    return this.known.size > 0;
  }

  /** True if no answer comes at all, but for runs and paid goods. */
  private get isVain(): boolean {
    return this.loss === 'silent' || this.loss === 'left';
  }
  /** True if what the test waits for may never come. */
  private get isInDoubt(): boolean {
    return this.isVain && this.trials.length > 0;
  }

  /** True while the last deeds are still to be judged. */
  get isWaiting(): boolean {
    return this.unjudged.size > 0;
  }

  /** Follows a game: from now on deeds count, and are judged after the step in which they were done. */
  async attach(game: Game): Promise<void> {
    const { peer, client } = game;
    this.state = await stateOf(game);
    const { take } = peer.controls;
    peer.controls.take = kind => {
      // A request that the test itself spoils is no deed to judge.
      const isLost = this.deed && (this.deed.deafLine || this.deed.kind === kind);
      const own = isLost ? undefined : take.call(peer.controls, kind);
      const isSound = Object.keys(own ?? {}).every(change => change === 'delay');
      return (isSound && this.ruleFor(kind, peer, own?.delay)) || own;
    };
    const { answer } = peer;
    // Two players may share a peer.
    if (!this.peers.has(peer))
      peer.answer = (type, body, session, rule) => {
        const deed = deeds.has(type.typeName) && `${type.typeName} ${body}`;
        if (deed) this.done.set(deed, (this.done.get(deed) ?? 0) + 1);
        return answer.call(peer, type, body, session, rule);
      };
    this.peers.add(peer);
    const net = client.services.GameNetService;
    const { onSend } = net;
    net.onSend = pending => {
      const { options, request } = pending as PendingRequest;
      if (options?.begins || options?.forRun || options?.tries === Infinity) this.ofRuns.add(messageName(request));
      onSend.call(net, pending);
    };
    client.EventManager.Instance.on(client.EventEnum.UI_OPEN, ({ name }) => void this.opened.add(name));
    if (this.loss) game.expectFault(complaints);
    game.onFrame.push(() => this.followLine(game));
    const [run, until, press] = [game.run, game.until, game.press].map(step => step.bind(game)) as [
      Game['run'],
      Game['until'],
      Game['press'],
    ];
    // What a test waits for may come that much later. If no answer has brought it, the test goes on without it.
    const late = this.loss ? wait.deaf + wait.quiet : 0;
    game.until = (isTrue, what, limit = 60) =>
      this.isInDoubt ? this.stumble(until(isTrue, what, Math.min(limit, PATIENCE) + late)) : until(isTrue, what, limit + late);
    game.press = (...args) => {
      this.presses.push(args);
      return this.isInDoubt ? this.stumble(press(...args)) : press(...args);
    };
    game.run = async seconds => {
      await run(seconds);
      await this.judge(game, run, press);
    };
  }
  /** Adds findings to the last trial, also such as no deed tells. */
  conclude(findings: string[]): void {
    const trial = this.trials.at(-1)!;
    trial.findings = [...(trial.findings ?? []), ...findings];
    this.log.enter(trial);
  }

  private async stumble(step: Promise<void>): Promise<void> {
    try {
      await step;
    } catch (failure) {
      if (++this.stumbles > STUMBLES) throw failure;
    }
  }
  private ruleFor(kind: string, peer: Peer, delay = 0): Rule | undefined {
    const { deed } = this;
    if (deed?.kind === kind && !deed.isAnswered) {
      deed.since = Date.now();
      deed.timesTried++;
      deed.isAnswered = !deed.deafLine && (!this.isVain || (this.ofRuns.has(kind) && deed.timesTried > TRIES));
      if (!deed.isAnswered) return { loseReply: true };
    }
    if (deed?.deafLine) {
      deed.hidesDrops ||= kind === 'SyncWorldInfoReq';
      return { loseReply: true };
    }
    if (!deeds.has(kind)) return undefined;
    if (this.heard.has(kind)) return undefined;
    this.heard.add(kind);
    this.unjudged.add(kind);
    this.heardAt = Date.now() + delay;
    const { loss, test } = this;
    if (!loss || deed || !this.sound.has(kind)) return undefined;
    const trial: Trial = { kind, way: loss, when: 'play', test };
    if (this.log.isTried(trial)) return undefined;
    this.log.enter(trial);
    this.trials.push(trial);
    const deafLine = loss === 'deaf' ? newestLine(peer) : undefined;
    this.deed = { kind, timesTried: 1, since: Date.now(), isAnswered: false, hidesDrops: false, deafLine };
    return { loseReply: true };
  }
  /** Breaks a deaf line at last. Before that, the client has time to notice by itself that it is no longer heard. */
  private followLine({ peer }: Game): void {
    const { deed } = this;
    if (!deed?.deafLine) return;
    if (newestLine(peer) !== deed.deafLine) Object.assign(deed, { deafLine: undefined, since: Date.now() });
    else if (Date.now() > deed.since + 1000 * wait.deaf) peer.dropAll();
  }

  private async judge(game: Game, run: Game['run'], press: Game['press']): Promise<void> {
    // An answer that the test itself delays is awaited as the test goes on.
    if (this.isJudging || !this.unjudged.size || Date.now() < this.heardAt) return;
    this.isJudging = true;
    const isOfRun = !!this.deed && this.ofRuns.has(this.deed.kind);
    const before = await stateOf(game);
    const comeBack = this.deed && this.loss === 'left' && !isOfRun ? await this.leaveAll(game, before) : undefined;
    while (Date.now() < this.end) await run(0.05);
    if (this.deed && !this.deed.isAnswered && isOfRun) await this.pressAgain(game, this.deed, run, press);
    const kinds = [...this.unjudged];
    const { deed } = this;
    this.unjudged.clear();
    this.deed = undefined;
    this.isJudging = false;
    const moment = await this.look(game);
    if (!this.loss) for (const kind of kinds) this.sound.set(kind, moment);
    if (!deed) return;
    const sound = this.sound.get(deed.kind)!;
    const onReturn = (await comeBack?.(sound)) ?? [];
    // Some records are only read when their page asks.
    const records = comeBack ? await recordsOf(game) : moment.records;
    const findings = [...this.compare(deed.kind, sound, { ...moment, records }), ...onReturn];
    if (this.loss === 'silent' && !this.ofRuns.has(deed.kind)) findings.push(...(await this.lookAgain(game, sound)));
    this.conclude(findings);
  }
  /** Closes all windows. What it returns opens them again, and tells what they still show of the time before. */
  private async leaveAll(game: Game, before: State): Promise<(meant: State) => Promise<string[]>> {
    const away = await leaveWindows(game);
    return async meant => {
      // On the sound line the player was on his way to another map.
      if (!meant.texts.length) return [];
      await this.passRewards(game);
      const old = (now: State): string[] =>
        (['texts', 'dots'] as const).flatMap(kind => now[kind].filter(line => before[kind].includes(line) && !meant[kind].includes(line)));
      for (const { name } of meant.windows) await away.get(name)?.();
      const found = old(await stateOf(game));
      if (!found.length) return [];
      // Reads everything anew. An old text that is still there then has another reason.
      game.peer.dropAll();
      await game.run(wait.quiet);
      for (const comeBack of [...(await leaveWindows(game)).values()].reverse()) await comeBack();
      const left = old(await stateOf(game));
      const gone = found.filter(line => !left.includes(line));
      return gone.length ? [`back on an old page: ${gone.join(' | ')}`] : [];
    };
  }
  private async passRewards(game: Game): Promise<void> {
    while (game.isOpen('RewardDisplayView')) {
      await game.run(1.5);
      await game.tapBeside();
      await game.run(1);
    }
  }
  /** What the page still shows of the time before the deed, though no sound answer would have left it there. */
  private async lookAgain(game: Game, { texts, dots }: State): Promise<string[]> {
    await this.passRewards(game);
    if (!windowsOf(game).length) return [];
    const old = (await reopened(game)).flatMap(line => /^gone from \w+: (?=.*\p{L})(.*)/u.exec(line)?.[1] ?? []);
    const isMeant = (line: string): boolean => drawn.test(line) || texts.includes(line) || dots.includes(line);
    await this.look(game);
    return old.every(isMeant) ? [] : [`an old page: ${old.filter(text => !isMeant(text)).join(' | ')}`];
  }
  private async pressAgain(game: Game, deed: Deed, run: Game['run'], press: Game['press']): Promise<void> {
    const { timesTried } = deed;
    while (game.isOpen('ConfirmPopupView')) {
      await press('ConfirmPopupView/btnOK');
      await run(1);
    }
    for (let buttons = 1; buttons <= WAY_BACK && deed.timesTried === timesTried; buttons++)
      for (const button of this.presses.slice(-buttons)) {
        if ((await press(...button).catch(() => 'gone')) === 'gone') break;
        await run(1);
      }
    while (Date.now() < this.end) await run(0.05);
  }
  /** The time at which the last deed has had its consequences. */
  private get end(): number {
    const { deed, heardAt } = this;
    if (!deed) return heardAt + 1000 * wait.answered;
    if (deed.deafLine) return Number.POSITIVE_INFINITY;
    const answered = deed.hidesDrops ? wait.report : wait.answered;
    return deed.since + 1000 * (deed.isAnswered ? answered : wait.quiet);
  }

  private async look(game: Game): Promise<Moment> {
    const { opened, done, state: former } = this;
    [this.opened, this.done] = [new Set(), new Map()];
    this.state = await stateOf(game);
    const [ours, theirs] = [await asClientHasIt(game, false), asPeerHasIt(game)].map(flattened);
    return { ...this.state, former, unequal: differences(theirs, ours), opened, done };
  }
  private compare(kind: string, sound: Moment, now: Moment): string[] {
    const news = (found: ReadonlyMap<string, string>) => [...found].flatMap(([path, text]) => (this.known.has(path) ? [] : text));
    const changed = differences(sound.records, now.records);
    let unread = missing(sound, now);
    let unmeant = missing(now, sound);
    // Records that were read anew may be younger than on the sound line, but none may be as it was before the deed.
    if (this.loss !== 'lost') {
      const { records, texts } = sound.former;
      for (const path of changed.keys()) if (now.records.get(path) !== records.get(path)) changed.delete(path);
      [unread, unmeant] = [[], unmeant.filter(text => texts.includes(text))];
    }
    // After silence a test doesn't get to the deeds that it would do next without a look in between.
    const isCutShort = this.isVain && countOf(now.done) < countOf(sound.done);
    if (isCutShort || (this.isVain && undone.includes(kind))) changed.clear();
    for (const path of changed.keys())
      if (alike[kind]?.test(path) || (readLate.test(path) && !sound.records.has(path))) changed.delete(path);
    // A view that only the answer opens would lie over the old texts.
    const isSameScreen = this.loss === 'lost' || [...sound.opened].every(form => now.opened.has(form));
    const isMisread = !this.isVain && !this.hasParted && isSameScreen && unread.length + unmeant.length > 0;
    // Nobody knows what a lost answer would have shown, except for what was won.
    const wanted = this.isVain ? ['RewardDisplayView'].filter(form => sound.opened.has(form)) : [...sound.opened];
    const unseen = wanted.filter(form => !now.opened.has(form) && !this.early.delete(form) && !namesPlace.test(form));
    for (const form of now.opened) if (!sound.opened.has(form)) this.early.add(form);
    const unequal = news(new Map([...now.unequal].filter(([path]) => !sound.unequal.has(path))));
    const unlike = news(changed);
    for (const path of [...now.unequal.keys(), ...changed.keys()]) this.known.add(path);
    // A test may do the same twice by itself.
    const again = [...now.done].filter(([deed, times]) => deed.startsWith(`${kind} `) && times > (sound.done.get(deed) ?? 1));
    return [
      ...again.map(([, times]) => `carried out ${times} times`),
      ...(unequal.length ? [`client and peer differ: ${unequal.join('; ')}`] : []),
      ...(unseen.length ? [`never opened: ${unseen.join(', ')}`] : []),
      ...(isMisread ? [`on screen: ${unread.join(' | ')} became ${unmeant.join(' | ')}`] : []),
      ...(unlike.length ? [`records differ (${unlike.length}): ${unlike.slice(0, TOLD).join('; ')}`] : []),
    ];
  }
}

/** Closes all windows, the foremost first. Returns, by form, what opens each again as it was. */
async function leaveWindows(game: Game): Promise<Map<string, () => Promise<void>>> {
  const ways = new Map<string, () => Promise<void>>();
  for (const form of windowsOf(game).reverse()) ways.set(form.name, await leave(game, form));
  return ways;
}

const countOf = (done: ReadonlyMap<string, number>): number => [...done.values()].reduce((sum, times) => sum + times, 0);

/** Views that come when the player has walked or waited so far. */
const namesPlace = /^(FunctionTips|MapHint)View$/;

const missing = (one: State, other: State): string[] => one.texts.filter(text => !other.texts.includes(text));
const stateOf = async (game: Game): Promise<State> => ({
  records: await recordsOf(game),
  texts: textsOf(game),
  dots: await lit(),
  windows: windowsOf(game),
});
const windowsOf = ({ client }: Game): ViewForm[] =>
  [...client.services.GameUIManager.showingViews.values()].filter(({ layer }) => windowLayers.includes(layer));

const newestLine = ({ sessions }: Peer): Session | undefined => [...sessions].at(-1);

/**
 * The texts of windows that don't go by themselves. Left out are numbers (the stock is compared by itself), countdowns, hints to close, and
 * what others say.
 */
function textsOf(game: Game): string[] {
  const forms = [...game.client.services.GameUIManager.showingViews.values()].map(({ name }) => name);
  const windows = forms.filter(name => !/Toast|Tips|Transition/.test(name) && game.all(name).length);
  // The bare level belongs to a piece of gear, which is won by chance.
  const passing = /\d:\d\d|\d[天时分秒S]|^恭喜<|\[(世界|跨服|公会)\]|击败了你|^点击空白|^Lv\.$/;
  // The texts of a carousel, and of a card that hides whenever the map changes.
  const turning = ['ActivitesPageView', 'MainTaskView'].flatMap(name => game.all(name)).flatMap(part => game.texts(part));
  return windows.flatMap(name => game.texts(name)).filter(text => /\p{L}/u.test(text) && !passing.test(text) && !turning.includes(text));
}

const flattened = (possessions: object): Map<string, unknown> =>
  new Map(
    Object.entries(possessions).flatMap(([kind, value]): [string, unknown][] => {
      if (value instanceof Set) return [[kind, [...value].sort().join()]];
      return typeof value === 'object' ? Object.entries(value).map(([id, count]) => [`${kind} ${id}`, count]) : [[kind, value]];
    }),
  );
