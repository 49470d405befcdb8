/** What the battle keeps for as long as a map is shown. Each step runs at its own moment of the map's unloading. */
export interface MapCleaner {
  /** All units are gone: effects that are still out go back to their pools. */
  effects?(): void;
  /** The map's records are gone: labels and animation assets may go, too. */
  caches?(): void;
  /** The view is about to be destroyed, and pooled nodes must not go with it. */
  nodes?(): void;
}

const cleaners: MapCleaner[] = [];

/** For good: the file that holds the cache calls it when it loads. */
export function addMapCleaner(cleaner: MapCleaner): void {
  cleaners.push(cleaner);
}

export function cleanMap(step: keyof MapCleaner): void {
  for (const cleaner of cleaners) cleaner[step]?.();
}
