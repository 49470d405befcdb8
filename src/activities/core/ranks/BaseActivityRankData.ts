import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import type { ConfigTables } from '#framework/lists/ConfigTables';
import { pb } from '#protocol/pb';
import { BaseActivityData } from '../BaseActivityData';
import { ActivityRankItemData } from './ActivityRankItemData';
import { ActivityRankRewardItemData, type TierRow } from './ActivityRankRewardItemData';

export type RankRewardTable = { [K in ConfigTables]: ConfigRow<K> extends TierRow ? K : never }[ConfigTables];

/** A ranking with its reward tiers. */
export class BaseActivityRankData extends BaseActivityData {
  rankType: pb.USER_RANK_TYPE = pb.USER_RANK_TYPE.USER_RANK_TYPE_INIT;
  /** The ranked players, in the server's order. */
  rankDataList: readonly ActivityRankItemData[] = [];
  selfRankData: ActivityRankItemData | null = null;
  /** The reward tiers, from the best rank to the worst. */
  rewardDataList: readonly ActivityRankRewardItemData[] = [];
  /** The worst rank with a reward. Players below it count as unranked. */
  maxRankIndex = 0;
  /** The ranking's own reward table. Empty if it uses the shared one. */
  private table: RankRewardTable | '' = '';

  setRankTypeAndTable(rankType: pb.USER_RANK_TYPE, table: RankRewardTable | ''): void {
    this.rankType = rankType;
    this.table = table;
  }
  /** Takes the server's reply. Without `self`, the player's previous entry stays. */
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
