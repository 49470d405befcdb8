import { type ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';

/** Plays a clip, and settles when the player next finishes one: not when this clip loops or is cut short. */
export function playAsync(player: ClipAnimation, clip: string): Promise<void> {
  player.play(clip);
  return new Promise(resolve => player.once(ClipAnimationEvent.Finished, () => resolve()));
}
