import { BaseData } from '#framework/base/BaseData';
import { pb } from '#protocol/pb';

/** The number of used and usable grids on a page of the bag. */
export class UserBagData extends BaseData {
  private type: pb.BAG_PAGE_TYPE = pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_INIT;
  private used = 0;
  private usable = 0;

  get BagPageType(): pb.BAG_PAGE_TYPE {
    return this.type;
  }
  /** Used grids. There can be more of them than usable ones. */
  get PropCount(): number {
    return this.used;
  }
  /** Usable grids, filled or empty. */
  get GridCount(): number {
    return this.usable;
  }
  get FreeCount(): number {
    return this.usable - this.used;
  }

  init(type: pb.BAG_PAGE_TYPE, used: number, usable: number): void {
    this.type = type;
    this.updateGridCount(usable);
    this.updatePropCount(used);
  }
  updateGridCount(count: number): void {
    this.usable = count;
  }
  updatePropCount(count: number): void {
    this.used = count;
  }
}
