import { hearsTouches } from '../input/hitTest';
import { nodeToScreen, touchInput } from '../input/touch';
import { screen } from '../screen';
import type { EditBox } from './editBox';
import { isCovered } from './isCovered';
import type { TextInput } from './textInput';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** The smallest font size of the field, in pixels. Phones zoom into fields with smaller letters. */
const minFontSize = 16;
/** The smallest width that is left to the letters, in design units. */
const minTextWidth = 40;
/** What all boxes have behind their letters, with the shade below the upper edge. Browsers that darken pages darken it with the letters. */
const paper = { colour: '#fffdf6', shade: '#c9a76a40', shadeHeight: 6 } as const;
/** The `keyCode` of keys that an input method uses itself. Safari reports them after the word has ended. */
const composingKey = 229;

const inputModes = { text: 'text', number: 'numeric', tel: 'tel' } as const;

/** Lays a real field of the page over the box while it is edited, so that every keyboard and input method works. */
export class PageTextInput implements TextInput {
  private readonly canvas: HTMLElement;
  private readonly fonts: string;
  private field: Field | null = null;
  /** True while a word is being composed. Writing into the field would break it off. */
  private isComposing = false;
  private isHidden = false;

  constructor(canvas: HTMLElement, fonts = 'sans-serif') {
    this.canvas = canvas;
    this.fonts = fonts;
  }

  get showsText(): boolean {
    return !this.isHidden;
  }

  open(box: EditBox): void {
    const field = document.createElement(box.multiline ? 'textarea' : 'input');
    this.field = field;
    this.isComposing = this.isHidden = false;
    if (field instanceof HTMLInputElement) field.type = box.password ? 'password' : 'text';
    field.inputMode = inputModes[box.kind];
    field.value = box.string;
    field.autocomplete = 'off';
    field.setAttribute('enterkeyhint', box.multiline ? 'enter' : 'done');
    this.placeField(field, box);
    this.listen(field, box);
    document.body.append(field);
    // Called at once, since phones show their keyboard only within the tap itself. The page may move, or the keyboard would cover the box.
    field.focus();
    this.follow(field, box);
  }
  update(box: EditBox): void {
    const { field } = this;
    if (field && !this.isComposing && field.value !== box.string) field.value = box.string;
  }
  close(): void {
    // Without taking the keyboard from it: see `follow`.
    if (this.field) Object.assign(this.field.style, { opacity: '0', pointerEvents: 'none' });
    this.field = null;
  }

  private listen(field: Field, box: EditBox): void {
    /** Ignores what the browser still reports after the field was closed. */
    const on = <T extends Event>(type: string, act: (event: T) => void): void =>
      field.addEventListener(type, event => {
        if (this.field !== field) return;
        act(event as T);
        // Closed by a key or by the browser, the field has no use for the focus. In a page that is hidden now, it might open the keyboard
        // again at the return.
        if (this.field !== field) field.remove();
      });
    const take = (): void => {
      const { maxLength } = box;
      if (maxLength && !this.isComposing) cutWritten(field, maxLength);
      // A word that is being composed may still become shorter. The box would cut the text's end.
      if (!maxLength || [...field.value].length <= maxLength) box.type(field.value);
      this.update(box);
    };
    on('input', take);
    on('compositionstart', () => {
      this.isComposing = true;
    });
    on('compositionend', () => {
      this.isComposing = false;
      // Later, since some browsers change the text once more after this event.
      setTimeout(() => this.field === field && take());
    });
    on<KeyboardEvent>('keydown', ({ key, keyCode }) => {
      if (keyCode === composingKey) return;
      if (key === 'Escape') box.blur();
      else if (key === 'Enter' && !box.multiline) box.submit();
    });
    on('blur', () => box.blur());
  }

  /** Keeps the field on its box in every frame, since the box may move or be covered. Removes the field after it was closed. */
  private follow(field: Field, box: EditBox): void {
    const look = (): void => {
      if (this.field === field) {
        this.placeField(field, box);
        this.hideIfCovered(field, box);
      } else if (!touchInput.touches.length) {
        field.remove();
        if (!this.field) scrollTo(0, 0);
        return;
      }
      // While a finger is down, the closed field stays: without it the keyboard closes, and the page moves away under the finger.
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  }
  private hideIfCovered(field: Field, box: EditBox): void {
    // What is only seen, such as a toast, lets touches through. On the canvas, they would close the keyboard.
    field.style.pointerEvents = isCovered(box.node, hearsTouches) ? 'none' : '';
    const isHidden = isCovered(box.node);
    if (isHidden === this.isHidden) return;
    this.isHidden = isHidden;
    field.style.opacity = isHidden ? '0' : '';
    box.show();
  }
  /** Lays the field over the whole box: a tap beside it would close the keyboard. */
  private placeField(field: HTMLElement, { label, node }: EditBox): void {
    const page = this.canvas.getBoundingClientRect();
    const pixelsPerUnit = page.width / screen.width;
    const low = nodeToScreen(node, node.left, node.bottom);
    const high = nodeToScreen(node, node.left + node.width, node.bottom + node.height);
    const text = nodeToScreen(label.node, label.node.left, label.node.bottom);
    const scale = label.node.worldScaleX;
    const fontSize = label.fontSize * scale * pixelsPerUnit;
    const shrink = Math.min(1, fontSize / minFontSize);
    const px = (units: number): string => `${(units * pixelsPerUnit) / shrink}px`;
    const width = high.x - low.x;
    Object.assign(field.style, {
      position: 'fixed',
      left: `${page.left + low.x * pixelsPerUnit}px`,
      top: `${page.top + (screen.height - high.y) * pixelsPerUnit}px`,
      boxSizing: 'border-box',
      width: px(width),
      height: px(high.y - low.y),
      padding: `${px(text.y - low.y)} ${px(Math.min(text.x - low.x, (width - minTextWidth) / 2))}`,
      fontSize: `${fontSize / shrink}px`,
      transform: `scale(${shrink})`,
      transformOrigin: '0 0',
      fontFamily: this.fonts,
      color: `#${label.colour.toString(16).padStart(6, '0')}`,
      textAlign: label.align,
      background: `linear-gradient(${paper.shade} 0 0) 0 0 / 100% ${px(paper.shadeHeight * scale)} no-repeat content-box, ${paper.colour} content-box`,
      border: 'none',
      outline: 'none',
      margin: '0',
      resize: 'none',
    });
  }
}

/**
 * Cuts a text that is too long where it was just written, before the caret. The field's own `maxLength` would count most emoji as two
 * letters, and not every browser applies it to composed words.
 */
function cutWritten(field: Field, maxLength: number): void {
  const { value } = field;
  const surplus = [...value].length - maxLength;
  if (surplus <= 0) return;
  const caret = field.selectionEnd ?? value.length;
  const kept = [...value.slice(0, caret)].slice(0, -surplus).join('');
  field.value = kept + value.slice(caret);
  field.setSelectionRange(kept.length, kept.length);
}
