import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { ConfigModule } from '#framework/config/ConfigModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';

type Type = pb.OVER_SEAS_TYPE;

const rowOf = (AwardType: Type) => ConfigModule.serchCfgByFilterObj('OverSeas', { AwardType });

class OverSeasRewards extends BaseActivityData {
  infos: readonly pb.OverSeasCommunityInfo[] = [];

  lootOf(type: Type): readonly pb.Loot[] {
    return rowOf(type)?.Loot ?? [];
  }
  isSwitchedOn(type: Type): boolean {
    return rowOf(type)?.Switch === 1;
  }
  isReceived(type: Type): boolean {
    return this.infoOf(type)?.Received === true;
  }
  /** Whether the reward can be claimed; false until the rewards have been fetched. */
  isClaimable(type: Type): boolean {
    return this.infoOf(type)?.Received === false;
  }
  infoOf(type: Type): pb.OverSeasCommunityInfo | undefined {
    return this.infos.find(({ Type }) => Type === type);
  }
}

/** Creates a base class for the one-time rewards of the overseas builds: for visiting a community, or for rating the game. */
export function OverSeasRewardsModule<T>(types: readonly Type[]) {
  abstract class OverSeasRewardsModule extends BaseActivityModule<T>() {
    readonly data = new OverSeasRewards();

    override get Data(): OverSeasRewards {
      return this.data;
    }
    /** Fetches the rewards. If the request fails, the old ones are kept. */
    override async getActivityDetail(): Promise<void> {
      const reply = await this.ask(new pb.GetOverSeasCommunityInfoReq({ Types: [...types] }));
      if (reply) this.data.infos = reply.List;
    }
    async claim(Type: Type): Promise<void> {
      const reply = await this.ask(new pb.OverSeasCommunityRewardReq({ Type }));
      if (!reply) return;
      const info = this.data.infoOf(Type);
      if (info) info.Received = true;
      RewardManager.Instance.onProcessRewards(reply.Reward);
    }
  }
  return OverSeasRewardsModule;
}
