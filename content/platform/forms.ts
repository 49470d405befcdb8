/*
 * Registers the platform's views as popups, all under one prefab folder.
 */
import { forms, popup } from '../forms';

export default {
  ...forms('System/Platform/Prefabs', {
    AuthPopupView: popup,
    SubscriptionPopupView: popup,
    AddToDesktopView: popup,
    AddToMiniGameView: popup,
    AddToSideBarView: popup,
    BindTelephoneView: popup,
    EvaluationView: popup,
  }),
};
