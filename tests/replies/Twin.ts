import { messageName } from '#net/commands';
import type { PendingRequest } from '#net/RequestSender';
import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import type { Session } from '#peer/Session';
import type { ViewForm } from '#ui/lists/ViewForms';
import { networkErrors } from '../journey/mishaps';
import type { Game } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { leave, lit, reopened, windowLayers } from '../play/reopened';
import { actions } from './actions';
import type { Case, Loss, Trial } from './book';
import { differences, type Records, recordsOf } from './records';

const wait = {
  /** Seconds after a reply until its effects are visible. */
  answered: 0.6,
  /** Seconds until the client repeats a report of kills that got no reply. */
  report: 25,
  /** Seconds without another attempt after which the client has given up. */
  quiet: 9,
  /** Seconds after which a connection that loses all replies is closed. */
  deaf: 30,
};
/** Seconds that a test waits for a condition that may never come true. Then it continues without it. */
const PATIENCE = 5;
/** Steps that may fail before a test is given up. */
const STUMBLES = 6;
/** Attempts that the client makes for most requests. */
const TRIES = 3;
/** The most buttons that the player must press again to get into a fight, beginning at its building. */
const WAY_BACK = 5;
/**
 * Actions whose effect the client only learns at the next login if all replies were lost. They cost nothing, so no record needs to change.
 */
const learntAtLogin: readonly string[] = ['SetStartHeroReq', 'CreatePurchaseOrderReq', 'SetLuckyRefineGridSuccessRateReq'];
/** Records, by action, that may keep their old value though the client has read them again. */
const mayStay: Readonly<Record<string, RegExp>> = {
  TeamLevelBreakReq: /^TeamModule\.breakTasks/,
  // A player who presses again climbs one more floor, and every second floor has the same number of buffs.
  PassElementTowerReq: /EnemyUpBuffs/,
};
/** Records that the client only requests when a page needs them, or when a later reply has overtaken an action's. */
const loadedLater = /^(EquipmentModule|RuneModule|TeamModule\.(breakTasks|daemonList))\b/;
/** Texts with levels and affixes of gear, which are random. */
const randomTexts = /^Lv\.$|加成$/;
/** The most differences that one finding lists. */
const MOST_LISTED = 12;

interface State {
  readonly records: Records;
  readonly texts: readonly string[];
  readonly dots: readonly string[];
  /** The windows, from back to front. */
  readonly windows: readonly ViewForm[];
}
/** The state after an action, and what has happened since the previous look. */
interface Moment extends State {
  /** The state at the previous look. */
  readonly former: State;
  /** Where client and peer differ. */
  readonly unequal: ReadonlyMap<string, string>;
  /** The forms that have opened since the previous look. */
  readonly opened: ReadonlySet<string>;
  /** How often the peer has carried out each action since the previous look. */
  readonly done: ReadonlyMap<string, number>;
}
interface LostAction {
  readonly kind: string;
  /** When it was last sent, or when the connection was replaced (ms). */
  since: number;
  timesTried: number;
  isAnswered: boolean;
  /** True if a report of kills was lost as well, so that the client doesn't know its drops yet. */
  hidesDrops: boolean;
  /** The connection on which all replies are lost. Undefined if there is none, or once a new one has replaced it. */
  deafLine: Session | undefined;
}
export interface Log {
  isTried(one: Case): boolean;
  /** Records a trial: first without findings, and again once it has been judged. */
  enter(trial: Trial): void;
}

/**
 * Plays a test several times: first undisturbed, as the baseline, then with replies that are lost after the server has acted. The client's
 * records, stock and texts must agree with the baseline.
 */
export class Twin {
  readonly test: string;
  /** The state after the first action of each kind, when no reply was lost. */
  readonly baseline = new Map<string, Moment>();
  /** How replies are lost. Undefined while the baseline is recorded. */
  loss: Loss | undefined;
  trials: Trial[] = [];
  private readonly log: Log;
  private readonly heard = new Set<string>();
  /**
   * Requests on which a run or paid goods depend. If they get no reply, the client or the player repeats them, and the server still has
   * what was paid for.
   */
  private readonly runRequests = new Set<string>();
  private readonly peers = new WeakSet<Peer>();
  private presses: Parameters<Game['press']>[] = [];
  private readonly unjudged = new Set<string>();
  private heardAt = 0;
  private stumbles = 0;
  private opened = new Set<string>();
  private done = new Map<string, number>();
  /** Forms that opened earlier than in the baseline, where an animation delayed them. */
  private readonly early = new Set<string>();
  private state: State = { records: new Map(), texts: [], dots: [], windows: [] };
  private action: LostAction | undefined;
  private isJudging = false;
  /** Paths of the differences that earlier losses have left. */
  private readonly known = new Set<string>();

