/*
 * Holds the data of a rune, together with the value ranges of one that hasn't been rolled. A
 * record is filled either from a full rune message by initWithRunePropInfo, or from a cost or loot
 * entry, where initAsKind sets the kind, id, quality and count but no attributes. Names, texts and
 * picture paths are derived from the fields at the time of the call. The class is registered with
 * PropPoolMgr, and dispose returns its own fields to their starting values.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Point } from '#engine/node';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { RuneRecord } from '#items/contracts';
import { BasePropData } from '#items/records/BasePropData';
import { PropPoolMgr } from '#items/records/PropPoolMgr';
import { pb } from '#protocol/pb';
import { affixesOf, linesOf } from '../gear/attributeLines';
import { EquipAttrData } from '../gear/EquipPreviewData';
import { RuneConst } from './RuneConst';

const { PROP_CATEGORY, PROP_TYPE, PROP_QUALITY, RUNE_TYPE, ATTR_TYPE } = pb;

/**
 * Partial, since RUNE_TYPE_INIT, for one, has no position. getRuneIconPosition gives undefined for
 * types that are missing here, and getRuneDefaultPath uses the keys as the list of types that have
 * a default picture.
 */
const iconPositions: Partial<Record<pb.RUNE_TYPE, Readonly<Point>>> = {
  [RUNE_TYPE.RUNE_TYPE_BASE_ATTR]: RuneConst.RUNE_BASE_ATTR_ICON_POS,
  [RUNE_TYPE.RUNE_TYPE_SPECIAL_ATTR]: RuneConst.RUNE_SPECIAL_ATTR_ICON_POS,
  [RUNE_TYPE.RUNE_TYPE_SPECIAL_DMG]: RuneConst.RUNE_DMG_ATTR_ICON_POS,
};

/**
 * The suffix is the same for all attributes, so two runes with the same main attribute have the
 * same name.
 */
export const runeName = (attrType: pb.ATTR_TYPE): string => AttributeUtility.getAttrLabel(attrType) + languages.goddess_name_3;

/** An affix whose value hasn't been rolled yet. */
export class RuneAttrData extends EquipAttrData {}

/** The affixes that a new rune can get. */
export class RunePreviewData {
  private baseEquipAttrDatas: RuneAttrData[] = [];
  private affixEquipAttrDatas: RuneAttrData[] = [];

  /**
   * Replaces both lists, so nothing of an earlier preview is left. Returns the object itself,
   * which lets the caller create and fill it in one expression.
   */
  init({ BaseRuneAttrInfos, AffixRuneAttrInfos }: pb.RunePreviewInfo): this {
    this.baseEquipAttrDatas = BaseRuneAttrInfos.map(info => new RuneAttrData().init(info));
    this.affixEquipAttrDatas = AffixRuneAttrInfos.map(info => new RuneAttrData().init(info));
    return this;
  }

  getBaseEquipAttrDatas(): readonly RuneAttrData[] {
    return this.baseEquipAttrDatas;
  }
  getAffixEquipAttrDatas(): readonly RuneAttrData[] {
    return this.affixEquipAttrDatas;
  }
}

/** One rune. */
export class RunePropData extends BasePropData implements RuneRecord {
  private primaryAttrType: pb.ATTR_TYPE = ATTR_TYPE.ATTR_TYPE_INIT;
  private runeType: pb.RUNE_TYPE = RUNE_TYPE.RUNE_TYPE_INIT;
  private baseAttributeDatas: AttributeItemData[] = [];
  private affixAttributeDatas: AttributeItemData[] = [];
  private isLock = false;
  private isWear = false;
  /** Whether the rune is selected for composing. */
  private isSelected = false;
  /**
   * Starts as true because costs and loot don't set it, so isShowAble holds for them unless a rune
   * message says otherwise.
   */
  private isShowStableAffix = true;
  private power = 0;
  private propCategoryID = 0;
  private runePreviewData: RunePreviewData | null = null;

