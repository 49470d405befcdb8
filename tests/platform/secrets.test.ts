/*
 * Plays a launch up to the main screen on a fake host SDK and searches everything that was written
 * on the way for session keys and tokens. Console lines, analytics messages and the arguments of
 * SDK calls all end up as text in `outputs`. The secrets come from the fake account and from a spy
 * on the peer's `addToken`, which therefore has to be in place before the game starts.
 */
import { inspect } from 'node:util';
import { afterEach, expect, it, vi } from 'vitest';
import { Peer } from '#peer/Peer';
import { patience } from '#scripts/patience';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { thisBuild } from '#settings/thisBuild';
import { endGame, Game } from '../play/Game';
import { pressStart } from '../play/steps';

// The game silences the console at its start. This test needs to see every line.
vi.mock('#app/silenceConsole', () => ({ silenceConsole() {} }));
vi.setConfig({ testTimeout: patience(2) });
afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

it('writes no session key or token into a log or a report, from the launch to the main screen', async () => {
  const account = { openid: 'Ann', sessionKey: 'key-of-the-host', token: 'token-of-the-host' };
  const beacons: unknown[] = [];
  const outputs: string[] = [];
  // Without the two `null` limits, `inspect` would cut long arrays and strings, and a key in the
  // part cut off would go unnoticed.
  const record = (...what: unknown[]): void => void outputs.push(inspect(what, { depth: 6, maxArrayLength: null, maxStringLength: null }));
  const operations: Record<string, (...args: never[]) => unknown> = {
    init: (_app, _version, { onInit }: { onInit(code: number): void }) => onInit(0),
    login: ({ success }: { success(answer: object): void }) => success(account),
    getUserSource: () => '',
    reportAnalytics: (_app, beacon) => beacons.push(beacon),
  };
  // Records what the game passes to the host, but not what the host answers, since the account
  // itself contains the keys. An operation without an entry returns undefined.
  const call =
    (name: string) =>
    (...args: unknown[]) => {
      record(name, ...args);
      return operations[name]?.(...(args as never[]));
    };
  vi.stubGlobal('CorvelSDK', new Proxy({}, { get: (_, name: string) => call(name) }));

  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  const addToken = vi.spyOn(peer, 'addToken');
  const game = await Game.start({
    peer,
    build: { platform: GAME_PLATFORM.BYTEDANCE_MINI_GAME },
    async prepare({ AnalyticsService }) {
      // Imported here because `Game.start` resets all modules, so an import at the top would give
      // another `Logger` than the game's.
      const { Logger } = await import('#framework/log/Logger');
      const { LogLevel } = await import('#framework/log/LogLevel');
      Logger.level = LogLevel.DEBUG;
      for (const output of ['log', 'info', 'warn', 'error', 'debug'] as const) vi.spyOn(console, output).mockImplementation(record);
      // `Game.start` has put a spy here that only notes the steps. The real method is needed for
      // the beacons to reach the SDK.
      vi.mocked(AnalyticsService.Instance.onEnterGameReport).mockRestore();
      vi.spyOn(AnalyticsService.Instance, 'send').mockImplementation(record);
    },
  });
  await game.read('新芽渡');
  await pressStart(game);
  await game.until(() => beacons.at(-1) === 22, 'the main screen');

  expect(beacons).toEqual(Array.from({ length: 22 }, (_, i) => i + 1));
  const keys = [account.sessionKey, account.token, ...addToken.mock.results.map(({ value }) => value as string)];
  // Guards against an empty search: besides the account's two keys, the peer must have issued at
  // least two tokens.
  expect(keys.length).toBeGreaterThan(3);
  expect(outputs.length).toBeGreaterThan(50);
  expect(outputs.filter(line => keys.some(key => line.includes(key)))).toEqual([]);
});
