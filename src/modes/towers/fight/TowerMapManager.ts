/*
 * Runs one tower fight from the placing of enemies to the settlement of its result. The phase
 * moves from waiting through fighting to ended and never back, and the methods that end a fight
 * check it first, so that later triggers are ignored. The two timers, struck-down enemies, a
 * defeated team and the player's wish to quit all lead to battleEnd. It freezes the map, judges
 * the conditions and hands the outcome to the settlement, whose closing callback decides where the
 * player goes. Displays learn of the progress through events.
 */
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { UnitObjectPointPrefix } from '#battle/units/core/UnitConst';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { waitSeconds } from '#framework/util/waits';
import type { HeroData } from '#heroes/team/HeroData';
import { BaseMapManager } from '#map/BaseMapManager';
import { GameMapManager } from '#map/GameMapManager';
import { formUp } from '#modes/core/formUp';
import { healthOf } from '#modes/core/healthOf';
import { type Placements, placeOnMap } from '#modes/core/placements';
import { RunSettlement } from '#modes/core/settleRun';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { TowerModule } from '../BaseTowerModule';
import { holds, resultOf } from '../data/conditions';
import type { TowerBattleData } from '../data/TowerBattleData';
import { floorLabel } from '../data/TowerItemData';
import { TowerOption, TowerResult } from '../data/TrialTowerConst';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TRIAL_TOWER_START_PLAYING]: [];
    [EventEnum.TRIAL_TOWER_START_BATTLE]: [];
    [EventEnum.TRIAL_TOWER_SETTLE_UNIT_HP]: [hp: number, maxHp: number, enemyHp: number, enemyMaxHp: number, fallen: number];
    /** Emitted every second of the fight. `currentLeaveBattleTime` holds the seconds left. */
    [EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_CUT_DOWN]: [];
    [EventEnum.TRIAL_TOWER_SETTLE_END_HP]: [isOwnSide: boolean];
  }
}

/** Seconds before the fight begins, in which the tips are shown. */
const START_DELAY = 2;
/** Seconds between two checks of both sides' health. */
const HP_UPDATE_INTERVAL = 0.5;
const logger = new Logger('TowerMapManager');

/** The map for the fight on one floor of either tower. The first result is final. */
export abstract class TowerMapManager extends BaseMapManager {
  /**
   * Subclasses set this in a field initialiser, which runs after the constructor of this class.
   * Nothing here may read it during construction; the battle getter therefore looks it up on first
   * use.
   */
  protected abstract readonly module: TowerModule;
  private readonly settlement = new RunSettlement();
  private phase: 'waiting' | 'fighting' | 'ended' = 'waiting';
  private monsters: Placements = new Map();
  private enemyHeroes: Placements = new Map();
  private struckDownCount = 0;
  private hpTimer: number | null = null;
  private ownSide: readonly BattleUnit[] = [];
  private enemySide: readonly BattleUnit[] = [];
  private fight: TowerBattleData | undefined;

  /** The fight of this map. Cached, since the module may hold the next fight before this map is unloaded. */
  private get battle(): TowerBattleData {
    this.fight ??= this.module.Data.currentBattleData;
    if (!this.fight) throw new Error("a tower's map was entered without a challenge");
    return this.fight;
  }

  // --- the map

  getStartPoint(): string {
    return this._startPoint ?? UnitObjectPointPrefix.DungeonPoint + this.battle.fightMapStartPointID;
  }

  protected override onCompleteInitData(): void {
    this._syncManager.setIsCombineBatchData(true);
  }

  protected override onCompleteInitMapView(): void {
    // Both maps are keyed by area ID and answer the two lookups by area below. Heroes on the enemy
    // side use the monster spawn points as well.
    this.monsters = placeOnMap(this, this.battle.enemy.MonsterArea, UnitObjectPointPrefix.Monster);
    this.enemyHeroes = placeOnMap(this, this.battle.enemy.HeroArea, UnitObjectPointPrefix.Monster);
  }

  override getMonsterUnitConfig(areaID: number) {
    return this.monsters.get(areaID);
  }

  override getHeroUnitConfig(areaID: number) {
    return this.enemyHeroes.get(areaID);
  }

  override getMonsterAttrConfig(unitID: number) {
    // If several rows share a UnitID, the last one counts.
    return this.battle.enemy.MonsterAttr.findLast(row => row.UnitID === unitID);
  }

  override getEnemyHeroDataWithUnitID(unitID: number): HeroData | undefined {
    return this.battle.getHeroDataWithUnitID(unitID);
  }

