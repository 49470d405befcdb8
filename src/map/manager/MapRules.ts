import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import type { BasePlaceData } from '../areas/BasePlaceData';
import type { AreaUnitConfig, EnemyHeroPlacement, UnitPlacement } from '../areas/BaseUnitSaveData';
import type { BaseUnit, BattleResult, BattleUnit, GatherResult, HeroData } from '../contracts';
import type { BattleAction } from '../sync/BaseSyncBattleBatchData';
import { BaseSyncManager } from '../sync/BaseSyncManager';
import { MapFacts } from './MapFacts';

/** Second part of the map manager: the rules that modes override for units and battles. */
export abstract class MapRules extends MapFacts {
  protected readonly _syncManager: BaseSyncManager = new BaseSyncManager();

  // --- units of an area

  getMonsterUnitConfig(_areaID: number): readonly AreaUnitConfig[] | undefined {
    return undefined;
  }
  getMaterialUnitConfig(_areaID: number): readonly AreaUnitConfig[] | undefined {
    return undefined;
  }
  /** Returns the placements of enemy heroes that have a unit id. */
  getHeroUnitConfig(_areaID: number): readonly UnitPlacement[] | undefined {
    return undefined;
  }
  /** Returns the placements of enemy heroes by their position in the opponent's line-up. */
  getEnemyHeroUnitConfig(_mapID: number, _areaID: number): readonly EnemyHeroPlacement[] | undefined {
    return undefined;
  }

  // --- tables and abilities of units

  getMonsterAttrConfig(_unitID: number): ConfigRow<'MonsterAttribute'> | undefined {
    return undefined;
  }
  getMaterialAttrConfig(_unitID: number): ConfigRow<'MaterialAttribute'> | undefined {
    return undefined;
  }
  getFunctionAttrConfig(_type: pb.FUNCTION_UNIT_TYPE, _unitID: number): ConfigRow<'FunctionUnit'> | undefined {
    return undefined;
  }
  getInfoDisplayAttrConfig(_type: pb.INFO_DISPLAY_UNIT_TYPE): ConfigRow<'InfoDisplayAttribute'> | undefined {
    return undefined;
  }
  /** Returns the hero at a position of the opponent's line-up. */
  getPlayerEnemyHeroData(_posIndex: number): HeroData | undefined {
    return undefined;
  }
  getEnemyHeroDataWithUnitID(_unitID: number): HeroData | undefined {
    return undefined;
  }
  isUnitRespawnEnable(): boolean {
    return true;
  }
  /** True if monsters regain full HP when they stop fighting. */
  isMonsterResetAttrEnable(): boolean {
    return true;
  }

  /** True if the mode's battle display is in the upper corners, so that a wide screen has room in the middle. */
  isDisplayInCorners(): boolean {
    return false;
  }

  // --- events

  /** Called when a monster or an enemy hero has been created for an area. */
  onAddMonsterUnit(_unit: BattleUnit): void {}
  onUnitLoadFinish(_unit: BaseUnit): void {}
  onMapPlaceChanged(_place: BasePlaceData | undefined): void {}
  onUpdateGameSecond(_second: number): void {}
  onTeamDefeated(): void {}
  /** Called when the player closes the view of a defeat. */
  teamDefeatBack(): void {}
  /** Implemented only by arenas. */
  getArenaType?(): pb.ARENA_TYPE;
  /** Called by the button on a completed floor. Resolves to true if the team moves on. */
  async enterNextFloor(): Promise<boolean> {
    return false;
  }

  // --- loot; by default it drops as configured

  /** Called before the loot of a killed monster drops. The world map adds the loot that the server has drawn. */
  checkMonsterRandomLoot(_result: BattleResult): void {}
  /** Like `checkMonsterRandomLoot`, for materials. */
  checkMaterialRandomLoot(_result: GatherResult): void {}
  /** Returns the number of additional props that the player gets through privileges. */
  tryExecutePrivilegeBonus(_prop: BasePropData): number {
    return 0;
  }
  /** Returns how many of the wanted props may drop. The world map limits them per period. */
  getSoftCtrlPropAvailableCount(_prop: BasePropData, wanted: number): number {
    return wanted;
  }
  /** Counts dropped props towards that limit. */
  updateSoftCtrlPropAvailableCount(_granted: number, _prop: BasePropData): void {}

  // --- the records for the server

  onPreReceiveBattleResult(result: BattleResult): void {
    this._syncManager.onPreReceiveBattleResult(result);
  }
  onReceiveBattleResult(result: BattleResult): void {
    this._syncManager.onReceiveBattleResult(result);
  }
  onReceiveGatherResult(result: GatherResult): void {
    this._syncManager.onReceiveGatherResult(result);
  }
  onResetUnitAttribute(unit: BattleUnit): void {
    this._syncManager.onResetUnitAttribute(unit);
  }
  onTriggerBattleAction(...action: BattleAction): void {
    this._syncManager.onTriggerBattleAction(...action);
  }
  onAttrChange(unit: BaseUnit, type: pb.ATTR_TYPE): void {
    this._syncManager.onAttrChange(unit, type);
  }
  doNotCheckBattleResult(): void {
    this._syncManager.doNotCheckBattleResult();
  }
  onAffectHeroAttrReqSend(): void {
    this._syncManager.onAffectHeroAttrReqSend();
  }
  /**
   * Called when a change of heroes has got no reply. Nobody knows whether the server has applied it, so battles can't be checked any more.
   */
  onAffectHeroAttrReqTimeout(): void {
    this.doNotCheckBattleResult();
  }
}
