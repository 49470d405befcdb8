/*
 * Checks the small helpers for promises, callbacks and collections, mostly at their edges: falsy
 * values, repeated calls, and changes made during a loop. Fake timers are installed before each
 * test and removed after it, so delayed work finishes only when a test advances the clock. Tests
 * that need a delay get it from `later`.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Node } from '#engine/node';
import { BaseData, BaseDataProperty } from '../base/BaseData';
import { AutoRetryInvoker } from './AutoRetryInvoker';
import { CANCELLED, CancelablePromise, FULFILLED } from './CancelablePromise';
import { concatIn, contains, difference, remove, shuffle } from './collections';
import { Feature } from './Feature';
import { Handle } from './Handle';
import { IteratorItem } from './IteratorItem';
import { LRUCache } from './LRUCache';
import { NodeUtils } from './NodeUtils';
import { OrderedMap } from './OrderedMap';
import { PNDeque } from './PNDeque';
import { sharedSynchronize } from './sharedSynchronize';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
/**
 * `setTimeout` hands its third argument to `resolve`, so the promise yields `value`.
 */
const later = <T>(value: T, ms: number): Promise<T> => new Promise(resolve => setTimeout(resolve, ms, value));

it('lists: falsy values are neither contained nor removed', () => {
  const list = [3, 0, 3, 1, 3];
  // The calls run from left to right on the same list: 0 is falsy and stays, the three 3s go, and
  // 7 isn't there.
  expect([remove(list, 0), remove(list, 3), remove(list, 7)]).toEqual([0, 3, 0]);
  expect(list).toEqual([0, 1]);
  expect([contains([null], null), contains([0], 0)]).toEqual([false, true]);
  expect(difference([1, 2, 3, 2], [2])).toEqual([1, 3]);
  expect(concatIn(list, [5], [6, 7])).toBe(list);
  expect(list).toEqual([0, 1, 5, 6, 7]);
});

describe('a cancelable promise', () => {
  // The columns are title, time limit, duration of the load, whether to cancel at once, values
  // received and final status. A limit of 0 sets no timer.
  it.each([
    ['completes', 0, 200, false, ['icon'], FULFILLED],
    ['was cancelled before', 0, 200, true, [], CANCELLED],
    ['took too long', 100, 200, false, [], CANCELLED],
    ['was in time', 300, 200, false, ['icon'], FULFILLED],
  ])('%s', async (_, timeOut, takes, cancelled, expected, status) => {
    const completed: string[] = [];
    const promise = new CancelablePromise(later('icon', takes), icon => completed.push(icon), timeOut);
    if (cancelled) promise.cancel();
    // Runs past the 300 ms limit of the last row too. Its status stays fulfilled because settling
    // at 200 ms clears the timer; `cancel` would overwrite the status even then.
    await vi.advanceTimersByTimeAsync(1000);
    expect(completed).toEqual(expected);
    expect(promise.promiseStatus).toBe(status);
  });
});

describe('a handle', () => {
  it('asks until one answers, and everybody once', () => {
    const handle = new Handle();
    const asked: string[] = [];
    const answer = (name: string, value: unknown) => () => {
      asked.push(name);
      return value;
    };
    const second = answer('second', 7);
    handle.addCallBack(null, answer('first', undefined));
    handle.addCallBack(null, second);
    handle.addCallBack(null, second);
    handle.addCallBack(null, answer('third', 9));
    // The truthy 7 ends the chain, so 'third' isn't asked.
    expect(handle.excute()).toBe(7);
    expect(asked).toEqual(['first', 'second']);
    handle.needExcute = false;
    expect(handle.excute()).toBeUndefined();
  });

  it('lets callbacks come and go while it asks', () => {
    const handle = new Handle();
    const asked: string[] = [];
    const target = {};
    // Returns nothing, so the chain goes on after it. Removed pairs are merely marked during the
    // run, which keeps the loop's index valid, and the added callback is reached in the same run.
    const leave = (): void => {
      asked.push('leave');
      handle.removeCallBack(target, leave);
      handle.clearAllCallBack('gone');
      handle.addCallBack(target, () => asked.push('late'));
    };
    handle.addCallBack(target, leave);
    handle.addCallBack('gone', () => asked.push('gone'));
    handle.excute();
    handle.excute();
    // The first run skips 'gone' and reaches 'late'; the second finds 'late' alone.
    expect(asked).toEqual(['leave', 'late', 'late']);
  });
});

it('a deque takes and gives at both ends while it grows', () => {
  // Starts with one slot, so that the buffer has to grow several times, also while its content is
  // wrapped round.
  const deque = new PNDeque<number>(1);
  const model: number[] = [];
  for (let i = 0; i < 200; i++) {
    if (i % 3) deque.pushBack(i);
    else deque.pushFront(i);
    if (i % 3) model.push(i);
    else model.unshift(i);
    // For i = 0 both pops happen after a single push, so the second one meets an empty deque and
    // must give undefined, as the array does.
    if (i % 5 === 0) expect(deque.popFront()).toBe(model.shift());
    if (i % 7 === 0) expect(deque.popBack()).toBe(model.pop());
    expect([deque.size(), deque.front(), deque.back()]).toEqual([model.length, model[0], model.at(-1)]);
  }
  deque.clear();
  expect([deque.popFront(), deque.popBack(), deque.isEmpty()]).toEqual([undefined, undefined, true]);
});

