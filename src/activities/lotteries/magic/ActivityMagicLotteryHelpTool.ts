import { ConfigModule } from '#framework/config/ConfigModule';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { type BonusesByQuality, byQuality } from './ActivityMagicLotteryData';

/** The colours of red, orange and blue capsules. */
const QualityColors = [0xff3030, 0xffe15e, 0x0cc1ff];

export const ActivityMagicLotteryHelpTool = {
  colourOf: (quality: pb.MAGIC_EGG_QUALITY): number => QualityColors[quality - 1],

  settingsOf(activityID: number) {
    const row = ConfigModule.getConfigAry('MagicCapsule')?.findLast(({ ActivityID }) => ActivityID === activityID);
    return {
      /** The number of capsules in a full set. */
      maxCount: row?.RefreshCount ?? 0,
      /** The pack offered to a player who can't pay for a draw. */
      packIndex: row?.PackageIndex ?? 0,
      /** The price for replacing the set. */
      cost: LootManager.Instance.createPropData(row?.ResetRefreshCostLoot, true),
      /** The VIP level required to draw all capsules at once. */
      vipLevel: row?.TenHitVIPLevel ?? 0,
    };
  },
  poolsOf: (activityID: number): BonusesByQuality =>
    byQuality(ConfigModule.getConfigAry('MagicCapsuleReward')?.filter(({ ActivityID }) => ActivityID === activityID) ?? []),

  /**
   * The price of a draw, which rises with each draw from the set. `draw` counts from 1. With `isAllDraw`, the sum for this draw and all
   * following ones.
   */
  GetLotteryCost(draw: number, isAllDraw: boolean): BasePropData | null {
    const prices = (ConfigModule.getConfigAry('MagicCapsuleCost') ?? []).flatMap(({ Loots }) => Loots[0] ?? []);
    const due = prices.slice(Math.max(0, draw - 1));
    if (!isAllDraw || !due.length) return LootManager.Instance.createPropData(due[0], true);
    return LootManager.Instance.createPropData(new pb.Loot({ ...prices[0], Value: due.reduce((sum, { Value }) => sum + Value, 0) }));
  },
};
