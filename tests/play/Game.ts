import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import { afterAll, vi, type WorkerGlobalState } from 'vitest';
import type { HttpAnswer } from '#engine/host/http';
import { MemoryStorage } from '#engine/host/localStorage';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import type { Player } from '#peer/Player';
import { type PlayerKind, serverFor } from '#peer/servers';
import { pb } from '#protocol/pb';
import { builtContent } from '#scripts/content/built';
import { filesBelow } from '#scripts/filesBelow';
import type { BuildSettings } from '#settings/BuildSettings';
import { thisBuild } from '#settings/thisBuild';
import { drawFrom } from '../network/chance';
import { type Client, frame, Visitor } from './Visitor';
import { watchPeer } from './watch/watchPeer';

/** Noon on 3 March 2025 in UTC+8. */
const defaultNow = Date.UTC(2025, 2, 3, 4);
/** Ends the watch over all running games and returns its faults. */
let endWatch: (() => Promise<string[]>) | undefined;

export interface StartOptions {
  /** The peer of an earlier start, which knows its players. */
  peer?: Peer;
  /**
   * A running game that continues next to the new one, as on another device. Both share the peer and the clock. Later imports get the new
   * game's modules.
   */
  beside?: Game;
  /** The device's storage after an earlier start. */
  storage?: MemoryStorage;
  /** Unix time of the start, in milliseconds. */
  now?: number;
  build?: Partial<BuildSettings>;
  /** The first value of the game's `unreadable`. */
  unreadable?: string;
  /** Called before anything of the client runs. */
  prepare?(client: Client): void | Promise<void>;
}
export interface EnterOptions extends StartOptions {
  /** The kind of player; `settled` by default. */
  as?: PlayerKind;
  /** What is typed into the id box. */
  id?: string;
  /** Changes the role on the peer before it logs in. */
  before?(player: Player, peer: Peer): void;
  /** True to begin a new player's game in the tutorial on the island. By default, it begins on the quay, without lessons. */
  tutorial?: boolean;
  /** True if the player has not seen today's pop-ups yet. */
  popups?: boolean;
}

/**
 * The real client without a window, joined with the peer through memory. Time passes only in its own methods, such as `run`, `until` and
 * `tap`. So minutes of play take a moment, and each run of a test is the same.
 *
 * Every start loads all modules anew, so the modules that a test file imports at its top aren't the running game's. Take those from
 * `client.services`, or by `await import('#social/mail/MailModule')` after the start.
 */
export class Game extends Visitor {
  readonly peer: Peer;
  readonly storage: MemoryStorage;
  /** The steps that the launch has reported, in their order. */
  readonly launchSteps: number[] = [];
  restarts = 0;
  /** Part of a data file's path. Files whose path contains it can't be read. */
  unreadable: string | undefined;
  /** The clients of all running games, including this one. */
  private running: Client[] = [];

  private constructor(client: Client, peer: Peer, storage: MemoryStorage) {
    super(client);
    this.peer = peer;
    this.storage = storage;
  }

