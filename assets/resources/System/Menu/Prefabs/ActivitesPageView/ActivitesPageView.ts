/*
 * Builds the carousel of activities: three equal slots in a viewport that clips them, with page
 * dots at the lower edge. The carousel's view gets the slots, the dots and the viewport's mask.
 */
import { ActivitesPageItem } from '#activities/carousel/ActivitesPageItem';
import { ActivitesPageView } from '#activities/carousel/ActivitesPageView';
import { Mask } from '#engine/widgets/mask';
import { attach, free, stack } from '#kit/node';
import { pageDots } from '#kit/tabs';
import { carouselSize, iconHeight } from '#resources/System/Menu/entry';

export default () => {
  // Each slot is 80 by 98, since 72 + 8 = 80 and 90 + 8 = 98.
  const size = { w: carouselSize.w, h: iconHeight + 8 };
  const slots = [1, 2, 3].map(number => {
    const container = stack({ name: `pageItem_${number}`, ...size });
    return attach(container, ActivitesPageItem, { container });
  });
  const viewport = free({ ...size, pin: { top: -4 } }, slots);
  const indicator = pageDots({ gap: 4, scale: 0.5, pin: { bottom: -6 } });
  const root = stack(carouselSize, [viewport, indicator]);
  return attach(root, ActivitesPageView, { slots, indicator, mask: viewport.addComponent(Mask) });
};
