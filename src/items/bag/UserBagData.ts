import { BaseData } from '#framework/base/BaseData';
import { pb } from '#protocol/pb';

/** How full a page of the bag is. */
export class UserBagData extends BaseData {
  private type: pb.BAG_PAGE_TYPE = pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_INIT;
  private used = 0;
  private usable = 0;

  get BagPageType(): pb.BAG_PAGE_TYPE {
    return this.type;
  }
  /** Grids in use. There may be more of them than can be used. */
  get PropCount(): number {
    return this.used;
  }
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
