/*
 * Builds a speaker icon beside a masked strip, and hands the strip and its text to
 * `NoticeBarView`.
 */
import { Mask } from '#engine/widgets/mask';
import { NoticeBarView } from '#ui/menu/NoticeBarView';
import { attach, type Box, free, row } from './node';
import { rich, sprite } from './show';

/** A line with scrolling notices, hidden while there are none. */
export function noticeBar({ w = 500, ...box }: Box = {}): NoticeBarView {
  const richText = rich('', { colour: 'cream', size: 'small' });
  richText.node.setAnchor(0, 0.5);
  // At the default width the strip gets 440 pixels. Padding, icon and gap need 20 + 26 + 6 = 52,
  // so 8 stay spare.
  const bg = free({ w: w - 60, h: 36 }, [richText]);
  attach(bg, Mask, {});
  const root = row({ w, h: 36, bg: 'glass', pad: [0, 10], gap: 6, hidden: true, ...box }, [sprite('icon/speaker/gold', 26), bg]);
  return attach(root, NoticeBarView, { bg, richText });
}
