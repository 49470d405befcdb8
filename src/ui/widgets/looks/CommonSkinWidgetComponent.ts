import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';

/** Gives one prefab the pictures of another folder: each sprite takes the one that is named like its node. */
export class CommonSkinWidgetComponent extends BaseComponent {
  skinList!: Part<readonly Sprite[]>;
  /** The path of the folder, which is put right before the names. */
  rootPath = '';

  init(): void {
    for (const sprite of this.skinList) sprite.frame = null;
  }
  displaySkinList(): void {
    for (const sprite of this.skinList) void this.setSpriteFrame(sprite, this.rootPath + sprite.node.name);
  }
}
