import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';

/** Plays a clip. Resolves on the player's next finished event, which doesn't come if the clip loops or is stopped. */
export function playAsync(player: ClipAnimation, clip: string): Promise<void> {
  player.play(clip);
  return new Promise(resolve => player.once(ClipAnimationEvent.Finished, () => resolve()));
}
