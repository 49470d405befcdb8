/** Strings by key. Where the host can, they outlast the session; otherwise they are kept in memory. */
export interface LocalStorage {
  getItem(key: string): string | null;
  setItem(key: string, text: string): void;
  removeItem(key: string): void;
  clear(): void;
  keys(): string[];
}

export class MemoryStorage implements LocalStorage {
  private readonly items = new Map<string, string>();

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }
  setItem(key: string, text: string): void {
    this.items.set(key, text);
  }
  removeItem(key: string): void {
    this.items.delete(key);
  }
  clear(): void {
    this.items.clear();
  }
  keys(): string[] {
    return [...this.items.keys()];
  }
}

class PageStorage implements LocalStorage {
  private readonly storage: Storage;

  constructor(storage: Storage) {
    this.storage = storage;
  }

  getItem(key: string): string | null {
    return this.storage.getItem(key);
  }
  setItem(key: string, text: string): void {
    this.storage.setItem(key, text);
  }
  removeItem(key: string): void {
    this.storage.removeItem(key);
  }
  clear(): void {
    this.storage.clear();
  }
  keys(): string[] {
    return Object.keys(this.storage);
  }
}

function open(): LocalStorage {
  // If the browser blocks storage, `window.localStorage` throws. If its data is damaged, each call does.
  try {
    if (typeof window !== 'undefined' && window.localStorage) {
      window.localStorage.getItem('');
      return new PageStorage(window.localStorage);
    }
  } catch {}
  return new MemoryStorage();
}

export let localStorage: LocalStorage = open();
export function useLocalStorage(storage: LocalStorage): void {
  localStorage = storage;
}
