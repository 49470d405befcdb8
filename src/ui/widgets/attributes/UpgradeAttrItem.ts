import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';

const INCREASE = 0x1ce847;

/** Shows the old and the new value of an attribute. */
export class UpgradeAttrItem extends Component {
  nameTxt!: Part<Label>;
  oldValTxt!: Part<Label>;
  newValTxt!: Part<Label>;
  bg!: Part<Node>;

  /** `row` is the index of the row: every second one has a background. */
  setData(name: string, row: number, oldValue: number, newValue: number, isPercent = false): void {
    const unit = isPercent ? '%' : '';
    this.nameTxt.string = name;
    this.oldValTxt.string = oldValue.toFixed(2) + unit;
    this.newValTxt.string = newValue.toFixed(2) + unit;
    if (newValue > oldValue) this.newValTxt.colour = INCREASE;
    this.bg.active = row % 2 === 0;
  }
}
