import { forms, page, popup } from '../forms';

export default {
  ...forms('System/Launch/Prefabs', {
    ServerListView: page,
    // Its mask button closes nothing, so a tap beside the notice has to.
    NoticePopup: { ...popup, clickEmptyEnabled: true },
    NoticeInGameView: { ...popup, clickEmptyEnabled: true },
  }),
};
