import { BaseData } from '#framework/base/BaseData';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { UserData } from '#player/UserData';
import type { pb } from '#protocol/pb';

/**
 * A milestone. Once one player has reached it, all players can claim its reward. The inherited user data belong to the first player who
 * reached it.
 */
export class RankRewardItemData extends UserData {
  readonly RankRewardId: number;
  readonly RankType: pb.USER_RANK_TYPE;
  readonly AchievementType: number;
  /** The value to reach, in a list of one. A stage is written as chapter * 10,000 + number. */
  readonly TargetValue: readonly number[];
  readonly Loots: readonly pb.Loot[];
  /** Time (Unix seconds) at which the milestone was first reached; 0 if it hasn't been. */
  readonly CompleteTime: number;
  IsClaimed: boolean;

  constructor(row: ConfigRow<'UserRankAchievement'>, record: pb.UserRankRewardInfo | undefined) {
    super(record?.BriefUserInfo);
    this.RankRewardId = row.RankRewardID;
    this.RankType = row.RankType;
    this.AchievementType = row.AchievementType;
    this.TargetValue = row.TargetValue;
    this.Loots = row.Loot;
    this.CompleteTime = record?.CompleteTime ?? 0;
    this.IsClaimed = record?.IsClaimed ?? false;
  }

  getIsComplete(): boolean {
    return this.CompleteTime > 0;
  }
}

/** The milestones of a leaderboard. Claimed ones are last. */
export class RankRewardData extends BaseData {
  RankRewardDatas: RankRewardItemData[] = [];

  init(type: pb.USER_RANK_TYPE, records: readonly pb.UserRankRewardInfo[]): void {
    const byID = new Map(records.map(record => [record.RankRewardID, record]));
    const rows = ConfigModule.getConfigAry('UserRankAchievement')?.filter(({ RankType }) => RankType === type) ?? [];
    this.RankRewardDatas = rows.map(row => new RankRewardItemData(row, byID.get(row.RankRewardID)));
    this.sort();
  }
  setClaimed(id: number): void {
    const item = this.RankRewardDatas.find(({ RankRewardId }) => RankRewardId === id);
    if (item) item.IsClaimed = true;
    this.sort();
  }
  get hasClaimable(): boolean {
    return this.RankRewardDatas.some(item => item.getIsComplete() && !item.IsClaimed);
  }

  private sort(): void {
    this.RankRewardDatas.sort((a, b) => Number(a.IsClaimed) - Number(b.IsClaimed) || a.RankRewardId - b.RankRewardId);
  }
}
