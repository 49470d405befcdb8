/** A list that is walked every frame while entries come and go. It allocates nothing once warm. */
export class UpdateList<T> {
  private items: (T | null)[] = [];
  private readonly places = new Map<T, number>();
  private emptyCount = 0;
  private isIterating = false;

  get size(): number {
    return this.places.size;
  }

  add(item: T): void {
    if (this.places.has(item)) return;
    this.places.set(item, this.items.length);
    this.items.push(item);
  }

  delete(item: T): void {
    const at = this.places.get(item);
    if (at === undefined) return;
    this.places.delete(item);
    this.items[at] = null;
    this.emptyCount++;
  }

  /**
   * Visits the entries in the order in which they were added. An entry that is added meanwhile waits for the next walk; a deleted one is
   * skipped.
   */
  forEach<A>(visit: (item: T, arg: A) => void, arg: A): void {
    const outer = !this.isIterating;
    if (outer && this.emptyCount > 16 && this.emptyCount * 2 > this.items.length) this.compact();
    this.isIterating = true;
    try {
      for (let i = 0, n = this.items.length; i < n; i++) {
        const item = this.items[i];
        if (item !== null) visit(item, arg);
      }
    } finally {
      if (outer) this.isIterating = false;
    }
  }

  private compact(): void {
    let n = 0;
    for (const item of this.items) {
      if (item === null) continue;
      this.items[n] = item;
      this.places.set(item, n++);
    }
    this.items.length = n;
    this.emptyCount = 0;
  }
}
