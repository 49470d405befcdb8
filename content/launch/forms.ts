import { dismissible, forms, popup } from '../forms';

export default {
  ...forms('System/Launch/Prefabs', {
    // Not a full-screen view: it opens over the launch scene, which has a camera of its own.
    ServerListView: popup,
    // The notice's mask button closes nothing, so a tap beside the notice has to.
    NoticePopup: dismissible,
    NoticeInGameView: dismissible,
  }),
};
