import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { BattleTestConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { MapRunningTime, mapLoopCall } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { UnitCollision } from '../collision/UnitCollision';
import { UnitCollisionManager } from '../collision/UnitCollisionManager';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap } from '../core/currentMap';
import { UnitAction, UnitState } from '../core/UnitConst';
import { BattleUnitAI } from '../fighting/BattleUnitAI';
import type { MaterialUnit } from '../material/MaterialUnit';
import type { MonsterUnit } from '../monster/MonsterUnit';
import { currentAlarm, isThreatened } from './dangers';
import type { HeroUnit } from './HeroUnit';

/** Milliseconds that a hero must have been idle before striking back. */
const COUNTERATTACK_IDLE = 250;
const RESPAWN_TICK = 0.5;

/** AI of the player's heroes: they fight monsters, gather materials, and return to the team if there is no target. */
export class HeroAI extends BattleUnitAI {
  declare protected readonly _unit: HeroUnit;
  private _curMaterialUnit: MaterialUnit | null = null;
  /** Number of the alarm during which the player last steered the hero; 0 for none. */
  private steeredAlarm = 0;

  override onSurrounding(target: BaseUnit | null, distance = 0): void {
    const { _unit: unit } = this;
    if (BattleTestConst.HeroNotAttack || (target && unit.isAttackAction())) return;
    if (this.isStuckInWall) this.leaveWall();
    else if (target?.isMonster()) this.avoidCharge(target, distance) || this.fight(target, distance);
    else if (target?.isMaterial()) this.gather(target, distance);
    else if (unit.getUnitController().isFollowAPath) return;
    else if (unit.isNearFromTeam()) this.becomeIdle();
    else unit.moveToTeamUnit(this.becomeIdle);
  }

  /** True if the hero stands in a wall and the leader doesn't. Heroes pass through walls where no path leads to the leader. */
  private get isStuckInWall(): boolean {
    return this._unit.getUnitController().stepper.isWalledIn && this._unit.getTeamUnit()?.getUnitController().stepper.isWalledIn === false;
  }
  /** Walks out of the wall, to the leader. The search for targets stays on, so that a target is taken as soon as the hero is out. */
  private leaveWall(): void {
    this._unit.moveToTeamUnit(this.becomeIdle);
    this._unit.setSearchSurround(true);
  }
  override onCompletePlayAnimation(action: UnitAction): void {
    if (action === UnitAction.GATHER) this._unit.setSearchSurround(true);
    else super.onCompletePlayAnimation(action);
  }
  /** Restarts the search for a target after a walk. If there is no way to the current target, it waits until the target changes. */
  private restartSearch(distance: number): void {
    const box = this._unit.Collision;
    if (distance >= 0 || !box?.currSurround || !box.checkRange) this._unit.setSearchSurround(true);
  }

  // --- fighting

  /**
   * Keeps the hero out of an area that a charge will hit, if the player has steered the hero since the warning. Returns false if the hero
   * should attack instead.
   */
  private avoidCharge(monster: MonsterUnit, distance: number): boolean {
    const { _unit: unit } = this;
    const { Collision: box } = unit;
    if (!this.steeredAlarm || this.steeredAlarm !== currentAlarm() || !box) return false;
    const team = unit.getTeamUnit();
    if (isThreatened(box, box)) {
      if (!team || isThreatened(team.node.worldPosition, box)) return false;
      unit.moveToTeamUnit(this.becomeIdle);
    } else {
      if (!this.wouldAttackFromDanger(monster, distance, box)) return false;
      unit.stopMoveToUnit();
      unit.setUnitState(UnitState.IDLE);
    }
    // Keeps the search for targets on.
    unit.setSearchSurround(true);
    return true;
  }
  /** True if the hero would have to attack from a threatened place. */
  private wouldAttackFromDanger({ Collision: foe }: MonsterUnit, distance: number, box: UnitCollision): boolean {
    const skill = this._unit.getLatestAtkSkill();
    if (!foe || !skill || skill.inSkillRange(distance)) return false;
    const share = (distance - skill.getCastRange()) / Math.max(1, Math.hypot(foe.x - box.x, foe.y - box.y));
    return isThreatened({ x: box.x + share * (foe.x - box.x), y: box.y + share * (foe.y - box.y) }, box);
  }

