// Limits for the records of the battle check. Only entries with damage or healing count.

/** Number of entries at which a batch ends. */
export const BATTLE_CHECK_BATCH_LOG_MAX_COUNT = 20;
/** Number of entries that are reported from the start of a long fight, and again from its end. */
export const BATTLE_CHECK_START_END_LOG_MIN_COUNT = 40;
/** Largest number of entries in a fight that is reported completely. */
export const BATTLE_CHECK_FULL_REPORT_MAX_LOG_COUNT = 100;
/** The samples from the middle of a long fight start at the batches `BASE ** k + 1`, counted from 0. */
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE = 2;
/** The first k in the formula above. */
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_EXPONENT = 3;
