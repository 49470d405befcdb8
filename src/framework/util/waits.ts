import type { Tween } from '#engine/animation/tween';

export function waitSeconds(seconds: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, seconds * 1000));
}

/** Asks for the first time after one interval. Without a time-out it waits for ever; with one it may reject. */
export function waitUntil(predicate: () => boolean, timeoutMs = 0, intervalMs = 1): Promise<void> {
  return new Promise((resolve, reject) => {
    const asking = setInterval(() => {
      if (!predicate()) return;
      clearInterval(asking);
      clearTimeout(ending);
      resolve();
    }, intervalMs);
    const ending =
      timeoutMs > 0
        ? setTimeout(() => {
            clearInterval(asking);
            reject({ code: 'TIMEOUT', message: 'timeout' });
          }, timeoutMs)
        : undefined;
  });
}

/** Starts the tween and waits for its end. */
export function waitTweenComplete<T extends object>(tween: Tween<T>): Promise<void> {
  return new Promise(resolve => {
    tween.call(() => resolve()).start();
  });
}

/** For operations that take a callback: the promise gives what the callback is called with, as a list when that is more than one thing. */
export function waitCallback<R = unknown>(): [promise: Promise<R>, callback: (...args: unknown[]) => void] {
  let resolve!: (result: R) => void;
  const promise = new Promise<R>(r => (resolve = r));
  return [promise, (...args) => resolve((args.length > 1 ? args : args[0]) as R)];
}
