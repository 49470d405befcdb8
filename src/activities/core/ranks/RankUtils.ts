import type { pb } from '#protocol/pb';
import type { RushRankModule } from '../../ranks/BaseRushRankModule';
import type { ActivityRankModule } from './BaseActivityRankModule';
import type { RankBoard } from './RankBoardModule';

/** Modules of events' rankings, by type. Each adds itself at login. */
export const activityRanks = new Map<pb.USER_RANK_TYPE, ActivityRankModule>();
export const rushRanks = new Map<pb.USER_RANK_TYPE, RushRankModule>();

export const RankUtils = {
  getActivityRankModule: (type: pb.USER_RANK_TYPE): ActivityRankModule | null => activityRanks.get(type) ?? null,
  getRushRankModule: (type: pb.USER_RANK_TYPE): RushRankModule | null => rushRanks.get(type) ?? null,
  /** The module of an event's ranking or of a rush rank. */
  getBoard: (type: pb.USER_RANK_TYPE): RankBoard | undefined => activityRanks.get(type) ?? rushRanks.get(type),
};
