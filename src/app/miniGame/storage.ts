import type { LocalStorage } from '#engine/host/localStorage';
import { host } from './host';

/** The host's storage. It returns an empty text for a missing key, so the known keys are remembered. */
export class StorageOfHost implements LocalStorage {
  private readonly known = new Set(host.getStorageInfoSync().keys);

  getItem(key: string): string | null {
    return this.known.has(key) ? String(host.getStorageSync(key)) : null;
  }
  setItem(key: string, text: string): void {
    host.setStorageSync(key, text);
    this.known.add(key);
  }
  removeItem(key: string): void {
    host.removeStorageSync(key);
    this.known.delete(key);
  }
  clear(): void {
    for (const key of this.known) this.removeItem(key);
  }
  keys(): string[] {
    return [...this.known];
  }
}
