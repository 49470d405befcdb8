import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { pb } from '#protocol/pb';
import { BaseActivityData } from '../BaseActivityData';
import { ActivityRankItemData } from './ActivityRankItemData';
import { ActivityRankRewardItemData, type TierRow } from './ActivityRankRewardItemData';

export type RankRewardTable = { [K in ConfigTables]: ConfigRow<K> extends TierRow ? K : never }[ConfigTables];

/** A board with its tiers of rewards. */
export class BaseActivityRankData extends BaseActivityData {
  rankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;
  /** The players on the board, in the server's order. */
  rankDataList: readonly ActivityRankItemData[] = [];
  selfRankData: ActivityRankItemData | null = null;
  /** The tiers of rewards, the best first. */
  rewardDataList: readonly ActivityRankRewardItemData[] = [];
  /** The last rank with a reward. Players beyond it aren't shown as listed. */
  maxRankIndex = 0;
  /** The board's own table of rewards. Empty for the one that all boards share. */
  private table: RankRewardTable | '' = '';

  setRankTypeAndTable(rankType: pb.USER_RANK_TYPE, table: RankRewardTable | ''): void {
    this.rankType = rankType;
    this.table = table;
  }
  /** Takes the server's answer. Without `self`, the player's former entry stays. */
  initData(self: pb.ActivityRankEntry | null | undefined, entries: readonly pb.ActivityRankEntry[] = []): void {
    this.rankDataList = entries.map(entry => new ActivityRankItemData().init(this.rankType, entry));
    if (self) (this.selfRankData ??= new ActivityRankItemData()).init(this.rankType, self);
    this.rewardDataList = this.tierRows()
      .filter(({ ActivityID }) => ActivityID === this.activityID)
      .map(row => new ActivityRankRewardItemData(this.rankType, row))
      .sort((a, b) => a.getRankMin() - b.getRankMin());
    this.maxRankIndex = this.rewardDataList.at(-1)?.range[1] ?? this.maxRankIndex;
  }

  private tierRows(): readonly TierRow[] {
    if (this.table) return ConfigModule.getConfigAry(this.table) ?? [];
    return ConfigModule.getConfigAry('UniversalRankReward')?.filter(({ RankType }) => RankType === this.rankType) ?? [];
  }
}
