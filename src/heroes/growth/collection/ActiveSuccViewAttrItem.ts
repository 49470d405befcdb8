import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { setAttrCorrentLengthName } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';

/** A row with an attribute's present value and, if it will change, the next one. */
export abstract class AttrStepRow extends BaseComponent {
  highLightBg!: Part<Node>;
  attrNameText!: Part<Label>;
  attrValueText!: Part<Label>;
  additiveParent!: Part<Node>;
  /** The next value itself, not the increase. */
  additiveAttrValueText!: Part<Label>;

  protected write(index: number, type: pb.ATTR_TYPE, value: number, next: number, sign = ''): void {
    setAttrCorrentLengthName(type, this.attrNameText);
    this.attrValueText.string = sign + AttributeUtility.getAttrValueText(type, value);
    this.additiveParent.active = next !== 0 && next !== value;
    this.additiveAttrValueText.string = sign + AttributeUtility.getAttrValueText(type, next);
    this.highLightBg.active = index % 2 === 0;
  }
}

/** A row with an attribute that was gained in the handbook. */
export class ActiveSuccViewAttrItem extends AttrStepRow {
  init(_quality: number, index: number, type: pb.ATTR_TYPE, value: number, additional = 0): void {
    this.write(index, type, value, additional, '+');
  }
}
