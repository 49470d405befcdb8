/*
 * Contains two small views for rewards that are only previewed. The bubble hands its records to a
 * strip and plays its opening clip after the strip has been filled. The item view draws a single
 * record, and reads its scale and count format in `setData`, so both must be set before.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Layout } from '#engine/layout/layout';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import type { BasePropData } from '../records/BasePropData';
import type { RewardStrip } from '../widget/RewardStrip';
import { showPicture } from '../widget/showPicture';

/** A bubble with a chest's contents. A tap hides it. */
export class RewardPreviewTipsView extends BaseComponent {
  container!: Part<RewardStrip>;
  maskBtn!: Part<Button>;
  layout!: Part<Layout>;
  nodeAnimation!: Part<ClipAnimation>;
  private count = 0;

  override onLoad(): void {
    this.maskBtn.onClick(() => (this.node.active = false));
  }
  async setData(records: readonly BasePropData[]): Promise<void> {
    // Set before the await, so that `getViewWidth` is right while the items are still loading.
    this.count = records.length;
    if (await this.container.fill(records)) this.nodeAnimation.play('SmallPopup');
  }
  /** The bubble's width, calculated before the items are loaded. */
  getViewWidth(): number {
    // There is one gap less than there are items. Three items of size 80 with gaps of 10 and
    // paddings of 15 need 30 + 240 + 20 = 290.
    const { layout, container, count } = this;
    return layout.padLeft + layout.padRight + count * container.size + (count - 1) * container.gap;
  }
}

/** An icon with its count. */
export class RewardPreviewItem extends BaseComponent {
  icon!: Part<Sprite>;
  numTxt!: Part<Label>;
  scale = 1;
  /** The format of the count, with {0} for the number. */
  formatStr = '';

  setData(record: BasePropData): void {
    this.numTxt.string = Formatter.formatText(this.formatStr || '{0}', record.getPropCount());
    this.icon.node.scale = this.scale;
    void showPicture(this, this.icon, record.getTexturePath());
  }
}
