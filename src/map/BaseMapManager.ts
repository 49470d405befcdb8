import type { Prefab } from '#engine/assets/prefab';
import type { Listener } from '#engine/emitter';
import type { Node, Point } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { ResManager } from '#framework/content/ResManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import type { AreaRelationMap } from './areas/AreaConst';
import { LoadedAreas } from './areas/LoadedAreas';
import type { BaseMapView } from './BaseMapView';
import type { HeroData } from './contracts';
import { pointAtButton, previewPoint } from './manager/guidance';
import { MapUnits } from './manager/MapUnits';
import { teleportTeam } from './manager/teleports';
import { cleanMap } from './mapCleaners';
import { StaticUnit } from './tiles/StaticUnit';

/**
 * Runs one map, from loading to unloading. Each mode has a subclass, which implements the three abstract members, overrides hooks of
 * `MapRules` where needed (calling `super` first), and is registered with `registerMapMode`.
 *
 * `GameMapManager` calls, in this order: `onInitData`, `onInitMapNode`, `onLoadNewMap`, `onCompleteShowMap`, `onStartPlaying`, `unLoadMap`.
 */
export abstract class BaseMapManager extends MapUnits {
  /** Start position of the team; null to use `_teleportUnitID`. */
  protected _startPos: Point | null = null;
  /** Id of the teleport at which the team starts; 0 to use the start point. */
  protected _teleportUnitID = 0;
  /** Name of the map object at which the team starts. If undefined, the mode has its own. */
  protected _startPoint: string | undefined;
  private readonly loadedAreas = new LoadedAreas(this);
  private subscriptions: (readonly [number, Listener])[] = [];

  abstract getAreaRelationMap(): AreaRelationMap;
  /** Returns the name of the map object at which the team starts. */
  abstract getStartPoint(): string;
  /** Adds the mode's view component to `node`. */
  protected abstract initMapComponent(node: Node): BaseMapView;

  // --- loading

  onInitData(mapID: number, startPoint?: string | null, teleportUnitID = 0, startPos?: Readonly<Point> | null): void {
    if (!mapID) return;
    this._mapID = mapID;
    this._startPoint = startPoint || undefined;
    this._teleportUnitID = teleportUnitID;
    if (startPos) this._startPos = { x: startPos.x, y: startPos.y };
    this._areaManager.onInit(this._mapType, mapID, this.getAreaRelationMap());
    this._placeManager.onInit(this._mapType, mapID);
    this._functionManager.onInit(this._mapType, mapID);
    this._syncManager.onInit(this._mapType, mapID);
    this.onCompleteInitData();
  }
  protected onCompleteInitData(): void {}

  async onInitMapNode(): Promise<void> {
    await this.onInitMapView();
    this.onCompleteInitMapView();
    this._onInitAreaData();
    this.onInitEventListener();
  }
  protected async onInitMapView(): Promise<void> {
    const prefab = await ResManager.loadAssetByPath<Prefab>('Main/Map/Common/MapView');
    const node = this.GameMapCanvas.add(prefab.instantiate());
    const backdrop = this.GameMapCanvas.child('MapGround');
    if (backdrop) backdrop.active = this._mapType !== pb.MAP_TYPE.MAP_TYPE_WORLD || this._mapID !== 1;
    this._mapView = this.initMapComponent(node);
    this._mapView.setMapManager(this);
    await this._mapView.LoadMapView(this._mapID);
  }
  /** Called when the tile map has loaded. */
  protected onCompleteInitMapView(): void {}
  protected _onInitAreaData(): void {
    this._areaManager.MapManager = this;
    this._areaManager.onInitCurMapArea(this.startAreaID() || 1);
  }
  private startAreaID(): number | undefined {
    const view = this._mapView;
    if (view && this._startPos) {
      const { x, y } = view.tilePosFromLocalPos(this._startPos);
      return view.getAreaIDWithTilePos(x, y);
    }
    if (this._teleportUnitID > 0) return view?.getTeleportPosWithUnitID(this._teleportUnitID)?.areaID;
    return view?.getAreaIDWithObjectName(this.getStartPoint());
  }
  getStartPos(): Readonly<Point> | undefined {
    if (this._startPos) return { ...this._startPos };
    const atTeleport = this._teleportUnitID > 0 ? this._mapView?.getTeleportPosWithUnitID(this._teleportUnitID) : undefined;
    return atTeleport ?? this.getTileObjectPosByName(this.getStartPoint());
  }

  async onLoadNewMap(heroes: readonly HeroData[]): Promise<void> {
    await this.onInitTeam(heroes);
    for (const areaID of new Set(this.getCurRelationAreaIDAry())) this.loadNewAreaUnit(areaID);
    const view = this._mapView;
    if (view) this._pathFindManager.init(view.TileMap, view.getTeamUnit(), view.getTripleTileBlockPosMap());
    this.onCompleteLoadNewMap();
  }
  protected onCompleteLoadNewMap(): void {}
  /** Called when the transition has cleared. The map is still paused. */
  async onCompleteShowMap(): Promise<void> {}
  onStartPlaying(): void {}

  // --- events

