/*
 * Pairs each rune view of one prefab folder with the kind of window it is.
 */
import { dismissible, forms, popup, tip } from '../forms';

export default forms('System/Rune/Prefabs', {
  RuneComposeView: dismissible,
  RuneComposeChooseView: popup,
  RuneComposeSuccessView: dismissible,
  RuneLatticeTipView: tip,
  RunePlateAttrTipView: tip,
  RuneQualityAttrView: dismissible,
});
