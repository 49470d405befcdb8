/*
 * Fills a window with one hero's attributes as it opens: power, attack and HP as single texts, the
 * advanced and special ones as lists. Each attribute of a group becomes a pair of label and
 * formatted value, and `attrRows` sets these pairs two to a row.
 */
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { AdvanceAttrList, type AttrList, SpecialAttrList } from '#heroes/team/model/HeroConst';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { atkHpOf } from './HeroAtkHpView';
import { type AttrRow, AttrRowType, attrRows, type NamedValue } from './HeroAttrItem';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroAttrInfoView: HeroAttrInfoView;
  }
}

/** A hero's attributes in three groups. */
export class HeroAttrInfoView extends BaseUIComponent {
  powerTxt!: Part<Label>;
  atkTxt!: Part<Label>;
  hpTxt!: Part<Label>;
  advanceListView!: Part<CommonListView<AttrRow>>;
  specialListView!: Part<CommonListView<AttrRow>>;

  override onShow(hero: HeroData): void {
    const { atk, hp } = atkHpOf(hero);
    this.powerTxt.string = String(hero.PowerVal);
    this.atkTxt.string = atk;
    this.hpTxt.string = hp;
    // An attribute without a value counts as 0 instead of being left out, so the rows are the same
    // for all heroes. A group of five gives three rows, the last with an empty right cell.
    const valuesOf = (group: AttrList): NamedValue[] =>
      group.map(([key, type]) => [
        languages[key],
        AttributeUtility.getAttrValueText(type, hero.AttributeData?.getAttrItemValue(type) ?? 0),
      ]);
    this.advanceListView.setDataSource(attrRows(valuesOf(AdvanceAttrList), AttrRowType.Advanced));
    this.specialListView.setDataSource(attrRows(valuesOf(SpecialAttrList), AttrRowType.Special));
  }
}
