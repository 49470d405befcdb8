/*
 * Sorts the views of the exclusive equipment, all from one prefab folder, into a full page,
 * dismissible views and tips.
 */
import { dismissible, forms, page, tip } from '../forms';

export default forms('System/ExclusiveEquipment/Prefabs', {
  ExclusiveEquipmentChestView: page,
  ExclusiveEquipmentChestLevelPreviewView: dismissible,
  ExclusiveEquipmentChestQualityTipView: tip,
  ExclusiveEquipmentLevelUpMainView: dismissible,
  ExclusiveEquipmentLineUpMainView: dismissible,
  ExclusiveEquipSkillView: tip,
});
