/*
 * Shows the rewards for a jump between two floors. On closing, it plays their collect effects and
 * announces that the view has closed. `onShow` keeps the rewards in `gains`, because `onClose`
 * gets no arguments and needs the same list.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { BasePropData } from '#items/records/BasePropData';
import type { Rewards } from '#items/rewards/RewardManager';
import { gainsOf, type RewardGrid } from '#modes/core/RewardGrid';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { CommonAnimationHelper } from '#ui/widgets/motion/CommonAnimationHelper';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    TrialTowerDirectRewardView: TrialTowerDirectRewardView;
  }
}

/** Shows the rewards of skipped floors. */
export class TrialTowerDirectRewardView extends BaseUIComponent {
  directTip!: Part<Label>;
  rewards!: Part<RewardGrid>;
  confirmBtn!: Part<BaseButton>;

  private gains: BasePropData[] = [];

  override onLoad(): void {
    this.confirmBtn.addClick(() => this.close());
  }

  override onShow(from: number, to: number, rewards: Rewards): void {
    // The text gets the difference, not the floors themselves: a jump from 10 to 15 reads 5.
    this.directTip.string = Formatter.formatText(languages.trial_tower_direct_tip, to - from);
    this.gains = gainsOf(rewards);
    this.rewards.show(this.gains, { appear: true, delay: 0.05 });
  }

  /**
   * The effect is started once for each entry, by prop ID and without the amount. Nothing waits
   * for the effects, so listeners get the event while they may still be playing. The event is sent
   * even if `gains` is empty.
   */
  override onClose(): void {
    for (const gain of this.gains) void CommonAnimationHelper.PlayRewardCollectEffect(gain.getPropID());
    EventManager.Instance.emit(EventEnum.TRIAL_TOWER_DIRECT_REWARD_VIEW_CLOSE);
  }
}
