/*
 * Checks how points turn into the filled fraction of a bar, and how ranks map to tiers.
 */
import { expect, it } from 'vitest';
import { fillByShares, fillFromChest } from './props/ChestBar';
import { type RankRange, tierOf, tierText } from './ranks/tiers';

// Each need owns an equal share of the bar, however far apart the needs are: 25 is halfway from 10
// to 40, so 1/3 + 1/6 = 1/2.
it.each([
  { needs: [10, 40, 100], points: 10, filled: 1 / 3 },
  { needs: [10, 40, 100], points: 25, filled: 1 / 2 },
  { needs: [10, 40, 100], points: 500, filled: 1 },
  { needs: [0, 0], points: 0, filled: 1 },
])('fills equal shares with $points points of $needs', ({ needs, points, filled }) => {
  expect(fillByShares(needs, points)).toBeCloseTo(filled);
});

it.each([
  { points: 30, base: -1, filled: 1 / 2 },
  { points: 50, base: 0, filled: 5 / 6 },
  { points: 60, base: 1, filled: 1 },
])('fills from chest $base with $points points', ({ points, base, filled }) => {
  expect(fillFromChest([20, 40, 60], points, base)).toBeCloseTo(filled);
});

it('finds the first tier that holds a rank, and none for who is not listed', () => {
  const tiers: RankRange[] = [
    [1, 1],
    [0, 10],
  ];
  // Rank 1 fits both tiers and takes the first. Rank 0 gets none, although the second range starts
  // at 0.
  const texts = [1, 10, 11, 0].map(rank => tierOf(tiers, rank, tier => tier)).map(tier => tier && tierText(tier));
  expect(texts).toEqual(['1', '0-10', undefined, undefined]);
});
