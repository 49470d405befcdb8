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
      /** How many capsules a full set has. */
      maxCount: row?.RefreshCount ?? 0,
      /** The pack that is offered to a player who can't pay a draw. */
      packIndex: row?.PackageIndex ?? 0,
      /** The price of a new set. */
      cost: LootManager.Instance.createPropData(row?.ResetRefreshCostLoot, true),
      /** The VIP level from which all capsules can be drawn at once. */
      vipLevel: row?.TenHitVIPLevel ?? 0,
    };
  },
  poolsOf: (activityID: number): BonusesByQuality =>
    byQuality(ConfigModule.getConfigAry('MagicCapsuleReward')?.filter(({ ActivityID }) => ActivityID === activityID) ?? []),

  /** The price of a set's draw with this number, counted from 1. With `isAllDraw`, that of this draw and all after it. */
  GetLotteryCost(draw: number, isAllDraw: boolean): BasePropData | null {
    const prices = (ConfigModule.getConfigAry('MagicCapsuleCost') ?? []).flatMap(({ Loots }) => Loots[0] ?? []);
    const due = prices.slice(Math.max(0, draw - 1));
    if (!isAllDraw || !due.length) return LootManager.Instance.createPropData(due[0], true);
    return LootManager.Instance.createPropData(new pb.Loot({ ...prices[0], Value: due.reduce((sum, { Value }) => sum + Value, 0) }));
  },
};
