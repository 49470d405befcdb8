import type { Point } from '#engine/node';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { BaseUnitManager } from '../areas/BaseUnitManager';
import type { BaseUnit, HeroData, HeroUnit, TeamUnit } from '../contracts';
import type { RespawnInfo } from '../sync/BaseSyncBattleBatchData';
import { UNIT_MOVE_NORMAL_SPEED, UnitState } from '../unitWords';
import { MapRules } from './MapRules';

/** Third part of the map manager: adds and releases the team and all other units. */
export abstract class MapUnits extends MapRules {
  protected readonly _unitManager = new BaseUnitManager();

  get UnitManager(): BaseUnitManager {
    return this._unitManager;
  }

  // --- the team

  getTeamUnit(): TeamUnit | null {
    return this._mapView?.getTeamUnit() ?? null;
  }
  getTeamUnitPos(): Readonly<Point> | undefined {
    return this._mapView?.getTeamUnitPos();
  }
  getHeroUnit(unitID: number): HeroUnit | undefined {
    return this._unitManager.getHeroUnit(unitID);
  }
  getAllHeroUnitList(): HeroUnit[] {
    return this._unitManager.getAllHeroUnitList();
  }
  getHeroUnitMap(): ReadonlyMap<number, HeroUnit> {
    return this._unitManager.getHeroUnitMap();
  }
  isTeamDefeated(): boolean {
    return this.getTeamUnit()?.isTeamDefeat() ?? false;
  }

  /** Adds the team to the map and moves the camera to it. The units start at `getStartPos()`. */
  async onInitTeam(heroes: readonly HeroData[]): Promise<void> {
    const team = await services.UnitFactory.createTeamUnit();
    this._mapView?.addTeamUnit(team);
    const { x, y } = team.getRealPosition();
    this.GameMapCamera.moveToPos(x, y + this.cameraRise);
    this._unitManager.onInitHeroUnitList(heroes);
    for (const hero of this.getAllHeroUnitList()) this.addHero(hero, team);
    this.updateTeamMoveSpeed();
  }
  private addHero(hero: HeroUnit, team: TeamUnit): void {
    hero.setTeamUnit(team);
    this._mapView?.addUnit(hero);
  }
  onHeroUnitEnterTeam(data: HeroData): void {
    const team = this.getTeamUnit();
    const hero = team && this._unitManager.onInitHeroUnit(data);
    if (!hero) return;
    this.addHero(hero, team);
    const { x, y } = team.getRealPosition();
    hero.teleportToLocalPos(x, y, true);
    this.onTeamChanged();
  }
  onHeroUnitOffTeam({ UnitID }: HeroData): void {
    const hero = this._unitManager.releaseHeroUnit(UnitID);
    if (!hero) return;
    if (!hero.isDeathState()) this.getTeamUnit()?.subLiveHeroCount();
    this.releaseUnit(hero);
    this.onTeamChanged();
  }
  onUpdateAllHeroUnitAttribute(heroes: readonly HeroData[]): void {
    for (const data of heroes) this.getHeroUnit(data.UnitID)?.updateAttributeData(data);
    this.onTeamChanged();
  }
  protected onTeamChanged(): void {
    this.updateTeamMoveSpeed();
    this._syncManager.onHeroSrvAttrChange();
  }

  /** Sets the team's speed to the average of its living heroes, so that no hero falls far behind. */
  updateTeamMoveSpeed(): void {
    const living = this.getAllHeroUnitList().filter(hero => !hero.isDeathState());
    const sum = living.reduce((speeds, hero) => speeds + hero.getMoveSpeed(), 0);
    this.getTeamUnit()?.updateMoveSpeed(living.length ? sum / living.length : UNIT_MOVE_NORMAL_SPEED);
  }
  onHeroRespawn(): void {
    this.updateTeamMoveSpeed();
  }
  /** Revives the team after a defeat. `info` is the revival that the server has granted. */
  onRespawnTeamUnit(info?: RespawnInfo | null): void {
    for (const hero of this.getAllHeroUnitList()) {
      hero.onRespawn();
      hero.onPlayFadeAnimation(255);
      hero.stopMoveToUnit();
      hero.setUnitState(UnitState.IDLE);
      hero.onPlayIdleAnimation();
    }
    this.updateTeamMoveSpeed();
    this.onTriggerBattleAction(null, null, pb.BATTLE_ACT_TYPE.BATTLE_ACT_TYPE_TEAM_RESPAWN, null, null, info);
    this._mapView?.resume();
  }

  // --- the others

  getAreaUnitAry(areaID: number, category: pb.UNIT_CATEGORY): readonly BaseUnit[] | undefined {
    return this._unitManager.getAreaUnitAry(areaID, category);
  }
  getAreaAryUnitAry(areaIDs: readonly number[], category: pb.UNIT_CATEGORY): BaseUnit[] {
    return this._unitManager.getAreaAryUnitAry(areaIDs, category);
  }
  /** Adds a unit that is created during play, such as a summon or a damage area. */
  addSpecialUnit(unit: BaseUnit): void {
    this._mapView?.addUnit(unit);
  }
  addBulletUnit(bullet: BaseUnit): void {
    this._mapView?.addBulletUnit(bullet);
  }
  removeBulletUnit(bullet: BaseUnit): void {
    this._mapView?.removeBulletUnit(bullet);
  }
  addLootUnit(loot: BaseUnit): void {
    this._mapView?.addLootUnit(loot);
  }
  moveLootUnitToUnitLayer(loot: BaseUnit): void {
    this._mapView?.moveLootUnitToUnitLayer(loot);
  }
  removeLootUnit(loot: BaseUnit): void {
    this._mapView?.removeLootUnit(loot);
  }

  /** Releases a unit of any kind. Its save record remains in its area. */
  releaseUnit(unit: BaseUnit): void {
    if (unit.isRelease) return;
    unit.onReleaseBegin();
    if (unit.Category === pb.UNIT_CATEGORY.UNIT_CATEGORY_LOOT) this.removeLootUnit(unit);
    else this._mapView?.removeUnit(unit);
    this._unitManager.releaseUnit(unit);
    if (unit.node) services.UnitPoolManager.recycleUnitNode(unit);
    unit.onReleaseEnd();
  }
  /** Same as `releaseUnit`. A monster returns with its area, unless `onRemoveUnitSaveDataInArea` drops its save record. */
  removeUnitAtAll(unit: BaseUnit): void {
    this.releaseUnit(unit);
  }
  /** Removes a monster's save record, so that it isn't created again with its area. Other units keep theirs. */
  onRemoveUnitSaveDataInArea(areaID: number, { Category, IndexID }: BaseUnit): void {
    this._areaManager.onRemoveUnitSaveDataInArea(areaID, Category, IndexID);
  }

  /** Releases the heroes, then all other units on the view, and the leader last. */
  protected releaseAllUnits(): void {
    for (const hero of this.getAllHeroUnitList()) {
      this.releaseUnit(hero);
      this._unitManager.releaseHeroUnit(hero.UnitID);
    }
    const view = this._mapView;
    if (!view) return;
    for (const unit of [...view.getLootList(), ...view.getUnitList()].reverse()) this.releaseUnit(unit);
    view.removeTeamUnit();
  }
}
