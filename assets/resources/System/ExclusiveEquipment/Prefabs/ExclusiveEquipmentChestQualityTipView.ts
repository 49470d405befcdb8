/*
 * Builds a small bubble listing the chances of the current chest, whose rows the view makes from
 * the factory it is given.
 */
import { ExclusiveEquipmentChestQualityTipItem, ExclusiveEquipmentChestQualityTipView } from '#equipment/exclusive/chest/chances';
import { bubbleView, tipBubble } from '#kit/itemTips';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';

function chanceRow() {
  const tipName = label('', { colour: 'cream', size: 22 });
  // The label is both the row's root and its one part.
  return attach(tipName, ExclusiveEquipmentChestQualityTipItem, { tipName }).node;
}

export default () => {
  const itemParent = column({ gap: gap.xs });
  const item = tipBubble({ w: 280 }, [label('当前宝箱的概率', { look: 'rim', colour: 'gold' }), itemParent]);
  // The shared bubble parts are spread first, so the named ones take precedence.
  return attach(item, ExclusiveEquipmentChestQualityTipView, { ...bubbleView, item, itemParent, itemPrefab: chanceRow });
};
