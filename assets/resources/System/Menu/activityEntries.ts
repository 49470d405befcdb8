/*
 * Builds entries that show a time, for activities with or without a view class of their own.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { ComponentType } from '#engine/component';
import { attach, type Picture, stack } from '#kit/node';
import { label } from '#kit/show';
import { entryParts } from './entry';

/** An entry with the time that is left on its disc, below the icon. */
export function timedEntry(
  picture: Picture,
  text: string,
  type: ComponentType<ActivityMenuIconView> = ActivityMenuIconView,
): ActivityMenuIconView {
  // A share of 0.64 gives an icon of 46 (72 * 0.64, rounded). From 2 it ends at 48, and the time
  // plate fills 49 to 69, still on the disc.
  const { root, menuBtn, icon, redDotItemView } = entryParts(picture, text, 'discRed', { share: 0.64, pin: { top: 2 } });
  const timeTxt = label('', { look: 'bold', colour: 'gold', size: 20, w: 84, h: 20, overflow: 'shrink' });
  const timePlate = root.add(stack({ h: 20, bg: 'barBack', pad: [0, 3], pin: { top: 49 } }, [timeTxt]));
  return attach(root, type, { menuBtn, icon, redDotItemView, timeTxt, timePlate });
}
