/** A pool of reusable items. The item returned last is reused first. */
export abstract class AbstractPool<T> {
  /** Maximum number of idle items. Further ones are destroyed. */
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