it('a feature settles once', async () => {
  const feature = new Feature<number>();
  feature.reject('broken');
  // Comes too late: neither the promise nor the fields change after the rejection.
  feature.resolve(1);
  await feature.waitDone();
  await expect(feature.get()).rejects.toBe('broken');
  expect([feature.isDone, feature.isSuccess, feature.error]).toEqual([true, false, 'broken']);
});

it('who asks for work that is under way shares its outcome', async () => {
  const work = vi.fn(() => later('map', 10));
  const both = Promise.all([sharedSynchronize('key', work), sharedSynchronize('key', work)]);
  await vi.advanceTimersByTimeAsync(10);
  expect(await both).toEqual(['map', 'map']);
  expect(work).toHaveBeenCalledOnce();
  // The shared run has ended by now, so the same key starts the work anew.
  sharedSynchronize('key', work);
  expect(work).toHaveBeenCalledTimes(2);
});

it('steps of a sequence report what they yield, and the end', () => {
  const heard: unknown[] = [];
  const item = new IteratorItem(
    (function* () {
      // An empty string is falsy, so this step passes without a report.
      yield '';
      yield 'half';
      return 'whole';
    })(),
  );
  item.onCompleted(value => heard.push(value));
  item.next();
  expect(heard).toEqual([]);
  item.finish();
  expect(heard).toEqual(['half', 'whole']);
});

it('makes the nodes of a path that are missing', () => {
  const root = new Node('root');
  const a = root.add(new Node('a'));
  // A run of separators counts as one, so the path has the parts a, b and c. The existing a is
  // reused, and b and c are created.
  const c = NodeUtils.createNodeByPath(root, 'a//b\\c');
  expect(a.find('b/c')).toBe(c);
  expect(NodeUtils.createNodeByPath(root, 'a/b/c')).toBe(c);
  expect(NodeUtils.createNodeByPath(root, '')).toBe(root);
});

it('a property tells of changes alone', () => {
  const level = new BaseDataProperty(5);
  const data = new BaseData();
  const heard: number[][] = [];
  // Also records `level.Value`, to show that the property already holds the new value when the
  // listener runs.
  const listener = data.addPropertyListener(level, (value, former) => heard.push([value, former, level.Value]));
  // The listener is now registered twice, so the change to 6 is heard twice, while setting 5 again
  // is not heard.
  level.addListener(listener);
  level.Value = 5;
  level.Value = 6;
  // `splice(0)` also empties `heard`, so the count below covers just the change to 7, which the
  // one remaining registration hears.
  expect(heard.splice(0)).toEqual([
    [6, 5, 6],
    [6, 5, 6],
  ]);
  data.removePropertyListener(level, listener);
  level.Value = 7;
  expect(heard).toHaveLength(1);
});

it('a shuffled list is a copy with the same elements', () => {
  const list = Array.from({ length: 40 }, (_, i) => i);
  // Freezing makes any write to the original throw.
  const shuffled = shuffle(Object.freeze(list));
  // Could fail by chance, but only for one of 40! equally likely orders.
  expect(shuffled).not.toEqual(list);
  expect(shuffled.sort((a, b) => a - b)).toEqual(list);
});

it('a cache drops what was used longest ago', () => {
  const cache = new LRUCache<string, number>(2);
  cache.set('a', 0);
  cache.set('b', 1);
  // Makes 'b' the oldest entry, so that adding 'c' drops it instead of 'a'.
  cache.get('a');
  cache.set('c', 2);
  // The 0 stored for 'a' must come back as 0, not as the null of a missing key.
  expect(['a', 'b', 'c'].map(key => cache.get(key))).toEqual([0, null, 2]);
});

it('an ordered map lists a replaced value too, and deletes only the present one', () => {
  const map = new OrderedMap<string, number>();
  map.set('a', 1);
  map.set('b', 2);
  map.set('a', 3);
  // Setting 'a' again appends 3 and leaves 1 in the list.
  expect([map.get('a'), ...map]).toEqual([3, 1, 2, 3]);
  map.delete('a');
  // The key is gone, so this must not take another value off the list.
  map.delete('a');
  expect([map.has('a'), ...map]).toEqual([false, 1, 2]);
});

it('an invoker shares an attempt, tries again after a failure and keeps its success', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  const executor = vi.fn().mockRejectedValueOnce('lost').mockResolvedValue('there');
  const invoker = new AutoRetryInvoker(executor);
  // Both calls come before the first attempt has settled, so they share its rejection.
  const ends = await Promise.allSettled([invoker.result(), invoker.result()]);
  expect(ends.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect([await invoker.result(), await invoker.result(), invoker.isSucceed]).toEqual(['there', 'there', true]);
  // One run for the shared failure and one for the retry, whose success the last `result` reuses.
  expect(executor).toHaveBeenCalledTimes(2);
});
