import { forms, page, popup, tip } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true };

export default {
  ...forms('System/Equipment/Prefabs', {
    EquipEnchantMainView: page,
    EquipEnchantHelpView: closesBeside,
    EquipEnchantResultConfirmView: popup,
    EquipEnchantSuccessView: popup,
    EnchantEquipPickView: closesBeside,
    EnchantEquipMaterialPickView: closesBeside,
    EnchantEquipAttrFilterView: closesBeside,
    EnchantEquipAttrSummaryView: closesBeside,
    EnchantPropEquipAttrDetailView: tip,
    RefineMainView: page,
    RefineConfirmPopup: popup,
    RefineLuckyStoneView: closesBeside,
    RefineUpgradeSuccView: closesBeside,
    RefineUpgradeFailedView: closesBeside,
  }),
  ...forms('System/Goddess/Prefabs', {
    GoddessMainView: page,
    GoddessLevelMainView: closesBeside,
    GoddessBlessInfoView: closesBeside,
    GoddessBlessActiveSuccessView: closesBeside,
    GoddessBlessTotalAttrInfoView: closesBeside,
  }),
};
