/*
 * Gives an effect node the lifetime of its animation by hooking one callback to the players it
 * has.
 */
import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { Component } from '#engine/component';
import type { Part } from '#engine/parts';

/** Destroys its node when the animation has ended. */
export class AnimationOrSpineAutoDestroy extends Component {
  spine?: Part<SkeletonPlayer>;
  anim?: Part<ClipAnimation>;

  /**
   * The parts are read only here, so one assigned later has no effect.
   */
  override onLoad(): void {
    const destroy = (): void => this.node.destroy();
    this.anim?.on(ClipAnimationEvent.Finished, destroy);
    if (this.spine) this.spine.onComplete = destroy;
  }
}
