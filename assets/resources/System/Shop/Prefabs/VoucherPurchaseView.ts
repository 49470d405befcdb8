/*
 * Builds the popup that asks how to pay: the voucher's picture and a prompt above two buttons. The
 * view tells the two ways apart by the fields buyBtn and useVoucherBtn.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { goodsFrame, label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { VOUCHER_ID } from '#shop/purchase/VoucherModule';
import { VoucherPurchaseView } from '#shop/purchase/VoucherPurchaseView';

export default () => {
  // The caption comes from the cancel text, yet the view receives this button as buyBtn. It stands
  // for the other way to pay, so don't wire it as a plain close button.
  const buyBtn = button('other', languages.voucher_confirm_view_btn_cancel, { w: 230 });
  const useVoucherBtn = button('main', languages.voucher_confirm_view_btn_confirm, { w: 230 });
  const frame = popup(languages.voucher_confirm_view_title, { w: 580 }, [
    sheet({ pad: 24, align: 'center' }, [sprite(goodsFrame(VOUCHER_ID), 110), label('请选择支付方式', { look: 'bold', size: 28 })]),
    row({ gap: gap.l, justify: 'center' }, [buyBtn, useVoucherBtn]),
  ]);
  return view(frame, VoucherPurchaseView, { useVoucherBtn, buyBtn });
};
