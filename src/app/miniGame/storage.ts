import type { LocalStorage } from '#engine/host/localStorage';
import { host } from './host';

/**
 * The host's storage. The host returns an empty text for missing keys, so this class keeps a list of the existing ones. What can't be read
 * counts as not stored.
 */
export class HostStorage implements LocalStorage {
  private readonly existingKeys = new Set(attempt(() => host.getStorageInfoSync().keys));

  getItem(key: string): string | null {
    return this.existingKeys.has(key) ? attempt(() => String(host.getStorageSync(key))) : null;
  }
  /** Throws if the storage is full. */
  setItem(key: string, text: string): void {
    host.setStorageSync(key, text);
    this.existingKeys.add(key);
  }
  removeItem(key: string): void {
    this.existingKeys.delete(key);
    attempt(() => host.removeStorageSync(key));
  }
  clear(): void {
    for (const key of this.existingKeys) this.removeItem(key);
  }
  keys(): string[] {
    return [...this.existingKeys];
  }
}

/** Returns null if the host throws, as it does if its storage is damaged. */
function attempt<T>(use: () => T): T | null {
  try {
    return use();
  } catch {
    return null;
  }
}
