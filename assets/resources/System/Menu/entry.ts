import type { ComponentType } from '#engine/component';
import type { Props } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { clickable, overMap, redDot } from '#kit/buttons';
import { attach, type Box, type Picture, signOf, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { MapCover } from '#ui/helpers/MapCover';
import { SeeThrough } from '#ui/helpers/SeeThrough';
import type { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import type { BaseButton } from '#ui/views/BaseButton';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

/** The width of an icon. */
export const iconSize = 72;
/** The height of an icon with its name below. */
export const iconHeight = iconSize + 18;
export const iconGap = 12;
/** Size of the carousel of activities, including its page dots. */
export const carouselSize = { w: iconSize + 8, h: iconHeight + 16 };
/** The height from one line of icons to the next. */
export const iconLine = iconHeight + iconGap;
/** From the screen's upper edge to the icons. The name of a place rises between them and the top bar. */
export const menuTop = topBarHeight + 24;

export interface EntryParts {
  readonly root: ReturnType<typeof stack>;
  readonly menuBtn: BaseButton;
  readonly icon: Sprite;
  readonly redDotItemView: RedDotItemView;
  readonly caption: Label;
}
interface IconBox extends Pick<Box, 'pin'> {
  /** The icon's width as a share of the disc's. */
  share: number;
}
/** A round icon over the map, its name below. */
export function entryParts(picture: Picture, text: string, disc: Picture = 'disc', iconBox: IconBox = { share: 0.78 }): EntryParts {
  const icon = sprite(signOf(picture), Math.round(iconSize * iconBox.share), undefined, iconBox);
  const caption = label(text, { look: 'rim', size: 20, pin: { bottom: -2 } });
  const redDotItemView = redDot({ right: -2, top: -2 });
  const face = stack({ w: iconSize, h: iconSize, bg: disc, pin: { top: 0 } }, [icon]);
  const root = stack({ w: iconSize, h: iconHeight }, [face, caption, redDotItemView]);
  attach(root, MapCover, {});
  attach(root, SeeThrough, { avoidsGraves: true });
  return { root, menuBtn: overMap(clickable(root, 0.92)), icon, redDotItemView, caption };
}

/** A menu entry with its own component. */
export function entry<V extends BaseMenuIconView>(
  type: ComponentType<V>,
  [picture, text, disc]: Parameters<typeof entryParts>,
  parts: Omit<Props<V>, 'menuBtn' | 'icon' | 'redDotItemView'>,
): V {
  const { root, menuBtn, icon, redDotItemView } = entryParts(picture, text, disc);
  return attach(root, type, { menuBtn, icon, redDotItemView, ...parts } as unknown as Props<V>);
}
