/** The sums of recruiting, on which client and server must agree. */

const WHOLE = 10_000;

/** Gems for a new board now: so many for each five minutes begun. */
export const refreshPrice = (secondsLeft: number, perFiveMinutes: number): number =>
  Math.ceil(Math.max(0, secondsLeft) / 300) * perFiveMinutes;

/** In whole numbers: 90 × 0.7 is less than 63. */
export const discounted = (count: number, rate: number): number => Math.floor((count * Math.round(rate * WHOLE)) / WHOLE);
/** As a tag says it: 8 for a rate of 0.8. */
export const tenths = (rate: number): number => Math.round(rate * WHOLE) / 1000;

/** The last entry serves every later recruit. */
export const costAt = <Cost>(costs: readonly Cost[], recruited: number): Cost | undefined => costs[Math.min(recruited, costs.length - 1)];

export const costInRound = <Cost>(
  costs: readonly { readonly Round: { readonly Min: number; readonly Max: number } | null; readonly Cost: Cost }[],
  round: number,
): Cost | undefined => costs.find(({ Round }) => Round && Round.Min <= round && round <= Round.Max)?.Cost;
