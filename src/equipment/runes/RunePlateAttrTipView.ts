/*
 * Lists a plate's attributes as coloured text in a bubble that is displayed for the node passed
 * in. The caller supplies the attributes and their quality, so nothing is looked up here.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { PropBubbleViewAutoFit } from '#items/tips/PropBubbleViewAutoFit';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { attributeText, writeInQuality } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RunePlateAttrTipView: RunePlateAttrTipView;
  }
}

/** Explains the bonus of a plate. */
export class RunePlateAttrTipView extends BaseUIComponent {
  tipItem!: Part<PropBubbleViewAutoFit>;
  runeName!: Part<Label>;
  /** The labels for the attributes. Unused ones are hidden. */
  attrLabels!: Part<readonly Label[]>;

  override onShow(attrs: readonly pb.AttrInfo[], sourceNode: Node, quality: pb.PROP_QUALITY): void {
    this.runeName.string = languages.common_attr_condition_name;
    // The slice stops at the number of labels, so no label index runs out of range. With three
    // labels and five attributes, the last two attributes aren't written.
    for (const [i, { AttrType, Value }] of attrs.slice(0, this.attrLabels.length).entries())
      writeInQuality(this.attrLabels[i], attributeText(AttrType, ' ', Value), quality);
    this.tipItem.display({ sourceNode });
  }
}
