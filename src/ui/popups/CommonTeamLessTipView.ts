/*
 * Shows a warning with two ways out: change the team, or continue as it is. `onShow` stores the
 * caller's callbacks in fields, and the handlers connected in `onLoad` read them when clicked.
 * Either button runs its callback, if there is one, and then closes the view.
 */
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    CommonTeamLessTipView: CommonTeamLessTipView;
  }
}
export interface TeamLessOptions {
  tip: string;
  continueBtnText?: string;
  changeTeamBtnText?: string;
  changeCallback?: () => void;
  continueCallback?: () => void;
  /** Hides the button that continues with the incomplete team. */
  disableContinueBtn?: boolean;
}

/** Warns the player before a battle if the team has empty places. */
export class CommonTeamLessTipView extends BaseUIComponent {
  desc!: Part<Label>;
  continueText!: Part<Label>;
  changeTeamText!: Part<Label>;
  teamBtn!: Part<Button>;
  continueBtn!: Part<Button>;
  private changeCall: (() => void) | undefined;
  private continueCallBack: (() => void) | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.teamBtn.node, () => {
      this.changeCall?.();
      this.close();
    });
    this.addButtonEvent(this.continueBtn.node, () => {
      this.continueCallBack?.();
      this.close();
    });
  }
  override onShow(options: TeamLessOptions): void {
    this.desc.string = options.tip;
    // A missing or empty text leaves the label as it is, so callers pass only the texts that they
    // want to replace.
    if (options.continueBtnText) this.continueText.string = options.continueBtnText;
    if (options.changeTeamBtnText) this.changeTeamText.string = options.changeTeamBtnText;
    this.changeCall = options.changeCallback;
    this.continueCallBack = options.continueCallback;
    // Set on every showing, so a button hidden earlier comes back: an omitted flag gives
    // `!undefined`, which is true.
    this.continueBtn.node.active = !options.disableContinueBtn;
  }
}
