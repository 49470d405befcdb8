import { nodeToScreen } from '../input/touch';
import { screen } from '../screen';
import type { EditBox } from './editBox';
import type { TextInput } from './textInput';

/** The smallest font size of the field, in pixels. Phones zoom into fields with smaller letters. */
const minFontSize = 16;

const inputModes = { text: 'text', number: 'numeric', tel: 'tel' } as const;

/** Lays a real field of the page over the box while it is edited, so that every keyboard and input method works. */
export class PageTextInput implements TextInput {
  readonly showsText = true;
  private readonly canvas: HTMLElement;
  private field: HTMLInputElement | HTMLTextAreaElement | null = null;

  private readonly fonts: string;

  constructor(canvas: HTMLElement, fonts = 'sans-serif') {
    this.canvas = canvas;
    this.fonts = fonts;
  }

  open(box: EditBox): void {
    this.field?.remove();
    const field = document.createElement(box.multiline ? 'textarea' : 'input');
    this.field = field;
    if (field instanceof HTMLInputElement) field.type = box.password ? 'password' : 'text';
    field.inputMode = inputModes[box.kind];
    field.value = box.string;
    field.autocomplete = 'off';
    field.setAttribute('enterkeyhint', box.multiline ? 'enter' : 'done');
    this.placeField(field, box);
    let composing = false;
    field.addEventListener('compositionstart', () => {
      composing = true;
    });
    field.addEventListener('compositionend', () => {
      composing = false;
      this.updateBox(field, box);
    });
    // Chinese that is still being composed isn't text yet.
    field.addEventListener('input', () => composing || this.updateBox(field, box));
    field.addEventListener('keydown', event => {
      const { key, isComposing } = event as KeyboardEvent;
      if (composing || isComposing) return;
      if (key === 'Escape') box.blur();
      else if (key === 'Enter' && !box.multiline) box.submit();
    });
    field.addEventListener('blur', () => {
      if (this.field !== field) return;
      if (composing) this.updateBox(field, box);
      box.blur();
    });
    document.body.append(field);
    // Called at once, since phones show their keyboard only within the tap itself.
    field.focus({ preventScroll: true });
    // Follows the box, which may still move while the first screen is being built.
    const follow = (): void => {
      if (this.field !== field) return;
      this.placeField(field, box);
      requestAnimationFrame(follow);
    };
    requestAnimationFrame(follow);
  }
  update(box: EditBox): void {
    if (this.field && this.field.value !== box.string) this.field.value = box.string;
  }
  close(): void {
    const { field } = this;
    this.field = null;
    field?.remove();
  }

  private updateBox(field: HTMLInputElement | HTMLTextAreaElement, box: EditBox): void {
    box.type(field.value);
    if (field.value !== box.string) field.value = box.string;
  }
  private placeField(field: HTMLElement, box: EditBox): void {
    const { label, node } = box;
    const page = this.canvas.getBoundingClientRect();
    const pixelsPerUnit = page.width / screen.width;
    const low = nodeToScreen(label.node, label.node.left, node.bottom);
    const high = nodeToScreen(node, node.left + node.width, node.bottom + node.height);
    const base = nodeToScreen(node, node.left, node.bottom);
    const fontSize = label.fontSize * label.node.worldScaleX * pixelsPerUnit;
    const shrink = Math.min(1, fontSize / minFontSize);
    Object.assign(field.style, {
      position: 'fixed',
      left: `${page.left + low.x * pixelsPerUnit}px`,
      top: `${page.top + (screen.height - high.y) * pixelsPerUnit}px`,
      width: `${(Math.max(40, high.x - low.x - (low.x - base.x)) * pixelsPerUnit) / shrink}px`,
      height: `${((high.y - base.y) * pixelsPerUnit) / shrink}px`,
      fontSize: `${fontSize / shrink}px`,
      transform: `scale(${shrink})`,
      transformOrigin: '0 0',
      fontFamily: this.fonts,
      color: `#${label.colour.toString(16).padStart(6, '0')}`,
      textAlign: label.align,
      background: 'none',
      border: 'none',
      outline: 'none',
      padding: '0',
      margin: '0',
      resize: 'none',
    });
  }
}
