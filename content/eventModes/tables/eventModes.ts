/*
 * Builds the tables of the two timed modes: the battlefield's constants and monster limits, the
 * rank rewards of both, and their entrances. The limits come from the battlefield's own formula,
 * one row for each level up to the top one.
 */
import { entrances } from '#content/activities/entrances';
import { rankTiers } from '#content/activities/rankTiers';
import { clipOf } from '#content/items/items';
import { itemsIn, table } from '#content/table';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { overLimitOf, topFieldLevel } from '../battlefield';

const T = pb.ACTIVITY_TYPE;
/**
 * Shared by both rank tables, whose rows hold items under `Loots`.
 */
const checks = { refs: itemsIn('Loots') } as const;

/**
 * Levels count from 1, so the limits run from 24 and 40 monsters (warning, loss) at level 1 to 38
 * and 75 at level 8.
 */
export default [
  table('ThreeKingdomsConst', [{ PauseTime: 60, TestTag: 0 }]),
  table(
    'ThreeKingdomsOverLimit',
    Array.from({ length: topFieldLevel }, (_, i) => ({ LevelIndex: i + 1, OverLimitInfo: overLimitOf(i + 1) })),
    { unique: 'LevelIndex' },
  ),
  table('ThreeKingdomsRankReward', rankTiers(T.ACTIVITY_TYPE_THREE_KINGDOMS_RANK, clipOf(heroes.dragonKing), 40), checks),
  table('HavocTempleActivityRankReward', rankTiers(T.ACTIVITY_TYPE_HAVOC_TEMPLE_RANK, clipOf(heroes.moonGoddess), 40), checks),
  entrances(
    [T.ACTIVITY_TYPE_HAVOC_TEMPLE, 'LEFT_TOP', 10],
    [T.ACTIVITY_TYPE_THREE_KINGDOMS, 'LEFT_TOP', 11],
    [T.ACTIVITY_TYPE_HAVOC_TEMPLE_RANK, 'INIT'],
    [T.ACTIVITY_TYPE_THREE_KINGDOMS_RANK, 'INIT'],
  ),
];
