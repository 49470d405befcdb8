/** The share of `total` that `value` is, from 0 to 1. What nothing out of nothing means is the caller's to say. */
export function fraction(value: number, total: number, withoutTotal: 0 | 1): number {
  return total > 0 ? Math.min(1, Math.max(0, value / total)) : withoutTotal;
}
