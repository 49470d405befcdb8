/*
 * Shows a unit's flip-books over time. Loading fills a list of animations, playAnimation picks one
 * by name and index and resets the timing, and update then shows at most one frame per call. After
 * each frame the loop section chooses the next, and a number past the last frame ends the pass.
 * The sprite must be set through onInit or onLoad before anything is loaded or played.
 */
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import type { pb } from '#protocol/pb';
import { frameLayoutTables, type LayoutEntry } from '../display/layoutTables';
import { UnitToward } from '../units/core/UnitConst';
import type { FrameAnimationConfig } from './animationTables';
import { type AnimItem, animRecordSystem } from './animRecordSystem';
import { faceToward } from './faceToward';
import { LoopSection } from './LoopSection';
import { type FrameAnimation, type FrameSet, UnitResManager } from './UnitResManager';
import { DEFAULT_SPEED } from './vocabulary';

export type FinishCallBack = (name: string, index: number) => void;
export type KeyFrameCallBack = (name: string, index: number, frame: number, config: FrameAnimationConfig) => void;

/**
 * Plays flip-books on one sprite. Added to a node, it is updated by the node. Created with `new` and `onInit`, it is updated by
 * `animRecordSystem`.
 */
export class UnitFrameAnimation extends Component implements AnimItem {
  animSysIndex = -1;
  /**
   * Stays true once set, so a load that finishes after the release is given back at once.
   */
  private isRelease = false;
  private sprite!: Sprite;
  private toward: UnitToward = UnitToward.Left;
  private keyFrameCallBack: KeyFrameCallBack | null = null;
  private onFinishCallBack: FinishCallBack | null = null;
  private animations: FrameAnimation[] = [];
  /** The requested set of flip-books. */
  private requested: { readonly resID: number; readonly category: pb.UNIT_CATEGORY; isLoaded: boolean } | null = null;

  private current: FrameAnimation | null = null;
  private playing = false;
  private loops = false;
  private nextFrame = 0;
  private secondsPerFrame = 0;
  private secondsToNextFrame = 0;
  private hasShown = false;
  private readonly loopSection = new LoopSection();

  private spriteConfig: LayoutEntry | undefined;
  /** The sprite's box during the current animation, if that animation has its own. */
  private ownBox: LayoutEntry | undefined;
  private boxIsStale = false;

  onInit(node: Node): void {
    this.sprite = node.need(Sprite);
  }
  override onLoad(): void {
    this.onInit(this.node);
  }
  override onDestroy(): void {
    this.unloadAnimationAsset();
  }
  onRelease(): void {
    this.stopAnimation();
    this.unloadAnimationAsset();
    this.keyFrameCallBack = this.onFinishCallBack = null;
    this.isRelease = true;
  }

  setFinishCallBack(callback: FinishCallBack): void {
    this.onFinishCallBack = callback;
  }
  setKeyFrameCallBack(callback: KeyFrameCallBack): void {
    this.keyFrameCallBack = callback;
  }

  /**
   * Drops the current set before requesting the new one. If no set arrives, isLoaded stays false
   * and nothing is given back later.
   */
  async loadAnimationAssetWithResID(resID: number, category: pb.UNIT_CATEGORY, fallbackID = -1, onlyName?: string): Promise<void> {
    this.unloadAnimationAsset();
    const requested = (this.requested = { resID, category, isLoaded: false });
    const layout = frameLayoutTables.get(category)?.get(resID);
    // Without a "Sprite" entry the previous layout stays in use.
    this.spriteConfig = layout?.find(entry => entry.name === 'Sprite') ?? this.spriteConfig;
    if (layout && this.spriteConfig) this.sprite.node.setSize(this.spriteConfig.w, this.spriteConfig.h);
    const set = await UnitResManager.Instance.loadAnimationFrame(resID, category, fallbackID, onlyName);
    if (!set) return;
    // Requests are compared by identity, so even a repeated request for the same resID supersedes
    // the earlier one. The unload above skipped that one because it wasn't loaded yet, so it must
    // give back its own set here.
    if (this.isRelease || this.requested !== requested) {
      UnitResManager.Instance.unloadAnimationFrame(resID, category);
      return;
    }
    this.requested.isLoaded = true;
    this.loadAnimationAsset(set);
  }
  /** Adds animations. They replace earlier ones of the same name and index. */
  loadAnimationAsset(set?: FrameSet): void {
    // The lookup takes the first match, so new entries go in front. Reversing them lets the later
    // of two duplicates within a set win too.
    if (set) this.animations = [...set.toReversed(), ...this.animations];
  }
  unloadAnimationAsset(): void {
    const { requested } = this;
    if (requested?.isLoaded) UnitResManager.Instance.unloadAnimationFrame(requested.resID, requested.category);
    this.requested = null;
    this.animations = [];
  }

