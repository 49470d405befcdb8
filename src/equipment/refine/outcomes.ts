/** The outcomes of an attempt to refine, and what lucky stones do to them. Rates are hundredths of a percent. */
import { pb } from '#protocol/pb';

const { REFINE_RESULT_TYPE: R } = pb;

export interface RefineRateData {
  readonly ResultType: pb.REFINE_RESULT_TYPE;
  readonly Rate: number;
}

export const ONE_HUNDRED = 100;
const CERTAIN = 100 * ONE_HUNDRED;

/** The kinds of failure, from the mildest to the worst. */
export const FAILURES: readonly pb.REFINE_RESULT_TYPE[] = [
  R.REFINE_RESULT_TYPE_RELEGATION,
  R.REFINE_RESULT_TYPE_DOWN_1,
  R.REFINE_RESULT_TYPE_DOWN_2,
  R.REFINE_RESULT_TYPE_DOWN_3,
];
/** The number of levels that a result costs. */
export const depthOf = (result: pb.REFINE_RESULT_TYPE): number => Math.max(0, FAILURES.indexOf(result));

export const rateOf = (rates: readonly RefineRateData[], type: pb.REFINE_RESULT_TYPE): number =>
  rates.find(({ ResultType }) => ResultType === type)?.Rate ?? 0;

/** The number of stones that makes success certain. */
export const mostStones = (rates: readonly RefineRateData[], perPercent: number): number =>
  Math.ceil((Math.max(0, CERTAIN - rateOf(rates, R.REFINE_RESULT_TYPE_SUCCESS)) * perPercent) / ONE_HUNDRED);

/** The rates with a bonus for success. The failures lose it, the worst of them first. */
export function withLuck(rates: readonly RefineRateData[], bonus: number): RefineRateData[] {
  const changes = new Map<pb.REFINE_RESULT_TYPE, number>();
  let left = bonus;
  for (const type of FAILURES.toReversed()) {
    const taken = Math.min(left, Math.max(0, rateOf(rates, type)));
    changes.set(type, -taken);
    left -= taken;
  }
  changes.set(R.REFINE_RESULT_TYPE_SUCCESS, bonus - left);
  // The server may leave out outcomes that can't happen.
  const success = { ResultType: R.REFINE_RESULT_TYPE_SUCCESS, Rate: 0 };
  const known = rates.some(({ ResultType }) => ResultType === success.ResultType) ? rates : [success, ...rates];
  return known.map(({ ResultType, Rate }) => ({ ResultType, Rate: Rate + (changes.get(ResultType) ?? 0) }));
}
