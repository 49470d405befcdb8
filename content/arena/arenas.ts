/** What tables, texts and the peer agree on. */
import type { Point } from '#content/map/plan/shapes';
import { heroes } from '#content/world';

/** One for each place of the longest line-up: a hero without one could never be beaten. The first stand in front. */
export const defenderPlaces: readonly Point[] = [
  [0, 0],
  [1, 0],
  [-1, 0],
  [0.5, 1],
  [-0.5, 1],
  [1.5, 1],
  [-1.5, 1],
  [0, 2],
  [1, 2],
  [-1, 2],
].map(([aside, back]) => [5 + 0.6 * aside - 0.8 * back, 5 - 0.6 * aside - 0.8 * back]);

/** Who gets on the peak arena's ladder. */
export const shortlist = { points: 1100, rank: 100 } as const;

/** The heroes whom the peak arena's seasons give, in turn. */
export const peakPrizes = [heroes.dragonKing, heroes.moonGoddess];
