/*
 * Runs a single arena fight on its map, from the paused start to the report of the result.
 * `ARENA_START_BATTLE` sets the fight going; from then on the clock counts down each second and
 * fallen opponents are counted. When all opponents are down the fight is won; a defeated team, an
 * expired clock or quitting loses it. These paths meet in `battleEnd`, which reports through the
 * arena's module, and `phase` decides which calls still have an effect. The views learn of health,
 * time and outcome through events.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { UnitStartPoint } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import type { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { type AreaRelationMap, ArenaAreaRelationMap } from '#map/areas/AreaConst';
import { BaseMapManager } from '#map/BaseMapManager';
import type { BaseMapView } from '#map/BaseMapView';
import { GameMapManager } from '#map/GameMapManager';
import { ArenaTileMapPath } from '#map/MapConst';
import { registerMapMode } from '#map/mapModes';
import { formUp } from '#modes/core/formUp';
import { healthOf } from '#modes/core/healthOf';
import { ModeMapView } from '#modes/core/ModeMapView';
import { reportRun, showRunNetworkError } from '#modes/core/settleRun';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ArenaBattleModule } from '../ArenaBattleModule';
import { ArenaConfigManager } from './ArenaConfigManager';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ARENA_START_PLAYING]: [];
    [EventEnum.ARENA_START_BATTLE]: [];
    [EventEnum.ARENA_RECEIVE_BATTLE_RESULT]: [isOwnSide: boolean, hp: number, maxHp: number];
    /** Emitted every second of the fight. `currentLeaveBattleTime` holds the seconds left. */
    [EventEnum.ARENA_RECEIVE_BATTLE_CUT_DOWN]: [];
    [EventEnum.ARENA_BATTLE_FIGHT_COMPLETE]: [isWin: boolean];
  }
}

/** Seconds between two updates of both sides' health. */
const HP_UPDATE_INTERVAL = 0.5;

/**
 * Collects what the attack has left in `ArenaBattleModule`. The attack must be set up before the
 * map is created; otherwise this throws instead of running a fight without an opponent.
 */
function currentFight() {
  const { currentModule: module, currentBattleData: battle, currentEnemyPosTableName: enemyPosTable } = ArenaBattleModule.Instance;
  if (!module || !battle || !enemyPosTable) throw new Error("the arena's map was entered without an attack");
  return { module, battle, enemyPosTable };
}

/** The map for one fight in either arena. It is paused until both players have been presented. The first result is final. */
export class ArenaMapManager extends BaseMapManager {
  /**
   * Read once, at construction, so the whole fight and its report keep the same module and battle.
   */
  private readonly fight = currentFight();
  private readonly _configManager = new ArenaConfigManager();
  /**
   * Goes from 'waiting' to 'fighting' to 'settling', then to 'over' if a reply came or 'unsettled'
   * if none did. 'unsettled' allows another `battleEnd`, which returns to 'settling'. Quitting
   * during the presentation skips 'fighting'.
   */
  private phase: 'waiting' | 'fighting' | 'settling' | 'unsettled' | 'over' = 'waiting';
  /**
   * Undefined until the fight ends; after that it is never changed.
   */
  private isWon: boolean | undefined;
  private struckDownCount = 0;
  private _hpSettleTimer: number | null = null;
  private _selfHeroList: readonly BattleUnit[] = [];
  private _targetHeroList: readonly BattleUnit[] = [];

  // --- the map

  getAreaRelationMap(): AreaRelationMap {
    return ArenaAreaRelationMap;
  }

  getStartPoint(): string {
    return this._startPoint ?? UnitStartPoint.StartPoint;
  }

  protected initMapComponent(node: Node): BaseMapView {
    return node.addComponent(ModeMapView, { tileMapPath: ArenaTileMapPath, collisionSize: 4000 });
  }

  protected override onCompleteInitData(): void {
    this._syncManager.setIsCombineBatchData(true);
  }

  protected override onCompleteInitMapView(): void {
    this._configManager.onInitArenaMapConfig(this._mapID, this, this.fight.enemyPosTable);
  }

  protected override onCompleteLoadNewMap(): void {
    formUp(this);
  }

  protected override onInitEventListener(): void {
    super.onInitEventListener();
    this.listen(EventEnum.ARENA_START_BATTLE, this.onStartBattle);
  }

  override getArenaType(): pb.ARENA_TYPE {
    return this.fight.battle.currentArenaType;
  }

  override getEnemyHeroUnitConfig(mapID: number, areaID: number) {
    return this._configManager.getEnemyHeroUnitConfig(mapID, areaID);
  }

  override getPlayerEnemyHeroData(posIndex: number): HeroData | undefined {
    // Positions count from 1 and the array from 0: position 1 reads index 0. A position beyond the
    // line-up gives undefined.
    return this.fight.battle.currentTargetHeroDatas[posIndex - 1];
  }

  override isUnitRespawnEnable(): boolean {
    // Victory counts falls, not distinct heroes, so an opponent who came back and fell again would
    // be counted twice.
    return false;
  }

  override isMonsterResetAttrEnable(): boolean {
    return false;
  }

  override unLoadMap(nextType: pb.MAP_TYPE): void {
    // Makes late battle results and further calls of `battleEnd` ineffective once the map is going
    // away.
    this.phase = 'over';
    this.onCloseSettleUnitHP();
    super.unLoadMap(nextType);
  }

  // --- the fight

