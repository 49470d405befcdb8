/*
 * Asks a yes-or-no question about a daemon and its wearer, and passes on only a yes. `onLoad`
 * connects the buttons, while `onShow` supplies the callback, which the confirm handler looks up
 * at the time of the click. Cancelling just closes the view, so the caller gets no call for it.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    ChangeConfirmPopupView: ChangeConfirmPopupView;
  }
}
interface WornDaemon {
  readonly Name: string;
  readonly heroData: { readonly HeroName: string };
}

/** Asks for confirmation before a daemon is taken from the hero who wears it. */
export class ChangeConfirmPopupView extends BaseUIComponent {
  titleTxt!: Part<Label>;
  confirmBtn!: Part<Node>;
  cancelBtn!: Part<Node>;
  confirmTxt!: Part<Label>;
  cancelTxt!: Part<Label>;
  content!: Part<RichText>;
  private confirmCallback: (() => void) | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.cancelBtn, this.close);
    this.addButtonEvent(this.confirmBtn, () => {
      // Runs before the view closes, so an exception thrown by the callback leaves the pop-up
      // open.
      this.confirmCallback?.();
      this.close();
    });
  }
  override onShow(daemonData: WornDaemon, confirmCallback?: () => void): void {
    // Also assigned when undefined, so that a callback from an earlier question can't run for this
    // one.
    this.confirmCallback = confirmCallback;
    this.titleTxt.string = languages.daemon_exchange_btn;
    const question = Formatter.formatText(languages.daemon_confirm_tips, daemonData.Name, daemonData.heroData.HeroName);
    this.content.string = `<b><color=#4F5E68>${question}</color></b>`;
  }
}
