/*
 * Joins the server's state of one break task with its table row, on top of the progress loaded
 * through the base class. `parse` fills status, row and rewards together; until it has run, the
 * status is UNABLE, the row is blank and there are no rewards.
 */
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { BaseTaskData } from '#tasks/core/BaseTaskData';

/** A task that is required for a break of the team's level. */
export class TeamLevelBreakTaskItemData extends BaseTaskData {
  private status: pb.AVAILABLE_TYPE = pb.AVAILABLE_TYPE.AVAILABLE_TYPE_UNABLE;
  private row = new pb.TeamBreakTask();
  private rewards: readonly BasePropData[] = [];

  parse(info: pb.TeamLevelBreakTaskInfo, row: pb.TeamBreakTask): void {
    this.status = info.Available;
    this.row = row;
    this.rewards = RewardManager.Instance.getPropDatasByLoots(row.Loot);
    this.loadTaskConfig(row, info.Progress);
  }

  /** The map on which the task is done; 0 for none. */
  getMapID(): number {
    return this.row.MapID;
  }
  getPlaceID(): number {
    return this.row.PlaceID;
  }
  getAreaPointID(): number {
    return this.row.AreaPointID;
  }
  getRewards(): readonly BasePropData[] {
    return this.rewards;
  }
  getStatus(): pb.AVAILABLE_TYPE {
    return this.status;
  }
  /**
   * Changes the status alone. `TeamLevelData.setTaskCompleted` therefore calls `setFinish` as
   * well, to keep the two in step.
   */
  setStatus(status: pb.AVAILABLE_TYPE): void {
    this.status = status;
  }
  canClaim(): boolean {
    return this.status === pb.AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE;
  }
}
