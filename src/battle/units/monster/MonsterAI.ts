import type { Point } from '#engine/node';
import { BattleTestConst } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { MapRunningTime, mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap } from '../core/currentMap';
import { strollPause } from '../core/strolls';
import { UnitAction, UnitState } from '../core/UnitConst';
import { BattleUnitAI } from '../fighting/BattleUnitAI';
import type { HeroUnit } from '../hero/HeroUnit';
import type { MonsterUnit } from './MonsterUnit';

/** Opacity at which a fading corpse is removed. */
export const FADED_OPACITY = 25;
/** Seconds between two searches for a target while the monster is silenced. */
const SILENCED_SEARCH_INTERVAL = 0.2;

/**
 * AI of monsters: they stroll around their start position, attack heroes nearby, return if lured too far, and respawn after their death.
 */
export class MonsterAI extends BattleUnitAI {
  declare protected readonly _unit: MonsterUnit;
  /** Position at which the current fight started, and to which the monster returns. */
  private _findHeroPos: Point | null = null;
  private _strollTimer: ReturnType<typeof setTimeout> | undefined;
  /** Timer for the next search or for removing the corpse. */
  private waitTimer: number | null = null;

  override onRelease(): void {
    super.onRelease();
    this.stopStrolling();
    this.stopWaiting();
  }
  private wait(seconds: number, then: () => void): void {
    this.stopWaiting();
    this.waitTimer = mapDelayCall(then, seconds);
  }
  private stopWaiting(): void {
    this.waitTimer = stopMapTimer(this.waitTimer);
  }
  private readonly restartSearch = (): void => this._unit.setSearchSurround(true);

  // --- at peace

  protected override onStartIdleUnitState(former: UnitState): void {
    this.stopWaiting();
    this._findHeroPos = null;
    super.onStartIdleUnitState(former);
    this.onStroll();
  }
  protected override onCompleteIdleUnitState(): void {
    this.stopStrolling();
  }
  override onScreenChange(inScreen: boolean): void {
    if (!inScreen) this.stopStrolling();
    else if (!this._strollTimer && this._unit.isIdleState()) {
      this.restartSearch();
      this.onStroll();
    }
  }
  /** Strolls every 2 to 10 seconds while the monster is on the screen. */
  protected onStroll(): void {
    const { _unit: unit } = this;
    if (BattleTestConst.MonsterNotStroll || this._strollTimer || unit.DisableMove) return;
    const stroll = (): void => {
      this._strollTimer = undefined;
      if (!unit.Collision?.isInScreen) return;
      if (!GameMapManager.Instance.isMapPaused()) unit.onPlayStrollAnimation();
      this.onStroll();
    };
    this._strollTimer = setTimeout(stroll, strollPause());
  }
  private stopStrolling(): void {
    clearTimeout(this._strollTimer);
    this._strollTimer = undefined;
  }

  protected override onStartResetUnitState(): void {
    if (this._unit.DisableMove) this.becomeIdle();
    else this._unit.moveToStartPos(this.becomeIdle);
  }

  // --- fighting

  protected override onCompleteCombatUnitState(next: UnitState): void {
    const map = currentMap();
    if (next !== UnitState.DEATH && map.isMonsterResetAttrEnable() && !map.getTeamUnit()?.isTeamDefeat()) this._unit.resetUnitAttribute();
    super.onCompleteCombatUnitState(next);
  }

