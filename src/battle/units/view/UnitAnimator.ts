/*
 * Shows one unit's figure in one of three ways: as a skeleton, with recorded clips, or as a
 * flip-book. `onLoad` picks the way from the node's children and the unit's tables, `onLoadRes`
 * then fetches what that way needs, and `playAnimation` hands a named animation to the player that
 * exists. Key frames, finished animations and skeleton events travel back to the unit. The order
 * matters, since loading and playing branch on the fields that `onLoad` fills. On release the
 * players are stopped before the base class cleans the node.
 */
import { AnimationEx } from '#battle/animation/AnimationEx';
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import { faceToward } from '#battle/animation/faceToward';
import { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitResManager } from '#battle/animation/UnitResManager';
import { twoDigits, UnitAnimateName, UnitAnimationEvent, UnitAnimationType } from '#battle/animation/vocabulary';
import { UnitSkillCastEffect } from '#battle/display/frameEffects';
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { GameMapManager } from '#map/core/GameMapManager';
import { pb } from '#protocol/pb';
import { currentMap } from '../core/currentMap';
import { UnitAction, UnitToward } from '../core/UnitConst';
import { UnitBody } from './UnitBody';

const actions: Readonly<Record<string, UnitAction | undefined>> = {
  [UnitAnimateName.Idle]: UnitAction.IDLE,
  [UnitAnimateName.Move]: UnitAction.MOVING,
  [UnitAnimateName.Attack]: UnitAction.ATTACK,
  [UnitAnimateName.Gather]: UnitAction.GATHER,
  [UnitAnimateName.Die]: UnitAction.DIE,
};

/** Nothing when nothing was played; the entry of a flip-book. */
export type Played = true | FrameAnimationConfig | undefined;

/** The second layer of `UnitController`: plays named animations on a skeleton, from records or as a flip-book, and turns the figure. */
export abstract class UnitAnimator extends UnitBody {
  /**
   * Chosen in `onLoad`. It stays `None` for a unit without a skeleton, clips or a usable sprite,
   * which then plays nothing.
   */
  protected _animationType: UnitAnimationType = UnitAnimationType.None;
  protected _animFrameLoaded = false;
  protected _unitToward: UnitToward = UnitToward.Left;
  protected _animationNode: Node | undefined;
  protected _bulletNode: Node | undefined;
  protected _animation: AnimationEx | null = null;
  protected _frameAnimation: UnitFrameAnimation | null = null;
  /**
   * Null until `_loadUnitSpine` has attached the skeleton, although `isSpine` is already true
   * after `onLoad`.
   */
  protected _spine: SkeletonPlayer | null = null;
  private _spineNode: Node | undefined;
  /**
   * Effects that are free to play. One is taken out to be shown and comes back through
   * `recycleSkillCastEffect`.
   */
  private _skillCastEffectAry: UnitSkillCastEffect[] = [];
  private _skillCastEffect: UnitSkillCastEffect | undefined;

  get animation(): AnimationEx | UnitFrameAnimation | null {
    return this._animation ?? this._frameAnimation;
  }
  get spine(): SkeletonPlayer | null {
    return this._spine;
  }
  get animFrameLoaded(): boolean {
    return this._animFrameLoaded;
  }
  isSpine(): boolean {
    return this._animationType === UnitAnimationType.Spine;
  }
  isAnimator(): boolean {
    return this._animationType === UnitAnimationType.Animator;
  }
  isFrameAnimation(): boolean {
    return this._animationType === UnitAnimationType.FrameAnimation;
  }
  /** Where its bullets start. */
  getBulletNode(): Node | undefined {
    return this._bulletNode;
  }
  /** No controller has one, so nothing is shown before a hit. */
  getHittingEffectParentNode(): Node | undefined {
    return undefined;
  }

  /** The names of its clips. Without any it is a flip-book. */
  getAnimatorConfig(): readonly string[] | undefined {
    return this.tables?.clips.get(this._unit.getResID());
  }
  getAnimatorResPath(): string | undefined {
    const folder = this.tables?.folder;
    return folder && `${folder}${this._unit.getResID()}/`;
  }
  /**
   * Kind `K`, resource ID 12 and name `N` give `K12_N_`, followed by the index as `twoDigits`
   * writes it. Without a kind there is no clip name, and `playAnimation` then plays no clip.
   */
  getAnimatorName(name: string, index: number): string | undefined {
    return this._animatorNamePrefix && `${this._animatorNamePrefix}${this._unit.getResID()}_${this.getSpineAnimationName(name, index)}`;
  }
  getSpineAnimationName(name: string, index: number): string {
    return `${name}_${twoDigits(index)}`;
  }

