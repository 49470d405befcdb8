import type { EditBox } from '#engine/widgets/editBox';
import type { KeyboardListener, TextInput } from '#engine/widgets/textInput';
import { host } from './host';

/** The maximum text length if the input has none, since the host has no value for "unlimited". */
const maxTextLength = 10_000;
/** The time in milliseconds after which a closed keyboard counts as reported. Hosts need less, but may leave out a report. */
const reportTimeout = 2000;

/** Text input with the host's own keyboard. The keyboard shows the text as well, but the input box still displays it. */
export class HostKeyboard implements TextInput {
  readonly showsText = false;
  private box: EditBox | null = null;
  /**
   * Listeners for each keyboard that the game has closed and the host still has to report, the oldest first. The host reports the end only
   * later, when another box may already be open.
   */
  private readonly closing = new Set<KeyboardListener[]>();

  constructor() {
    host.onKeyboardInput(({ value }) => this.type(value));
    host.onKeyboardConfirm(({ value }) => {
      this.type(value);
      if (!this.box?.multiline) this.box?.submit();
    });
    host.onKeyboardComplete(result => {
      const [closed] = this.closing;
      if (closed) {
        this.report(closed, result);
        return;
      }
      const { box } = this;
      this.type(result.value);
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
    const closed: KeyboardListener[] = [];
    this.closing.add(closed);
    setTimeout(() => this.report(closed), reportTimeout);
    // Refused if the player's touch has already begun to close the keyboard. The host reports its text all the same.
    host.hideKeyboard({ fail() {} });
  }
  onComplete(callback: KeyboardListener): void {
    const last = [...this.closing].pop();
    if (last) last.push(callback);
    else callback();
  }

  private report(closed: KeyboardListener[], result?: { value: string }): void {
    if (this.closing.delete(closed)) for (const listener of closed) listener(result);
  }
  private type(value: string): void {
    const { box } = this;
    box?.type(value);
    if (box && box.string !== value) this.update(box);
  }
}
