import { BaseActivityData } from '#activities/core/BaseActivityData';
import { pb } from '#protocol/pb';
import { ShopPayData } from '#shop/purchase/ShopPayData';

const { AVAILABLE_TYPE_UNABLE, AVAILABLE_TYPE_ABLE, AVAILABLE_TYPE_COMPLETE } = pb.AVAILABLE_TYPE;

export class PiggyBankData extends BaseActivityData {
  /** The server's last state of the bank. The client itself only sets `IsPaid`, as soon as a payment succeeds. */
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
  /** The reward for emptying the bank now. */
  get savings(): pb.Loot {
    return new pb.Loot({ ...this.bank.StoreLoot, Value: this.bank.CurProgress });
  }
}
