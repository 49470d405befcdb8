/*
 * Builds the popup in which the player picks a quality and the attributes that material equipment
 * must carry. The controls are handed by name to EnchantEquipAttrFilterView, which has to fill
 * them in and react to taps, since no handler is set here.
 */
import { EnchantEquipAttrFilterView, EquipAttrFilterItem } from '#equipment/enchant/EnchantEquipAttrFilterView';
import { languages } from '#framework/text/languages';
import { button, clickable, iconButton } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { grid } from '#kit/lists';
import { attach, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import type { pb } from '#protocol/pb';
import { view } from '#resources/Common/view';

/**
 * The grid calls this to make a cell. The gold mark covers the whole cell and comes before the
 * label, so the name stays readable on top of it.
 */
function filterChoice(): EquipAttrFilterItem {
  const nameLabel = label('', { look: 'bold', size: 22, w: 130 });
  const selectedMarkNode = node({ bg: 'cardGold', pin: edges }, [sprite('check', 24, 24, { pin: { left: 8 } })]);
  const root = stack({ w: 186, h: 58, bg: 'night' }, [selectedMarkNode, nameLabel]);
  const itemBtn = clickable(root, 0.96);
  itemBtn.isCD = false;
  return attach(root, EquipAttrFilterItem, { nameLabel, selectedMarkNode, itemBtn });
}

export default () => {
  const leftArrowBtn = iconButton('arrowLeft', { disc: 'blue' });
  const rightArrowBtn = iconButton('arrowRight', { disc: 'blue' });
  leftArrowBtn.isCD = rightArrowBtn.isCD = false;
  const qualitySprite = sprite(null, 280, 52);
  const qualityNameLabel = label('', { look: 'rim' });
  // Three cells of 186 and two gaps of 8 make a row 574 wide. Three rows take 3 * 58 + 2 * 8 = 190
  // of the height of 200.
  const attrListView = grid<pb.ATTR_TYPE>(filterChoice, { h: 200, columns: 3, gap: 8, cellGap: 8 });
  const confirmBtn = button('main', languages.common_sure, { self: 'center' });
  // The title shares its text with the quick-add button of EquipEnchantMainView, so changing that
  // entry changes both.
  const frame = popup(languages.equip_enchant_view_quick_add_btn, { theme: 'enchanting', motto: '筛选材料' }, [
    sheet({ grow: 0 }, [
      heading('属性品质'),
      row({ gap: gap.l, justify: 'center' }, [leftArrowBtn, stack({}, [qualitySprite, qualityNameLabel]), rightArrowBtn]),
      heading('必须带有的属性'),
      attrListView,
      label('最多选择3种，优先使用评分较低的装备', { colour: 'soft', size: 'small' }),
    ]),
    confirmBtn,
  ]);
  return view(frame, EnchantEquipAttrFilterView, {
    leftArrowBtn,
    rightArrowBtn,
    qualitySprite,
    qualityNameLabel,
    attrListView,
    confirmBtn,
  });
};
