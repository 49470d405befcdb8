/*
 * Checks that a pool manager fills its pools over time and creates objects when one is empty.
 * `made` counts the bullets constructed and gives each its serial number.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { BasePoolMgr } from './BasePoolMgr';

let made = 0;
class Bullet {
  serial = made++;
}
class Spark {}
class BattlePool extends BasePoolMgr<BattlePool>() {
  constructor() {
    super();
    this.addPool(Bullet, 3);
  }
}
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('makes objects in advance, a few at a time, and more when they run out', () => {
  const pools = BattlePool.Instance;
  pools.initPool();
  // One object is made every 5 ms, so two after 10 ms.
  vi.advanceTimersByTime(10);
  expect(made).toBe(2);
  vi.advanceTimersByTime(1000);
  expect(made).toBe(3);

  // Objects leave in the order of creation; the fourth call finds the pool empty and makes a new
  // one.
  const taken = Array.from({ length: 4 }, () => pools._getObject(Bullet)!.serial);
  expect(taken).toEqual([0, 1, 2, 3]);
  const returned = new Bullet();
  pools._putObject(Bullet, returned);
  expect(pools._getObject(Bullet)).toBe(returned);

  // Spark was never added, so the returned object is dropped.
  pools._putObject(Spark, new Spark());
  expect(pools._getObject(Spark)).toBeUndefined();
});
