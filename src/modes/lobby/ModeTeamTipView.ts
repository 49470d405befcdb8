/*
 * Passes the player's choice to the caller through two optional callbacks. `onShow` stores them,
 * and both buttons go through `answer`, which runs the chosen one and then closes the view.
 */
import type { Part } from '#engine/parts';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTempleTeamTipView: ModeTeamTipView;
    ThreeKingDomsTeamTipView: ModeTeamTipView;
  }
}

/** Asks whether to fight with a line-up that isn't full. The lobbies use the common view instead. */
export class ModeTeamTipView extends BaseUIComponent {
  teamBtn!: Part<BaseButton>;
  continueBtn!: Part<BaseButton>;

  private changeCall: (() => void) | undefined;
  private continueCallBack: (() => void) | undefined;

  override onLoad(): void {
    this.teamBtn.addClick(() => this.answer(this.changeCall));
    this.continueBtn.addClick(() => this.answer(this.continueCallBack));
  }

  override onShow(changeCall?: () => void, continueCallBack?: () => void): void {
    // Both are overwritten at each opening, even with undefined, so an earlier caller's callback
    // is never kept.
    this.changeCall = changeCall;
    this.continueCallBack = continueCallBack;
  }

  /**
   * Without a callback, the button merely closes the view.
   */
  private answer(callback: (() => void) | undefined): void {
    callback?.();
    this.close();
  }
}
