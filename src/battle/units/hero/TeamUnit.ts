import { UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import type { Node, Point } from '#engine/node';
import { loopCall, stopTimer } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { MainConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import type { BasePlaceData } from '#map/areas/BasePlaceData';
import { GameMapManager } from '#map/GameMapManager';
import { MapPlaceNameMap } from '#map/MapConst';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { currentMap } from '../core/currentMap';
import type { UnitController } from '../view/UnitController';
import { HeroAttribute } from './HeroAttribute';
import { HeroUnit } from './HeroUnit';
import type { TeamController } from './TeamController';

const { BATTLE_ACT_TYPE_CAMP_RESPAWN, BATTLE_ACT_TYPE_CAMP_HEALING } = pb.BATTLE_ACT_TYPE;

/** Seconds between two healings in a safe place. */
const AREA_SKILL_INTERVAL = 0.3;
/** Milliseconds before the name of a place appears after loading or teleporting. */
const FIRST_NAME_DELAY = 3000;
/** Views that prevent names of places from appearing. */
const modeViews = ['ArenaMainView', 'TowerView', 'HavocTemplePlayMainView', 'ThreeKingDomsPlayMainView', 'DragonNestPlayMainView'] as const;

/** The leader's attributes: the HP that each hero regains per healing in a village or a camp. */
export class TeamAttribute extends HeroAttribute {
  private _villageHealing = 0;
  private _campHealing = 0;

  initTeamSkill(): void {
    const row = ConfigModule.getConfigObj('UnitSkillConst');
    this._villageHealing = row?.VillageHealing ?? 0;
    this._campHealing = row?.CampHealing ?? 0;
  }
  getVillageHealing(): number {
    return this._villageHealing;
  }
  getCampHealing(): number {
    return this._campHealing;
  }
}

/** The team's invisible leader, which the player steers. The camera, the collision tree and the heroes follow it. */
export class TeamUnit extends HeroUnit {
  /** True from the start of a teleport until all heroes have landed. Set by the map view. */
  isTeleport = false;
  declare protected _attribute: TeamAttribute;
  declare protected _controller: TeamController;
  private _liveHeroCount = 0;
  private _isSafePlace = false;
  private _curPlaceData: BasePlaceData | null = null;
  private _curPlaceName: string | undefined;
  private _showPlaceNameDelay = FIRST_NAME_DELAY;
  private placeNameTimer: ReturnType<typeof setTimeout> | undefined;
  private placeNameDue = 0;
  private _healing = 0;
  /** Heroes to heal when the timer starts; null if it has started. */
  private _liveHeroList: HeroUnit[] | null = null;
  private _skillIntervalTimer: number | null = null;

  override getUnitController(): TeamController {
    return this._controller;
  }
  override onInit(_AI?: unknown, _Attribute?: unknown, Controller?: typeof UnitController | null): void {
    this._indexID = MainConst.TEAM_UNIT_INDEX;
    super.onInit(null, TeamAttribute, Controller);
    this._attribute.initTeamSkill();
  }
  override onReleaseBegin(): void {
    this.closeAreaSkillTimer();
    clearTimeout(this.placeNameTimer);
    super.onReleaseBegin();
  }
  override isAlive(): boolean {
    return true;
  }
  getCollisionTreeNode(): Node {
    return this._controller.getCollisionTreeNode();
  }

  // --- moving

  /** Moves the leader. `direction` is a unit vector. */
  moveWithJoyStick(direction: Readonly<Point>): void {
    this._controller.moveWithJoyStick(direction);
    services.HeroBubbleManager.onMoveWithJoyStick();
  }
  stopWithJoyStick(): void {
    this._controller.stopWithJoyStick();
  }
  /** Sets the speed of the leader and the camera. The map computes it from the heroes' speeds. */
  override updateMoveSpeed(speed = 0): void {
    this._controller.updateMoveSpeed(speed);
    GameMapManager.Instance.GameMapCamera?.updateMoveSpeed(speed);
  }
  override teleportToLocalPos(x: number, y: number, scatter = false): void {
    this._showPlaceNameDelay = FIRST_NAME_DELAY;
    super.teleportToLocalPos(x, y, scatter);
  }
  updateAreaID(areaID: number): void {
    this._areaID = areaID;
  }

  // --- its heroes

  addLiveHeroCount(): void {
    this._liveHeroCount++;
  }
  subLiveHeroCount(): void {
    this._liveHeroCount = Math.max(0, this._liveHeroCount - 1);
  }
  isTeamDefeat(): boolean {
    return this._liveHeroCount === 0;
  }
  /** Maximum distance in pixels between the leader and resting heroes. */
  getTeamRange(): number {
    return Math.min(200, 100 + 10 * this._liveHeroCount);
  }

  // --- places

  getCurPlaceData(): BasePlaceData | null {
    return this._curPlaceData;
  }
  isSafePlace(): boolean {
    return this._isSafePlace;
  }
  onUnlcokVillage(): void {
    this._controller.onUnlcokVillage();
  }
  onMapPlaceChanged(place: BasePlaceData | null | undefined): void {
    this.closeAreaSkillTimer();
    if (!place) return;
    this._curPlaceData = place;
    this._curPlaceName = MapPlaceNameMap.get(place.MapID)?.get(place.PlaceID);
    if (services.NoviceModule.checkIsNovice()) return;
    if (this.canShowPlaceTip(place)) this.showPlaceName(this._showPlaceNameDelay);
    services.MenuViewManager.getMenuViewCtrlWithPageEnum()?.upDateMenuWithWorldArea(place);
    this.onTriggerAreaSkill(place);
  }
  canShowPlaceTip(place: BasePlaceData): boolean {
    return place.MapType !== pb.MAP_TYPE.MAP_TYPE_GUILD && !modeViews.some(name => GameUIManager.Instance.isViewShowing(ViewForms[name]));
  }
  /** True while the name of a place is visible or about to appear. */
  get isNamingPlace(): boolean {
    return !!this.placeNameTimer || GameUIManager.Instance.isViewShowing(ViewForms.FunctionTipsView);
  }
  /** Shows the name of the current place after `delay` milliseconds. If another call is pending, the earlier time counts. */
  showPlaceName(delay: number): void {
    const due = Date.now() + delay;
    if (!this._curPlaceName || (this.placeNameTimer && this.placeNameDue <= due)) return;
    clearTimeout(this.placeNameTimer);
    this.placeNameDue = due;
    this.placeNameTimer = setTimeout(() => {
      this.placeNameTimer = undefined;
      this._showPlaceNameDelay = 0;
      if (this._curPlaceName) void services.GameViewCtrl.showFunctionTipsView({ tip: this._curPlaceName, duration: 1, place: 'land' });
    }, delay);
  }

  /** In villages and camps, makes the heroes safe, revives the dead and heals the living. */
  onTriggerAreaSkill(place: BasePlaceData): void {
    const heroes = currentMap().getAllHeroUnitList();
    this._isSafePlace = place.isSafePlace();
    for (const hero of heroes) hero.setHeroCollisionMode(this._isSafePlace);
    if (!this._isSafePlace) return;
    const isVillage = place.PlaceType === pb.MAP_PLACE_TYPE.MAP_PLACE_TYPE_VILLAGE;
    this._healing = isVillage ? this._attribute.getVillageHealing() : this._attribute.getCampHealing();
    this._liveHeroList = heroes.filter(hero => !hero.isDeathState());
    for (const hero of heroes) if (hero.isDeathState()) hero.revive(BATTLE_ACT_TYPE_CAMP_RESPAWN);
    if (!this.isTeleport) this.startAreaSkillTimer();
  }
  /** Heals wounded heroes at intervals of game time, which also passes while the map is paused. */
  startAreaSkillTimer(): void {
    let wounded = this._liveHeroList ?? [];
    if (!wounded.length) return;
    this._liveHeroList = null;
    this.closeAreaSkillTimer();
    this._skillIntervalTimer = loopCall(() => {
      wounded = wounded.filter(hero => this.heal(hero));
      if (!wounded.length) this.closeAreaSkillTimer();
    }, AREA_SKILL_INTERVAL);
  }
  closeAreaSkillTimer(): void {
    this._skillIntervalTimer = stopTimer(this._skillIntervalTimer);
  }
  /** Heals a hero. Returns true if the hero was alive and wounded. */
  private heal(hero: HeroUnit): boolean {
    const needsHealing = !hero.isDeathState() && !hero.isFullHp();
    if (needsHealing && this._healing) {
      UnitLabelEffect.Instance.onPlayHealingNumberAnimation(hero, this._healing);
      hero.otaHiVau(this._healing);
      currentMap().onTriggerBattleAction(hero, hero, BATTLE_ACT_TYPE_CAMP_HEALING, null, null, null, this._healing);
    }
    hero.onShowHpProgress();
    return needsHealing;
  }
}
