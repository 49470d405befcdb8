/*
 * Holds the window for quick adding, where a quality tier and attribute types narrow down the
 * materials for a piece. The filter lives in `EquipEnchantModule.Instance.data`: the window
 * changes its tier, the rows change its types, and neither keeps a copy of its own. Confirming
 * lets the module search with that shared state, so the latest taps count. The pieces found go
 * back through `confirmCallback`, after which the window closes.
 */
import { AttributeUtility, AttrQualityBgSize } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { COLOR_5B6C77, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { EquipPropData } from '../gear/EquipPropData';
import { qualityName } from '../gear/showPiece';
import { EquipEnchantConfigManager } from './EquipEnchantConfigManager';
import { EquipEnchantModule } from './EquipEnchantModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EnchantEquipAttrFilterView: EnchantEquipAttrFilterView;
  }
}

/**
 * `needNum` is an upper limit. `confirmCallback` gets between one and `needNum` pieces, since an
 * empty result keeps the window open instead. The search leaves out `selectedMaterials`.
 */
export interface QuickAddOptions {
  enchantEquip: EquipPropData;
  needNum: number;
  selectedMaterials: readonly EquipPropData[];
  confirmCallback: (pieces: readonly EquipPropData[]) => void;
}

/** Lets the player choose the affixes that materials must have, then adds the weakest matching materials. */
export class EnchantEquipAttrFilterView extends BaseUIComponent {
  leftArrowBtn!: Part<BaseButton>;
  rightArrowBtn!: Part<BaseButton>;
  confirmBtn!: Part<BaseButton>;
  qualitySprite!: Part<Sprite>;
  qualityNameLabel!: Part<Label>;
  attrListView!: Part<ListView<pb.ATTR_TYPE>>;

  override onShow(options: QuickAddOptions): void {
    this.leftArrowBtn.addClick(() => this.changeQuality(-1));
    this.rightArrowBtn.addClick(() => this.changeQuality(1));
    this.confirmBtn.addClick(onePress(() => this.confirm(options)));
    // A step of 0 moves nothing, and draws the tier that the shared filter already holds.
    this.changeQuality(0);
  }

  private changeQuality(step: number): void {
    const config = EquipEnchantConfigManager.Instance;
    const filter = EquipEnchantModule.Instance.data;
    const tiers = config.getQualityList().length;
    // Without tiers there is nothing to draw, and the modulo by 0 below would store NaN as the
    // index.
    if (!tiers) return;
    // Adding `tiers` keeps the sum from going negative, so the arrows wrap around. With three
    // tiers, index 0 and step -1 give (0 - 1 + 3) % 3 = 2, and index 2 and step 1 give 6 % 3 = 0.
    filter.setFilterQualityIndex((filter.getFilterQualityIndex() + step + tiers) % tiers);
    const tier = config.getQualityByIndex(filter.getFilterQualityIndex());
    this.qualityNameLabel.string = Formatter.formatText(languages.equip_attr_filter_view_quality_above, qualityName(tier));
    this.qualityNameLabel.colour = AttributeUtility.getAttrLabelColor(tier);
    void this.setSpriteFrame(this.qualitySprite, AttributeUtility.getAttrQualityBg(tier, AttrQualityBgSize.MEDIUM));
    this.attrListView.setDataSource(config.getFilterConfigsByQuality(tier).map(row => row.AttrType));
  }
  private async confirm({ enchantEquip, needNum, selectedMaterials, confirmCallback }: QuickAddOptions): Promise<void> {
    const pieces = await EquipEnchantModule.Instance.getQuickEquipMaterials(enchantEquip, needNum, selectedMaterials);
    // The window may have closed during the search. Its caller must not get any pieces then.
    if (!this.isValid) return;
    // Returns before the button is disabled, so the player can change the filter and try again.
    if (!pieces.length) return tell(languages.equip_attr_filter_view_no_tips);
    // The button still receives taps while the window fades out. A second tap would add the same pieces again.
    this.confirmBtn.interactable = false;
    confirmCallback(pieces);
    this.close();
  }
}

/** A row of the filter, with one type of attribute. */
export class EquipAttrFilterItem extends BaseComponent {
  nameLabel!: Part<Label>;
  selectedMarkNode!: Part<Node>;
  itemBtn!: Part<BaseButton>;
  private attrType!: pb.ATTR_TYPE;

  override onLoad(): void {
    this.itemBtn.addClick(this.toggle, this);
  }
  /**
   * Reads the mark from the shared filter, because a row keeps no selection of its own and can be
   * bound to another type.
   */
  onBindItem(_index: number, attrType: pb.ATTR_TYPE): void {
    this.attrType = attrType;
    this.nameLabel.string = AttributeUtility.getAttrLabel(attrType);
    this.mark(EquipEnchantModule.Instance.data.isInFilterAttrTypeList(attrType));
  }
  private mark(isSelected: boolean): void {
    this.selectedMarkNode.active = isSelected;
    this.nameLabel.colour = isSelected ? COLOR_5B6C77 : WHITE_COLOR;
  }
  private toggle(): void {
    const filter = EquipEnchantModule.Instance.data;
    const add = !filter.isInFilterAttrTypeList(this.attrType);
    // The limit applies to adding alone. With three types chosen, a tap on a chosen row still
    // removes it, while a tap on a fourth shows the tip and leaves the filter as it was.
    if (add && filter.isReachMaxFilterCount()) tell(languages.equip_attr_filter_view_reach_max_tips);
    else {
      filter.updateFilterAttrTypeList(this.attrType, add);
      this.mark(add);
    }
  }
}
