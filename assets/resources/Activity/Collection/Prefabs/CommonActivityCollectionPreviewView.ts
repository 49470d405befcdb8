/*
 * Attaches the common preview view to `previewWindow`, passing on the parent for its content.
 */
import { CommonActivityCollectionPreviewView } from '#activities/collection/collectionViews';
import { view } from '#resources/Common/view';
import { previewWindow } from '../entrance';

export default () => {
  const { frame, viewParent } = previewWindow();
  return view(frame, CommonActivityCollectionPreviewView, { viewParent });
};
