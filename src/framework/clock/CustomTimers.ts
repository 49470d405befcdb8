declare global {
  /** Ends every plain time-out and interval of the process. */
  var clearAllTimeoutsAndIntervals: (() => void) | undefined;
}

type Handle = ReturnType<typeof globalThis.setTimeout>;
type Callback = (...args: unknown[]) => void;

/** Keeps count of the host's time-outs and intervals from now on. Loading this file does it, once in a process. */
function watchTimers(): void {
  const host = {
    setTimeout: globalThis.setTimeout as (callback: Callback, delay?: number) => Handle,
    setInterval: globalThis.setInterval as (callback: Callback, delay?: number, ...args: unknown[]) => Handle,
    clearTimeout: globalThis.clearTimeout,
    clearInterval: globalThis.clearInterval,
  };
  const timeouts = new Set<unknown>();
  const intervals = new Set<unknown>();

  const watched = {
    setTimeout(callback: Callback, delay?: number, ...args: unknown[]): Handle {
      const handle = host.setTimeout(() => {
        timeouts.delete(handle);
        callback(...args);
      }, delay);
      timeouts.add(handle);
      return handle;
    },
    setInterval(callback: Callback, delay?: number, ...args: unknown[]): Handle {
      const handle = host.setInterval(callback, delay, ...args);
      intervals.add(handle);
      return handle;
    },
    clearTimeout(handle?: Handle): void {
      timeouts.delete(handle);
      host.clearTimeout(handle);
    },
    clearInterval(handle?: Handle): void {
      intervals.delete(handle);
      host.clearInterval(handle);
    },
  };
  Object.assign(globalThis, watched);

  globalThis.clearAllTimeoutsAndIntervals = () => {
    const counts = `Cleared ${timeouts.size} timeouts and ${intervals.size} intervals.`;
    for (const handle of timeouts) host.clearTimeout(handle as Handle);
    for (const handle of intervals) host.clearInterval(handle as Handle);
    timeouts.clear();
    intervals.clear();
    console.log(counts);
  };
}

export {};

if (!globalThis.clearAllTimeoutsAndIntervals) watchTimers();