  /** Returns the animation's configuration, or undefined if the animation is missing or already looping. */
  playAnimation(
    name: string,
    loop = false,
    index = 1,
    loopDuration = 0,
    loopTimes = 0,
    speedRate?: number,
  ): FrameAnimationConfig | undefined {
    const animation = this.find(name, index);
    if (!animation?.frames.length || (animation === this.current && this.playing && this.loops)) return undefined;
    const { config, frames } = animation;
    this.current = animation;
    this.playing = true;
    this.loops = loop && frames.length > 1;
    this.nextFrame = this.secondsToNextFrame = 0;
    // The rate is in seconds per frame: 0.1 at speed 2 gives 0.05. A speed of 0 or undefined
    // counts as 1.
    this.secondsPerFrame = (config.animateRate ?? DEFAULT_SPEED) / (speedRate || 1);
    this.hasShown = false;
    this.loopSection.begin(config.loopConfig, loopDuration, loopTimes);
    // Must run before ownBox is replaced: leaving an animation with its own box also requires a
    // new fit. The flag is kept if that animation was replaced before it showed a frame.
    this.boxIsStale ||= Boolean(config.nodeConfig ?? this.ownBox);
    this.ownBox = config.nodeConfig;
    if (frames.length > 1) this.resume();
    else {
      // A single frame needs no updates, so it is shown at once. It still counts as playing until
      // it is stopped or replaced.
      this.pause();
      this.show(animation);
    }
    return config;
  }
  /** Shows one frame without playing. */
  setAnimationFrame(name: string, index = 1, frame = 0): void {
    const picture = this.find(name, index)?.frames[frame];
    if (!picture) return;
    this.sprite.frame = picture;
    this.fit(this.spriteConfig);
  }
  stopAnimation(): void {
    this.pause();
    this.playing = false;
    if (this.sprite?.isValid) this.sprite.frame = null;
  }
  pause(): void {
    animRecordSystem.remove(this);
  }
  resume(): void {
    // A component on a node already gets its updates there; inserting it as well would advance it
    // twice.
    if (this.isMoving && !this.node) animRecordSystem.insert(this);
  }
  isPlaying(): boolean {
    return this.playing;
  }

  getToward(): UnitToward {
    return this.toward;
  }
  /**
   * The initial direction is only a field value, so force is needed to apply that same direction
   * to the node.
   */
  towardChange(toward: UnitToward, force = false): void {
    if (toward === this.toward && !force) return;
    this.toward = toward;
    faceToward(this.sprite.node, toward);
  }
  setPositionFromConfig(): void {
    if (this.spriteConfig) this.sprite.node.setPosition(this.spriteConfig.x, this.spriteConfig.y);
  }

  override update(dt: number): void {
    if (!this.isMoving) return;
    this.loopSection.advance(dt);
    // The first frame appears at the first update, without using up any of its time.
    if (this.hasShown) this.secondsToNextFrame -= dt;
    if (this.secondsToNextFrame > 0) return;
    if (this.nextFrame >= this.current!.frames.length) this.endPass(this.current!);
    // Checked again because the finish callback may have stopped playback or started another
    // animation, whose first frame is then shown in this same update.
    if (this.isMoving) this.show(this.current!);
  }

  /** True while an animation of several frames plays. An animation of a single frame never changes or ends. */
  private get isMoving(): boolean {
    // The current animation is set before playing becomes true, so it can't be null here.
    return this.playing && this.current!.frames.length > 1;
  }
  private find(name: string, index: number): FrameAnimation | undefined {
    return this.animations.find(({ config }) => config.animateName === name && config.animateIndex === index);
  }

  private endPass({ config }: FrameAnimation): void {
    if (this.loops) this.nextFrame = 0;
    else {
      this.playing = false;
      // The queued check leaves the item registered if another animation is playing by then, such
      // as one started by the finish callback.
      animRecordSystem.pushEvent(null, this.pauseUnlessPlaying);
    }
    // Must precede the callback: an animation started there sets its own initial pass count, which
    // this reset would erase.
    this.loopSection.endPass();
    this.onFinishCallBack?.(config.animateName, config.animateIndex);
  }
  private readonly pauseUnlessPlaying = (): void => {
    if (!this.playing) this.pause();
  };

  private show({ config, frames }: FrameAnimation): void {
    const frame = this.nextFrame;
    this.sprite.frame = frames[frame];
    this.hasShown = true;
    if (this.boxIsStale) this.fit(this.ownBox ?? this.spriteConfig);
    this.boxIsStale = false;
    if (this.keyFrameCallBack && config.keyFrameList?.includes(frame)) this.emitKeyFrame(config, frame);
    this.nextFrame = this.loopSection.frameAfter(frame);
    // Adding keeps the overshoot. With 0.1 per frame and a dt of 0.04, the time left goes 0.1,
    // 0.06, 0.02, −0.02, so the next frame gets 0.08. After a long dt, later updates catch up by
    // one frame each.
    this.secondsToNextFrame += this.secondsPerFrame;
  }
  private emitKeyFrame(config: FrameAnimationConfig, frame: number): void {
    // The callback is read when the event runs, so a release before then silences it. Frame
    // numbers start at 0.
    animRecordSystem.pushEvent(null, () => this.keyFrameCallBack?.(config.animateName, config.animateIndex, frame, config));
  }
  private fit(box: LayoutEntry | undefined): void {
    if (!box) return;
    this.sprite.node.setSize(box.w, box.h);
    this.sprite.node.setPosition(box.x, box.y);
  }
}
