/*
 * Checks how the release limit follows texture use. `use` fakes the measured megabytes, and
 * `threshold` reads the limit from the end of the last logged line. The limit and the time of the
 * last release stay in the module between tests.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { nullBackend, useBackend } from '#engine/backend';
import { MemoryUtility } from './MemoryUtility';

const release = vi.fn();
const use = (mb: number): void => useBackend({ ...nullBackend, textureBytes: mb * 1048576 });
const lines: unknown[][] = [];
const threshold = (): unknown => lines.at(-1)?.at(-1);

beforeEach(() => {
  vi.useFakeTimers({ now: Date.now() });
  vi.spyOn(console, 'info').mockImplementation((...line) => void lines.push(line));
});
afterEach(() => {
  useBackend(nullBackend);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// Use plus 15 MB, but at least 50: 30 gives 50, 40 gives 55.
it.each([
  [30, 50],
  [40, 55],
  [60, 75],
])('with %i MB in use the limit is %i MB', (mb, limit) => {
  expect(MemoryUtility.checkMemorySize(mb)).toBe(mb);
  expect(threshold()).toBe(limit);
});

it('releases above the limit, not more than once in 20 s unless forced, and follows the use', () => {
  MemoryUtility.pushReleaseFunc(release);
  MemoryUtility.checkMemorySize(30);
  use(80);
  expect(MemoryUtility.tryReleaseMemory()).toBe(true);
  vi.advanceTimersByTime(3000);
  expect(MemoryUtility.tryReleaseMemory()).toBe(false);
  expect(MemoryUtility.tryReleaseMemory(true)).toBe(true);
  expect(release).toHaveBeenCalledTimes(2);
  // Reaches the second release's timer, which sets 80 + 15 = 95.
  vi.advanceTimersByTime(5000);
  expect(threshold()).toBe(95);

  // 30 + 15 is below 95, so the limit drops to its minimum without a release.
  use(30);
  expect(MemoryUtility.tryReleaseMemory()).toBe(false);
  expect(threshold()).toBe(50);
});
