/*
 * Checks how often lost parts are requested again and when the page is loaded anew. Fake timers
 * replace the real waits, so each test starts a load and then moves the clock before it looks at
 * the outcome.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { fetchChunk, fetchNeeded } from './fetchChunk';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it.each([
  ['is asked for again', 3, 'here'],
  ['fails in the end', 4, 'lost'],
])('a part that gets lost %s', async (_, losses, outcome) => {
  vi.useFakeTimers();
  const load = vi.fn(async () => {
    // The mock counts a call before it runs this body, so with 3 losses calls 1 to 3 throw and
    // call 4 succeeds.
    if (load.mock.calls.length <= losses) throw 'lost';
    return 'here';
  });
  const part = fetchChunk(load).catch(error => error);
  await vi.advanceTimersByTimeAsync(10_000);
  expect([await part, load.mock.calls.length]).toEqual([outcome, 4]);
});

it('asks for what is needed until it comes', async () => {
  vi.useFakeTimers();
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const load = vi.fn(async () => {
    if (load.mock.calls.length < 20) throw 'lost';
    return 'here';
  });
  const part = fetchNeeded(load);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await part).toBe('here');
  expect(warn).toHaveBeenCalledWith('lost');
});

it('loads the page anew for a lost part, but only if the player waits for it', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // This promise never settles, like a page that is going away, so `fetchNeeded` stays in its
  // await and can't call `loadAnew` twice.
  const loadAnew = vi.fn(() => new Promise<void>(() => {}));
  vi.stubGlobal('loadAnew', loadAnew);
  let isNeeded = false;
  void fetchNeeded(
    () => Promise.reject('lost'),
    () => isNeeded,
  );
  await vi.advanceTimersByTimeAsync(60_000);
  expect(loadAnew).not.toHaveBeenCalled();
  isNeeded = true;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(loadAnew).toHaveBeenCalledOnce();
});
