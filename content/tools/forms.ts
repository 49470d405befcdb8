import { banner, forms, popup } from '../forms';

// Both are pop-ups, so that toasts and hints are shown above them.
export default {
  ...forms('System/Dev/Prefabs', { DevHint: { ...banner, forceFreshWhenIsShowing: true }, DevPlayerInfoView: popup }),
  ...forms('System/GM/Prefabs', { GMView: popup }),
};
