/** The share of `total` that `value` is, from 0 to 1. What nothing out of nothing means is the caller's to say. */
export function fraction(value: number, total: number, withoutTotal: 0 | 1): number {
  return total > 0 ? Math.min(1, Math.max(0, value / total)) : withoutTotal;
}

/** Whole percents of `total`, rounded down. Multiplied first: 0.29 * 100 is less than 29. */
export function percentOf(value: number, total: number, withoutTotal: 0 | 100): number {
  return total > 0 ? Math.max(0, Math.floor((100 * value) / total)) : withoutTotal;
}
