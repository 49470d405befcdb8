/*
 * Builds the daily and the seasonal tab of an arena's rewards in the form that `TierBrowser`
 * takes. Each call reads the arena's data afresh, so the tabs show the state at that moment.
 */
import { languages } from '#framework/text/languages';
import type { BaseArenaData } from '../data/BaseArenaData';
import type { CommonRankRewardTabConfig } from './TierBrowser';

/**
 * Goes by the daily rank and by whether the player has fought today. Without rank data the rank is
 * undefined, which the browser treats as 0.
 */
export const dayTab = (data: BaseArenaData): CommonRankRewardTabConfig => ({
  tabName: languages.common_day_reward_name,
  rewardDatas: data.getPerDayRewards(),
  showNotPlayContent: !data.getIsPlayToday(),
  tip: data.isPeak ? languages.peak_arena_day_reward_tip : languages.arena_day_reward_tip,
  selfRankIndex: data.selfArenaRankData?.dailyRank,
});

/**
 * Goes by the current rank, where 0 means that the player has none.
 */
export const seasonTab = (data: BaseArenaData): CommonRankRewardTabConfig => ({
  tabName: languages.common_season_reward_name,
  rewardDatas: data.getSeasonRewards(),
  showNotPlayContent: data.selfRank === 0,
  tip: data.isPeak ? languages.peak_arena_season_reward_tip : languages.arena_season_reward_tip,
  selfRankIndex: data.selfRank,
});
