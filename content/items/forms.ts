import { banner, dismissible, forms, page, popup, tip } from '../forms';

const quickPopup = { ...dismissible, androidBackEnabled: true };
/** Windows of rewards. They open silently, since rewards have a sound of their own. */
const rewards = { ...quickPopup, showAudio: false };

export default {
  ...forms('System/Bag/Prefabs', {
    BagMainView: page,
    BagUnlockView: popup,
    BagOnekeyDismentView: popup,
    BagOnekeyEquipDismentView: popup,
  }),
  ...forms('System/Props/Prefabs', {
    ChestTipView: tip,
    RandomChestTipView: quickPopup,
    AllChoiceChestTipView: quickPopup,
    ChoiceChestTipView: quickPopup,
    PropNormalTipView: tip,
    PropShowTipView: tip,
    PropBuffTipView: tip,
    PropDaemonTipView: tip,
    PropEquipTipView: tip,
    PropEquipSuitDetailView: tip,
    PropExclusiveEquipTipView: tip,
    RuneTipView: tip,
    UserPropTitleTipView: tip,
  }),
  ...forms('System/Reward/Prefabs', {
    RewardDisplayView: rewards,
    RewardDisplayMoreView: rewards,
    // Each batch of rewards adds its lines to those on screen.
    RewardTopTipsView: { ...banner, forceFreshWhenIsShowing: true },
  }),
  ...forms('System/BuffProp/Prefabs', { BuffPropDetailView: quickPopup, BuffPropReplaceView: popup }),
  ...forms('System/GetWay/Prefabs', { CommonGetWayView: quickPopup, PackQuickView: popup }),
};
