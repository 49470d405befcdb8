/*
 * Chains two clips on one `ClipAnimation`: `play` starts the opening clip and registers a one-time
 * listener that starts the idle clip when it finishes.
 */
import type { Clip } from '#engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';

/** Plays an opening clip, followed by an idle clip. */
export class PlaySeqAnimation extends Component {
  /** Whether the clips start as soon as the node is active. */
  playOnEnable = true;
  appearClip!: Part<Clip>;
  idleClip!: Part<Clip>;
  private _anim: ClipAnimation | null = null;

  get anim(): ClipAnimation {
    return (this._anim ??= this.node.getOrAdd(ClipAnimation));
  }
  override onLoad(): void {
    // Clips already present on the animation are kept, and then neither of these is added.
    if (!this.anim.clips.length) for (const clip of [this.appearClip, this.idleClip]) this.anim.addClip(clip);
  }
  override onEnable(): void {
    if (this.playOnEnable) this.play();
  }
  override onDisable(): void {
    // Drops the listener before stopping, so a pending finish can't start the idle clip on a
    // disabled node.
    this.anim.offTarget(this);
    this.anim.stop();
  }
  play(): void {
    this.anim.offTarget(this);
    this.anim.once(ClipAnimationEvent.Finished, () => this.anim.play(this.idleClip.name), this);
    this.anim.play(this.appearClip.name);
  }
}
