/*
 * Pins the arithmetic of prices: discounts in whole numbers, fees for each started period, and a
 * last list entry that also serves for everything after it.
 */
import { expect, it } from 'vitest';
import { costAt, discounted, refreshPrice, tenths } from '#heroes/recruit/model/prices';

it('takes a discount off in whole numbers', () => {
  // 99 at 0.5 is 49.5 and must come out as 49, so fractions are dropped.
  expect([discounted(90, 0.7), discounted(99, 0.5), tenths(0.7), tenths(0.85)]).toEqual([63, 49, 7, 8.5]);
});

it('charges gems for each started five minutes', () => {
  expect([-5, 0, 1, 300, 301].map(seconds => refreshPrice(seconds, 10))).toEqual([0, 0, 10, 10, 20]);
});

it('keeps to the last price when the list ends', () => {
  expect([0, 1, 2].map(recruited => costAt(['first', 'later'], recruited))).toEqual(['first', 'later', 'later']);
});
