import type { LocalStorage } from '#engine/host/localStorage';
import { host } from './host';

/** The host's storage. The host returns an empty text for missing keys, so this class keeps a list of the existing ones. */
export class HostStorage implements LocalStorage {
  private readonly existingKeys = new Set(host.getStorageInfoSync().keys);

  getItem(key: string): string | null {
    return this.existingKeys.has(key) ? String(host.getStorageSync(key)) : null;
  }
  setItem(key: string, text: string): void {
    host.setStorageSync(key, text);
    this.existingKeys.add(key);
  }
  removeItem(key: string): void {
    host.removeStorageSync(key);
    this.existingKeys.delete(key);
  }
  clear(): void {
    for (const key of this.existingKeys) this.removeItem(key);
  }
  keys(): string[] {
    return [...this.existingKeys];
  }
}
