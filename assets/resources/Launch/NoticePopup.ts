/*
 * Builds a notice window whose text and bottom tip start empty and reach NoticePopup as parts it
 * can fill.
 */
import { popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import { label, rich, sprite } from '#kit/show';
import { NoticePopup } from '#launch/notices/NoticePopup';
import { view } from '../Common/view';

export default () => {
  const content = rich('', { wrap: true, lineHeight: 34 });
  const bottomTips = label('', { colour: 'cream', size: 'small', pin: { bottom: -44 } });
  // Comes before the scroll in the sheet, so that the paper picture lies behind the text and not
  // over it.
  const watermark = sprite('icon/scroll-unfurled/paper', 200, 200, { pin: { right: 24, bottom: 20 }, opacity: 60 });
  const page = sheet({ pad: 24 }, [watermark, scroll({ grow: 1, align: 'stretch' }, [content])]);
  const frame = popup('公告', { w: 620, h: 560 }, [page, bottomTips]);
  return view(frame, NoticePopup, { title: frame.title, content, bottomTips, clickEmptyEnabled: true });
};
