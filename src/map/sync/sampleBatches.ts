/*
 * Chooses batches by walking through the fight from several positions and collecting them in one
 * set, so overlapping walks do no harm.
 */
import {
  BATTLE_CHECK_BATCH_LOG_MAX_COUNT,
  BATTLE_CHECK_FULL_REPORT_MAX_LOG_COUNT,
  BATTLE_CHECK_START_END_LOG_MIN_COUNT,
  BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE,
  BATTLE_CHECK_TAKE_SAMPLE_FORMULA_EXPONENT,
} from './battleCheckConst';

/**
 * Selects the batches to report. Short fights are reported completely; of long ones, only the start, the end, and samples at growing
 * distances.
 */
export function sampleBatches<B extends { getValidLogCount(): number }>(fight: readonly B[]): readonly B[] {
  if (fight.reduce((sum, batch) => sum + batch.getValidLogCount(), 0) <= BATTLE_CHECK_FULL_REPORT_MAX_LOG_COUNT) return fight;
  const taken = new Set<B>();
  // Takes whole batches, so the sum may exceed `entries`. Leaving the fight at either end stops
  // the walk.
  const take = (from: number, step: number, entries: number): void => {
    for (let at = from, count = 0; fight[at] && count < entries; at += step) {
      taken.add(fight[at]);
      count += fight[at].getValidLogCount();
    }
  };
  take(0, 1, BATTLE_CHECK_START_END_LOG_MIN_COUNT);
  take(fight.length - 1, -1, BATTLE_CHECK_START_END_LOG_MIN_COUNT);
  // With 20 batches of ten entries, k = 3 starts at index 9 and takes indices 9 and 10.
  for (let k = BATTLE_CHECK_TAKE_SAMPLE_FORMULA_EXPONENT; BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE ** k + 1 < fight.length; k++)
    take(BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE ** k + 1, 1, BATTLE_CHECK_BATCH_LOG_MAX_COUNT);
  // Filtering the fight restores its order, whatever order the walks had.
  return fight.filter(batch => taken.has(batch));
}
