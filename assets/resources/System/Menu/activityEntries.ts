import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { ComponentType } from '#engine/component';
import { attach, type Picture, stack } from '#kit/node';
import { label } from '#kit/show';
import { entryParts } from './entry';

/** The time that is left stands on the icon. */
export function timedEntry(
  picture: Picture,
  text: string,
  type: ComponentType<ActivityMenuIconView> = ActivityMenuIconView,
): ActivityMenuIconView {
  const { root, menuBtn, icon, redDotItemView } = entryParts(picture, text, 'discRed');
  const timeTxt = label('', { look: 'bold', colour: 'gold', size: 20, w: 88, h: 22, overflow: 'shrink' });
  const timePlate = root.add(stack({ h: 22, bg: 'barBack', pad: [0, 3], pin: { top: 45 } }, [timeTxt]));
  return attach(root, type, { menuBtn, icon, redDotItemView, timeTxt, timePlate });
}
