/*
 * Attaches the common collection's business view to the frame and parts that `businessScreen`
 * makes.
 */
import { CommonActivityCollectionBussinessMainView } from '#activities/collection/collectionViews';
import { view } from '#resources/Common/view';
import { businessScreen } from '../business';

export default () => {
  const { frame, parts } = businessScreen();
  return view(frame, CommonActivityCollectionBussinessMainView, parts);
};
