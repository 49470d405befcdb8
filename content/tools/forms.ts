import { banner, forms, popup } from '../forms';

// The panel and the player's record are pop-ups, so that the toasts and hints that they cause are seen above them.
export default {
  ...forms('System/Dev/Prefabs', { DevHint: { ...banner, forceFreshWhenIsShowing: true }, DevPlayerInfoView: popup }),
  ...forms('System/GM/Prefabs', { GMView: popup }),
};
