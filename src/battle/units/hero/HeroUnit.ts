/*
 * Joins a hero's attributes, AI and controller into one unit and passes calls on to whichever of
 * them does the work. What it adds are the rules that span several of them: a change of speed also
 * reaches the map's team speed, following the leader changes unit state and collision together,
 * and death and respawn keep the leader's count of live heroes right. The leader is handed over
 * through `setTeamUnit`, and the count and the distance check do without one until then.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';
import { currentMap } from '../core/currentMap';
import { UnitState } from '../core/UnitConst';
import { BattleUnit } from '../fighting/BattleUnit';
import type { MoveDone } from '../view/Walk';
import type { HeroAI } from './HeroAI';
import type { HeroAttribute } from './HeroAttribute';
import type { HeroController } from './HeroController';
import type { TeamUnit } from './TeamUnit';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.BATTLE_HERO_RESPAWN]: [];
    [EventEnum.BATTLE_HERO_START_TRANSITION]: [hero: HeroUnit];
  }
}

/** One of the player's heroes. Heroes follow the team leader while the player moves the stick. Otherwise their AI controls them. */
export class HeroUnit extends BattleUnit {
  protected override _category: pb.UNIT_CATEGORY = pb.UNIT_CATEGORY.UNIT_CATEGORY_HERO;
  protected override _isNeedTakeSample = true;
  /**
   * `declare` only narrows the inherited types. A plain field here could be initialised again
   * after the base constructor and lose what that had stored.
   */
  declare protected _ai: HeroAI;
  declare protected _attribute: HeroAttribute;
  declare protected _controller: HeroController;
  private _teamUnit: TeamUnit | null = null;

  override get Attribute(): HeroAttribute {
    return this._attribute;
  }
  override getUnitAi(): HeroAI {
    return this._ai;
  }
  override getUnitController(): HeroController {
    return this._controller;
  }

  override onInit(...companions: Parameters<BattleUnit['onInit']>): void {
    super.onInit(...companions);
    if (!this._ai) return;
    this.onInitCollision();
    this.setHeroCollisionMode(false);
  }
  override initUnitData(hero: HeroData, indexID: number): void {
    this._unitID = hero.UnitID;
    this._indexID = indexID;
    this._attribute.initAttributeData(hero);
    this.setDefaultSurroundRange();
  }
  updateAttributeData(hero: HeroData | null | undefined): void {
    // The old speed has to be read before the attributes change. The team's speed is then
    // recalculated only if this hero's speed really differs.
    const speed = this.getMoveSpeed();
    this._attribute.updateAttributeData(hero);
    if (this.getMoveSpeed() !== speed) this.updateMoveSpeed();
  }
  override updateMoveSpeed(): void {
    super.updateMoveSpeed();
    currentMap().updateTeamMoveSpeed();
  }
  /** Does nothing, so that a hero keeps moving off the screen. */
  override onHide(): void {}
  /** Hides the hero until the next drop from the sky. */
  hide(): void {
    this._controller.hide();
  }

  // --- with the team

  /** Sets the team leader. Call it before the hero loads. */
  setTeamUnit(team: TeamUnit): void {
    this._teamUnit = team;
    // Each call adds one to the count, so a second call for the same hero would count it twice.
    team.addLiveHeroCount();
    this.setHeroCollisionMode(team.isSafePlace());
  }
  getTeamUnit(): TeamUnit | null {
    return this._teamUnit;
  }
  setHeroCollisionMode(safe: boolean): void {
    if (safe) this.Collision?.setSafeHero();
    else this.Collision?.setHero();
  }
  /**
   * A hero without a follow component or a leader counts as near, and so does one that is already
   * following. Otherwise the distance must be below the range: with a range of 200, 199 is near
   * and 200 isn't.
   */
  isNearFromTeam(): boolean {
    const { follow } = this._controller;
    return !follow || !this._teamUnit || follow.isFollowTeam || follow.distanceToTeam() < this._teamUnit.getTeamRange();
  }
  moveToTeamUnit(done?: MoveDone): boolean {
    return this.moveToUnit(this._teamUnit, 0, done);
  }

