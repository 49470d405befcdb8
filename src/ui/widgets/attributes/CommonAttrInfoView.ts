/*
 * Fills a window with titles, power, base attack and health, and two lists of further attributes,
 * all from the options given to `onShow`. What is missing in the options is left as it is. The
 * lists come last and one after the other, because their row prefabs have to be loaded. Which
 * attributes they contain depends on the attribute table and the team's level.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAttrItem } from './CommonAttrItem';

/**
 * Adds the view to the `Views` interface, so that its name is tied to its type.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonAttrInfoView: CommonAttrInfoView;
  }
}

/**
 * Everything is optional. An empty title counts as missing, and so does a power of 0.
 */
export interface AttrInfoOptions {
  /** Source of the attributes' values. A missing attribute has the value 0. */
  attributeData?: { getAttrItemValue(type: pb.ATTR_TYPE): number } | null;
  mainTittleName?: string;
  powerValue?: number;
  firstTittleName?: string;
  secondTittleName?: string;
  thirdTittleName?: string;
}

const ROWS = 'System/Common/Prefabs/AttrInfoView/';
const { ATTR_TYPE_ATK_VALUE, ATTR_TYPE_HP_VALUE } = pb.ATTR_TYPE;
const { ATTR_SHOW_TYPE_ADVANCED, ATTR_SHOW_TYPE_SPECIAL } = pb.ATTR_SHOW_TYPE;

/** Shows all attributes of a hero or an item. */
export class CommonAttrInfoView extends BaseUIComponent {
  tittleText!: Part<Label>;
  firstTittleText!: Part<Label>;
  secondTittleText!: Part<Label>;
  thirdTittleText!: Part<Label>;
  basePowerText!: Part<Label>;
  baseAttackText!: Part<Label>;
  baseHpText!: Part<Label>;
  basePower!: Part<Node>;
  atkNode!: Part<Node>;
  hpNode!: Part<Node>;
  advancedAttrParent!: Part<Node>;
  specialAttrParent!: Part<Node>;
  /** Shown if the section has no rows. */
  emptyAdvanced!: Part<Node>;
  emptySpecial!: Part<Node>;

  override async onShow(options?: AttrInfoOptions | null): Promise<void> {
    if (!options) return;
    this.showTitles(options);
    this.showPower(options.powerValue ?? 0);
    const { attributeData } = options;
    if (!attributeData) return;
    const read = (type: pb.ATTR_TYPE): number => attributeData.getAttrItemValue(type);
    // Cuts off fractions: 1234.9 is shown as 1234.
    this.baseAttackText.string = String(Math.trunc(read(ATTR_TYPE_ATK_VALUE)));
    this.baseHpText.string = String(Math.trunc(read(ATTR_TYPE_HP_VALUE)));
    // Pairs each attribute type with its value, in the order of the table.
    const rowsOf = (showType: pb.ATTR_SHOW_TYPE): Attribute[] => shownAttributes(showType).map(type => [type, read(type)]);
    await this.showSection('CommonAdvancedAttrItem', rowsOf(ATTR_SHOW_TYPE_ADVANCED), this.advancedAttrParent, this.emptyAdvanced);
    await this.showSection('CommonSpecialAttrItem', rowsOf(ATTR_SHOW_TYPE_SPECIAL), this.specialAttrParent, this.emptySpecial);
  }

  private showTitles(options: AttrInfoOptions): void {
    const titles = [
      [this.tittleText, options.mainTittleName],
      [this.firstTittleText, options.firstTittleName],
      [this.secondTittleText, options.secondTittleName],
      [this.thirdTittleText, options.thirdTittleName],
    ] as const;
    // Without a text, the label keeps the one it has.
    for (const [label, text] of titles) if (text) label.string = text;
  }
  /** Shows the power. Without it, attack and health take its place. */
  private showPower(power: number): void {
    if (power) {
      this.basePower.active = true;
      this.basePowerText.string = String(power);
    }
    // With power, attack moves to x = -12 and health to 165, which leaves room on the left;
    // without it they are at -177 and 110.
    this.atkNode.setPosition(power ? -12 : -177, 0.3);
    this.hpNode.setPosition(power ? 165 : 110, 0.3);
  }
  /** Creates a section's rows, with two attributes each. Attributes with the value 0 are left out. */
  private async showSection(prefab: string, attributes: Attribute[], parent: Node, empty: Node): Promise<void> {
    // Taken before the load, so that a cancellation during the load is noticed and no rows are
    // added afterwards.
    const token = this.getCancelToken();
    const template = await this.loadAssetByPath<Prefab>(ROWS + prefab);
    if (token.isCancellationRequested) return;
    // Removes the rows of an earlier showing only now, when the new ones can follow without a
    // pause.
    parent.destroyChildren();
    // Filtered before pairing, so that omitted attributes leave no gaps in the rows.
    const shown = attributes.filter(([, value]) => value > 0);
    for (let i = 0; i < shown.length; i += 2) {
      // With an odd number the last row has no right half: for five attributes, row 2 gets the
      // fifth, and `at(5)` is undefined, so type and value are too.
      const [rightType, rightValue] = shown.at(i + 1) ?? [];
      const row = parent.add(template.instantiate()).need(CommonAttrItem);
      // The row's index counts from 0; the spread passes the left attribute's type and value.
      row.init(i / 2, ...shown[i], rightType, rightValue);
    }
    empty.active = shown.length === 0;
  }
}

type Attribute = [type: pb.ATTR_TYPE, value: number];

/**
 * Attributes of one section that the table marks as shown and whose level the team has reached. A
 * row with `Level` 40 is left out at team level 39 and included at 40.
 */
function shownAttributes(showType: pb.ATTR_SHOW_TYPE): pb.ATTR_TYPE[] {
  const level = services.TeamModule.Data.TeamLevel.Value;
  const rows = [...services.AttributeUtility.getAttrShowMap().values()];
  return rows.filter(row => row.IsShow && level >= row.Level && row.ShowType === showType).map(row => row.AttrType);
}
