import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { PictureFrame } from '#engine/assets/picture';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { AnimationEx } from '../animation/AnimationEx';
import { HeroAnimatorConfig, MonsterAnimatorConfig } from '../animation/animationTables';
import { spritesOf } from '../animation/recordSprites';
import { AnimRecordList } from '../animation/recordTables';
import { type HeroPose, poseOf, twoDigits, UnitAnimateName } from '../animation/vocabulary';

export interface FigureOptions {
  /** The first motion. By default the figure stands and breathes. */
  readonly motion?: UnitAnimateName;
  /** Scale of the figure, relative to its parent. */
  readonly scale?: number;
}

/** Shows a hero or monster in a view as it looks on the map. Only the latest request counts. A unit without clips isn't shown. */
export class HeroFigure extends Component {
  animation!: Part<AnimationEx>;
  /** A hero's id or a monster's resource id. If set before `onLoad`, the figure is shown from the start. */
  resID = 0;
  private _pose: HeroPose | null = null;
  private clips: readonly string[] = [];
  private request = 0;
  /** The pictures on show, held so that leaving a map doesn't release them. */
  private heldFrames: PictureFrame[] = [];

  /** The pose that replaces a hero's idle animation. Changing it restarts a figure on show, idle and at scale 1. */
  get pose(): HeroPose | null {
    return this._pose;
  }
  set pose(pose: HeroPose | null) {
    if (pose === this._pose) return;
    this._pose = pose;
    if (this.request) void this.show(this.resID);
  }

  override onLoad(): void {
    if (this.resID && !this.request) void this.show(this.resID);
  }
  override onDestroy(): void {
    this.releaseFrames();
  }

  /** Shows a hero by id or a monster by resource id; 0 shows nobody. Resolves to true once the figure is visible. */
  async show(resID: number, { motion = UnitAnimateName.Idle, scale = 1 }: FigureOptions = {}): Promise<boolean> {
    const request = ++this.request;
    this.resID = resID;
    this.clips = HeroAnimatorConfig.get(resID) ?? MonsterAnimatorConfig.get(resID) ?? [];
    this.animation.reset(true);
    this.releaseFrames();
    const clip = this.clipOf(motion, 1);
    if (!clip) return false;
    const needed = [...new Set([clip, this.clipOf(UnitAnimateName.Idle, 1) ?? clip])];
    if (!(await this.animation.preload(needed)) || request !== this.request || !this.isValid) return false;
    this.heldFrames = needed.flatMap(name => (spritesOf(name).frames ?? []).map(frame => frame.addRef()));
    this.animation.node.setScale(Math.sign(this.animation.node.scaleX) * scale, scale);
    this.animation.play(clip);
    return true;
  }

  /** Plays a motion, followed by the idle animation. After dying, the figure stays down. */
  play(motion: UnitAnimateName, index = 1): void {
    const clip = this.clipOf(motion, index);
    if (!clip) return;
    this.animation.off(ClipAnimationEvent.Finished, this.idle, this);
    if (motion !== UnitAnimateName.Die) this.animation.once(ClipAnimationEvent.Finished, this.idle, this);
    this.animation.play(clip);
  }

  /** Mirrors the figure, which is drawn facing left. */
  set facesRight(right: boolean) {
    const { node } = this.animation;
    node.scaleX = Math.abs(node.scaleX) * (right ? -1 : 1);
  }

  private idle(): void {
    this.play(UnitAnimateName.Idle);
  }
  private clipOf(motion: UnitAnimateName, index: number): string | undefined {
    const pose = this.pose && motion === UnitAnimateName.Idle && poseOf(this.resID, this.pose);
    if (pose && AnimRecordList.has(pose)) return pose;
    return this.clips.find(name => name.endsWith(`_${motion}_${twoDigits(index)}`));
  }
  private releaseFrames(): void {
    for (const frame of this.heldFrames.splice(0)) frame.decRef(false);
  }
}
