import type { Node, Point } from '#engine/node';
import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import type { BaseUnit, HeroUnit, TeamUnit, UnitCollisionManager } from './contracts';
import { MapGround } from './tiles/MapGround';
import { between, playMistCleanEffect } from './tiles/mistEffect';
import type { StaticUnit } from './tiles/StaticUnit';
import { isFunctionUnit } from './unitKinds';
import { UnitNodeEvent } from './unitWords';

/** Distance in tiles from the team within which cleared mist is animated. Farther away it just disappears. */
const MIST_EFFECT_REACH = 10;

/** Displays one map and stores its units. Each mode has a subclass. */
export class BaseMapView extends MapGround {
  protected _teamUnit: TeamUnit | null = null;
  protected _collisionMgr: UnitCollisionManager | null = null;
  /** All units with collisions. When one is removed, the last one takes its index. The same holds for `heroes`. */
  private readonly units: BaseUnit[] = [];
  private readonly heroes: HeroUnit[] = [];
  private readonly loot = new Set<BaseUnit>();
  private paused = false;
  /** True from the team's arrival until the player steers it. */
  hasJustArrived = true;
  isSteered = false;

  override update(dt: number): void {
    if (this.paused || !this._collisionMgr) return;
    this._collisionMgr.update(dt, this.units, this.heroes);
  }
  override onDestroy(): void {
    super.onDestroy();
    this._teamUnit = this._collisionMgr = null;
    this.units.length = this.heroes.length = 0;
  }

  // --- the team

  getTeamUnit(): TeamUnit | null {
    return this._teamUnit;
  }
  getTeamUnitPos(): Readonly<Point> | undefined {
    return this._teamUnit?.getRealPosition();
  }
  getTeamCollisionPos(): Point | undefined {
    return this._teamUnit?.getCollisionTreeNode().worldPosition;
  }

  /** Adds the team leader. Call it before other units with collisions are added. */
  addTeamUnit(team: TeamUnit | null | undefined): void {
    if (!team || !this.unitLayer) return;
    this.unitLayer.addUnit(team);
    this._teamUnit = team;
    team.node?.on(UnitNodeEvent.AreaIDChanged, this._loadNewArea, this);
    this._onAddTeamUnit(team);
    this._initCollision();
  }
  removeTeamUnit(): void {
    const team = this._teamUnit;
    if (!team) return;
    const { node } = team;
    team.onReleaseBegin();
    node?.off(UnitNodeEvent.AreaIDChanged, this._loadNewArea, this);
    this.unitLayer?.removeUnit(team);
    team.onReleaseEnd();
    node?.destroy();
    this._teamUnit = this._collisionMgr = services.UnitCollisionManager.instance = null;
    this.isSteered = false;
  }
  protected _onAddTeamUnit(_team: TeamUnit): void {}
  /** Creates the collision manager. Set `isFullTree` on maps where units also fight far from the team. */
  protected _initCollision(isFullTree = false): void {
    if (!this._teamUnit) return;
    this._collisionMgr = new services.UnitCollisionManager(this._teamUnit, { isFullTree });
    this._collisionMgr.isTeamCenter = true;
  }
  protected _loadNewArea(areaID: number): void {
    this._mapManager?.onLoadNewArea(areaID);
  }

  // --- units

  getUnitList(): readonly BaseUnit[] {
    return this.units;
  }
  getHeroUnitList(): readonly HeroUnit[] {
    return this.heroes;
  }
  getLiveHeroList(): HeroUnit[] {
    return this.heroes.filter(hero => !hero.isDeathState());
  }
  getLootList(): BaseUnit[] {
    return [...this.loot];
  }
  getFunctionBuildingPos(type: pb.FUNCTION_BUILDING_TYPE): Readonly<Point> | undefined {
    const isBuilding = (unit: BaseUnit): boolean =>
      isFunctionUnit(unit) && unit.UnitType === pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING && unit.BuildType === type;
    const building = this.units.find(isBuilding);
    return building?.isLoad() ? building.getBlockCenter() : building?.getRealPosition();
  }

  addUnit(unit: BaseUnit): void {
    this.unitLayer?.addUnit(unit);
    if (unit.isBoss()) this.forceLoadUnit(unit);
    if (this.addToList(unit) && unit.isHero()) this.heroes.push(unit);
  }
  removeUnit(unit: BaseUnit): void {
    if (!this.removeFromList(unit)) return;
    const place = unit.isHero() ? this.heroes.indexOf(unit) : -1;
    if (place >= 0) swapOut(this.heroes, place);
    this.unitLayer?.removeUnit(unit);
  }
  /** Creates the unit's node at once instead of when the unit first comes into view. */
  forceLoadUnit(unit: BaseUnit): void {
    this.unitLayer?.loadUnit(unit);
  }
  /** Loads all units in view before the map is shown, so that they don't appear one after another. */
  loadUnitsInView(): void {
    this.TileMap?.updateTileMapCulling();
    for (const unit of [...this.units]) if (unit.tiledUserData?.isTiledNodeShow && !unit.isLoad()) this.forceLoadUnit(unit);
  }
  addBulletUnit(bullet: BaseUnit): void {
    this.unitLayer?.addTopUnit(bullet);
    this.addToList(bullet);
  }
  removeBulletUnit(bullet: BaseUnit): void {
    if (this.removeFromList(bullet)) this.unitLayer?.removeTopUnit(bullet);
  }
  private addToList(unit: BaseUnit): boolean {
    if (unit.nodeListIndex >= 0 || unit.isRelease) return false;
    unit.nodeListIndex = this.units.length;
    this.units.push(unit);
    this._collisionMgr?.push(unit);
    return true;
  }
  private removeFromList(unit: BaseUnit): boolean {
    const place = unit.nodeListIndex;
    if (this.units[place] !== unit) return false;
    this._collisionMgr?.pop(unit);
    const moved = swapOut(this.units, place);
    moved.nodeListIndex = place;
    unit.nodeListIndex = -1;
    return true;
  }

