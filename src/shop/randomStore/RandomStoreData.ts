import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { BasePropData } from '#items/records/BasePropData';
import { RewardManager } from '#items/rewards/RewardManager';
import { recordOf } from '#items/widget/itemEntry';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

/** The goods in one slot of the store. */
export class RandomStoreItemData {
  propData: BasePropData | null = null;
  private readonly grid: pb.RandomStoreGrid;
  private exchangeTimes: number;

  constructor(grid: pb.RandomStoreGrid) {
    this.grid = grid;
    this.exchangeTimes = grid.ExchangeTimes;
  }
  async init(): Promise<this> {
    const loot = this.grid.ExchangeProp;
    this.propData = (await RewardManager.Instance.getPropDataByLootWithSendMsg(loot)) ?? recordOf(loot);
    return this;
  }
  setExchangeTimesWithDetla(count: number): void {
    this.exchangeTimes += count;
  }

  /** Whether the other slot is this one with the same goods at the same price. Replies bring a new record for every slot. */
  isSameOffer({ grid }: RandomStoreItemData): boolean {
    const offerOf = ({ GridID, ExchangeProp, CostProp }: pb.RandomStoreGrid) => JSON.stringify([GridID, ExchangeProp, CostProp]);
    return offerOf(grid) === offerOf(this.grid);
  }

  get gridID(): number {
    return this.grid.GridID;
  }
  get gridType(): pb.RANDOM_STORE_GRID_TYPE {
    return this.grid.GridType;
  }
  get consumePropID(): number {
    return this.grid.CostProp?.PropID ?? 0;
  }
  get nowPrice(): number {
    return this.grid.CostProp?.Value ?? 0;
  }
  get discount(): number {
    return this.grid.CostProp?.Discount ?? 0;
  }
  /** Purchase limit; 0 for no limit. */
  get limitNum(): number {
    return this.grid.ExchangeLimit;
  }
  get leftBuyNum(): number {
    return Math.max(0, this.limitNum - this.exchangeTimes);
  }
  get IsFree(): boolean {
    return this.gridType === pb.RANDOM_STORE_GRID_TYPE.RANDOM_STORE_GRID_TYPE_FREE || this.nowPrice === 0;
  }
  /** False if sold out. Doesn't check whether the player can pay. */
  get BuyAble(): boolean {
    return this.limitNum === 0 || this.leftBuyNum > 0;
  }
}

export class RandomStoreData extends BaseActivityData {
  /** End of the round (Unix seconds). */
  nextRoundCD = 0;
  maxRefreshTimes = 0;
  /** Re-rolls already used. */
  curRefreshTimes = 0;
  /** Costs of re-rolling the goods. The index is the number of re-rolls already used. */
  refreshCosts: readonly pb.Cost[] = [];
  randomStoreItemDatas: readonly RandomStoreItemData[] = [];

  async initData(reply: pb.GetRandomStoreInfoRsp | pb.RandomStoreRefreshRsp): Promise<void> {
    const items = await Promise.all(reply.Grids.map(grid => new RandomStoreItemData(grid).init()));
    if ('NextRoundTime' in reply) this.nextRoundCD = reply.NextRoundTime;
    this.maxRefreshTimes = reply.MaxRefreshTimes;
    this.curRefreshTimes = reply.CurRefreshTimes;
    this.refreshCosts = reply.RefreshCosts;
    this.randomStoreItemDatas = items;
    const hasGift = items.some(grid => grid.IsFree && grid.BuyAble);
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_BLACK_MARKET_RANDOM, hasGift);
  }
  canRefresh(): boolean {
    return this.curRefreshTimes < this.maxRefreshTimes;
  }
  get refreshCost(): pb.Cost | undefined {
    return this.refreshCosts.at(Math.max(0, this.curRefreshTimes));
  }
}
