import { allFestivals, boardKinds } from '#activities/collection/festivals';
import { rankLooks } from '#activities/collection/members/rankLooks';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { rows } from '../tables';
import { activityBoard, RankValues } from './activityBoards';
import { sendMail } from './Mailbox';

const R = pb.USER_RANK_TYPE;

const ownTables = [
  { RankType: R.USER_RANK_TYPE_BOSS_FIRST_KILL, table: 'RushRankBossFirstKillReward', name: '首领冲榜' },
  { RankType: R.USER_RANK_TYPE_ARENA, table: 'RushRankArenaReward', name: '竞技冲榜' },
  { RankType: R.USER_RANK_TYPE_INFTOWER, table: 'RushRankTrialTowerReward', name: '高塔冲榜' },
  { RankType: R.USER_RANK_TYPE_HAVOC_TEMPLE, table: 'HavocTempleActivityRankReward', name: '神殿排行' },
  { RankType: R.USER_RANK_TYPE_THREE_KINGDOMS, table: 'ThreeKingdomsRankReward', name: '三国排行' },
] as const;
/** Festival boards with a reward table of their own. */
const festivalRanks = allFestivals.flatMap(({ key, ranks }) =>
  boardKinds.flatMap(kind => {
    const { table } = rankLooks[key][kind];
    return table ? { RankType: ranks[kind], table, name: '活动排行' } : [];
  }),
);

/** Reward tiers of an activity; empty if it has no ranking. */
function tiersOf({ ActivityID }: pb.ActivityInfo) {
  return [
    ...[...ownTables, ...festivalRanks].flatMap(({ RankType, table, name }) => rows(table).map(tier => ({ ...tier, RankType, name }))),
    ...rows('UniversalRankReward').map(tier => ({ ...tier, name: '活动排行' })),
  ].filter(tier => tier.ActivityID === ActivityID);
}

/** Mails the rank reward for each activity's last run, once, after it has ended. */
export function mailRankRewards(player: Player): void {
  for (const run of player.activities.ended()) {
    const settled = player.counter(`ranks settled ${run.ScheduleID}`);
    if (settled.value) continue;
    settled.value = 1;
    for (const { RankType, RankRange, Loots, name } of tiersOf(run)) {
      const { Rank } = activityBoard(player, RankType).self;
      if (!Rank || !RankRange || Rank < RankRange.Min || Rank > RankRange.Max) continue;
      const message = `${name}已经结束，你获得了第${Rank}名。这是你的排名奖励，请查收。`;
      sendMail(player, { title: `${name}奖励`, message, loots: Loots, isImportant: true });
    }
  }
}

/** Clears a ranking for the activity's next run, after mailing the last run's rewards. */
export function clearBoard(player: Player, type: pb.USER_RANK_TYPE): void {
  mailRankRewards(player);
  player.part(RankValues).byType.delete(type);
}