  protected onInitEventListener(): void {
    this.listen(EventEnum.BATTLE_HERO_RESPAWN, this.onHeroRespawn);
    this.listen(EventEnum.MAP_PLACE_CHANGED, this.onMapPlaceChanged);
    this.listen(EventEnum.UPDATE_GAME_SECOND, this.onUpdateGameSecond);
    this.listen(EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_SEND, this.onAffectHeroAttrReqSend);
    this.listen(EventEnum.BATTLE_AFFECT_HERO_ATTR_REQ_TIMEOUT, this.onAffectHeroAttrReqTimeout);
  }
  /** Adds an event listener that is removed when the map is unloaded. */
  protected listen(event: number, listener: Listener): void {
    this.subscriptions.push([event, listener]);
    EventManager.Instance.on(event, listener, this);
  }
  protected onDestroyEventListener(): void {
    for (const [event, listener] of this.subscriptions.splice(0)) EventManager.Instance.off(event, listener, this);
  }

  // --- areas

  /** Called when the team enters an area. Loads the neighbouring areas, and schedules the release of distant ones. */
  onLoadNewArea(areaID: number): void {
    const change = this._areaManager.changeAreaID(areaID);
    if (change) this.loadedAreas.change(change);
  }
  /** Creates the units of an area and adds them to the map. */
  loadNewAreaUnit(areaID: number): void {
    const area = this._areaManager.loadAreaData(areaID);
    this.loadedAreas.markLoaded(areaID);
    if (!area) return;
    this._unitManager.onLoadAreaUnit(this._mapID, area, this);
    for (const unit of this._unitManager.getAllUnitAryList(areaID)?.flat() ?? [])
      if (unit instanceof StaticUnit) this._mapView?.addStaticUnit(unit);
      else this._mapView?.addUnit(unit);
  }
  /** Removes the units of an area from the map. Their save records remain. */
  releaseAreaUnit(areaID: number): void {
    this._unitManager.onReleaseAreaUnit([areaID], unit =>
      unit instanceof StaticUnit ? this._mapView?.removeStaticUnit(unit) : this.releaseUnit(unit),
    );
    this.loadedAreas.markReleased(areaID);
  }
  /** Marks the units of an area as about to be released. Such units don't load when they come into view. */
  setAreaUnitReleaseReady(areaID: number, ready: boolean): void {
    for (const unit of this._unitManager.getAllUnitAryList(areaID)?.flat() ?? [])
      if (!(unit instanceof StaticUnit)) unit.isReleaseReady = ready;
  }
  /** True if the area's units are loaded. */
  isAreaLoaded(areaID: number): boolean {
    return this.loadedAreas.has(areaID);
  }
  /** Loads an area for a preview by the camera, and keeps it until `unloadAreaUnit`. */
  loadAreaUnit(areaID: number): void {
    this.loadedAreas.preview(areaID);
  }
  /** Ends the preview that `loadAreaUnit` began. The units stay if the team is near. */
  unloadAreaUnit(areaID: number): void {
    this.loadedAreas.endPreview(areaID);
  }

  // --- teleports and previews

  /** Teleports the living heroes within the map. See `teleportTeam` for the callbacks. */
  teleportToLocalPos(x: number, y: number, withCamera = true, done?: () => void, onPlaced?: () => void): void {
    void teleportTeam(this, x, y, withCamera, done, onPlaced);
  }
  teleportToTeleportUnit(unitID: number, done?: () => void, onPlaced?: () => void): void {
    const at = this._mapView?.getTeleportPosWithUnitID(unitID);
    if (at) this.teleportToLocalPos(at.x, at.y, true, done, onPlaced);
  }
  /**
   * Shows a point of the map. With `uiPointer`, the camera stays and an arrow points at that position of the interface instead. The caller
   * must pause the map.
   */
  cameraMoveToLocalPos(at: Readonly<Point>, areaID: number, done?: (() => void) | null, uiPointer?: Readonly<Point> | null): void {
    void (uiPointer ? pointAtButton(uiPointer, done ?? undefined) : previewPoint(this, at, areaID, done ?? undefined));
  }
  _enableMenuIcons(enable: boolean): void {
    const menu = MenuViewManager.Instance.getMenuViewCtrlWithPageEnum()?.MenuView;
    for (const { menuBtn } of menu?.node.getComponentsInChildren(BaseMenuIconView) ?? []) if (menuBtn) menuBtn.enabled = enable;
  }

  // --- unloading

  /** Called behind the transition, even if the map didn't load completely. */
  unLoadMap(_nextType: pb.MAP_TYPE): void {
    this.onDestroyEventListener();
    this.loadedAreas.releaseAll();
    this.releaseAllUnits();
    cleanMap('effects');
    this._mapView?.ReleaseStaticRes(0);
    this.MapButtonView?.removeAllButtons();
    this.MapElementView?.clearAllElements();
    this.clearData();
    cleanMap('caches');
    this._syncManager.handleCleanOnUnloadMap();
    cleanMap('nodes');
    this._mapView?.node.destroy();
    this._mapView = null;
    this.MapPlaceID = 0;
    if (this.isCameraMove) this._enableMenuIcons(true);
    this.isCameraMove = false;
  }
  protected clearData(): void {
    this._areaManager.clearAreaData();
    this._placeManager.clearPlaceData();
    this._functionManager.clearFunctionData();
  }
}
