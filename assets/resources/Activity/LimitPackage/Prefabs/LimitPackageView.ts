/*
 * Shows limited packs in a popup with an arrow pager. The pager receives the packCard builder
 * together with the card's size, so pages and cards match.
 */
import type { LimitPackageItemData } from '#activities/packs/limited/LimitPackageData';
import { LimitPackageView } from '#activities/packs/limited/limitPackageViews';
import { arrowPager } from '#kit/arrowPager';
import { popup } from '#kit/frames';
import { view } from '#resources/Common/view';
import { cardSize, packCard } from '../packCard';

export default () => {
  const pager = arrowPager<LimitPackageItemData>(packCard, cardSize.w, cardSize.h);
  return view(popup('限时礼包', {}, [pager]), LimitPackageView, { pager });
};
