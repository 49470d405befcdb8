import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { provide } from '#framework/services';
import { cutDecimals } from '#framework/text/cutDecimals';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { PLATINUM_QUALITY_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { percentTargets } from './attrDescriptors';

declare module '#framework/services' {
  interface Services {
    AttributeUtility: typeof AttributeUtility;
  }
}

/** Denominator of all rates: 2500 stands for 25 %. */
export const TenThousand = 10000;

export interface AttrConditionEntry {
  readonly ConditionType: pb.ATTR_COND_TYPE;
  readonly Value: number;
}
/** An attribute in messages and tables. */
export interface AttrEntry {
  readonly AttrType: pb.ATTR_TYPE;
  readonly Value: number;
  readonly Conditions?: readonly AttrConditionEntry[] | null;
}
interface HeroOfAttrType {
  getHeroAttrType(): number;
}

/** Sizes of an attribute's background. MIDDLE is wider than MEDIUM. */
export const AttrQualityBgSize = { SMALL: 0, MEDIUM: 1, MIDDLE: 2, BIG: 3 } as const;
export type AttrQualityBgSize = (typeof AttrQualityBgSize)[keyof typeof AttrQualityBgSize];

const backgrounds = {
  [AttrQualityBgSize.SMALL]: { name: 'small', width: 100, height: 41 },
  [AttrQualityBgSize.MEDIUM]: { name: 'medium', width: 251, height: 41 },
  [AttrQualityBgSize.MIDDLE]: { name: 'middle', width: 351, height: 31 },
  [AttrQualityBgSize.BIG]: { name: 'big', width: 521, height: 41 },
};
const backgroundOf = (size: AttrQualityBgSize) => backgrounds[size] ?? backgrounds[AttrQualityBgSize.BIG];

const { PROP_QUALITY_PLATINUM } = pb.PROP_QUALITY;
const percentOf = (rate: number): number => (rate * 100) / TenThousand;

let attrShowMap: ReadonlyMap<number, ConfigRow<'AttrShow'>> | undefined;

/** Names, descriptions and formatted values of attributes. */
export const AttributeUtility = {
  /** Rows of the table `AttrShow` by attribute type, in the table's order. Empty until the tables have loaded. */
  getAttrShowMap(): ReadonlyMap<number, ConfigRow<'AttrShow'>> {
    if (attrShowMap) return attrShowMap;
    const rows = ConfigModule.getConfigAry('AttrShow');
    return rows ? (attrShowMap = new Map(rows.map(row => [row.AttrType, row]))) : new Map();
  },
  getAttrShowConfig(type: number): ConfigRow<'AttrShow'> | undefined {
    return AttributeUtility.getAttrShowMap().get(type);
  },
  /** Returns the attribute that a percentage attribute increases. */
  getPercentTargetType(type: pb.ATTR_TYPE): pb.ATTR_TYPE | undefined {
    return percentTargets.get(type);
  },
  /** True for an attribute whose value is shown as a plain number instead of a percentage. */
  isDisplayValueType(type: number): boolean {
    return AttributeUtility.getAttrShowConfig(type)?.ValueType === pb.ATTR_VALUE_TYPE.ATTR_VALUE_TYPE_CONST;
  },

  getAttrLabel(type: number): string {
    return languageRawGet(`attr_type_label_${type}`) ?? '';
  },
  getAttrLabelColor(quality: number): number {
    return quality === PROP_QUALITY_PLATINUM ? PLATINUM_QUALITY_COLOR : WHITE_COLOR;
  },
  /** Returns the attribute's description as rich text. */
  getAttrDesc(type: number, value: number): string {
    const text = Formatter.formatText(languages[`attr_type_desc_${type}`], AttributeUtility.getAttrValueText(type, value));
    return `<b><color=#698394>${text}</color></b>`;
  },
  /** Formats a value as "1234" or "25.00%". */
  getAttrValueText(type: number, value: number): string {
    return AttributeUtility.isDisplayValueType(type) ? String(value) : `${cutDecimals(percentOf(value), 2)}%`;
  },
  /** Formats a value as "1234" or "25%". */
  getAttrValueIntText(type: number, value: number): string {
    return AttributeUtility.isDisplayValueType(type) ? String(value) : `${Math.sign(value) * Math.round(Math.abs(percentOf(value)))}%`;
  },

  isValidForHero(entry: Pick<AttrEntry, 'Conditions'>, hero: HeroOfAttrType): boolean {
    return (entry.Conditions ?? []).every(condition => AttributeUtility.isConditionValidForHero(condition, hero));
  },
  /** Whether a hero meets a condition during a battle. Only conditions on the hero's element are checked; all others count as met. */
  isConditionValidForHero({ ConditionType, Value }: AttrConditionEntry, hero: HeroOfAttrType): boolean {
    return ConditionType !== pb.ATTR_COND_TYPE.ATTR_COND_TYPE_HERO_ATTRIBUTE || Value === hero.getHeroAttrType();
  },

  getAttrQualityBg(quality: number, size: AttrQualityBgSize = AttrQualityBgSize.BIG): string {
    const path = `System/Props/Textures/Tips/AttrQuality/${quality}`;
    return quality === PROP_QUALITY_PLATINUM ? `${path}_${backgroundOf(size).name}` : path;
  },
  getAttrQualityBgTransformSize(size: AttrQualityBgSize = AttrQualityBgSize.BIG): { width: number; height: number } {
    const { width, height } = backgroundOf(size);
    return { width, height };
  },
};
provide('AttributeUtility', () => AttributeUtility);
