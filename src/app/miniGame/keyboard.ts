import type { EditBox } from '#engine/widgets/editBox';
import type { TextInput } from '#engine/widgets/textInput';
import { host } from './host';

/** The host has no word for "as much as you like". */
const longest = 10_000;

/** The host's own keyboard, with a line of its own above it: the box goes on showing the text itself. */
export class KeyboardOfHost implements TextInput {
  readonly showsText = false;
  private box: EditBox | null = null;

  constructor() {
    host.onKeyboardInput(({ value }) => this.type(value));
    host.onKeyboardConfirm(({ value }) => {
      this.type(value);
      if (!this.box?.multiline) this.box?.submit();
    });
    host.onKeyboardComplete(({ value }) => {
      this.type(value);
      this.box?.blur();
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
  close(): void {
    this.box = null;
    host.hideKeyboard();
  }

  private type(value: string): void {
    const { box } = this;
    box?.type(value);
    if (box && box.string !== value) this.update(box);
  }
}
