import { GameTime } from '#framework/clock/GameTime';
import { LootManager } from '#items/loot/LootManager';
import type { BasePropData } from '#items/records/BasePropData';
import { PropDataFactory } from '#items/records/PropDataFactory';
import type { pb } from '#protocol/pb';
import { UnitAttribute } from './UnitAttribute';

/** What fighters and materials have in common: they fall, leave loot and come back. */
export class MortalAttribute extends UnitAttribute {
  protected _respawnEnable = true;
  /** Seconds between its fall and its return. */
  protected _respawnCD = 0;
  /** Seconds that it had been dead when its countdown was made. */
  protected _diffRespawnCD = 0;
  protected _isServerControlled = false;
  /** The row's loot. All units of the row share the list, so it is copied before something is added for one kill. */
  private _lootPropDataList: readonly BasePropData[] = [];
  private _dynamicLootPropDataList: BasePropData[] | null = null;
  private _extraLootPropDataList: BasePropData[] = [];

  /** True when the server says when it comes and goes. */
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
  /** Seconds still to wait. */
  getRespawnCD(): number {
    return this._respawnCD - this._diffRespawnCD;
  }
  setDiffRespawnCD(): void {
    this._diffRespawnCD = GameTime.getGameTime() - this._deathTime;
  }
  /**
   * Reads the time of death anew, after the server has rewritten the record. A unit whose time has passed already waits a whole new one.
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

  /** Sets how long the unit stays away. A negative time means for ever. */
  protected setRespawnCD(seconds: number): void {
    this._respawnCD = seconds;
    if (seconds < 0) this._respawnEnable = false;
  }
  /** Takes the time of death from the save record, and answers whether the unit is still dead. */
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
  /** Adds loot that the server has chosen for this kill. */
  addDynamicLootPropData(prop: BasePropData | null | undefined): void {
    if (prop) (this._dynamicLootPropDataList ??= [...this._lootPropDataList]).push(prop);
  }
  /** Adds a bonus of this kill, in a record from the factory's cache. */
  override addExtraLootPropData(prop: BasePropData | null | undefined): void {
    if (prop) this._extraLootPropDataList.push(prop);
  }
  override getFinalLootPropDataList(): BasePropData[] {
    return [...this.getLootPropDataList(), ...this._extraLootPropDataList];
  }
  /** Forgets what was added for a kill. */
  cleanLoopPropData(): void {
    this._dynamicLootPropDataList = null;
    for (const prop of this._extraLootPropDataList.splice(0)) PropDataFactory.Instance.recycleCachePropData(prop);
  }
}
