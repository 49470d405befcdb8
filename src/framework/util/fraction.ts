/** `value` as a fraction of `total`, from 0 to 1. Returns `withoutTotal` if `total` is 0. */
export function fraction(value: number, total: number, withoutTotal: 0 | 1): number {
  return total > 0 ? Math.min(1, Math.max(0, value / total)) : withoutTotal;
}

/** `value` as whole percents of `total`, rounded down. Multiplies before it divides, since 0.29 * 100 is less than 29. */
export function percentOf(value: number, total: number, withoutTotal: 0 | 100): number {
  return total > 0 ? Math.max(0, Math.floor((100 * value) / total)) : withoutTotal;
}
