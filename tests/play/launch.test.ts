import { afterEach, expect, it, vi } from 'vitest';
import { endGame, Game } from './Game';

vi.setConfig({ testTimeout: 120_000 });
afterEach(endGame);

/** Until the player can press start. */
async function toStartButton(game: Game): Promise<void> {
  game.type('输入openID...', 'Ann');
  game.tap('保存');
  await game.read('初升之地');
}

it('type an id, agree, start, arrive on the main screen', async () => {
  const game = await Game.start();
  await toStartButton(game);
  game.tap('我已经详细阅读并同意');
  game.tap('登录');
  await game.until(() => game.beacons.at(-1) === 22, 'the main screen');
  expect(game.beacons).toEqual(Array.from({ length: 22 }, (_, i) => i + 1));
});
