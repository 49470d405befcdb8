/*
 * Runs `settleRun` and `abandon` through six endings on a simulated clock, with doubles for the
 * connection, the popup and the server's answers. Each case starts two calls at once, lets two
 * minutes pass, and then compares the results, the number of attempts and the popup's texts.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { RunSettlement } from './settleRun';

/**
 * The factories of `vi.mock` are hoisted above the imports, so the doubles that they use must be
 * hoisted too.
 */
const doubles = vi.hoisted(() => ({ isOpen: vi.fn(), popup: vi.fn() }));
vi.mock('#ui/views/GameUIManager', () => ({ GameUIManager: { Instance: { isViewShowing: () => false } } }));
vi.mock('#net/NetworkManager', () => ({ NetworkManager: { Instance: { isOpen: doubles.isOpen } } }));
vi.mock('#ui/views/GameViewCtrl', () => ({ GameViewCtrl: { Instance: { showNetworkConfirmPopup: doubles.popup } } }));
vi.mock('#platform/hosts/PlatformUtility', () => ({ PlatformUtility: {} }));
Object.assign(languages, { common_net_error: 'failed', common_net_error_disconnect: 'cut off' });
afterEach(() => vi.useRealTimers());

// `takes`, `opensAt` and `leftAt` are in seconds.
it.each([
  { name: 'an answer at once', answers: [true], opensAt: 0, attempts: 1, settled: true },
  { name: 'a second attempt', answers: [false, true], opensAt: 0, attempts: 2, settled: true },
  { name: 'two failures', answers: [false, false], opensAt: 0, attempts: 2, popup: 'failed' },
  { name: 'a line that is long away', answers: [true], takes: 70, opensAt: 63, attempts: 1, settled: true, popup: 'cut off' },
  { name: 'leaving during the first wait', answers: [], opensAt: 0, leftAt: 1, attempts: 0 },
  { name: 'leaving while the report waits', answers: [false], takes: 30, opensAt: 30, leftAt: 10, attempts: 1 },
])('ends a run after $name', async ({ answers, takes = 0, opensAt, leftAt, attempts, settled = false, popup }) => {
  // Time starts at 0, so `opensAt` can be compared with `Date.now()`. In the long outage the
  // report begins after the wait of 2 seconds, and the 60th check without a connection comes at 62
  // seconds, one before the line opens at 63.
  vi.useFakeTimers({ now: 0 });
  doubles.popup.mockClear();
  doubles.isOpen.mockImplementation(() => Date.now() >= opensAt * 1000);
  const run = new RunSettlement();
  const end = { wait: 2, takeStatistics: vi.fn(), attempt: vi.fn(async () => waitSeconds(takes).then(() => answers.shift()!)), leave() {} };
  const results = Promise.all([run.settleRun(end), run.settleRun(end)]);
  if (leftAt) setTimeout(() => run.abandon(), leftAt * 1000);
  // The results can't be awaited before this, since the waits end only when the clock moves. The
  // longest case ends at 72 seconds: 2 for the wait and 70 for the answer.
  await vi.advanceTimersByTimeAsync(120_000);

  // The second call has no effect while the first one runs.
  expect(await results).toEqual([settled, false]);
  expect(end.attempt).toHaveBeenCalledTimes(attempts);
  expect(end.takeStatistics).toHaveBeenCalledTimes(Math.min(1, attempts));
  expect(doubles.popup.mock.calls.map(([options]) => options.content)).toEqual(popup ? [popup] : []);
});
