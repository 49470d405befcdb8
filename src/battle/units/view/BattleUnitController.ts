/*
 * Draws what happens to a fighter: its clips, the warnings of its charges, and the effects of
 * hits, buffs, casts and the aura. Callers say what to show, and `attackEventHandlers` carry the
 * events of the clips back to the unit. Effects come from pools. Hits and the like are started and
 * forgotten, while buffs, the aura and warnings are remembered and must be given back by the
 * matching remove, recycle or stop method. The cast effects of a warning are filed under it in
 * `castEffects`, so that an interrupted charge can cancel them.
 */
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import { AnimGetUnitResIDMap } from '#battle/animation/recordTables';
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { isDuel } from '#battle/display/duels';
import { FIRST_EFFECT_ID } from '#battle/display/effectConfig';
import { UnitBuffEffectAnimation, UnitPreHittingEffect, UnitSkillCastEffect } from '#battle/display/frameEffects';
import { UnitAdditionalEffect } from '#battle/display/UnitAdditionalEffect';
import { UnitPoolManager } from '#battle/display/UnitPoolManager';
import type { UnitSkillAnimation } from '#battle/display/UnitSkillAnimation';
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { UnitBuffEffect } from '#battle/skills/buffs/UnitBuffEffect';
import type { SkillTargetData } from '#battle/skills/data/SkillTargetData';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node, Point } from '#engine/node';
import { Graphics } from '#engine/widgets/graphics';
import { Logger } from '#framework/log/Logger';
import { GameMapManager } from '#map/GameMapManager';
import { LocationConst } from '#ui/lists/LocationConst';
import { currentView } from '../core/currentMap';
import { UNIT_MOVE_NORMAL_SPEED } from '../core/UnitConst';
import { attackEventHandlers } from '../fighting/attackEvents';
import type { BattleUnit } from '../fighting/BattleUnit';
import type { Played } from '../figure/Figure';
import { beginDanger, endDanger } from '../hero/dangers';
import { Beam } from './Beam';
import { groundOf, shapeWarning } from './chargeWarning';
import { SkillAnimationStock } from './SkillAnimationStock';
import { UnitController } from './UnitController';

type IDs = readonly number[] | null | undefined;

/** Opacity of dead units on maps where two teams fight. */
const FALLEN_OPACITY = 100;
/** Id of the buff effect that is shown as a blue tint. */
const FROZEN_EFFECT = 30017;
const BEHEAD_EFFECT = 60001;
/** Seconds between the full warning and the charge's hit. */
const WARNING_LEAD = 0.05;

/** Effects scheduled for the end of each warning. */
const castEffects = new WeakMap<ClipAnimation, readonly UnitAdditionalEffect[]>();

const logger = new Logger('BattleUnitController');
const reported = new Set<string>();
/**
 * Logs each missing thing once, since the same clip may be asked for again with every attack.
 * Returns undefined, so that callers can use it as their result.
 */
function reportMissing(what: string): undefined {
  if (!reported.has(what)) logger.error('there is no', what);
  reported.add(what);
}

/** Takes an effect from its pool, lets `place` position it, and plays it. */
function showEffect(id: number, place: (effect: UnitAdditionalEffect) => void, loopSeconds = 0, delay = 0): UnitAdditionalEffect {
  const effect = UnitAdditionalEffect.getAdditionEffect(id);
  place(effect);
  effect.node.active = true;
  effect.play(loopSeconds, delay);
  return effect;
}

/** Shows a fighter and its effects: warnings, hits, buffs and the aura. */
export class BattleUnitController extends UnitController {
  declare protected readonly _unit: BattleUnit;
  private teamRing: Node | undefined;
  protected beam: Beam | null = null;
  protected _curChargeSkillAnimation: ClipAnimation | null = null;
  private readonly _curChargePos = { x: 0, y: 0 };
  private readonly skillAnimations = new SkillAnimationStock(() => this._unit);
  /** Buff effects by id. Buffs with the same effect share one. */
  private readonly _buffEffectMap = new Map<number, { count: number; effect: UnitAdditionalEffect | null }>();
  private _extraHittingResIDs: IDs;
  private _skillCastEffectAry: UnitSkillCastEffect[] = [];
  private _skillCastEffect: UnitSkillCastEffect | undefined;
  private _blockGraphics: Graphics | undefined;
  private _auraEffect: UnitAdditionalEffect | null = null;
  private _curPreHittingAnimation: UnitPreHittingEffect | null | undefined;

