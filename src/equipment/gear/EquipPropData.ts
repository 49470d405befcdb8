/*
 * Holds the state of a piece of equipment, taken from protocol messages of three kinds.
 * `initWithEquipmentPropInfo` reads a full description and can run again on the same object to
 * update it, while `initWithCost` and `initWithLoot` make an item known by its kind, quality and
 * count. The setters change one field each and update nothing that depends on it. `dispose`
 * returns the fields declared here to their starting values, which matters because a later update
 * keeps attribute lists that its message leaves empty.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import type { EquipRecord } from '#items/contracts';
import { PropPathManager } from '#items/props/PropPathManager';
import { BasePropData } from '#items/records/BasePropData';
import { PropPoolMgr } from '#items/records/PropPoolMgr';
import { PropUtils } from '#items/records/PropUtils';
import { pb } from '#protocol/pb';
import { affixesOf, linesOf } from './attributeLines';
import { EquipPreviewData } from './EquipPreviewData';
import { propTypeAt } from './positions';

const { PROP_CATEGORY, PROP_QUALITY, EQUIPMENT_POS } = pb;

/** A worn piece's attributes without the bonus from refining. */
export class EquipmentRefineBeforeData {
  baseAttrInfoList: AttributeItemData[] = [];
  affixAttrInfoList: AttributeItemData[] = [];

  /**
   * Without info the lists from an earlier call stay; `dispose` is what empties them.
   */
  parse(info: pb.EquipmentRefineBeforeInfo | null | undefined): void {
    if (!info) return;
    this.baseAttrInfoList = linesOf(info.BaseAttrInfos);
    this.affixAttrInfoList = affixesOf(info.AffixAttrInfos);
  }
  dispose(): void {
    this.baseAttrInfoList = [];
    this.affixAttrInfoList = [];
  }
}

/** One piece of equipment. */
export class EquipPropData extends BasePropData implements EquipRecord {
  readonly EquipmentBeforeData = new EquipmentRefineBeforeData();
  /** Number of affixes that the piece can have. Known before it is identified. */
  maxRandomAttrCount = 0;
  /** Whether the fixed affixes are shown before the piece is identified. */
  isShowStableAffix = false;

  private baseAttributeDatas: AttributeItemData[] = [];
  private affixAttributeDatas: AttributeItemData[] = [];
  private enchantAffixAttributeDatas: AttributeItemData[] = [];
  private enchantAffixMaxCount = 0;
  private position: pb.EQUIPMENT_POS = EQUIPMENT_POS.EQUIPMENT_POS_INIT;
  private requiredLevel = 0;
  private equipmentLevel = 0;
  private equipmentSetIDs: readonly number[] = [];
  private power = 0;
  private isIdentify = false;
  private isLock = false;
  private isWear = false;
  /** Whether the piece is better than the worn one. Set by the client, and kept when the server updates the piece. */
  private isLevelUp = false;
  /** Whom the piece is for: `GODDESS`, `ANY_HERO` or, if a hero wears it, the hero's unit id. */
  private heroID = 0;
  private propCategoryID = 0;
  private equipPreviewData: EquipPreviewData | undefined;

