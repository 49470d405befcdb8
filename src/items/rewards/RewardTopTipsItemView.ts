/*
 * Fills one line with a picture, a name and a coloured amount, then plays its clip. The caller
 * learns through `gone` that the clip has reached its `itemDisappear` event, and can then remove
 * the line.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '../records/BasePropData';
import { showPicture } from '../widget/showPicture';
import type { RewardOptions } from './RewardOptions';

const GAIN_COLOUR = 0x1fff00;
const LOSS_COLOUR = 0xff0000;

/** A line of `RewardTopTipsView`. */
export class RewardTopTipsItemView extends PNComponent {
  propIconSprite!: Part<Sprite>;
  propName!: Part<Label>;
  propCount!: Part<Label>;
  itemAnimation!: Part<ClipAnimation>;

  setPropIconView(record: BasePropData, { showTotalCount }: RewardOptions = {}, gone?: () => void): void {
    void showPicture(this, this.propIconSprite, record.getTexturePath());
    const value = showTotalCount ? record.getPropCount() : record.getPropDetlaCount();
    // For equipment, a common label takes the place of the name, and the item's name that of the
    // amount. For other items, -3 gives a red "-3", 3 a green "+3" and 0 an empty text.
    if (record.isEquipment()) this.write(languages.common_equip_name, record.getPropName(), GAIN_COLOUR);
    else if (value < 0) this.write(record.getPropName(), String(value), LOSS_COLOUR);
    else this.write(record.getPropName(), value ? `+${value}` : '', GAIN_COLOUR);
    // Registered before the clip starts, so that the event can't be missed.
    if (gone) this.itemAnimation.once('itemDisappear', gone);
    this.itemAnimation.play('RewardTopTipsItemView_idle');
  }
  private write(name: string, value: string, colour: number): void {
    this.propName.string = name;
    this.propCount.string = value;
    this.propCount.colour = colour;
  }
}