  override onLoad(): void {
    super.onLoad();
    const { _unit: unit } = this;
    this.showTeamRing(isDuel());
    this._skillCastEffectAry = this.node.child('SkillCastEffect')?.getComponentsInChildren(UnitSkillCastEffect) ?? [];
    for (const [event, handler] of Object.entries(attackEventHandlers)) this.figure.clips?.on(event, unit[handler], unit);
    const beam = this.node.child('TransitionSprite');
    const body = this.figure.clips?.node ?? this.node.child('Spine') ?? this._spriteNode;
    if (beam && body && this._spriteConfig) this.beam = new Beam(beam, this._spriteConfig, body, this.tint);
    if (this._animatorNamePrefix && !unit.isTeam() && !this.getNodeConfigList())
      reportMissing(`figure ${this._animatorNamePrefix}${unit.getResID()}`);
  }
  override onLoadFinish(): void {
    // Loading isn't awaited, so the unit can finish first. `isCompleteLoadingSkillAnimation` tells
    // when the pictures are there.
    void this.skillAnimations.load();
    super.onLoadFinish();
    this._preloadAdditionalEffects();
  }
  private _preloadAdditionalEffects(): void {
    const clips = this.getAnimatorConfig();
    const ids = clips ? [...AnimGetUnitResIDMap(this._unit.getResID(), clips).values()].flat() : [];
    if (ids.length) this._unit.scheduleOnce(() => ids.forEach(UnitAdditionalEffect.preloadAdditionEffect), 1);
  }
  override onReleaseBegin(): void {
    this.node.view.grey(false);
    this.stopCurChargeSkillAnimation();
    this.skillAnimations.unload();
    this.recycleAuraEffect();
    this.beam?.stop();
    this._blockGraphics?.clear();
    super.onReleaseBegin();
  }

  /** Developer tool that draws the outline of the unit's feet, which is tested against obstacles. */
  _showBlockRect(): void {
    const box = this._blockNode;
    // The first point isn't part of the rim. The first rim point is repeated at the end to close
    // the line: points p, a, b, c give a, b, c, a.
    const [, ...rim] = this.stepper._blockPoints;
    if (!box) return;
    const outline = [...rim, rim[0]].flatMap(({ x, y }) => [x - box.x, y - box.y]);
    this._blockGraphics = box.getOrAdd(Graphics).clear().line(outline, 0xff0000, 2);
  }

  // --- the figure

  getAnimationConfig(): readonly FrameAnimationConfig[] | undefined {
    return this.tables?.frames?.get(this._unit.getResID());
  }
  protected override get transformIndex(): number {
    return this._unit.Attribute.TransformIndex;
  }
  override getAnimatorName(name: string, index: number): string | undefined {
    const clips = this.getAnimatorConfig();
    const clip = super.getAnimatorName(name, index);
    // Report a missing attack clip. Without its end event, the attack would never end.
    if (name === UnitAnimateName.Attack) return clip && clips?.includes(clip) ? clip : reportMissing(`clip ${clip}`);
    // Clips of a transformed unit have numbers that are higher by 10 for each transformation.
    const staged = this.transformIndex > 0 && super.getAnimatorName(name, index + 10 * this.transformIndex);
    // Clip 1 at transformation 2 becomes 21. If the figure has no such clip, the untransformed one
    // is played.
    return staged && clips?.includes(staged) ? staged : clip;
  }
  onTransformIndexChange(): void {
    this.setHpPosition();
    for (const { effect } of this._buffEffectMap.values()) effect?.updateEffectLocation();
  }
  override onTowardChanged(): void {
    for (const { effect } of this._buffEffectMap.values()) effect?.setEffectToward();
  }

  /** Drops the unit from the sky. After landing, it starts to search for targets. */
  TransitionInAnimation(done?: () => void): void {
    // Without a beam there is no fall, and both steps run at once, before this method returns. The
    // unit starts its search before `done` is called.
    const land = (): void => {
      this.onLanded();
      done?.();
    };
    if (this.beam) this.beam.drop(land);
    else land();
  }
  protected onLanded(): void {
    if (!this._unit.isDeathState()) this._unit.setSearchSurround(true);
  }

  /** Shows or hides the ring at the unit's feet that tells the teams apart. */
  private showTeamRing(isDuel: boolean): void {
    const ring = this.node.child('TeamRing');
    // Outside a duel the field stays undefined, even if the figure has a ring. This also switches
    // off the steps of idling, dying and `fadeFallen` that test it.
    this.teamRing = isDuel ? ring : undefined;
    if (!ring) return;
    ring.active = isDuel;
    // The ring fits feet 45 wide and grows with wider ones, but never shrinks: 90 gives 2, 30
    // gives 1.
    ring.scale = Math.max(1, (this._blockNode?.width ?? 0) / 45);
  }

