/*
 * Draws the progress towards a reward and animates the chest while it waits to be claimed; the
 * click on rewardBtn is left to the owner.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { fraction } from '#framework/util/fraction';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonChestIcon } from '#ui/widgets/props/CommonChestIcon';

/** A progress bar with a chest at its end. */
export class RewardGoal extends BaseComponent {
  bar!: Part<ProgressBar>;
  numTxt!: Part<Label>;
  rewardBtn!: Part<BaseButton>;
  chest!: Part<CommonChestIcon>;

  draw(progress: number, target: number, isFinished: boolean): void {
    this.node.active = !isFinished;
    // Not capped, so 120 of 100 reads 120/100.
    this.numTxt.string = `${progress}/${target}`;
    this.bar.progress = fraction(progress, target, 1);
    // Reaching the target exactly is enough. The other branch also ends an animation left from an
    // earlier draw.
    if (!isFinished && progress >= target) this.chest.playAnimation();
    else this.chest.stopAnimation();
  }
}
