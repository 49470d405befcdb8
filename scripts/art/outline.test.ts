/*
 * Checks that path rounding keeps points near their absolute places and writes compact relative
 * commands.
 */
import { expect, it } from 'vitest';
import { wholeNumbers } from './outline';

it('rounds each point where it lies, so that errors do not add up', () => {
  // Rounding each 0.4 by itself would give 0 a hundred times, and both sums would be 0 instead of
  // 40.
  const steps = 'l.4 .4'.repeat(100);
  const ends = [...wholeNumbers(`m0 0${steps}`).matchAll(/-?\d+/g)].map(Number);
  const sum = (from: number) => ends.filter((_, i) => i % 2 === from).reduce((a, b) => a + b, 0);
  expect([sum(0), sum(1)]).toEqual([40, 40]);
});

it.each([
  ['M10 10H20V30L10.4 29.6z', 'm10 10h10v20l-10 0z'],
  ['m1 1 2 2 3-3', 'm1 1l2 2 3-3'],
  ['M5 5C6 6 7 7 8.6 8.6S10 10 12 12', 'm5 5c1 1 2 2 4 4s1 1 3 3'],
  ['M1 1zm2 2h1', 'm1 1zm2 2h1'],
])('%s', (path, expected) => {
  expect(wholeNumbers(path)).toBe(expected);
});
