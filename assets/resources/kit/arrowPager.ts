/*
 * Builds a pager from a list that can't be dragged, two arrow buttons and a row of dots, then
 * hands them to an `ArrowPager` on the root. The size passed in is that of the list alone, so the
 * whole piece is taller by the arrow row and a gap.
 */
import { ArrowPager } from '#activities/common/ArrowPager';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { iconButton } from './buttons';
import { list } from './lists';
import { attach, type Child, column, node, stack } from './node';
import { pageDots } from './tabs';
import { gap } from './theme';

/** Pages of the given size with dots below them, between an arrow at each side. */
export function arrowPager<T>(page: () => Child & object, w: number, h: number): ArrowPager<T> {
  const listView = list<T>(page, { w, h, horizontal: true, draggable: false, gap: 2 * gap.xl, padStart: 0, padEnd: 0 });
  const leftBtn = iconButton('arrowLeft', { w: 60, disc: 'blue', pin: { left: 0 } });
  const rightBtn = iconButton('arrowRight', { w: 60, disc: 'blue', pin: { right: 0 } });
  // The buttons are pinned to opposite ends, which leaves 320 - 2 * 60 = 200 between them for the
  // dots stacked on the same row.
  const arrowContainer = node({ w: 320, h: 60 }, [leftBtn, rightBtn]);
  appearClip(arrowContainer, 'ArrowBtnNode_appear', [leftBtn, rightBtn]);
  const arrowAnimation = pulse(arrowContainer, 'ArrowBtnNode_idle', arrowContainer, 1.04);
  const indicator = pageDots();
  const root = column({ gap: gap.s }, [listView, stack({}, [arrowContainer, indicator])]);
  return attach(root, ArrowPager<T>, { listView, leftBtn, rightBtn, arrowContainer, arrowAnimation, indicator });
}
