import type { EditBox } from './editBox';

export type KeyboardListener = (result?: { value: string }) => void;

/** Where the player types: a field of the page, a mini-game's keyboard, or nothing in tests. */
export interface TextInput {
  /** Called when the box gets the focus. Typed text goes to `box.type`, the end of the editing to `box.blur`. */
  open(box: EditBox): void;
  /** Called when code has changed the box's text or place. */
  update(box: EditBox): void;
  close(box: EditBox): void;
  /**
   * Calls back once: with the text of the box that was closed last if the keyboard still has to report it, otherwise immediately. Inputs
   * without this method report everything before a box is closed.
   */
  onComplete?(callback: KeyboardListener): void;
  /** Whether this input draws the text itself while the box is edited. Call `box.show` when it changes. */
  readonly showsText: boolean;
}

const none: TextInput = { open() {}, update() {}, close() {}, showsText: false };

export let textInput: TextInput = none;
export function useTextInput(input: TextInput): void {
  textInput = input;
}
