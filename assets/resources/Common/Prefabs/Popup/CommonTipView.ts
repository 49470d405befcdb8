/*
 * Builds four hidden tip bubbles, one for each corner, on a node that covers the page. The view
 * picks the one that fits the place of the tap, so that the bubble extends towards the middle of
 * the screen.
 */
import { bubbleView } from '#kit/itemTips';
import { attach, column, edges, node } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { CommonTipItem } from '#ui/popups/CommonTipItem';
import { CommonTipView } from '#ui/popups/CommonTipView';
import { PageCover } from '#ui/views/PageWidth';

/** Distance of the pointer from the bubble's nearer end, as a share of its width. */
const share = 0.12;
const w = 330;

function bubble(side: 'left' | 'right', end: 'top' | 'down'): CommonTipItem {
  const tittle = label('', { look: 'bold', colour: 'power', align: 'left' });
  const desc = rich('', { size: 'small', wrap: true, lineHeight: 28 });
  // Subtracting half the arrow's 24 puts its centre at the share: 330 × 0.12 = 39.6, so it starts
  // at 27.6. The inset of -23 leaves it overlapping the bubble by 1, without a seam.
  const pointer = sprite(end === 'down' ? 'arrowDown' : 'arrowUp', 24, 24, {
    pin: { [side]: w * share - 12, [end === 'down' ? 'bottom' : 'top']: -23 },
  });
  const root = column({ w, bg: 'card', pad: [18, 20], gap: gap.s, align: 'stretch', hidden: true }, [tittle, desc, pointer]);
  // The anchor sits above or below the pointer's centre, at 0.12 or 0.88 of the width, so placing
  // the bubble at a point aims the pointer there.
  root.setAnchor(side === 'left' ? share : 1 - share, end === 'down' ? 0 : 1);
  return attach(root, CommonTipItem, { content: root, tittle, desc });
}

export default () => {
  const tipLeftTop = bubble('left', 'top');
  const tipLeftDown = bubble('left', 'down');
  const tipRightTop = bubble('right', 'top');
  const tipRightDown = bubble('right', 'down');
  const content = node({ pin: edges }, [tipLeftTop, tipLeftDown, tipRightTop, tipRightDown]);
  attach(content, PageCover, {});
  const bubbles = { tipLeftTop, tipLeftDown, tipRightTop, tipRightDown };
  return attach(content, CommonTipView, { ...bubbleView, content, ...bubbles });
};
