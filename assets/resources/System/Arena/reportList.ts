/*
 * Builds what the report windows have in common: the row of a single fight and the popup around
 * the list. The caller makes its rows with `reportRow`, adds its own labels, and passes the maker
 * to `reportList`, whose parts then go to the view.
 */
import { button } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { type Child, column, edges, node, row, space, stack } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { type Look, watermark } from '#kit/scenes';
import { label } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { emptyRecord, outcomeMark } from './reportPieces';

/** The root and the parts that the rows of both lists share; `below` stands under the name, `beside` before the button. */
export function reportRow(below: Child, beside?: Child) {
  const parts = {
    winBg: node({ pin: edges, bg: 'cardGold' }),
    loseBg: node({ pin: edges, bg: 'cardGrey' }),
    winImg: outcomeMark(true),
    loseImg: outcomeMark(false),
    headIcon: headIcon({ w: 76 }),
    userName: label('', { look: 'bold', w: 180, align: 'left' }),
    detailBtn: button('other', '详情', { small: true, w: 92 }),
  };
  // Both backgrounds are pinned to the edges and come first, behind the contents. `loseBg` covers
  // `winBg` while both are active, and the two outcome marks share a place in the same way, so a
  // row must switch one of each pair off.
  const root = row({ h: 112, pad: [0, 12], gap: 10 }, [
    parts.winBg,
    parts.loseBg,
    stack({}, [parts.winImg, parts.loseImg]),
    parts.headIcon,
    column({ gap: gap.xs, align: 'start' }, [parts.userName, below]),
    space(),
    beside,
    parts.detailBtn,
  ]);
  return { root, parts };
}

/** The frame and the parts of a `ReportListView`. */
export function reportList<Report>(theme: Look, motto: string, makeRow: () => Child & object) {
  const strip = tabs(['进攻记录', '防守记录']);
  const emptyRecordContent = emptyRecord('暂无战斗记录');
  const listView = list<Report>(makeRow, { h: 660, gap: gap.s });
  // The watermark comes first, behind the list. The empty notice is laid over the list and starts
  // hidden.
  const frame = popup('战报', { theme, motto }, [
    tabbed(strip, {}, [watermark(['scroll', 'trophy', 'coins']), listView, emptyRecordContent]),
  ]);
  return { frame, parts: { listView, emptyRecordContent, tabGroup: strip.group } };
}
