import { UnitAttribute } from '#battle/units/core/UnitAttribute';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { CostManager } from '#items/loot/CostManager';
import type { BasePropData } from '#items/records/BasePropData';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';

export type FunctionRow = ConfigRow<'FunctionUnit'>;

/** The conditions for unlocking a function unit. */
export class FunctionAttribute extends UnitAttribute {
  PropCostList: readonly BasePropData[] = [];
  UnlockTeamLevel = 0;
  ShowLevel = 0;
  /** The task that must be completed before the unit opens; 0 for none. */
  mainTaskID = 0;
  /** The task that must be completed before the locked unit shows its button; 0 for none. */
  showMainTaskID = 0;

  initAttributeData(record: BaseUnitSaveData, row: FunctionRow): void {
    this._savedData = record;
    this._resID = row.ResID;
    this.PropCostList = CostManager.Instance.createPropDataListWithCostListConfig(row.Cost);
    this.UnlockTeamLevel = row.TeamLevel;
    this.ShowLevel = row.ShowLevel;
    this.mainTaskID = row.MainTaskID;
    this.showMainTaskID = row.ShowMainTaskID;
  }
}
