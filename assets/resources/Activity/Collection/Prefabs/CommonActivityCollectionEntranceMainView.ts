/*
 * Attaches the common entrance view to `entranceScreen`, passing on the parent for its content and
 * the scenery.
 */
import { CommonActivityCollectionEntranceMainView } from '#activities/collection/collectionViews';
import { view } from '#resources/Common/view';
import { entranceScreen } from '../entrance';

export default () => {
  const { frame, viewParent, scenery } = entranceScreen();
  return view(frame, CommonActivityCollectionEntranceMainView, { viewParent, scenery });
};
