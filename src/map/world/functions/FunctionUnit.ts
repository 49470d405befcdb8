/*
 * Gives function units a look that depends on whether the current map calls them unlocked. The
 * config row sets the type and the resource first; once loading has finished, the type decides
 * which question the map is asked, and the answer picks the animation. While WorldMapManager is
 * the current map, both questions get false.
 */
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { FunctionUnitPrefabNodeConfig, type LayoutTable } from '#battle/display/layoutTables';
import { BaseUnit } from '#battle/units/core/BaseUnit';
import { currentMap } from '#battle/units/core/currentMap';
import { UnitAttribute } from '#battle/units/core/UnitAttribute';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { UnitController } from '#battle/units/view/UnitController';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BaseUnitSaveData } from '#map/core/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';

const { FUNCTION_UNIT_TYPE_INIT, FUNCTION_UNIT_TYPE_BUILDING } = pb.FUNCTION_UNIT_TYPE;

/** Stand-in until buildings, mists and teleports can be opened: they only stand there, built or in ruins. */
export class FunctionUnit extends BaseUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION;
  /**
   * Only narrows the type: with declare no field is emitted, so the value set by the base class is
   * not overwritten.
   */
  declare protected _attribute: FunctionAttribute;

  get Unlock(): boolean {
    const map = currentMap();
    return this._unitType === FUNCTION_UNIT_TYPE_BUILDING
      ? map.isBuildingUnlock(this._unitID)
      : map.isFunctionUnlock(this._unitType, this._unitID);
  }
  override initUnitData(_record: BaseUnitSaveData, row: ConfigRow<'FunctionUnit'>): void {
    this._unitType = row.FunctionType;
    this._attribute.initAttributeData(row);
  }
  override onLoadFinish(): void {
    super.onLoadFinish();
    // An unlocked unit skips the lock animation; a locked one falls back to idle if playAnimation
    // returns false for it.
    if (this.Unlock || !this._controller.playAnimation(UnitAnimateName.Lock, true))
      this._controller.playAnimation(UnitAnimateName.Idle, true);
  }
  triggerFunctionButton(): void {}
}

class FunctionAttribute extends UnitAttribute {
  initAttributeData(row: ConfigRow<'FunctionUnit'>): void {
    this._resID = row.ResID;
  }
}

class FunctionController extends UnitController {
  protected override _getSubNodeConfig(): LayoutTable {
    return FunctionUnitPrefabNodeConfig;
  }
}

// Has to stay below the classes, which cannot be read before their declarations have run.
UnitFactory.Instance.registerFunction(FUNCTION_UNIT_TYPE_INIT, {
  Unit: FunctionUnit,
  Attribute: FunctionAttribute,
  Controller: FunctionController,
});
