import { waitSeconds } from '#framework/util/waits';

/** Seconds before each further try. */
const pauses = [0.3, 1, 3];

/** Loads a part of the client by `import()`. One that gets lost on a player's network is asked for again. */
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

/** Loads something that the player can do nothing without. It is asked for until it comes. */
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
