/** A cache of limited size that drops the least recently used value first. */
export class LRUCache<K, V> {
  private readonly capacity: number;
  /** Values in order of use, the oldest first: a map keeps insertion order. */
  private readonly values = new Map<K, V>();

  constructor(capacity: number) {
    this.capacity = capacity;
  }

  get(key: K): V | null {
    if (!this.values.has(key)) return null;
    const value = this.values.get(key)!;
    this.set(key, value);
    return value;
  }
  set(key: K, value: V): void {
    this.values.delete(key);
    this.values.set(key, value);
    if (this.values.size <= this.capacity) return;
    const [oldest] = this.values.keys();
    this.values.delete(oldest);
  }
}
