import { BaseData } from '#framework/base/BaseData';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { getQualityBgPath, getUnitID, isDaemon, isEquipment, isGoddessClip, isRune, isTitle } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { PropPathManager } from '../props/PropPathManager';
import { SpecialPID } from './PropConst';

const { PROP_CATEGORY, PROP_TYPE, PROP_QUALITY } = pb;

/**
 * An item with a count: owned, offered or as a price. Records are pooled: who takes one from the factory gives it back. A record with an
 * update time holds the server's count, which only newer data can change. A record without one is a free tally.
 */
export class BasePropData extends BaseData {
  /** True for a record that is used in several places. Such a record is never recycled. */
  isShared = false;

  protected _PID = 0;
  protected _propID = 0;
  protected _count = 0;
  /** The number of drops that the server hasn't confirmed yet. */
  protected _localCount = 0;
  protected _deltaCount = 0;
  protected _categroy: pb.PROP_CATEGORY = PROP_CATEGORY.PROP_CATEGORY_INIT;
  protected _propType: pb.PROP_TYPE = PROP_TYPE.PROP_TYPE_INIT;
  protected _inBag = false;
  protected _quality: pb.PROP_QUALITY = PROP_QUALITY.PROP_QUALITY_INIT;
  protected _resID = 0;
  protected _texturePath: string | null = null;
  /** The most that a new record may count. Later updates by the server aren't limited. */
  protected _maxCount = 0;
  /** The most items of this kind in one grid of the bag. */
  protected _maxPileCount = 0;
  protected _isSync = false;
  protected _isRelease = false;
  protected _version: ConfigRow<'PropList'>['Version'] | null = null;
  /** The time of the server's last count, in milliseconds of game time; null for a free tally. */
  protected _lastUpdateTime: number | null = null;
  protected _isNew = false;
  protected _expiretime = 0;
  protected _discount = 0;
  protected _teamLevel = 0;
  /** True for a record from `PropDataFactory.getCachePropData`. */
  protected _isCache = false;

  /** The item's id for stackable items, the server's id for unique ones, and a `SpecialPID` for prices and loot. */
  getPID(): number {
    return this._PID;
  }
  setPID(id: number): void {
    this._PID = id;
  }
  getPropID(): number {
    return this._propID;
  }
  setPropID(id: number): void {
    this._propID = id;
  }
  /** The count without unconfirmed drops. */
  getPropCount(): number {
    return this._count;
  }
  /** The count with the drops that the server hasn't confirmed yet. */
  getLocalPropCount(): number {
    return this._count + this._localCount;
  }
  /** The gain or loss that came with the record. Negative for a price. */
  getPropDetlaCount(): number {
    return this._deltaCount;
  }
  getPropCategroy(): pb.PROP_CATEGORY {
    return this._categroy;
  }
  getPropType(): pb.PROP_TYPE {
    return this._propType;
  }
  getResID(): number {
    return this._resID;
  }
  getTexturePath(): string | null {
    return this._texturePath;
  }
  getMaxPileCount(): number {
    return this._maxPileCount;
  }
  /** The team level that is needed to use the item. */
  getTeamLevel(): number {
    return this._teamLevel;
  }
  getPropExpiretime(): number {
    return this._expiretime;
  }
  /** What is left of the full price, in tenths: 8 means 20 % off. 0 without a discount. */
  getPropDiscount(): number {
    return this._discount;
  }
  InBag(): boolean {
    return this._inBag;
  }
  /** A column of the item's table row. The client doesn't use it. */
  isSync(): boolean {
    return this._isSync;
  }

  getQuailty(): pb.PROP_QUALITY {
    if (this._quality === PROP_QUALITY.PROP_QUALITY_INIT) this._quality = PROP_QUALITY.PROP_QUALITY_GRAY;
    return this._quality;
  }
  getQualityBgPath(): string {
    const isKnown = this._quality <= PROP_QUALITY.PROP_QUALITY_PLATINUM;
    return getQualityBgPath(isKnown ? this._quality : PROP_QUALITY.PROP_QUALITY_GRAY);
  }
  /** The hero to whom this clip belongs. */
  getHeroUnitID(): number {
    return getUnitID(this._propID);
  }

  isConsume(): boolean {
    return this._categroy === PROP_CATEGORY.PROP_CATEGORY_CONSUME;
  }
  /** True for equipment, runes and daemons. */
  isAttr(): boolean {
    return this._categroy === PROP_CATEGORY.PROP_CATEGORY_ATTRIBUTE;
  }
  isRandomChest(): boolean {
    return this.isConsume() && this._propType === PROP_TYPE.PROP_TYPE_CONSUME_RANDOM_CHEST;
  }
  /** True for a chest from which the player chooses items. */
  isChoiceChest(): boolean {
    return this.isConsume() && this._propType === PROP_TYPE.PROP_TYPE_CONSUME_CHOICE_CHEST;
  }
  /** True for a chest of which the player gets the whole content. */
  isAllChoiceChest(): boolean {
    return this.isConsume() && this._propType === PROP_TYPE.PROP_TYPE_CONSUME_SELECT_ALL_CHEST;
  }
  isEquipment(): boolean {
    return isEquipment(this._propType);
  }
  isRune(): boolean {
    return isRune(this._propType);
  }
  isTitle(): boolean {
    return isTitle(this._propType);
  }
  isGoddessClip(): boolean {
    return isGoddessClip(this._propType);
  }
  isDaemon(): boolean {
    return isDaemon(this._propType);
  }
  isDiamond(): boolean {
    return this._propID === pb.PROP_ID.PROP_ID_GEM;
  }

