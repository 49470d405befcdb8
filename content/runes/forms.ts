import { forms, popup, tip } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true };

export default forms('System/Rune/Prefabs', {
  RuneComposeView: closesBeside,
  RuneComposeChooseView: popup,
  RuneComposeSuccessView: closesBeside,
  RuneLatticeTipView: tip,
  RunePlateAttrTipView: tip,
  RuneQualityAttrView: closesBeside,
});
