/*
 * Shows a bubble next to the tapped node, with one of two lists about a piece. The mode picks the
 * title and the entries, the number of entries sets the height of the list, and the bubble is then
 * displayed at `sourceNode`.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { languages } from '#framework/text/languages';
import type { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { EquipPropData } from '../gear/EquipPropData';
import { enchantSlotsOf } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnchantPropEquipAttrDetailView: EnchantPropEquipAttrDetailView;
  }
}

/** What the bubble lists: the piece's ordinary affixes, or its enchant slots. */
export const PropDetailViewEnumType = { RANDOM: 0, ENCHANT: 1 } as const;
export type PropDetailViewEnumType = (typeof PropDetailViewEnumType)[keyof typeof PropDetailViewEnumType];

export const SMALL_ROW = { h: 31, gap: 5 } as const;
/**
 * Longer lists keep the height of five rows.
 */
const MAX_VISIBLE_ROWS = 5;

/** A bubble with a piece's ordinary affixes, or with its enchant slots. */
export class EnchantPropEquipAttrDetailView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  attrListView!: Part<ListView<AttributeItemData | null>>;
  autoFit!: Part<PropBubbleViewAutoFit>;

  override onShow({ equipData, mode, sourceNode }: { equipData: EquipPropData; mode: PropDetailViewEnumType; sourceNode: Node }): void {
    const isEnchant = mode === PropDetailViewEnumType.ENCHANT;
    const affixes = equipData.getAffixAttributeDatas();
    // The first ordinary affix is left out if there are others, so four affixes give three rows. A
    // single affix is still listed, as the bubble would otherwise be empty.
    const entries = isEnchant ? enchantSlotsOf(equipData) : affixes.slice(affixes.length > 1 ? 1 : 0);
    this.titleLabel.string = isEnchant ? languages.equip_enchant_property : languages.illustrated_random_attr_info;
    const rows = Math.min(entries.length, MAX_VISIBLE_ROWS);
    // There is one gap less than there are rows. Three rows take 3 * 36 - 5 = 103, and seven
    // entries are capped at five rows, or 175. Without entries the sum would be -5, hence the
    // lower limit of 0.
    fixSize(this.attrListView.node, undefined, Math.max(0, rows * (SMALL_ROW.h + SMALL_ROW.gap) - SMALL_ROW.gap));
    this.attrListView.setDataSource(entries);
    this.autoFit.display({ sourceNode, paddingHeight: 20 });
  }
}
