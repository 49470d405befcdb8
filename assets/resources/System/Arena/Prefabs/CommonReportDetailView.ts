/*
 * Puts the shared fight report into the common detail view, with showsExclusive on and the common
 * event for changed items.
 */
import { EventEnum } from '#framework/lists/EventEnum';
import { CommonReportDetailView } from '#modes/arena/reports/fightReportViews';
import { view } from '#resources/Common/view';
import { fightReport } from '../reportPieces';

export default () => {
  const { frame, parts } = fightReport(EventEnum.COMMON_REPORT_DETAIL_ITEM_CHANGED, { showsExclusive: true });
  return view(frame, CommonReportDetailView, parts);
};
