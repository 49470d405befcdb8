/*
 * Shows one bonus as a row with its old and new value, where the colour tells whether it rises or
 * falls.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import type { Addition } from './RefineData';

const RISEN_COLOUR = 0x1ce847;
const FALLEN_COLOUR = 0xe85040;

/**
 * The value is already in percent and isn't scaled: 12.5 becomes "12.50%".
 */
export const percent = (value: number): string => `${value.toFixed(2)}%`;

/** One of the grid's bonuses, before and after refining. */
export class RefineAttrItem extends BaseComponent {
  nameTxt!: Part<Label>;
  oldValTxt!: Part<Label>;
  newValTxt!: Part<Label>;
  arrow!: Part<Node>;

  /** Shows a bonus. With `hideSame`, shows an unchanged value only once. */
  fill({ name, oldVal, newVal }: Addition, hideSame = false): void {
    this.nameTxt.string = name;
    this.oldValTxt.string = percent(oldVal);
    this.newValTxt.string = percent(newVal);
    this.newValTxt.colour = newVal > oldVal ? RISEN_COLOUR : newVal < oldVal ? FALLEN_COLOUR : WHITE_COLOR;
    // The arrow and the new value go together. With `hideSame`, 5 and 5 leave only the old value,
    // while 5 and 6 show both.
    this.newValTxt.node.active = this.arrow.active = !hideSame || newVal !== oldVal;
  }
}
