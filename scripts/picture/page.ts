/** Runs in the page. Starts the client on a stepped clock, and connects it with the peer in the process that opened the page. */
import { consoleGame } from '#app/developer';
import { loadFonts } from '#app/fonts';
import { openPage } from '#app/pages/pages';
import { openStage } from '#engine/pixi/openStage';
import { joinInMemory } from '#peer/memory';
import type { PlayerKind } from '#peer/servers';
import { pb } from '#protocol/pb';
import * as client from '#tests/play/client';
import { watchDots } from '#ui/redDot/litDots';
import { Photographer } from './Photographer';
import { ask, remotePeer } from './remotePeer';
import { SteppedClock } from './SteppedClock';

/** The default export of a file that is used as a step. */
export type Scene = (game: Photographer, ...args: never[]) => unknown;
export type Controls = Awaited<ReturnType<typeof openControls>>;

const AsyncFunction = (async () => {}).constructor as FunctionConstructor;

export async function openControls(scenes: Record<string, () => Promise<{ default: Scene }>>) {
  const canvas = document.querySelector('canvas')!;
  const stage = await openStage(canvas);
  const clock = new SteppedClock(Date.now());
  const game = new Photographer(client, clock, canvas, stage);
  const { http, WebSocket } = joinInMemory(remotePeer);
  client.useHttpTransport(http);
  client.useWebSocket(WebSocket);
  client.openResources(async path => ask('read', path));
  loadFonts();
  watchDots();
  // The game as steps see it. As in a developer's console, the client's modules are available by name.
  const gameOfSteps = new Proxy(game, { get: (_, name) => Reflect.get(name in game ? game : consoleGame, name) });
  const launch = () => client.addGameManager(client.openLaunchScene());
  return {
    async page(name: string): Promise<void> {
      // Buttons on development pages do nothing.
      game.expectFault(/^dead button/);
      await game.finish(openPage(name));
      await game.run(2);
    },
    /** Sets the clock. Call it before the start. */
    setTime: (time: number) => clock.set(time),
    launch: () => launch().then(() => game.run(2)),
    enter: (kind: PlayerKind) => launch().then(() => game.enterAs(kind)),
    faults: (peerFaults: string[]) => {
      peerFaults.forEach(game.watch.note);
      return game.watch.faults;
    },
    scene: async (file: string, ...args: unknown[]) => (await scenes[file]()).default(game, ...(args as never[])),
    /** Runs code. Returns its result if it can be converted to text. */
    async code(code: string): Promise<string | undefined> {
      ask('listen');
      return JSON.stringify(await AsyncFunction('game', 'pb', code)(gameOfSteps, pb));
    },
  };
}
