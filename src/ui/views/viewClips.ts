import type { Clip } from '#engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';

/** Adds the clips to the node's animation player and returns it; null if there are no clips. */
export function playerOf(node: Node, ...clips: readonly (Clip | null)[]): ClipAnimation | null {
  let animation: ClipAnimation | null = null;
  for (const clip of clips) {
    if (!clip) continue;
    animation ??= node.getOrAdd(ClipAnimation);
    animation.addClip(clip);
  }
  return animation;
}

/** Plays a clip. Resolves when it ends or is stopped. */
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
