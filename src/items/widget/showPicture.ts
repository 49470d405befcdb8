import type { Sprite } from '#engine/widgets/sprite';
import type { PNComponent } from '#framework/base/PNComponent';

/** For sprites that show one item after the other: while the picture loads, and without a path, they show nothing of the former one. */
export async function showPicture(owner: PNComponent, sprite: Sprite, path: string | null | undefined): Promise<void> {
  if (path && sprite.frame && sprite.targetFramePath === `${path}/spriteFrame`) return;
  sprite.frame = null;
  sprite.targetFramePath = '';
  if (path) await owner.setSpriteFrame(sprite, path);
}
