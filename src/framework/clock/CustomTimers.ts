declare global {
  /** Clears all time-outs and intervals of the process. */
  var clearAllTimeoutsAndIntervals: (() => void) | undefined;
}

type Handle = ReturnType<typeof globalThis.setTimeout>;
type Callback = (...args: unknown[]) => void;

/** The longest delay that hosts support, in milliseconds. Longer ones fire at once. */
const longestDelay = 2 ** 31 - 1;
const clampDelay = (delay?: number): number | undefined => (delay === undefined ? delay : Math.min(delay, longestDelay));

/** Replaces the host's timer functions by ones that record every running timer. Runs once, when this file is loaded. */
function watchTimers(): void {
  // Stored in variables, since browsers refuse these functions as methods of any object but the window.
  const hostSetTimeout = globalThis.setTimeout as (callback: Callback, delay?: number) => Handle;
  const hostSetInterval = globalThis.setInterval as (callback: Callback, delay?: number, ...args: unknown[]) => Handle;
  const { clearTimeout: hostClearTimeout, clearInterval: hostClearInterval } = globalThis;
  const timeouts = new Set<Handle | undefined>();
  const intervals = new Set<Handle | undefined>();

  const watched = {
    setTimeout(callback: Callback, delay?: number, ...args: unknown[]): Handle {
      const handle = hostSetTimeout(() => {
        timeouts.delete(handle);
        callback(...args);
      }, clampDelay(delay));
      timeouts.add(handle);
      return handle;
    },
    setInterval(callback: Callback, delay?: number, ...args: unknown[]): Handle {
      const handle = hostSetInterval(callback, clampDelay(delay), ...args);
      intervals.add(handle);
      return handle;
    },
    clearTimeout(handle?: Handle): void {
      timeouts.delete(handle);
      hostClearTimeout(handle);
    },
    clearInterval(handle?: Handle): void {
      intervals.delete(handle);
      hostClearInterval(handle);
    },
  };
  Object.assign(globalThis, watched);

  globalThis.clearAllTimeoutsAndIntervals = () => {
    const message = `Cleared ${timeouts.size} timeouts and ${intervals.size} intervals.`;
    for (const handle of timeouts) hostClearTimeout(handle);
    for (const handle of intervals) hostClearInterval(handle);
    timeouts.clear();
    intervals.clear();
    console.log(message);
  };
}

export {};

if (!globalThis.clearAllTimeoutsAndIntervals) watchTimers();
