import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BasePropData } from '#items/records/BasePropData';
import type { pb } from '#protocol/pb';
import type { BasePlaceData } from '../areas/BasePlaceData';
import type { AreaUnitConfig, EnemyHeroPlacement, UnitPlacement } from '../areas/BaseUnitSaveData';
import type { BaseUnit, BattleResult, BattleUnit, GatherResult, HeroData } from '../contracts';
import type { BattleAction } from '../sync/BaseSyncBattleBatchData';
import { BaseSyncManager } from '../sync/BaseSyncManager';
import { MapFacts } from './MapFacts';

/** The second layer of a map manager: what a mode decides about its units and its battle. The answers here are the neutral ones. */
export abstract class MapRules extends MapFacts {
  protected readonly _syncManager: BaseSyncManager = new BaseSyncManager();

  // --- who stands in an area

  getMonsterUnitConfig(_areaID: number): readonly AreaUnitConfig[] | undefined {
    return undefined;
  }
  getMaterialUnitConfig(_areaID: number): readonly AreaUnitConfig[] | undefined {
    return undefined;
  }
  /** Placements of enemy heroes, by their unit id. */
  getHeroUnitConfig(_areaID: number): readonly UnitPlacement[] | undefined {
    return undefined;
  }
  /** Placements of enemy heroes, by their place in an opponent's line-up. */
  getEnemyHeroUnitConfig(_mapID: number, _areaID: number): readonly EnemyHeroPlacement[] | undefined {
    return undefined;
  }

  // --- what they are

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
  getPlayerEnemyHeroData(_posIndex: number): HeroData | undefined {
    return undefined;
  }
  getEnemyHeroDataWithUnitID(_unitID: number): HeroData | undefined {
    return undefined;
  }
  isUnitRespawnEnable(): boolean {
    return true;
  }
  /** Whether a monster that gives up a fight gets its health back. */
  isMonsterResetAttrEnable(): boolean {
    return true;
  }

  /** Whether the mode's display of the fight stands in the upper corners. On a wide screen that leaves room between them. */
  isDisplayInCorners(): boolean {
    return false;
  }

  // --- what happens

  /** Called when a monster or an enemy hero was made for an area. */
  onAddMonsterUnit(_unit: BattleUnit): void {}
  onUnitLoadFinish(_unit: BaseUnit): void {}
  onMapPlaceChanged(_place: BasePlaceData | undefined): void {}
  onUpdateGameSecond(_second: number): void {}
  onTeamDefeated(): void {}
  /** Called when the player leaves the view of the defeat. */
  teamDefeatBack(): void {}
  /** Only arenas have one. */
  getArenaType?(): pb.ARENA_TYPE;
  /** Called by the button of a cleared floor. True if the team is on its way. */
  async enterNextFloor(): Promise<boolean> {
    return false;
  }

  // --- loot: it drops as configured

  checkMonsterRandomLoot(_result: BattleResult): void {}
  checkMaterialRandomLoot(_result: GatherResult): void {}
  /** How many more of the prop drop thanks to the player's privileges. */
  tryExecutePrivilegeBonus(_prop: BasePropData): number {
    return 0;
  }
  getSoftCtrlPropAvailableCount(_prop: BasePropData, wanted: number): number {
    return wanted;
  }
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
  /** After a lost reply nobody knows what the server holds of the heroes, so it could not follow their fights. */
  onAffectHeroAttrReqTimeout(): void {
    this.doNotCheckBattleResult();
  }
}
