import { localStorage } from '#engine/host/localStorage';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';

const INDEX = 'storageKeyFileName';

/**
 * Stores values on the device and caches them in memory. The accessors ending in `WithUID` keep one value for each player. Keys must not
 * contain a comma, which separates them in the stored index.
 */
export class StorageManager extends SingletonComponent<StorageManager>('pn.StorageManager') {
  private readonly values = new Map<string, string>();
  private keySet = new Set<string>();
  private isIndexStored = false;
  private uid = '';

  override onInit(): void {
    const index = localStorage.getItem(INDEX);
    if (!index) return;
    this.keySet = new Set(index.split(','));
    for (const key of this.keySet) {
      const value = localStorage.getItem(key);
      if (value === null) this.logger.warn(`No value found for key: ${key}`);
      else this.values.set(key, value);
    }
  }

  get(key: string): string | null {
    const cached = this.values.get(key);
    if (cached !== undefined) return cached;
    const value = localStorage.getItem(key);
    if (value) this.values.set(key, value);
    return value;
  }
  set(key: string, text: string): void {
    this.values.set(key, text);
    this.write(key, text);
    if (!this.isIndexStored || this.keySet.size !== this.values.size || !this.keySet.has(key)) this.writeIndex();
  }

  /** Parses the stored text as a whole number; null if nothing is stored. */
  getNumber(key: string): number | null {
    const text = this.get(key);
    return text ? Number.parseInt(text, 10) : null;
  }
  setNumber(key: string, n: number): void {
    this.set(key, String(n));
  }

  getBoolean(key: string): boolean {
    return this.get(key) === 'true';
  }
  setBoolean(key: string, b: boolean): void {
    this.set(key, String(b));
  }

  remove(key: string): void {
    if (!this.values.has(key)) return;
    try {
      localStorage.removeItem(key);
    } catch (e) {
      this.logger.error(`Error removing key ${key}: ${(e as Error).message}`);
    }
    this.values.delete(key);
    this.writeIndex();
  }

  /** Sets the player's role id, which the accessors ending in `WithUID` append to the key. */
  setUID(uid: string | number): void {
    if (uid) this.uid = String(uid);
  }
  getWithUID(key: string): string | null {
    return this.get(key + this.uid);
  }
  setWithUID(key: string, text: string): void {
    this.set(key + this.uid, text);
  }
  getNumberWithUID(key: string): number | null {
    return this.getNumber(key + this.uid);
  }
  setNumberWithUID(key: string, n: number): void {
    this.setNumber(key + this.uid, n);
  }
  getBooleanWithUID(key: string): boolean {
    return this.getBoolean(key + this.uid);
  }
  setBooleanWithUID(key: string, b: boolean): void {
    this.setBoolean(key + this.uid, b);
  }
  removeWithUID(key: string): void {
    this.remove(key + this.uid);
  }

  getKeys(): Set<string> {
    return this.keySet;
  }

  private writeIndex(): void {
    this.keySet = new Set(this.values.keys());
    this.isIndexStored = this.write(INDEX, [...this.keySet].join(','));
  }
  /** Writes a value. If the device's storage is full, the value is lost at the next start; the game goes on. */
  private write(key: string, text: string): boolean {
    try {
      localStorage.setItem(key, text);
      return true;
    } catch (e) {
      this.logger.error(`Error writing key ${key}: ${(e as Error).message}`);
      return false;
    }
  }
}
nameClass('pn.StorageManager', StorageManager);
