import { isDeepStrictEqual } from 'node:util';
import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { type Draw, lineFaults, networkErrors, oneOf, requestFaults } from '../journey/mishaps';
import { drawFrom } from '../network/chance';
import { Game } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { enterTown } from '../world/tour';
import { Curiosity } from './Curiosity';
import { Hands } from './Hands';

/** The average number of acts before a return to the map (`outing`), and the number before a restart of the game (`sitting`). */
const pace = { outing: 25, sitting: 1500 };
/** One request in this many goes wrong. */
const SPOILT = 25;

/** Plays a settled player's game by random acts, and records what goes wrong. */
export class Monkey {
  /** The faults found, each with its details and the acts that led to it. */
  readonly findings = new Map<string, string>();
  private readonly viewsSeen = new Set<string>();
  private readonly requestsSent = new Set<string>();
  private readonly draw: Draw;
  private readonly hasFaults: boolean;
  private readonly curiosity = new Curiosity();
  private readonly trail: string[] = [];
  private game!: Game;
  private hands!: Hands;
  private tell: (line: string) => unknown = () => {};
  private acts = 0;
  private isSpoiling = false;

  constructor(seed: number, hasFaults: boolean) {
    this.draw = drawFrom(seed);
    this.hasFaults = hasFaults;
  }

  /** Plays until `acts` acts are done. `tell` gets a line for each finding and for the progress. */
  async play(acts: number, tell = this.tell): Promise<void> {
    this.tell = tell;
    await this.start();
    while (this.acts < acts) {
      this.isSpoiling = this.hasFaults;
      const end = Math.min(acts, this.acts + pace.sitting);
      while (this.acts < end) await this.outing();
      await this.audit();
      tell(`${this.acts} acts, ${this.viewsSeen.size} views, ${this.requestsSent.size} kinds of request`);
    }
  }

  private async start(): Promise<void> {
    const former: Game | undefined = this.game;
    const wasSpoiling = this.isSpoiling;
    this.isSpoiling = false;
    if (former) this.look();
    if (former) mend(former.peer);
    former?.peer.dropAll();
    this.game = await Game.enter({ popups: true, ...(former && { peer: former.peer, storage: former.storage, now: Date.now() + 5000 }) });
    this.hands = new Hands(this.game, this.draw, this.curiosity);
    if (this.hasFaults) this.game.expectFault(networkErrors);
    // Heroes whom the player doesn't own have the same tabs, and the server refuses to give them equipment.
    this.game.expectFault(/equipment was not put on/);
    if (!former) this.spoil(this.game.peer);
    this.watchForRepeats(this.game.peer);
    this.isSpoiling = wasSpoiling;
  }

  private async outing(): Promise<void> {
    for (let left = this.draw(1, 2 * pace.outing); left > 0 && !this.game.restarts; left--) {
      this.trail.push(`${++this.acts} ${await this.act()}`);
      // Some pauses are shorter than the time for which a button rests.
      await this.game.run(oneOf([0.05, 0.3, 0.6, 0.6, 0.6, 1.2], this.draw));
      this.look();
    }
    await this.comeHome();
    if (this.draw(0, 1) && !this.game.client.services.TeamModule.getIsVillage()) await this.visitTown();
  }
  private async act(): Promise<string> {
    const { game, hands, draw } = this;
    const acts: Record<string, [oneIn: number, act: () => unknown]> = {
      midnight: [800, () => game.peer.nextDay(draw(0, 10))],
      'a bad line': [this.hasFaults ? 200 : 0, () => oneOf(lineFaults, draw)(game.peer, draw)],
      'a wait': [50, () => game.run(draw(2, 12))],
      'a walk': [hands.isHome ? 8 : 60, () => game.walk(draw(-9, 9) || 1, draw(-9, 9), draw(1, 4))],
      'a drag': [20, () => hands.dragSomething()],
      'a scribble': [40, () => hands.scribble()],
      'a blind tap': [40, () => hands.tapAnywhere()],
    };
    const [name, drawn] = Object.entries(acts).find(([, [oneIn]]) => oneIn && draw(1, oneIn) === 1) ?? [];
    await drawn?.[1]();
    return name ?? hands.tapSomething();
  }

