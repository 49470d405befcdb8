import { Server100PlayHelpView } from '#activities/server100/server100Views';
import { languages } from '#framework/text/languages';
import { popup, sheet } from '#kit/frames';
import { scroll } from '#kit/lists';
import { label, rich } from '#kit/show';
import { view } from '#resources/Common/view';

export default () => {
  const desc = rich('', { wrap: true, lineHeight: 36 });
  const hint = label(languages.common_click_empty_tips, { look: 'rim', colour: 'dim', size: 22, pin: { bottom: -48 } });
  const frame = popup('', { theme: 'newServer', motto: '庆典规则' }, [
    sheet({ pad: 22 }, [scroll({ h: 260, align: 'stretch' }, [desc])]),
    hint,
  ]);
  return view(frame, Server100PlayHelpView, { tittle: frame.title, desc });
};
