/*
 * Builds the shop from the shared hub frame and also hands its backdrop to the view, as bgSprite.
 */
import { hub } from '#kit/hubs';
import { view } from '#resources/Common/view';
import { ShopBottomBtnItem, ShopView } from '#shop/store/ShopView';

export default () => {
  const { frame, parts, backdrop } = hub('shop', ShopBottomBtnItem);
  return view(frame, ShopView, { ...parts, backBtn: frame.closeBtn, bgSprite: backdrop });
};
