/*
 * Shows a single limited pack in a popup, using the same card as the paged popup, with a closing
 * hint below it.
 */
import { LimitPackagePopup } from '#activities/packs/limited/limitPackageViews';
import { popup } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { view } from '#resources/Common/view';
import { packCard } from '../packCard';

export default () => {
  const itemView = packCard();
  return view(popup('限时礼包', {}, [itemView, closeHint()]), LimitPackagePopup, { itemView });
};
