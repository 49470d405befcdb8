import type { pb } from '#protocol/pb';

/** What the player has paid, and whether the server has closed payment. */
export class UserPaymentData {
  /** In cents. */
  totalPaymentAmount = 0;
  totalPaymentTimes = 0;
  maxPaymentAmount = 0;
  lastPaymentTimeStamp = 0;
  lastMonthPaymentAmount = 0;
  lastMonthMaxPaymentAmount = 0;
  lastMonthPaymentTimes = 0;
  /** Paid orders whose goods the client hasn't fetched yet. */
  deliverOrderIDs: readonly string[] | null = null;
  /** True if the server has closed payment. */
  isPayClose = false;

  initData(info: pb.UserPaymentInfo | null | undefined): void {
    if (!info) return;
    this.totalPaymentAmount = info.TotalPaymentAmount;
    this.totalPaymentTimes = info.TotalPaymentTimes;
    this.maxPaymentAmount = info.MaxPaymentAmount;
    this.lastPaymentTimeStamp = info.LastPaymentTimeStamp;
    this.lastMonthPaymentAmount = info.LastMonthPaymentAmount;
    this.lastMonthMaxPaymentAmount = info.LastMonthMaxPaymentAmount;
    this.lastMonthPaymentTimes = info.LastMonthPaymentTimes;
    this.deliverOrderIDs = info.DeliverOrderIDs;
    this.isPayClose = info.IsPayClose;
  }

  getIsPayClose(): boolean {
    return this.isPayClose;
  }
  setIsPayClose(closed: boolean): void {
    this.isPayClose = closed;
  }
}
