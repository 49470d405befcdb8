import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

export type RankLikeUserData = Pick<pb.UserRankGiveLikeInfo, 'RoleID' | 'RankType' | 'RankSrvType'>;

export const TOTAL_LIKE_TIMES = 3;

/** The likes that the player has given today, and the remaining number. */
export class RankLikeData extends BaseData {
  /** Number of likes that the player can still give today. */
  LikeTimes = 0;
  RankUserDatas: RankLikeUserData[] = [];

  updateData({ LikeTimes, UserRankGiveLikeInfos }: pb.UserRankLikeInfo): void {
    this.LikeTimes = LikeTimes;
    this.RankUserDatas = [...UserRankGiveLikeInfos];
  }
  updateRankLikeTimes(delta: number): void {
    this.LikeTimes = Math.max(0, this.LikeTimes + delta);
  }
  createRankLikeUserData(like: RankLikeUserData): void {
    this.RankUserDatas.push(like);
  }
  isHadLiked({ RoleID, RankType, RankSrvType }: RankLikeUserData): boolean {
    return this.RankUserDatas.some(like => like.RoleID === RoleID && like.RankType === RankType && like.RankSrvType === RankSrvType);
  }
}
