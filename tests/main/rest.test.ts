import { afterEach, expect, it } from 'vitest';
import { Peer } from '#peer/Peer';
import { thisBuild } from '#settings/thisBuild';
import { Drawing } from '#tests/play/Drawing';
import { endGame, Game } from '#tests/play/Game';

afterEach(endGame);

it('a page that covers the map is drawn only when something on it moves', async () => {
  const drawing = new Drawing();
  // Gifts beckon until they are taken.
  const peer = await Peer.open({ trafficKey: thisBuild.trafficKey, claimsDailyRewards: true });
  const game = await Game.enter({ peer, prepare: () => drawing.open() });
  // Until the activities have arrived, 福利 opens on another page.
  await game.run(6);
  /** How often the screen is drawn in ten seconds. */
  const drawn = async (): Promise<number> => {
    await game.run(5);
    const before = drawing.frames;
    await game.run(10);
    return drawing.frames - before;
  };
  const pages: Record<string, number> = {};
  for (const page of ['福利', '任务', '挑战', '图鉴', '商店']) {
    await game.tap(page);
    pages[page] = await drawn();
    await game.close();
  }
  expect(pages).toEqual({ 福利: 0, 任务: 0, 挑战: 0, 图鉴: 0, 商店: 10 });
  expect(await drawn()).toBeGreaterThan(100);
  expect([...drawing.oldPictures]).toEqual([]);
});
