import type { Clip } from '#engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';

/** The node's player with these clips; null when there are none. */
export function playerOf(node: Node, ...clips: readonly (Clip | null)[]): ClipAnimation | null {
  let animation: ClipAnimation | null = null;
  for (const clip of clips) {
    if (!clip) continue;
    animation ??= node.getOrAdd(ClipAnimation);
    animation.addClip(clip);
  }
  return animation;
}

/** Plays a clip, and settles when it ends or is cut short. */
export function playToEnd(animation: ClipAnimation | null, clip: Clip | null): Promise<void> {
  if (!animation || !clip) return Promise.resolve();
  animation.play(clip.name);
  return new Promise(resolve => {
    const done = (): void => {
      animation.off(ClipAnimationEvent.Finished, done);
      animation.off(ClipAnimationEvent.Stop, done);
      resolve();
    };
    animation.on(ClipAnimationEvent.Finished, done);
    animation.on(ClipAnimationEvent.Stop, done);
  });
}
