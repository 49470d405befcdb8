/*
 * Checks `arrangePrizes` and `linesOf` together. Each case gives the rewards' grades and the
 * indexes of those that must be larger than the rest.
 */
import { expect, it } from 'vitest';
import type { BasePropData } from '../records/BasePropData';
import { arrangePrizes, linesOf, NAME_HEIGHT, REWARD_GAP, REWARD_PAD, REWARD_WIDTH } from './prizes';

it.each([
  [[5], [0]],
  [[2, 2, 2], []],
  [[5, 2, 3], [0]],
  [
    [6, 2, 6, 3],
    [0, 2],
  ],
  [[2, 3, 4, 3, 6], [4]],
  [[2, 2, 6, 2, 2, 2], []],
  [[6, 2, 2, 2, 2, 2, 2, 2, 2, 2], []],
  [[6, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2], []],
])('shows the best of %j largest, in lines that fit with their names', (grades, largest) => {
  const prizes = arrangePrizes(grades.map(grade => ({ getQuailty: () => grade }) as unknown as BasePropData));
  const row = prizes.map(({ size }) => size);
  // A single reward has no other to be compared with, so it is measured against the usual limit of
  // 140.
  const usual = grades.length > 1 ? Math.min(...row) : 140;
  expect(row.flatMap((size, i) => (size > usual ? [i] : []))).toEqual(largest);
  // Starts with minus one gap: two sizes of 96 give -10 + 106 + 106 = 202.
  const span = (sizes: readonly number[]) => sizes.reduce((sum, size) => sum + size + REWARD_GAP, -REWARD_GAP);
  const lines = linesOf(prizes).map(line => line.map(({ size }) => size));
  expect(Math.max(...lines.map(span))).toBeLessThanOrEqual(REWARD_WIDTH);
  // Three or more lines scroll, so their height isn't limited.
  if (lines.length < 3) expect(span(lines.map(line => Math.max(...line) + NAME_HEIGHT))).toBeLessThanOrEqual(296 - 2 * REWARD_PAD);
});
