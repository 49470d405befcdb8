import { GameTime } from '#framework/clock/GameTime';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { PropDataFactory } from '#items/records/PropDataFactory';
import type { pb } from '#protocol/pb';
import { UnitAttribute } from './UnitAttribute';

/** Base for units that can die, drop loot and respawn: fighters and materials. */
export class MortalAttribute extends UnitAttribute {
  protected _respawnEnable = true;
  /** Seconds between death and respawn. */
  protected _respawnCD = 0;
  /** Seconds since the death, measured when the countdown was created. */
  protected _diffRespawnCD = 0;
  protected _isServerControlled = false;
  /** Loot from the table. Units of the same type share this list, so it must be copied before a change. */
  private _lootPropDataList: readonly BasePropData[] = [];
  private _dynamicLootPropDataList: BasePropData[] | null = null;
  private _extraLootPropDataList: BasePropData[] = [];

  /** True if the server decides when the unit appears and disappears. */
  get IsServerControlled(): boolean {
    return this._isServerControlled;
  }

  override isTimeToRespawn(): boolean {
    return GameTime.getGameTime() - this._deathTime > this._respawnCD;
  }
  isRespawnEnable(): boolean {
    return this._respawnEnable;
  }
  setRespawnEnable(enable: boolean): void {
    this._respawnEnable = enable;
  }
  /** Seconds until the respawn. */
  getRespawnCD(): number {
    return this._respawnCD - this._diffRespawnCD;
  }
  setDiffRespawnCD(): void {
    this._diffRespawnCD = GameTime.getGameTime() - this._deathTime;
  }
  /**
   * Reads the time of death again, after the server has changed the record. If the respawn is already due, the full waiting time starts
   * again.
   */
  resetDiffRespawnCD(): void {
    this._deathTime = this._savedData?.DeathTime ?? 0;
    if (this._deathTime > 0 && this.isTimeToRespawn() && this._respawnEnable) this._diffRespawnCD = 0;
    else this.setDiffRespawnCD();
  }
  onRespawn(): void {
    this._deathTime = -1;
    this._diffRespawnCD = 0;
  }

  /** Sets the seconds until the respawn. A negative value prevents it. */
  protected setRespawnCD(seconds: number): void {
    this._respawnCD = seconds;
    if (seconds < 0) this._respawnEnable = false;
  }
  /** Reads the time of death from the save record. Returns true if the unit is still dead. */
  protected recallDeath(): boolean {
    this._deathTime = this._savedData?.DeathTime ?? 0;
    if (this._deathTime <= 0) return false;
    const isOver = this.isTimeToRespawn() && this._respawnEnable;
    if (isOver) this._deathTime = -1;
    else this.setDiffRespawnCD();
    return !isOver;
  }

  protected initLootPropData(loot: readonly pb.Loot[]): void {
    this._lootPropDataList = LootManager.Instance.createPropDatas(loot, true) ?? [];
  }
  override getLootPropDataList(): readonly BasePropData[] {
    return this._dynamicLootPropDataList ?? this._lootPropDataList;
  }
  /** Adds loot that the server grants for the current kill. */
  addDynamicLootPropData(prop: BasePropData | null | undefined): void {
    if (prop) (this._dynamicLootPropDataList ??= [...this._lootPropDataList]).push(prop);
  }
  /** Adds a bonus for the current kill. `prop` must come from the factory's cache, to which it returns. */
  override addExtraLootPropData(prop: BasePropData | null | undefined): void {
    if (prop) this._extraLootPropDataList.push(prop);
  }
  override getFinalLootPropDataList(): BasePropData[] {
    return [...this.getLootPropDataList(), ...this._extraLootPropDataList];
  }
  /** Removes the loot that was added for one kill. */
  cleanLoopPropData(): void {
    this._dynamicLootPropDataList = null;
    for (const prop of this._extraLootPropDataList.splice(0)) PropDataFactory.Instance.recycleCachePropData(prop);
  }
}
