/*
 * Stores attribute values by type, along with the conditions that limit them to certain heroes,
 * and writes those conditions as text. Server or table entries enter through init or
 * setAttrWithInfo, which create an item if needed and let it update itself. Reading a missing
 * attribute gives 0 and adds nothing. The text is put together from language keys on first request
 * and kept in the item.
 */
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import { type AttrConditionEntry, type AttrEntry, AttributeUtility } from './AttributeUtility';

export { TenThousand } from './AttributeUtility';

const { ATTR_TYPE: A, ATTR_COND_TYPE: C } = pb;

/** A condition that limits an attribute to certain heroes. */
export class AttributeItemConditionData {
  conditionType: pb.ATTR_COND_TYPE = C.ATTR_COND_TYPE_INIT;
  conditionValue = 0;

  /**
   * An empty entry leaves the initial type and a value of 0.
   */
  init(entry: AttrConditionEntry | null | undefined): void {
    if (!entry) return;
    this.conditionType = entry.ConditionType;
    this.conditionValue = entry.Value;
  }
  getConditionType(): pb.ATTR_COND_TYPE {
    return this.conditionType;
  }
  getConditionValue(): number {
    return this.conditionValue;
  }
  setConditionValue(value: number): void {
    this.conditionValue = value;
  }
}

/** One attribute with its value. Rates are in ten thousandths. */
export class AttributeItemData {
  private readonly _attrType: pb.ATTR_TYPE;
  private _value = 0;
  private _quality: pb.PROP_QUALITY = pb.PROP_QUALITY.PROP_QUALITY_GRAY;
  /**
   * Stays undefined until a list that isn't empty arrives; conditionText treats that as no limit.
   */
  private _conditions: AttributeItemConditionData[] | undefined;
  private _conditionStr: string | undefined;

  constructor(type: pb.ATTR_TYPE) {
    this._attrType = type;
  }

  getAttrType(): pb.ATTR_TYPE {
    return this._attrType;
  }
  getConditions(): readonly AttributeItemConditionData[] | undefined {
    return this._conditions;
  }
  getQuality(): pb.PROP_QUALITY {
    return this._quality;
  }
  setQuality(quality: pb.PROP_QUALITY): void {
    this._quality = quality;
  }
  /** The value; `stAtV` sets it. */
  gtAtV(): number {
    return this._value;
  }
  stAtV(value: number): void {
    this._value = value;
  }
  getValue(): number {
    return this.gtAtV();
  }
  setValue(value: number): void {
    this.stAtV(value);
  }

  /** True for a special attribute, for which views offer details. */
  isAffixSpecialAttr(): boolean {
    // Both ends belong to the range: 300 and 600 are special, 299 and 601 aren't.
    return this._attrType >= 300 && this._attrType <= 600;
  }

  updateInfo(entry: AttrEntry | null | undefined): void {
    // Also catches a missing entry, whose type reads as undefined. An entry for another type must
    // not overwrite this value.
    if (entry?.AttrType !== this._attrType) return;
    this.stAtV(entry.Value);
    this.updateConditions(entry.Conditions);
  }
  /** Replaces the conditions. An empty list changes nothing. */
  updateConditions(entries: readonly (AttrConditionEntry | null | undefined)[] | null | undefined): void {
    if (!entries?.length) return;
    // Empty entries are dropped. If nothing is left, the list is empty and gives no text.
    this._conditions = entries.filter(Boolean).map(entry => {
      const condition = new AttributeItemConditionData();
      condition.init(entry);
      return condition;
    });
  }

  /**
   * Returns the text that tells which heroes the attribute applies to; empty if it applies to all. The first text is cached, so a later
   * `endKey` has no effect.
   */
  getConditionShowStr(endKey = 'common_adapter_name'): string {
    // An empty text is cached as well, since ??= replaces only null and undefined.
    this._conditionStr ??= conditionText(this._conditions, endKey, text('common_hero_name'));
    return this._conditionStr;
  }
}

/**
 * A missing key yields an empty text, so the parts can be joined without checks.
 */
const text = (key: string): string => languageRawGet(key) ?? '';
const filled = (key: string, value: number): string => Formatter.formatText(text(key), value);

