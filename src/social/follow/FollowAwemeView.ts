/*
 * Shows the follow reward with one of two buttons: go to the account's profile, or claim. The
 * choice comes from FollowAwemeModule's data and is repeated whenever the platform answers.
 */
import type { Part } from '#engine/parts';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { PlatformUtility } from '#platform/hosts/PlatformUtility';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { FollowAwemeModule } from './FollowAwemeModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FollowAwemeView: FollowAwemeView;
  }
}

export class FollowAwemeView extends OverGameView {
  goToBtn!: Part<BaseButton>;
  claimBtn!: Part<BaseButton>;
  rewardContainer!: Part<RewardStrip>;

  override onLoad(): void {
    const module = FollowAwemeModule.Instance;
    this.goToBtn.addClick(() =>
      PlatformUtility.openAwemeUserProfile(() => {
        // Holds only until the platform's answer overwrites it; the buttons change after that
        // answer.
        module.Data.isFollow = true;
        module.askHost(() => this.showButtons());
      }),
    );
    this.claimBtn.addClick(
      onePress(async () => {
        await module.getReward();
        // The window may already be gone after the wait. Otherwise it closes, whether or not the
        // claim was accepted.
        if (this.isValid) this.close();
      }),
    );
  }
  override onShow(): void {
    super.onShow();
    this.rewardContainer.show(FollowAwemeModule.Instance.Data.rewards);
    // Draws the last known state at once, then the next line asks the platform and redraws.
    this.showButtons();
    FollowAwemeModule.Instance.askHost(() => this.showButtons());
  }

  private showButtons(): void {
    // The platform can answer after the window has been destroyed.
    if (!this.isValid) return;
    this.claimBtn.node.active = FollowAwemeModule.Instance.Data.isClaimable;
    this.goToBtn.node.active = !this.claimBtn.node.active;
  }
}
