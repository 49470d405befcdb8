import { localStorage } from '#engine/host/localStorage';
import { nameClass } from '../base/classNames';
import { SingletonComponent } from '../base/SingletonComponent';

const INDEX = 'storageKeyFileName';

/**
 * Values that survive the session. They are read from memory after the first time. The accessors ending in `WithUID` keep one value for
 * each player. Keys must not contain a comma, since the stored index joins them by it.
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
    const known = this.values.get(key);
    if (known !== undefined) return known;
    const value = localStorage.getItem(key);
    if (value) this.values.set(key, value);
    return value;
  }
  set(key: string, text: string): void {
    this.values.set(key, text);
    this.write(key, text);
    if (!this.isIndexStored || this.keySet.size !== this.values.size || !this.keySet.has(key)) this.writeIndex();
  }

  /** The whole number with which the text begins, or null when there is no text. */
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

  /** Sets the player whose values are meant from now on. The role id is known at login. */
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
  /** Writes a value. A full device loses it at the next start, which is no reason to stop the game now. */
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
