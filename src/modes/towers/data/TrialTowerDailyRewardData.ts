/*
 * Holds the tower's daily reward stages and finds the player's stage by the highest floor passed.
 * init has to run first, as the list of stages is empty until then.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

/** A stage of the tower: a range of floors, and its daily rewards. */
export class TrialTowerDailyRewardItemData {
  readonly stageID: number;
  readonly floorRange: pb.TowerDailyRewardConfig['FloorRange'];
  readonly loots: readonly pb.Loot[];

  constructor({ StageID, FloorRange, Loots }: pb.TowerDailyRewardConfig) {
    this.stageID = StageID;
    this.floorRange = FloorRange;
    this.loots = Loots;
  }

  getFloorName(): string {
    // A stage without a range is labelled with 0 and 0, yet isBetweenFloorRange matches it to no
    // floor.
    return Formatter.formatText(languages.trial_tower_daily_reward_name, this.floorRange?.Min ?? 0, this.floorRange?.Max ?? 0);
  }

  isBetweenFloorRange(floor: number): boolean {
    const range = this.floorRange;
    // Both ends belong to the stage: a range of 11 to 20 includes 11 and 20.
    return !!range && range.Min <= floor && floor <= range.Max;
  }
}

export class TrialTowerDailyRewardData {
  maxPassFloor = 0;
  dailyRewardItemDatas: TrialTowerDailyRewardItemData[] = [];

  init(info: pb.TrialTowerDailyRewardInfo | null): void {
    // Without info, the stages from the last reply stay.
    if (!info) return;
    this.maxPassFloor = info.MaxPassFloor;
    this.dailyRewardItemDatas = info.DailyRewardConfigs.map(stage => new TrialTowerDailyRewardItemData(stage));
  }

  /** The stage whose rewards the player gets each day. */
  getDailyCurrentRewardItemData(): TrialTowerDailyRewardItemData | undefined {
    // Undefined if no range contains the floor; if ranges overlap, the first in the server's order
    // wins.
    return this.dailyRewardItemDatas.find(stage => stage.isBetweenFloorRange(this.maxPassFloor));
  }
}
