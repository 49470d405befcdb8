import { UnitStartPoint } from '#battle/units/core/UnitConst';
import { system } from '#engine/host/system';
import { Singleton } from '#framework/base/Singleton';
import { EventManager } from '#framework/bus/EventManager';
import { timeSince } from '#framework/clock/timeSince';
import { EventEnum } from '#framework/lists/EventEnum';
import { Logger } from '#framework/log/Logger';
import { provide, services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { PropConsume } from '#items/records/PropConst';
import { GameMapManager } from '#map/GameMapManager';
import { GameNetService } from '#net/GameNetService';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { QuickSDKManager } from '#platform/quicksdk/QuickSDKManager';
import { pb } from '#protocol/pb';
import {
  NOVICE_ADVANCE_TRAINING_TASK_ID,
  NOVICE_ATK_TIPS_FUNCTION_UNITID,
  NOVICE_LEAVE_ISLAND_TASKID,
  NOVICE_MAP_ID,
  NOVICE_NEED_MEAT_COUNT,
  NOVICE_NEW_MAP_FUNCTION_UNITID,
  NOVICE_START_TASKID,
  NOVICE_TASK_ID,
  NOVICE_VAILLAGE_TASK_ID,
} from '#tasks/core/NoviceConfig';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { ViewForms } from '#ui/lists/ViewForms';
import { NoviceStartPoint as Point } from '#ui/menu/NoviceStartPoint';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { FunctionMistUnit } from '#world/finds/FunctionMistUnit';
import { hasLeftIsland } from '#world/teleport/leftIsland';
import { type NovicePositions, WorldMapManager } from '#world/WorldMapManager';
import { MainTaskModule } from '../story/MainTaskModule';
import { guideOverIsland } from './IslandGuide';
import { releaseBoss } from './NoviceBossModule';
import type { NoviceStep } from './NoviceStep';
import { NoviceStepMap } from './NoviceStepMap';
import { findTarget, pollFor } from './noviceTargets';
import { reportRole } from './reportRole';

declare module '#framework/services' {
  interface Services {
    NoviceModule: NoviceModule;
  }
}
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.Reset_NoviceStep]: [point: Point, steps: readonly NoviceStep[]];
    [EventEnum.ACTIVITES_VISIABLE]: [isVisible: boolean];
  }
}

const { FUNCTION_UNIT_TYPE: Unit } = pb;
const CHASER_MONSTER_ID = 8006303;
/** Minimum time in milliseconds between two reminders about fallen heroes. */
const REMINDER_PAUSE = 5000;
const logger = new Logger('NoviceModule');

const maps = () => GameMapManager.Instance;
const story = () => MainTaskModule.Instance;

/** Tells whether the player is new, and starts the tutorial's scripts. A new script replaces the running one. */
export class NoviceModule extends Singleton<NoviceModule>() {
  /** True while the boss on the island chases the team. */
  BossChasing = false;
  /** If true, a camera preview of a place shows no arrow and ends by itself. */
  ismoveforteam = true;
  private _isPlayingNovice = false;
  /** True if this session began with the introduction. */
  private _needShowNoviceStart = false;
  /** True once the explanation of attacks has been started. */
  private _isShowAtkTipsNovice = false;
  /** True once the explanation of rescues has been started. */
  private _isShowMeatHelpHeroNovice = false;
  /** True while the reminder about fallen heroes is shown. */
  private _needMarkTime = false;
  /** Device time (ms) at which that reminder last began or ended. */
  private _timestamp = 0;
  /** The places of monsters that the tutorial has hidden, by the unit's index. */
  private readonly _monsterUnitPosMap: NovicePositions = new Map();
  private opening: Promise<unknown> | undefined;

  async onGameStart(): Promise<void> {
    // While the map is paused at the start, this would only wait. The method is called again when the game is entered.
    if (!maps().isMapPaused()) await this.ensureNoviceNewMapMistyUnlocked();
    const isNovice = this.checkIsNovice();
    if (system.isNative && system.os === 'Android') reportRole(isNovice);
    if (!isNovice) return;
    guideOverIsland(
      () => this.checkIsNovice(),
      () => this._isPlayingNovice,
    );
    this._needShowNoviceStart = maps().WorldMapManager?.getAllHeroUnitList().length === 1;
    if (this._needShowNoviceStart) await this.startGameNovice();
    else hideMainland();
  }

  /** Whether the player has only just begun, and is still on the island. */
  checkIsNovice(): boolean {
    return (
      story().getCurMainTaskID() === NOVICE_TASK_ID &&
      services.TeamModule.Data.TeamLevel.Value <= 1 &&
      !hasLeftIsland() &&
      !maps().WorldMapManager?.isBuildingTypeUnlock(pb.FUNCTION_BUILDING_TYPE.FUNCTION_BUILDING_TYPE_PUB) &&
      ['', UnitStartPoint.NovicePoint].includes(WorldMapManager.Currentpoint)
    );
  }
  /** Whether the story task of leaving the island is finished. */
  checkIsLeaveIsland(): boolean {
    const { TaskID, isFinish } = story().Data;
    const leaving = NOVICE_LEAVE_ISLAND_TASKID;
    return TaskID > leaving || (TaskID === leaving && isFinish) || story().isCompleteTaskId(leaving);
  }
  isPlayingNovice(): boolean {
    return this._isPlayingNovice;
  }

