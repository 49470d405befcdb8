import type { Tween } from '#engine/animation/tween';

export function waitSeconds(seconds: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, seconds * 1000));
}

/** Checks `predicate` every `intervalMs` until it returns true. Rejects after `timeoutMs`; 0 waits without limit. */
export function waitUntil(predicate: () => boolean, timeoutMs = 0, intervalMs = 1): Promise<void> {
  return new Promise((resolve, reject) => {
    const polling = setInterval(() => {
      if (!predicate()) return;
      clearInterval(polling);
      clearTimeout(timeout);
      resolve();
    }, intervalMs);
    const timeout =
      timeoutMs > 0
        ? setTimeout(() => {
            clearInterval(polling);
            reject({ code: 'TIMEOUT', message: 'timeout' });
          }, timeoutMs)
        : undefined;
  });
}

/** Starts the tween and waits until it completes. */
export function waitTweenComplete<T extends object>(tween: Tween<T>): Promise<void> {
  return new Promise(resolve => {
    tween.call(() => resolve()).start();
  });
}

/** Creates a promise and a callback that resolves it. The value is the callback's argument, or a list if there are several. */
export function waitCallback<R = unknown>(): [promise: Promise<R>, callback: (...args: unknown[]) => void] {
  let resolve!: (result: R) => void;
  const promise = new Promise<R>(r => (resolve = r));
  return [promise, (...args) => resolve((args.length > 1 ? args : args[0]) as R)];
}
