/** Idle items of one kind. The one that came back last is used first. */
export abstract class AbstractPool<T> {
  /** The most items that are kept. */
  capacity = Number.POSITIVE_INFINITY;
  protected readonly pool: T[] = [];

  protected abstract createItem(): T;
  protected abstract destroyItem(item: T): void;
  protected resetItem(_item: T): void {}
  protected shouldRecycleItem(_item: T): boolean {
    return true;
  }

  get(): T {
    return this.pool.pop() ?? this.createItem();
  }
  put(item: T): void {
    if (!this.shouldRecycleItem(item) || this.pool.length >= this.capacity) {
      this.destroyItem(item);
      return;
    }
    this.resetItem(item);
    this.pool.push(item);
  }
  clear(): void {
    for (const item of this.pool.splice(0)) this.destroyItem(item);
  }
  size(): number {
    return this.pool.length;
  }
}
