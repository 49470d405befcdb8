/*
 * Gives feedback when slots are filled: one place and several places have different sounds, and
 * the effects start together without being awaited.
 */
import type { Node } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import type { PNComponent } from '#framework/base/PNComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { playOnce } from '#ui/helpers/animationWaits';

/** Plays one sound, and an effect on each slot that was filled. */
export function playSlotEffect(owner: PNComponent, places: readonly Node[]): void {
  // The wardrobe passes an empty list if none of the reported pieces is worn; it stays silent
  // then.
  if (!places.length) return;
  AudioManager.Instance.playSoundWithPath(places.length > 1 ? AudioNames.GODDESS_EQUIPMENT_USE_02 : AudioNames.GODDESS_EQUIPMENT_USE_01);
  for (const place of places) void playOnce(owner, place, 'Common/Prefabs/Effect/effectSquareEffect');
}
