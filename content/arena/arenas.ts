/** Facts about the arenas that tables, texts and the peer share. */
import type { Point } from '#content/map/plan/shapes';
import { heroes } from '#content/world';

/**
 * The defenders' places in tiles, from front to back. There is one for each hero of the longest line-up, since a hero without a place could
 * never be beaten.
 */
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

/** The points and the rank that a player needs for the peak arena's ladder. */
export const shortlist = { points: 1100, rank: 100 } as const;

/** The prize heroes of the peak arena's seasons, in turn. */
export const peakPrizes = [heroes.dragonKing, heroes.moonGoddess];
