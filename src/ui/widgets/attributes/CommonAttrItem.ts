/*
 * Fills a list row with one or two attributes and lets callers recolour the values. `init` sends
 * each name and value pair through `write`, which sets both labels. The value colours are read
 * once in `onLoad`, so that `setTextDefaultColor` can undo `setTextColor`; before `onLoad` it
 * would set them to 0.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { setAttrCorrentLengthName } from '#framework/util/attributes';
import { pb } from '#protocol/pb';

const { ATTR_TYPE_INIT } = pb.ATTR_TYPE;

/** A row with one or two attributes. */
export class CommonAttrItem extends BaseComponent {
  /** Background of every second row. */
  highLightBg!: Part<Node>;
  rightParent!: Part<Node>;
  leftAttrName!: Part<Label>;
  leftAttrValue!: Part<Label>;
  rightAttrName!: Part<Label>;
  rightAttrValue!: Part<Label>;
  private leftOriginColor = 0;
  private rightOriginColor = 0;

  override onLoad(): void {
    this.leftOriginColor = this.leftAttrValue.colour;
    this.rightOriginColor = this.rightAttrValue.colour;
  }
  init(row: number, leftType: pb.ATTR_TYPE, leftValue: number, rightType: pb.ATTR_TYPE = ATTR_TYPE_INIT, rightValue = 0): void {
    write(leftType, leftValue, this.leftAttrName, this.leftAttrValue);
    // Both a type and a nonzero value are needed, so a second attribute with value 0 is hidden
    // too. Its labels then keep their former text.
    this.rightParent.active = rightType !== ATTR_TYPE_INIT && rightValue !== 0;
    if (this.rightParent.active) write(rightType, rightValue, this.rightAttrName, this.rightAttrValue);
    // Row 0 has no background, row 1 has one.
    this.highLightBg.active = row % 2 === 1;
  }
  setTextColor(colour: number): void {
    this.leftAttrValue.colour = this.rightAttrValue.colour = colour;
  }
  setTextDefaultColor(): void {
    this.leftAttrValue.colour = this.leftOriginColor;
    this.rightAttrValue.colour = this.rightOriginColor;
  }
}

function write(type: pb.ATTR_TYPE, value: number, name: Label, text: Label): void {
  setAttrCorrentLengthName(type, name);
  text.string = services.AttributeUtility.getAttrValueText(type, value);
}