  // --- objects without collisions

  addLootUnit(loot: BaseUnit): void {
    this.loot.add(loot);
    this.unitLayer?.addTopUnit(loot);
  }
  /** Moves landed loot to the floor, so that units are drawn in front of it. */
  moveLootUnitToUnitLayer(loot: BaseUnit): void {
    if (loot.tiledUserData) loot.tiledUserData.isFloor = true;
  }
  removeLootUnit(loot: BaseUnit): void {
    this.loot.delete(loot);
    this.unitLayer?.removeUnit(loot);
  }
  addStaticUnit(unit: StaticUnit): void {
    this.unitLayer?.addStaticUnit(unit);
  }
  removeStaticUnit(unit: StaticUnit): void {
    this.unitLayer?.removeStaticUnit(unit);
  }
  addNode(node: Node, isFloor = false): void {
    this.unitLayer?.addNode(node, isFloor);
  }
  removeNode(node: Node): void {
    this.unitLayer?.removeNode(node);
  }
  addLabelUnit(node: Node): void {
    this.addNode(node);
  }
  removeLabelUnit(node: Node): void {
    this.removeNode(node);
  }

  clearMistArea(mistID: number, withEffect = false): void {
    const tiles = this.tiledMapView.getMistAreaIndexAray(mistID);
    if (!tiles) return;
    const team = this.getTeamUnitPos();
    if (withEffect && team && this.TileMap) {
      const { x: teamX, y: teamY } = this.tilePosFromLocalPos(team);
      const { columns } = this.TileMap.grid;
      for (const index of tiles) {
        const [x, y] = [index % columns, Math.floor(index / columns)];
        if (Math.abs(x - teamX) < MIST_EFFECT_REACH && Math.abs(y - teamY) < MIST_EFFECT_REACH) playMistCleanEffect(this, x, y);
      }
    }
    this.tiledMapView.clearMistAreaData(mistID);
    this.mistLayer?.setUserNodeDirty();
    this.mistShadowLayer?.setUserNodeDirty();
  }

  // --- pause and steering

  isPaused(): boolean {
    return this.paused;
  }
  pause(): void {
    this.setPaused(true);
  }
  resume(): void {
    this.setPaused(false);
  }
  private setPaused(paused: boolean): void {
    if (paused === this.paused) return;
    this.paused = paused;
    this.onJoyStickStop();
    this._teamUnit?.getUnitController()?.setUpdate(!paused);
    for (const unit of this.units) {
      const controller = unit.getUnitController();
      if (controller?.needUpdate) controller.setUpdate(!paused);
    }
    EventManager.Instance.emit(paused ? EventEnum.MAP_PAUSE : EventEnum.MAP_RESUME);
  }

  onJoyStickMove(direction: Readonly<Point>): void {
    if (this.paused || !this._teamUnit) return;
    this._teamUnit.moveWithJoyStick(direction);
    this.hasJustArrived = false;
    if (this.isSteered) return;
    this.isSteered = true;
    for (const hero of this.heroes) hero.startFollowTeam();
  }
  onJoyStickStop(): void {
    if (!this.isSteered) return;
    this.isSteered = false;
    this._teamUnit?.stopWithJoyStick();
    for (const hero of this.heroes) hero.stopFollowTeam();
  }

  // --- teleports

  /** Moves the team's invisible leader, but not the heroes. */
  teleprotTeamUnitToLocalPos(x: number, y: number): void {
    if (!this._teamUnit) return;
    this._teamUnit.isTeleport = true;
    this._teamUnit.teleportToLocalPos(x, y);
  }
  /** Moves the heroes, but not the team's leader. */
  teleprotTeamToLocalPos(heroes: readonly HeroUnit[], x: number, y: number): void {
    for (const [i, hero] of heroes.entries()) hero.teleportToLocalPos(x, y, i > 0);
  }
  startHeroTransitionIn(heroes: readonly HeroUnit[], done?: () => void): void {
    playInTurn(heroes, 'startTransitionInAnimation', () => {
      this.endTeamTeleport();
      done?.();
    });
  }
  startHeroTransitionOut(heroes: readonly HeroUnit[], done?: () => void): void {
    playInTurn(heroes, 'startTransitionOutAnimation', done);
  }
  /** Hides the living heroes without the animation of `startHeroTransitionOut`. */
  startHeroTransitionOutImmediately(): void {
    for (const hero of this.getLiveHeroList()) hero.setTransitionOutState();
  }
  /** Called when the heroes have landed. In a safe place, their healing starts now. */
  endTeamTeleport(): void {
    if (!this._teamUnit) return;
    this._teamUnit.isTeleport = false;
    this._teamUnit.startAreaSkillTimer();
  }
}
nameClass('BaseMapView', BaseMapView);

/** Replaces the entry at index `place` by the last one, and returns that. */
function swapOut<T>(list: T[], place: number): T {
  const last = list[list.length - 1];
  list[place] = last;
  list.pop();
  return last;
}

/** Plays the animation for all heroes, one shortly after another. `done` is called when the last animation ends. */
function playInTurn(heroes: readonly HeroUnit[], play: `startTransition${'In' | 'Out'}Animation`, done?: () => void): void {
  if (!heroes.length) done?.();
  let delay = 0;
  for (const hero of heroes) {
    hero[play](delay, hero === heroes.at(-1) ? done : undefined);
    delay += between(0.1, 0.2);
  }
}
