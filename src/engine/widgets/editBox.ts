import { Component } from '../component';
import { touchInput } from '../input/touch';
import { type Node, NodeEvent } from '../node';
import type { Part } from '../parts';
import { joinLines } from '../text/lines';
import type { Label } from './label';
import { textInput } from './textInput';

/**
 * Emitted on the box's node, with the box. Only the player's actions emit them, except for `Began`, which comes before the keyboard opens:
 * a listener may still change the text to begin with.
 */
export const EditEvent = { Began: 'editing-began', Changed: 'text-changed', Ended: 'editing-ended', Return: 'editing-return' } as const;

/** A line of text that the player writes, or several with `multiline`. */
export class EditBox extends Component {
  label!: Part<Label>;
  hint?: Part<Label>;
  /** The most letters; 0 for no limit. */
  maxLength = 0;
  multiline = false;
  password = false;
  /** The keyboard that a phone shows. */
  kind: 'text' | 'number' | 'tel' = 'text';
  interactable = true;
  private _string = '';
  private focused = false;

  get string(): string {
    return this._string;
  }
  /** Changes the text without an event. */
  set string(text: string) {
    this._string = this.limitText(String(text));
    if (!this.node) return;
    this.show();
    if (this.focused) textInput.update(this);
  }
  get placeholder(): string {
    return this.hint?.string ?? '';
  }
  set placeholder(text: string) {
    if (this.hint) this.hint.string = text;
  }
  get isFocused(): boolean {
    return this.focused;
  }

  focus(): void {
    if (this.focused || !this.isRunning) return;
    this.node.emit(EditEvent.Began, this);
    this.focused = true;
    touchInput.on('begin', this.blurIfOutside, this);
    textInput.open(this);
    this.show();
  }
  /** Ends the editing, with an event. */
  blur(): void {
    if (!this.focused) return;
    this.focused = false;
    touchInput.off('begin', this.blurIfOutside, this);
    textInput.close(this);
    this.show();
    this.node.emit(EditEvent.Ended, this);
  }
  /** Called when the player has changed the text. */
  type(text: string): void {
    const next = this.limitText(text);
    if (next === this._string) return;
    this._string = next;
    this.show();
    this.node.emit(EditEvent.Changed, this);
  }
  /** Called when the player pressed the return key. */
  submit(): void {
    this.node.emit(EditEvent.Return, this);
    this.blur();
  }

  /** Shows the text, unless the input does. */
  show(): void {
    const isShownByInput = this.focused && textInput.showsText;
    const { label, hint } = this;
    label.string = this.password ? '•'.repeat([...this._string].length) : this._string;
    label.node.visible = !isShownByInput;
    if (hint) hint.node.active = !this._string && !isShownByInput;
  }

  override onAttach(): void {
    this.show();
  }
  override onEnable(): void {
    this.node.on(NodeEvent.TouchEnd, this.tapped, this);
  }
  override onDisable(): void {
    this.node.off(NodeEvent.TouchEnd, this.tapped, this);
    this.blur();
  }

  private tapped(): void {
    if (this.interactable) this.focus();
  }
  /** Ends the editing before another control hears of the touch. */
  private blurIfOutside(x: number, y: number): void {
    const hit = touchInput.findTarget(x, y, hasTouchEnd);
    if (hit !== this.node) this.blur();
  }
  private limitText(text: string): string {
    const line = this.multiline ? text : joinLines(text);
    return this.maxLength ? [...line].slice(0, this.maxLength).join('') : line;
  }
}

const hasTouchEnd = (node: Node): boolean => node.hasListener(NodeEvent.TouchEnd) || node.hasListener(NodeEvent.TouchStart);
