import { popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import { label, rich } from '#kit/show';
import { NoticePopup } from '#launch/notices/NoticePopup';
import { view } from '../Common/view';

export default () => {
  const content = rich('', { wrap: true, lineHeight: 34 });
  const bottomTips = label('', { colour: 'cream', size: 'small', pin: { bottom: -44 } });
  const page = sheet({ pad: 24 }, [scroll({ grow: 1, align: 'stretch' }, [content])]);
  const frame = popup('公告', { w: 620, h: 640, theme: 'travel', motto: '大陆快报' }, [page, bottomTips]);
  return view(frame, NoticePopup, { title: frame.title, content, bottomTips, clickEmptyEnabled: true });
};
