import type { EditBox } from '#engine/widgets/editBox';
import type { TextInput } from '#engine/widgets/textInput';
import { host } from './host';

/** The maximum text length if the input has none, since the host has no value for "unlimited". */
const maxTextLength = 10_000;

/** Text input with the host's own keyboard. The keyboard shows the text as well, but the input box still displays it. */
export class HostKeyboard implements TextInput {
  readonly showsText = false;
  private box: EditBox | null = null;
  /** True while the keyboard is closing. The host reports the end only later, when another box may already be open. */
  private isClosing = false;

  constructor() {
    host.onKeyboardInput(({ value }) => this.type(value));
    host.onKeyboardConfirm(({ value }) => {
      this.type(value);
      if (!this.box?.multiline) this.box?.submit();
    });
    host.onKeyboardComplete(({ value }) => {
      const { box, isClosing } = this;
      this.isClosing = false;
      if (isClosing) return;
      this.type(value);
      this.box = null;
      box?.blur();
    });
  }

  open(box: EditBox): void {
    this.box = box;
    host.showKeyboard({
      defaultValue: box.string,
      maxLength: box.maxLength || maxTextLength,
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
    this.isClosing = true;
    host.hideKeyboard({ fail: () => (this.isClosing = false) });
  }

  private type(value: string): void {
    const { box } = this;
    box?.type(value);
    if (box && box.string !== value) this.update(box);
  }
}
