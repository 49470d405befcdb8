/** The share of `total` that `value` is, from 0 to 1. The caller says what it is when `total` is 0. */
export function fraction(value: number, total: number, withoutTotal: 0 | 1): number {
  return total > 0 ? Math.min(1, Math.max(0, value / total)) : withoutTotal;
}

/** The whole percents of `total`, rounded down. It multiplies first, since 0.29 * 100 is less than 29. */
export function percentOf(value: number, total: number, withoutTotal: 0 | 100): number {
  return total > 0 ? Math.max(0, Math.floor((100 * value) / total)) : withoutTotal;
}