  override isUnitRespawnEnable(): boolean {
    return false;
  }

  override isMonsterResetAttrEnable(): boolean {
    return false;
  }

  override onAddMonsterUnit(unit: BattleUnit): void {
    // The unit is passed as both source and target of the buff, so each enemy buffs itself.
    for (const buff of this.battle.floorConfig.EnemyUpBuffs) BattleSettlement.Instance.onSettleUnitBuff(unit, unit, buff);
  }

  protected override onCompleteLoadNewMap(): void {
    formUp(this);
    // The floor may favour certain heroes. Those whose UnitID is listed receive every buff of the
    // floor; without UpHeroInfo both lists are empty and nobody gets one.
    const { HeroUnitIDs = [], Buffs = [] } = this.battle.floorConfig.UpHeroInfo ?? {};
    for (const hero of this.getAllHeroUnitList().filter(({ UnitID }) => HeroUnitIDs.includes(UnitID)))
      for (const buff of Buffs) BattleSettlement.Instance.onSettleUnitBuff(hero, hero, buff);
  }

  protected override onInitEventListener(): void {
    super.onInitEventListener();
    this.listen(EventEnum.TRIAL_TOWER_START_BATTLE, this.onTowerTrialStartBattle);
  }

  override unLoadMap(nextType: pb.MAP_TYPE): void {
    // Must be set even if no fight took place: waitTowerStartBattle may still be waiting, and it
    // emits its event unless the phase has changed.
    this.phase = 'ended';
    this.settlement.abandon();
    this.hpTimer = GameTime.stopTimer(this.hpTimer);
    super.unLoadMap(nextType);
  }

  // --- the fight

  get isFighting(): boolean {
    return this.phase === 'fighting';
  }

