import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { GameServer } from '../GameServer';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { RedDots } from '../rules/RedDots';
import { type RankEntry, rankingOf } from '../rules/rankBoards';
import { row, rows } from '../tables';
import { briefOf } from './player';
import { ensureFeature } from './tasks';

const { USER_RANK_TYPE: T, RED_DOT_TYPE: Dot, ERR_CODE } = pb;
const LIKES_A_DAY = 3;
const BOARD_SIZE = 100;
const HOUR = 3600;

const dots = new Map<pb.USER_RANK_TYPE, pb.RED_DOT_TYPE>([
  [T.USER_RANK_TYPE_POWER, Dot.RED_DOT_TYPE_RANK_POWER],
  [T.USER_RANK_TYPE_CAMPAGIN, Dot.RED_DOT_TYPE_RANK_CAMPAGIN],
  [T.USER_RANK_TYPE_ARENA, Dot.RED_DOT_TYPE_RANK_ARENA],
]);

class LikesGiven {
  static readonly lasts = 'day';
  readonly likes: Plain<pb.UserRankGiveLikeInfo>[] = [];
}
/** Likes that roles have received, for one ranking. */
class LikesReceived {
  readonly byRole = new Map<string | undefined, number>();
}
/** The first role to reach each achievement, by achievement id. */
class RankMilestones {
  readonly reached = new Map<number, { CompleteTime: number; BriefUserInfo: Plain<pb.BriefUserInfo> }>();
}

const isInvented = (server: GameServer, { BriefUserInfo }: RankEntry): boolean =>
  !server.players.some(({ roleID }) => roleID === BriefUserInfo.RoleID);
const claimsOf = (player: Player, id: number) => player.counter(`rank achievement ${id}`);

function boardOf(player: Player, type: pb.USER_RANK_TYPE) {
  const { server } = player;
  const { byRole } = server.part(LikesReceived, type);
  const entries = rankingOf(server, type).map(entry => {
    const simulatedLikes = isInvented(server, entry) ? Math.floor((server.day * 6) / (entry.Rank + 1)) : 0;
    return { ...entry, LikeNum: simulatedLikes + (byRole.get(entry.BriefUserInfo.RoleID) ?? 0) };
  });
  const own = entries.find(({ BriefUserInfo }) => BriefUserInfo.RoleID === player.roleID) ?? { BriefUserInfo: briefOf(player) };
  return { entries, own };
}

/** Returns the ranking's achievements that have been reached. They are recorded when first requested. */
function achievementsOf(player: Player, type: pb.USER_RANK_TYPE): Plain<pb.UserRankRewardInfo>[] {
  const { server } = player;
  const { reached } = server.part(RankMilestones);
  const leaders = rankingOf(server, type).slice(0, 3);
  const milestones = rows('UserRankAchievement').filter(({ RankType }) => RankType === type);
  return milestones.flatMap(({ RankRewardID, TargetValue }, i) => {
    const qualified = leaders.filter(({ RankValue }) => RankValue >= TargetValue[0]);
    const leader = qualified[i % qualified.length];
    if (leader && !reached.has(RankRewardID)) {
      const CompleteTime = isInvented(server, leader) ? Math.min(server.now, server.openedAt + (i * 90 + 9) * HOUR) : server.now;
      reached.set(RankRewardID, { CompleteTime, BriefUserInfo: leader.BriefUserInfo });
    }
    const first = reached.get(RankRewardID);
    return first ? { ...first, RankRewardID, IsClaimed: claimsOf(player, RankRewardID).value > 0 } : [];
  });
}

export function claimMilestones(player: Player): void {
  for (const type of dots.keys())
    for (const { RankRewardID, IsClaimed } of achievementsOf(player, type)) {
      if (IsClaimed) continue;
      claimsOf(player, RankRewardID!).claim();
      player.give(row('UserRankAchievement', { RankRewardID }).Loot);
    }
}

export default (handlers: Handlers): void => {
  handlers.onLogin((_, player) => {
    for (const [type, dot] of dots) player.part(RedDots).set(dot, Number(achievementsOf(player, type).some(one => !one.IsClaimed)));
  });

  handlers.on(pb.GetUserRankListReq, ({ RankType }, { player }) => {
    const { entries, own } = boardOf(player, RankType);
    const { likes } = player.part(LikesGiven);
    return {
      UserNormalRankItemInfos: entries.slice(0, BOARD_SIZE),
      SelfRankIItemInfo: own,
      UserRankLikeInfo: { LikeTimes: LIKES_A_DAY - likes.length, UserRankGiveLikeInfos: likes },
    };
  });
  handlers.on(pb.GetUserRankInfoReq, ({ RankType }, { player }) => ({ SelfRankIItemInfo: boardOf(player, RankType).own }));

  handlers.on(pb.GiveLikeInUserRankReq, ({ RankSrvType, RankType, RoleID }, { player }) => {
    const { likes } = player.part(LikesGiven);
    ensure(RoleID !== player.roleID && rankingOf(player.server, RankType).some(entry => entry.BriefUserInfo.RoleID === RoleID));
    ensure(likes.length < LIKES_A_DAY, ERR_CODE.ERR_CODE_LIMIT_REACHED);
    ensure(!likes.some(like => like.RoleID === RoleID && like.RankType === RankType), ERR_CODE.ERR_CODE_LIMIT_REACHED);
    likes.push({ RoleID, RankType, RankSrvType });
    const { byRole } = player.server.part(LikesReceived, RankType);
    byRole.set(RoleID, (byRole.get(RoleID) ?? 0) + 1);
    return {};
  });

  handlers.on(pb.GetUserRankAchievementInfoListReq, ({ RankType }, { player }) => ({
    UserRankRewardInfos: achievementsOf(player, RankType),
  }));
  handlers.on(pb.ClaimUserRankAchievementRewardReq, ({ RankRewardID, RankType }, { player }) => {
    ensureFeature(player, pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_RANK);
    ensure(achievementsOf(player, RankType).some(one => one.RankRewardID === RankRewardID));
    claimsOf(player, RankRewardID).claim();
    return { Rewards: [player.give(row('UserRankAchievement', { RankRewardID }).Loot)] };
  });
};