  constructor(test: string, log: Log) {
    this.test = test;
    this.log = log;
  }
  begin(loss: Loss | undefined): void {
    this.loss = loss;
    this.trials = [];
    this.action = undefined;
    this.stumbles = 0;
    this.isJudging = false;
    this.presses = [];
    for (const memory of [this.heard, this.unjudged, this.opened, this.done, this.early, this.known]) memory.clear();
  }
  /** True if earlier losses have left differences from the baseline. */
  get hasDiverged(): boolean {
    return this.known.size > 0;
  }

  /** True if no attempt gets a reply, except for runs and paid goods. */
  private get isUnanswered(): boolean {
    return this.loss === 'silent' || this.loss === 'left';
  }
  /** True if what the test waits for may never come. */
  private get isInDoubt(): boolean {
    return this.isUnanswered && this.trials.length > 0;
  }

  /** True while actions wait to be judged. */
  get isWaiting(): boolean {
    return this.unjudged.size > 0;
  }

  /** Starts to observe a game. Its actions are judged at the end of the `run` in which they happen. */
  async attach(game: Game): Promise<void> {
    const { peer, client } = game;
    this.state = await stateOf(game);
    const { take } = peer.controls;
    peer.controls.take = kind => {
      // A request that the test itself spoils isn't judged.
      const isLost = this.action && (this.action.deafLine || this.action.kind === kind);
      const own = isLost ? undefined : take.call(peer.controls, kind);
      const isOnlyDelayed = Object.keys(own ?? {}).every(change => change === 'delay');
      return (isOnlyDelayed && this.ruleFor(kind, peer, own?.delay)) || own;
    };
    const { answer } = peer;
    // Two players may share a peer, which must be patched only once.
    if (!this.peers.has(peer))
      peer.answer = (type, body, session, rule) => {
        const action = actions.has(type.typeName) && `${type.typeName} ${body}`;
        if (action) this.done.set(action, (this.done.get(action) ?? 0) + 1);
        return answer.call(peer, type, body, session, rule);
      };
    this.peers.add(peer);
    const net = client.services.GameNetService;
    const { onSend } = net;
    net.onSend = pending => {
      const { options, request } = pending as PendingRequest;
      if (options?.begins || options?.forRun || options?.tries === Infinity) this.runRequests.add(messageName(request));
      onSend.call(net, pending);
    };
    client.EventManager.Instance.on(client.EventEnum.UI_OPEN, ({ name }) => void this.opened.add(name));
    if (this.loss) game.expectFault(networkErrors);
    game.onFrame.push(() => this.followLine(game));
    const [run, until, press] = [game.run, game.until, game.press].map(step => step.bind(game)) as [
      Game['run'],
      Game['until'],
      Game['press'],
    ];
    // A lost reply delays what the test waits for by up to this many seconds.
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
  /** Adds findings to the last trial and records it. */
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
    const { action } = this;
    if (action?.kind === kind && !action.isAnswered) {
      action.since = Date.now();
      action.timesTried++;
      action.isAnswered = !action.deafLine && (!this.isUnanswered || (this.runRequests.has(kind) && action.timesTried > TRIES));
      if (!action.isAnswered) return { loseReply: true };
    }
    if (action?.deafLine) {
      action.hidesDrops ||= kind === 'SyncWorldInfoReq';
      return { loseReply: true };
    }
    if (!actions.has(kind)) return undefined;
    if (this.heard.has(kind)) return undefined;
    this.heard.add(kind);
    this.unjudged.add(kind);
    this.heardAt = Date.now() + delay;
    const { loss, test } = this;
    if (!loss || action || !this.baseline.has(kind)) return undefined;
    const trial: Trial = { kind, way: loss, when: 'play', test };
    if (this.log.isTried(trial)) return undefined;
    this.log.enter(trial);
    this.trials.push(trial);
    const deafLine = loss === 'deaf' ? newestLine(peer) : undefined;
    this.action = { kind, timesTried: 1, since: Date.now(), isAnswered: false, hidesDrops: false, deafLine };
    return { loseReply: true };
  }
  /** Closes a connection on which all replies are lost, unless the client has replaced it by itself within `wait.deaf`. */
  private followLine({ peer }: Game): void {
    const { action } = this;
    if (!action?.deafLine) return;
    if (newestLine(peer) !== action.deafLine) Object.assign(action, { deafLine: undefined, since: Date.now() });
    else if (Date.now() > action.since + 1000 * wait.deaf) peer.dropAll();
  }