  override onStartPlaying(): void {
    const { enemyName, fightFloor } = this.battle;
    const tip = { tip: enemyName, subTip: floorLabel(fightFloor), duration: START_DELAY };
    void GameViewCtrl.Instance.showFunctionTipsView({ ...tip, place: 'aside' });
    // The map stands still while the tips are shown, until onTowerTrialStartBattle resumes it.
    this._mapView?.pause();
    this.ownSide = this.getAllHeroUnitList();
    // Taken once, before the fight. Monsters that join later are not part of the enemy health, and
    // those with DisableBeSurround are left out as well.
    this.enemySide = (this._mapView?.getUnitList() ?? [])
      .filter(unit => unit.isMonster())
      .filter(unit => !unit.Attribute.DisableBeSurround);
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_START_PLAYING);
    // Starts before the fight does, so the displays get health figures during the delay too. A
    // check in that time can't end anything, because battleEnd ignores calls outside the fighting
    // phase.
    this.hpTimer = GameTime.loopCall(() => this.checkHealth(), HP_UPDATE_INTERVAL);
    void this.waitTowerStartBattle();
  }

  private async waitTowerStartBattle(): Promise<void> {
    await waitSeconds(START_DELAY);
    // If the player has left, the event would start the fight on the next map.
    if (this.phase === 'waiting') EventManager.Instance.emit(EventEnum.TRIAL_TOWER_START_BATTLE);
  }

  private onTowerTrialStartBattle(): void {
    // Lets a repeated event pass without effect, and keeps a fight that has ended from being
    // resumed.
    if (this.phase !== 'waiting') return;
    this.phase = 'fighting';
    this._mapView?.resume();
  }

  private checkHealth(): void {
    // One of two ways to win; the other counts struck-down enemies. Whichever comes first ends the
    // fight, and battleEnd ignores the second.
    if (this.announceHealth() <= 0) this.battleEnd(true, true);
  }

  /** Emits the health of both sides, and returns the enemies'. */
  private announceHealth(): number {
    const own = healthOf(this.ownSide);
    const enemy = healthOf(this.enemySide);
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_SETTLE_UNIT_HP, own.hp, own.maxHp, enemy.hp, enemy.maxHp, own.fallen);
    return enemy.hp;
  }

  override onUpdateGameSecond(): void {
    if (this.phase !== 'fighting') return;
    // The time left lives in the battle data, where the display reads it after the event. With 1
    // second left, it drops to 0, the event lets the display show 0, and then the fight is lost.
    this.battle.currentLeaveBattleTime--;
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_RECEIVE_BATTLE_CUT_DOWN);
    if (this.battle.currentLeaveBattleTime <= 0) this.lose(TowerResult.TimedOut);
  }

  override onReceiveBattleResult(result: BattleResult): void {
    // Results that arrive after the end are dropped before the base class handles them, so they
    // can't alter a fight that is being settled.
    if (this.phase === 'ended') return;
    super.onReceiveBattleResult(result);
    const target = result.TargetUnit;
    // Summoned monsters don't count, since they would reach the enemy total too early.
    if (!result.IsStruckDown || !target?.isMonster() || target.isSummonMonster()) return;
    // Counts before it compares: of three enemies, the third one struck down gives 3 >= 3 and
    // wins.
    if (++this.struckDownCount >= this.battle.getTotalEnemyCount()) this.onTargetDefeated();
  }

  private onTargetDefeated(): void {
    logger.info('对手团灭');
    this.battleEnd(true, true);
  }

  override onTeamDefeated(): void {
    this.lose(TowerResult.Defeated);
  }

  giveUp(): void {
    this.lose(TowerResult.Quit);
  }

  // --- the end

  private lose(result: number): void {
    // This check is needed in addition to the one in battleEnd, because the report below would
    // otherwise be sent for a fight that is already over. It also means that giving up has no
    // effect before the fight begins.
    if (this.phase !== 'fighting') return;
    // Only a defeated team counts as wiped out. After a timeout or on quitting, the own health bar
    // keeps its last figures.
    this.battleEnd(false, result === TowerResult.Defeated);
    this.report(result);
  }

  /**
   * The single way to the end. The phase changes before anything else, so that events emitted from
   * here can't lead to a second end.
   */
  private battleEnd(isWon: boolean, isWipedOut: boolean): void {
    if (this.phase !== 'fighting') return;
    this.phase = 'ended';
    if (isWon) this._syncManager.syncBattleResultOnSettlement();
    void GameViewCtrl.Instance.closeConfirmPopup();
    this.hpTimer = GameTime.stopTimer(this.hpTimer);
    this._mapView?.pause();
    // The display must show the figures that decide about the conditions.
    this.announceHealth();
    // Must follow announceHealth, which refreshes both bars and would overwrite the zero. The flag
    // names the losing side: after a victory it is false, and the enemy bar is emptied.
    if (isWipedOut) EventManager.Instance.emit(EventEnum.TRIAL_TOWER_SETTLE_END_HP, !isWon);
    // Defeating the enemies is not enough: if a condition of the floor is unmet, the fight is
    // settled as lost.
    this.settle(isWon && this.checkBattleIsWin());
  }

  /**
   * Checks the conditions in order and stops at the first unmet one, so those after it are neither
   * checked nor reported. A floor without conditions is won and sends no report from here.
   */
  private checkBattleIsWin(): boolean {
    // The enemies are beaten at this point, hence the fixed isWon; health and fallen heroes are
    // measured afresh.
    const standing = { ...healthOf(this.ownSide), isWon: true };
    return this.battle.fightBattleConditions.every(condition => {
      const isMet = holds(condition, standing);
      this.report(resultOf(condition, isMet));
      return isMet;
    });
  }

  private report(result: number): void {
    const { fightFloor, mineFightPower } = this.battle;
    AnalyticsService.Instance.reportClimbingTower(fightFloor, result, mineFightPower, TowerOption.Fight, this.module.Data.currentTowerType);
  }

  /**
   * Hands the run to the settlement as callbacks, each attempt with the same battle data and
   * outcome. The leave callback goes straight back to the world map and skips onResultClose, so it
   * can't begin another floor.
   */
  private settle(isWin: boolean): void {
    const onSyncDone = (isAnswered: boolean): void => this._syncManager.completeSyncBattleInfo(isAnswered);
    const onResultClose = (): Promise<void> => this.onResultClose(isWin);
    void this.settlement.settleRun({
      takeStatistics: () => this._syncManager.getSyncBattleInfo(),
      attempt: statistics => this.module.confirmTrialBattle(this.battle, { isWin, statistics, onSyncDone, onResultClose }),
      leave: () => void this.onQuitTowerMap(),
    });
  }

  /**
   * The base returns to the world map whatever the outcome; a subclass may use the flag to go on
   * instead.
   */
  protected onResultClose(_isWin: boolean): Promise<void> {
    return this.onQuitTowerMap();
  }

  protected async onQuitTowerMap(): Promise<void> {
    // The home music waits until the change of map is done.
    await GameMapManager.Instance.turnBackToWorldMapView();
    AudioManager.Instance.playMusicWithPath(AudioNames.SCENE_HOME_BGM);
  }
}
