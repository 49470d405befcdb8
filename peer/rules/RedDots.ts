/** The red dots that the server sets. */
export class RedDots {
  readonly counts = new Map<number, number>();

  /** Sets a count. Returns true if it has changed. */
  set(type: number, count: number): boolean {
    if ((this.counts.get(type) ?? 0) === count) return false;
    if (count) this.counts.set(type, count);
    else this.counts.delete(type);
    return true;
  }
}
