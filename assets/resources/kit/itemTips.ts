import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import type { PropItemView } from '#items/widget/PropItemView';
import { fadeIn, fadeOut } from '#resources/Common/clips';
import { PageCover } from '#ui/views/PageWidth';
import { itemView } from './items';
import { type Area, attach, type Child, column, edges, free, row, shield } from './node';
import { label, sprite } from './show';
import { gap } from './theme';

/** Settings for the view of a bubble. It fades, doesn't darken the screen, and closes when the screen is turned. */
export const bubbleView = { openAnimation: fadeIn, closeAnimation: fadeOut, modalColor: 0, isBeside: true };

/** A dark bubble that places itself beside a node. Its node covers the screen, and takes the view's component. */
export function tipBubble(area: Area, children: readonly Child[]): PropBubbleViewAutoFit {
  const bubbleNode = shield(column({ bg: 'tipCard', pad: [16, 18], gap: gap.s, align: 'stretch', ...area }, children));
  const arrowNode = sprite('tipArrow', 28, 16, { hidden: true }).node;
  const root = free({ pin: edges }, [bubbleNode, arrowNode]);
  attach(root, PageCover, {});
  return attach(root, PropBubbleViewAutoFit, { convertTransform: root, bubbleNode, arrowNode });
}

/**
 * A hint at the foot of a window that a tap beside the window closes it. It lies inside the window, since it would cover other things
 * below.
 */
export const closeHint = (): Node => label(languages.common_click_empty_tips, { colour: 'dim', size: 'small', self: 'center' }).node;

/** A window without title or cross. */
export const tipCard = (area: Area, children: readonly Child[]): { root: Node } => ({
  root: shield(column({ w: 600, bg: 'popup', pad: 24, gap: 16, align: 'stretch', ...area }, [...children, closeHint()])),
});

export interface ItemHead {
  readonly root: Node;
  readonly icon: PropItemView;
  readonly nameLabel: Label;
}
/** An item with its name, for dark ground. The lines stand below the name. */
export function itemHead(lines: readonly Child[]): ItemHead {
  const icon = itemView({ self: 'start' });
  const nameLabel = label('', { look: 'graded', size: 30, align: 'left' });
  return {
    root: row({ bg: 'night', pad: 12, gap: 18 }, [icon, column({ grow: 1, gap: gap.xs, align: 'stretch' }, [nameLabel, ...lines])]),
    icon,
    nameLabel,
  };
}
export const itemNote = (): Label => label('', { colour: 'sky', size: 22, wrap: true });
