/*
 * Registers one test for each given leg. A test enters a game of its own, walks the leg twice at
 * full length and then hurries through it, and expects the game's watch to have nothing to report
 * after each round. Between the two walks it compares what remains in the game.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { patience } from '#scripts/patience';
import { Drawing } from '#tests/play/Drawing';
import { endGame, Game } from '#tests/play/Game';
import { arrange, packForTour } from './happenings';
import { itinerary, type LegName } from './itinerary';
import { leftovers } from './leftovers';
import { Tourist } from './Tourist';

/** Tests some legs. They are spread over several files, which run side by side. */
export function testLegs(legs: readonly LegName[]): void {
  vi.setConfig({ testTimeout: patience(4) });
  // Runs after a failed test as well, so the next leg doesn't meet the previous game.
  afterEach(endGame);

  it.each(legs)('%s: every stop is reached, and a second round leaves no more behind than the first', async leg => {
    const drawing = new Drawing({ hasMap: false });
    const game = await Game.enter({ before: (_, peer) => packForTour(peer), prepare: () => drawing.open() });
    game.watch.sight.judgesContrast = true;
    const tourist = new Tourist(game, { arrange: happening => arrange(game.peer, happening) });
    await tourist.arrive();
    await tourist.walk(itinerary[leg]);
    expect(game.watch.take()).toEqual([]);
    // Counted after the first walk, not before it: what a first visit leaves for good doesn't
    // count as growth.
    const first = await leftovers(game);
    await tourist.walk(itinerary[leg]);
    expect(game.watch.take()).toEqual([]);
    expect(grown(first, await leftovers(game))).toEqual([]);
    await tourist.hurry(itinerary[leg]);
    expect(game.watch.take()).toEqual([]);
    expect([...drawing.oldPictures]).toEqual([]);
  });
}

/**
 * Names only the kinds that grew: { a: 3 } followed by { a: 5 } gives "a: 3, then 5", while equal
 * or smaller counts give nothing.
 */
const grown = (before: Record<string, number>, after: Record<string, number>): string[] =>
  Object.keys(after).flatMap(what => (after[what] > before[what] ? `${what}: ${before[what]}, then ${after[what]}` : []));
