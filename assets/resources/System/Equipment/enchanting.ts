/*
 * Builds the controls of the enchanting pickers and hands them to the classes that fill them. A
 * picker window lists equipment, and its list calls a factory for the cells, each of which holds a
 * smaller list of attribute rows. Texts start empty here, because the attached classes receive the
 * labels as named parts. The row class is a parameter of the small list, so another screen can
 * reuse the layout with a subclass.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttrQualityBgSize } from '#battle/units/attributes/AttributeUtility';
import { SMALL_ROW } from '#equipment/enchant/EnchantPropEquipAttrDetailView';
import { EnchantEquipPickItem } from '#equipment/enchant/pickers';
import { EnchantEquipAffixAttrItem } from '#equipment/enchant/rows';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { affixParts, emptyNote, explainButton } from '#kit/gear';
import { itemView } from '#kit/items';
import { list } from '#kit/lists';
import { attach, type Box, type Child, column, edges, node, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

function smallRow(Row: typeof EnchantEquipAffixAttrItem): EnchantEquipAffixAttrItem {
  // The root and the parts come from one call, so the fields given to Row belong to the same tree
  // it is attached to.
  const [root, parts] = affixParts({ h: SMALL_ROW.h, empty: languages.equip_enchant_view_no_enchant_attr });
  return attach(root, Row, { ...parts, attrQualityBgSize: AttrQualityBgSize.MIDDLE });
}
/**
 * The box is spread last, so a caller's height, gap or bounce setting wins over the defaults. Null
 * is a valid entry and stands for a row without an attribute.
 */
export const smallAffixList = (Row: typeof EnchantEquipAffixAttrItem, box: Box & { draggable?: boolean }) =>
  list<AttributeItemData | null>(() => smallRow(Row), { gap: SMALL_ROW.gap, padStart: 0, padEnd: 0, bounces: false, ...box });

function pickItem(): EnchantEquipPickItem {
  const icon = itemView({ size: 104 });
  const gradeNumLabel = label('', { look: 'bold', colour: 'power' });
  const equipTagNode = stack({ bg: 'tagGreen', pad: [1, 8], pin: { left: -6, top: -8 } }, [
    label(languages.common_picking_text, { look: 'rim', size: 20 }),
  ]);
  const enchantAttrCount = label('', { look: 'bold', size: 'small' });
  const enchantAttrDetailBtn = explainButton(34);
  const enchantAttrInfoNode = row({ h: 37, gap: gap.s }, [enchantAttrCount, enchantAttrDetailBtn]);
  // This list sits inside a cell of the picker's own list, so it gives up dragging.
  const attrListView = smallAffixList(EnchantEquipAffixAttrItem, { h: 145, draggable: false });
  // The ticked box is pinned 18 from the right, equal to the card's side padding, so it lands on
  // the unticked box beneath it.
  const checkMarkNode = node({ pin: edges }, [node({ bg: 'chosen', pin: edges }), sprite('checkBoxOn', 44, 44, { pin: { right: 18 } })]);
  const root = row({ name: 'pickItem', h: 172, bg: 'card', pad: [12, 18], gap: 18 }, [
    column({ gap: gap.s }, [
      stack({}, [icon, equipTagNode]),
      row({ gap: gap.xs }, [emptyNote(languages.illustrated_score_title), gradeNumLabel]),
    ]),
    column({ grow: 1, align: 'stretch' }, [attrListView, enchantAttrInfoNode]),
    sprite('checkBox', 44),
    checkMarkNode,
  ]);
  const itemBtn = clickable(root, 0.98);
  itemBtn.isCD = false;
  return attach(root, EnchantEquipPickItem, {
    icon,
    gradeNumLabel,
    equipTagNode,
    attrListView,
    checkMarkNode,
    itemBtn,
    enchantAttrInfoNode,
    enchantAttrCount,
    enchantAttrDetailBtn,
  });
}

/** The window of both pickers. */
export function picker(title: string, above: Child, whenEmpty: string) {
  const equipItemListView = list<EquipPropData>(pickItem, { grow: 1, gap: 8 });
  // The note shares the sheet with the list and starts hidden, to be shown in its place when there
  // is nothing to pick.
  const emptyDescNode = column({ pin: {}, gap: gap.l, hidden: true }, [prop('book', 130), emptyNote(whenEmpty)]);
  const confirmBtn = button('main', languages.common_sure, { self: 'center' });
  const frame = popup(title, { h: 1000 }, [above, sheet({ pad: 10 }, [equipItemListView, emptyDescNode]), confirmBtn]);
  // The frame and parts are returned unattached, so each picker can add its own parts before
  // making its view.
  return { frame, parts: { equipItemListView, emptyDescNode, confirmBtn } };
}