  // --- scripts

  async startNovice(point: Point): Promise<void> {
    const steps = NoviceStepMap.get(point);
    if (!steps) return;
    // A view that is still loading wouldn't receive the event below.
    while (this.opening) await this.opening;
    this._isPlayingNovice = true;
    if (GameUIManager.Instance.isViewShowing(ViewForms.NoviceView))
      return EventManager.Instance.emit(EventEnum.Reset_NoviceStep, point, steps);
    this.opening = GameViewCtrl.Instance.showNoviceView(point, steps).then(view => {
      this.opening = undefined;
      if (!view) this.onNoviceFinish(point);
    });
    await this.opening;
  }
  onNoviceFinish(point: Point): void {
    if (point === Point.NoviceSaveAllHero && this._needMarkTime) {
      this._timestamp = Date.now();
      this._needMarkTime = false;
    }
    this._isPlayingNovice = false;
  }

  async startGameNovice(): Promise<void> {
    if (!this.checkIsNovice()) return;
    hideMainland();
    await this.startNovice(Point.NoviceStart);
  }
  startAttackTipsNovice(): void {
    if (!this._needShowNoviceStart || this._isShowAtkTipsNovice) return;
    this._isShowAtkTipsNovice = true;
    maps().WorldMapManager?.forceEndOperationTouch();
    void this.startNovice(Point.NoviceAttackTips);
  }
  startHelpHeroNovice(): void {
    if (this._isShowMeatHelpHeroNovice || story().getCurMainTaskID() !== NOVICE_START_TASKID) return;
    const world = maps().WorldMapManager;
    if (!world?.getFunctionUnitButton(NOVICE_ATK_TIPS_FUNCTION_UNITID, Unit.FUNCTION_UNIT_TYPE_DEATH_HERO)?.node.active) return;
    this._isShowMeatHelpHeroNovice = true;
    world.forceEndOperationTouch();
    void this.startNovice(Point.NoviceHelpHero);
  }
  startSaveAllHeroNovice(): void {
    if (this._needMarkTime || timeSince(this._timestamp) < REMINDER_PAUSE) return;
    this._needMarkTime = true;
    this._timestamp = Date.now();
    void this.startNovice(Point.NoviceSaveAllHero);
  }
  readonly startHeroEquipment = this.starterOf(Point.NoviceHeroEquipment, '装备引导');
  readonly startMoveOprTips = this.starterOf(Point.NoviceNewMoveOprTips);
  readonly startNewAttackTips = this.starterOf(Point.NoviceNewAttackTips);
  readonly startNoviceStartBoss = this.starterOf(Point.NoviceStartBoss, '新手BOSS追逐');
  readonly startNoviceForcedTeleportation = this.starterOf(Point.NoviceForcedTeleportation);
  readonly startUnlockMisty = this.starterOf(Point.NoviceUnlockMisty, '新手迷雾解锁');
  readonly startMainTaskNovice = this.starterOf(Point.NoviceMainTask);
  readonly startPubNovice = this.starterOf(Point.NovicePub, '招募引导');
  readonly startTrainingNovice = this.starterOf(Point.NoviceTraining, '天赋引导');
  readonly startShouhulingNovice = this.starterOf(Point.NoviceShouhuling, '守护灵引导');
  readonly startNewTrainingNovice = this.starterOf(Point.NoviceNewTraining, '解锁天赋引导');
  readonly startGoddessNovice = this.starterOf(Point.NoviceGoddess, 'ridu引导');
  readonly startGoNextMapNovice = this.starterOf(Point.NoviceGoNextMap);
  readonly startMorePartnerNovice = this.starterOf(Point.NoviceFindMorePartner);
  readonly startAdvancedTrainingNovice = this.starterOf(Point.NoviceAdvancedTraining);
  readonly startHelpLastHeroNovice = this.starterOf(Point.NoviceHelpLastHero);
  readonly startHelpHeroAfterNovice = this.starterOf(Point.NoviceHelpHeroAfter);
  readonly startSelectHeroNovice = this.starterOf(Point.NoviceSelectHero);
  readonly startMoreGameTipsNovice = this.starterOf(Point.NoviceGameTips);
  readonly startNewMapNovice = this.starterOf(Point.NoviceNewMap);
  readonly startUpgradeHeroNovice = this.starterOf(Point.NoviceUpgradeHero, '真灵升级引导');

