/*
 * Builds the report popup for boss fights: a tabbed table with a row for each hero and a bar for
 * each figure in figureLooks. That list drives the headings, the bars and the numbers alike, so a
 * figure added there gets its column everywhere. The tabs, the title and the tip below the table
 * have no text of their own yet.
 */
import { popup, tabbed } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, type Child, column, row, stack } from '#kit/node';
import { heroIcon } from '#kit/portraits';
import { label, sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { gap } from '#kit/theme';
import { CommonReportBossDetailView } from '#modes/arena/reports/CommonReportBossDetailView';
import type { CommonReportDetailData } from '#modes/arena/reports/CommonRichReportData';
import { BOSS_BAR_LENGTH, CommonReportBossDetailItem } from '#modes/arena/reports/detailRows';
import { view } from '#resources/Common/view';
import { emptyRecord, figureBar, figureLooks, footnotes, stripe } from '../reportPieces';

/**
 * Headings and hero rows share this padding and gap, which keeps their columns in line. For the
 * same reason the first heading is 84 wide like the portrait, and the others are as wide as a bar.
 */
const tableRow = (h: number, children: readonly Child[]) => row({ h, pad: [0, 14], gap: 22 }, children);

function heroRow(): CommonReportBossDetailItem {
  const highLightBg = stripe();
  const icon = heroIcon({ w: 84 });
  // Bars and numbers keep the order of figureLooks, so equal indexes in numTexts and bars belong
  // to the same figure.
  const sliders = figureLooks.map(look => figureBar(BOSS_BAR_LENGTH, look));
  const numTexts = sliders.map(() => label('', { look: 'bold', size: 22 }));
  const root = tableRow(104, [highLightBg, icon, ...sliders.map((slider, i) => column({ gap: gap.xs }, [numTexts[i], slider]))]);
  return attach(root, CommonReportBossDetailItem, { highLightBg, heroIcon: icon, numTexts, bars: sliders.map(({ bar }) => bar) });
}

export default () => {
  const strip = tabs(['', '', '']);
  const foot = footnotes();
  const emptyReportTip = emptyRecord('暂无战报');
  // All three tabs start out inactive; one that isn't activated later takes no part in the popup.
  for (const { root } of strip.tabs) root.active = false;
  const heads = figureLooks.map(({ name, icon }) =>
    row({ w: BOSS_BAR_LENGTH, justify: 'center', gap: gap.xs }, [sprite(icon, 28), label(name, { look: 'bold' })]),
  );
  const listView = list<CommonReportDetailData>(heroRow, { h: 636 });
  const commonBottomTipText = label('', { look: 'rim', colour: 'gold' });
  const frame = popup('', {}, [
    tabbed(strip, { gap: gap.s }, [
      tableRow(36, [stack({ w: 84 }, [label('英雄', { look: 'bold' })]), ...heads]),
      listView,
      emptyReportTip,
    ]),
    stack({ h: 32 }, [commonBottomTipText]),
    foot,
  ]);
  const parts = { listView, commonBottomTipText, emptyReportTip, tabGroup: strip.group, tittleText: frame.title };
  return view(frame, CommonReportBossDetailView, { ...parts, ...foot.parts });
};
