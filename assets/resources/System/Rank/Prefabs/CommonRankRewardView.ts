/*
 * Builds the tier browser frame and attaches the reward view to it, passing the frame's title
 * separately as `tittle`.
 */
import { CommonRankRewardView } from '#modes/arena/rewards/CommonRankRewardView';
import { view } from '#resources/Common/view';
import { tierBrowser } from '#resources/System/Arena/tierBrowser';

export default () => {
  const { frame, parts } = tierBrowser();
  return view(frame, CommonRankRewardView, { ...parts, tittle: frame.title });
};
