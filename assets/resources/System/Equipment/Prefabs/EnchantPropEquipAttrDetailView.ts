/*
 * Builds a tip bubble with a title and a list of small affix rows, and attaches its view to the
 * bubble itself.
 */
import { EnchantPropEquipAttrDetailView } from '#equipment/enchant/EnchantPropEquipAttrDetailView';
import { EnchantEquipEnchantAffixAttrTipItem } from '#equipment/enchant/rows';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach } from '#kit/node';
import { label } from '#kit/show';
import { smallAffixList } from '../enchanting';

export default () => {
  const titleLabel = label('', { look: 'bold', colour: 'gold' });
  const attrListView = smallAffixList(EnchantEquipEnchantAffixAttrTipItem, { h: 31 });
  const autoFit = tipBubble({ w: 420 }, [titleLabel, attrListView]);
  // The spread comes first, so the fields named after it win if bubbleView has the same ones.
  return attach(autoFit, EnchantPropEquipAttrDetailView, { ...bubbleView, autoFit, titleLabel, attrListView });
};
