/** A map that also lists its values in the order in which they were set. */
export class OrderedMap<K, V> implements Iterable<V> {
  private readonly list: V[] = [];
  private readonly byKey = new Map<K, V>();

  [Symbol.iterator](): Iterator<V> {
    return this.list.values();
  }

  get(key: K): V | undefined {
    return this.byKey.get(key);
  }
  has(key: K): boolean {
    return this.byKey.has(key);
  }
  /** Stores a value and appends it to the list. A former value of the key stays in the list. */
  set(key: K, value: V): void {
    this.byKey.set(key, value);
    this.list.push(value);
  }
  delete(key: K): void {
    if (!this.byKey.has(key)) return;
    this.list.splice(this.list.indexOf(this.byKey.get(key)!), 1);
    this.byKey.delete(key);
  }
}
