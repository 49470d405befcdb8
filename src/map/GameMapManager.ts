import type { Camera } from '#engine/canvas';
import { director } from '#engine/director';
import type { Node, Point } from '#engine/node';
import { PNContext } from '#framework/async/PNContext';
import { Singleton } from '#framework/base/Singleton';
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { provide, services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { GameNetService } from '#net/GameNetService';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { ViewForms } from '#ui/lists/ViewForms';
import type { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { MainCityView } from '#world/city/MainCityView';
import type { WorldMapManager } from '#world/WorldMapManager';
import type { WorldMapView } from '#world/WorldMapView';
import type { BaseMapManager } from './BaseMapManager';
import type { BaseMapView } from './BaseMapView';
import type { BattleResult, BattleUnit, HeroData, TeamUnit } from './contracts';
import { GameMapCamera } from './GameMapCamera';
import { until } from './manager/teleports';
import { createModeManager, createWorldManager } from './mapModes';
import { modeViews } from './modeViews';
import { OperationManager } from './operation/OperationManager';

declare module '#framework/services' {
  interface Services {
    GameMapManager: GameMapManager;
  }
}

/** The map to load, and the team's heroes there. The team starts at `startPos`, else at the teleport, else at the named map object. */
interface Destination {
  readonly mapID: number;
  readonly mapType: pb.MAP_TYPE;
  readonly heroes: readonly HeroData[];
  readonly startPoint?: string | null;
  readonly teleportUnitID?: number;
  readonly startPos?: Readonly<Point> | null;
}
/** A position on the world map and its area. Both are undefined while another map is loaded. */
export type PointInfo = readonly [position: Point, areaID: number] | readonly [undefined, undefined];

const { MAP_TYPE_WORLD, MAP_TYPE_GUILD, MAP_TYPE_ARENA, MAP_TYPE_TOWER, MAP_TYPE_GUILD_BOSS } = pb.MAP_TYPE;
/** Map types on which the fight starts at once, so that all units must have loaded before. */
const immediateFights: readonly pb.MAP_TYPE[] = [MAP_TYPE_ARENA, MAP_TYPE_TOWER, MAP_TYPE_GUILD_BOSS];
const noPoint: PointInfo = [undefined, undefined];
const logger = new Logger('GameMapManager');

/** Loads and changes maps, behind a transition. */
export class GameMapManager extends Singleton<GameMapManager>() {
  CurMapManager: BaseMapManager | null = null;
  /** Null before the login. */
  WorldMapManager: WorldMapManager | null = null;
  GameMapCamera!: GameMapCamera;
  /** True while the team is inside a hidden entrance. */
  IsEntrance = false;
  /** Id of the map to return to from a hidden entrance. */
  EntranceMapID = 1;
  /** The team's position on that map; null for the usual start. */
  EntranceTeampos: Point | null = null;
  private canvas!: Node;
  private readonly operation = new OperationManager();
  private isForceReport = false;
  /** Type of the map whose views are open. */
  private shownType: pb.MAP_TYPE = MAP_TYPE_WORLD;
  /** The team's last position on the world map, to which it returns if another map can't be loaded. */
  private lastWorldPlace: Pick<Destination, 'mapID' | 'startPos'> = { mapID: 1 };

  get CurMapView(): BaseMapView | null {
    return this.CurMapManager?.MapView ?? null;
  }
  get WorldMapView(): WorldMapView | null {
    return this.WorldMapManager?.MapView ?? null;
  }
  getMapCamera(): Camera | null {
    return this.WorldMapManager && this.GameMapCamera.getCamera();
  }
  checkCurrentMapType(type: pb.MAP_TYPE): boolean {
    return this.CurMapManager?.MapType === type;
  }
  getCurTeamUnit(): TeamUnit | null {
    return this.CurMapManager?.getTeamUnit() ?? null;
  }
  /** True if this session's battles are checked as a sample. Used only on the platform that otherwise checks none. */
  isBattleResultForceReport(): boolean {
    return this.isForceReport;
  }

  /** Pauses the whole game. Missed time is added on `resume`, even if the app returns from the background earlier. */
  pause(): void {
    GameTime.isGamePaused = director.paused = true;
    GameTime.onApplicationPause();
  }
  resume(): void {
    GameTime.isGamePaused = director.paused = false;
    GameTime.onApplicationResume();
  }
  /** Pauses only the map. Menus and timers of the interface go on. */
  pauseMapView(): void {
    this.CurMapView?.pause();
  }
  resumeMapView(): void {
    this.CurMapView?.resume();
  }
  isMapPaused(): boolean {
    return this.CurMapView?.isPaused() ?? false;
  }
  onShowOperationView(): void {
    this.operation.onShowOperationView();
    this.operation.OperationView?.onShowMenuHandle();
  }
  onHideOperationView(): void {
    this.operation.onHideOperationView();
  }
  onResetUnitAttribute(unit: BattleUnit): void {
    this.CurMapManager?.onResetUnitAttribute(unit);
  }
  onReceiveBattleResult(result: BattleResult): void {
    this.CurMapManager?.onReceiveBattleResult(result);
  }

  // --- the first map

  /** Prepares the maps after the login, before other modules are notified. `root` contains the canvases and the camera. */
  async onLoginSuccess(info: pb.UserGameInfo, root: Node): Promise<void> {
    const canvas = root.find('GameScene/GameMapCanvas');
    const cameraNode = root.find('GameScene/GameMapCamera');
    if (!canvas || !cameraNode) throw new Error("the root lacks the map's canvas or its camera");
    this.canvas = canvas;
    this.GameMapCamera = cameraNode.getOrAdd(GameMapCamera);
    await this.operation.initWithRoot(root);
    services.UnitConfigManager.onInitUnitConfig();
    const rate = services.UnitConfigManager.getUnitConstConfig()?.BattleCheckForceAddDebugInfoTakeSampleRate ?? 0;
    this.isForceReport = GamePlatform.isByteDancePlatform() && Math.floor(Math.random() * rate) <= 1;
    const world = createWorldManager(canvas, this.GameMapCamera);
    this.WorldMapManager = world;
    world.OperationView = this.operation.OperationView;
    world.onInitWorldInfo(info.WorldInfo);
    world.onInitBuildingInfo(info.BuildInfo);
    world.onInitWorldSoftCtrl(info.UserPropInfo?.WorldSoftControlInfo);
    MemoryUtility.pushReleaseFunc(() => this.CurMapView?.ReleaseStaticRes(0.1));
  }
  /** Loads the first map. It stays paused until the player enters the game. */
  async onInitGame(): Promise<void> {
    await this.onLoadNewMap({ mapID: this.world.MapID, mapType: MAP_TYPE_WORLD, heroes: currentTeam() });
  }
  private get world(): WorldMapManager {
    if (!this.WorldMapManager) throw new Error('there is no world map before the login');
    return this.WorldMapManager;
  }

  // --- changing the map

  /**
   * Changes the map. Resolves when the transition begins to clear: to true if the map has loaded, to false if the team is back on the world
   * map instead. If another change is running, this one starts after it.
   */
  async onChangeMapView(
    mapID: number,
    mapType: pb.MAP_TYPE,
    heroes: readonly HeroData[],
    startPoint?: string | null,
    skeletonIndex?: number | null,
    teleportUnitID?: number,
    startPos?: Readonly<Point> | null,
  ): Promise<boolean> {
    if (this.isTravelling) await waitFor(() => !this.isTravelling, 30);
    return this.changeUnderCover({ mapID, mapType, heroes, startPoint, teleportUnitID, startPos }, skeletonIndex);
  }
  private get isTravelling(): boolean {
    return GameUIManager.Instance.isViewShowing(ViewForms.MapTransitionView) || !!this.CurMapManager?.isCameraMove;
  }

  private async changeUnderCover(to: Destination, skeletonIndex?: number | null): Promise<boolean> {
    this.pauseMapView();
    this.onHideOperationView();
    const cover = await GameViewCtrl.Instance.showMapTransitionView();
    const worldPosition = this.world.getTeamUnitPos();
    if (worldPosition) this.lastWorldPlace = { mapID: this.world.MapID, startPos: { x: worldPosition.x, y: worldPosition.y } };
    if (skeletonIndex) cover?.setSkeletonData(skeletonIndex);
    await cover?.onShowTransitionAnimation();

    const hasArrived = await this.travel(to);
    const isOnMap = hasArrived || (await this.travel({ ...this.lastWorldPlace, mapType: MAP_TYPE_WORLD, heroes: currentTeam() }));
    if (hasArrived && this.EntranceMapID === to.mapID && to.mapType === MAP_TYPE_WORLD) this.IsEntrance = false;
    const show = (): void => {
      if (isOnMap) void this.onShowNewMapView();
      if (!hasArrived) showLoadFailure(isOnMap);
    };
    if (cover) cover.onHideTransitionAnimation(show);
    // Without a transition, `show` must still run after the caller's own code.
    else PNContext.Instance.callLater(show);
    return hasArrived;
  }
  turnBackToWorldMapView(): Promise<boolean> {
    return this.onChangeMapView(this.world.MapID, MAP_TYPE_WORLD, currentTeam());
  }

  private async travel(to: Destination): Promise<boolean> {
    try {
      this.onReleaseCurrentMap(to.mapType);
      await this.onDealWithOldMap(to.mapType);
      await this.onDealWithNewMap(to.mapType, to.mapID);
      if (to.mapType === MAP_TYPE_GUILD) void GameViewCtrl.Instance.showGuildCityView();
      await this.onLoadNewMap(to);
      return this.CurMapView !== null;
    } catch (error) {
      logger.error(`map ${to.mapID} of type ${to.mapType} failed to load:`, error);
      return false;
    }
  }
  private onReleaseCurrentMap(nextType: pb.MAP_TYPE): void {
    this.GameMapCamera.leaveMap();
    if (this.CurMapView) this.CurMapManager?.unLoadMap(nextType);
  }
  /** Closes the views that belong to the old map's type. */
  private async onDealWithOldMap(nextType: pb.MAP_TYPE): Promise<void> {
    if (this.shownType !== nextType) await modeViews[this.shownType]?.leave(GameViewCtrl.Instance, nextType);
  }
  /** Opens the views that belong to the new map's type, and requests the data of a world map. */
  private async onDealWithNewMap(type: pb.MAP_TYPE, mapID: number): Promise<void> {
    const from = this.shownType;
    this.shownType = type;
    if (from !== type) await modeViews[type]?.enter(GameViewCtrl.Instance, from);
    if (type === MAP_TYPE_GUILD) await services.GuildModule.updateGuildInfo();
    if (type !== MAP_TYPE_WORLD) return;
    if (from !== type) this.world.NeedChangeBGM = from !== MAP_TYPE_GUILD;
    const reply = await GameNetService.Instance.sendReqWithRetry(new pb.GetWorldInfoReq({ MapID: mapID }), true);
    if (reply?.Head?.Code === 0) return this.world.onInitWorldInfo(reply.WorldInfo);
    logger.warn('GetWorldInfoReq failed! mapID:', mapID);
    this.world.restoreWorldInfo(mapID);
  }

  private async onLoadNewMap({ mapID, mapType, heroes, startPoint, teleportUnitID, startPos }: Destination): Promise<void> {
    if (!mapID) return;
    const map = mapType === MAP_TYPE_WORLD ? this.world : createModeManager(mapType, this.canvas, this.GameMapCamera);
    this.CurMapManager = map;
    map.OperationView = this.operation.OperationView;
    if (mapType === MAP_TYPE_GUILD) map.onInitFunctionData(services.GuildModule.FunctionUnitInfos);
    map.onInitData(mapID, startPoint, teleportUnitID, startPos);
    await map.onInitMapNode();
    this.GameMapCamera.CurMapView = map.MapView;
    await map.onLoadNewMap(heroes);
    map.MapButtonView = this.operation.MapButtonView;
    map.MapElementView = this.operation.MapElementView;
    await this.onWaittingLoadingUnit(map);
  }
  /** Waits until the units that must be visible at the start have loaded. The map stays paused. */
  async onWaittingLoadingUnit(map: BaseMapManager): Promise<void> {
    const view = map.MapView;
    view?.pause();
    if (!view || !immediateFights.includes(map.MapType)) {
      for (const hero of map.getAllHeroUnitList()) await waitFor(() => hero.isInScreen(), 10);
      view?.loadUnitsInView();
      return;
    }
    const units = [...view.getUnitList()];
    for (const unit of units) view.forceLoadUnit(unit);
    for (const unit of units) {
      if (!(await waitFor(() => unit.isIdleState() || unit.isDeathState(), 30))) throw new Error(`unit ${unit.UnitID} doesn't load`);
      if (unit.isBattleUnit()) await waitFor(() => unit.isCompleteLoadingSkillAnimation(), 5);
    }
  }
  private async onShowNewMapView(): Promise<void> {
    const map = this.CurMapManager;
    await map?.onCompleteShowMap();
    this.resumeMapView();
    this.onShowOperationView();
    // During a teleport, the buttons appear when the heroes have landed.
    if (!map?.isCameraMove) map?.triggerFunctionUnitButton();
    map?.onStartPlaying();
  }

  /**
   * Teleports the team to a teleport on any world map. Does nothing, and doesn't call `done`, if another teleport is running or no hero is
   * alive. `onPlaced` is only called if the map stays the same.
   */
  teleportToWorldMapTeleportUnit(mapID: number, unitID: number, done?: () => void, onPlaced?: () => void): void {
    const { world } = this;
    if (mapID === world.MapID) world.teleportToTeleportUnit(unitID, done, onPlaced);
    else if (!world.isCameraMove && world.MapView?.getLiveHeroList().length) void this.teleportToOtherMap(mapID, unitID, done);
  }
  private async teleportToOtherMap(mapID: number, unitID: number, done?: () => void): Promise<void> {
    const { world, GameMapCamera: camera } = this;
    const living = () => world.MapView?.getLiveHeroList() ?? [];
    void GameViewCtrl.Instance.showMask();
    world.MapView?.pause();
    world.isCameraMove = true;
    world.OperationView?.setActive(false);
    world.MapButtonView?.removeAllButtons();
    await until(next => camera.pullUpCamera(next));
    await until(next => world.MapView?.startHeroTransitionOut(living(), next));
    const hasArrived = await this.changeUnderCover({ mapID, mapType: MAP_TYPE_WORLD, heroes: currentTeam(), teleportUnitID: unitID });
    const view = world.MapView;
    if (view) {
      world.isCameraMove = true;
      world.MapButtonView?.hideAllButton();
      for (const hero of living()) hero.hide();
      await until(next => world.setCompletedShowCallback(next));
      await until(next => camera.publlBackCamera(next));
      await until(next => view.startHeroTransitionIn(living(), next));
    }
    world.OperationView?.setActive(true);
    world.MapButtonView?.showAllButton();
    world.isCameraMove = false;
    void GameViewCtrl.Instance.hideMask();
    world.triggerFunctionUnitButton();
    if (hasArrived) done?.();
  }

  // --- points of the world map; undefined if it doesn't have them

  /** Returns the position of the tutorial's first monsters. */
  getStartMonsterPoint(): PointInfo | undefined {
    return this.pointNamed('monster1001013');
  }
  /** Returns the position at which the tutorial's boss appears. */
  getChasingPoint(): PointInfo | undefined {
    return this.pointNamed('ChasingPoint');
  }
  getTaskPointInfo(pointID: number): PointInfo | undefined {
    return this.getPointInfo('task', pointID);
  }
  getPointInfo(prefix: string, id: number): PointInfo | undefined {
    if (!prefix) return undefined;
    return id ? this.pointNamed(prefix + id) : noPoint;
  }
  private pointNamed(name: string): PointInfo | undefined {
    const view = this.WorldMapView;
    if (!view) return noPoint;
    const at = view.getTileObjectPosByName(name);
    return at && [{ x: at.x, y: at.y }, view.getAreaIDWithObjectName(name)];
  }

  /** Moves the camera to the point of a task. If the point is on another world map, shows a message with the place's name. */
  previewTaskPoint(mapID: number, placeID: number, pointID: number, done?: () => void): void {
    if (this.world.MapID === mapID) this.previewTargetPoint(mapID, 'task', pointID, done);
    else
      void GameViewCtrl.Instance.showToast(
        Formatter.formatText(languages.task_toast_desc, languages[`map_place_name_${mapID}_${placeID}`]),
      );
  }
  /** Shows a point of the current world map with the camera. `prefix` and `id` form the name of the map object. */
  previewTargetPoint(mapID: number, prefix: string, id: number, done?: () => void): void {
    const point = this.world.MapID === mapID ? this.getPointInfo(prefix, id) : undefined;
    if (!point?.[0]) return;
    this.pauseMapView();
    const back = (): void => {
      this.resumeMapView();
      done?.();
    };
    this.world.cameraMoveToLocalPos(point[0], point[1], back, cityButtonOf(id));
  }
}
provide('GameMapManager', () => GameMapManager.Instance);

const currentTeam = (): readonly HeroData[] => services.TeamModule.getCurTeamHeroAry();

/** Seconds between two checks in `waitFor`. */
const CHECK_INTERVAL = 0.05;

/** Waits for a condition, but no longer than `seconds`. Resolves to false if the condition isn't met by then. */
async function waitFor(isReady: () => boolean, seconds: number): Promise<boolean> {
  for (let waited = 0; waited < seconds && !isReady(); waited += CHECK_INTERVAL) await PNContext.Instance.waitSeconds(CHECK_INTERVAL);
  return isReady();
}

function showLoadFailure(isBackInWorld: boolean): void {
  void GameViewCtrl.Instance.showSystemConfirmPopup({
    content: isBackInWorld ? languages.map_load_failed_back : languages.map_load_failed_restart,
    hideCancel: true,
    callback: isBackInWorld ? undefined : () => PlatformUtility.restartGame(),
  });
}

const isCity = (view: BaseUIComponent | undefined): view is MainCityView => view?.node.name === ViewForms.MainCityView.name;

/**
 * Returns the position of the button that leads to the point: a building's shortcut, or the button that opens or closes the town view.
 * Undefined if the camera can show the point.
 */
function cityButtonOf(id: number): Readonly<Point> | null | undefined {
  const city = GameUIManager.Instance.getUIComponent(ViewForms.MainCityView);
  if (!isCity(city)) return undefined;
  const button = city.GetUIPos(id);
  if (GameUIManager.Instance.isViewShowing(ViewForms.MainCityView)) return button ?? city.GetUIPos(0);
  return button && city.GetUIPos(0);
}
