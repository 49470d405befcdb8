/*
 * Registers the handbook's views under one prefab folder, each with a preset for how it opens.
 */
import { dismissible, forms, page } from '../forms';

export default forms('System/Illustrated/Prefabs', {
  IllustratedPopupView: page,
  IllustratedCategoryView: page,
  IllustratedClipAttrView: dismissible,
  IllustratedAuxiliaryStoreView: dismissible,
  IllustratedEquimentStoreView: dismissible,
  ClipActiveSuccView: dismissible,
  GroupActiveSuccView: dismissible,
});
