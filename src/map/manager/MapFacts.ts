import type { Node, Point } from '#engine/node';
import type { pb } from '#protocol/pb';
import type { BaseAreaData } from '../areas/BaseAreaData';
import { type BaseAreaManager, ModeAreaManager } from '../areas/BaseAreaManager';
import { BaseFunctionManager } from '../areas/BaseFunctionManager';
import type { BasePlaceData } from '../areas/BasePlaceData';
import { BasePlaceManager } from '../areas/BasePlaceManager';
import type { BaseMapView } from '../BaseMapView';
import type { GameMapCamera } from '../GameMapCamera';
import type { MapButtonItem } from '../operation/MapButtonItem';
import type { MapButtonView } from '../operation/MapButtonView';
import type { MapElementView } from '../operation/MapElementView';
import type { OperationView } from '../operation/OperationView';
import type { Path } from '../path/AStarFinder';
import { PathFindManager } from '../path/PathFindManager';
import type { BlockHit } from '../tiles/MapGround';
import type { MapObject } from '../tiles/MapObject';
import { type FunctionUnit, isFunctionUnit } from '../unitKinds';

const nowhere: Readonly<BlockHit> = { isBlock: true, tilePosHit: { x: 0, y: 0 }, isTileTriple: false };

/** First part of the map manager: the map's id and type, its tiles, what is unlocked, and the controls. */
export abstract class MapFacts {
  readonly GameMapCanvas: Node;
  readonly GameMapCamera: GameMapCamera;
  /** Id of the place where the team is. Set by the team's controller. */
  MapPlaceID = 0;
  /** True during a teleport, which prevents another one. */
  isCameraMove = false;
  OperationView: OperationView | null = null;
  MapButtonView: MapButtonView | null = null;
  MapElementView: MapElementView | null = null;
  /** Set by the developers' panel. */
  UpdateOpen = false;
  DrawOpen = false;

  protected _mapID = 0;
  protected readonly _mapType: pb.MAP_TYPE;
  protected _mapView: BaseMapView | null = null;
  protected readonly _areaManager: BaseAreaManager = new ModeAreaManager();
  protected readonly _placeManager = new BasePlaceManager();
  protected readonly _functionManager: BaseFunctionManager = new BaseFunctionManager();
  protected readonly _pathFindManager = new PathFindManager();

  constructor(mapType: pb.MAP_TYPE, canvas: Node, camera: GameMapCamera) {
    this._mapType = mapType;
    this.GameMapCanvas = canvas;
    this.GameMapCamera = camera;
  }

  /** Pixels of the map by which the camera is above the team, from an arrival until the player steers. */
  get cameraRise(): number {
    return 0;
  }
  get MapType(): pb.MAP_TYPE {
    return this._mapType;
  }
  get MapID(): number {
    return this._mapID;
  }
  /** Null unless the map is loaded. */
  get MapView(): BaseMapView | null {
    return this._mapView;
  }

  // --- the land

  getAreaIDWithTilePos(x: number, y: number): number {
    return this._mapView?.getAreaIDWithTilePos(x, y) ?? 0;
  }
  getMapPlaceIDWithTilePos(x: number, y: number): number {
    return this._mapView?.getMapPlaceIDWithTilePos(x, y) ?? 0;
  }
  getMistyAreaIDWithTilePos(x: number, y: number): number {
    return this._mapView?.getMistyAreaIDWithTilePos(x, y) ?? 0;
  }
  checkBlockAtLocalPos(at: Readonly<Point>): boolean {
    return this._mapView?.checkBlockAtLocalPos(at) ?? true;
  }
  /** Tests a position for obstacles. The result is reused by the next call. */
  checkHeroBlockAtLocalPos(at: Readonly<Point>, mistBlocks = false): Readonly<BlockHit> {
    return this._mapView?.checkHeroBlockAtLocalPos(at, mistBlocks) ?? nowhere;
  }
  getTileObjectByName(name: string): MapObject | undefined {
    return this._mapView?.getTileObjectByName(name);
  }
  getTileObjectPosByName(name: string): Readonly<Point> | undefined {
    return this._mapView?.getTileObjectPosByName(name);
  }
  getImageLayerObjects(mapID: number, areaID: number): MapObject[] | undefined {
    return this._mapView?.getImageLayerObjects(mapID, areaID);
  }
  getMapPlaceData(placeID: number): BasePlaceData | undefined {
    return this._placeManager.getMapPlaceData(placeID);
  }
  /** Finds a path between two third-cells. */
  findPathWithTilePos(fromX: number, fromY: number, toX: number, toY: number, isLarge = false): Path | null {
    return this._pathFindManager.findPathWithTilePos(fromX, fromY, toX, toY, isLarge);
  }
  /** Finds a path between two positions on the map. */
  findPathWithPos(fromX: number, fromY: number, toX: number, toY: number): Path | null {
    return this._pathFindManager.findPathWithPos(fromX, fromY, toX, toY);
  }
  getCurAreaData(): BaseAreaData | undefined {
    return this._areaManager.getCurAreaData();
  }
  getCurRelationAreaIDAry(): number[] {
    return this._areaManager.getCurRelationAreaIDAry();
  }
  isAreaShowing(areaID: number): boolean {
    return this._areaManager.isShowingArea(areaID);
  }

