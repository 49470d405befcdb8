/*
 * Sets up the shared picker for choosing enchanting materials, with a count of the chosen ones as
 * its header. The number has its own label, so the view can change it alone.
 */
import { EnchantEquipPickMaterialView } from '#equipment/enchant/pickers';
import { row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { picker } from '../enchanting';

export default () => {
  const countLabel = label('', { look: 'count', size: 'big', colour: 'gold' });
  const count = row({ gap: gap.m, justify: 'center' }, [label('已选择', { colour: 'cream' }), countLabel]);
  const { frame, parts } = picker('选择材料', count, '没有可以作为材料的同部位装备');
  return view(frame, EnchantEquipPickMaterialView, { ...parts, countLabel });
};
