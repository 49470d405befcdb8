/** Prices of recruiting. Client and server share these functions, since both must get the same result. */

const RATE_BASE = 10_000;

/** The price of a new board in gems: `perFiveMinutes` for every started five minutes until the next free board. */
export const refreshPrice = (secondsLeft: number, perFiveMinutes: number): number =>
  Math.ceil(Math.max(0, secondsLeft) / 300) * perFiveMinutes;

/** The discounted price, rounded down. Uses whole numbers, since 90 × 0.7 is slightly less than 63 in floating point. */
export const discounted = (count: number, rate: number): number => Math.floor((count * Math.round(rate * RATE_BASE)) / RATE_BASE);
/** The rate in tenths, as shown on a price tag: 8 for 0.8. */
export const tenths = (rate: number): number => Math.round(rate * RATE_BASE) / 1000;

/** The price of the next recruit on a board. The last entry also applies to all further recruits. */
export const costAt = <Cost>(costs: readonly Cost[], recruited: number): Cost | undefined => costs[Math.min(recruited, costs.length - 1)];

export const costInRound = <Cost>(
  costs: readonly { readonly Round: { readonly Min: number; readonly Max: number } | null; readonly Cost: Cost }[],
  round: number,
): Cost | undefined => costs.find(({ Round }) => Round && Round.Min <= round && round <= Round.Max)?.Cost;
