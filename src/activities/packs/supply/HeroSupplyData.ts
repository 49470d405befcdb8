import { KeyedRows } from '#activities/common/KeyedRows';
import type { LootSums } from '#activities/common/Ladder';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { ConfigModule } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { AVAILABLE_TYPE } = pb;

export interface HeroSupplyItemData {
  readonly day: number;
  readonly propData: BasePropData | null;
}

/** A purchase that unlocks a prize for each day of the activity. */
export class HeroSupplyData extends BaseActivityData {
  isPay = false;
  currentDay = 0;
  /** The last day whose prize is claimed. */
  claimDay = 0;
  ShopData: ShopPayData | null = null;
  /** The item that the player gets right after the purchase. */
  buyInstantLoot: pb.Loot | undefined;
  private readonly days = new KeyedRows<HeroSupplyItemData>();

  getItemDatas(): readonly HeroSupplyItemData[] {
    return this.days.rows;
  }
  /** The state of a day's prize, as if the supply had been bought. */
  stateOf(day: number): pb.AVAILABLE_TYPE {
    if (day <= this.claimDay) return AVAILABLE_TYPE.AVAILABLE_TYPE_COMPLETE;
    return day <= this.currentDay ? AVAILABLE_TYPE.AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE.AVAILABLE_TYPE_UNABLE;
  }
  /** What the player would get at once by a purchase today. */
  getCurrentPayGetLoots(): LootSums {
    return this.sumsUpTo(this.currentDay);
  }
  /** What a purchase gives in all. */
  getTotalPayGetLoots(): LootSums {
    return this.sumsUpTo(Number.POSITIVE_INFINITY);
  }

  initData(info: pb.HeroSupplyInfo | null): void {
    if (!info) return;
    this.isPay = info.IsPay;
    this.claimDay = info.ClaimDay;
    this.currentDay = info.CurDay;
    this.days.keep([this.scheduleID, this.activityID], () => this.begin(info.PreviewReward));
  }

  private begin(previews: readonly pb.PreviewReward[]): HeroSupplyItemData[] {
    const sale = ConfigModule.getConfigAry('HeroSupplyPurchase')?.find(row => row.ActivityId === this.activityID);
    this.ShopData = sale ? ShopPayData.of(sale.PurchaseId) : null;
    this.buyInstantLoot = sale?.Loots[0];
    const rewards = RewardManager.Instance;
    const rows = ConfigModule.getConfigAry('HeroSupply')?.filter(row => row.ActivityId === this.activityID) ?? [];
    return rows.map(({ Day, DayLoots }) => {
      const preview = previews.find(({ PosIndex }) => PosIndex + 1 === Day)?.Rewards[0];
      return {
        day: Day,
        propData: preview ? (rewards.getPropDataListWithReward(preview)[0] ?? null) : rewards.getPropDataByLoot(DayLoots[0]),
      };
    });
  }
  /**
   * The sum of all prizes up to a day, and of the item that comes with the purchase. That item is listed first, unless it is also a prize.
   */
  private sumsUpTo(lastDay: number): LootSums {
    const sums: LootSums = new Map();
    for (const { day, propData } of this.days.rows)
      if (propData && day <= lastDay) sums.set(propData.getPropID(), (sums.get(propData.getPropID()) ?? 0) + propData.getPropCount());
    if (!this.buyInstantLoot) return sums;
    const { PropID, Value } = this.buyInstantLoot;
    const ofDays = sums.get(PropID);
    return ofDays ? sums.set(PropID, ofDays + Value) : new Map([[PropID, Value], ...sums]);
  }
}
