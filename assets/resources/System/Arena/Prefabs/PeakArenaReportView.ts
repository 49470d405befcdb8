/*
 * Builds the window that lists a player's ranked fights, with a row layout of its own on top of
 * the shared report list. `report` is handed over as a function, and the list calls it for its
 * rows.
 */
import { languages } from '#framework/text/languages';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';
import type { BriefPeakArenaReportData } from '#modes/arena/reports/briefReports';
import { PeakArenaReportItem } from '#modes/arena/reports/listRows';
import { PeakArenaReportView } from '#modes/arena/reports/listViews';
import { view } from '#resources/Common/view';
import { rankChange } from '../pieces';
import { reportList, reportRow } from '../reportList';

function report(): PeakArenaReportItem {
  const note = () => label('', { size: 20, colour: 'soft' });
  const serverName = note();
  const reportTimeText = note();
  const ranks = rankChange(26);
  // `ranks` goes in whole as a child, while the item below receives only its three labels.
  const { root, parts } = reportRow(serverName, column({ gap: 2 }, [ranks, reportTimeText]));
  return attach(root, PeakArenaReportItem, { ...parts, serverName, reportTimeText, rankChange: ranks.parts });
}

export default () => {
  const { frame, parts } = reportList<BriefPeakArenaReportData>('peakArena', languages.peak_arena_tittle, report);
  return view(frame, PeakArenaReportView, parts);
};
