import type { EditBox } from '#engine/widgets/editBox';
import type { TextInput } from '#engine/widgets/textInput';
import { host } from './host';

/** The host has no word for "as much as you like". */
const longest = 10_000;

/** The host's own keyboard, with a line of its own above it: the box goes on showing the text itself. */
export class KeyboardOfHost implements TextInput {
  readonly showsText = false;
  private box: EditBox | null = null;
  /** The keyboard was sent away, and hasn't told yet that it is gone: by then the next box may be open. */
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