  /**
   * Overwrites the record with the message's values, so it can be called again for a rune that has
   * changed. The order of the assignments doesn't matter, except that the preview is treated
   * differently from the rest.
   */
  initWithRunePropInfo(info: pb.GoddessRunePropInfo): void {
    this._PID = info.PID;
    this._propID = info.PropID;
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    this._propType = PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE;
    this._quality = info.PropQuality;
    // A ResID of 0 is replaced by 1; other values are kept.
    this._resID = info.ResID || 1;
    this._inBag = this._isSync = this._isRelease = true;
    this._maxCount = 9_999_999;
    this._maxPileCount = 1;
    this._texturePath = '';
    this._count = info.Count;
    this.primaryAttrType = info.PrimaryAttrType;
    this.runeType = info.RuneType;
    this.setBaseAttributeDatas(info.BaseAttrInfos);
    this.setAffixAttributeDatas(info.AffixAttrInfos);
    this.isLock = info.IsLock;
    this.isWear = info.IsWear;
    // The selection isn't part of the message, so filling the record again always clears it.
    this.isSelected = false;
    this.isShowStableAffix = info.IsShowStableAffix;
    this.power = info.Power;
    this.propCategoryID = info.PropCategoryID;
    // A message without PreviewInfo leaves the current preview in place. Only dispose sets it back
    // to null.
    if (info.PreviewInfo) this.runePreviewData = new RunePreviewData().init(info.PreviewInfo);
  }

  /**
   * The base class runs first, so that the kind, id, quality and count set here win over its
   * values. No quality is read from the cost; gray is used instead. Null or undefined goes to the
   * base class alone.
   */
  override initWithCost(cost: pb.Cost | null | undefined): void {
    super.initWithCost(cost);
    if (cost) this.initAsKind(cost, PROP_QUALITY.PROP_QUALITY_GRAY);
  }

  /**
   * Keeps the same order as initWithCost, but takes the quality from the loot.
   */
  override initWithLoot(loot: pb.Loot | null | undefined): void {
    super.initWithLoot(loot);
    if (loot) this.initAsKind(loot, loot.PropQuality);
  }

  /**
   * Keeps PropType as it is given instead of setting PROP_TYPE_ATTRIBUTE_RUNE, because
   * getRuneDefaultPath works out the rune's type from the difference between the two. The field
   * runeType isn't touched.
   */
  private initAsKind({ PropType, PropID, Value }: pb.Cost | pb.Loot, quality: pb.PROP_QUALITY): void {
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    this._propType = PropType;
    this._propID = PropID;
    this._quality = quality;
    this.initWithCount(Value);
  }

  initWithCount(count: number): void {
    this._count = count;
  }

  /** Whether a preview may show the fixed affixes. */
  get isShowAble(): boolean {
    return this.isShowStableAffix;
  }

  /** Whether the rune can be used up: neither worn nor locked. */
  get isFree(): boolean {
    return !this.isWear && !this.isLock;
  }

  override getPropName(): string {
    return runeName(this.primaryAttrType);
  }
  /**
   * Undefined if the rune has no base attributes, as in a new record filled from a cost or loot.
   */
  getMainAttrValue(): number | undefined {
    return this.baseAttributeDatas.at(0)?.getValue();
  }

  /** The main attribute as text. Shows the range of its value if the rune hasn't been rolled yet. */
  getMainAttrText(): string {
    const known = this.baseAttributeDatas.at(0);
    const range = this.runePreviewData?.getBaseEquipAttrDatas().at(0);
    // A rolled attribute takes precedence over the range. With neither of them there is no type,
    // and the text is empty.
    const type = (known ?? range)?.getAttrType();
    if (!type) return '';
    // The default of 0 is there for the optional calls below. It isn't needed for a missing range,
    // because without a known attribute the type can only have come from the range.
    const text = (value = 0): string => AttributeUtility.getAttrValueText(type, value);
    // If the type's values are written as plain numbers, a rolled 120 gives " +120", and a range
    // from 100 to 150 gives "100-150".
    const value = known ? ` +${text(known.getValue())}` : `${text(range?.getValueMin())}-${text(range?.getValueMax())}`;
    return AttributeUtility.getAttrLabel(type) + value;
  }
  /** The path of the stone's picture. */
  getRuneTypePath(): string | undefined {
    // The path contains both quality and type, so there is none unless both are set.
    return this._quality && this.runeType ? Formatter.formatText(ResourceConst.RUNE_TEXTURE_PATH, this._quality, this.runeType) : undefined;
  }

