/*
 * Sets up three newcomer ranking activities, answers requests for their boards and keeps the value
 * behind the ranking of first boss kills. Both requests read `activityBoard` and differ in the
 * field names of their replies.
 */
import { pb } from '#protocol/pb';
import { hunterBoard } from '../bosses/titanBoards';
import type { Handlers } from '../Handlers';
import { activityBoard, rankValueOf, setRankValue } from '../rules/activityBoards';
import { teamPower } from '../rules/heroInfos';
import { mailRankRewards } from '../rules/rankRewards';

const { ACTIVITY_TYPE: A, USER_RANK_TYPE: R } = pb;

export default (handlers: Handlers): void => {
  handlers.activity(A.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, { runs: 'newcomer', ResID: 6 });
  handlers.activity(A.ACTIVITY_TYPE_RANK_ARENA_SCORE, { runs: 'newcomer', ResID: 7 });
  handlers.activity(A.ACTIVITY_TYPE_RANK_TOWER, { runs: 'newcomer', ResID: 8 });
  handlers.onTimePassed(mailRankRewards);

  handlers.on(pb.GetRankInfoReq, ({ RankType }, { player }) => {
    // `hunterBoard` returns the whole reply, so this type branches off before `activityBoard`.
    if (RankType === R.USER_RANK_TYPE_GUILD_BOSS_SELF) return hunterBoard(player);
    const { self, entries } = activityBoard(player, RankType);
    return { SelfRankInfo: self, RankInfos: entries };
  });
  handlers.on(pb.GetActRushRankInfoReq, ({ RankType }, { player }) => {
    const { self, entries } = activityBoard(player, RankType);
    return { SelfRankIItemInfo: self, RushRankItemInfos: entries };
  });
  // The ranking of first boss kills uses the strongest team with which the player has killed a boss.
  handlers.onDeed(({ type }, player) => {
    if (type !== pb.TASK_TYPE.TASK_TYPE_KILL_BOSS_MONSTER) return;
    // The stored value can't fall: with 900 stored, a kill by a team of 700 leaves 900, and one by
    // a team of 1000 raises it to 1000.
    setRankValue(
      player,
      R.USER_RANK_TYPE_BOSS_FIRST_KILL,
      Math.max(teamPower(player), rankValueOf(player, R.USER_RANK_TYPE_BOSS_FIRST_KILL)),
    );
  });
};
