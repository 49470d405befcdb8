import type { BasePropData } from '#items/records/BasePropData';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import type { BaseUnit } from './BaseUnit';

/** A tint: colour channels from 0 to 255, and the strength `a` from 0 to 1. */
export interface SubColor {
  readonly r: number;
  readonly g: number;
  readonly b: number;
  readonly a: number;
}

/** Base of all units' attributes. */
export class UnitAttribute {
  isHideHpProgress = false;
  protected readonly _unit: BaseUnit;
  protected _resID = 0;
  /** Time of death in seconds of game time; −1 while the unit is alive. */
  protected _deathTime = -1;
  protected _savedData: BaseUnitSaveData | null = null;
  protected _defaultSubColor: SubColor | null = null;

  constructor(unit: BaseUnit) {
    this._unit = unit;
  }

  /** Resource id, which names the unit's pictures and layouts. */
  get resID(): number {
    return this._resID;
  }
  get defaultSubColor(): SubColor | null {
    return this._defaultSubColor;
  }
  getUnit(): BaseUnit {
    return this._unit;
  }
  getSaveData(): BaseUnitSaveData | null {
    return this._savedData;
  }

  isTimeToRespawn(): boolean {
    return false;
  }
  onReleaseBegin(): void {
    this.saveUnitData();
  }
  saveUnitData(): void {}

  getLootPropDataList(): readonly BasePropData[] {
    return [];
  }
  addExtraLootPropData(_prop: BasePropData | null | undefined): void {}
  getFinalLootPropDataList(): BasePropData[] {
    return [];
  }

  getAtkAnimationSpeedRate(): number {
    return 1;
  }
  getMoveAnimationSpeedRate(): number {
    return 1;
  }
}
