/*
 * Draws one pool's tab from its two image paths and passes taps on the whole tab to a callback.
 * The hall switches `selectedImage`, since a choice affects its other tabs too.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PubMainViewTabData } from './model/PubMainViewTabData';

export class PubMainTabItemView extends BaseComponent {
  selectedImage!: Part<Node>;
  icon!: Part<Sprite>;
  nameSprite!: Part<Sprite>;

  setData({ IconUrl, NameUrl }: PubMainViewTabData, choose: () => void): void {
    void this.setSpriteFrame(this.icon, IconUrl);
    void this.setSpriteFrame(this.nameSprite, NameUrl);
    this.addButtonEvent(this.node, choose);
  }
}
