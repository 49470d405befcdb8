/*
 * Plays the way into the challenge modes by tapping visible labels: first where the hub leads from
 * two places on the map, then which requests opening it sends over a slow line.
 */
import { afterEach, expect, test } from 'vitest';
import { teleports } from '#content/world';
import { enterWorld } from '../map/world';
import { endGame, Game } from '../play/Game';
import { requestsTo } from '../social/play';

afterEach(endGame);

test('the hub of the modes leads on from the quay, and in the fields it names the way home', async () => {
  const { game, view, putAt } = await enterWorld();
  const quay = view().getTileObjectPosByName('VillageCenter')!;
  await putAt(view().getTeleportPosWithUnitID(teleports.fields.id)!);
  await game.tap('挑战');
  await game.tap('前往', 0);
  // The same two taps leave the hub open with a hint here, while from the quay they close it.
  expect([game.isOpen('ChallengeMainView'), game.sees('先点“回城”返回主城')]).toEqual([true, true]);
  await game.close();
  await putAt(quay);
  await game.tap('挑战');
  await game.tap('前往', 0);
  expect(game.isOpen('ChallengeMainView')).toBe(false);
});

test('far from the server, the challenges come after one round trip, asked for in their order', async () => {
  const game = await Game.enter();
  await game.run(10);
  const asked = requestsTo(game);
  game.peer.controls.latency = 150;
  await game.press('挑战');
  // At a latency of 150 ms, eight requests that waited for one another would take at least 1.2 s,
  // twice this limit.
  await game.until(() => game.all('challengeBtn').length, 'the cards', 0.6);
  expect(asked).toEqual([
    'GetTrialTowerInfoReq',
    'GetUserRankListReq',
    'GetArenaInfoReq',
    'GetPeakArenaInfoReq',
    'GetDragonNestInfoReq',
    'GetGuildInfoReq',
    'GetGuildMapInfoReq',
    'GetGuildBossInfoReq',
  ]);
});
