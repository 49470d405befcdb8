/*
 * Builds the black market from the shared hub frame and hands its parts to the view, with the
 * frame's close button as backBtn.
 */
import { hub } from '#kit/hubs';
import { view } from '#resources/Common/view';
import { BlackMarketBottomBtnItem, BlackMarketView } from '#shop/blackMarket/BlackMarketView';

export default () => {
  const { frame, parts } = hub('blackMarket', BlackMarketBottomBtnItem, { reverse: false });
  return view(frame, BlackMarketView, { ...parts, backBtn: frame.closeBtn });
};
