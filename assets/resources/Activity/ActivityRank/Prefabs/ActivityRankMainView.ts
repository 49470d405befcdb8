/*
 * Builds a hub whose entries use `ActivityRankBottomBtnItem`, then attaches the main view to its
 * frame.
 */
import { ActivityRankBottomBtnItem, ActivityRankMainView } from '#activities/ranks/ActivityRankMainView';
import { hub } from '#kit/hubs';
import { view } from '#resources/Common/view';

export default () => {
  const { frame, parts } = hub('ranks', ActivityRankBottomBtnItem);
  return view(frame, ActivityRankMainView, parts);
};