  // --- life

  override onLoad(): void {
    // The base class must run first: it lays out the children and finds `_spriteNode`, which is
    // read right afterwards.
    super.onLoad();
    const { node, _unit: unit, _spriteNode: spriteNode } = this;
    this._spineNode = node.child('Spine');
    this._animationNode = node.child('Animation');
    const clips = (this.getAnimatorConfig() && this._animationNode?.getComponent(AnimationEx)) ?? null;

    // A skeleton takes precedence over clips, and clips over a flip-book. Damage areas and
    // trigger-skill units never become flip-books, even if they have a sprite.
    if (this._spineNode) {
      this._animationType = UnitAnimationType.Spine;
      this._bulletNode = node.child('BulletNode');
    } else if (clips) this.useClips(clips);
    else if (spriteNode && !unit.isDamageArea() && !unit.isTriggerSkillUnit()) this.useFrames(spriteNode);
    // Clips and flip-book have separate nodes, so the one not in use is hidden. With a skeleton
    // both are hidden.
    if (this._animationNode) this._animationNode.active = this.isAnimator();
    if (spriteNode) spriteNode.active = this.isFrameAnimation();
    this._skillCastEffectAry = node.child('SkillCastEffect')?.getComponentsInChildren(UnitSkillCastEffect) ?? [];
  }
  private useClips(clips: AnimationEx): void {
    const { _unit: unit } = this;
    this._animationType = UnitAnimationType.Animator;
    this._animation = clips;
    // Flashes, tints and freezes act on this sprite. It lies under the clips' own node, unlike the
    // unit's `Sprite` child.
    this.tint.sprite = clips.node.child('Sprite')?.getComponent(Sprite) ?? null;
    this._bulletNode = clips.node.child('BulletNode');
    clips.resume();
    clips.on(ClipAnimationEvent.Finished, unit.onCompletePlayAnimation, unit);
    clips.on(UnitAnimationEvent.PlayAudio, unit.onPlaySoundAnimationEvent, unit);
  }
  private useFrames(spriteNode: Node): void {
    this._animationType = UnitAnimationType.FrameAnimation;
    this.tint.sprite = spriteNode.getComponent(Sprite);
    const frames = (this._frameAnimation = new UnitFrameAnimation());
    frames.onInit(spriteNode);
    frames.setKeyFrameCallBack((name, index, frame, config) => this._onAnimationKeyFrame(name, index, frame, config));
    frames.setFinishCallBack((name, index) => this._onAnimationFinsh(name, index));
  }