  /**
   * Fills a new piece or updates a held one. Plain fields are overwritten, but attribute lists and
   * the preview stay if the message lacks them.
   */
  initWithEquipmentPropInfo(info: pb.EquipmentPropInfo | null | undefined): void {
    if (!info) return;
    this._PID = info.PID;
    this._propID = info.PropID;
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    // `EquipmentData` files pieces by this type, so it has to follow from the position.
    this._propType = propTypeAt(info.Position);
    this._inBag = this._isSync = this._isRelease = true;
    this._quality = info.PropQuality;
    this._resID = info.ResID;
    this._maxCount = 9_999_999;
    // Each piece has its own id and attributes, so none share a pile.
    this._maxPileCount = 1;
    this._texturePath = info.ResID ? PropPathManager.Instance.getPropPathByType(this._propType, info.ResID) : null;
    // `Count` tells whom the piece is for.
    this._count = this.heroID = info.Count;

    this.propCategoryID = info.PropCategoryID;
    this.requiredLevel = info.RequiredLevel;
    this.equipmentLevel = info.EquipmentLevel;
    this.equipmentSetIDs = info.EquipmentSetIDs;
    this.power = info.Power;
    this.isIdentify = info.IsIdentify;
    this.isLock = info.IsLock;
    this.isWear = info.IsWear;
    this.position = info.Position;
    if (info.PreviewInfo) {
      this.equipPreviewData = new EquipPreviewData().init(info.PreviewInfo);
      // Without an id the level is the lowest one of the preview: 20 for a range of 20-40. This
      // must come after the assignment from `EquipmentLevel`, which would otherwise replace it.
      if (!info.PID) this.equipmentLevel = this.equipPreviewData.getEquipLevel();
    }
    // An empty list leaves the known attributes in place, so a short update doesn't erase them. To
    // clear them, pass an empty list to `setBaseAttributeDatas`. The affixes on the next line work
    // the same way.
    if (info.BaseAttrInfos.length) this.setBaseAttributeDatas(info.BaseAttrInfos);
    if (info.AffixAttrInfos.length) this.setAffixAttributeDatas(info.AffixAttrInfos);
    if (info.EnchantAffixList.length) this.enchantAffixAttributeDatas = affixesOf(info.EnchantAffixList);
    this.enchantAffixMaxCount = info.EnchantAffixCount;
    this.EquipmentBeforeData.parse(info.EquipentRefineBeforeInfo);
    this.maxRandomAttrCount = info.AffixMaxCount;
    this.isShowStableAffix = info.IsShowStableAffix;
  }
  /**
   * The base class goes first, so that the fields set in `initAsKind` win over what it wrote. A
   * cost passes grey as its quality.
   */
  override initWithCost(cost: pb.Cost | null | undefined): void {
    super.initWithCost(cost);
    if (cost) this.initAsKind(cost, PROP_QUALITY.PROP_QUALITY_GRAY);
  }
  override initWithLoot(loot: pb.Loot | null | undefined): void {
    super.initWithLoot(loot);
    if (!loot) return;
    this.initAsKind(loot, loot.PropQuality);
    this._resID = loot.PropType;
  }
  /**
   * Unlike a full description this leaves level, position, power and owner as they are. `Value` is
   * a plain count here and doesn't tell whom the piece is for.
   */
  private initAsKind({ PropType, PropID, Value }: pb.Cost | pb.Loot, quality: pb.PROP_QUALITY): void {
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
    this._propType = PropType;
    this._propID = PropID;
    this._quality = quality;
    this.initWithCount(Value);
    this.initDefaultTexturePath(quality, PropType);
  }
  initDefaultTexturePath(quality: number, type: pb.PROP_TYPE): void {
    // Keeps the grade between white and platinum: a lower quality uses the white icon, a higher
    // one the platinum icon.
    const grade = Math.min(PROP_QUALITY.PROP_QUALITY_PLATINUM, Math.max(PROP_QUALITY.PROP_QUALITY_WHITE, quality));
    this._texturePath = `System/EquipmentDefaultIcon/${grade}/${type}`;
  }
  initWithCount(count: number): void {
    this._count = count;
  }

  override getPropName(): string {
    return PropUtils.getEquipPropName(this._propID);
  }
  override getPropIconScale(): number {
    return 0.8;
  }
  hasEnchanted(): boolean {
    return this.enchantAffixAttributeDatas.length > 0;
  }
  /**
   * Looks at the allowed number, not at the enchantments present, so it can stay true after
   * `hasEnchanted` becomes true.
   */
  canEnchant(): boolean {
    return this.enchantAffixMaxCount > 0;
  }

