/** A double-ended queue, stored in a ring buffer that grows. */
export class PNDeque<T> {
  /**
   * Has at least one slot, because `ringIndex` takes the remainder by its length.
   */
  private ring: (T | undefined)[];
  /**
   * Index of the front element. The others follow it and wrap round at the end of the buffer.
   */
  private head = 0;
  private count = 0;

  constructor(capacity: number) {
    this.ring = new Array(Math.max(1, capacity));
  }

  pushFront(value: T): void {
    this.makeRoom();
    // With head 0 and 4 slots this gives (0 - 1 + 4) % 4 = 3.
    this.head = this.ringIndex(-1);
    this.ring[this.head] = value;
    this.count++;
  }
  pushBack(value: T): void {
    this.makeRoom();
    this.ring[this.ringIndex(this.count)] = value;
    this.count++;
  }
  popFront(): T | undefined {
    const value = this.take(this.head);
    if (this.count) this.head = this.ringIndex(1);
    this.count = Math.max(0, this.count - 1);
    return value;
  }
  popBack(): T | undefined {
    if (!this.count) return undefined;
    return this.take(this.ringIndex(--this.count));
  }
  front(): T | undefined {
    // Needs no check for an empty queue, since `take` clears the slots that are vacated.
    return this.ring[this.head];
  }
  back(): T | undefined {
    return this.count ? this.ring[this.ringIndex(this.count - 1)] : undefined;
  }
  size(): number {
    return this.count;
  }
  isEmpty(): boolean {
    return this.count === 0;
  }
  clear(): void {
    this.ring = new Array(16);
    this.head = this.count = 0;
  }

  private ringIndex(offset: number): number {
    return (this.head + offset + this.ring.length) % this.ring.length;
  }
  /** Returns the value at an index of the buffer and clears it, so that it can be garbage-collected. */
  private take(index: number): T | undefined {
    const value = this.ring[index];
    this.ring[index] = undefined;
    return value;
  }
  private makeRoom(): void {
    if (this.count < this.ring.length) return;
    // Moves the front element to index 0 before growing: with head 1, [c, a, b] becomes [a, b, c]
    // and then gets 6 slots. Doubling alone would leave a gap between b and c.
    const grown = [...this.ring.slice(this.head), ...this.ring.slice(0, this.head)];
    grown.length = this.ring.length * 2;
    this.ring = grown;
    this.head = 0;
  }
}
