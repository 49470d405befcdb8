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
  /** The scale of the figure, on top of that of its box. */
  readonly scale?: number;
}

/** A hero or monster in a view, as he looks on the map. The latest request wins; one without clips isn't shown. */
export class HeroFigure extends Component {
  animation!: Part<AnimationEx>;
  /** Whom it shows as soon as it is in the scene: a hero's id or a monster's resource id. */
  resID = 0;
  private _pose: HeroPose | null = null;
  private clips: readonly string[] = [];
  private request = 0;
  /** The pictures that are held: leaving a map releases all pictures of records, and a view may outlast the map. */
  private kept: PictureFrame[] = [];

  /** A hero's pose in place of idling. One who is shown already takes it up at once. */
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
    this.letGo();
  }

  /** Shows a hero by his id or a monster by its resource id; 0 shows nobody. True once this one stands there. */
  async show(resID: number, { motion = UnitAnimateName.Idle, scale = 1 }: FigureOptions = {}): Promise<boolean> {
    const request = ++this.request;
    this.resID = resID;
    this.clips = HeroAnimatorConfig.get(resID) ?? MonsterAnimatorConfig.get(resID) ?? [];
    this.animation.reset(true);
    this.letGo();
    const clip = this.clipOf(motion, 1);
    if (!clip) return false;
    const needed = [...new Set([clip, this.clipOf(UnitAnimateName.Idle, 1) ?? clip])];
    if (!(await this.animation.preload(needed)) || request !== this.request || !this.isValid) return false;
    this.kept = needed.flatMap(name => (spritesOf(name).frames ?? []).map(frame => frame.addRef()));
    this.animation.node.setScale(Math.sign(this.animation.node.scaleX) * scale, scale);
    this.animation.play(clip);
    return true;
  }

  /** Plays a motion. Idling and walking go on; the fallen stay down; after anything else it idles again. */
  play(motion: UnitAnimateName, index = 1): void {
    const clip = this.clipOf(motion, index);
    if (!clip) return;
    this.animation.off(ClipAnimationEvent.Finished, this.idle, this);
    if (motion !== UnitAnimateName.Die) this.animation.once(ClipAnimationEvent.Finished, this.idle, this);
    this.animation.play(clip);
  }

  /** Figures are drawn facing left. */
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
  private letGo(): void {
    for (const frame of this.kept.splice(0)) frame.decRef(false);
  }
}
