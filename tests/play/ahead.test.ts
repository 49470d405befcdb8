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

/** Goes to the login screen. From then on, `asked` collects the names of all files that the client asks a server for. */
async function onLoginScreen(prepare?: (peer: Peer) => void): Promise<{ game: Game; asked: string[] }> {
  const game = await Game.start();
  const { peer } = game;
  prepare?.(peer);
  const asked: string[] = [];
  const { http } = peer;
  peer.http = (method, path, body) => {
    asked.push(path.replace(/^.*\/|\?.*|_[0-9a-f]{32}/g, ''));
    return http.call(peer, method, path, body);
  };
  peer.recommended = serverFor.settled.id;
  await typeID(game);
  await game.until(() => game.beacons.at(-1) === 10);
  return { game, asked };
}
const tables = (asked: readonly string[]): string[] => asked.filter(name => name.endsWith('.bytes'));

it('whoever reads the login screen for a while then waits for two small files', async () => {
  const { game, asked } = await onLoginScreen();
  await game.run(10);
  expect(tables(asked).length).toBeGreaterThan(200);
  asked.length = 0;
  await pressStart(game);
  await onMainScreen(game);
  expect(asked).toEqual(['NewNotice.json', 'report']);
});

it('whoever presses at once waits for what is still missing', async () => {
  const { game, asked } = await onLoginScreen();
  await game.until(() => tables(asked).length > 50);
  await pressStart(game);
  await onMainScreen(game);
  const again = tables(asked).length - new Set(tables(asked)).size;
  expect(again).toBeLessThanOrEqual(4);
});

it('a line that dies on the login screen, and is back at the press, is asked anew', async () => {
  const { game, asked } = await onLoginScreen();
  const { controls } = game.peer;
  await game.until(() => tables(asked).length > 50);
  controls.latency = 1e8;
  await game.run(60);
  const before = tables(asked).length;
  controls.latency = 1;
  await pressStart(game);
  await onMainScreen(game);
  expect(new Set(tables(asked)).size).toBeGreaterThan(before);
});

it('what fails meanwhile is told to nobody', async () => {
  const { game } = await onLoginScreen();
  game.peer.controls.refusedRequests = 40;
  await game.run(30);
  await pressStart(game);
  await onMainScreen(game);
  expect(game.client.services.ConfigModule.getConfigAry('PropList')?.length).toBeGreaterThan(100);
});

it('testers get their variant of a table that was read already', async () => {
  const variant = pb.TTFeedGameScene.encode({ Ary: [{ Scene: 77 }] }).finish();
  const { game, asked } = await onLoginScreen(({ content }) => {
    const { get } = content;
    content.get = path => (path.endsWith('mine.bytes') ? { status: 200, type: '', body: variant } : get.call(content, path));
    content.tamper = (name, bytes) =>
      name.startsWith('config') ? strToU8(strFromU8(bytes).replace('{', '{"TTFeedGameScene#mine.bytes":"mine.bytes",')) : bytes;
  });
  await game.run(10);
  game.peer.controls.on(pb.GameLoginReq, { reply: { TagList: [{ BytesName: 'TTFeedGameScene', TargetName: 'mine' }] } });
  asked.length = 0;
  await pressStart(game);
  await onMainScreen(game);
  expect(tables(asked)).toEqual(['mine.bytes']);
  expect(game.client.services.ConfigModule.getConfigObj('TTFeedGameScene')?.Scene).toBe(77);
});

it('the pages behind the main buttons have their scripts when they are first opened', async () => {
  const fetched: string[] = [];
  const game = await Game.enter({
    prepare: async () => {
      const { PrefabSource } = await import('#engine/assets/prefabFolder');
      const source = PrefabSource.prototype as unknown as { open(folder: string): unknown; folders: Map<string, unknown> };
      const { open } = source;
      source.open = function (folder) {
        if (!this.folders.has(folder)) fetched.push(folder);
        return open.call(this, folder);
      };
    },
  });
  await game.until(() => fetched.includes('System/Illustrated'), 'the last of them');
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
