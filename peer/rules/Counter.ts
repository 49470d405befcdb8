import { pb } from '#protocol/pb';
import { ensure, ensureCount } from '../refuse';

/** A player's counters that are reset in the same period. */
export class Counts {
  readonly byKey = new Map<string, number>();
}

/** Counts purchases, claims or attempts. */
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

  /** Increases the count. Refuses the request if that exceeds the limit. */
  take(limit: number, times = 1, code: pb.ERR_CODE = pb.ERR_CODE.ERR_CODE_LIMIT_REACHED): void {
    ensureCount(times);
    ensure(times <= this.left(limit), code);
    this.value += times;
  }
  /** Counts a reward that can be claimed only once. Refuses later claims. */
  claim(): void {
    this.take(1, 1, pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  }
}
