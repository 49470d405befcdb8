/*
 * Builds the arena's list of past fights from the shared report list, with a row factory that adds
 * the score to the shared row.
 */
import { attach } from '#kit/node';
import { label } from '#kit/show';
import type { BriefArenaReportData } from '#modes/arena/reports/briefReports';
import { ArenaReportItem } from '#modes/arena/reports/listRows';
import { ArenaReportView } from '#modes/arena/reports/listViews';
import { view } from '#resources/Common/view';
import { SCORE_SIGN, signed } from '../pieces';
import { reportList, reportRow } from '../reportList';

function report(): ArenaReportItem {
  // The fixed width and left alignment keep the score's sign in place whatever the number of
  // digits.
  const scoreText = label('', { look: 'count', size: 32, w: 70, align: 'left' });
  const { root, parts } = reportRow(null, signed(SCORE_SIGN, scoreText, 34));
  return attach(root, ArenaReportItem, { ...parts, scoreText });
}

export default () => {
  const { frame, parts } = reportList<BriefArenaReportData>('arena', '竞技场', report);
  return view(frame, ArenaReportView, parts);
};
