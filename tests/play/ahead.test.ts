/*
 * Checks that tables read ahead on the login screen shorten the wait after the start button, and
 * that the main pages find their prefab folders already opened. `onLoginScreen` wraps the peer's
 * `http`, so that each request leaves its bare file name in `requested`. The tests then press
 * start and judge which names came before and after it. The wrapper keeps pushing to that same
 * array, so a test that wants a fresh count must empty it in place.
 */
import { strFromU8, strToU8 } from 'fflate';
import { afterEach, expect, it, vi } from 'vitest';
import type { Peer } from '#peer/Peer';
import { serverFor } from '#peer/servers';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { endGame, Game } from './Game';
import { onMainScreen, pressStart, typeID } from './steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

/** Starts the game and goes to the login screen. `requested` collects the file names of all HTTP requests. */
async function onLoginScreen(prepare?: (peer: Peer) => void): Promise<{ game: Game; requested: string[] }> {
  const game = await Game.start();
  const { peer } = game;
  prepare?.(peer);
  const requested: string[] = [];
  // Taken after `prepare` has run, so whatever a test changes there stays in effect beneath the
  // recording.
  const { http } = peer;
  peer.http = (method, path, body) => {
    // Strips the folders, the query and a digest of 32 hex digits, so `a/PropList_` plus digest
    // plus `.bytes?v=1` is kept as `PropList.bytes`. Requests for one table thus compare as equal.
    requested.push(path.replace(/^.*\/|\?.*|_[0-9a-f]{32}/g, ''));
    return http.call(peer, method, path, body);
  };
  peer.recommended = serverFor.settled.id;
  await typeID(game);
  await game.until(() => game.launchSteps.at(-1) === 10);
  return { game, requested };
}
const tables = (requested: readonly string[]): string[] => requested.filter(name => name.endsWith('.bytes'));

it('a player who stays on the login screen for a while then waits for only two small requests', async () => {
  const { game, requested } = await onLoginScreen();
  await game.run(10);
  expect(tables(requested).length).toBeGreaterThan(200);
  requested.length = 0;
  await pressStart(game);
  await onMainScreen(game);
  expect(requested).toEqual(['NewNotice.json', 'report']);
});

it('a player who starts at once waits only for the tables that are still missing', async () => {
  const { game, requested } = await onLoginScreen();
  await game.until(() => tables(requested).length > 50);
  await pressStart(game);
  await onMainScreen(game);
  // 60 requests for 57 different tables would give 3 repeats.
  const repeated = tables(requested).length - new Set(tables(requested)).size;
  expect(repeated).toBeLessThanOrEqual(4);
});

it('tables that got stuck on a dead connection are requested anew when the player starts', async () => {
  const { game, requested } = await onLoginScreen();
  const { controls } = game.peer;
  await game.until(() => tables(requested).length > 50);
  controls.latency = 1e8;
  await game.run(60);
  const before = tables(requested).length;
  controls.latency = 1;
  await pressStart(game);
  await onMainScreen(game);
  // `before` counts repeats as well. After 70 requests, at least 71 different tables must have
  // been asked for, so repeating the stuck ones alone isn't enough.
  expect(new Set(tables(requested)).size).toBeGreaterThan(before);
});

it('failed requests on the login screen show no error, and are made up for at the start', async () => {
  const { game } = await onLoginScreen();
  game.peer.controls.refusedRequests = 40;
  await game.run(30);
  await pressStart(game);
  await onMainScreen(game);
  expect(game.client.services.ConfigModule.getConfigAry('PropList')?.length).toBeGreaterThan(100);
});

it('testers get their variant of a table, even if the common one has been read ahead', async () => {
  const variant = pb.TTFeedGameScene.encode({ Ary: [{ Scene: 77 }] }).finish();
  const { game, requested } = await onLoginScreen(({ content }) => {
    const { get } = content;
    content.get = path => (path.endsWith('mine.bytes') ? { status: 200, type: '', body: variant } : get.call(content, path));
    // Only the first brace is replaced, which puts the new entry at the head of the map. The comma
    // after it needs at least one entry to follow.
    content.tamper = (name, bytes) =>
      name.startsWith('config') ? strToU8(strFromU8(bytes).replace('{', '{"TTFeedGameScene#mine.bytes":"mine.bytes",')) : bytes;
  });
  await game.run(10);
  // The tag comes with the login reply, so while reading ahead the client can't know yet that this
  // player gets a variant.
  game.peer.controls.on(pb.GameLoginReq, { reply: { TagList: [{ BytesName: 'TTFeedGameScene', TargetName: 'mine' }] } });
  requested.length = 0;
  await pressStart(game);
  await onMainScreen(game);
  expect(tables(requested)).toEqual(['mine.bytes']);
  expect(game.client.services.ConfigModule.getConfigObj('TTFeedGameScene')?.Scene).toBe(77);
});

it('the pages behind the main buttons have their scripts when they are first opened', async () => {
  const fetched: string[] = [];
  const game = await Game.enter({
    prepare: async () => {
      // The client is imported anew for every start, so the class is fetched here in order to
      // patch the copy that this game uses.
      const { PrefabSource } = await import('#engine/assets/prefabFolder');
      const source = PrefabSource.prototype as unknown as { open(folder: string): unknown; folders: Map<string, unknown> };
      const { open } = source;
      source.open = function (folder) {
        // Asked before the call, since opening may itself enter the folder in the map.
        if (!this.folders.has(folder)) fetched.push(folder);
        return open.call(this, folder);
      };
    },
  });
  // Clearing the list any earlier would let folders that are still being opened in the background
  // count against the pages.
  await game.until(() => fetched.includes('System/Illustrated'), 'the last feature folder');
  fetched.length = 0;
  const pages = [
    'HeroManagementView',
    'ShopView',
    'BlackMarketView',
    'TasksBoardView',
    'ChallengeMainView',
    'IllustratedPopupView',
  ] as const;
  for (const page of pages) await game.open(page);
  await game.run(2);
  expect(fetched).toEqual([]);
});
