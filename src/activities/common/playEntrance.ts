import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { untilEvent } from '#ui/helpers/animationWaits';

/** The page's "_appear" clip, and its "_idle" one unless that was cut short. */
export async function playEntrance(animation: ClipAnimation, page: string): Promise<void> {
  animation.play(`${page}_appear`);
  if (await untilEvent(animation)) animation.play(`${page}_idle`);
}
