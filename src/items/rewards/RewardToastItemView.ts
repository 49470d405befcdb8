/*
 * Fills a toast from a protocol item. The picture's path and the name are looked up by `PropID`,
 * while the amount is taken from `DeltaCount`.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { pb } from '#protocol/pb';
import { ToastItemView } from '#ui/popups/ToastItemView';
import { PropPathManager } from '../props/PropPathManager';
import { PropUtils } from '../records/PropUtils';
import { showPicture } from '../widget/showPicture';

/** A toast for a single gained item. */
export class RewardToastItemView extends ToastItemView {
  propName!: Part<Label>;
  propNum!: Part<Label>;
  propIcon!: Part<Sprite>;

  override setUI({ PropID, DeltaCount }: pb.PropInfo): void {
    void showPicture(this, this.propIcon, PropPathManager.Instance.getPropPathById(PropID));
    this.propName.string = PropUtils.getPropName(PropID);
    // The sign is fixed, so the amount is expected to be positive: 5 becomes "+5".
    this.propNum.string = `+${DeltaCount}`;
  }
}
