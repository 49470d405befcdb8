import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import { type Node, NodeEvent, type Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { mapDelayCall, stopMapTimer } from '#map/MapGameTime';
import { addMapCleaner } from '#map/mapCleaners';
import { pb } from '#protocol/pb';
import type { AnimationEx } from '../animation/AnimationEx';
import type { AdditionalEffectConfig } from '../animation/animationTables';
import { PreloadAnimSpriteList } from '../animation/recordSprites';
import { UnitAdditionalEffectType as Kind, UnitAnimationEvent } from '../animation/vocabulary';
import { UnitToward } from '../units/core/UnitConst';
import type { EffectSkill, EffectUnit } from './contracts';
import { anchorOf, effectConfigOf, effectScale, FIRST_EFFECT_ID, facingUnit } from './effectConfig';
import { playSounds } from './playSounds';
import { type SpriteCount, UnitPoolManager } from './UnitPoolManager';

type Maybe<T> = T | null | undefined;

const Range = pb.SKILL_RANGE_TYPE;
const recordOf = (id: number): string => `AdditionalEffect_${id}`;
/** Opacity of effects that cover a team's ring. */
const FAINT_OPACITY = 110;
const emptyConfig: AdditionalEffectConfig = Object.freeze({});

const preloaded = new Set<number>();
const playingCounts = new Map<number, number>();
const activeEffects = new Set<UnitAdditionalEffect>();

/**
 * An effect of a fight, such as a flash, an aura or a mark: a pooled node that plays a record. To use one, get it, call `initEffect`,
 * activate its node and call `play`. It returns to its pool when it ends.
 */
export class UnitAdditionalEffect extends Component {
  spriteCount: SpriteCount = 1;
  animation!: Part<AnimationEx>;
  /** False if the owner recycles the effect. */
  RecycleOnFinished = true;
  private resID = 0;
  private config = emptyConfig;
  private selfUnit: EffectUnit | null = null;
  private targetUnit: EffectUnit | null = null;
  /** The leader's node, which a screen effect follows. */
  private followed: Node | null = null;
  private isOnMap = false;
  /** True if the effect counts towards its `maxPlayingCount`. */
  private isCounted = false;
  private delayTimer: number | null = null;

  static getAdditionEffect(id: number): UnitAdditionalEffect {
    const config = effectConfigOf(id);
    const effect = UnitPoolManager.Instance.getAdditionalEffect(config.spriteCount ?? (id >= 13000 && id < 14000 ? 40 : 1));
    if (!effect) throw new Error(`effect ${id} is asked for before the pools are warm`);
    activeEffects.add(effect);
    effect.prepare(id, config);
    return effect;
  }
  static preloadAdditionEffect(id: Maybe<number>): void {
    if (!id || id < FIRST_EFFECT_ID || preloaded.has(id)) return;
    preloaded.add(id);
    void PreloadAnimSpriteList([recordOf(id)]);
  }
  static recycleAllEffect(): void {
    for (const effect of activeEffects) effect.recycleEffect();
    playingCounts.clear();
  }
  static clearPreloadMap(): void {
    preloaded.clear();
  }
  /** The number of effects in use. */
  static get liveCount(): number {
    return activeEffects.size;
  }

  get ResID(): number {
    return this.resID;
  }
  get Config(): Readonly<AdditionalEffectConfig> {
    return this.config;
  }
  get IsRecycled(): boolean {
    return this.resID === 0;
  }

  /** Places the effect. `position` is relative to the owner if the effect follows one, else to the map. */
  initEffect(selfUnit: Maybe<EffectUnit>, targetUnit?: Maybe<EffectUnit>, position?: Maybe<Readonly<Point>>): void {
    this.selfUnit = selfUnit ?? null;
    this.targetUnit = targetUnit ?? null;
    const { config, node, owner } = this;
    if (config.isScreenEffect) this.putOnScreen();
    else if (!config.isFollowUnit) this.putOnMap(position);
    else if (owner?.node) {
      owner.node.add(node, config.isLowerLayer ? 0 : undefined);
      // At full opacity the effect would look like the ring of the enemy's team.
      const isOnRing = config.isLowerLayer && config.effectType !== Kind.HittingEffect && owner.node.child('TeamRing')?.active;
      if (isOnRing) node.opacity = FAINT_OPACITY;
      if (position) node.setPosition(position.x, position.y);
      else this.moveToAnchor(0, 0);
    } else {
      console.warn('this effect is follow unit, but unit is null. id:', this.resID);
      return;
    }
    this.setEffectToward();
    this.setEffectScale();
  }

  /** Places the effect for a skill. If the skill's range has a direction, the effect is turned the same way; its picture points left. */
  initSkillEffect(skill: EffectSkill, selfUnit: Maybe<EffectUnit>, targetUnit?: Maybe<EffectUnit>): void {
    const range = this.config.ignoreSkillEffect ? null : skill.getSkillEffectAry()[0]?.getSkillTargetData();
    const type = range?.getSkillTargetRangeType();
    const isRotated = type === Range.SKILL_RANGE_TYPE_RECT || type === Range.SKILL_RANGE_TYPE_FANS;
    const isHorizontal = type === Range.SKILL_RANGE_TYPE_RECT_H || type === Range.SKILL_RANGE_TYPE_FANS_H;
    this.initEffect(selfUnit, targetUnit, isRotated || isHorizontal ? range?.getSkillRangePos() : null);
    const { node } = this;
    const direction = range?.getSkillRangeDirection();
    node.angle = isRotated && direction ? (Math.atan2(0 - direction.y, -direction.x) * 180) / Math.PI : 0;
    if (Math.abs(node.angle) > 90) node.scaleY = -Math.abs(node.scaleY);
    if (isHorizontal && direction) node.scaleX = Math.abs(node.scaleX) * (direction.x > 0 ? -1 : 1);
  }

  play(loopSeconds = 0, delaySeconds = 0): void {
    if (this.IsRecycled) return;
    if (!this.takePlayingSlot()) {
      // An effect that isn't played has no end event, which would return it to its pool.
      if (this.RecycleOnFinished) this.recycleEffect();
      return;
    }
    const delay = delaySeconds + this.configuredDelay() - (this.config.advanceSeconds ?? 0);
    this.delayTimer = stopMapTimer(this.delayTimer);
    if (delay > 0) this.delayTimer = mapDelayCall(() => this.startAnimation(loopSeconds), delay);
    else this.startAnimation(loopSeconds);
  }

  recycleEffect(): void {
    if (this.IsRecycled) return;
    activeEffects.delete(this);
    this.followed?.off(NodeEvent.TransformChanged, this.followLeader, this);
    if (this.isValid) {
      this.animation.reset();
      if (this.isOnMap) GameMapManager.Instance.CurMapView?.removeNode(this.node);
      UnitPoolManager.Instance.recycleAdditionalEffect(this);
    }
    if (this.isCounted) playingCounts.set(this.resID, Math.max(0, (playingCounts.get(this.resID) ?? 0) - 1));
    this.delayTimer = stopMapTimer(this.delayTimer);
    this.isCounted = this.isOnMap = false;
    this.followed = this.selfUnit = this.targetUnit = null;
    this.resID = 0;
    this.config = emptyConfig;
  }

  /** Moves the effect to its anchor on the owner, after the owner has transformed. */
  updateEffectLocation(): void {
    if (this.config.isFollowUnit && this.config.location !== undefined) this.moveToAnchor(0, 0);
    else console.warn('The effect is not support update location:', this.resID);
  }
  setEffectToward(): void {
    const unit = facingUnit(this.config.followForward, this.selfUnit, this.targetUnit);
    if (unit) this.node.scaleX = Math.abs(this.node.scaleX) * (unit.getToward() === UnitToward.Left ? 1 : -1);
  }

  /** Recycles an effect whose owner has left the scene. It would pause there and show up on the next unit that uses the owner's node. */
  override onDisable(): void {
    if (activeEffects.has(this) && this.RecycleOnFinished && this.config.isFollowUnit && this.node.active) this.recycleSoon();
  }

  private setEffectScale(): void {
    const factor = effectScale(this.config, this.selfUnit, this.owner);
    this.node.setScale(this.node.scaleX * factor, this.node.scaleY * factor);
  }
  private get owner(): EffectUnit | null {
    return this.config.isTargetEffect ? this.targetUnit : this.selfUnit;
  }

  private prepare(id: number, config: AdditionalEffectConfig): void {
    const { node, animation } = this;
    this.resID = id;
    this.config = config;
    this.RecycleOnFinished = true;
    node.name = recordOf(id);
    node.setPosition(0, 0);
    node.scale = 1;
    node.angle = 0;
    node.opacity = 255;
    animation.resume();
    animation.on(UnitAnimationEvent.PlayAudio, playSounds);
    animation.on(ClipAnimationEvent.Finished, this.onFinished, this);
  }
  private onFinished(): void {
    if (this.RecycleOnFinished) this.recycleEffect();
  }

  private moveToAnchor(x: number, y: number): void {
    const { owner, config } = this;
    const anchor = owner && config.location !== undefined ? anchorOf(owner, config.location) : null;
    this.node.setPosition(x + (anchor?.x ?? 0), y + (anchor?.y ?? 0));
  }
  private putOnMap(position: Maybe<Readonly<Point>>): void {
    const ownerNode = this.owner?.node;
    if (position) this.node.setPosition(position.x, position.y);
    else if (ownerNode) this.moveToAnchor(ownerNode.x, ownerNode.y);
    GameMapManager.Instance.CurMapView?.addNode(this.node, this.config.isLowerLayer);
    this.isOnMap = true;
  }
  private putOnScreen(): void {
    const map = GameMapManager.Instance.CurMapManager;
    map?.GameMapCanvas.add(this.node);
    this.followed = map?.getTeamUnit()?.node ?? null;
    this.followed?.on(NodeEvent.TransformChanged, this.followLeader, this);
    this.followLeader();
  }
  private followLeader(): void {
    if (this.followed) this.node.setPosition(this.followed.x, this.followed.y);
  }

  private takePlayingSlot(): boolean {
    const most = this.config.maxPlayingCount;
    if (!most || this.isCounted) return true;
    const count = playingCounts.get(this.resID) ?? 0;
    this.isCounted = count < most;
    if (this.isCounted) playingCounts.set(this.resID, count + 1);
    return this.isCounted;
  }
  private configuredDelay(): number {
    const { delaySeconds = 0, minDelaySeconds: least, maxDelaySeconds: most } = this.config;
    return delaySeconds === 0 && least !== undefined && most !== undefined ? Utility.rand(least, most) : delaySeconds;
  }
  private startAnimation(loopSeconds: number): void {
    this.delayTimer = null;
    this.animation.play(this.node.name);
    if (loopSeconds > 0) this.animation.setLoopTime(loopSeconds);
  }
  /** Recycles the effect a moment later, since the scene can't change during `onDisable`. */
  private recycleSoon(): void {
    stopMapTimer(this.delayTimer);
    this.delayTimer = mapDelayCall(() => this.recycleEffect());
  }
}

addMapCleaner({
  effects() {
    UnitAdditionalEffect.recycleAllEffect();
    UnitAdditionalEffect.clearPreloadMap();
  },
});
