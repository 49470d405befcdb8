/** List cells and rows that several rune windows use. */

import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setAttrCorrentLengthName } from '#framework/util/attributes';
import { isRune } from '#framework/util/propKinds';
import { setQualityLabel } from '#framework/util/qualityLabels';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import { pb } from '#protocol/pb';
import { GREEN_UP_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { AffixLine } from '../gear/AffixLine';
import { RUNE_ICON } from './RuneConst';
import type { RuneAttrData, RunePropData } from './RunePropData';

/**
 * Used by writeInQuality for white quality and below.
 */
const PLAIN_LINE_COLOUR = 0x698394;

/**
 * Sorts a copy, so the rune keeps its own order. Affixes of equal quality stay in sequence: 3, 5,
 * 3 becomes 5, 3, 3, with the same 3 still ahead of the other.
 */
export const bestAffixesFirst = (rune: RunePropData): AttributeItemData[] =>
  rune.getAffixAttributeDatas().toSorted((a, b) => b.getQuality() - a.getQuality());

/**
 * The caller chooses what stands between label and value; a single space gives "label value".
 */
export const attributeText = (type: pb.ATTR_TYPE, between: string, value: number): string =>
  AttributeUtility.getAttrLabel(type) + between + AttributeUtility.getAttrValueText(type, value);

/** Shows a text in its quality's colour. Low qualities get a dark colour, since white would be unreadable on paper. */
export function writeInQuality(label: Label, text: string, quality: pb.PROP_QUALITY): void {
  // Writing to a hidden label also makes it visible, so callers needn't do that themselves.
  label.node.active = true;
  label.string = text;
  // White itself still gets the plain colour; only qualities above it go to setQualityLabel.
  if (quality > pb.PROP_QUALITY.PROP_QUALITY_WHITE) setQualityLabel(label, quality);
  else label.colour = PLAIN_LINE_COLOUR;
}

export class RuneLatticeTipAttrItem extends AffixLine {}
export class PropRuneTipAttrItem extends AffixLine {
  /**
   * RuneAttrData extends EquipAttrData, so a rune's range can be drawn by the code for equipment.
   */
  refreshWithRuneAttrData(range: RuneAttrData): void {
    this.refreshWithEquipAttrData(range);
  }
  /** Shows an affix that isn't revealed. */
  refreshNot(): void {
    this.fill(null);
  }
}

/**
 * The common part of rows that keep name and value in separate labels. Subclasses call write from
 * their init and then add their own look.
 */
abstract class RuneAttrLine extends BaseComponent {
  attrNameText!: Part<Label>;
  attrValueText!: Part<Label>;

  protected write(type: pb.ATTR_TYPE, value: number): void {
    setAttrCorrentLengthName(type, this.attrNameText);
    this.attrValueText.string = AttributeUtility.getAttrValueText(type, value);
  }
}

export class RuneComposeSuccessAttrItem extends RuneAttrLine {
  highLightBg!: Part<Node>;

  init(index: number, type: pb.ATTR_TYPE, value: number): void {
    this.write(type, value);
    // Shades every second row, starting with the first: rows 0, 2 and 4 are shaded, 1 and 3
    // aren't.
    this.highLightBg.active = index % 2 === 0;
  }
}

export class RuneQualityAttrItem extends RuneAttrLine {
  init(type: pb.ATTR_TYPE, value: number, isActive: boolean): void {
    this.write(type, value);
    // Sets a colour in both cases, so a row that is used again can't stay green.
    this.attrValueText.colour = isActive ? GREEN_UP_COLOR : WHITE_COLOR;
  }
}

/** A rune or a piece of equipment in a list that handles taps itself. */
export class AuxiliaryItemView extends BaseComponent {
  propItemView!: Part<PropItemView>;
  selectedNode!: Part<Node>;

  onBindItem(_index: number, piece: BasePropData | null): void {
    // A cell may have been selected for an earlier item, so each binding starts unselected.
    this.selectedNode.active = false;
    this.propItemView.setNodeActive(!!piece);
    // Spreading null or false adds nothing, so RUNE_ICON applies to runes alone. The two flags
    // come last and would win over equal keys in it.
    this.propItemView.show(piece, { ...(piece && isRune(piece.getPropType()) && RUNE_ICON), disableCountNum: true, disableBtn: true });
  }

  onSelectItem(isSelected: boolean): void {
    this.selectedNode.active = isSelected;
  }
}
