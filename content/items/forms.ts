import { banner, forms, page, popup, tip } from '../forms';

export default {
  ...forms('System/Bag/Prefabs', {
    BagMainView: page,
    BagUnlockView: popup,
    BagOnekeyDismentView: popup,
    BagOnekeyEquipDismentView: popup,
  }),
  ...forms('System/Props/Prefabs', {
    ChestTipView: tip,
    RandomChestTipView: tip,
    AllChoiceChestTipView: tip,
    ChoiceChestTipView: tip,
    PropNormalTipView: tip,
    PropShowTipView: tip,
    PropBuffTipView: tip,
    PropDaemonTipView: tip,
    PropEquipTipView: tip,
    EquipTipView: tip,
    PropEquipSuitDetailView: tip,
    PropExclusiveEquipTipView: tip,
    RuneTipView: tip,
    UserPropTitleTipView: tip,
    FunctionChestPreviewView: tip,
  }),
  ...forms('System/Reward/Prefabs', {
    RewardDisplayView: { ...popup, clickEmptyEnabled: true },
    RewardDisplayMoreView: { ...popup, clickEmptyEnabled: true },
    // Each batch of rewards adds its lines to those on screen.
    RewardTopTipsView: { ...banner, forceFreshWhenIsShowing: true },
  }),
  ...forms('System/BuffProp/Prefabs', { BuffPropDetailView: { ...popup, clickEmptyEnabled: true }, BuffPropReplaceView: popup }),
  ...forms('System/GetWay/Prefabs', { CommonGetWayView: { ...popup, clickEmptyEnabled: true }, PackQuickView: popup }),
};
