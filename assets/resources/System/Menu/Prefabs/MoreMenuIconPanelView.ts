/*
 * Builds the panel of further icons, two in a line, together with a 更多 button of its own.
 */
import { attach, edges, free, shield, wrap } from '#kit/node';
import { MoreMenuIconPanelView } from '#ui/menu/MoreMenuIconPanelView';
import { entryParts } from '../entry';

export default () => {
  const button = entryParts('more', '更多');
  const content = shield(wrap({ columns: 2, gap: 16, lineGap: 12, pad: 16, bg: 'glass' }));
  // Anchored at its upper edge, so the panel grows downwards.
  content.setAnchor(0.5, 1);
  const root = free({ pin: edges }, [content, button]);
  return attach(root, MoreMenuIconPanelView, { moreBtnNode: button.root, content, modalColor: 0, isBeside: true });
};
