/** Clears what the battle keeps while a map is shown. Each step runs at its own moment of the map's unloading. */
export interface MapCleaner {
  /** Runs when all units are gone: effects that are still out go back to their pools. */
  effects?(): void;
  /** Runs when the map's records are gone: labels and animation assets may go, too. */
  caches?(): void;
  /** Runs before the view is destroyed, so that pooled nodes don't go with it. */
  nodes?(): void;
}

const cleaners: MapCleaner[] = [];

/** Adds a cleaner for good. The file that holds the cache calls it when it loads. */
export function addMapCleaner(cleaner: MapCleaner): void {
  cleaners.push(cleaner);
}

export function cleanMap(step: keyof MapCleaner): void {
  for (const cleaner of cleaners) cleaner[step]?.();
}
