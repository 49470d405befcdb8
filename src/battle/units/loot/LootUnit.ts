import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import { services } from '#framework/services';
import { isRuneRecord } from '#items/contracts';
import type { BasePropData } from '#items/records/BasePropData';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { BaseUnit } from '../core/BaseUnit';
import type { LootController } from './LootController';

type Path = string | null | undefined;

/** The icon of an item that drops from a unit or is thrown at a building. It is only visual, and removes itself from the map. */
export class LootUnit extends BaseUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_LOOT;
  declare protected _controller: LootController;
  private _creatorUnit!: BaseUnit;
  private _propData!: BasePropData;
  private _displayNum = 0;

  initPropData(creator: BaseUnit, prop: BasePropData, count: number, indexID: number): void {
    this._creatorUnit = creator;
    this._propData = prop;
    this._displayNum = count;
    this._indexID = indexID;
  }

  get CreatorUnit(): BaseUnit {
    return this._creatorUnit;
  }
  get propData(): BasePropData {
    return this._propData;
  }
  override getResID(): number {
    return this._propData.getResID();
  }
  getTexturePath(): string | null {
    return this._propData.getTexturePath();
  }
  /** Returns the paths of a rune's two pictures, or undefined for other items. */
  getRuneTexturePath(): readonly [stone: Path, sign: Path] | undefined {
    const prop = this._propData;
    return isRuneRecord(prop) ? [prop.getRuneTypePath(), prop.getRuneIconPath()] : undefined;
  }
  getPropID(): number {
    return this._propData.getPropID();
  }
  getPropQuality(): pb.PROP_QUALITY {
    return this._propData.getQuailty();
  }
  getPropType(): pb.PROP_TYPE {
    return this._propData.getPropType();
  }
  getDisplayNum(): number {
    return this._displayNum;
  }

  setOpacity(opacity: number): void {
    this._controller.setOpacity(opacity);
  }
  /** Drops the item from its creator to the ground. */
  startMoveAction(): void {
    this._controller.startMoveAction();
  }
  /** Throws the item from a hero to its creator. */
  startThrowAction(delay: number, done?: () => void): void {
    this._controller.startThrowAction(delay, done);
  }

  /** Called when the item has been picked up. */
  updateUserProp(): void {
    if (GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD)) services.NoviceModule.onGetLootUnit(this, this._propData);
  }
  onDestroyLoot(): void {
    if (this.isRelease) return;
    this.onReleaseBegin();
    GameMapManager.Instance.CurMapManager?.removeLootUnit(this);
    UnitPoolManager.Instance.recycleLootNode(this.node);
    this.onReleaseEnd();
  }
}
