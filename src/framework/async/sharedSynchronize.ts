const running = new Map<unknown, Promise<unknown>>();

/** Runs `func` only once at a time for each key. Callers that come meanwhile get the result of that run. */
export function sharedSynchronize<T>(key: unknown, func: () => Promise<T>): Promise<T> {
  const known = running.get(key) as Promise<T> | undefined;
  if (known) return known;
  const run = func().finally(() => running.delete(key));
  running.set(key, run);
  return run;
}
