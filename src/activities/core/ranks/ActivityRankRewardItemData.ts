/*
 * Wraps one row of a reward table. The constructor copies the row's limits into `range`, with both
 * ends included, and the rank checks, picture and label use only that copy, while the loots are
 * read from `cfg`.
 */
import { services } from '#framework/services';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import type { RankRange } from '#ui/widgets/ranks/tiers';
import { medalPath } from './ActivityRankItemData';

export interface TierRow {
  readonly ActivityID: number;
  readonly RankRange: pb.RankRange | null;
  readonly Loots: readonly pb.Loot[];
}

/** The rewards for a range of ranks. */
export class ActivityRankRewardItemData {
  private readonly rankType: pb.USER_RANK_TYPE;
  readonly cfg: TierRow;
  readonly range: RankRange;

  constructor(rankType: pb.USER_RANK_TYPE, row: TierRow) {
    this.rankType = rankType;
    this.cfg = row;
    // A row without a `RankRange` gets 0 to 0, which contains no rank from 1 up.
    this.range = [row.RankRange?.Min ?? 0, row.RankRange?.Max ?? 0];
  }

  getRankType(): pb.USER_RANK_TYPE {
    return this.rankType;
  }
  getActivityID(): number {
    return this.cfg.ActivityID;
  }
  getLoots(): readonly pb.Loot[] {
    return this.cfg.Loots;
  }
  getRewardList(): BasePropData[] {
    return services.RewardManager.getPropDatasByLoots(this.cfg.Loots);
  }
  getRankMin(): number {
    return this.range[0];
  }
  getIsInRange(rank: number): boolean {
    return this.range[0] <= rank && rank <= this.range[1];
  }
  getIsShowRankImage(): boolean {
    return this.range[0] === this.range[1] && this.range[1] <= 3;
  }
  getRankImageUrl(): string | undefined {
    return medalPath(this.range[0]);
  }
  /**
   * From an upper limit of 1000, the label breaks after the hyphen: 4 to 10 gives `4-10`, but 501
   * to 1000 gives `501-` with `1000` on the next line.
   */
  getRankRangeLabel(): string {
    return this.range.join(this.range[1] >= 1000 ? '-\n' : '-');
  }
}