  startFollowTeam(): void {
    if (!this.isDeathState()) this._controller.follow?.startFollowTeam();
  }
  stopFollowTeam(): void {
    if (!this.isDeathState()) this._controller.follow?.stopFollowTeam();
  }
  onStartFollowTeam(): void {
    this.setUnitState(UnitState.CONTROLLED);
    this.Collision?.setHeroFollow(true);
  }
  onStopFollowTeam(): void {
    // Following can also end because the hero dies, and IDLE must not overwrite the death state
    // then.
    if (!this.isDeathState()) this.setUnitState(UnitState.IDLE);
    this.Collision?.setHeroFollow(false);
  }

  /** Moves the hero to a point, or with `scatter` to a place near it. */
  teleportToLocalPos(x: number, y: number, scatter = false): void {
    // A walk still in progress would otherwise go on from the new position towards its old target.
    this.stopMoveToUnit();
    if (scatter) this._controller.placeNear(x, y);
    else this.setPosition(x, y);
  }
  startTransitionInAnimation(delay = 0, done?: () => void): void {
    this.scheduleOnce(() => this._controller.TransitionInAnimation(done), delay);
  }
  startTransitionOutAnimation(delay = 0, done?: () => void): void {
    // Buffs go and the event is sent at once; only the animation waits for `delay`. Listeners
    // therefore hear of the transition before the hero starts to leave.
    this.removeAllBuff();
    EventManager.Instance.emit(EventEnum.BATTLE_HERO_START_TRANSITION, this);
    this.scheduleOnce(() => this._controller.TransitionOutAnimation(done), delay);
  }
  /** Sets the state that `startTransitionOutAnimation` leads to, without the animation. */
  setTransitionOutState(): void {
    this.stopMoveToUnit();
    this.setSearchSurround(false);
    this.hide();
  }

  // --- gathering

  getGatherRange(): number {
    return this._attribute.getGatherRange();
  }
  getGatherAtk(tool: pb.MATERIAL_GATHER_ANIM_TYPE): number {
    return this._attribute.getGatherAtk(tool);
  }
  onPlayGatherAnimation(tool: pb.MATERIAL_GATHER_ANIM_TYPE): void {
    this._controller.onPlayGatherAnimation(tool);
  }
  onGatherHittingAnimationEvent(): void {
    this._ai.onGatherHittingAnimationEvent();
  }

  // --- death

  override onDeathAction(): void {
    this._controller.stopCollisonMove();
    // Calls the component directly, because this class's own `stopFollowTeam` does nothing for a
    // hero in the death state.
    this._controller.follow?.stopFollowTeam();
    if (this.isRespawnEnable()) this._controller.onShowRespawnProgress();
    this._teamUnit?.subLiveHeroCount();
  }
  override onRespawn(): void {
    // Has to be read before the base class respawns the unit. Only a dead hero is added to the
    // count again: if one of three dies, the count goes from 3 to 2 and back to 3, while a respawn
    // of a living hero leaves it at 3.
    const wasDead = !this.isAlive();
    super.onRespawn();
    this._controller.onHideRespawnProgress();
    this._controller.onMoveToTeamUnitWithRespawn();
    EventManager.Instance.emit(EventEnum.BATTLE_HERO_RESPAWN);
    if (wasDead) this._teamUnit?.addLiveHeroCount();
  }
  /** Revives the hero on the spot. `reason` is written to the battle record. */
  revive(reason: pb.BATTLE_ACT_TYPE): void {
    this.onRespawn();
    this.onPlayFadeAnimation(255);
    this.setUnitState(UnitState.IDLE);
    currentMap().onTriggerBattleAction(this, this, reason);
  }
}
