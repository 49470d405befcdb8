import { forms, page, popup, tip } from '../forms';

const closesBeside = { ...popup, clickEmptyEnabled: true };

export default forms('System/ExclusiveEquipment/Prefabs', {
  ExclusiveEquipmentChestView: page,
  ExclusiveEquipmentChestLevelPreviewView: closesBeside,
  ExclusiveEquipmentChestQualityTipView: tip,
  ExclusiveEquipmentLevelUpMainView: closesBeside,
  ExclusiveEquipmentLineUpMainView: closesBeside,
  ExclusiveEquipSkillView: tip,
});