/** Returns the text for a list of conditions. `noun` is the word for heroes in that text. */
export function conditionText(list: readonly AttributeItemConditionData[] | undefined, endKey: string, noun = ''): string {
  // If a type occurs twice, the later value replaces the earlier one.
  const conditions = new Map(list?.map(c => [c.conditionType, c.conditionValue]));
  // A condition for all heroes outweighs any others in the list.
  if (!conditions.size || conditions.has(C.ATTR_COND_TYPE_HERO_ALL)) return '';
  const part = (type: pb.ATTR_COND_TYPE, write: (value: number) => string): string => {
    const value = conditions.get(type);
    // A value of 0 counts as no condition and adds no text.
    return value ? write(value) : '';
  };
  // The value completes the language key: the prefix hero_quality_ with a value of 3 looks up
  // hero_quality_3.
  const named = (type: pb.ATTR_COND_TYPE, prefix: string): string => part(type, value => text(prefix + value));

  const growth =
    part(C.ATTR_COND_TYPE_HERO_STAR, starText) +
    part(C.ATTR_COND_TYPE_HERO_LEVEL, level => filled('common_level', level)) +
    part(C.ATTR_COND_TYPE_HERO_AWAKE, level => text('awakening_btn_txt') + filled('common_level', level));
  const unitID = conditions.get(C.ATTR_COND_TYPE_HERO_UNIT_ID) ?? 0;
  // A named hero already fixes quality, feature and position, so those conditions are left out
  // here, while star, level and awakening remain.
  if (unitID > 0) return text('common_only_name') + noun + text(`hero_name_${unitID}`) + growth + text(endKey);

  const kind =
    named(C.ATTR_COND_TYPE_HERO_QUALITY, 'hero_quality_') +
    named(C.ATTR_COND_TYPE_FEATURE, 'hero_feature_') +
    named(C.ATTR_COND_TYPE_POSITION, 'hero_position_');
  // Here the noun follows the kind and growth, whereas with a named hero it comes before the name.
  return text('common_only_name') + kind + growth + noun + text(endKey);
}

function starText(star: number): string {
  // Splits the star value into a tier, which picks the language key, and a count, which fills in
  // the text.
  const [tier, count] = Utility.getStarInfo(star);
  return star > 0 ? filled(`star_desc_${tier}`, count) : '';
}

/** The attributes of a hero, a piece of equipment or a title: one entry per type, in the order of their addition. */
export class AttributeData {
  /**
   * A Map keeps the order of first insertion, so updating an attribute doesn't move it.
   */
  private readonly _attrMap = new Map<pb.ATTR_TYPE, AttributeItemData>();

  get AttrMap(): ReadonlyMap<pb.ATTR_TYPE, AttributeItemData> {
    return this._attrMap;
  }

  /** Replaces the attributes. An empty list changes nothing. */
  init(entries: readonly (AttrEntry | null | undefined)[] | null | undefined): void {
    // Returns before the clear, so that an empty message doesn't wipe the attributes.
    if (!entries?.length) return;
    this._attrMap.clear();
    // Two entries of one type share an item, and the later value wins.
    for (const entry of entries) this.setAttrWithInfo(entry);
  }

  getAttrItem(type: pb.ATTR_TYPE): AttributeItemData | undefined {
    return this._attrMap.get(type);
  }
  getOrAddAttrItem(type: pb.ATTR_TYPE): AttributeItemData {
    let item = this._attrMap.get(type);
    if (!item) this._attrMap.set(type, (item = new AttributeItemData(type)));
    return item;
  }
  getAttrItemValue(type: pb.ATTR_TYPE): number {
    // Covers a missing item as well as a value that isn't a number.
    return this._attrMap.get(type)?.gtAtV() || 0;
  }
  setAttrItemValue(type: pb.ATTR_TYPE, value: number): void {
    this.getOrAddAttrItem(type).stAtV(value);
  }
  setAttrWithInfo(entry: AttrEntry | null | undefined): void {
    // The item is fetched by the entry's own type, so the type check in updateInfo passes.
    if (entry) this.getOrAddAttrItem(entry.AttrType).updateInfo(entry);
  }
  getAttrValueText(type: pb.ATTR_TYPE): string {
    return AttributeUtility.getAttrValueText(type, this.getAttrItemValue(type));
  }

  getAtk(): number {
    return this.getAttrItemValue(A.ATTR_TYPE_ATK_VALUE);
  }
  getAtkPercent(): number {
    return this.getAttrItemValue(A.ATTR_TYPE_ATK_PERCENT);
  }
  getHp(): number {
    return this.getAttrItemValue(A.ATTR_TYPE_HP_VALUE);
  }
  getHpPercent(): number {
    return this.getAttrItemValue(A.ATTR_TYPE_HP_PERCENT);
  }
  getExpPercent(): number {
    return this.getAttrItemValue(A.ATTR_TYPE_EXP_PERCENT);
  }
}
