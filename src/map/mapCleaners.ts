/** Releases data that the battle keeps for a map. The functions are called at different times while the map is unloaded. */
export interface MapCleaner {
  /** Called when all units have been released. Returns remaining effects to their pools. */
  effects?(): void;
  /** Called when the map's data has been cleared. Releases labels and animation assets. */
  caches?(): void;
  /** Called before the view is destroyed. Detaches pooled nodes, so that they aren't destroyed as well. */
  nodes?(): void;
}

const cleaners: MapCleaner[] = [];

/** Registers a cleaner permanently. Call it when the file that owns the data loads. */
export function addMapCleaner(cleaner: MapCleaner): void {
  cleaners.push(cleaner);
}

export function cleanMap(step: keyof MapCleaner): void {
  for (const cleaner of cleaners) cleaner[step]?.();
}
