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

declare global {
  /** The page's function that loads it anew. It stands in the page itself, since the first script may be lost, too. */
  var loadAnew: ((isNeeded: () => boolean) => Promise<void>) | undefined;
}

/**
 * Loads a part that the game can't run without. Retries until it succeeds. Most browsers never ask again for a script that was lost, so the
 * page is loaded anew, but only if `isNeeded` says that the player can't go on. Mini-game hosts have no page, and ask again.
 */
export async function fetchNeeded<T>(load: () => Promise<T>, isNeeded = () => true): Promise<T> {
  for (;;) {
    try {
      return await fetchChunk(load);
    } catch (error) {
      console.warn(error);
      if (globalThis.loadAnew && isNeeded()) await globalThis.loadAnew(isNeeded);
      else await waitSeconds(retryDelays.at(-1)!);
    }
  }
}

/** Called when the player has entered the game: a later loss is a new one, for which the page doesn't wait long. */
export function forgetLosses(): void {
  globalThis.history?.replaceState(null, '');
}
