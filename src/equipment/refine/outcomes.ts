/** The possible results of an attempt to refine, and the effect of lucky stones on them. Rates are in hundredths of a percent. */
import { pb } from '#protocol/pb';

const { REFINE_RESULT_TYPE: R } = pb;

export interface RefineRateData {
  readonly ResultType: pb.REFINE_RESULT_TYPE;
  readonly Rate: number;
}

export const ONE_HUNDRED = 100;
const CERTAINTY = 100 * ONE_HUNDRED;

/** The kinds of failure, in ascending order of severity. */
export const FAILURES: readonly pb.REFINE_RESULT_TYPE[] = [
  R.REFINE_RESULT_TYPE_RELEGATION,
  R.REFINE_RESULT_TYPE_DOWN_1,
  R.REFINE_RESULT_TYPE_DOWN_2,
  R.REFINE_RESULT_TYPE_DOWN_3,
];
/** Number of levels that the grid loses. */
export const lostLevels = (result: pb.REFINE_RESULT_TYPE): number => Math.max(0, FAILURES.indexOf(result));

export const rateOf = (rates: readonly RefineRateData[], type: pb.REFINE_RESULT_TYPE): number =>
  rates.find(({ ResultType }) => ResultType === type)?.Rate ?? 0;

/** Number of stones that makes success certain. */
export const maxStones = (rates: readonly RefineRateData[], perPercent: number): number =>
  Math.ceil((Math.max(0, CERTAINTY - rateOf(rates, R.REFINE_RESULT_TYPE_SUCCESS)) * perPercent) / ONE_HUNDRED);

/** Adds a bonus to the rate of success. Subtracts it from the failures, starting with the worst. */
export function withLuck(rates: readonly RefineRateData[], bonus: number): RefineRateData[] {
  const changes = new Map<pb.REFINE_RESULT_TYPE, number>();
  let left = bonus;
  for (const type of FAILURES.toReversed()) {
    const taken = Math.min(left, Math.max(0, rateOf(rates, type)));
    changes.set(type, -taken);
    left -= taken;
  }
  changes.set(R.REFINE_RESULT_TYPE_SUCCESS, bonus - left);
  // The server may leave out results whose rate is 0.
  const success = { ResultType: R.REFINE_RESULT_TYPE_SUCCESS, Rate: 0 };
  const known = rates.some(({ ResultType }) => ResultType === success.ResultType) ? rates : [success, ...rates];
  return known.map(({ ResultType, Rate }) => ({ ResultType, Rate: Rate + (changes.get(ResultType) ?? 0) }));
}
