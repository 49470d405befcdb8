/*
 * Asks the player to confirm an enchanting choice before it takes effect. `onShow` receives both
 * affixes, the choice and a callback, and the single flag `isStay` sets the title, the arrow and
 * the highlight. The view sends nothing itself: confirming runs the callback and closes the view,
 * while cancelling closes it without running the callback.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { QualityColor } from '#framework/lists/qualityColours';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { COLOR_FAE02A, PLATINUM_QUALITY_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { affixName, affixValue } from '../gear/AffixLine';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EquipEnchantResultConfirmView: EquipEnchantResultConfirmView;
  }
}

export interface EnchantDecision {
  /**
   * Null or undefined if the slot was free. `write` then shows the text for an empty slot.
   */
  enchantBeforeAttr: AttributeItemData | null | undefined;
  enchantAfterAttr: AttributeItemData;
  /** True if the player wants to keep the old affix. */
  isStay: boolean;
  confirmCallback: () => void;
}

/** Shows the old and the new affix, and lets the player confirm which one to give up. */
export class EquipEnchantResultConfirmView extends BaseUIComponent {
  titleLabel!: Part<Label>;
  enchantBeforeTitle!: Part<Label>;
  enchantBeforeAttrLabel!: Part<Label>;
  enchantAfterTitle!: Part<Label>;
  enchantAfterAttrLabel!: Part<Label>;
  arrowSprite!: Part<Sprite>;
  cancelBtn!: Part<BaseButton>;
  confirmBtn!: Part<BaseButton>;

  override onShow({ enchantBeforeAttr, enchantAfterAttr, isStay, confirmCallback }: EnchantDecision): void {
    this.titleLabel.string = isStay
      ? languages.equip_enchant_result_confirm_view_title_stay
      : languages.equip_enchant_result_confirm_view_title_replace;
    this.arrowSprite.grey = isStay;
    // The highlighted title belongs to the affix that the player keeps: the old one with `isStay`,
    // otherwise the new one.
    this.enchantBeforeTitle.colour = isStay ? COLOR_FAE02A : WHITE_COLOR;
    this.enchantAfterTitle.colour = isStay ? WHITE_COLOR : COLOR_FAE02A;
    write(this.enchantBeforeAttrLabel, enchantBeforeAttr);
    write(this.enchantAfterAttrLabel, enchantAfterAttr);
    this.cancelBtn.addClick(this.close, this);
    this.confirmBtn.addClick(() => {
      confirmCallback();
      this.close();
    });
  }
}

/**
 * A missing affix counts as gray quality. Platinum is tested first because it takes its own
 * constant instead of the `QualityColor` entry, and a quality without an entry falls back to
 * white.
 */
function write(label: Label, affix: AttributeItemData | null | undefined): void {
  label.string = affix ? `${affixName(affix)} ${affixValue(affix)}` : languages.equip_enchant_success_view_attr_empty;
  const quality = affix?.getQuality() ?? pb.PROP_QUALITY.PROP_QUALITY_GRAY;
  label.colour = quality === pb.PROP_QUALITY.PROP_QUALITY_PLATINUM ? PLATINUM_QUALITY_COLOR : (QualityColor[quality] ?? WHITE_COLOR);
}
