import { pb } from '#protocol/pb';
import { ensure, ensureCount } from '../refuse';

/** All of a player's counters that last equally long. */
export class Counts {
  readonly byKey = new Map<string, number>();
}

/** How often something was bought, claimed or tried. */
export class Counter {
  private readonly counts: Counts;
  private readonly key: string;

  constructor(counts: Counts, key: string) {
    this.counts = counts;
    this.key = key;
  }

  get value(): number {
    return this.counts.byKey.get(this.key) ?? 0;
  }
  set value(value: number) {
    this.counts.byKey.set(this.key, value);
  }
  left(limit: number): number {
    return Math.max(0, limit - this.value);
  }

  /** Counts on, or refuses the request if that would pass the limit. */
  take(limit: number, times = 1, code: pb.ERR_CODE = pb.ERR_CODE.ERR_CODE_LIMIT_REACHED): void {
    ensureCount(times);
    ensure(times <= this.left(limit), code);
    this.value += times;
  }
  /** Counts what is had only once, and refuses it the second time. */
  claim(): void {
    this.take(1, 1, pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  }
}
