/*
 * Plays one summon dungeon through the client and checks that its loot ends up in the player's
 * stock. The peer's loot sequence is first moved to a run with a suitable drop, so the outcome
 * doesn't hang on luck.
 */
import { afterEach, expect, it } from 'vitest';
import { isRune } from '#framework/util/propKinds';
import { DungeonRun, drawLoots } from '#peer/modes/DungeonRun';
import { rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import { owned } from '#tests/items/play';
import { enterForModes } from '#tests/modes/play';
import { endGame } from '#tests/play/Game';
import { expectRunesInStep, heldRunes, runesOf } from './play';

const KEY = pb.PROP_ID.PROP_ID_EXCLUSIVE_CHEST_COIN;

afterEach(endGame);

it('a dungeon drops a rune and keys for the chest, which are owned afterwards', async () => {
  const { game, playing, fightUntil, weaken } = await enterForModes();
  await game.finish(runesOf(game).getRuneMap());
  const runes = heldRunes(game).length;
  const keys = owned(game, KEY);

  // Advances the peer to a run that brings both a rune and a key.
  const run = game.player.part(DungeonRun);
  const hasBoth = (loots: typeof run.loots) => loots.some(loot => isRune(loot.PropType ?? 0)) && loots.some(loot => loot.PropID === KEY);
  // The loop has no body: each call draws the loots of another run until one holds both.
  while (!hasBoth(drawLoots(game.player, rows('SummonDungeonList')[0])));
  // Steps back by one, so that the dungeon played below brings the run just found and not the one
  // after it.
  run.number--;

  await game.open('DungeonCenterView');
  await game.tap('进入副本');
  await playing(pb.MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON);
  await fightUntil(() => {
    weaken('foes');
    return game.sees('通关用时');
  });
  await game.run(2);
  expect([heldRunes(game).length, owned(game, KEY)]).toEqual([runes + 1, keys + 30]);
  expectRunesInStep(game);
});
