/*
 * Plays to the stone king while mishaps close the game and disturb the network, then checks that
 * nothing was lost. The mishaps are set up before the first start and switched off before the
 * final comparison.
 */
import { afterEach, expect, it } from 'vitest';
import { tasks } from '#content/world';
import { patience } from '#scripts/patience';
import { endGame } from '../play/Game';
import { asClientHasIt, asPeerHasIt } from '../play/possessions';
import { Journey } from './Journey';
import { addMishaps } from './mishaps';

afterEach(endGame);

/** One game for each seed. More by hand: `SEEDS=3,4,5 npx vitest run tests/journey/troubled`. */
const seeds = (process.env.SEEDS ?? '2').split(',').map(Number);

it.each(seeds)(
  'a player gets to the stone king through restarts and a bad network, and client and server agree in the end (seed %i)',
  async seed => {
    const journey = new Journey();
    const cuts = addMishaps(journey, seed);
    await journey.start();
    await journey.playThrough(tasks.beatStoneKing);
    console.log(`${(journey.seconds / 60).toFixed(1)} minutes; closed in`, cuts.join(', '));
    expect(journey.seconds / 60).toBeLessThan(45);
    // Proves that the run was a real trial: the game was closed at least once on the map and once
    // in a lesson.
    expect(cuts).toEqual(expect.arrayContaining(['the map', expect.stringMatching(/^Novice/)]));

    // Without this, `rest` could be cut short by another `PowerCut` or be held up by faults still
    // in force.
    journey.afterFrame = () => {};
    journey.game.peer.controls.reset();
    await journey.rest();
    const synced = asPeerHasIt(journey.game);
    // The new client starts afresh, so it has to arrive at the state that the server had before
    // the restart.
    await journey.start();
    expect([await asClientHasIt(journey.game), asPeerHasIt(journey.game)]).toEqual([synced, synced]);
  },
  patience(10),
);
