import { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class PiggyBankData extends BaseActivityData {
  /** The bank as the server last told it. Only `IsPaid` is also set by the client, which knows of a payment before the delivery. */
  bank = new pb.PiggyBankInfo();

  initData(info: pb.PiggyBankInfo | null | undefined): void {
    if (info) this.bank = info;
  }
  getShopData(): ShopPayData | null {
    return ShopPayData.of(this.bank.PurchaseID);
  }

  get isFull(): boolean {
    return this.bank.CurProgress >= this.bank.TargetProgress;
  }
  get isUsedUp(): boolean {
    return this.bank.IsMaxStage && this.bank.IsClaimed;
  }
  get chestStatus(): pb.AVAILABLE_TYPE {
    if (this.isUsedUp) return AVAILABLE_TYPE_COMPLETE;
    return this.bank.IsPaid && this.isFull ? AVAILABLE_TYPE_ABLE : AVAILABLE_TYPE_UNABLE;
  }
  /** What the bank would give now. */
  get savings(): pb.Loot {
    return new pb.Loot({ ...this.bank.StoreLoot, Value: this.bank.CurProgress });
  }
}
