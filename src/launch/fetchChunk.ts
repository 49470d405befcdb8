import { waitSeconds } from '#framework/util/waits';

/** Seconds before the next try. */
const pauses = [0.3, 1, 3];

/** For `import()`: a part of the client that gets lost on a player's network is asked for again. */
export async function fetchChunk<T>(load: () => Promise<T>): Promise<T> {
  for (const pause of pauses) {
    try {
      return await load();
    } catch {
      await waitSeconds(pause);
    }
  }
  return load();
}

/** For what the player can do nothing without: it is asked for until it comes. */
export async function fetchNeeded<T>(load: () => Promise<T>): Promise<T> {
  for (;;) {
    try {
      return await fetchChunk(load);
    } catch (error) {
      console.warn(error);
      await waitSeconds(pauses.at(-1)!);
    }
  }
}
