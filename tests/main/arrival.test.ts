/*
 * Logs in with and without network latency and compares where eight menu entries stand before and
 * after a late one appears. Positions are rounded to whole units, so that tiny differences do not
 * count.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { logIn, onMainScreen } from '../play/steps';

vi.setConfig({ testTimeout: patience(2) });
afterEach(endGame);

it.each([0, 60])('menu entries that come after the main screen push no other entry aside (latency %i ms)', async latency => {
  const game = await Game.start();
  game.peer.controls.latency = latency;
  await logIn(game, 'settled');
  await onMainScreen(game);
  const places = (): string[] =>
    ['商店', '福利', '更多', '黑市', '任务', '挑战', '活动', '英雄'].map(entry => {
      const [{ worldPosition }] = game.all(entry);
      return `${entry} ${Math.round(worldPosition.x)} ${Math.round(worldPosition.y)}`;
    });
  const atFirst = places();
  // Without this check, the late entry might already be in place, and the comparison would prove
  // nothing.
  expect(game.sees('签到')).toBe(false);
  await game.read('签到', 20);
  await game.run(1);
  expect(places()).toEqual(atFirst);
});
