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
 * Runs one map, from its loading to its unloading. Each mode has its own subclass: it implements the three abstract members, extends the
 * hooks of `MapRules` that it needs (calling the base first), and is registered by `registerMapMode`.
 *
 * The director calls, in this order: `onInitData`, `onInitMapNode`, `onLoadNewMap`, `onCompleteShowMap`, `onStartPlaying`, `unLoadMap`.
 */
export abstract class BaseMapManager extends MapUnits {
  /** The position at which the team starts, if one is given. */
  protected _startPos: Point | null = null;
  /** The teleport at which the team starts otherwise, or 0. */
  protected _teleportUnitID = 0;
  /** The named object at which the team starts if there is neither. Without one, the mode names its own. */
  protected _startPoint: string | undefined;
  private readonly loadedAreas = new LoadedAreas(this);
  private subscriptions: (readonly [number, Listener])[] = [];

  abstract getAreaRelationMap(): AreaRelationMap;
  /** The name of the object at which the team starts. */
  abstract getStartPoint(): string;
  /** Adds the mode's view to the node. */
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
  /** Called once the tile map can be read. */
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
  /** Called when the screen is uncovered, while the map is still paused. */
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
  /** Listens until the map is unloaded. */
  protected listen(event: number, listener: Listener): void {
    this.subscriptions.push([event, listener]);
    EventManager.Instance.on(event, listener, this);
  }
  protected onDestroyEventListener(): void {
    for (const [event, listener] of this.subscriptions.splice(0)) EventManager.Instance.off(event, listener, this);
  }

  // --- areas

  /** Called when the team has entered the area: loads its neighbours, and lets go of areas left behind. */
  onLoadNewArea(areaID: number): void {
    const change = this._areaManager.changeAreaID(areaID);
    if (change) this.loadedAreas.change(change);
  }
  loadNewAreaUnit(areaID: number): void {
    const area = this._areaManager.loadAreaData(areaID);
    this.loadedAreas.markLoaded(areaID);
    if (!area) return;
    this._unitManager.onLoadAreaUnit(this._mapID, area, this);
    for (const unit of this._unitManager.getAllUnitAryList(areaID)?.flat() ?? [])
      if (unit instanceof StaticUnit) this._mapView?.addStaticUnit(unit);
      else this._mapView?.addUnit(unit);
  }
  releaseAreaUnit(areaID: number): void {
    this._unitManager.onReleaseAreaUnit([areaID], unit =>
      unit instanceof StaticUnit ? this._mapView?.removeStaticUnit(unit) : this.releaseUnit(unit),
    );
    this.loadedAreas.markReleased(areaID);
  }
  /** Marks an area's units as about to go: they then load nothing when they come into view. */
  setAreaUnitReleaseReady(areaID: number, ready: boolean): void {
    for (const unit of this._unitManager.getAllUnitAryList(areaID)?.flat() ?? [])
      if (!(unit instanceof StaticUnit)) unit.isReleaseReady = ready;
  }
  /** Whether the area has live units. */
  isAreaLoaded(areaID: number): boolean {
    return this.loadedAreas.has(areaID);
  }
  /** Keeps the area's units for as long as the camera shows them, until `unloadAreaUnit`. */
  loadAreaUnit(areaID: number): void {
    this.loadedAreas.preview(areaID);
  }
  unloadAreaUnit(areaID: number): void {
    this.loadedAreas.endPreview(areaID);
  }

  // --- teleports and previews

  teleportToLocalPos(x: number, y: number, withCamera = true, done?: () => void, onPlaced?: () => void): void {
    void teleportTeam(this, x, y, withCamera, done, onPlaced);
  }
  teleportToTeleportUnit(unitID: number, done?: () => void, onPlaced?: () => void): void {
    const at = this._mapView?.getTeleportPosWithUnitID(unitID);
    if (at) this.teleportToLocalPos(at.x, at.y, true, done, onPlaced);
  }
  /**
   * Shows the player a point of the map. With `uiPointer` the camera stays, and an arrow points at that place of the interface. The caller
   * pauses the map.
   */
  cameraMoveToLocalPos(at: Readonly<Point>, areaID: number, done?: (() => void) | null, uiPointer?: Readonly<Point> | null): void {
    void (uiPointer ? pointAtButton(uiPointer, done ?? undefined) : previewPoint(this, at, areaID, done ?? undefined));
  }
  _enableMenuIcons(enable: boolean): void {
    const menu = MenuViewManager.Instance.getMenuViewCtrlWithPageEnum()?.MenuView;
    for (const { menuBtn } of menu?.node.getComponentsInChildren(BaseMenuIconView) ?? []) if (menuBtn) menuBtn.enabled = enable;
  }

  // --- unloading

  /** Called while the screen is covered, also after a load that failed half-way. */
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
