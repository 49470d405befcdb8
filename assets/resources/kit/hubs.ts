import type { ComponentType } from '#engine/component';
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import { designSize, screen } from '#engine/screen';
import { Sprite } from '#engine/widgets/sprite';
import { BothLooks } from '#ui/views/BothLooks';
import { DoublePage, pageEdge } from '#ui/views/PageWidth';
import type { HubButton } from '#ui/widgets/hub/HubButton';
import { clickable, redDot } from './buttons';
import { besideBanner, type Frame, fullScreen, type HeadLook } from './frames';
import { scroll, shadeEnds } from './lists';
import { type Area, attach, type Child, column, edges, node, row, stack } from './node';
import type { Look } from './scenes';
import { sprite } from './show';
import { gap } from './theme';

const button = { w: 132, h: 112 };

function hubButton(type: ComponentType<HubButton>): Node {
  const icon = sprite(null, 62, 62, { pin: { top: 8 } });
  const showName = sprite(null, 124, 32, { pin: { bottom: 6 } });
  const selected = node({ bg: 'cardGold', pin: edges, hidden: true });
  const redDotItemView = redDot({ right: 2, top: 0 });
  const root = stack({ ...button, bg: 'night' }, [selected, icon, showName, redDotItemView]);
  return attach(root, type, { clickBtn: clickable(root, 0.95), icon, showName, selected, redDotItemView }).node;
}

/** A screen below the lifted top bar, without a heading. `footHeight` is the height of the back button's row. */
export function belowTopBar(theme: Look, footHeight: number, children: readonly Child[], double = false): Frame {
  return fullScreen('', { theme, untitled: true, double, pad: [6, pageEdge, footHeight, pageEdge] }, children);
}

/**
 * The screen of a `HubView`, below the top bar. It has room for pages, and a strip of buttons that runs from right to left, unless
 * `reverse` is false.
 */
export function hub(theme: Look, buttonType: ComponentType<HubButton>, { reverse = true, over = [] as readonly Child[] } = {}) {
  const viewParent = node({ name: 'pages', grow: 1 });
  const place = { h: button.h + 8, gap: gap.s, reverse, pin: { left: 98, right: 8, bottom: 6 } };
  const multBtnParent = shadeEnds(scroll({ ...place, horizontal: true, hidden: true }, []));
  attach(multBtnParent, BothLooks, {
    // On a wide screen the strip extends beyond the page to the screen's edge, so that no button is cut off.
    arrange(isWide) {
      const spare = isWide ? screen.width / DoublePage.scale / 2 - designSize.width : 0;
      pin(multBtnParent.node, { right: place.pin.right - spare });
    },
  });
  const singleBtnParent = row({ ...place, justify: 'center' });
  const frame = belowTopBar(theme, button.h + 22, [viewParent, singleBtnParent, multBtnParent, ...over], true);
  const parts = { viewParent, multBtnParent, singleBtnParent, bottomItemPrefab: () => hubButton(buttonType) };
  return { frame, parts, backdrop: frame.root.children[0].need(Sprite) };
}

/** The root of a page in a hub. It usually has a banner, with the content below or, on wide screens, beside it. */
export const hubPage = (children: readonly Child[], area: Area = {}, look?: HeadLook): Node =>
  column({ pin: edges, gap: gap.m, align: 'stretch', ...area }, besideBanner(children, area.gap, look));
