/*
 * Builds the fund purchase preview by renaming the parts of the shared `buyPreview` to those
 * `FundPayView` expects.
 */
import { FundPayView } from '#activities/packs/funds/FundPayView';
import { buyPreview } from '#kit/ladder';
import { view } from '#resources/Common/view';

export default () => {
  const { frame, parts, atOnceLabel, totalLabel, picture } = buyPreview('', 'funds', '一次购买', '已达成的目标可以立即补领');
  return view(frame, FundPayView, { ...parts, title: frame.title, titleRightAwayLabel: atOnceLabel, titleTotalLabel: totalLabel, picture });
};
