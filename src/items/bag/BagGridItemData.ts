import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { pb } from '#protocol/pb';
import type { BasePropData } from '../records/BasePropData';

export type BagGridRow = ConfigRow<'BagGrid'>;

/** One grid of a bag page. */
export class BagGridItemData extends BaseData {
  BagPageType: pb.BAG_PAGE_TYPE = pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_INIT;
  /** The position on the page, from 0. */
  Index = 0;
  PropData: BasePropData | null = null;
  /** The `getPID` of the grid's item. It is kept here because a dismantled item's record is already blank when the bag is told. */
  ItemPID = 0;
  GridState: pb.LOCK_STATE = pb.LOCK_STATE.LOCK_STATE_INIT;
  /** The table's row with the level and price of a grid that isn't usable yet. */
  BagGridConfig: BagGridRow | null = null;
  /** True for the first grid that is for sale. */
  FirstUnlockAble = false;

  init(index: number, item: BasePropData | null, state: pb.LOCK_STATE, row: BagGridRow | null = null): void {
    this.setIndex(index);
    this.setPropData(item);
    this.setGridState(state);
    this.setGridConfig(row);
    this.FirstUnlockAble = false;
  }
  setIndex(index: number): void {
    this.Index = index;
  }
  setPropData(item: BasePropData | null): void {
    this.PropData = item;
    this.ItemPID = item?.getPID() ?? 0;
  }
  setGridState(state: pb.LOCK_STATE): void {
    this.GridState = state;
  }
  setGridConfig(row: BagGridRow | null): void {
    this.BagGridConfig = row;
  }
  setBagPageType(type: pb.BAG_PAGE_TYPE): void {
    this.BagPageType = type;
  }
}
