import { NoticePopup } from '../../../src/launch/notices/NoticePopup';
import { view } from '../Common/view';
import { popup } from '../kit/frames';
import { scroll } from '../kit/lists';
import { column } from '../kit/node';
import { label, rich } from '../kit/show';

export default () => {
  const content = rich('', { wrap: true, lineHeight: 34 });
  const bottomTips = label('', { colour: 'cream', size: 'small', pin: { bottom: -44 } });
  const sheet = column({ bg: 'paper', pad: 24, align: 'stretch', grow: 1 }, [scroll({ grow: 1, align: 'stretch' }, [content])]);
  const frame = popup('公告', { w: 620, h: 720 }, [sheet, bottomTips]);
  return view(frame, NoticePopup, { title: frame.title, content, bottomTips, clickEmptyEnabled: true });
};
