/*
 * Builds the dragon nest's constants and its ranking rewards. Every season gets the same rank
 * tiers.
 */
import { rankTiers } from '#content/activities/rankTiers';
import { goods } from '#content/items/items';
import { table } from '#content/table';
import { nestRules } from '../levels';

const tiersOf = (SeasonID: number) =>
  rankTiers(0, goods.dragonHeart.id, 10).map(({ RankRange, Loots }) => ({ SeasonID, SeasonRewardRoundID: 1, RankRange, Loots }));

/**
 * Seasons count from 1, hence `i + 1`.
 */
export default [
  table('DragonNestConst', [{ OpenDay: 1 }]),
  table('DragonNestSeasonRankReward', Array.from({ length: nestRules.seasons }, (_, i) => tiersOf(i + 1)).flat()),
];
