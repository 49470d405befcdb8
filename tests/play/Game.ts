import { readFileSync } from 'node:fs';
import { vi } from 'vitest';
import type { Component } from '#engine/component';
import { MemoryStorage } from '#engine/host/localStorage';
import type { Node } from '#engine/node';
import { joinInMemory } from '#peer/memory';
import { Peer } from '#peer/Peer';
import { buildContent } from '#scripts/content/build';
import type { BuildSettings } from '#settings/BuildSettings';
import { thisBuild } from '#settings/thisBuild';
import { drawFrom } from '../network/chance';

type Client = typeof import('./client');

/** Seconds between two frames. */
const frame = 0.05;
/** Seconds between two taps. */
const handRests = 0.6;
const day = Date.UTC(2025, 2, 3, 4);
const contentFolder = new URL('../../.cache/content/resources/', import.meta.url);

export interface Start {
  /** The same peer as in an earlier start: it knows its players. */
  peer?: Peer;
  /** What the device remembers of earlier starts. */
  storage?: MemoryStorage;
  build?: Partial<BuildSettings>;
  /** A data asset that can't be read. */
  lost?: string;
  /** Before anything of the client runs. */
  prepare?(client: Client): void | Promise<void>;
}

/**
 * The real client without a window, joined with the peer through memory. Nothing moves but by `run` and what calls it, so minutes of play
 * pass in a moment, and always in the same way.
 */
export class Game {
  readonly client: Client;
  readonly peer: Peer;
  readonly storage: MemoryStorage;
  /** Of the launch, in the order in which they were sent. */
  readonly beacons: number[] = [];
  restarts = 0;

  private constructor(client: Client, peer: Peer, storage: MemoryStorage) {
    this.client = client;
    this.peer = peer;
    this.storage = storage;
  }

  static async start({ peer, storage = new MemoryStorage(), build, lost, prepare }: Start = {}): Promise<Game> {
    await buildContent();
    stopTime();
    peer ??= await Peer.open({ trafficKey: thisBuild.trafficKey });
    // As when a page loads: all modules are fresh.
    vi.resetModules();
    Object.assign((await import('#settings/thisBuild')).thisBuild, build);
    const client = await import('./client');
    const game = new Game(client, peer, storage);
    const { http, WebSocket } = joinInMemory(peer);
    client.useHttpTransport(http);
    client.useWebSocket(WebSocket);
    client.useLocalStorage(storage);
    client.openResources(async path => (path.includes(lost ?? '\n') ? null : readFileSync(new URL(path, contentFolder), 'utf8')));
    vi.spyOn(client.AnalyticsService.Instance, 'onEnterGameReport').mockImplementation(step => void game.beacons.push(step));
    vi.spyOn(client.PlatformUtility, 'restartGame').mockImplementation(() => void game.restarts++);
    await prepare?.(client);
    await client.addGameManager(client.openLaunchScene());
    await game.run(0.1);
    return game;
  }

  // --- time

  async run(seconds: number): Promise<void> {
    for (let t = 0; t < seconds; t += frame) await this.step();
  }
  async until(isTrue: () => unknown, what = String(isTrue), limit = 60): Promise<void> {
    for (let t = 0; t < limit && !isTrue(); t += frame) await this.step();
    if (!isTrue()) throw new Error(`waited ${limit} s for ${what}; on screen: ${this.texts().join(' | ')}`);
  }
  private async step(): Promise<void> {
    vi.advanceTimersByTime(frame * 1000);
    this.client.director.tick(frame);
    // Parts of the client that are loaded late take real time, which the game doesn't see.
    await vi.dynamicImportSettled();
  }

  // --- what the player sees

  /** All that can be read, from back to front. */
  texts(): string[] {
    return this.widgets().map(({ string }) => string);
  }
  sees(text: string): boolean {
    return this.texts().some(shown => shown.includes(text));
  }
  async read(text: string, limit?: number): Promise<void> {
    await this.until(() => this.sees(text), `"${text}"`, limit);
  }

  // --- what the player does

  /** Taps what bears the text, the foremost if there are several. Nobody is faster than the buttons' rest. */
  async tap(text: string): Promise<void> {
    const find = () => this.widgets().findLast(({ string }) => string === text);
    await this.until(find, `"${text}"`, 2);
    this.client.player.tap(find()!.node);
    await this.run(handRests);
  }
  /** Taps where no window reaches. */
  async tapBeside(): Promise<void> {
    this.client.player.tapAt(5, 5);
    await this.run(handRests);
  }
  /** Writes into the box that asks for it. */
  type(placeholder: string, text: string): void {
    const box = this.find(this.client.EditBox).find(b => b.placeholder === placeholder);
    if (!box) throw new Error(`no box asks for "${placeholder}"`);
    this.client.player.tap(box.node);
    box.type(text);
  }

  node(path: string): Node | undefined {
    return this.client.director.scene?.find(path);
  }
  private widgets() {
    const { Label, RichText, player } = this.client;
    return [...this.find(Label), ...this.find(RichText)].filter(({ string, node }) => string && player.sees(node));
  }
  private find<C extends Component>(type: new () => C): C[] {
    return this.client.director.scene!.getComponentsInChildren(type).filter(c => c.isRunning);
  }
}

const { log, info, warn, error, debug } = console;

function stopTime(): void {
  vi.useFakeTimers({ now: day, toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date', 'performance'] });
  const draw = drawFrom(7);
  vi.spyOn(Math, 'random').mockImplementation(() => draw(0, 2 ** 31 - 1) / 2 ** 31);
}
/** After each test. */
export function endGame(): void {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // The client silences it.
  Object.assign(console, { log, info, warn, error, debug });
}
