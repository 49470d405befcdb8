/*
 * Builds the VIP popup from the shared benefit rows and a button to customer service. The rows are
 * final once built, so `NativeVipView` receives the button alone.
 */
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { NativeVipView } from '#social/overseas/NativeVipView';
import { vipBenefits } from '../pieces';

export default () => {
  const goBtn = button('main', languages.common_connect_customer_service, { w: 240, self: 'center' });
  const frame = popup('VIP服务', { theme: 'vip', motto: '专属礼遇' }, [sheet({ gap: gap.s }, vipBenefits()), goBtn, closeHint()]);
  return view(frame, NativeVipView, { goBtn });
};
