/*
 * Runs a single fight on the temple's map, from placing the units to reporting the result. It
 * reads the level from the battle record that the module shares with the views, so that record
 * must be filled before a manager is created. Each reported kill goes into the record and into the
 * mists' own tally, then the display is told, cleared mists are lifted, and a win is checked for.
 * The module sends the results to the server and books what comes back.
 */
import type { MonsterUnit } from '#battle/units/monster/MonsterUnit';
import type { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { type AreaRelationMap, HavocTempleDungeonAreaRelationMap } from '#map/areas/AreaConst';
import type { BaseMapView } from '#map/BaseMapView';
import { keepFightInSight } from '#map/keepFightInSight';
import { keepHeroesInSight } from '#map/keepHeroesInSight';
import { HavocTempleTileMapPath } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import { isFunctionUnit } from '#map/unitKinds';
import { ModeMapView } from '#modes/core/ModeMapView';
import { showResultInTurn } from '#modes/core/showResultInTurn';
import type { RespawnReply } from '#modes/lobby/EventModeModule';
import { havocTemple } from '#modes/lobby/eventModes';
import { RunMapManager } from '#modes/lobby/run/RunMapManager';
import { showStartTips } from '#modes/lobby/startTips';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { HavocTempleModule } from './HavocTempleModule';
import { TempleMists } from './TempleMists';

/**
 * The event carries no arguments: listeners read the new counts from the shared battle record.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.HAVOC_TEMPLE_UI_DATA_CHANGED]: [];
  }
}

const MIST = pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_MISTY;
/** The lamp in a mist. Its button stays locked, since the story never reaches this task. */
const lamp = { FunctionType: MIST, ResID: 4001001, MainTaskID: 99999 };

/** The map for one level of the temple. A mist clears when its guards are dead; the level is won when all bosses are dead. */
export class HavocTempleMapManager extends RunMapManager {
  /**
   * The order of these fields matters, since initialisers run from top to bottom: `battleData`
   * needs `module`, and `mists` needs `battleData`.
   */
  private readonly module = HavocTempleModule.Instance;
  readonly battleData = this.module.Data.currentBattleData;
  protected readonly mode = havocTemple;
  /**
   * Copies the mist list once, at construction, and starts with no kills, so each new manager
   * counts from zero.
   */
  private readonly mists = new TempleMists(this.battleData.mistConfigs);

  getAreaRelationMap(): AreaRelationMap {
    return HavocTempleDungeonAreaRelationMap;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: HavocTempleTileMapPath });
  }

  protected override onCompleteInitMapView(): void {
    const { monsterArea, monsterAttr, mistConfigs } = this.battleData;
    this._configManager.onInitUnitConfig(this, monsterArea, monsterAttr);
    // Mists marked as hidden are unlocked and taken away at once, without the animation that a
    // mist cleared by kills gets.
    for (const { UnitID, IsHidden } of mistConfigs) if (IsHidden) this._removeMistUnit(UnitID, false);
  }

  override getMonsterUnitConfig(areaID: number) {
    return this._configManager.getMonsterUnitConfig(areaID);
  }

  override getFunctionAttrConfig(type: pb.FUNCTION_UNIT_TYPE, UnitID: number): pb.FunctionUnitRow | undefined {
    // Builds the row on request from the lamp's fixed fields plus this map and unit. A mist that
    // is not in this level's list, or another type of unit, gets undefined.
    return type === MIST && this.mists.has(UnitID) ? new pb.FunctionUnitRow({ ...lamp, MapID: this._mapID, UnitID }) : undefined;
  }

  override onStartPlaying(): void {
    keepHeroesInSight(this);
    keepFightInSight(this);
    showStartTips(
      this.battleData.currentLevelData,
      languages.havoc_temple_level_name,
      languages.havoc_temple_pass_desc,
      'showHavocTempleBattleTipsView',
    );
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HEAVEN_BGM);
  }

  // --- kills and mists

  /** The number of kills that the mist still needs. */
  getNeedKillMonsterCount(mistID: number): number {
    // Kills beyond a quota don't make up for another kind. If a mist needs 2 of monster 7 and 1 of
    // monster 8, three kills of 7 leave max(0, 2 - 3) + max(0, 1 - 0) = 1. An ID that is not in
    // the list gives 0.
    return this.mists.killsMissing(mistID);
  }

  protected onKill({ UnitType, UnitID }: MonsterUnit): void {
    this.battleData.countKill(UnitType === pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS);
    this.mists.countKill(UnitID);
    // Comes after both counts, because listeners read the totals when they are told.
    EventManager.Instance.emit(EventEnum.HAVOC_TEMPLE_UI_DATA_CHANGED);
    // `clearedMists` also returns mists that were cleared by earlier kills. The unlock check keeps
    // them from being removed again.
    for (const mistID of this.mists.clearedMists()) if (!this.isFunctionUnlock(MIST, mistID)) this._removeMistUnit(mistID, true);
    // Checked last, so a kill that clears a mist and also ends the level does both.
    if (this.battleData.areAllBossKilled()) this.win();
  }

  private _removeMistUnit(mistID: number, isAnimated: boolean): void {
    // Unlocking comes first, so the mist counts as handled even if there is no map view or its
    // unit is not found below.
    this.setFunctionUnlock(MIST, mistID);
    this._mapView?.clearMistArea(mistID, isAnimated);
    const unit = this._mapView
      ?.getUnitList()
      .filter(isFunctionUnit)
      .find(({ UnitType, UnitID }) => UnitType === MIST && UnitID === mistID);
    if (!unit) return;
    this.removeMapButton(unit, true);
    this.removeUnitAtAll(unit);
  }

  // --- the server

  requestRespawn(): Promise<RespawnReply | null> {
    return this.module.respawnHavocTemple();
  }

  /** Reports a lost fight, without waiting for the reply. */
  completeHavocTemple(): void {
    // The module stops the clock and reads the counts before it first waits, so the report holds
    // the state at the moment of this call.
    void this.module.completeHavocTemple(this._syncManager.getSyncBattleInfo());
  }

  protected async reqComplete(statistics: Uint8Array | undefined): Promise<boolean> {
    const reply = await this.module.completeHavocTemple(statistics);
    // The win view opens only if the server accepted the report. With no reply, nothing is shown
    // here and the caller gets false.
    if (reply) showResultInTurn(this, () => GameViewCtrl.Instance.showHavocTempleBattleWinView(reply.Rewards));
    return !!reply;
  }
}
// Runs when the module is loaded, and ties the map type to this class.
registerMapMode(pb.MAP_TYPE.MAP_TYPE_HAVOC_TEMPLE, HavocTempleMapManager);
