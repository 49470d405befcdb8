import { type Node, NodeEvent, type Point, TransformPart } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import { mapLoopCall, stopMapTimer } from '#map/MapGameTime';
import { currentMap, currentView } from '../core/currentMap';
import { UnitNodeEvent } from '../core/UnitConst';
import { HeroController } from './HeroController';
import { makeRoom, ROOM_CHECK_INTERVAL } from './makeRoom';
import type { TeamUnit } from './TeamUnit';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.MAP_PLACE_CHANGED]: [place: BasePlaceData];
  }
}

/** Pixels between the leader and the arrow in front. */
const ARROW_REACH = 200;

/** Moves the leader with the stick, and reports changes of tile, area and place. The leader has no visible figure. */
export class TeamController extends HeroController {
  declare protected readonly _unit: TeamUnit;
  protected override _needUpdate = true;
  private readonly _arrowNode = needChild(this.node, 'arrowNode');
  private readonly _collisionTreeNode = needChild(this.node, 'CollisionTree');
  private readonly _tilePos = { x: 0, y: 0 };
  private _currentAreaID = 0;
  private _curPlaceID = 0;
  private roomTimer: number | null = null;

  /** Target point of the heroes, relative to the leader. The returned point changes with the arrow. */
  get arrowPos(): Readonly<Point> {
    return this._arrowNode.position;
  }
  getCollisionTreeNode(): Node {
    return this._collisionTreeNode;
  }

  override onLoad(): void {
    super.onLoad();
    // The leader slides along walls at full speed.
    this.stepper.isSteady = true;
    this._stopMoveArray();
    this.node.on(NodeEvent.TransformChanged, this._nodeTransformChanged, this);
    this.roomTimer = mapLoopCall(() => {
      const view = currentView();
      makeRoom(this._unit, view.getLiveHeroList(), view.getUnitList());
    }, ROOM_CHECK_INTERVAL);
  }
  override onReleaseBegin(): void {
    this.roomTimer = stopMapTimer(this.roomTimer);
    this.node.offTarget(this);
    super.onReleaseBegin();
  }
  protected override _initNodePosition(): void {
    super._initNodePosition();
    this.entersNewTile();
    this._updateCurrentAreaID(false);
    this._updateCurrentWorldAreaID();
  }
  /** Does nothing, since the map sets the team's speed. */
  protected override _initMoveSpeed(): void {}
  override playAnimation(): undefined {}

  // --- steering

  moveWithJoyStick(direction: Readonly<Point>): void {
    if (direction.x === this.walk._activeMoveDir.x && direction.y === this.walk._activeMoveDir.y) return;
    this.startActiveMove(direction);
    this._moveArrayNode(direction);
  }
  stopWithJoyStick(): void {
    this.stopActiveMove();
    this._stopMoveArray();
  }
  /** Moves the arrow that shows the steered direction. */
  private _moveArrayNode(direction: Readonly<Point>): void {
    const angle = Math.atan2(direction.y, direction.x);
    this._arrowNode.active = true;
    this._arrowNode.angle = (angle * 180) / Math.PI - 90;
    this._arrowNode.setPosition(ARROW_REACH * Math.cos(angle), ARROW_REACH * Math.sin(angle));
  }
  private _stopMoveArray(): void {
    this._arrowNode.setPosition(0, 0);
    this._arrowNode.active = false;
  }
  override onMoveActioin(direction: Readonly<Point>): void {
    currentMap().onMoveCameraView(direction, this.stepper.stride);
  }

  // --- where it is

  private _nodeTransformChanged(parts: number): void {
    if (!(parts & TransformPart.Position) || !this.walk.entersNewThird()) return;
    this.node.emit(UnitNodeEvent.TilePos3Changed, this.walk._tilePos3);
    if (!this.entersNewTile()) return;
    this._updateCurrentAreaID(true);
    this._updateCurrentWorldAreaID();
    this.node.emit(UnitNodeEvent.TilePosChanged, this._tilePos);
  }
  private entersNewTile(): boolean {
    const { x, y } = currentView().tilePosFromLocalPos(this.node.position);
    if (x === this._tilePos.x && y === this._tilePos.y) return false;
    this._tilePos.x = x;
    this._tilePos.y = y;
    return true;
  }
  /** Updates the current area and reports a change. On tiles without an area, the previous one stays. */
  private _updateCurrentAreaID(tell: boolean): void {
    const areaID = currentMap().getAreaIDWithTilePos(this._tilePos.x, this._tilePos.y);
    if (!areaID || areaID === this._currentAreaID) return;
    this._currentAreaID = areaID;
    this._unit.updateAreaID(areaID);
    if (tell) this.node.emit(UnitNodeEvent.AreaIDChanged, areaID);
  }
  private _updateCurrentWorldAreaID(): void {
    const placeID = this.placeIDOfTile();
    if (!placeID || placeID === this._curPlaceID) return;
    currentMap().MapPlaceID = placeID;
    const place = this.enterPlace(placeID);
    if (place) EventManager.Instance.emit(EventEnum.MAP_PLACE_CHANGED, place);
  }
  /** Called when the village's mist has been cleared while the leader stands in it. */
  onUnlcokVillage(): void {
    const placeID = this.placeIDOfTile();
    if (placeID) this.enterPlace(placeID);
  }
  private placeIDOfTile(): number {
    return currentMap().getMapPlaceIDWithTilePos(this._tilePos.x, this._tilePos.y);
  }
  private enterPlace(placeID: number): BasePlaceData | null | undefined {
    this._curPlaceID = placeID;
    const place = currentMap().getMapPlaceData(placeID);
    this._unit.onMapPlaceChanged(place);
    return place;
  }
}

function needChild(node: Node, name: string): Node {
  const child = node.child(name);
  if (!child) throw new Error(`the team leader's prefab lacks "${name}"`);
  return child;
}
