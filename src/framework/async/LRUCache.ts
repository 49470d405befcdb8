/** Keeps so many values; the one that was used longest ago makes room. */
export class LRUCache<K, V> {
  private readonly capacity: number;
  /** A map keeps the order of insertion: the first key is the next to go. */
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
