/*
 * Builds the reward tables of the rank boards from shared tiers, so that boards differ only in
 * activity, prize and the winner's amount.
 */
import { clipOf } from '#content/items/items';
import { itemsIn, table } from '#content/table';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { rankTiers } from '../rankTiers';

const A = pb.ACTIVITY_TYPE;
const checks = { refs: itemsIn('Loots') } as const;

/**
 * The last number is for rank 1 and shrinks from there: 30 clips become 21 at rank 2.
 */
export default [
  table('RushRankBossFirstKillReward', rankTiers(A.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, clipOf(heroes.dragonKing), 30), checks),
  table('RushRankArenaReward', rankTiers(A.ACTIVITY_TYPE_RANK_ARENA_SCORE, clipOf(heroes.berserker), 50), checks),
  table('RushRankTrialTowerReward', rankTiers(A.ACTIVITY_TYPE_RANK_TOWER, clipOf(heroes.stormSage), 50), checks),
  // Festivals add their own rows.
  table('UniversalRankReward', [], checks),
];
