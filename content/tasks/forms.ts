import { ViewLayer } from '#ui/lists/ViewLayer';
import { forms, hud, page, popup } from '../forms';

export default {
  ...forms('System/Task/Prefabs', { MainTaskView: hud, TasksBoardView: page }),
  ...forms('System/Novice/Prefabs', {
    NoviceView: { layer: ViewLayer.Novice, isModal: true, androidBackEnabled: false, showAudio: false, hideAudio: false },
    FeatureUnlockView: { ...popup, showAudio: false, hideAudio: false },
  }),
};