  setBaseAttributeDatas(entries: readonly pb.AttrInfo[]): void {
    this.baseAttributeDatas = linesOf(entries);
  }
  setAffixAttributeDatas(entries: readonly pb.AffixAttrInfo[]): void {
    this.affixAttributeDatas = affixesOf(entries);
  }
  getBaseAttributeDatas(): readonly AttributeItemData[] {
    return this.baseAttributeDatas;
  }
  getAffixAttributeDatas(): readonly AttributeItemData[] {
    return this.affixAttributeDatas;
  }
  getEnchantAffixAttributeDatas(): readonly AttributeItemData[] {
    return this.enchantAffixAttributeDatas;
  }
  getEnchantAffixMaxCount(): number {
    return this.enchantAffixMaxCount;
  }
  getEquipmentSetIDs(): readonly number[] {
    return this.equipmentSetIDs;
  }
  /** Id of the piece's kind in the handbook. */
  getPropCategoryID(): number {
    return this.propCategoryID;
  }
  getEquipPreviewData(): EquipPreviewData | undefined {
    return this.equipPreviewData;
  }
  getPosition(): pb.EQUIPMENT_POS {
    return this.position;
  }
  /**
   * Leaves the type as it is, though `initWithEquipmentPropInfo` derives that from the position.
   * `EquipmentData` looks pieces up by type, so the piece stays in its former list.
   */
  setPosition(position: pb.EQUIPMENT_POS): void {
    this.position = position;
  }
  /** The team level that is needed to wear the piece. */
  getRequiredLevel(): number {
    return this.requiredLevel;
  }
  setRequiredLevel(requiredLevel: number): void {
    this.requiredLevel = requiredLevel;
  }
  getEquipmentLevel(): number {
    return this.equipmentLevel;
  }
  setEquipmentLevel(equipmentLevel: number): void {
    this.equipmentLevel = equipmentLevel;
  }
  getPower(): number {
    return this.power;
  }
  /**
   * Doesn't renew the mark in `isLevelUp`; `BetterPieces.markIfBetter` can add the mark
   * afterwards.
   */
  setPower(power: number): void {
    this.power = power;
  }
  /** True after the piece has been identified. */
  getIsIdentify(): boolean {
    return this.isIdentify;
  }
  setIsIdentify(isIdentify: boolean): void {
    this.isIdentify = isIdentify;
  }
  getIsLock(): boolean {
    return this.isLock;
  }
  /**
   * For a held piece `EquipmentData.setLockState` also touches the records, which a direct call
   * leaves out.
   */
  setIsLock(isLock: boolean): void {
    this.isLock = isLock;
  }
  getIsWear(): boolean {
    return this.isWear;
  }
  setIsWear(isWear: boolean): void {
    this.isWear = isWear;
  }
  /** Whether the piece is better than the worn one. */
  getIsLevelUp(): boolean {
    return this.isLevelUp;
  }
  /**
   * Stores the verdict of `BetterPieces`, which compares powers and checks the wear limit. A full
   * load in `EquipmentData` resets it.
   */
  setIsLevelUp(isLevelUp: boolean): void {
    this.isLevelUp = isLevelUp;
  }
  /** `GODDESS`, `ANY_HERO` or the unit id of the hero who wears the piece. */
  getHeroID(): number {
    return this.heroID;
  }
  setHeroID(heroID: number): void {
    this.heroID = heroID;
  }

  override dispose(): void {
    super.dispose();
    this.baseAttributeDatas = [];
    this.affixAttributeDatas = [];
    this.enchantAffixAttributeDatas = [];
    // Takes a new array instead of emptying the old one, which belongs to the message it came
    // from.
    this.equipmentSetIDs = [];
    this.position = EQUIPMENT_POS.EQUIPMENT_POS_INIT;
    this.enchantAffixMaxCount = this.maxRandomAttrCount = this.requiredLevel = this.equipmentLevel = 0;
    this.power = this.heroID = this.propCategoryID = 0;
    this.isIdentify = this.isLock = this.isWear = this.isLevelUp = this.isShowStableAffix = false;
    this.equipPreviewData = undefined;
    this.EquipmentBeforeData.dispose();
  }
}
// Runs on import, so this module must be loaded before the pool can know the class by this name.
PropPoolMgr.Instance.register('EquipPropData', EquipPropData);
