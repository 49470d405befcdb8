import { banner, forms, page, popup, tip } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true, androidBackEnabled: true };
/** Windows of rewards. They open silently, since rewards have a sound of their own. */
const rewards = { ...closesBeside, showAudio: false };

export default {
  ...forms('System/Bag/Prefabs', {
    BagMainView: page,
    BagUnlockView: popup,
    BagOnekeyDismentView: popup,
    BagOnekeyEquipDismentView: popup,
  }),
  ...forms('System/Props/Prefabs', {
    ChestTipView: tip,
    RandomChestTipView: closesBeside,
    AllChoiceChestTipView: closesBeside,
    ChoiceChestTipView: closesBeside,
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
  ...forms('System/BuffProp/Prefabs', { BuffPropDetailView: closesBeside, BuffPropReplaceView: popup }),
  ...forms('System/GetWay/Prefabs', { CommonGetWayView: closesBeside, PackQuickView: popup }),
};
