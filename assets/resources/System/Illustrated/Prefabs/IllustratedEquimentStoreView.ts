/*
 * Builds the equipment store pop-up from the shared store frame, with nothing added to its head.
 */
import { IllustratedEquimentStoreView } from '#heroes/growth/handbook/views/storeViews';
import { view } from '#resources/Common/view';
import { storeFrame } from '../pieces';

export default () => {
  const { frame, parts } = storeFrame();
  return view(frame, IllustratedEquimentStoreView, parts);
};