  /** Starts the game, up to the first screen. */
  static async start({
    beside,
    peer = beside?.peer,
    storage = new MemoryStorage(),
    now = defaultNow,
    build,
    unreadable,
    prepare,
  }: StartOptions = {}): Promise<Game> {
    if (beside) await loadEverything();
    else {
      if (endWatch) await endGame();
      stopTime(now);
    }
    peer ??= await Peer.open({ trafficKey: thisBuild.trafficKey });
    // All modules are fresh, as when a page loads.
    vi.resetModules();
    Object.assign((await import('#settings/thisBuild')).thisBuild, build);
    const client = await import('./client');
    const rejectionListeners = process.listeners('unhandledRejection');
    const game = new Game(client, peer, storage);
    game.running = beside?.running ?? [];
    game.running.push(client);
    const endEarlierWatch = endWatch;
    const leavePeer = watchPeer(peer, game.watch.note);
    endWatch = async () => {
      game.onFrame.length = 0;
      await game.until(() => !game.watch.isWaiting);
      game.watch.end();
      leavePeer();
      // Vitest reports no rejection as long as the client's own listener is there.
      for (const listener of process.listeners('unhandledRejection'))
        if (!rejectionListeners.includes(listener)) process.off('unhandledRejection', listener);
      return [...game.watch.faults, ...((await endEarlierWatch?.()) ?? [])];
    };
    const { http, WebSocket } = joinInMemory(peer);
    const data = './data/';
    client.useHttpTransport(async call => (call.url.startsWith(data) ? game.sendData(call.url.slice(data.length)) : http(call)));
    client.useWebSocket(WebSocket);
    client.useLocalStorage(storage);
    game.unreadable = unreadable;
    client.openResources(client.readOverHttp(data));
    vi.spyOn(client.AnalyticsService.Instance, 'onEnterGameReport').mockImplementation(step => void game.launchSteps.push(step));
    vi.spyOn(client.PlatformUtility, 'restartGame').mockImplementation(() => void game.restarts++);
    await prepare?.(client);
    await client.addGameManager(client.openLaunchScene());
    await game.run(0.1);
    return game;
  }
  /** Starts the game and logs in, up to the main screen. */
  static async enter({ as = 'settled', id = 'Ann', before, tutorial, popups = false, ...start }: EnterOptions = {}): Promise<Game> {
    const game = await Game.start(start);
    game.wantsPopups = popups;
    if (as === 'new' && !tutorial) {
      const { Instance: lessons } = (await import('#tasks/tutorial/NoviceModule')).NoviceModule;
      lessons.checkIsNovice = () => false;
      lessons.startNovice = lessons.ensureNoviceNewMapMistyUnlocked = async () => {};
    }
    const hasLeftIsland = as === 'new' && !tutorial;
    // The role is created here if the test changes it. Otherwise the login creates it, since only the login knows who invited the player.
    if (before || hasLeftIsland) {
      const player = game.peer.enter(id, serverFor[as].id);
      if (hasLeftIsland) player.did(pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP);
      before?.(player, game.peer);
    }
    await game.enterAs(as, id);
    return game;
  }

  /** The peer's record of the role that has logged in last. */
  get player(): Player {
    const player = [...this.peer.sessions].findLast(({ ticket }) => ticket.player)?.ticket.player;
    if (!player) throw new Error('nobody is logged in');
    return player;
  }

  private sendData(path: string): HttpAnswer {
    if (this.unreadable !== undefined && path.includes(this.unreadable))
      return { status: 404, statusText: 'Not Found', body: new Uint8Array() };
    return { status: 200, statusText: 'OK', body: readFileSync(join(builtContent(), 'resources', path)) };
  }

  protected async advance(): Promise<void> {
    vi.advanceTimersByTime(frame * 1000);
    for (const { director } of this.running) director.tick(frame);
    await setImmediate();
    // Modules that are imported on demand take real time, in which the game's clock stands still.
    if (isImporting()) await vi.dynamicImportSettled();
  }
}

/** Loads all bundles of the game that was started last. If they loaded after the next start, they would get the next game's modules. */
async function loadEverything(): Promise<void> {
  const { assets } = await import('#engine/assets/assets');
  const files = filesBelow(join(import.meta.dirname, '../../assets/resources'));
  await Promise.all(files.filter(file => file.endsWith('bundle.ts')).map(file => assets.preload(dirname(file))));
}

declare const __vitest_worker__: WorkerGlobalState;

/**
 * True while modules are being imported. Vitest's own wait takes a millisecond even if nothing is being imported, which is many times a
 * frame's cost.
 */
function isImporting(): boolean {
  const { resolvingModules, evaluatedModules } = __vitest_worker__;
  if (resolvingModules.size) return true;
  for (const module of evaluatedModules.idToModuleMap.values()) if (module.promise && !module.evaluated) return true;
  return false;
}

const { random } = Math;

function stopTime(now: number): void {
  vi.useFakeTimers({ now, toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] });
  const draw = drawFrom(7);
  // Replaced directly, since a spy would store every call.
  Math.random = () => draw(0, 2 ** 31 - 1) / 2 ** 31;
}
/** Ends all running games. Throws if the watch has noted faults. Call it after each test. */
export async function endGame(): Promise<void> {
  const end = endWatch;
  endWatch = undefined;
  const faults = (await end?.()) ?? [];
  vi.useRealTimers();
  vi.restoreAllMocks();
  Math.random = random;
  if (faults.length) throw new Error(['the watch noted (on purpose? game.expectFault):', ...faults].join('\n  '));
}
// For test files that don't call `endGame` after each test.
afterAll(endGame);