  override onSurrounding(target: BaseUnit | null, distance = 0): void {
    if (BattleTestConst.MonsterNotAttack) return;
    if (!target) this.endFight();
    else if (target.isHero() && !this._unit.isAttackAction()) this.engage(target, distance);
  }
  private engage(hero: HeroUnit, distance: number): void {
    const { _unit: unit } = this;
    if (!unit.isCombatState()) this._startCombatTime = MapRunningTime;
    this._curSkill ??= unit.getLatestAtkSkill();
    if (!this._curSkill) {
      this.awaitSkill();
      return;
    }
    const reaches = this._curSkill.inSkillRange(distance);
    if (unit.DisableMove && !reaches) {
      if (unit.isIdleState()) this.restartSearch();
      else this.becomeIdle();
      return;
    }
    unit.setUnitState(UnitState.COMBAT);
    if (!unit.DisableMove) this._findHeroPos ??= { x: unit.node.x, y: unit.node.y };
    this._curTargetUnit = hero;
    if (reaches) this.startAttackTarget();
    else this.moveToAttackTarget();
  }
  /** Waits until a skill is ready, and restarts the search for a target shortly before. */
  private awaitSkill(): void {
    const seconds = this._unit.Attribute.getSkillEnableTime() / 1000;
    if (!seconds) {
      // A silenced monster must search again, since the same hero isn't reported twice.
      if (this._unit.Attribute.AtkSkillAry.length) this.wait(SILENCED_SEARCH_INTERVAL, this.restartSearch);
      return;
    }
    this._unit.setUnitState(UnitState.COMBAT);
    this._unit.setSearchSurround(seconds <= 0.3);
    if (seconds > 0.3) this.wait(seconds - 0.15, this.restartSearch);
  }
  private endFight(): void {
    const back = this._findHeroPos;
    this._findHeroPos = null;
    if (back) this._unit.moveToPos(back.x, back.y, 0, this.becomeIdle);
    else this.becomeIdle();
  }

  protected moveToAttackTarget(): void {
    const { _unit: unit } = this;
    unit.moveToUnit(this._curTargetUnit, this._curSkill?.getCastRange(), distance => {
      const box = unit.Collision;
      if (distance >= 0 && !this._curTargetUnit?.isDeathState()) this.startAttackTarget();
      else if (distance >= 0 || !box?.currSurround || !box.checkRange) this.restartSearch();
      // There is no path to the hero. Stroll, and try again from there.
      else unit.onPlayStrollAnimation(unit.node.position, this.restartSearch);
    });
  }
  override startAttackTarget(): void {
    const { _unit: unit, _curSkill: skill } = this;
    this.stopWaiting();
    super.startAttackTarget();
    if (skill?.IsChargeSkill()) services.HeroBubbleManager.onMonsterCharge(unit.UnitID, skill.getSkillID());
    if (skill && unit.isBoss()) services.HeroBubbleManager.onMonsterSkill(unit.UnitID, skill.getSkillID());
  }

  // --- death

  protected override onStartDeathUnitState(): void {
    this.stopWaiting();
    this.onRemoveCurSkill();
    super.onStartDeathUnitState();
    this.tryStartRespawnTimer();
  }
  override onCompletePlayAnimation(action: UnitAction): void {
    const { _unit: unit } = this;
    if (action !== UnitAction.DIE || !unit.isDeathState()) {
      super.onCompletePlayAnimation(action);
      return;
    }
    const removeCorpse = (): void => {
      if (unit.isDeathState() && !unit.isRelease) this.onDeathFadeOutComplete();
    };
    this.wait(unit.Attribute.DeathDisappearDelay, () => unit.onPlayFadeAnimation(FADED_OPACITY, 1, 0, removeCorpse));
  }
  protected onDeathFadeOutComplete(): void {
    this._unit.setActive(false);
  }

  /** Starts the timer for the respawn, unless the server controls it. Set `recompute` if the server has changed the record. */
  tryStartRespawnTimer(recompute = false): void {
    const { _unit: unit } = this;
    this.stopRespawnTimer();
    if (!unit.isDeathState() || !unit.isRespawnEnable() || unit.isServerControlled()) return;
    if (recompute) unit.resetDiffRespawnCD();
    this._respawnTimer = mapDelayCall(() => this.respawn(), unit.getRespawnCD());
  }
  private respawn(): void {
    const { _unit: unit } = this;
    unit.resetStartPos();
    unit.setActive(true);
    unit.onPlayFadeAnimation(255, 0.5);
    this.becomeIdle();
    unit.setDefaultSurroundRange();
    unit.onRespawn();
    currentMap().onTriggerBattleAction(unit, unit, pb.BATTLE_ACT_TYPE.BATTLE_ACT_TYPE_MONSTER_RESPAWN);
  }
}
