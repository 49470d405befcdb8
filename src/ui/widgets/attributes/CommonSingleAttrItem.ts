/*
 * Shows one attribute in a list row, with an optional note and overlay. `init` fills in name and
 * value and hides the note, so `setRightDesc` must be called after it. `init` doesn't touch the
 * overlay: it keeps its state until `setMaskNode` is called.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { setAttrCorrentLengthName } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';

/** A row with one attribute and a note on the right. If the attribute isn't active yet, an overlay tells why. */
export class CommonSingleAttrItem extends BaseComponent {
  highLightBg!: Part<Node>;
  attrNameText!: Part<Label>;
  attrValueText!: Part<Label>;
  /** The note on the right. */
  additionValueText!: Part<Label>;
  maskNode?: Part<Node>;
  maskTipText?: Part<Label>;

  init(row: number, type: pb.ATTR_TYPE, value: number): void {
    setAttrCorrentLengthName(type, this.attrNameText);
    this.attrValueText.string = services.AttributeUtility.getAttrValueText(type, value);
    this.highLightBg.active = row % 2 === 1;
    this.additionValueText.node.active = false;
  }
  setRightDesc(text: string | null | undefined): void {
    // Null, undefined and an empty text hide the note, and the label keeps its old string.
    this.additionValueText.node.active = !!text;
    if (text) this.additionValueText.string = text;
  }
  setMaskNode(on: boolean, tip = ''): void {
    // Without an overlay node, the tip isn't written either.
    if (!this.maskNode) return;
    this.maskNode.active = on;
    if (this.maskTipText) this.maskTipText.string = tip;
  }
  setNodeActive(on: boolean): void {
    this.node.active = on;
  }
}
