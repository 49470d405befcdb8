import { forms, page, popup, tip } from '../forms';

export default {
  ...forms('System/Equipment/Prefabs', {
    EquipEnchantMainView: page,
    EquipEnchantHelpView: popup,
    EquipEnchantResultConfirmView: popup,
    EquipEnchantSuccessView: popup,
    EnchantEquipPickView: popup,
    EnchantEquipMaterialPickView: popup,
    EnchantEquipAttrFilterView: popup,
    EnchantEquipAttrSummaryView: popup,
    EnchantPropEquipAttrDetailView: tip,
    RefineMainView: page,
    RefineConfirmPopup: popup,
    RefineLuckyStoneView: popup,
    RefineUpgradeSuccView: popup,
    RefineUpgradeFailedView: popup,
  }),
  ...forms('System/ExclusiveEquipment/Prefabs', {
    ExclusiveEquipmentChestView: page,
    ExclusiveEquipmentChestLevelPreviewView: popup,
    ExclusiveEquipmentChestQualityTipView: tip,
    ExclusiveEquipmentLevelUpMainView: page,
    ExclusiveEquipmentLineUpMainView: page,
    ExclusiveEquipSkillView: tip,
  }),
  ...forms('System/Goddess/Prefabs', {
    GoddessMainView: page,
    GoddessLevelMainView: page,
    GoddessBlessInfoView: popup,
    GoddessBlessActiveSuccessView: popup,
    GoddessBlessTotalAttrInfoView: popup,
  }),
  ...forms('System/Rune/Prefabs', {
    RuneComposeView: page,
    RuneComposeChooseView: popup,
    RuneComposeSuccessView: popup,
    RuneLatticeTipView: tip,
    RunePlateAttrTipView: tip,
    RuneQualityAttrView: popup,
  }),
};