  /** The path of the sign on the stone. */
  getRuneIconPath(): string | undefined {
    return this.primaryAttrType ? Formatter.formatText(ResourceConst.RUNE_ATTRTYPE_TEXTURE_PATH, this.primaryAttrType) : undefined;
  }

  /** The path of the picture for costs and previews, which name only the rune's type. */
  getRuneDefaultPath(): string | undefined {
    // Costs and loot carry the type as an offset from PROP_TYPE_ATTRIBUTE_RUNE: an offset of 2
    // leads to "System/RuneIcon/Default/2" if iconPositions has the key 2. A record filled from a
    // rune message has the offset 0 whatever its runeType is.
    const type = this._propType - PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE;
    return type in iconPositions ? `System/RuneIcon/Default/${type}` : undefined;
  }

  getRuneIconPosition(): Readonly<Point> | undefined {
    return iconPositions[this.runeType];
  }
  getPrimaryAttrType(): pb.ATTR_TYPE {
    return this.primaryAttrType;
  }
  getRuneType(): pb.RUNE_TYPE {
    return this.runeType;
  }
  getBaseAttributeDatas(): readonly AttributeItemData[] {
    return this.baseAttributeDatas;
  }
  setBaseAttributeDatas(infos: readonly pb.AttrInfo[]): void {
    this.baseAttributeDatas = linesOf(infos);
  }
  getAffixAttributeDatas(): readonly AttributeItemData[] {
    return this.affixAttributeDatas;
  }
  setAffixAttributeDatas(infos: readonly pb.AffixAttrInfo[]): void {
    this.affixAttributeDatas = affixesOf(infos);
  }
  getIsLock(): boolean {
    return this.isLock;
  }
  setIsLock(isLock: boolean): void {
    this.isLock = isLock;
  }
  getIsWear(): boolean {
    return this.isWear;
  }
  setIsWear(isWear: boolean): void {
    this.isWear = isWear;
  }
  getIsSelected(): boolean {
    return this.isSelected;
  }
  setIsSelected(isSelected: boolean): void {
    this.isSelected = isSelected;
  }
  getPower(): number {
    return this.power;
  }
  setPower(power: number): void {
    this.power = power;
  }
  getPowerStr(): string {
    return String(this.power);
  }
  getRunePreviewData(): RunePreviewData | null {
    return this.runePreviewData;
  }
  /** Id of the rune's kind in the handbook. */
  getPropCategoryID(): number {
    return this.propCategoryID;
  }

  /**
   * A field added to this class has to be reset here too, or a record that is filled again could
   * show data of the previous rune. The lists are replaced rather than emptied, so a list handed
   * out earlier keeps its lines.
   */
  override dispose(): void {
    super.dispose();
    this.primaryAttrType = ATTR_TYPE.ATTR_TYPE_INIT;
    this.runeType = RUNE_TYPE.RUNE_TYPE_INIT;
    this.baseAttributeDatas = [];
    this.affixAttributeDatas = [];
    this.isLock = this.isWear = this.isSelected = false;
    this.isShowStableAffix = true;
    this.power = this.propCategoryID = 0;
    this.runePreviewData = null;
  }
}
// Runs when the module is imported, so the pool knows the class by this name only after that.
PropPoolMgr.Instance.register('RunePropData', RunePropData);
