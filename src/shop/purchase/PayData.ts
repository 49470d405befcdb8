import { BaseData } from '#framework/base/BaseData';
import type { PayInfo } from '#platform/hosts/sdkOperations';

export class PayData extends BaseData {
  /** Orders that were handed to a store in this run, and not yet delivered. */
  readonly OrderList: string[] = [];
  private payAmount = 0;
  private payInfo: PayInfo | null = null;

  addOrder(orderID: string): void {
    this.OrderList.push(orderID);
  }
  offPay(orderID: string): void {
    const at = this.OrderList.indexOf(orderID);
    if (at >= 0) this.OrderList.splice(at, 1);
  }

  setPayAmount(cents: number): void {
    this.payAmount = cents;
  }
  /** All that the player has paid, in cents. */
  getPayAmountPoint(): number {
    return this.payAmount;
  }
  getPayAmount(): number {
    return this.payAmount / 100;
  }

  setPayInfo(info: PayInfo): void {
    this.payInfo = info;
  }
  getIsInitedVcPay(): boolean {
    return this.payInfo !== null;
  }
  /** The address of the picture that leads to the publisher's own way to pay. */
  getQr(): string {
    return this.payInfo?.qr ?? '';
  }
  getShow(): boolean {
    return this.payInfo?.show ?? false;
  }
  getVcNum(): number {
    return this.payInfo?.vcNum ?? 0;
  }
}
