/** {0} is a rank from 1 to 3. */
export const ARENA_REWARD_BG_RANK_PATH = 'System/RankItemBg/charts_0_00{0}';
export const ARENA_REWARD_NUM_RANK_ICON_PATH = 'System/RankItemBg/charts_icon_0{0}';
/** For ranks below the third. */
export const ARENA_REWARD_BG_RANK_NORMAL_PATH = 'System/RankItemBg/charts_0_012';

/** The number of places for heroes in an opponent's details. */
export const PEAK_ARENA_TARGET_DETAIL_MAX_COUNT = 10;
