/*
 * Builds a rules popup with an empty title and text, both handed to the view. The text wraps, and
 * its box grows with it up to 460, then scrolls.
 */
import { Server100PlayHelpView } from '#activities/server100/server100Views';
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { scrollUpTo } from '#kit/lists';
import { rich } from '#kit/show';
import { view } from '#resources/Common/view';

export default () => {
  const desc = rich('', { wrap: true, lineHeight: 36 });
  const frame = popup('', { theme: 'newServer', motto: '庆典规则' }, [
    sheet({ pad: 22 }, [scrollUpTo(460, { align: 'stretch' }, [desc])]),
    closeHint(),
  ]);
  return view(frame, Server100PlayHelpView, { tittle: frame.title, desc });
};
