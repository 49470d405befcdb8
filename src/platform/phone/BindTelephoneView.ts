/*
 * Checks the two inputs, hands them to `BindTelephoneModule` and reacts when the module reports
 * success. `onShow` puts the view's callbacks into the module's handles, and `onClose` removes
 * them. A sent code greys the send button and starts a countdown; a successful bind closes the
 * view.
 */
import type { Part } from '#engine/parts';
import type { EditBox } from '#engine/widgets/editBox';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { BindTelephoneModule } from './BindTelephoneModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BindTelephoneView: BindTelephoneView;
  }
}

const phoneNumberLength = 11;
/** Seconds until another code can be requested. */
const resendDelay = 60;

/** Binds a phone number with a code that is sent to the phone. */
export class BindTelephoneView extends BaseUIComponent {
  phoneBox!: Part<EditBox>;
  codeBox!: Part<EditBox>;
  sendBtn!: Part<BaseButton>;
  sendLabel!: Part<Label>;
  confirmBtn!: Part<BaseButton>;
  private left = 0;

  override onLoad(): void {
    this.sendBtn.addClick(() => this.onSend());
    this.confirmBtn.addClick(() => this.onConfirm());
  }
  override onShow(): void {
    const module = BindTelephoneModule.Instance;
    // `onCodeSent` is passed unbound and uses `this`, so the handle has to call it on the target
    // given first.
    module.onSendCodeHandle.setCallBack(this, this.onCodeSent);
    module.onBindSuccessHandle.setCallBack(this, () => this.close());
    this.phoneBox.placeholder = languages.input_phone_number;
    module.clearRedDot();
  }
  override onClose(): void {
    BindTelephoneModule.Instance.clear();
  }

  private onSend(): void {
    const tel = this.phoneBox.string;
    // An empty box gets its own message, unless a number is already bound: then `numberErrorKey`
    // gives that reason instead. Five characters give `please_input_right_phone_number`.
    const refusal = tel || BindTelephoneModule.Instance.hasBindTele ? this.numberErrorKey() : 'please_input_phone_number';
    if (refusal) tell(languages[refusal]);
    else BindTelephoneModule.Instance.sendVCode(Number(tel));
  }
  private onConfirm(): void {
    const code = this.codeBox.string;
    // Problems with the number come first; the code is looked at only when `numberErrorKey`
    // returns null.
    const refusal = this.numberErrorKey() ?? (code ? null : 'please_input_vcode');
    if (refusal) tell(languages[refusal]);
    else BindTelephoneModule.Instance.bindTelephone(Number(this.phoneBox.string), code);
  }
  /** Returns the text key of the reason why the number can't be bound; null if it can. */
  private numberErrorKey(): string | null {
    if (BindTelephoneModule.Instance.hasBindTele) return 'has_bind_phone';
    return this.phoneBox.string.length === phoneNumberLength ? null : 'please_input_right_phone_number';
  }

  private onCodeSent(): void {
    tell(languages.vcode_has_send);
    Utility.setBtnNodeGray(this.sendBtn, true);
    this.left = resendDelay;
    // A countdown from an earlier code may still be running. It is stopped so that a single one
    // lowers `left`.
    this.unschedule(this.countDown);
    this.schedule(this.countDown, 1);
  }
  /**
   * An arrow field keeps `this` and gives `schedule` and `unschedule` the same function. The first
   * call shows 60s, the sixtieth 1s, and the next one restores the label and the button.
   */
  private readonly countDown = (): void => {
    if (this.left > 0) {
      this.sendLabel.string = `${this.left--}s`;
      return;
    }
    this.unschedule(this.countDown);
    this.sendLabel.string = languages.send;
    Utility.setBtnNodeGray(this.sendBtn, false);
  };
}
