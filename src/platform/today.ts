import type { StorageKey } from '#framework/lists/StorageKey';
import { StorageManager } from '#framework/storage/StorageManager';
import { Utility } from '#framework/util/Utility';

/** The device's current day, as "2024-08-23". Used to mark what happens once a day. */
export const today = (): string => Utility.formatTime(Date.now(), 'YYYY-MM-DD');

/** Sets the mark to today. Returns true if it was set already. */
export function markToday(mark: StorageKey): boolean {
  const day = today();
  if (StorageManager.Instance.getWithUID(mark) === day) return true;
  StorageManager.Instance.setWithUID(mark, day);
  return false;
}
