/*
 * Remembers which chest points of each map were used on the current game day, and keeps them in
 * the player's storage. Call load before the other methods, as it replaces what is in memory; add
 * and clear write the whole record back at once.
 */
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { entryOf } from '#map/lists';

const today = (): string => GameTime.getGameTimeDate().toDateString();

/** The points at which chests have appeared today, by map. Stored as "Sun Dec 20 2026|1&chest3&chest7*2&chest1". */
export class UsedChestPoints {
  private readonly byMap = new Map<number, Set<string>>();

  load(): void {
    this.byMap.clear();
    const stored = StorageManager.Instance.getWithUID(StorageKey.USED_CHEST_POINT);
    if (!stored) return;
    const [day, maps] = stored.split('|');
    // A record from another day yields no entries, so the save below deletes it.
    for (const entry of day === today() && maps ? maps.split('*') : []) {
      // For example, "1&chest3&chest7" becomes map 1 with the points chest3 and chest7.
      const [map, ...points] = entry.split('&');
      const mapID = Number.parseInt(map, 10);
      // Skips an ID that is 0 or not a number.
      if (mapID) this.byMap.set(mapID, new Set(points));
    }
    this.save();
  }
  has(mapID: number, point: string): boolean {
    return this.byMap.get(mapID)?.has(point) ?? false;
  }
  add(mapID: number, point: string): void {
    entryOf(this.byMap, mapID, () => new Set()).add(point);
    this.save();
  }
  clear(): void {
    this.byMap.clear();
    this.save();
  }

  private save(): void {
    const entries = [...this.byMap].filter(([, points]) => points.size).map(([mapID, points]) => [mapID, ...points].join('&'));
    if (entries.length) StorageManager.Instance.setWithUID(StorageKey.USED_CHEST_POINT, `${today()}|${entries.join('*')}`);
    else StorageManager.Instance.removeWithUID(StorageKey.USED_CHEST_POINT);
  }
}
