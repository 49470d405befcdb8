/*
 * Wraps the shared rank page in a full screen of its own. `ActivityRankPage` sits on the inner
 * root and `RushRankView` on the outer frame, which gets the page as a part.
 */
import { ActivityRankPage } from '#activities/ranks/ActivityRankPage';
import { RushRankItemView } from '#activities/ranks/playerRows';
import { RushRankView } from '#activities/ranks/RushRankView';
import { RushRankRewardItemView } from '#activities/ranks/tierRows';
import { belowTopBar } from '#kit/hubs';
import { attach, node } from '#kit/node';
import { view } from '#resources/Common/view';
import { HelpBtn } from '#ui/popups/HelpBtn';
import { rankPage } from '../rankPage';

export default () => {
  const { root, parts } = rankPage(RushRankItemView, RushRankRewardItemView);
  const page = attach(root, ActivityRankPage, parts);
  // The button's node carries `HelpBtn` and is also the component's own target.
  const helpBtn = attach(parts.helpBtn, HelpBtn, { helpBtn: parts.helpBtn });
  return view(belowTopBar('ranks', 96, [node({ grow: 1 }, [page])], true), RushRankView, { page, helpBtn });
};
