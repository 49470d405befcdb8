/*
 * Takes a purchase from the balance check through the player's confirmation to the server request
 * and the display of the rewards. Paying cash is left to the caller's `payCash`, whose outcome is
 * passed on unchanged.
 */
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import { askPlayer } from '#ui/helpers/askPlayer';
import { announceDelivery, type PayOutcome } from './delivery';
import type { ShopPayData } from './ShopPayData';

export const VOUCHER_ID = 99;

/** Payment with vouchers, for overseas builds. One voucher is worth one cent. */
export class VoucherModule extends BaseModule<VoucherModule>() {
  getVoucherCount(): number {
    return PropModule.Instance.getConsumePropCount(VOUCHER_ID);
  }
  isEnoughVoucher(amount: number): boolean {
    return this.getVoucherCount() >= amount;
  }

  /** Buys goods with vouchers. Calls `payCash` if the player has too few or prefers cash, but not if the server refuses. */
  async buy({ NowPrice, PuchaseID }: ShopPayData, scene: pb.REPORT_SCENE_TYPE, payCash: () => Promise<PayOutcome>): Promise<PayOutcome> {
    // The price in cents is compared directly with the number of vouchers: goods for 499 need 499,
    // and exactly that many are enough.
    if (!this.isEnoughVoucher(NowPrice)) return payCash();
    const choice = await askPlayer({
      title: languages.voucher_confirm_view_title,
      content: Formatter.formatText(languages.voucher_confirm_view_content, NowPrice, this.getVoucherCount()),
      okTxt: languages.voucher_confirm_view_btn_confirm,
      cancelTxt: languages.voucher_confirm_view_btn_cancel,
      clickEmptyEnabled: true,
    });
    // Only the cancel button leads to cash. Closing the dialog in another way buys nothing.
    if (choice !== 'ok') return choice === 'cancel' ? payCash() : 'dismissed';
    // `PayModule` imports this module, so it is reached through `services` to avoid a circular
    // import.
    const reply = await services.PayModule.reqBuyProductByVoucher(PuchaseID, scene);
    if (!this.isValidRsp(reply)) return 'failed';
    this.delivery(reply);
    return 'delivered';
  }
  delivery(reply: pb.VoucherPurchaseRsp): void {
    announceDelivery(reply);
    RewardManager.Instance.onProcessRewards(reply.Reward);
  }
}
