/** Badges that the server knows of. */
export class RedDots {
  readonly counts = new Map<number, number>();

  /** Sets a count, and tells whether it has changed. */
  set(type: number, count: number): boolean {
    if ((this.counts.get(type) ?? 0) === count) return false;
    if (count) this.counts.set(type, count);
    else this.counts.delete(type);
    return true;
  }
}
