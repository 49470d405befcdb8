import { pb } from '#protocol/pb';
import { type BattleInfo, ModeBattleData } from '../ModeBattleData';
import type { ModeLevel } from '../ModeLevel';

/** How often a fallen team may rise again in a run, and for what. */
export class RespawnData {
  /** Left. */
  leaveTime: number;
  /** Allowed. */
  readonly respawnTimes: number;
  readonly respawnBuffID: number;
  private readonly firstCost: pb.Cost;
  private readonly increaseValue: number;

  constructor(info: pb.ModeRespawnInfo = new pb.ModeRespawnInfo()) {
    this.leaveTime = info.LeaveTime;
    this.respawnTimes = info.RespawnTimes;
    this.respawnBuffID = info.RespawnBuffID;
    this.firstCost = info.Costs[0] ?? new pb.Cost();
    this.increaseValue = info.IncreaseValue;
  }

  getCostPropId(): number {
    return this.firstCost.PropID;
  }

  getCostPropCount(): number {
    return this.firstCost.Value + this.increaseValue * (this.respawnTimes - this.leaveTime);
  }
}

/** A fight in which the team may buy its way back to life. */
export class RunData<Level extends ModeLevel = ModeLevel> extends ModeBattleData<Level> {
  respawnData = new RespawnData();

  protected override begin(info: BattleInfo & { readonly RespawnInfo: pb.ModeRespawnInfo | null }, level: Level | undefined): void {
    super.begin(info, level);
    this.respawnData = new RespawnData(info.RespawnInfo ?? undefined);
  }
}
