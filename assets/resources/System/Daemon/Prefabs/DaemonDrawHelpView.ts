/*
 * Builds the popup that explains the odds of a draw: a fixed tip, a heading, a list of name and
 * rate pairs, and a closing note. The heading, rows and note start empty, and their widgets are
 * handed to the view class.
 */
import { languages } from '#framework/text/languages';
import { DaemonDrawHelpItem, DaemonDrawHelpView } from '#heroes/growth/daemons/DaemonDrawView';
import type { NamedValue } from '#heroes/team/widgets/HeroAttrItem';
import { heading, headingText, popup, sheet } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, edges, node, row, space } from '#kit/node';
import { label, rich } from '#kit/show';
import { view } from '#resources/Common/view';

/**
 * Serves as the list's factory for one `NamedValue` row. The background comes first so that it
 * lies behind the texts, and the spacer between them pushes the rate to the right edge.
 */
function chanceRow(): DaemonDrawHelpItem {
  const bg = node({ bg: 'card', pin: edges });
  const nameTxt = rich('', { look: 'bold' });
  const rateTxt = label('', { look: 'bold' });
  return attach(row({ h: 52, pad: [0, 40] }, [bg, nameTxt, space(), rateTxt]), DaemonDrawHelpItem, { bg, nameTxt, rateTxt });
}

export default () => {
  const subTitleTxt = headingText('');
  const listView = list<NamedValue>(chanceRow, { h: 216, draggable: false });
  const bottomTxt = label('', { wrap: true, size: 22, colour: 'soft' });
  const frame = popup(languages.daemon_draw_help_title, { theme: 'daemons', motto: '守护灵之蛋' }, [
    sheet({ pad: 22 }, [
      rich(languages.daemon_draw_help_top_tip, { wrap: true, size: 22, lineHeight: 32 }),
      heading(subTitleTxt),
      listView,
      bottomTxt,
    ]),
  ]);
  return view(frame, DaemonDrawHelpView, { subTitleTxt, listView, bottomTxt });
};
