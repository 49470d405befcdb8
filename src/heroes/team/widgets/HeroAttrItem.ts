import { type AttrEntry, AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { PNComponent } from '#framework/base/PNComponent';
import { WHITE_COLOR } from '#ui/widgets/looks/ColorConst';

/** An attribute's label, and its value as text. */
export type NamedValue = readonly [name: string, value: string];

export const AttrRowType = { Plain: 0, Advanced: 1, Special: 2 } as const;

export interface AttrRow {
  leftName: string;
  leftValue: string;
  /** Only rows with three attributes have a middle one. */
  middleName?: string;
  middleValue?: string;
  rightName: string;
  rightValue: string;
  type: number;
}

export const namedValue = ({ AttrType, Value }: AttrEntry): NamedValue => [
  AttributeUtility.getAttrLabel(AttrType),
  AttributeUtility.getAttrValueText(AttrType, Value),
];

/** Divides attributes into rows. Unused cells in the last row stay empty. */
export function attrRows(values: readonly NamedValue[], type: number, columns: 2 | 3 = 2): AttrRow[] {
  return Array.from({ length: Math.ceil(values.length / columns) }, (_, line) => {
    const cell = (place: number): NamedValue => values[line * columns + place] ?? ['', ''];
    const [leftName, leftValue] = cell(0);
    const [middleName, middleValue] = cell(1);
    const [rightName, rightValue] = cell(columns - 1);
    return { leftName, leftValue, rightName, rightValue, type, ...(columns === 3 && { middleName, middleValue }) };
  });
}

const ADVANCED_COLOUR = 0xf5de4d;

/** A row with two attributes. */
export class HeroAttrItem extends PNComponent {
  bg!: Part<Node>;
  /** The labels of name and value for each cell, from left to right. */
  cells!: Part<readonly (readonly [Label, Label])[]>;

  onBindItem(index: number, data: AttrRow): void {
    this.bg.active = index % 2 === 1;
    const middle: NamedValue[] = this.cells.length > 2 ? [[data.middleName ?? '', data.middleValue ?? '']] : [];
    const texts: NamedValue[] = [[data.leftName, data.leftValue], ...middle, [data.rightName, data.rightValue]];
    this.cells.forEach(([name, value], i) => {
      [name.string, value.string] = texts[i];
      value.colour = data.type === AttrRowType.Advanced ? ADVANCED_COLOUR : WHITE_COLOR;
    });
  }
}

/** A row with three attributes. */
export class AwakeningAttrItem extends HeroAttrItem {}
