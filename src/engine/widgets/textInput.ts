import type { EditBox } from './editBox';

/** Where the player types: a field of the page, a mini-game's keyboard, or nothing in tests. */
export interface TextInput {
  /** The box was given the focus. What is typed goes to `box.type`, the end of it to `box.blur`. */
  open(box: EditBox): void;
  /** Text or place of the box was changed by code. */
  update(box: EditBox): void;
  close(box: EditBox): void;
  /** Draws the text itself while the box is edited. */
  readonly showsText: boolean;
}

const none: TextInput = { open() {}, update() {}, close() {}, showsText: false };

export let textInput: TextInput = none;
export function useTextInput(input: TextInput): void {
  textInput = input;
}
