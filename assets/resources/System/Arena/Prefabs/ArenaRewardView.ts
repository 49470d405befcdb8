/*
 * Hands the frame and parts of the shared tier browser to the arena's reward view.
 */
import { ArenaRewardView } from '#modes/arena/rewards/ArenaRewardView';
import { view } from '#resources/Common/view';
import { tierBrowser } from '../tierBrowser';

export default () => {
  const { frame, parts } = tierBrowser();
  return view(frame, ArenaRewardView, parts);
};