  private async comeHome(): Promise<void> {
    const isBack = await this.hands.goHome();
    this.trail.push('home');
    this.curiosity.forgetRecentTouches();
    if (!isBack) this.record(`no way back from ${this.openViews.join(', ')}`, this.game.texts().join(' | '));
    if (!isBack || this.game.restarts) {
      await this.start();
      await this.hands.goHome();
    }
  }
  /** Goes to the town, where most doors are. */
  private async visitTown(): Promise<void> {
    if (this.game.client.services.GameMapManager.WorldMapManager?.MapID === 1) await enterTown(this.game);
  }

  /** Compares the client's possessions with the peer's on a sound network, and again after a restart. */
  private async audit(): Promise<void> {
    this.isSpoiling = false;
    mend(this.game.peer);
    await this.comeHome();
    await this.visitTown();
    // Outside the town, the team goes on killing monsters, and the server hears of each kill up to 15 s later.
    this.game.client.services.GameMapManager.pauseMapView();
    await this.game.run(40);
    await this.compare('');
    await this.findUnseen();
    await this.start();
    await this.game.run(5);
    await this.compare(' after a restart');
  }
  private async compare(when: string): Promise<void> {
    const [ours, theirs] = [await asClientHasIt(this.game), asPeerHasIt(this.game)].map(flattened);
    for (const key of new Set([...ours.keys(), ...theirs.keys()]))
      if (!isDeepStrictEqual(ours.get(key), theirs.get(key)))
        this.record(`${key} differs${when}`, `the client has ${ours.get(key)}, the peer ${theirs.get(key)}`);
    this.look();
  }

  /** Finds gains that the player was never shown. */
  private async findUnseen(): Promise<void> {
    const { PropModule } = this.game.client.services;
    const { pieceInventories } = await import('#items/contracts');
    const pieces = [pieceInventories.equipment, pieceInventories.runes].flatMap(
      (inventory): readonly object[] => inventory?.takeUnannounced() ?? [],
    );
    for (const { PropID, DeltaCount } of PropModule.takeUnannounced())
      this.record(`${DeltaCount} of item ${PropID} came and were never shown`);
    if (pieces.length) this.record(`${pieces.length} pieces came and were never shown`);
  }

  // --- the peer's side

  private spoil({ controls }: Peer): void {
    controls.take = (name: string): Rule | undefined =>
      this.isSpoiling && name !== pb.GameLoginReq.typeName && this.draw(1, SPOILT) === 1 ? oneOf(requestFaults, this.draw) : undefined;
  }
  /**
   * Finds requests that were carried out twice. The client repeats a request whose reply was lost, but only the first one may change the
   * stock.
   */
  private watchForRepeats(peer: Peer): void {
    const { answer } = peer;
    const lost = new Map<string, number>();
    peer.answer = (type, body, session, rule) => {
      const stock = () => JSON.stringify(session.ticket.player && asPeerHasIt(this.game).counts);
      const request = `${type.typeName} ${body}`;
      const isWatched = type !== pb.SyncWorldInfoReq && (rule?.loseReply || lost.get(request) === this.acts);
      const before = isWatched && stock();
      const reply = answer.call(peer, type, body, session, rule);
      this.requestsSent.add(type.typeName);
      if (isWatched && stock() !== before) {
        if (lost.get(request) === this.acts) this.record(`${type.typeName} was carried out twice`);
        lost.set(request, this.acts);
      }
      return reply;
    };
  }

  // --- findings

  private get openViews(): string[] {
    return [...this.game.client.services.GameUIManager.showingViews.values()].map(({ name }) => name);
  }
  private look(): void {
    for (const name of this.openViews) this.viewsSeen.add(name);
    for (const fault of this.game.watch.take()) this.record(fault);
  }
  private record(what: string, detail = ''): void {
    if (this.findings.has(what)) return;
    this.findings.set(what, [detail, ...this.trail.slice(-6)].filter(Boolean).join('\n    '));
    this.tell(`${what}\n    ${this.findings.get(what)}`);
  }
}

/** Ends all network faults. The server's clock keeps the days that have passed. */
function mend({ controls }: Peer): void {
  const { clockOffset } = controls;
  controls.reset();
  controls.clockOffset = clockOffset;
}

const flattened = (possessions: object): Map<string, unknown> =>
  new Map(
    Object.entries(possessions).flatMap(([kind, value]): [string, unknown][] => {
      if (value instanceof Set) return [[kind, [...value].sort()]];
      return typeof value === 'object' ? Object.entries(value).map(([id, count]) => [`${kind} ${id}`, count]) : [[kind, value]];
    }),
  );