  onPlayIdleAnimation(): void {
    this.node.view.grey(false);
    if (this.teamRing) this.teamRing.active = true;
    this.playAnimation(UnitAnimateName.Idle, true);
  }
  onPlayMoveAnimation(speedRate: number): void {
    this.playAnimation(UnitAnimateName.Move, true, 1, 0, 0, speedRate);
  }
  onPlayAttackAnimation(index: number, loopDuration: number, speedRate: number): Played {
    return this.playAnimation(UnitAnimateName.Attack, false, index, loopDuration, 0, speedRate);
  }
  onPlayDieAnimation(): void {
    this.node.view.grey(true);
    if (this.teamRing) this.teamRing.active = false;
    this.fadeFallen();
    this.playAnimation(UnitAnimateName.Die);
  }
  /** Fades a dead unit on maps where two teams fight, since it stays there until the end. */
  protected fadeFallen(delay = 0.5): void {
    if (this.teamRing) this.onPlayFadeAnimation(FALLEN_OPACITY, 0.5, delay);
  }

  protected override _initMoveSpeed(): void {
    this.walk._moveSpeed = UNIT_MOVE_NORMAL_SPEED;
  }
  override updateMoveSpeed(speed = 0): void {
    super.updateMoveSpeed(speed);
    // The figure's speed belongs to the clip that is playing, so a change of move speed may only
    // reach it during a move. `updateAtkSpeed` does the same for attacks.
    if (this._unit.isMovingAction()) this.figure.setSpeed(this._unit.Attribute.getMoveAnimationSpeedRate());
  }
  updateAtkSpeed(): void {
    if (this._unit.isAttackAction()) this.figure.setSpeed(this._unit.Attribute.getAtkAnimationSpeedRate());
  }

  // --- pictures of areas

  isCompleteLoadingSkillAnimation(): boolean {
    return this.skillAnimations.isLoaded;
  }
  /** Returns the picture of a damage area. Its node is inactive. */
  getSkillAnimation(resID: number): UnitSkillAnimation | null {
    return this.skillAnimations.take(resID);
  }
  recycleSkillAnimation(animation: UnitSkillAnimation): void {
    this.skillAnimations.recycle(animation);
  }

  // --- charges

