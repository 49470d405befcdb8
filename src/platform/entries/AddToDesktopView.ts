/*
 * Lets the player add the game to the desktop and then claim the reward. The buttons follow the
 * flags in the module's data, and they are refreshed on showing, on the shortcut event and when
 * the host answers. The rewards are read once per showing, so they must be loaded before the view
 * opens.
 */
import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import type { RewardStrip } from '#items/widget/RewardStrip';
import type { BaseButton } from '#ui/views/BaseButton';
import { OverGameView } from '#ui/views/OverGameView';
import { PlatformUtility } from '../hosts/PlatformUtility';
import { AddToDesktopModule } from './AddToDesktopModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    AddToDesktopView: AddToDesktopView;
  }
}

/** Shows the reward for adding the game to the desktop. */
export class AddToDesktopView extends OverGameView {
  goToBtn!: Part<BaseButton>;
  claimBtn!: Part<BaseButton>;
  rewardContainer!: Part<RewardStrip>;

  override onLoad(): void {
    this.goToBtn.addClick(() => AddToDesktopModule.Instance.install());
    this.claimBtn.addClick(() => void this.claim());
    this.addEvent(EventEnum.LOGIN_FROM_DESKTOP_SHORTCUT, this.showButtons);
  }
  override onShow(): void {
    super.onShow();
    const module = AddToDesktopModule.Instance;
    this.rewardContainer.show(module.Data.rewards);
    this.showButtons();
    module.checkLanuchID();
    // The answer may arrive after the view is gone. The flag is stored in any case, but the
    // buttons are touched only while the view is valid.
    PlatformUtility.hasShortcutInstalled(isInstalled => {
      module.Data.loginFromDesktopGame = isInstalled;
      if (this.isValid) this.showButtons();
    });
  }

  private showButtons(): void {
    const { loginFromDesktopGame, isRewardClaimed } = AddToDesktopModule.Instance.Data;
    this.claimBtn.node.active = loginFromDesktopGame && !isRewardClaimed;
    // Exactly one of the two buttons is visible at any time.
    this.goToBtn.node.active = !this.claimBtn.node.active;
  }
  private async claim(): Promise<void> {
    // Blocks a second claim while the request is running. An invalid reply makes `getReward`
    // return early, and the view closes then as well.
    this.claimBtn.interactable = false;
    await AddToDesktopModule.Instance.getReward();
    this.claimBtn.interactable = true;
    this.close();
  }
}
