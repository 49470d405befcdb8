/*
 * Builds the rules window: one wrapping rich text in a scroll area on a sheet. The view gets the
 * window's title and the text, so one window serves every topic.
 */
import { popup, sheet } from '#kit/frames';
import { scrollUpTo } from '#kit/lists';
import { rich } from '#kit/show';
import { view } from '#resources/Common/view';
import { HelpView } from '#ui/popups/HelpView';

export default () => {
  const desc = rich('', { wrap: true, lineHeight: 38 });
  const page = sheet({ pad: 24 }, [scrollUpTo(560, { align: 'stretch' }, [desc])]);
  const frame = popup('规则说明', { theme: 'handbook', motto: '冒险指南' }, [page]);
  return view(frame, HelpView, { tittle: frame.title, desc });
};
