/*
 * Plays the story with a `Beginner` up to the stone king, once for each seed, while a hook after
 * every frame watches the team. The hook records the lowest health and rejects any defeat; the
 * test reads the record once the first fighting tasks are done.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { patience } from '#scripts/patience';
import { drawFrom } from '../network/chance';
import { endGame } from '../play/Game';
import { Beginner } from './Beginner';
import { Journey } from './Journey';

afterEach(endGame);

/** One game for each seed. More by hand: `SEEDS=2,3,4,5 npx vitest run tests/journey/beginner`. */
const seeds = (process.env.SEEDS ?? '1').split(',').map(Number);
const firstFights = [tasks.clearFields, tasks.chopWood, tasks.levelHeroes];

it.each(seeds)(
  'a player who does only what the story asks gets past the first boss without a lost fight (seed %i)',
  async seed => {
    const journey = new Journey(Beginner);
    await journey.start();
    const draw = drawFrom(seed);
    // The largest draw is 2 ** 31 - 1, so the quotient stays below 1, as callers of `Math.random`
    // expect.
    Math.random = () => draw(0, 2 ** 31 - 1) / 2 ** 31;
    /** The team's lowest health so far, from 0 to 1. */
    let lowestLife = 1;
    // `Journey` answers a defeat with practice fights and plays on, so a lost fight has to be
    // caught here.
    journey.afterFrame = () => {
      lowestLife = Math.min(lowestLife, journey.player.life);
      expect(journey.game.isOpen('TeamDefeatView'), 'the team has fallen').toBe(false);
    };
    for (const task of firstFights) await journey.playThrough(task);
    // Checked before the boss: from here on the team may drop below a third, but still must not
    // fall.
    expect(lowestLife).toBeGreaterThan(1 / 3);
    await journey.playThrough(tasks.beatStoneKing);
  },
  patience(10),
);