  /**
   * Must follow `onLoad`, which decides the branch taken here. For clips the flag holds what
   * `preload` returns; otherwise it is set once the wait is over.
   */
  async onLoadRes(): Promise<void> {
    if (this._animation) {
      // On the world map the first steps needn't wait for the pictures of every blow.
      const defer = this._unit.isHero() && GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD);
      this._animFrameLoaded = await this._animation.preload(this.getAnimatorConfig() ?? [], this.getAnimatorResPath(), defer);
      return;
    }
    if (this.isSpine()) await this._loadUnitSpine();
    else if (this.isFrameAnimation()) await this._loadAnimationFrameSet();
    this._animFrameLoaded = true;
  }
  onLoadFinish(): void {
    currentMap().onUnitLoadFinish(this._unit);
  }
  start(): void {}
  override onReleaseBegin(): void {
    // Stopping comes before the fields are cleared, since the optional call would otherwise skip
    // the clips silently. The base class goes last and resets the children that the players drew
    // on.
    this.stopAnimation();
    this._animation?.reset(true);
    this._spine?.node.destroy();
    this._unloadAnimationFrameSet();
    this._animation = this._spine = null;
    super.onReleaseBegin();
  }
  onReleaseEnd(): void {}

  onShow(): void {
    this.animation?.resume();
  }
  onHide(): void {
    this.animation?.pause();
  }

  protected async _loadUnitSpine(): Promise<void> {
    const { _unit: unit } = this;
    const prefab = await UnitResManager.Instance.loadUnitSpine(unit.getResID());
    // The unit may have been released during the wait. Its node then serves another unit, and a
    // skeleton added now would turn up on that one.
    if (!prefab || unit.isRelease || !this._spineNode) return;
    const spine = (this._spine = this._spineNode.add(prefab.instantiate()).need(SkeletonPlayer));
    spine.onComplete = () => unit.onCompletePlayAnimation();
    spine.onEvent = (entry, event) => unit.onSpineEvent(entry, event);
  }
  protected _loadAnimationFrameSet(fallbackID = -1, onlyName?: string): Promise<void> {
    return this._loadAnimationFrameSetResID(this._unit.getResID(), fallbackID, onlyName);
  }
  /**
   * `resID` may differ from the unit's own, so that other pictures can be shown, but the category
   * stays the unit's. Without a flip-book nothing is loaded.
   */
  protected async _loadAnimationFrameSetResID(resID: number, fallbackID = -1, onlyName?: string): Promise<void> {
    await this._frameAnimation?.loadAnimationAssetWithResID(resID, this._unit.Category, fallbackID, onlyName);
  }
  protected _unloadAnimationFrameSet(): void {
    this._frameAnimation?.onRelease();
  }

  // --- playing

  /** Its held section repeats for `loopDuration` seconds; that of a flip-book at most `loopTimes`. */
  playAnimation(name: string, loop = false, index = 1, loopDuration = 0, loopTimes = 0, speedRate?: number): Played {
    const { _unit: unit } = this;
    if (unit.isRelease) return undefined;
    // Names missing from `actions` keep the current action. The action is set even if no player is
    // ready and nothing is played.
    unit.setUnitAction(actions[name] ?? unit.getUnitAction());
    // A rate given by the caller wins over the unit's movement rate. Skeletons and clips use 1 if
    // there is neither.
    if (name === UnitAnimateName.Move) speedRate ??= unit.Attribute.getMoveAnimationSpeedRate();

    if (this._spine) {
      // `setAnimation` is told only whether to loop, so the duration is handed to the unit.
      // `loopTimes` has no effect here.
      unit.resetSpineLoop();
      unit.setSpineLoopDuration(loopDuration);
      this._spine.timeScale = speedRate ?? 1;
      this._spine.setAnimation(0, this.getSpineAnimationName(name, index), loop);
      return true;
    }
    // Without clips either a flip-book plays, or the result is undefined, as for a skeleton still
    // loading.
    if (!this._animation) return this._frameAnimation?.playAnimation(name, loop, index, loopDuration, loopTimes, speedRate);
    const clip = this.getAnimatorName(name, index);
    if (!clip) return undefined;
    // A fighter who waits for his next blow is told to idle several times a second, and would twitch.
    if (!loop || !this._animation.isPlaying(clip)) this._animation.play(clip);
    // Also runs when the clip wasn't restarted, so a repeated call can change the speed of a clip
    // that is already playing.
    this._animation.setSpeed(speedRate ?? 1);
    if (loopDuration > 0) this._animation.setLoopTime(loopDuration);
    // Brings back a unit that an earlier fade left transparent. While a fade runs the opacity
    // belongs to it, and writing 255 here would make the picture jump.
    if (!this._opacityTween?.isRunning) this.node.opacity = 255;
    return true;
  }
  stopAnimation(): void {
    if (this._frameAnimation) this._frameAnimation.stopAnimation();
    else this._animation?.stop();
  }
  /** One picture of a flip-book, without playing it. */
  setAnimationFrame(name: string, index = 1, frame = 0): void {
    this._frameAnimation?.setAnimationFrame(name, index, frame);
  }
  protected _onAnimationKeyFrame(name: string, index: number, frame: number, config: FrameAnimationConfig): void {
    this._unit.onAnimationKeyFrame(name, index, frame, config);
  }
  protected _onAnimationFinsh(name: string, index: number): void {
    this._unit.onAnimationFinshLoop(name, index);
  }

  playSkillCastEffectAnimation(skill: CommonAtkSkill): void {
    const resID = skill.getSkillCastEffectResID();
    if (!resID || !this._skillCastEffectAry.length) return;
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

  // --- facing

  /** Skeletons have none. */
  getToward(): UnitToward | undefined {
    return this.isAnimator() ? this._unitToward : this._frameAnimation?.getToward();
  }
  unitTowardChange(toward: UnitToward, force = false): void {
    // A flip-book gets the call even if the side hasn't changed; the check below concerns clips.
    this._frameAnimation?.towardChange(toward, force);
    if (!this._animation || (toward === this._unitToward && !force)) return;
    faceToward(this._animation.node, toward, this.node);
    // Set before the hook runs, so that an override of `onTowardChanged` reads the new side from
    // `getToward`.
    this._unitToward = toward;
    this.onTowardChanged();
  }
  protected onTowardChanged(): void {}
}
