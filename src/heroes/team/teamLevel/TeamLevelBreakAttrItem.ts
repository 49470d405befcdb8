/*
 * Turns a pair of break rows into lines of text and displays a line with its values before and
 * after. `breakLines` does all lookups and formatting, while `setItem` only places finished
 * strings. An empty third text means that there is no later value, and `setItem` then hides the
 * arrow and that label.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { PNComponent } from '#framework/base/PNComponent';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';

type BreakRow = ConfigRow<'TeamLevelBreak'>;
export type BreakLine = readonly [name: string, current: string, after: string];

const levelText = (level: number | undefined): string => Formatter.formatText(languages.team_level_break_view_attr_level, level ?? 0);

/** Rows with the highest team level and the attributes. Each has the value after the break `made`, and the one after the `next` break. */
export function breakLines(made: BreakRow | undefined, next: BreakRow | undefined): BreakLine[] {
  // The next break decides which attributes are listed; the one made steps in when there is no
  // next. With neither, the list is empty.
  const shown = next ?? made;
  if (!shown) return [];
  // An attribute that a row lacks gives an empty text, so one that first appears with the next
  // break has a blank current value.
  const valueIn = (one: BreakRow | undefined, type: pb.ATTR_TYPE): string => {
    const info = one?.BreakAttrInfos.find(({ AttrType }) => AttrType === type);
    return info ? AttributeUtility.getAttrValueText(type, info.Value) : '';
  };
  // The next row's range supplies both figures: a range from 20 to 30 reads as 20 now and 30
  // after. With no next break, the `Max` of the one made stands alone.
  const top: BreakLine = next
    ? [languages.team_level_break_view_attr_level_cap, levelText(next.BreakRange?.Min), levelText(next.BreakRange?.Max)]
    : [languages.team_level_break_view_attr_level_cap, levelText(shown.BreakRange?.Max), ''];
  const lineOf = ({ AttrType }: pb.AttrInfo): BreakLine => [
    languageRawGet(`team_level_break_view_attr_extra_${AttrType}`) ?? '',
    valueIn(made, AttrType),
    valueIn(next, AttrType),
  ];
  return [top, ...shown.BreakAttrInfos.map(lineOf)];
}

/** A row with a value before and after a break. */
export class TeamLevelBreakAttrItem extends PNComponent {
  nameTxt!: Part<Label>;
  currentTxt!: Part<Label>;
  afterTxt!: Part<Label>;
  arrow!: Part<Node>;
  bg!: Part<Node>;
  /** The golden background of a highlighted row. */
  otherBg!: Part<Node>;

  setItem(name: string, current: string, after: string, showBg = true, isOther = false): void {
    this.nameTxt.string = name;
    this.currentTxt.string = current;
    this.afterTxt.string = after;
    this.arrow.active = this.afterTxt.node.active = after !== '';
    // At most one background is on. With `showBg` false both are off, even for a highlighted row.
    this.bg.active = showBg && !isOther;
    this.otherBg.active = showBg && isOther;
  }
}
export class TeamLevelBreakSuccessAttrItem extends TeamLevelBreakAttrItem {}
