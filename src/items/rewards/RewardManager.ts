import { Singleton } from '#framework/base/Singleton';
import { provide, services } from '#framework/services';
import type { pb } from '#protocol/pb';
import '../loot/LootManager';
import { rewardRecords } from '../loot/rewardRecords';
import { PropModule } from '../props/PropModule';
import type { BasePropData } from '../records/BasePropData';

declare module '#framework/services' {
  interface Services {
    RewardManager: RewardManager;
  }
}

export interface RewardOptions {
  title?: string;
  /** The player has seen them. */
  closeCallback?: () => void;
  /** Taken, but not shown. */
  banDisplayView?: boolean;
}

/** Stand-in until rewards have a display of their own: consumables are added to what the player has, and a toast names them. */
export class RewardManager extends Singleton<RewardManager>() {
  onProcessRewards(rewards: readonly pb.Reward[] | null | undefined, options: RewardOptions = {}): void {
    if (!rewards?.length) return;
    const records = rewards.flatMap(rewardRecords);
    PropModule.Instance.updateConsumePropDataWithPropInfoList(rewards.flatMap(({ PropInfos }) => PropInfos));
    if (options.banDisplayView) return;
    const lines = records.map(record => `${record.getPropName()} x${record.getPropCount()}`);
    void services.GameViewCtrl.showToast([options.title, ...lines].filter(Boolean).join(' '));
    options.closeCallback?.();
  }
  getPropDataListWithReward(reward: pb.Reward): BasePropData[] {
    return rewardRecords(reward);
  }
}
provide('RewardManager', () => RewardManager.Instance);
