import { UnitState } from '#battle/units/core/UnitConst';
import { MaterialAI } from '#battle/units/material/MaterialAI';
import { MaterialAttribute, type MaterialRow } from '#battle/units/material/MaterialAttribute';
import { MaterialController } from '#battle/units/material/MaterialController';
import { MaterialUnit } from '#battle/units/material/MaterialUnit';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.GATHER_SPECIAL_MATERIAL_DONE]: [indexID: number, areaID: number, unitID: number, guid: number];
  }
}

/** A material placed by the server. Once gathered, it only comes back when the server lists it again. */
export class SpecialMaterialUnit extends MaterialUnit {
  declare protected _ai: SpecialMaterialAI;
  declare protected _attribute: SpecialMaterialAttribute;
  private _killedTime = 0;

  override getUnitAi(): SpecialMaterialAI {
    return this._ai;
  }
  override initUnitData(record: BaseUnitSaveData, row: MaterialRow): void {
    super.initUnitData(record, row);
    this._guid = record.Guid;
    this._expireTime = record.ExpireTime;
  }
  /** Game time at which the material was gathered, or 0. */
  getKilledTime(): number {
    return this._killedTime;
  }
  override onDeathAction(): void {
    super.onDeathAction();
    this._attribute.setDeathTime(Number.MAX_VALUE);
    this._killedTime = GameTime.getGameTime();
    EventManager.Instance.emit(EventEnum.GATHER_SPECIAL_MATERIAL_DONE, this._indexID, this._areaID, this._unitID, this._guid);
  }
}

export class SpecialMaterialAttribute extends MaterialAttribute {
  override initAttributeData(record: BaseUnitSaveData, row: MaterialRow): void {
    super.initAttributeData(record, row);
    this.setRespawnEnable(false);
  }
  getDeathTime(): number {
    return this._deathTime;
  }
  setDeathTime(time: number): void {
    this._deathTime = time;
  }
  /** Without a saved death, the material comes back at once. If its waiting time has already passed, the full time starts again. */
  override resetDiffRespawnCD(): void {
    this._deathTime = this._savedData?.DeathTime ?? 0;
    if (this._deathTime > 0 && this.isTimeToRespawn()) this._diffRespawnCD = 0;
    else this.setDiffRespawnCD();
  }
}

export class SpecialMaterialAI extends MaterialAI {
  override onUnitStateChange(former: UnitState, state: UnitState): void {
    super.onUnitStateChange(former, state);
    if (former === UnitState.DEATH && !this._unit.tiledUserData?.isActive) this._unit.setActive(true);
  }
  protected override onStartDeathUnitState(): void {}

  /** Called when the server has listed the material again. */
  tryStartRespawnTimer(reset = true): void {
    this.stopRespawnTimer();
    if (!this._unit.isDeathState()) return;
    if (reset) this._unit.Attribute.resetDiffRespawnCD();
    this.startRespawnTimer();
  }
}

export class SpecialMaterialController extends MaterialController {}