  // --- what the player has opened

  /** Sets which function units, such as mists and teleports, are unlocked. */
  onInitFunctionData(infos: readonly pb.FunctionUnitInfo[] | null | undefined): void {
    this._functionManager.onInitWithFunctionInfoList(infos);
  }
  isFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID?: number): boolean {
    return this._functionManager.isFunctionUnlock(type, unitID);
  }
  /** Returns the ids of the unlocked units of a type. */
  getFunctionData(type: pb.FUNCTION_UNIT_TYPE): readonly number[] | undefined {
    return this._functionManager.getFunctionData(type);
  }
  setFunctionUnlock(type: pb.FUNCTION_UNIT_TYPE, unitID: number): void {
    this._functionManager.setFunctionUnlock(type, unitID);
  }
  sendUnlockFunctionReq(type: pb.FUNCTION_UNIT_TYPE, unitID: number): Promise<pb.ExploreFunctionUnitRsp | null> {
    return this._functionManager.sendUnlockFunctionReq(type, unitID);
  }
  isUnlockUnanswered(type: pb.FUNCTION_UNIT_TYPE, unitID: number): boolean {
    return this._functionManager.isUnlockUnanswered(type, unitID);
  }
  /** Clears a mist from the map, with its effect. */
  unLockMistArea(unitID: number): void {
    this._mapView?.clearMistArea(unitID, true);
  }
  isBuildingUnlock(_unitID: number): boolean {
    return false;
  }
  setBuildingLevel(_unitID: number, _level: number): void {}

  // --- controls

  onJoyStickMove(direction: Readonly<Point>): void {
    this._mapView?.onJoyStickMove(direction);
  }
  onJoyStickStop(): void {
    this._mapView?.onJoyStickStop();
  }
  /** Moves the camera together with the team, by `distance` pixels in a direction. */
  onMoveCameraView(direction: Readonly<Point>, distance: number): void {
    this.GameMapCamera.onMoveAction(direction, distance);
  }
  forceEndOperationTouch(): void {
    this.OperationView?.forceEndTouch();
  }
  startOperationNovice(direction: Readonly<Point>): void {
    this.OperationView?.startJoyNovice(direction);
  }

  /** Adds a unit's button, as `MapButtonView.addButton` does. Without a layer for buttons, calls `onShown` and returns false. */
  addMapButton(unit: FunctionUnit, onShown?: () => void): boolean {
    if (this.MapButtonView) return this.MapButtonView.addButton(unit, onShown);
    onShown?.();
    return false;
  }
  removeMapButton(unit: FunctionUnit, immediate = false): void {
    this.MapButtonView?.removeButton(unit, immediate);
  }
  getFunctionUnitButton(unitID: number, type: pb.FUNCTION_UNIT_TYPE): MapButtonItem | undefined {
    return this.MapButtonView?.getFunctionUnitButton(unitID, type);
  }
  /** Makes every function unit check again whether its button should be visible. */
  triggerFunctionUnitButton(): void {
    for (const unit of this._mapView?.getUnitList().filter(isFunctionUnit) ?? []) if (unit.isLoad()) unit.triggerFunctionButton();
  }
}
