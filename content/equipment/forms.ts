/*
 * Sets how each view of the equipment and goddess systems behaves as a form: page, popup, tip or
 * dismissible. Views are grouped by the folder of their prefabs. Both groups end up in one object,
 * so a view name used twice would keep only its last entry.
 */
import { dismissible, forms, page, popup, tip } from '../forms';

export default {
  ...forms('System/Equipment/Prefabs', {
    EquipEnchantMainView: page,
    EquipEnchantHelpView: dismissible,
    EquipEnchantResultConfirmView: popup,
    EquipEnchantSuccessView: popup,
    EnchantEquipPickView: dismissible,
    EnchantEquipMaterialPickView: dismissible,
    EnchantEquipAttrFilterView: dismissible,
    EnchantEquipAttrSummaryView: dismissible,
    EnchantPropEquipAttrDetailView: tip,
    RefineMainView: page,
    RefineConfirmPopup: popup,
    RefineLuckyStoneView: dismissible,
    RefineUpgradeSuccView: dismissible,
    RefineUpgradeFailedView: dismissible,
  }),
  ...forms('System/Goddess/Prefabs', {
    GoddessMainView: page,
    GoddessLevelMainView: dismissible,
    GoddessBlessInfoView: dismissible,
    GoddessBlessActiveSuccessView: dismissible,
    GoddessBlessTotalAttrInfoView: dismissible,
  }),
};
