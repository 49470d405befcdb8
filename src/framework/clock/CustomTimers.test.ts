/*
 * Loads the timer wrappers over fake timers, then checks which callbacks run before and after
 * everything is cleared.
 */
import { expect, it, vi } from 'vitest';

it('ends all plain timers of the process that still run', async () => {
  vi.useFakeTimers();
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const called: string[] = [];
  // Throws when called as a method, as browsers' timer functions do.
  const { setTimeout: host } = globalThis;
  vi.stubGlobal('setTimeout', function (this: unknown, ...args: Parameters<typeof host>) {
    if (this !== undefined && this !== globalThis) throw new TypeError('Illegal invocation');
    return host(...args);
  });
  // Imported only now, because the module captures the host's functions when it loads.
  await import('./CustomTimers');
  setTimeout((name: string) => called.push(name), 10, 'early');
  setTimeout(() => called.push('late'), 100);
  clearTimeout(setTimeout(() => called.push('cleared'), 10));
  // Unless capped at the longest supported delay, this would fire at once.
  setTimeout(() => called.push('never'), Number.MAX_SAFE_INTEGER);
  setInterval(() => called.push('again'), 20);
  vi.advanceTimersByTime(30);
  globalThis.clearAllTimeoutsAndIntervals?.();
  vi.advanceTimersByTime(1000);
  expect(called).toEqual(['early', 'again']);
  // The timers for 'late' and 'never' remain; fired and cleared ones are no longer counted.
  expect(log).toHaveBeenCalledWith('Cleared 2 timeouts and 1 intervals.');
  vi.useRealTimers();
});
