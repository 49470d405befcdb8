import type { Sprite } from '#engine/widgets/sprite';
import type { PNComponent } from '#framework/base/PNComponent';

/**
 * Sets the picture of a sprite that is reused for different items. The old picture disappears at once, even while the new one loads or if
 * there is none.
 */
export async function showPicture(owner: PNComponent, sprite: Sprite, path: string | null | undefined): Promise<void> {
  if (path && sprite.frame && sprite.targetFramePath === `${path}/spriteFrame`) return;
  sprite.frame = null;
  sprite.targetFramePath = '';
  if (path) await owner.setSpriteFrame(sprite, path);
}
