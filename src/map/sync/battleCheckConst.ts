/** Limits for the records of the battle check. */
export const BATTLE_CHECK_BATCH_LOG_MAX_COUNT = 20;
export const BATTLE_CHECK_START_END_LOG_MIN_COUNT = 40;
export const BATTLE_CHECK_FULL_REPORT_MAX_LOG_COUNT = 100;
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_BASE = 2;
export const BATTLE_CHECK_TAKE_SAMPLE_FORMULA_EXPONENT = 3;
