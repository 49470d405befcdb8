import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { recordsOf } from '../common/loots';

export type BonusesByQuality = ReadonlyMap<pb.MAGIC_EGG_QUALITY, readonly BasePropData[]>;

/** Groups the entries' rewards by quality, in their original order. */
export function byQuality(entries: readonly Pick<pb.MagicCapsuleInfo, 'Quality' | 'Loots'>[]): BonusesByQuality {
  const bonuses = new Map<pb.MAGIC_EGG_QUALITY, BasePropData[]>();
  for (const { Quality, Loots } of entries) bonuses.set(Quality, [...(bonuses.get(Quality) ?? []), ...recordsOf(Loots)]);
  return bonuses;
}

export class ActivityMagicLotteryData extends BaseActivityData {
  /** True if the next draw takes all capsules at once. */
  isAllDraw = false;
  isSkipAnimation = false;
  /** The time at which the server renews the set of capsules. 0 or -1 if it doesn't. */
  nextFreshTime = -1;
  /** True if the player can replace the set for free. */
  isFreeFresh = false;
  /** The capsules that are left in the set. */
  curCapsuleInfoList: readonly pb.MagicCapsuleInfo[] = [];

  get curCapusleInfoBonusDic(): BonusesByQuality {
    return byQuality(this.curCapsuleInfoList);
  }

  freshCapsuleInfo({ MagicCapsuleInfos, NextRefreshFree, RefreshCDTime }: pb.GetMagicCapsuleInfoRsp): void {
    this.lotteryFinish(MagicCapsuleInfos, NextRefreshFree);
    this.nextFreshTime = RefreshCDTime;
  }
  lotteryFinish(left: readonly pb.MagicCapsuleInfo[], isFreeFresh: boolean): void {
    this.curCapsuleInfoList = left;
    this.isFreeFresh = isFreeFresh;
  }
}
