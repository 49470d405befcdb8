/*
 * Joins a favoured hero's buffs with the text that advertises them. The constructor sums the
 * attributes once, and the tip is built from them at each request.
 */
import { AttributeData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { languages } from '#framework/text/languages';
import { changeBuffToAttrs } from '#framework/util/attributes';

export interface UpHeroInfo {
  readonly UnitID: number;
  readonly Buffs: readonly number[];
}

const marked = (text: string): string => `<b><color=#EC4C48>${text}</color></b>`;

/** A hero whom a level favours. */
export class UpHeroData {
  readonly unitID: number;
  /**
   * These IDs are what `strengthenHeroes` grants in the fight. Passing other `attributes` to the
   * constructor changes the tip but not them.
   */
  readonly buffs: readonly number[];
  readonly attrData = new AttributeData();
  private readonly lead: string;

  /** `lead`: the beginning of the tip. `attributes`: by default, the sums over the hero's buffs. */
  constructor({ UnitID, Buffs }: UpHeroInfo, lead: string, attributes = changeBuffToAttrs(Buffs)) {
    this.unitID = UnitID;
    this.buffs = Buffs;
    this.lead = lead;
    this.attrData.init(attributes);
  }

  getShowTittle(): string {
    return languages.havoc_temple_up_hero_name;
  }

  getShowDesc(): string {
    // The separators are marked too, so the colour runs through the whole list. Without
    // attributes, only `lead` remains.
    return this.lead + this.advantages().map(marked).join(marked('、'));
  }

  protected advantages(): string[] {
    return [...this.attrData.AttrMap.keys()].map(type => AttributeUtility.getAttrLabel(type) + this.attrData.getAttrValueText(type));
  }
}
