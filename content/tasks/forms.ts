import { ViewLayer } from '#ui/lists/ViewLayer';
import { forms, hud, page, popup } from '../forms';

export default {
  // The panel lies under the menu, whose unfolded rows may cover it.
  ...forms('System/Task/Prefabs', { MainTaskView: { ...hud, sibling: 0 }, TasksBoardView: page }),
  ...forms('System/Novice/Prefabs', {
    NoviceView: { layer: ViewLayer.Novice, isModal: true, androidBackEnabled: false, showAudio: false, hideAudio: false },
    EyeTransitionView: { layer: ViewLayer.Novice, androidBackEnabled: false, showAudio: false, hideAudio: false },
    FeatureUnlockView: { ...popup, showAudio: false, hideAudio: false },
  }),
};
