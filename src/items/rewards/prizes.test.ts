import { expect, it } from 'vitest';
import type { BasePropData } from '../records/BasePropData';
import { arrangePrizes, REWARD_GAP, REWARD_WIDTH } from './prizes';

it.each([
  [[5], [0]],
  [[2, 2, 2], []],
  [[5, 2, 3], [0]],
  [
    [6, 2, 6, 3],
    [0, 2],
  ],
  [[2, 3, 4, 3, 6], [4]],
  [[2, 2, 6, 2, 2, 2], [0]],
  [[5, 5, 5, 2, 2, 2], []],
  [[6, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2], []],
])('shows the best of %j largest, in a row that fits', (grades, largest) => {
  const row = arrangePrizes(grades.map(grade => ({ getQuailty: () => grade }) as unknown as BasePropData)).map(({ size }) => size);
  const usual = grades.length > 1 ? Math.min(...row) : 140;
  expect(row.flatMap((size, i) => (size > usual ? [i] : []))).toEqual(largest);
  if (row.length < 6) expect(row.reduce((sum, size) => sum + size + REWARD_GAP, -REWARD_GAP)).toBeLessThanOrEqual(REWARD_WIDTH);
});