  private fight(monster: MonsterUnit, distance: number): void {
    if (!this._unit.isCombatState()) this._startCombatTime = MapRunningTime;
    this._unit.setUnitState(UnitState.COMBAT);
    this._curTargetUnit = monster;
    this._curSkill = this._unit.getLatestAtkSkill();
    this.onCheckAttackTarget(distance);
  }
  protected onCheckAttackTarget(distance: number): void {
    if (!this._curSkill) this.becomeIdle();
    else if (this._curSkill.inSkillRange(distance)) this.startAttackTarget();
    else this.moveToAttackTarget();
  }
  protected moveToAttackTarget(): void {
    this._unit.moveToUnit(this._curTargetUnit, this._curSkill?.getCastRange(), distance => {
      if (distance >= 0 && this._curSkill && !this._curTargetUnit?.isDeathState()) this.startAttackTarget();
      else this.restartSearch(distance);
    });
  }
  protected override onCompleteDealHurttingDamage(result: BattleResult): void {
    const { _unit: unit } = this;
    const hasRested = unit.isIdleState() && MapRunningTime - this._startIdleTime > COUNTERATTACK_IDLE;
    if (!hasRested || !services.TeamModule.Data.IsCounterattackUnlocked) return;
    UnitCollisionManager.instance?.heroTryCounterattack(
      unit.Collision,
      result.SourceUnit.Collision,
      unit.Attribute.getCounterattackRange(),
    );
  }

  // --- gathering; the search for targets stays on, so that a monster can interrupt it

  private gather(material: MaterialUnit, distance: number): void {
    this._curMaterialUnit = material;
    this._unit.setUnitState(UnitState.WORKING);
    if (distance <= this._unit.getGatherRange()) this.startGatherMaterialTarget(material);
    else this.moveToMaterialTarget(material);
  }
  protected moveToMaterialTarget(material: MaterialUnit): void {
    this._unit.moveToUnit(material, this._unit.getGatherRange(), distance => {
      if (distance >= 0 && !material.isDeathState()) this.startGatherMaterialTarget(material);
      else this.restartSearch(distance);
    });
  }
  protected startGatherMaterialTarget(material: MaterialUnit): void {
    this._unit.stopMoveToUnit();
    this._unit.turnTowardToTarget(material);
    this._unit.onPlayGatherAnimation(material.getGatherAnimType());
  }
  onGatherHittingAnimationEvent(): void {
    if (this._curMaterialUnit) BattleSettlement.Instance.onSettleMaterialUnit(this._unit, this._curMaterialUnit);
  }

  // --- states

  override onUnitStateChange(former: UnitState, state: UnitState): void {
    if (former === UnitState.CONTROLLED) this.steeredAlarm = currentAlarm();
    super.onUnitStateChange(former, state);
  }
  override onOutofActivityRange(): void {
    // The search is off now. If the hero is walking to the team, the arrival restarts it.
    if (!this._unit.getUnitController().isFollowAPath) super.onOutofActivityRange();
  }
  protected override onStartResetUnitState(): void {
    if (!this._unit.moveToTeamUnit(this.becomeIdle)) this.becomeIdle();
  }
  protected override onStartControlledUnitState(): void {
    const { _unit: unit, _curSkill: skill } = this;
    unit.setSearchSurround(false);
    if (!skill) return;
    unit.stopChargeSkillAnimation();
    unit.stopSkillCastEffectAnimation(skill);
    unit.onStopPreHittingEffectAnimation();
    this.onRemoveCurSkill();
  }

  protected override onStartDeathUnitState(): void {
    super.onStartDeathUnitState();
    currentMap().updateTeamMoveSpeed();
    if (this._unit.isRespawnEnable()) this._respawnTimer = mapLoopCall(() => this.onRespawnTick(), RESPAWN_TICK);
  }
  /** Checks whether the hero can respawn. Stops if the whole team is dead. */
  private onRespawnTick(): void {
    const { _unit: unit } = this;
    if (currentMap().getTeamUnit()?.isTeamDefeat()) this.stopRespawnTimer();
    else if (this._dieTime + 1000 * unit.getRespawnCD() <= MapRunningTime) unit.revive(pb.BATTLE_ACT_TYPE.BATTLE_ACT_TYPE_HERO_RESPAWN);
    else unit.getUnitController().updateRespawnProgress();
  }
  protected override onCompleteDeathUnitState(): void {
    super.onCompleteDeathUnitState();
    currentMap().updateTeamMoveSpeed();
  }
}
