const running = new Map<unknown, Promise<unknown>>();

/** Runs `func`, unless a run with the same key is in progress: then returns the promise of that run. */
export function sharedSynchronize<T>(key: unknown, func: () => Promise<T>): Promise<T> {
  const known = running.get(key) as Promise<T> | undefined;
  if (known) return known;
  const run = func().finally(() => running.delete(key));
  running.set(key, run);
  return run;
}
