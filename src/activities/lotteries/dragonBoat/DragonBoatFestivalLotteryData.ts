import { BaseActivityData } from '#activities/core/BaseActivityData';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import { firstOf } from '../common/loots';

export class DragonBoatFestivalLotteryData extends BaseActivityData {
  curRound = 1;
  /** The current floor, from 1. */
  curLevel = 1;
  /** The boxes on the current floor, by board position. */
  readonly gridDicInfo = new Map<number, pb.DragonBoatLotteryGrid>();
  /** The board positions of opened boxes. */
  readonly hasOpenDic = new Set<number>();
  /** The board position of the box with the key; -1 until the player finds it. */
  keyIndex = -1;
  /** The rewards for reaching certain floors. */
  floorReward: readonly pb.DragonBoatFloorChest[] = [];
  /** The price for opening a box. */
  costItem: BasePropData | null = null;

  /** The number of opened boxes on this floor. */
  get hasClaimCount(): number {
    return this.hasOpenDic.size;
  }
  /** The number of all boxes on this floor. */
  get maxCount(): number {
    return this.gridDicInfo.size;
  }

  initData(reply: pb.GetDragonBoatLotteryInfoRsp): void {
    this.fresh(reply);
    this.floorReward = reply.FloorChestBoxs;
    for (const { Index, IsRewarded, IsFloorKey } of reply.LotteryGrids) {
      if (IsRewarded) this.addOpen(Index);
      if (IsFloorKey) this.markKey(Index);
    }
  }
  /** Starts a floor with all boxes closed. */
  fresh({ Floor, Round, LotteryGrids, Costs }: pb.DragonBoatLotteryNextFloorRsp): void {
    this.reset();
    this.curLevel = Floor;
    this.curRound = Round;
    this.costItem = firstOf(Costs);
    for (const grid of LotteryGrids) this.gridDicInfo.set(grid.Index, grid);
  }
  reset(): void {
    this.gridDicInfo.clear();
    this.hasOpenDic.clear();
    this.keyIndex = -1;
  }
  addOpen(index: number): void {
    this.hasOpenDic.add(index);
  }
  markKey(index: number): void {
    this.keyIndex = index;
  }
}
