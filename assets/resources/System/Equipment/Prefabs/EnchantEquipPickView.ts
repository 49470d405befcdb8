/*
 * Sets up the shared picker for choosing the piece to enchant, with position tabs as its header in
 * place of a count.
 */
import { EnchantEquipPickView } from '#equipment/enchant/pickers';
import { view } from '#resources/Common/view';
import { picker } from '../enchanting';
import { positionTabs } from '../wardrobe';

export default () => {
  const positionBar = positionTabs();
  const { frame, parts } = picker('选择装备', positionBar, '紫色及以上的女神装备才能附魔');
  return view(frame, EnchantEquipPickView, { ...parts, attrTabGroup: positionBar.group });
};
