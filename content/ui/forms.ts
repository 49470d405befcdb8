import { ViewLayer } from '#ui/lists/ViewLayer';
import { banner, dismissible, forms, hud, popup, tip, transition } from '../forms';

export default {
  ...forms('Common/Prefabs/Popup', {
    ConfirmPopupView: { ...popup, keepPrefab: true },
    SystemConfirmPopupView: { ...popup, keepPrefab: true },
    // Lies above the loading overlay, since it asks what to do when the connection is lost.
    NetworkConfirmPopupView: { ...popup, layer: ViewLayer.Top, keepPrefab: true },
    ChangeConfirmPopupView: popup,
    // Each call adds a toast to those that are still shown.
    ToastPopupView: { ...banner, forceFreshWhenIsShowing: true, keepPrefab: true, destroyOnHide: false },
    CommonTeamLessTipView: popup,
    CommonHelpView: dismissible,
    CommonTipView: tip,
    TotalTipView: tip,
  }),
  ...forms('Common/Prefabs/Transition', {
    UILoading: { ...transition, layer: ViewLayer.Top, destroyOnHide: false },
    InputMaskView: { ...transition, layer: ViewLayer.Top, destroyOnHide: false },
    BlockClickTransitionView: transition,
    // The white view lies under the windows, so that a window that opens is visible at once.
    WhiteView: { ...transition, layer: ViewLayer.Content },
  }),
  ...forms('System/Menu/Prefabs', {
    // The menu lies at the bottom of its layer, the top bar above it; windows that show the top bar lift it to their own layer.
    MenuView: { ...hud, sibling: 0, keepPrefab: true },
    TopView: { ...hud, keepPrefab: true },
    MoreMenuIconPanelView: tip,
  }),
  ...forms('System/Common/Prefabs/AttrInfoView', { CommonAttrInfoView: dismissible }),
};
