import { expect, it } from 'vitest';
import type { BasePropData } from '../records/BasePropData';
import { arrangePrizes, REWARD_GAP, REWARD_WIDTH } from './prizes';

const arranged = (grades: readonly number[]) =>
  arrangePrizes(grades.map(grade => ({ getQuailty: () => grade }) as unknown as BasePropData)).map(
    ({ record, size }) => [record.getQuailty(), size] as const,
  );

it.each([
  [[5], [5]],
  [
    [5, 2, 3],
    [2, 5, 3],
  ],
  [
    [2, 2, 2],
    [2, 2, 2],
  ],
  [
    [6, 2, 6, 3],
    [2, 6, 6, 3],
  ],
  [
    [2, 3, 4, 3, 6],
    [2, 3, 6, 4, 3],
  ],
  [
    [6, 2, 2, 2, 2, 2],
    [6, 2, 2, 2, 2, 2],
  ],
])('puts the best of %j in the middle of a row that fits', (grades, order) => {
  const row = arranged(grades);
  expect(row.map(([grade]) => grade)).toEqual(order);
  if (row.length < 6) expect(row.reduce((sum, [, size]) => sum + size + REWARD_GAP, -REWARD_GAP)).toBeLessThanOrEqual(REWARD_WIDTH);
});
