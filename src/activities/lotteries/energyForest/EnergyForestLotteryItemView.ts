/*
 * Shows one reward of the tree as an item, with its count in a separate label and a background
 * chosen by quality.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BasePropData } from '#items/records/BasePropData';
import type { PropItemView } from '#items/widget/PropItemView';
import { showPicture } from '#items/widget/showPicture';

/**
 * The quality is appended to this path, so a quality of 4 ends it in "_4".
 */
const BG_PATH = 'Activity/ActivityEnergyForest/Textures/Lottery/EnergeticForest_pinzhi_';

/** A reward shown as a fruit, in the colour of its quality. */
export class EnergyForestLotteryItemView extends BaseComponent {
  propItem!: Part<PropItemView>;
  propCountLabel!: Part<Label>;
  bgSprite!: Part<Sprite>;
  appearAnimation!: Part<ClipAnimation>;

  setPropItemView(record: BasePropData | null): void {
    this.propItem.show(record, { disableQuailtBg: true, disableCountNum: true });
    // No record and a count of 0 both leave the label blank, since either is falsy.
    this.propCountLabel.string = String(record?.getPropCount() || '');
    void showPicture(this, this.bgSprite, record && BG_PATH + record.getQuailty());
  }
  playAppear(): void {
    this.appearAnimation.play();
  }
}