  private async judge(game: Game, run: Game['run'], press: Game['press']): Promise<void> {
    // If the test itself delays the reply, a later step judges the action.
    if (this.isJudging || !this.unjudged.size || Date.now() < this.heardAt) return;
    this.isJudging = true;
    const isOfRun = !!this.action && this.runRequests.has(this.action.kind);
    const before = await stateOf(game);
    const comeBack = this.action && this.loss === 'left' && !isOfRun ? await this.leaveAll(game, before) : undefined;
    while (Date.now() < this.end) await run(0.05);
    if (this.action && !this.action.isAnswered && isOfRun) await this.pressAgain(game, this.action, run, press);
    const kinds = [...this.unjudged];
    const { action } = this;
    this.unjudged.clear();
    this.action = undefined;
    this.isJudging = false;
    const moment = await this.look(game);
    if (!this.loss) for (const kind of kinds) this.baseline.set(kind, moment);
    if (!action) return;
    const baseline = this.baseline.get(action.kind)!;
    const onReturn = (await comeBack?.(baseline)) ?? [];
    // Some records are only requested by their pages, which have been opened again by now.
    const records = comeBack ? await recordsOf(game) : moment.records;
    const findings = [...this.compare(action.kind, baseline, { ...moment, records }), ...onReturn];
    if (this.loss === 'silent' && !this.runRequests.has(action.kind)) findings.push(...(await this.lookAgain(game, baseline)));
    this.conclude(findings);
  }
  /** Closes all windows. Returns a function that opens them again and reports outdated texts. */
  private async leaveAll(game: Game, before: State): Promise<(expected: State) => Promise<string[]>> {
    const away = await leaveWindows(game);
    return async expected => {
      // In the baseline, the player was on the way to another map.
      if (!expected.texts.length) return [];
      await this.passRewards(game);
      const old = (now: State): string[] =>
        (['texts', 'dots'] as const).flatMap(kind =>
          now[kind].filter(line => before[kind].includes(line) && !expected[kind].includes(line)),
        );
      for (const { name } of expected.windows) await away.get(name)?.();
      const found = old(await stateOf(game));
      if (!found.length) return [];
      // A reconnect makes the client request everything again. Texts that are still there afterwards weren't outdated.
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
  /** Reopens the foremost window. A text that disappears by that was outdated, unless the baseline shows it, too. */
  private async lookAgain(game: Game, { texts, dots }: State): Promise<string[]> {
    await this.passRewards(game);
    if (!windowsOf(game).length) return [];
    const old = (await reopened(game)).flatMap(line => /^gone from \w+: (?=.*\p{L})(.*)/u.exec(line)?.[1] ?? []);
    const isExpected = (line: string): boolean => randomTexts.test(line) || texts.includes(line) || dots.includes(line);
    await this.look(game);
    return old.every(isExpected) ? [] : [`an old page: ${old.filter(text => !isExpected(text)).join(' | ')}`];
  }
  private async pressAgain(game: Game, action: LostAction, run: Game['run'], press: Game['press']): Promise<void> {
    const { timesTried } = action;
    while (game.isOpen('ConfirmPopupView')) {
      await press('ConfirmPopupView/btnOK');
      await run(1);
    }
    for (let buttons = 1; buttons <= WAY_BACK && action.timesTried === timesTried; buttons++)
      for (const button of this.presses.slice(-buttons)) {
        if ((await press(...button).catch(() => 'gone')) === 'gone') break;
        await run(1);
      }
    while (Date.now() < this.end) await run(0.05);
  }
  /** When the last action has had all its effects (ms). */
  private get end(): number {
    const { action, heardAt } = this;
    if (!action) return heardAt + 1000 * wait.answered;
    if (action.deafLine) return Number.POSITIVE_INFINITY;
    const answered = action.hidesDrops ? wait.report : wait.answered;
    return action.since + 1000 * (action.isAnswered ? answered : wait.quiet);
  }

  private async look(game: Game): Promise<Moment> {
    const { opened, done, state: former } = this;
    [this.opened, this.done] = [new Set(), new Map()];
    this.state = await stateOf(game);
    const [ours, theirs] = [await asClientHasIt(game, false), asPeerHasIt(game)].map(flattened);
    return { ...this.state, former, unequal: differences(theirs, ours), opened, done };
  }
  private compare(kind: string, baseline: Moment, now: Moment): string[] {
    const newTexts = (found: ReadonlyMap<string, string>) => [...found].flatMap(([path, text]) => (this.known.has(path) ? [] : text));
    const changed = differences(baseline.records, now.records);
    let unread = missing(baseline, now);
    let unexpected = missing(now, baseline);
    // Records that were read again may be newer than in the baseline, but none may still have its value from before the action.
    if (this.loss !== 'lost') {
      const { records, texts } = baseline.former;
      for (const path of changed.keys()) if (now.records.get(path) !== records.get(path)) changed.delete(path);
      [unread, unexpected] = [[], unexpected.filter(text => texts.includes(text))];
    }
    // Without a reply, the test may not get to the further actions that the baseline includes.
    const isCutShort = this.isUnanswered && countOf(now.done) < countOf(baseline.done);
    if (isCutShort || (this.isUnanswered && learntAtLogin.includes(kind))) changed.clear();
    for (const path of changed.keys())
      if (mayStay[kind]?.test(path) || (loadedLater.test(path) && !baseline.records.has(path))) changed.delete(path);
    // In the baseline, a view that only the reply opens covers the old texts.
    const isSameScreen = this.loss === 'lost' || [...baseline.opened].every(form => now.opened.has(form));
    const isMisread = !this.isUnanswered && !this.hasDiverged && isSameScreen && unread.length + unexpected.length > 0;
    // The client can't know which views a lost reply would have opened, except the one that shows rewards.
    const wanted = this.isUnanswered ? ['RewardDisplayView'].filter(form => baseline.opened.has(form)) : [...baseline.opened];
    const unseen = wanted.filter(form => !now.opened.has(form) && !this.early.delete(form) && !opensByItself.test(form));
    for (const form of now.opened) if (!baseline.opened.has(form)) this.early.add(form);
    const unequal = newTexts(new Map([...now.unequal].filter(([path]) => !baseline.unequal.has(path))));
    const unlike = newTexts(changed);
    for (const path of [...now.unequal.keys(), ...changed.keys()]) this.known.add(path);
    // The test itself may repeat an action, so the baseline's count is allowed.
    const again = [...now.done].filter(([action, times]) => action.startsWith(`${kind} `) && times > (baseline.done.get(action) ?? 1));
    return [
      ...again.map(([, times]) => `carried out ${times} times`),
      ...(unequal.length ? [`client and peer differ: ${unequal.join('; ')}`] : []),
      ...(unseen.length ? [`never opened: ${unseen.join(', ')}`] : []),
      ...(isMisread ? [`on screen: ${unread.join(' | ')} became ${unexpected.join(' | ')}`] : []),
      ...(unlike.length ? [`records differ (${unlike.length}): ${unlike.slice(0, MOST_LISTED).join('; ')}`] : []),
    ];
  }
}

/** Closes all windows, the foremost first. Returns functions that open them again, by form. */
async function leaveWindows(game: Game): Promise<Map<string, () => Promise<void>>> {
  const ways = new Map<string, () => Promise<void>>();
  for (const form of windowsOf(game).reverse()) ways.set(form.name, await leave(game, form));
  return ways;
}

const countOf = (done: ReadonlyMap<string, number>): number => [...done.values()].reduce((sum, times) => sum + times, 0);

/** Views that open because of the player's position or after a while, not because of a reply. */
const opensByItself = /^(FunctionTips|MapHint)View$/;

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
 * The texts of windows that stay open. Left out are numbers (the stock is compared separately), countdowns, hints to close, and what other
 * players say.
 */
function textsOf(game: Game): string[] {
  const forms = [...game.client.services.GameUIManager.showingViews.values()].map(({ name }) => name);
  const windows = forms.filter(name => !/Toast|Tips|Transition/.test(name) && game.all(name).length);
  // "Lv." alone is the level of a piece of gear, which is random.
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
