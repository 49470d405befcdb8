import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { pb } from '#protocol/pb';

/** The offer of one button: `DrawNum` eggs. The costs are for a single egg. */
export interface DaemonDrawCostData {
  readonly DrawNum: number;
  readonly SummonCost: readonly pb.Cost[];
  /** Used if the player can't pay `SummonCost`. */
  readonly SummonInsteadCost: readonly pb.Cost[];
}

/** The state of the altar. */
export class DaemonDrawData extends BaseData {
  SummonLevel = 0;
  /** Time (Unix seconds) at which a summon level above the first one ends. The first level doesn't end. */
  EndTime = 0;
  Score = 0;
  /** Points that are exchanged for one reward. */
  LimitScore = 0;
  TicketInfo: readonly pb.PropInfo[] = [];
  /** The possible rewards at this level. */
  Reward: readonly pb.Loot[] = [];
  SummonCost: readonly pb.Cost[] = [];
  SummonInsteadCost: readonly pb.Cost[] = [];
  /** Numbers of eggs that can be drawn at once. */
  SummonCount: readonly number[] = [];
  DrawCostList: readonly DaemonDrawCostData[] = [];

  init(info: pb.DaemonSummonInfo, config: ConfigRow<'DaemonSummonLevel'>): void {
    this.SummonLevel = info.SummonLevel;
    this.EndTime = info.EndTime;
    this.Score = info.Score;
    this.LimitScore = info.LimitScore;
    this.TicketInfo = info.TicketList;
    this.initWithConfig(config);
  }
  initWithConfig({ PreviewLoots, SummonCost, SummonInsteadCost, OpenSummonCount }: ConfigRow<'DaemonSummonLevel'>): void {
    this.Reward = PreviewLoots;
    this.SummonCost = SummonCost;
    this.SummonInsteadCost = SummonInsteadCost;
    this.SummonCount = OpenSummonCount;
    this.DrawCostList = OpenSummonCount.map(DrawNum => ({ DrawNum, SummonCost, SummonInsteadCost }));
  }
}
