/*
 * Builds the notice pop-up: tabs on top, and below them a sheet with a heading and scrolling text.
 * Title and content start empty, and the view receives them with the tabs and the scroll view.
 */
import { heading, headingText, popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import { attach, column } from '#kit/node';
import { rich } from '#kit/show';
import { tabStrip } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { NoticeInGameView } from '#social/notices/NoticeInGameView';
import { ClickableComponent } from '#ui/views/ClickableComponent';

export default () => {
  // Made apart from its heading, so that the view can keep hold of the text and change it with the
  // notice.
  const title = headingText('');
  const content = rich('', { wrap: true, lineHeight: 36 });
  attach(content, ClickableComponent, {});
  const textScrollView = scroll({ grow: 1, align: 'stretch', pad: [0, 12] }, [content]);
  const tittleTabs = tabStrip({ pad: [0, 8] });
  const frame = popup('公告', { h: 980, wide: true, theme: 'travel', motto: '大陆快报' }, [
    column({ grow: 1, align: 'stretch' }, [tittleTabs, sheet({ pad: [18, 14] }, [heading(title), textScrollView])]),
  ]);
  return view(frame, NoticeInGameView, { title, content, textScrollView, tittleTabs });
};
