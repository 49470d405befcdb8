import type { Tween } from '#engine/animation/tween';

export function waitSeconds(seconds: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, seconds * 1000));
}

/**
 * Waits until the predicate is true. It is asked first after one interval. Without a time-out this may last for ever; with one it may
 * reject.
 */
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

/** A promise for operations that take a callback. It resolves to the callback's argument, or to a list of them when there are several. */
export function waitCallback<R = unknown>(): [promise: Promise<R>, callback: (...args: unknown[]) => void] {
  let resolve!: (result: R) => void;
  const promise = new Promise<R>(r => (resolve = r));
  return [promise, (...args) => resolve((args.length > 1 ? args : args[0]) as R)];
}
