/*
 * Keeps a count per pop-up type in the player's storage, with the date inside the value, so that a
 * count from another day lapses without a reset.
 */
import { GameTime } from '#framework/clock/GameTime';
import { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';

// Counts how often each kind of pop-up was shown today. Stored as "Tue Aug 27 2024|2".

const keyOf = (type: number): string => `${StorageKey.AUTO_POPUP_DAILY_COUNT}${type}`;
const today = (): string => new Date(GameTime.getGameTimeMS()).toDateString();

export function getDailyCount(type: number): number {
  const parts = StorageManager.Instance.getWithUID(keyOf(type))?.split('|') ?? [];
  // A missing or malformed value counts as 0, and `|| 0` turns NaN into 0.
  return parts.length === 2 && parts[0] === today() ? Number.parseInt(parts[1], 10) || 0 : 0;
}
export function setDailyCount(type: number, count: number): void {
  StorageManager.Instance.setWithUID(keyOf(type), `${today()}|${count}`);
}
