import { type AttrEntry, AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { PNComponent } from '#framework/base/PNComponent';
import { WHITE_COLOR } from '#ui/widgets/looks/ColorConst';

/** The label of an attribute and its value as a text. */
export type NamedValue = readonly [name: string, value: string];

export const AttrRowType = { Plain: 0, Advanced: 1, Special: 2 } as const;

export interface AttrRow {
  leftName: string;
  leftValue: string;
  /** Set only in rows of three. */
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

/** Arranges attributes in rows. Cells that are left over at the end stay empty. */
export function attrRows(values: readonly NamedValue[], type: number, abreast: 2 | 3 = 2): AttrRow[] {
  return Array.from({ length: Math.ceil(values.length / abreast) }, (_, line) => {
    const cell = (place: number): NamedValue => values[line * abreast + place] ?? ['', ''];
    const [leftName, leftValue] = cell(0);
    const [middleName, middleValue] = cell(1);
    const [rightName, rightValue] = cell(abreast - 1);
    return { leftName, leftValue, rightName, rightValue, type, ...(abreast === 3 && { middleName, middleValue }) };
  });
}

const ADVANCED_COLOUR = 0xf5de4d;

/** Two attributes beside each other. */
export class HeroAttrItem extends PNComponent {
  bg!: Part<Node>;
  /** The labels for names and values, from left to right. */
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

/** Three attributes beside each other. */
export class AwakeningAttrItem extends HeroAttrItem {}
