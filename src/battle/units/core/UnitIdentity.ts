import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import type { BattleUnit } from '../fighting/BattleUnit';
import type { HeroUnit } from '../hero/HeroUnit';
import type { MaterialUnit } from '../material/MaterialUnit';
import type { MonsterUnit } from '../monster/MonsterUnit';
import { UnitAction, UnitState } from './UnitConst';

const { UNIT_CATEGORY: C, MONSTER_UNIT_TYPE: M, FUNCTION_UNIT_TYPE: F } = pb;

/** The part of `BaseUnit` that only identifies a unit: its ids, its kind and its state. */
export abstract class UnitIdentity {
  protected _indexID = 0;
  protected _unitID = 0;
  protected _areaID = 0;
  protected _areaPointID = 0;
  protected _mistyAreaID = 0;
  protected _startFlipX = false;
  protected _startFlipY = false;
  protected _category: pb.UNIT_CATEGORY = C.UNIT_CATEGORY_INIT;
  protected _unitType = 0;
  protected _isRelease = false;
  protected _unitState: UnitState = UnitState.INIT;
  protected _unitAction: UnitAction = UnitAction.INIT;
  protected _isNeedTakeSample = false;

  /** Unique id of the unit while the game runs. A placed unit keeps its id when its area is loaded again. */
  get IndexID(): number {
    return this._indexID;
  }
  /** Id of the unit's row in the tables; 0 for the team leader. */
  get UnitID(): number {
    return this._unitID;
  }
  get AreaID(): number {
    return this._areaID;
  }
  get AreaPointID(): number {
    return this._areaPointID;
  }
  /** Id of the mist in which the unit was placed; 0 for none. */
  get MistyAreaID(): number {
    return this._mistyAreaID;
  }
  get StartFlipX(): boolean {
    return this._startFlipX;
  }
  /** True if the map mirrors the unit horizontally, so that it faces right. */
  get StartFlipY(): boolean {
    return this._startFlipY;
  }
  get Category(): pb.UNIT_CATEGORY {
    return this._category;
  }
  /** Type of the unit within its category. */
  get UnitType(): number {
    return this._unitType;
  }
  get isRelease(): boolean {
    return this._isRelease;
  }
  setMistyAreaID(id: number): void {
    if (id) this._mistyAreaID = id;
  }
  /** True if the unit's battles are recorded for the server's check. */
  isNeedTakeSample(): boolean {
    return this._isNeedTakeSample;
  }

  protected _initWithSaveData(record: BaseUnitSaveData): void {
    this._indexID = record.IndexID;
    this._unitID = record.UnitID;
    this._areaID = record.AreaID;
    this._areaPointID = record.AreaPointID;
    this._startFlipX = record.FlipX;
    this._startFlipY = record.FlipY;
  }

  // --- kind

  isSelf(other: UnitIdentity): boolean {
    return other._indexID === this._indexID;
  }
  /** True for the team's invisible leader. */
  isTeam(): boolean {
    return this._unitID === 0 && this._category === C.UNIT_CATEGORY_HERO;
  }
  /** True for heroes and monsters. False for bullets and damage areas, although they derive from `BattleUnit`. */
  isBattleUnit(): this is BattleUnit {
    return this._category === C.UNIT_CATEGORY_HERO || this._category === C.UNIT_CATEGORY_MONSTER;
  }
  isHero(): this is HeroUnit {
    return this._category === C.UNIT_CATEGORY_HERO;
  }
  isMonster(): this is MonsterUnit {
    return this._category === C.UNIT_CATEGORY_MONSTER;
  }
  isMaterial(): this is MaterialUnit {
    return this._category === C.UNIT_CATEGORY_MATERIAL;
  }
  isStatic(): boolean {
    return this._category === C.UNIT_CATEGORY_STATIC;
  }
  isFunction(): boolean {
    return this._category === C.UNIT_CATEGORY_FUNCTION;
  }
  isChest(): boolean {
    return this.isFunction() && this._unitType === F.FUNCTION_UNIT_TYPE_CHEST;
  }
  /** True for a grave, which shows the countdown to a respawn. */
  isGrave(): boolean {
    return this._category === C.UNIT_CATEGORY_INFORMATION_DISPLAY;
  }
  isBullet(): boolean {
    return this._category === C.UNIT_CATEGORY_BULLET;
  }
  isDamageArea(): boolean {
    return this._category === C.UNIT_CATEGORY_DAMAGE_AREA;
  }
  isTriggerSkillUnit(): boolean {
    return this._category === C.UNIT_CATEGORY_TRIGGER_SKILL;
  }
  isNormalMonster(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_NORMAL);
  }
  isEliteMonster(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_ELITE);
  }
  isBoss(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_BOSS);
  }
  /** True for a boss or an elite monster. */
  isChief(): boolean {
    return this.isBoss() || this.isEliteMonster();
  }
  isEnemyHero(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_HERO);
  }
  isNormalSummonMonster(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_NORMAL_SUMMON);
  }
  isEnemyHeroPhantasm(): boolean {
    return this.isMonsterOf(M.MONSTER_UNIT_TYPE_HERO_PHANTASM);
  }
  isSummonMonster(): boolean {
    return this.isNormalSummonMonster() || this.isEnemyHeroPhantasm();
  }
  private isMonsterOf(type: pb.MONSTER_UNIT_TYPE): boolean {
    return this._category === C.UNIT_CATEGORY_MONSTER && this._unitType === type;
  }

  // --- state

  getUnitState(): UnitState {
    return this._unitState;
  }
  /** True if the unit is dead or has been released. */
  isDeathState(): boolean {
    return this._unitState === UnitState.DEATH || this._isRelease;
  }
  isIdleState(): boolean {
    return this._unitState === UnitState.IDLE;
  }
  isCombatState(): boolean {
    return this._unitState === UnitState.COMBAT;
  }
  isWorkingState(): boolean {
    return this._unitState === UnitState.WORKING;
  }
  isResetState(): boolean {
    return this._unitState === UnitState.RESET;
  }
  isControlledState(): boolean {
    return this._unitState === UnitState.CONTROLLED;
  }
  isSystemState(): boolean {
    return this._unitState === UnitState.SYSTEM;
  }

  // --- action

  getUnitAction(): UnitAction {
    return this._unitAction;
  }
  setUnitAction(action: UnitAction): void {
    this._unitAction = action;
  }
  isIdleAction(): boolean {
    return this._unitAction === UnitAction.IDLE;
  }
  isStrollAction(): boolean {
    return this._unitAction === UnitAction.STROLL;
  }
  isMovingAction(): boolean {
    return this._unitAction === UnitAction.MOVING;
  }
  isAttackAction(): boolean {
    return this._unitAction === UnitAction.ATTACK;
  }
  isGatherAction(): boolean {
    return this._unitAction === UnitAction.GATHER;
  }
  isStopAction(): boolean {
    return this._unitAction === UnitAction.STOP;
  }
  isDieAction(): boolean {
    return this._unitAction === UnitAction.DIE;
  }
}
