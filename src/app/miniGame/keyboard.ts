import type { EditBox } from '#engine/widgets/editBox';
import type { TextInput } from '#engine/widgets/textInput';
import { host } from './host';

/** The longest text. The host has no value for "no limit". */
const longest = 10_000;

/** The host's own keyboard. It has a line for the text itself, but the box still shows the text, too. */
export class KeyboardOfHost implements TextInput {
  readonly showsText = false;
  private box: EditBox | null = null;
  /** True while the keyboard closes. The host tells that only later, when another box may be open already. */
  private leaving = false;

  constructor() {
    host.onKeyboardInput(({ value }) => this.type(value));
    host.onKeyboardConfirm(({ value }) => {
      this.type(value);
      if (!this.box?.multiline) this.box?.submit();
    });
    host.onKeyboardComplete(({ value }) => {
      const { box, leaving } = this;
      this.leaving = false;
      if (leaving) return;
      this.type(value);
      this.box = null;
      box?.blur();
    });
  }

  open(box: EditBox): void {
    this.box = box;
    host.showKeyboard({
      defaultValue: box.string,
      maxLength: box.maxLength || longest,
      multiple: box.multiline,
      confirmHold: false,
      confirmType: 'done',
      keyboardType: box.kind === 'text' ? 'text' : 'number',
      fail: () => box.blur(),
    });
  }
  update(box: EditBox): void {
    host.updateKeyboard({ value: box.string });
  }
  close(box: EditBox): void {
    if (box !== this.box) return;
    this.box = null;
    this.leaving = true;
    host.hideKeyboard({ fail: () => (this.leaving = false) });
  }

  private type(value: string): void {
    const { box } = this;
    box?.type(value);
    if (box && box.string !== value) this.update(box);
  }
}