  isNew(): boolean {
    return this._isNew;
  }
  setIsNew(isNew: boolean): void {
    this._isNew = isNew;
  }
  /** The time of the server's last count, in milliseconds; 0 for a free tally. */
  getLastUpdateTime(): number {
    return this._lastUpdateTime ?? 0;
  }
  setLastUpdateTime(time: number | null | undefined): void {
    if (time) this._lastUpdateTime = time;
  }

  initWithConfig(row: ConfigRow<'PropList'>): void {
    this._propID = row.PropID;
    this._categroy = row.PropCategory;
    this._propType = row.PropType;
    this._inBag = row.InBag;
    this._quality = row.PropQuality;
    this._resID = row.ResID;
    this._maxCount = row.Max;
    this._maxPileCount = row.MaxPile;
    this._isSync = row.IsSync;
    this._isRelease = row.IsRelease;
    this._version = row.Version;
    this._texturePath = PropPathManager.Instance.getPropPathByType(row.PropType, row.ResID);
    this._teamLevel = row.TeamLevel;
  }
  initToCache(): void {
    this._isCache = true;
  }
  initWithCost(_cost: pb.Cost | null | undefined): void {
    this._PID = SpecialPID.COST;
  }
  initWithLoot(_loot: pb.Loot | null | undefined): void {
    this._PID = SpecialPID.LOOT;
  }

  getPropName(): string {
    return '';
  }
  getPropIconScale(): number {
    return 1;
  }
  /** The level that is shown on a dungeon scroll; null without one. */
  getPropShowCondition(): number | null {
    return null;
  }

  /** Only the drops that the server hasn't confirmed yet. */
  getLocalCount(): number {
    return this._localCount;
  }
  addLocalCount(count: number): void {
    if (count) this._localCount += count;
  }
  cleanLocalCountAfterSync(info: pb.PropInfo | null | undefined): void {
    if (info?.PropID === this._propID) this.takeLocalCount(info.DeltaCount);
  }
  resetLocalCountAfterSyncFailed(propID: number, propType: pb.PROP_TYPE, count: number): void {
    if (propID === this._propID && propType === this._propType) this.takeLocalCount(count);
  }
  private takeLocalCount(count: number): void {
    if (count) this._localCount = Math.max(0, this._localCount - count);
  }

  /** Turns this record into a copy of another one, with a count of its own. */
  cloneWithPropData(source: BasePropData | null | undefined, count: number): void {
    if (!source) return;
    this._PID = source._PID;
    this._propID = source._propID;
    this._propType = source._propType;
    this._categroy = source._categroy;
    this._resID = source._resID;
    this._texturePath = source._texturePath;
    this._quality = source.getQuailty();
    this._count = count;
  }
  cleanCachePropData(): void {
    if (!this._isCache) return;
    this._PID = this._propID = this._resID = this._count = 0;
    this._propType = PROP_TYPE.PROP_TYPE_INIT;
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_INIT;
    this._texturePath = null;
    this._quality = PROP_QUALITY.PROP_QUALITY_INIT;
  }

  /** Sets a free tally to 0. A count from the server stays, here and in the two merge methods. */
  cleanCount(): void {
    if (!this._lastUpdateTime) this._count = 0;
  }
  mergeWithPropData(other: BasePropData | null | undefined): void {
    if (!this._lastUpdateTime && this.isSamePropData(other)) this._count += other._count;
  }
  mergeWithLoot(loot: pb.Loot | null | undefined): void {
    if (this._lastUpdateTime || loot?.PropID !== this._propID || loot.PropType !== this._propType) return;
    this._count += loot.Value;
  }
  isSamePropData(other: BasePropData | null | undefined): other is BasePropData {
    return !!other && other._propID === this._propID && other._propType === this._propType;
  }

  /** Resets all fields before the record is reused. Derived classes reset their own. */
  dispose(): void {
    this.isShared = false;
    this._PID = this._propID = 0;
    this._count = this._localCount = this._deltaCount = 0;
    this._categroy = PROP_CATEGORY.PROP_CATEGORY_INIT;
    this._propType = PROP_TYPE.PROP_TYPE_INIT;
    this._quality = PROP_QUALITY.PROP_QUALITY_INIT;
    this._inBag = this._isSync = this._isRelease = this._isNew = this._isCache = false;
    this._resID = this._maxCount = this._maxPileCount = 0;
    this._texturePath = this._version = this._lastUpdateTime = null;
    this._expiretime = this._discount = this._teamLevel = 0;
  }
}
