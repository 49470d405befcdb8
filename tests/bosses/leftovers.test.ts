import { afterEach, expect, it } from 'vitest';
import { nestLevels } from '#content/dragonNest/levels';
import { fightDragon } from '#peer/bosses/fights.testing';
import { Caller } from '#peer/Caller';
import type { Peer } from '#peer/Peer';
import type { Player } from '#peer/Player';
import { rows } from '#peer/tables';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { closeRewards, owned } from '../shop/play';
import { openFromMore } from '../social/play';

afterEach(endGame);

const GEM = pb.PROP_ID.PROP_ID_GEM;
const gemsOf = (...prizes: readonly Plain<pb.Loot>[][]): number =>
  prizes.flat().reduce((sum, { PropID, Value = 0 }) => sum + (PropID === GEM ? Value : 0), 0);
const DAY = 86_400_000;
/** The settled player begins on the third day of a season. */
const UNTIL_RESULTS = 5 * DAY;

interface Case {
  letter: string;
  gems: number;
  before?(player: Player, peer: Peer): void;
  play?(game: Game): Promise<unknown>;
  /** Milliseconds that pass in the game. */
  wait: number;
}
const cases: Record<string, Case> = {
  "the chests of the dragons' nest that he didn't open": {
    letter: '龙巢宝箱奖励',
    gems: gemsOf(...nestLevels[3].chests.slice(0, 2).map(({ loots }) => loots)),
    before: (_, peer) => void fightDragon(new Caller(peer), Math.ceil(0.7 * nestLevels[3].hp)),
    wait: UNTIL_RESULTS,
  },
  'the prize of the rank that the nest promises him on his first day': {
    letter: '龙巢排名奖励',
    gems: gemsOf(rows('DragonNestSeasonRankReward').at(-1)!.Loots),
    async play(game) {
      await game.open('DragonNestPlayMainView');
      await game.read('94');
      await game.tapBeside();
      await game.tap('closeBtn');
    },
    wait: UNTIL_RESULTS,
  },
};

it.each(Object.entries(cases))('a player is mailed %s', async (_, { letter, gems, before, play, wait }) => {
  const game = await Game.enter({ before });
  await play?.(game);
  game.peer.controls.clockOffset += wait;
  await game.run(16);
  const had = owned(game, GEM);
  await openFromMore(game, '邮件');
  await game.tap('重要邮件');
  await game.tap(letter);
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, GEM) - had).toBe(gems);
});
