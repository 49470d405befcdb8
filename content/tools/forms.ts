import { banner, forms, popup } from '../forms';

// The panel and the player's record are pop-ups, so that toasts and hints are seen above them.
export default {
  ...forms('System/Dev/Prefabs', { DevHint: { ...banner, forceFreshWhenIsShowing: true }, DevPlayerInfoView: popup }),
  ...forms('System/GM/Prefabs', { GMView: popup }),
};
