/*
 * Shows an item's picture and count, given either as a record or as an id with a number. Both ways
 * start loading the picture without waiting for it, and write the count at once.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { PropPathManager } from '../props/PropPathManager';
import type { BasePropData } from '../records/BasePropData';
import { showPicture } from './showPicture';

/** Shows only an item's icon and count. */
export class PropIconView extends BaseComponent {
  bgSprite!: Part<Sprite>;
  propIconSprite!: Part<Sprite>;
  propCountLabel!: Part<Label>;

  setPropIconView(record: BasePropData | null | undefined): void {
    // Without a record, the previous picture and count stay.
    if (!record) return;
    void showPicture(this, this.propIconSprite, record.getTexturePath());
    this.setCountLabel(record.getPropCount());
  }
  setPropIconWithID(id: number, count: number): void {
    void showPicture(this, this.propIconSprite, PropPathManager.Instance.getPropPathById(id));
    this.setCountLabel(count);
  }
  setCountLabel(value: number | string): void {
    this.propCountLabel.string = String(value);
  }
  getPropCountLabel(): Label {
    return this.propCountLabel;
  }
  /**
   * Switches the sprite itself, so the background's node stays active.
   */
  activeBgSprite(show: boolean): void {
    this.bgSprite.enabled = show;
  }
  /**
   * Restores only the scale. Picture, count and background stay as they are until they are set
   * again.
   */
  reset(): void {
    this.node.scale = 1;
  }
}
