/*
 * Builds the reward rows of four rankings from plain lists of targets, with rewards that grow by
 * the place in the list.
 */
import { coins, gems, item } from '#content/items/loots';
import { itemsIn, table } from '#content/table';
import { pb } from '#protocol/pb';
import { type Title, titles } from '../titles';

/**
 * A ranking's ids start at its type times 100, so it has room for 99 targets. For type 3, the
 * second target gets the id 302, 40 gems and 1000 coins. Inserting a target in the middle shifts
 * the later ids and rewards.
 */
const T = pb.USER_RANK_TYPE;

/** The milestones of a ranking. The last one may bring a title. */
const milestones = (RankType: pb.USER_RANK_TYPE, targets: readonly number[], title?: Title) =>
  targets.map((target, i) => ({
    RankRewardID: RankType * 100 + i + 1,
    RankType,
    AchievementType: RankType,
    TargetValue: [target],
    Loot: [gems(20 * (i + 1)), coins(500 * (i + 1)), ...(title && i === targets.length - 1 ? [item(title.id)] : [])],
  }));

export default table(
  'UserRankAchievement',
  [
    ...milestones(T.USER_RANK_TYPE_POWER, [2000, 5000, 10_000, 15_000, 30_000, 60_000], titles.champion),
    // Chapter × 10,000 + stage.
    ...milestones(T.USER_RANK_TYPE_CAMPAGIN, [10_010, 20_005, 20_010, 30_005, 40_001, 40_007]),
    ...milestones(T.USER_RANK_TYPE_INFTOWER, [3, 5, 10, 15, 20, 30], titles.climber),
    ...milestones(T.USER_RANK_TYPE_ARENA, [1100, 1200, 1400, 1600, 2000]),
  ],
  { unique: 'RankRewardID', refs: itemsIn('Loot') },
);
