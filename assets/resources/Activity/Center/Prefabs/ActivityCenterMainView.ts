/*
 * Builds the activity centre's hub with a hidden shield over the whole screen. The view gets the
 * shield, which blocks touches while it is shown.
 */
import { ActivityCenterItemView, ActivityCenterMainView } from '#activities/centre/ActivityCenterMainView';
import { hub } from '#kit/hubs';
import { edges, node, shield } from '#kit/node';
import { view } from '#resources/Common/view';

export default () => {
  const emptyRaycast = shield(node({ pin: edges, hidden: true }));
  const { frame, parts } = hub('holiday', ActivityCenterItemView, { over: [emptyRaycast] });
  return view(frame, ActivityCenterMainView, { ...parts, emptyRaycast });
};
