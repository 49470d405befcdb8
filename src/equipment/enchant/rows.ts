/** The list rows of the enchanting screens. */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility, AttrQualityBgSize } from '#battle/units/attributes/AttributeUtility';
import { fixSize } from '#engine/layout/flex';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { AffixLine, AffixRow } from '../gear/AffixLine';
import { affixOf } from '../gear/attributeLines';
import type { EquipPropData } from '../gear/EquipPropData';

/** The affix in each enchant slot; null for a free slot. */
export const enchantSlotsOf = (piece: EquipPropData): (AttributeItemData | null)[] =>
  Array.from({ length: piece.getEnchantAffixMaxCount() }, (_, i) => piece.getEnchantAffixAttributeDatas().at(i) ?? null);

export const ENCHANT_ROW = { h: 43, gap: 5 } as const;
/** The height of a row with a new affix, in pixels. Other rows are lower. */
export const NEW_ENCHANT_HEIGHT = 66;

/** Shows all entries, and makes the list as high as they need. `more` is the additional height of higher rows, in pixels. */
export function showWhole<T>(list: ListView<T>, entries: readonly T[], more = 0): void {
  fixSize(list.node, undefined, entries.length * (ENCHANT_ROW.h + ENCHANT_ROW.gap) + ENCHANT_ROW.gap + more);
  list.setDataSource(entries);
}

/** An ordinary affix in a picker. The row takes its size from the background, and the list stretches its width. */
export class EnchantEquipAffixAttrItem extends AffixRow {
  override onLoad(): void {
    super.onLoad();
    const { width, height } = AttributeUtility.getAttrQualityBgTransformSize(this.attrQualityBgSize);
    fixSize(this.node, width, height);
  }
}
/** A row in the bubble of affixes. Also shows empty enchant slots. */
export class EnchantEquipEnchantAffixAttrTipItem extends EnchantEquipAffixAttrItem {}

export interface SlotEntry {
  attrData: AttributeItemData | null;
  isNew: boolean;
}

/** An enchant slot on the main screen. A new affix flashes. */
export class EnchantEquipEnchantAffixAttrItem extends AffixLine {
  effectParent!: Part<Node>;

  onBindItem(_index: number, { attrData, isNew }: SlotEntry): void {
    this.fill(attrData);
    if (isNew) void playOnce(this, this.effectParent, 'Common/Prefabs/Effect/effectHeroUpgradeSpine');
  }
}

/** An enchant slot in a result. A new affix has a tag. */
export class EnchantEquipSuccessAttrItem extends AffixLine {
  newTagNode!: Part<Node>;

  onBindItem(_index: number, { attrData, isNew }: SlotEntry): void {
    this.fill(attrData);
    this.newTagNode.active = isNew;
  }
  protected override backgroundOf(quality: number): string {
    const isSpecial = quality === pb.PROP_QUALITY.PROP_QUALITY_PLATINUM;
    return isSpecial ? super.backgroundOf(quality) : `System/Equipment/Textures/Enchant/enchanting_bg${quality}`;
  }
}

export class EnchantEquipSuccessAttrTitle extends BaseComponent {
  titleLabel!: Part<Label>;

  onBindItem(_index: number, text: string): void {
    this.titleLabel.string = text;
  }
}

/** An affix that enchanting may add. Special affixes show the range of their value. */
export class EnchantEquipSummaryAttrItem extends AffixLine {
  onBindItem(_index: number, entry: pb.EnchantAffixPoolInfo): void {
    const affix = affixOf(entry);
    const range = entry.GroupType === pb.AffixSpecialGroupType.AffixSpecialGroupTypeEnchant && entry.Range;
    const text = (value: number): string => AttributeUtility.getAttrValueText(affix?.getAttrType() ?? 0, value);
    this.fill(affix, { value: range ? `${text(range.Min)}~${text(range.Max)}` : '' });
  }
}

/** The chance of one quality. */
export class EnchantEquipAttrRateItem extends BaseComponent {
  bgSprite!: Part<Sprite>;
  rateLabel!: Part<Label>;

  setItem({ Quality, Probability }: pb.EnchantQualityRate): void {
    void this.setSpriteFrame(this.bgSprite, AttributeUtility.getAttrQualityBg(Quality, AttrQualityBgSize.SMALL));
    this.rateLabel.string = `${Probability / 100}%`;
  }
}