  override onStartPlaying(): void {
    this._mapView?.pause();
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_ARENA_BGM);
    const units = (this._mapView?.getUnitList() ?? []).filter(unit => unit.isBattleUnit());
    // Both lists are taken once, here. Units that join later, such as summoned ones, don't enter
    // the health totals.
    this._selfHeroList = units.filter(unit => unit.isHero());
    this._targetHeroList = units.filter(unit => !unit.isHero());
    EventManager.Instance.emit(EventEnum.ARENA_START_PLAYING);
    // Started after the event, because the views set up their bars on it and must do so before the
    // first health values arrive.
    this._hpSettleTimer = GameTime.loopCall(() => this.announceHealth(), HP_UPDATE_INTERVAL);
  }

  private onStartBattle(): void {
    // If the player has quit during the presentation, the phase has moved on and a late start
    // signal must not resume the map.
    if (this.phase !== 'waiting') return;
    this.phase = 'fighting';
    // The server accepts a victory only if all opponents have fallen.
    for (const unitID of this.fight.battle.absentHeroIDs) this._syncManager.syncBattleData.addAbsentHero(unitID);
    this._mapView?.resume();
  }

  private announceHealth(): void {
    const own = healthOf(this._selfHeroList);
    const theirs = healthOf(this._targetHeroList);
    EventManager.Instance.emit(EventEnum.ARENA_RECEIVE_BATTLE_RESULT, true, own.hp, own.maxHp);
    EventManager.Instance.emit(EventEnum.ARENA_RECEIVE_BATTLE_RESULT, false, theirs.hp, theirs.maxHp);
  }

  private onCloseSettleUnitHP(): void {
    this._hpSettleTimer = GameTime.stopTimer(this._hpSettleTimer);
  }

  override onUpdateGameSecond(): void {
    // The clock stands still during the presentation and after the end, so the time left in the
    // report is that of the fight's last second.
    if (this.phase !== 'fighting') return;
    const { battle } = this.fight;
    battle.currentLeaveBattleTime = Math.max(0, battle.currentLeaveBattleTime - 1);
    EventManager.Instance.emit(EventEnum.ARENA_RECEIVE_BATTLE_CUT_DOWN);
    // With 1 second left, this tick shows 0 and then ends the fight as lost.
    if (battle.currentLeaveBattleTime === 0) void this.battleEnd(false);
  }

  override onReceiveBattleResult(result: BattleResult): void {
    if (this.phase === 'over') return;
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    // Summoned monsters don't count, since the total below is the number of the opponent's heroes.
    if (!result.IsStruckDown || !target?.isMonster() || target.isSummonMonster()) return;
    // With 5 opponents the fifth fall wins. The equality holds for one fall only, so a later one
    // doesn't report again.
    if (++this.struckDownCount === this.fight.battle.currentTargetHeroDatas.length) void this.battleEnd(true);
  }

  override onTeamDefeated(): void {
    void this.battleEnd(false);
  }

  // --- the end

  get mayQuit(): boolean {
    // True during the presentation, the fight and after a failed report, when quitting serves as
    // the retry.
    return this.phase !== 'settling' && this.phase !== 'over';
  }

  /** Ends the fight and reports it; also called when the player quits. If the first report failed, the same result is sent again. */
  async battleEnd(isWin: boolean): Promise<void> {
    if (!this.mayQuit) return;
    // Must be read before the phase is overwritten below.
    const isRetry = this.phase === 'unsettled';
    const { module, battle } = this.fight;
    // Set before the first await, so of two endings in the same moment, such as the last fall and
    // the timeout, only the first gets through.
    this.phase = 'settling';
    // A retry can't turn the result: if a won fight's report failed and the player presses quit,
    // false arrives here but true is kept.
    this.isWon ??= isWin;
    // Recorded once per victory; a retry would otherwise add it to the statistics a second time.
    if (this.isWon && !isRetry) this._syncManager.syncBattleResultOnSettlement(false, battle.getTargetRoleID());
    // The question about quitting may still be open when the fight ends by itself.
    void GameViewCtrl.Instance.closeConfirmPopup();
    this.onCloseSettleUnitHP();
    GameMapManager.Instance.pauseMapView();
    EventManager.Instance.emit(EventEnum.ARENA_BATTLE_FIGHT_COMPLETE, this.isWon);

    const end = {
      isWin: this.isWon,
      secondsLeft: battle.currentLeaveBattleTime,
      statistics: this._syncManager.getSyncBattleInfo(),
      onSyncDone: (isAccepted: boolean) => this._syncManager.completeSyncBattleInfo(isAccepted),
      quit: () => this.onQuitArenaMap(),
    };
    // Another current map manager means the player has already left this map.
    const exit = { leave: () => void this.onQuitArenaMap(), hasLeft: () => GameMapManager.Instance.CurMapManager !== this };
    const reply = await reportRun(exit, () => module.onCompleteArenaBattle(end));
    this.phase = reply ? 'over' : 'unsettled';
    // After a second failure the player may leave the map.
    if (!reply && isRetry) void showRunNetworkError(languages.common_net_error, exit);
  }

  private async onQuitArenaMap(): Promise<void> {
    // Awaited so that the home music starts only after the way back is complete.
    await GameMapManager.Instance.turnBackToWorldMapView();
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HOME_BGM);
  }
}
registerMapMode(pb.MAP_TYPE.MAP_TYPE_ARENA, ArenaMapManager);
