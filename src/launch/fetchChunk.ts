import { waitSeconds } from '#framework/util/waits';

/** Seconds to wait before each retry. */
const retryDelays = [0.3, 1, 3];

/** Loads a part of the client by `import()`. Retries after a failure, and rejects if the last try fails, too. */
export async function fetchChunk<T>(load: () => Promise<T>): Promise<T> {
  for (const pause of retryDelays) {
    try {
      return await load();
    } catch {
      await waitSeconds(pause);
    }
  }
  return load();
}

/** Loads a part that the game can't run without. Retries until it succeeds. */
export async function fetchNeeded<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await fetchChunk(load);
    } catch (error) {
      console.warn(error);
      await waitSeconds(retryDelays.at(-1)!);
    }
  }
}
