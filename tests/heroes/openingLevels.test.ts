import { afterEach, expect, it } from 'vitest';
import { buildings } from '#content/world';
import { Team } from '#peer/rules/Team';
import { endGame, Game } from '#tests/play/Game';
import { leaveAll } from '#tests/play/reopened';
import { openRunes } from '#tests/runes/play';

afterEach(endGame);

/** Team levels, with what the player reads until he has them. */
const gates: Record<string, [level: number, sign: string, open: (game: Game) => Promise<unknown>]> = {
  'a place for runes': [16, '16级解锁', openRunes],
  'the next level of a grid': [
    27,
    '队伍达到27级后可以继续精炼',
    async game => {
      await game.open('RefineMainView');
      await game.tap('grid1');
    },
  ],
  'the next level of a building': [8, '队伍达到8级后可以升级', game => game.open('ResourceBuildingView', buildings.ranch.id)],
  "the goddess's next level": [18, '队伍达到18级后可以', game => game.open('GoddessLevelMainView')],
};

it('what a team level opens is open at that very level, and not before', async () => {
  const game = await Game.enter();
  const signs: Record<string, boolean[]> = {};
  for (const [what, [level, sign, open]] of Object.entries(gates)) {
    signs[what] = [];
    for (const reached of [level - 1, level]) {
      game.client.services.TeamModule.Data.TeamLevel.Value = game.player.part(Team).level = reached;
      await open(game);
      await game.run(1);
      signs[what].push(game.sees(sign));
      await leaveAll(game);
    }
  }
  expect(signs).toEqual(Object.fromEntries(Object.keys(gates).map(what => [what, [true, false]])));
});
