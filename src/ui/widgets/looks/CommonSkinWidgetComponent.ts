import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';

/** Replaces the pictures of a prefab by those in another folder. Each sprite loads the picture named like its node. */
export class CommonSkinWidgetComponent extends BaseComponent {
  skinList!: Part<readonly Sprite[]>;
  /** Path of the folder, including the final slash. */
  rootPath = '';

  init(): void {
    for (const sprite of this.skinList) sprite.frame = null;
  }
  displaySkinList(): void {
    for (const sprite of this.skinList) void this.setSpriteFrame(sprite, this.rootPath + sprite.node.name);
  }
}