  /**
   * Shows a warning on the ground that fills within `duration` seconds, and plays the cast effects at its end. The caller must stop the
   * warning.
   */
  playChargeSkillAnimation(
    resID: number,
    range: SkillTargetData,
    duration: number,
    x: number,
    y: number,
    castEffectIDs?: IDs,
    finished?: (warning: ClipAnimation) => void,
  ): ClipAnimation | null {
    // Callers must be ready for null: an id of 0 has no warning, and the pool may have none
    // either. The cast effects aren't shown then, as they are started further down.
    const warning = resID ? UnitPoolManager.Instance.getChargeAnimation(resID) : null;
    if (!warning) return null;
    const { node } = warning;
    shapeWarning(node, range, this.getToward());
    node.setPosition(x, y);
    node.active = true;
    currentView().addNode(node, true);
    const state = warning.getState(`SkillAnimation_${resID}`);
    // The clip's speed is chosen so that it is full `WARNING_LEAD` before the hit. A clip of 1
    // second for a duration of 2.05 seconds runs at 1 / 2 = 0.5. If the duration isn't longer than
    // the lead, the speed is 1, as the division would give an infinite or negative one.
    if (state) state.speed = duration > WARNING_LEAD && state.length > 0 ? state.length / (duration - WARNING_LEAD) : 1;
    // The effects are started now with the duration as their delay, and remembered so that
    // `stopChargeSkillAnimation` can still cancel them.
    castEffects.set(warning, this.playChargeCastEffect(castEffectIDs, warning, duration));
    // Comes after `addNode`, because the world position depends on the node's parent. Warnings of
    // heroes don't count as dangers.
    if (!this._unit.isHero()) beginDanger(warning, groundOf(range, node.worldPosition));
    warning.play();
    warning.once(ClipAnimationEvent.Finished, () => {
      // Must come before `finished`, which may stop the warning. A stop that still found the
      // effects would recycle them, although the charge has run its course and they are about to
      // play.
      castEffects.delete(warning);
      finished?.(warning);
    });
    return warning;
  }
  /** Stops a warning. Its cast effects are cancelled if the warning hasn't ended yet. */
  stopChargeSkillAnimation(warning: ClipAnimation | null | undefined): void {
    if (!warning) return;
    endDanger(warning);
    for (const effect of castEffects.get(warning) ?? []) effect.recycleEffect();
    castEffects.delete(warning);
    // With a destroyed node there is nothing left to remove or to give back, but the danger and
    // the effects above had to end all the same.
    if (!warning.node.isValid) return;
    // Without this, a later user of the pooled warning could also trigger the old callback.
    warning.off(ClipAnimationEvent.Finished);
    warning.stop();
    GameMapManager.Instance.CurMapView?.removeNode(warning.node);
    UnitPoolManager.Instance.recycleChargeAnimation(warning);
  }
  /** Shows the warning of the current attack, and stops it at its end. */
  playCurChargeSkillAnimation(resID: number, range: SkillTargetData, duration: number, x: number, y: number, castEffectIDs?: IDs): void {
    // Stopping the earlier warning also removes its callback, so that it can't stop the new one
    // through the shared field.
    this.stopCurChargeSkillAnimation();
    Object.assign(this._curChargePos, { x, y });
    const stop = () => this.stopCurChargeSkillAnimation();
    this._curChargeSkillAnimation = this.playChargeSkillAnimation(resID, range, duration, x, y, castEffectIDs, stop);
  }
  stopCurChargeSkillAnimation(): void {
    this.stopChargeSkillAnimation(this._curChargeSkillAnimation);
    this._curChargeSkillAnimation = null;
  }
  playChargeCastEffect(ids: IDs, warning?: ClipAnimation, delay = 0): UnitAdditionalEffect[] {
    const place = warning?.node.position ?? this._curChargePos;
    const shown = (ids ?? [])
      .filter(Boolean)
      .map(id => showEffect(id, effect => effect.initEffect(this._unit, this.target, place), 0, delay));
    // An effect may already be back in its pool when `showEffect` returns. Keeping it would let a
    // later cancellation recycle it under a new user.
    return shown.filter(effect => !effect.IsRecycled);
  }
  playChargeTipEffect(id: number): void {
    if (id) showEffect(id, effect => effect.initEffect(this._unit, null, this.chargeTipPlace()));
  }
  /** Position of the icon that announces a charge. If undefined, the icon appears at its effect's own anchor. */
  protected chargeTipPlace(): Readonly<Point> | undefined {
    return undefined;
  }

  // --- effects

  private get target(): BattleUnit | null {
    const target = this._unit.getUnitAi()?.getCurTargetUnit();
    return target && !target.isRelease ? target : null;
  }
  playAdditionalEffects(ids: IDs, target = this.target): void {
    for (const id of ids ?? []) if (id) showEffect(id, effect => effect.initEffect(this._unit, target));
  }
  playSkillCastEffectAnimator(skill: CommonAtkSkill, ...ids: number[]): void {
    for (const id of ids) if (id) showEffect(id, effect => effect.initSkillEffect(skill, this._unit, this.target));
  }
  playBeheadEffect({ Unit, TargetUnit }: BattleResult): void {
    showEffect(BEHEAD_EFFECT, effect => effect.initEffect(Unit, TargetUnit));
  }

  playSkillCastEffectAnimation(skill: CommonAtkSkill): void {
    const resID = skill.getSkillCastEffectResID();
    if (!resID || !this._skillCastEffectAry.length) return;
    // Takes the component out of the stock, so that a second cast can't start it again meanwhile.
    // `recycleSkillCastEffect` puts it back; with an empty stock the cast shows no effect.
    this._skillCastEffect = this._skillCastEffectAry.pop();
    this._skillCastEffect?.onPlaySkillCastEffectAnimation(this._unit, resID, skill.getCastTimes());
  }
  stopSkillCastEffectAnimation(_skill?: CommonAtkSkill): void {
    this._skillCastEffect?.onStopSkillCastEffectAnimation();
  }
  recycleSkillCastEffect(effect: UnitSkillCastEffect): void {
    this._skillCastEffectAry.push(effect);
    this._skillCastEffect = undefined;
  }

