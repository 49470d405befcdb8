/*
 * Checks with tables of cases how a boss's health is split into bars and how a damage is located
 * in them.
 */
import { describe, expect, it } from 'vitest';
import { barOf, fillOf, percentLeft, splitHealth } from './healthBars';

describe("a boss's health", () => {
  // In the second row, 10 and 20 percent give 100 and 200. The three other bars get 333 each, but
  // the last of them takes the remainder: 1000 - 666 - 300 = 34.
  it.each([
    [1000, 3, '', [333, 333, 334]],
    [1000, 5, '10|20', [333, 333, 34, 100, 200]],
    [1000, 2, '100|', [500, 500]],
    [1000, 5, '10||abc|100|0| +5%', [333, 333, 184, 100, 50]],
    [1001, 3, '20', [500, 301, 200]],
    // No room for a plain bar, a filler below 0, no bars at all.
    [1000, 2, '10|20', [500, 500]],
    [1000, 4, '30|40', [250, 250, 250, 250]],
    [1000, 0, '', [1000]],
  ])('of %i in %i bars with "%s" is split into %j', (total, count, ratio, bars) => {
    expect(splitHealth(total, count, ratio)).toEqual(bars);
  });

  it.each([
    [0, 0, 1, 100],
    [100, 0, 0, 67],
    [250, 2, 0.5, 17],
    [299, 2, 0.01, 1],
    [999, 2, 0, 0],
  ])('after a damage of %i stands in bar %i, which is %f full, at %i percent', (damage, bar, fill, percent) => {
    const bars = [100, 100, 100];
    // The fill is compared loosely because 1 - 99 / 100 isn't exactly 0.01.
    expect([barOf(bars, damage), fillOf(bars, damage), percentLeft(300, damage)]).toEqual([bar, expect.closeTo(fill), percent]);
  });

  it('is whole where the server has named none', () => {
    expect([barOf([], 5), fillOf([], 5), percentLeft(0, 5)]).toEqual([0, 1, 100]);
  });
});
