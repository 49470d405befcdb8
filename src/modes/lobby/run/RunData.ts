import { pb } from '#protocol/pb';
import { type BattleInfo, ModeBattleData } from '../ModeBattleData';
import type { ModeLevel } from '../ModeLevel';

/** The number and the price of the respawns in a run. */
export class RespawnData {
  /** Respawns that are left. */
  leaveTime: number;
  /** Respawns that are allowed in all. */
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

/** A fight in which a fallen team may buy a respawn. */
export class RunData<Level extends ModeLevel = ModeLevel> extends ModeBattleData<Level> {
  respawnData = new RespawnData();

  protected override begin(info: BattleInfo & { readonly RespawnInfo: pb.ModeRespawnInfo | null }, level: Level | undefined): void {
    super.begin(info, level);
    this.respawnData = new RespawnData(info.RespawnInfo ?? undefined);
  }
}
