/*
 * Puts the shared fight report into the arena's own view, with showsExclusive off and the arena's
 * event for changed items.
 */
import { EventEnum } from '#framework/lists/EventEnum';
import { ArenaReportDetailView } from '#modes/arena/reports/fightReportViews';
import { view } from '#resources/Common/view';
import { fightReport } from '../reportPieces';

export default () => {
  const { frame, parts } = fightReport(EventEnum.ARENA_REPORT_DETAIL_ITEM_CHANGED, { showsExclusive: false });
  return view(frame, ArenaReportDetailView, parts);
};
