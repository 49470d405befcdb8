import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { GameNetService } from '#net/GameNetService';
import { pb } from '#protocol/pb';

type Type = pb.OVER_SEAS_TYPE;

const rowOf = (AwardType: Type) => ConfigModule.serchCfgByFilterObj('OverSeas', { AwardType });

/** The record of the overseas builds' one-time rewards: for visiting a community, or for a rating. */
export class OverSeasRewards extends BaseActivityData {
  private readonly types: readonly Type[];
  private infos: pb.OverSeasCommunityInfo[] = [];

  constructor(types: readonly Type[]) {
    super();
    this.types = types;
  }

  lootOf(type: Type): readonly pb.Loot[] {
    return rowOf(type)?.Loot ?? [];
  }
  isSwitchedOn(type: Type): boolean {
    return rowOf(type)?.Switch === 1;
  }
  isReceived(type: Type): boolean {
    return this.infoOf(type)?.Received === true;
  }
  /** Not before the server has said so. */
  isClaimable(type: Type): boolean {
    return this.infoOf(type)?.Received === false;
  }

  /** Where it fails, what was known stays. */
  async fetch(): Promise<void> {
    const reply = await GameNetService.Instance.sendReq(new pb.GetOverSeasCommunityInfoReq({ Types: [...this.types] }));
    if (reply?.Head?.Code === 0) this.infos = reply.List;
  }
  async claim(Type: Type): Promise<void> {
    const reply = await GameNetService.Instance.sendReq(new pb.OverSeasCommunityRewardReq({ Type }));
    const info = this.infoOf(Type);
    if (reply?.Head?.Code !== 0) return;
    if (info) info.Received = true;
    RewardManager.Instance.onProcessRewards(reply.Reward);
  }

  private infoOf(type: Type): pb.OverSeasCommunityInfo | undefined {
    return this.infos.find(({ Type }) => Type === type);
  }
}
