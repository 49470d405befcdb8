import type { Sprite } from '#engine/widgets/sprite';
import type { PNComponent } from '#framework/base/PNComponent';

/**
 * Sets the picture of a sprite that shows one item after the other. While it loads, and without a path, nothing of the former item shows.
 */
export async function showPicture(owner: PNComponent, sprite: Sprite, path: string | null | undefined): Promise<void> {
  if (path && sprite.frame && sprite.targetFramePath === `${path}/spriteFrame`) return;
  sprite.frame = null;
  sprite.targetFramePath = '';
  if (path) await owner.setSpriteFrame(sprite, path);
}
