import type { Part } from '#engine/parts';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    VoucherPurchaseView: VoucherPurchaseView;
  }
}

/** The choice between vouchers and cash as a view of its own. The purchase road itself asks by the confirm pop-up. */
export class VoucherPurchaseView extends BaseUIComponent {
  useVoucherBtn!: Part<BaseButton>;
  buyBtn!: Part<BaseButton>;
  private answers: Partial<Record<'useVoucher' | 'buy' | 'cancel', () => void>> = {};

  override onLoad(): void {
    this.useVoucherBtn.addClick(this.useVoucher, this);
    this.buyBtn.addClick(this.buy, this);
  }
  override onShow(useVoucher?: () => void, buy?: () => void, cancel?: () => void): void {
    this.answers = { useVoucher, buy, cancel };
  }
  override onClose(): void {
    this.answer('cancel');
  }

  useVoucher(): void {
    this.answer('useVoucher');
    this.close();
  }
  buy(): void {
    this.answer('buy');
    this.close();
  }
  private answer(choice: keyof typeof this.answers): void {
    const call = this.answers[choice];
    this.answers = {};
    call?.();
  }
}