  private starterOf(point: Point, eventLog?: string): () => void {
    return () => {
      if (eventLog) void QuickSDKManager.reportGameEventlog(eventLog);
      void this.startNovice(point);
    };
  }

  // --- called by tutorial steps

  getTargetView(point: Point, stepID: number): Promise<NoviceTarget | undefined> {
    logger.info('getTargetView', point, stepID);
    const step = NoviceStepMap.get(point)?.find(one => one.stepID === stepID);
    return findTarget(step?.target, point, stepID);
  }
  getMonsterUnitPosMap(): NovicePositions {
    return this._monsterUnitPosMap;
  }
  /** Moves the camera to the place that a step shows, and back. If the map lacks that place, nothing happens and `onBack` isn't called. */
  onMoveWorldCamera(point: Point, stepID: number, onBack: () => void): void {
    logger.info('onMoveWorldCamera', point, stepID);
    const showsSlimes = point === Point.NoviceStart && stepID === 8;
    const showsBoss = point === Point.NoviceStartBoss && stepID === 1;
    if (!showsSlimes && !showsBoss) return;
    const goal = showsBoss ? maps().getChasingPoint() : maps().getStartMonsterPoint();
    if (!goal?.[0]) return;
    if (showsBoss) void this.showMonsterAnimation(CHASER_MONSTER_ID, goal[0].x, goal[0].y);
    maps().WorldMapManager?.cameraMoveToLocalPos(goal[0], goal[1], onBack);
  }
  /** Puts the chasing boss on the map. */
  async showMonsterAnimation(monsterID: number, x: number, y: number): Promise<void> {
    await releaseBoss(monsterID, x, y);
  }

  // --- called by the map

  /** Called when the player has picked up loot on the world map. */
  onGetLootUnit(_unit: object, prop: { getPropID(): number }): void {
    const { Meat } = PropConsume;
    if (prop.getPropID() === Meat && PropModule.Instance.getConsumePropCount(Meat) >= NOVICE_NEED_MEAT_COUNT) this.startHelpHeroNovice();
  }
  /** Called when a map unit shows its button. Reports tutorial progress to analytics. */
  reportNovice(): void {
    const taskID = story().getCurMainTaskID();
    if (taskID === NOVICE_VAILLAGE_TASK_ID) AnalyticsService.Instance.onNoviceStepReport(2003);
    if (taskID === NOVICE_ADVANCE_TRAINING_TASK_ID) AnalyticsService.Instance.onNoviceStepReport(2014);
  }
  /** Reports to the server that the player has left the island. */
  requestReportTaskProgress(): void {
    const request = new pb.ReportTaskProgressReq({ TaskType: pb.TASK_TYPE.TASK_TYPE_LEAVE_NEWBIE_MAP, Progress: 1 });
    void GameNetService.Instance.sendReq(request, { tries: Infinity }).then(reply =>
      logger.info('onReportTaskProgressRsp:', !!reply, request, reply),
    );
  }

  // --- the village's mist

  /** Clears the mist over the village without a message, once the map is ready. Errors are only logged. */
  async ensureNoviceNewMapMistyUnlocked(): Promise<void> {
    try {
      if (maps().CurMapManager?.MapID !== NOVICE_MAP_ID) return;
      if (!(await this.waitNoviceMapReady())) return logger.warn('wait novice map ready timeout');
      if (maps().CurMapManager?.isFunctionUnlock(Unit.FUNCTION_UNIT_TYPE_MISTY, NOVICE_NEW_MAP_FUNCTION_UNITID)) return;
      const mist = this.getNoviceNewMapMistUnit();
      if (!mist) return logger.warn('novice new map mist unit not found');
      mist.setSuppressUnlockTips(true);
      mist.unitButtonOnClick();
    } catch (error) {
      logger.error('ensureNoviceNewMapMistyUnlocked error', error);
    }
  }
  async waitNoviceMapReady(): Promise<boolean> {
    const isReady = () => maps().CurMapManager?.MapID === NOVICE_MAP_ID && maps().CurMapView?.isPaused() === false;
    return !!(await pollFor(() => isReady() && maps().WorldMapManager?.MapButtonView, 100));
  }
  getNoviceNewMapMistUnit(): FunctionMistUnit | undefined {
    const map = maps().CurMapManager;
    const units = map?.getAreaAryUnitAry(map.getCurRelationAreaIDAry(), pb.UNIT_CATEGORY.UNIT_CATEGORY_FUNCTION);
    return units?.filter(unit => unit instanceof FunctionMistUnit).find(({ UnitID }) => UnitID === NOVICE_NEW_MAP_FUNCTION_UNITID);
  }
}
provide('NoviceModule', () => NoviceModule.Instance);

/** Hides story panel and activities while the player is on the island. */
function hideMainland(): void {
  void GameViewCtrl.Instance.closeMainTaskView();
  EventManager.Instance.emit(EventEnum.ACTIVITES_VISIABLE, false);
}
