/*
 * Shows two reward strips, one-time and daily, and below them a button either to claim or to go to
 * the sidebar. State comes from the same module as for the other reward view, and one claim
 * request covers both strips. A state change redraws only the buttons; the strips are drawn on
 * show.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { PlatformUtility } from '../hosts/PlatformUtility';
import { AddToMyMiniGameState } from './AddToMyMiniGameActivityData';
import { AddToMyMiniGameModule } from './AddToMyMiniGameModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    AddToSideBarView: AddToSideBarView;
  }
}

/** Shows the rewards for starting the game from the host's sidebar: one for the first time, and one for every day. */
export class AddToSideBarView extends OverGameView {
  goToBtn!: Part<BaseButton>;
  goToBtnTxt!: Part<Label>;
  claimBtn!: Part<BaseButton>;
  rewardContainer!: Part<RewardStrip>;
  dailyRewardContainer!: Part<RewardStrip>;

  override onLoad(): void {
    this.goToBtn.addClick(() => this.go());
    this.claimBtn.addClick(() => void this.claim());
    this.addEvent(EventEnum.ADD_TO_MY_MINI_GAME_STATE_CHANGE, this.showButtons);
  }
  override onShow(): void {
    super.onShow();
    const { rewards, dailyRewards, hasClaimed, isDailyRewardClaimed } = AddToMyMiniGameModule.Instance.Data;
    // Each strip has its own flag. On a later day, with hasClaimed true and isDailyRewardClaimed
    // false, only the first strip is marked as complete.
    this.rewardContainer.show(rewards, { showCompleteGreenMask: hasClaimed });
    this.dailyRewardContainer.show(dailyRewards, { showCompleteGreenMask: isDailyRewardClaimed });
    this.showButtons();
  }

  private showButtons(): void {
    const { status } = AddToMyMiniGameModule.Instance.Data;
    this.claimBtn.node.active = status === AddToMyMiniGameState.CAN_CLAIM;
    // Derived from the line above, so exactly one of the two buttons is active. The order matters.
    this.goToBtn.node.active = !this.claimBtn.node.active;
    // After a claim the other button stays visible, with a text about the next day. In that state
    // go() has nothing to open.
    if (status === AddToMyMiniGameState.HAS_CLAIM) this.goToBtnTxt.string = languages.add_to_side_bar_next_day;
  }
  private go(): void {
    const { hasClaimed, isDailyRewardClaimed } = AddToMyMiniGameModule.Instance.Data;
    // With only one of the two rewards claimed, the player is still sent to the sidebar.
    if (hasClaimed && isDailyRewardClaimed) this.close();
    else PlatformUtility.navigateToScene();
  }
  private async claim(): Promise<void> {
    // Blocks a second tap while the request is under way, which would send a second claim.
    this.claimBtn.interactable = false;
    const reply = await AddToMyMiniGameModule.Instance.reqClaim();
    this.claimBtn.interactable = true;
    // The reply is null if the claim failed; the view closes in either case.
    services.RewardManager.onProcessRewards(reply?.Rewards);
    this.close();
  }
}
