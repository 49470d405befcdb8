import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';

/** Settles when the player next finishes a clip: not when this one loops or is cut short. */
export function playAsync(player: ClipAnimation, clip: string): Promise<void> {
  player.play(clip);
  return new Promise(resolve => player.once(ClipAnimationEvent.Finished, () => resolve()));
}
