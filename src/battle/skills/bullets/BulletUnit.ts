/*
 * Runs a bullet from its creation to the return of its node to the pool. `initBulletUnitData` has
 * to come first, because the later steps read the creator, target and attributes.
 * `onBulletAddToMap` waits for an appear effect if there is one, `onBulletAppear` waits for the
 * move delay, and then the controller starts the flight. The controller either opens the attack
 * with `startAtk`, after which contacts lead to `tryHit`, or calls `tryHit` itself. Endings pass
 * through `onReleaseBegin`, which stops the timer and the flight.
 */
import {
  BulletAppearAudioConfig,
  BulletAppearEffectConfig,
  BulletChainSkillConfig,
  BulletDestroyEffectConfig,
  BulletHittingAudioConfig,
  BulletHittingCastEffectConfig,
} from '#battle/animation/animationTables';
import { UnitAnimationEvent } from '#battle/animation/vocabulary';
import { UnitAdditionalEffect } from '#battle/display/UnitAdditionalEffect';
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import type { UnitCollision } from '#battle/units/collision/UnitCollision';
import { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { AudioManager } from '#framework/audio/AudioManager';
import { GameMapManager } from '#map/GameMapManager';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import type { CreatureInfo } from '../data/SkillPositionData';
import { BattleSettlement } from '../settlement/BattleSettlement';
import type { BulletAttribute } from './BulletAttribute';
import type { BulletController } from './BulletController';

/** Carries an attack skill from its creator to the units that it touches. Each unit is hit once. The controller defines the flight. */
export class BulletUnit extends BattleUnit {
  declare protected _attribute: BulletAttribute;
  declare protected _controller: BulletController;
  protected override _category = pb.UNIT_CATEGORY.UNIT_CATEGORY_BULLET;
  CreatureInfo!: CreatureInfo;
  private creator!: BattleUnit;
  private target!: BattleUnit;
  private creatorSkillID = 0;
  private attacking = false;
  /** Index ids of the units that the bullet has hit. */
  private readonly hitUnits: number[] = [];
  /**
   * Serves two waits in turn: first for the appear effect, then for the move delay. Only one of
   * them is pending at a time.
   */
  private delayTimer: number | null = null;

  initBulletUnitData(creator: BattleUnit, target: BattleUnit, row: pb.BulletAttributeRow, info: CreatureInfo, indexID: number): void {
    this._unitID = row.UnitID;
    this._unitType = row.UnitType;
    this._indexID = indexID;
    this.CreatureInfo = info;
    this.creator = creator;
    this.target = target;
    // Stored now, so that a later change of the creator's current skill doesn't affect this
    // bullet. 0 means that no skill was current.
    this.creatorSkillID = creator.getCurSkill()?.getSkillID() ?? 0;
    const collision = this.onInitCollision();
    // The side is found through `getSourceUnit`, so the creator must already be set.
    if (this.isHeroBullet()) collision.setHeroBullet();
    else if (this.isMonsterBullet()) collision.setMonsterBullet();
    this._attribute.initBulletAttributeData(creator, row);
    this._controller.initNodePosition(creator);
  }

  override get Attribute(): BulletAttribute {
    return this._attribute;
  }
  override getCreatorUnit(): BattleUnit {
    return this.creator;
  }
  /**
   * Asks the creator in turn, so a bullet created by another bullet is attributed to the unit
   * behind both.
   */
  override getSourceUnit(): BattleUnit {
    return this.creator.getSourceUnit();
  }
  getCreatorSkillID(): number {
    return this.creatorSkillID;
  }
  getTargetUnit(): BattleUnit {
    return this.target;
  }
  isHeroBullet(): boolean {
    return this.getSourceUnit().isHero();
  }
  isMonsterBullet(): boolean {
    return this.getSourceUnit().isMonster();
  }
  getMovingSpeed(): number {
    return this._attribute.getMspd();
  }
  /**
   * Constant, so it doesn't tell whether the bullet has ended. The checks in this class use
   * `isRelease`.
   */
  override isAlive(): boolean {
    return true;
  }

  // --- appearing

  onBulletAddToMap(): void {
    if (!this.stillHasTarget()) return;
    const [first] = this.playEffects(BulletAppearEffectConfig.get(this.getResID()));
    if (!first) {
      this.onBulletAppear();
      return;
    }
    this.node.active = false;
    // Removes the bullet if its effect is recycled before the event.
    this.delayTimer = mapDelayCall(() => this.vanish(), this._attribute.getLifeDuration() / 1000);
    // Only the first effect's event lets the bullet appear. Further effects are just played.
    first.animation.once(UnitAnimationEvent.BulletAppear, () => this.onBulletAppear());
  }

  onBulletAppear(): void {
    if (!this.stillHasTarget()) return;
    this.node.active = true;
    playSound(BulletAppearAudioConfig.get(this.getResID()));
    const delay = this._attribute.getMoveDelay();
    // Stops the removal timer that was set while waiting for the effect. Left running, it would
    // remove the bullet in mid-flight.
    this.delayTimer = stopMapTimer(this.delayTimer);
    if (delay > 0) this.delayTimer = mapDelayCall(() => this.startMoving(), delay);
    else this.startMoving();
  }

  private startMoving(): void {
    if (this.stillHasTarget()) this._controller.startMovingAction(this.target);
  }

  /** Returns false if the target has been released. The bullet is then removed. */
  private stillHasTarget(): boolean {
    if (this.target.isRelease) this.vanish();
    // Also false if the bullet itself was released during a wait, so a late event or timer doesn't
    // start it.
    return !this.isRelease;
  }

  // --- hitting

  startAtk(): void {
    // A parabolic flight calls this in each of its last steps. The flag lets `pin` run for the
    // first call only.
    if (!this.attacking) this.Collision?.pin();
    this.attacking = true;
  }

  /** Hits the first unit in contact that can be hit. Other units follow in later updates. */
  override onUnitCollision(contacts: readonly UnitCollision[], count: number): void {
    if (!this.attacking) return;
    // A unit that was hit before makes `tryHit` return false, and the loop goes on. With A and B
    // both in contact, this call hits A and the next one skips A and hits B, unless the first hit
    // ended the bullet.
    for (let i = 0; i < count; i++) {
      const { unit, canBeSurround } = contacts[i];
      if (canBeSurround && unit instanceof BattleUnit && this.tryHit(unit)) return;
    }
  }

  /** Hits a unit. Returns false if the bullet has hit it before. */
  tryHit(unit: BattleUnit): boolean {
    if (this.isRelease || this.hitUnits.includes(unit.IndexID)) return false;
    // `push` returns the new length, so the first unit gets index 0 and the second 1. The unit is
    // recorded before the effects are cast, so that it can't be hit again meanwhile.
    const hittingIndex = this.hitUnits.push(unit.IndexID) - 1;
    const skill = this._attribute.getAtkSkill();
    let firstTarget: BattleUnit | undefined;
    if (skill) {
      for (const effect of skill.getSkillEffectAry()) {
        const targets = BattleSettlement.Instance.castEffect(this, unit, skill, effect);
        // Keeps the first target of the earliest effect that has one. The hit effects are shown on
        // it.
        firstTarget ??= targets?.[0];
      }
    }
    this.showHit(firstTarget);
    // Report the hit first: `onCompleteCollision` may release the bullet, and a released unit can't cast its chain skill.
    if (skill && BulletChainSkillConfig.has(this.getResID())) this.getSourceUnit().onBulletHitting(this, unit, hittingIndex);
    this.onCompleteCollision();
    return true;
  }

  /**
   * The sound plays even if no effect found a target; the visual effects need one.
   */
  private showHit(target: BattleUnit | undefined): void {
    playSound(BulletHittingAudioConfig.get(this.getResID()));
    const resIDs = BulletHittingCastEffectConfig.get(this.getResID());
    if (target && resIDs) for (const resID of resIDs) show(UnitAdditionalEffect.getAdditionEffect(resID), target);
  }

  /** Called after each hit. Bullets that end with a hit override it. */
  protected onCompleteCollision(): void {}

  // --- ending

  onDestroyBullet(): void {
    // A hit, the end of the flight and the life timer can each call this, so a repeated call does
    // nothing. Unlike `vanish`, it shows the destroy effects, which need the node's position
    // before the node is recycled.
    if (this.isRelease) return;
    for (const resID of BulletDestroyEffectConfig.get(this.getResID()) ?? []) {
      const effect = UnitAdditionalEffect.getAdditionEffect(resID);
      // The bullet is released right after the loop, so an effect that follows it would have
      // nothing to follow.
      if (!effect.Config.isFollowUnit) show(effect, this, this.node);
      else {
        console.error('Bullet destroy effect cannot follow unit.');
        effect.recycleEffect();
      }
    }
    this.vanish();
  }

  private vanish(): void {
    if (this.isRelease) return;
    // Has to precede the recycling, because it stops the flight and resets the node through the
    // controller.
    this.onReleaseBegin();
    GameMapManager.Instance.CurMapManager?.removeBulletUnit(this);
    UnitPoolManager.Instance.recycleBulletNode(this.node);
    this.onReleaseEnd();
  }

  /** Also called when the map is left during the flight. */
  override onReleaseBegin(): void {
    this.delayTimer = stopMapTimer(this.delayTimer);
    this._controller.onDestroyBullet();
    this._attribute.getAtkSkill()?.resetData();
    super.onReleaseBegin();
  }

  /**
   * Entries of 0 are dropped: [0, 7] plays only effect 7, which is then the first one returned.
   */
  private playEffects(resIDs: readonly number[] = []): UnitAdditionalEffect[] {
    return resIDs.filter(Boolean).map(resID => show(UnitAdditionalEffect.getAdditionEffect(resID), this, this.node));
  }
}

function playSound(path: string | undefined): void {
  if (path) AudioManager.Instance.playSoundWithPath(path);
}

function show(effect: UnitAdditionalEffect, unit: BattleUnit, position?: { x: number; y: number }): UnitAdditionalEffect {
  effect.initEffect(unit, unit, position);
  effect.node.active = true;
  effect.play();
  return effect;
}
