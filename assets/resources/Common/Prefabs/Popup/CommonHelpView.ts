import { popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import { rich } from '#kit/show';
import { view } from '#resources/Common/view';
import { HelpView } from '#ui/popups/HelpView';

export default () => {
  const desc = rich('', { wrap: true, lineHeight: 34 });
  const page = sheet({ pad: 24 }, [scroll({ grow: 1, align: 'stretch' }, [desc])]);
  const frame = popup('规则说明', { w: 620, h: 480 }, [page]);
  return view(frame, HelpView, { tittle: frame.title, desc });
};
