/*
 * Holds up to three callbacks from the opener and runs at most one of them per showing, whichever
 * choice comes first. Both buttons report their choice before they close the view, and closing it
 * without a choice counts as cancelling.
 */
import type { Part } from '#engine/parts';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    VoucherPurchaseView: VoucherPurchaseView;
  }
}

/** Lets the player choose between vouchers and cash. `VoucherModule` uses the confirmation dialog instead. */
export class VoucherPurchaseView extends BaseUIComponent {
  useVoucherBtn!: Part<BaseButton>;
  buyBtn!: Part<BaseButton>;
  private callbacks: Partial<Record<'useVoucher' | 'buy' | 'cancel', () => void>> = {};

  override onLoad(): void {
    this.useVoucherBtn.addClick(this.useVoucher, this);
    this.buyBtn.addClick(this.buy, this);
  }
  override onShow(useVoucher?: () => void, buy?: () => void, cancel?: () => void): void {
    this.callbacks = { useVoucher, buy, cancel };
  }
  override onClose(): void {
    this.choose('cancel');
  }

  useVoucher(): void {
    this.choose('useVoucher');
    this.close();
  }
  buy(): void {
    this.choose('buy');
    this.close();
  }
  private choose(choice: keyof typeof this.callbacks): void {
    const callback = this.callbacks[choice];
    // Emptied before the call, so that the `onClose` after a button press finds no `cancel`
    // callback to run, and a second press does nothing.
    this.callbacks = {};
    callback?.();
  }
}
