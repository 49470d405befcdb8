import { afterEach, expect, test } from 'vitest';
import { teleports } from '#content/world';
import { enterWorld } from '../map/world';
import { endGame } from '../play/Game';

afterEach(endGame);

test('the hub of the modes leads on from the quay, and in the fields it names the way home', async () => {
  const { game, view, putAt } = await enterWorld();
  const quay = view().getTileObjectPosByName('VillageCenter')!;
  await putAt(view().getTeleportPosWithUnitID(teleports.fields.id)!);
  await game.tap('挑战');
  await game.tap('前往', 0);
  expect([game.isOpen('ChallengeMainView'), game.sees('先点“回城”返回主城')]).toEqual([true, true]);
  await game.close();
  await putAt(quay);
  await game.tap('挑战');
  await game.tap('前往', 0);
  expect(game.isOpen('ChallengeMainView')).toBe(false);
});
