const running = new Map<unknown, Promise<unknown>>();

/** Does one thing once at a time: who asks for `key` while it runs gets the outcome of that run. */
export function sharedSynchronize<T>(key: unknown, func: () => Promise<T>): Promise<T> {
  const known = running.get(key) as Promise<T> | undefined;
  if (known) return known;
  const run = func().finally(() => running.delete(key));
  running.set(key, run);
  return run;
}
