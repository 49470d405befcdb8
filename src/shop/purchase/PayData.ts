import { BaseData } from '#framework/base/BaseData';
import type { PayInfo } from '#platform/hosts/sdkOperations';

export class PayData extends BaseData {
  /** Orders placed since the client started that haven't been delivered. */
  readonly OrderList: string[] = [];
  private payAmount = 0;
  private payInfo: PayInfo | null = null;

  addOrder(orderID: string): void {
    this.OrderList.push(orderID);
  }
  /** Removes an order after its delivery. */
  offPay(orderID: string): void {
    const at = this.OrderList.indexOf(orderID);
    if (at >= 0) this.OrderList.splice(at, 1);
  }

  setPayAmount(cents: number): void {
    this.payAmount = cents;
  }
  /** The total that the player has paid, in cents. */
  getPayAmountPoint(): number {
    return this.payAmount;
  }
  /** The total that the player has paid, in yuan. */
  getPayAmount(): number {
    return this.payAmount / 100;
  }

  setPayInfo(info: PayInfo): void {
    this.payInfo = info;
  }
  /** True once the publisher's payment service has replied. */
  getIsInitedVcPay(): boolean {
    return this.payInfo !== null;
  }
  /** The URL of the QR code for following the publisher's account. */
  getQr(): string {
    return this.payInfo?.qr ?? '';
  }
  /** Whether the menu shows the official guide. */
  getShow(): boolean {
    return this.payInfo?.show ?? false;
  }
  getVcNum(): number {
    return this.payInfo?.vcNum ?? 0;
  }
}
