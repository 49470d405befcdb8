import { forms, page, popup } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true };

export default forms('System/Illustrated/Prefabs', {
  IllustratedPopupView: page,
  IllustratedCategoryView: page,
  IllustratedClipAttrView: closesBeside,
  IllustratedAuxiliaryStoreView: closesBeside,
  IllustratedEquimentStoreView: closesBeside,
  ClipActiveSuccView: closesBeside,
  GroupActiveSuccView: closesBeside,
});
