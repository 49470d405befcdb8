import { pb } from '#protocol/pb';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

/** The chests of a level. Each opens at a share of the dragon's health, or on the endless level at a total damage. */
export class DragonNestStageRewardData {
  /** In the server's order. */
  itemData: readonly pb.DragonNestStageRewardInfo[] = [];
  /** The damage that the player has done, as a share of the dragon's health in 1/10000. */
  currentStagePercent = 0;
  /** The damage that the player has done on an endless level. */
  currentEndlessDamage = 0;

  init(stages: readonly pb.DragonNestStageRewardInfo[]): this {
    this.itemData = stages;
    return this;
  }

  /** The damage needed for the last chest of an endless level. */
  getCurrentEndlessMaxDamage(): number {
    return Math.max(0, ...this.itemData.map(({ Damage }) => Damage));
  }
  isAllClaimed(): boolean {
    return this.itemData.length > 0 && this.itemData.every(({ RewardStatus }) => RewardStatus === AVAILABLE_TYPE_COMPLETE);
  }
  /** True if all targets have been reached, whether claimed or not. */
  hasClaimRewards(): boolean {
    return this.itemData.length > 0 && this.itemData.every(({ RewardStatus }) => RewardStatus !== AVAILABLE_TYPE_UNABLE);
  }
}
