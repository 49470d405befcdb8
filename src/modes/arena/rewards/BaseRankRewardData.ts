import { BaseData } from '#framework/base/BaseData';
import type { pb } from '#protocol/pb';

/** A range of ranks that includes both ends. */
interface Ranks {
  readonly Min: number;
  readonly Max: number;
}
export interface TierRow {
  readonly RankRange: Ranks | null;
  readonly Loots: readonly pb.Loot[];
}

/** The rewards of a range of ranks, in any mode. */
export class BaseRankRewardData extends BaseData {
  private readonly rankRange: Ranks;
  private readonly loots: readonly pb.Loot[];

  constructor({ RankRange, Loots }: TierRow) {
    super();
    this.rankRange = RankRange ?? { Min: 0, Max: 0 };
    this.loots = Loots;
  }

  getRankRange(): Ranks {
    return this.rankRange;
  }
  getLoots(): readonly pb.Loot[] {
    return this.loots;
  }
}