  /** Sets effects that play at each hit on this unit, in addition to the attacker's. */
  setExtraHittingResIDs(ids?: IDs): void {
    this._extraHittingResIDs = ids;
  }
  onPlayHittingEffects(attacker: BattleUnit, skill: CommonAtkSkill | null | undefined): void {
    this.playHittingEffects(attacker, skill?.getHittingEffectResIDs());
    this.playHittingEffects(attacker, this._extraHittingResIDs);
  }
  playHittingEffects(attacker: BattleUnit, ids: IDs): void {
    const area = ids?.length && !this._unit.isRelease && this.getSubNodeConfig('HittingEffect');
    if (!area) return;
    const placeOf = ({ Config }: UnitAdditionalEffect): Point | null => {
      // Null leaves the place to the effect. Only effects in the middle of a unit that they follow
      // are placed within the area.
      if (Config.location !== LocationConst.MIDDLE || !Config.isFollowUnit) return null;
      const scatter = (): number => (Config.isRandomPos ? Math.random() - 0.5 : 0);
      // `area.x` and `area.y` are the centre. With x = 10 and w = 80, a random x lies from -30 to
      // just below 50; without scatter it is 10.
      return { x: area.x + scatter() * area.w, y: area.y + scatter() * area.h };
    };
    for (const id of ids) if (id >= FIRST_EFFECT_ID) showEffect(id, effect => effect.initEffect(attacker, this._unit, placeOf(effect)));
  }

  playBuffEffectAnimator(ids: IDs, loopSeconds = 0): void {
    for (const id of ids ?? []) {
      const shown = this._buffEffectMap.get(id);
      // A second buff with the same effect only raises the count, so its `loopSeconds` has no
      // influence on the effect already shown.
      if (shown) shown.count++;
      else if (id) this._buffEffectMap.set(id, { count: 1, effect: this.showBuff(id, loopSeconds) });
    }
  }
  private showBuff(id: number, loopSeconds: number): UnitAdditionalEffect | null {
    if (id === FROZEN_EFFECT) {
      this.setSubColor(0, 0, 255, 1);
      return null;
    }
    const place = (effect: UnitAdditionalEffect): void => {
      effect.initEffect(null, this._unit);
      // The map holds the effect until its last buff ends, so it mustn't go back to the pool by
      // itself. Otherwise `removeBuffEffectAnimator` would recycle an effect that another unit may
      // already use.
      effect.RecycleOnFinished = false;
    };
    return showEffect(id, place, loopSeconds);
  }
  removeBuffEffectAnimator(ids: IDs): void {
    for (const id of ids ?? []) {
      const shown = this._buffEffectMap.get(id);
      // With two buffs, the first removal leaves 1 and keeps the effect, and the second reaches 0
      // and ends it. Ids that aren't shown are ignored.
      if (!shown || --shown.count > 0) continue;
      this._buffEffectMap.delete(id);
      shown.effect?.recycleEffect();
      if (id === FROZEN_EFFECT) this.resetSubColor();
    }
  }

  /** Shows the unit's aura, scaled to the width of its feet. */
  initAuraEffect(): void {
    const { _unit: unit } = this;
    const id = unit.Attribute.AuraResID;
    // Calling this again with the same aura does nothing. After `recycleAuraEffect` the field is
    // null, so a respawned unit gets its aura anew.
    if (!id || this._auraEffect?.ResID === id || unit.isDeathState()) return;
    this.recycleAuraEffect();
    this._auraEffect = showEffect(id, effect => {
      // The scale is the width of the feet over the width that the effect is drawn for: 100 over
      // 50 gives 2. If the unit has no `BlockNode`, the quotient is 1.
      const drawn = effect.Config.scaleWidth || 50;
      effect.node.setScale((this.getSubNodeConfig('BlockNode')?.w ?? drawn) / drawn);
      effect.initEffect(unit);
      effect.RecycleOnFinished = false;
    });
  }
  recycleAuraEffect(): void {
    this._auraEffect?.recycleEffect();
    // Forgets the effect, so that a second call can't recycle it while another unit uses it.
    this._auraEffect = null;
  }

  onPlayPreHittingEffectAnimation(unit: BattleUnit, skill: CommonAtkSkill): void {
    // The pool may have no node to give. Then nothing is shown, and
    // `onStopPreHittingEffectAnimation` finds nothing to stop.
    this._curPreHittingAnimation = UnitPoolManager.Instance.getPerHittingEffectNode()?.getComponent(UnitPreHittingEffect);
    this._curPreHittingAnimation?.onPlayPreHittingEffectAnimation(unit, skill);
  }
  onStopPreHittingEffectAnimation(): void {
    this._curPreHittingAnimation?.onStopPreHittingEffectAnimation();
  }
  onPlayBuffEffectAnimation(effect: UnitBuffEffect): void {
    UnitPoolManager.Instance.getBuffEffectNode()?.getComponent(UnitBuffEffectAnimation)?.onPlayBuffEffectAnimation(this._unit, effect);
  }
}
