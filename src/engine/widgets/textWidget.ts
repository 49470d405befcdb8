import type { Font, TextRun, TextStyle } from '../backend';
import { Component } from '../component';
import { director } from '../director';
import { type Content, flexOf, isBeingPlaced } from '../layout/flex';
import { Layout } from '../layout/layout';
import { NodeEvent } from '../node';
import { fontOf, styleOf, type TextLook } from '../text/fonts';
import { breakLines, type Line, type LinePiece, type Span, widest } from '../text/lines';
import { translated } from '../text/translation';

export type TextAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';

/**
 * What happens to text that doesn't fit. `none`: the node takes the text's size. `grow`: the width stays, lines wrap, the height follows.
 * `clamp`: the size stays, the rest is cut. `shrink`: the size stays, the letters get smaller.
 */
export type Overflow = 'none' | 'grow' | 'clamp' | 'shrink';

const plainLook: TextLook = { face: 'body', weight: 500 };

/** Base of labels and rich texts. The node's size is right as soon as a text is set, while drawing waits for the end of the frame. */
export abstract class TextWidget extends Component implements Content {
  private _string = '';
  private _fontSize = 24;
  private _look = plainLook;
  private _colour = 0xffffff;
  private _align: TextAlign = 'center';
  private _verticalAlign: VerticalAlign = 'center';
  private _overflow: Overflow = 'none';
  private _lineHeight = 0;
  private _outlined = true;
  private _grey = false;
  private ownFont: Font | null = null;
  private queued = false;
  /** The pieces of the text in order, with their present looks. */
  spans: Span[] = [];
  protected lines: Line[] = [];
  private wrapWidth = Number.NaN;
  private fittedWidth = 0;
  private fittedHeight = 0;

  /** Splits the text into pieces, with their present looks. */
  protected abstract makeSpans(): Span[];

  get string(): string {
    return this._string;
  }
  set string(text: string) {
    const shown = translated(String(text));
    if (shown === this._string) return;
    this._string = shown;
    this.changed();
  }
  /** Translates a text that was set before the translations were loaded. */
  retranslate(): void {
    this.string = this._string;
  }
  get fontSize(): number {
    return this._fontSize;
  }
  set fontSize(size: number) {
    if (size === this._fontSize) return;
    this._fontSize = size;
    this.restyled();
  }
  /** The size in which letters are shown: less than `fontSize` where the text was shrunk to fit. */
  get shownFontSize(): number {
    return this._overflow === 'shrink' ? (this.spans[0]?.font.style.size ?? this._fontSize) : this._fontSize;
  }
  /** Typeface, weight, rim with its lining, fill and shadow. */
  get look(): TextLook {
    return this._look;
  }
  set look(look: TextLook) {
    this._look = look;
    this.restyled();
  }
  get colour(): number {
    return this._colour;
  }
  set colour(rgb: number) {
    if (rgb === this._colour) return;
    this._colour = rgb;
    if (!this.node) return;
    this.recolour();
    this.node.emit(NodeEvent.ColorChanged);
  }
  get outline(): TextStyle['rim'] | null {
    return this._look.rim ?? null;
  }
  set outline(rim: TextStyle['rim'] | null) {
    this.look = { ...this._look, rim: rim ?? undefined };
  }
  /** Whether the letters have their outline. */
  get outlined(): boolean {
    return this._outlined;
  }
  set outlined(on: boolean) {
    if (on === this._outlined) return;
    this._outlined = on;
    this.restyled();
  }
  get shadow(): TextStyle['shadow'] | null {
    return this._look.shadow ?? null;
  }
  set shadow(shadow: TextStyle['shadow'] | null) {
    this.look = { ...this._look, shadow: shadow ?? undefined };
  }
  get grey(): boolean {
    return this._grey;
  }
  set grey(on: boolean) {
    if (on === this._grey) return;
    this._grey = on;
    this.node?.view.grey(on);
  }
  get align(): TextAlign {
    return this._align;
  }
  set align(align: TextAlign) {
    this._align = align;
    this.redraw();
  }
  /** The place of the text in a box that is higher. */
  get verticalAlign(): VerticalAlign {
    return this._verticalAlign;
  }
  set verticalAlign(align: VerticalAlign) {
    this._verticalAlign = align;
    this.redraw();
  }
  get overflow(): Overflow {
    return this._overflow;
  }
  set overflow(overflow: Overflow) {
    if (overflow === this._overflow) return;
    this._overflow = overflow;
    this.fittedWidth = Number.NaN;
    this.updateFlexContent();
    this.changed();
  }
  /** The distance from line to line; 0 for the letters' own. */
  get lineHeight(): number {
    return this._lineHeight || this.font.lineHeight;
  }
  set lineHeight(height: number) {
    this._lineHeight = height;
    this.changed();
  }
  protected get hasOwnLineHeight(): boolean {
    return this._lineHeight > 0;
  }

  /** The width of the text, whatever the node's size. */
  get textWidth(): number {
    return widest(this.lines);
  }
  get textHeight(): number {
    return this.blockHeight(this.lines.length);
  }

  override onAttach(): void {
    if (this._grey) this.node.view.grey(true);
    this.updateFlexContent();
    this.changed();
  }
  override onEnable(): void {
    this.redraw();
  }
  override onReshape(): void {
    const fits = this._overflow === 'none' || (this._overflow === 'grow' && this.wrapWidth === this.node.width);
    if (!fits) this.remeasure();
    this.redraw();
  }

  /** The letters of text without marks. */
  protected get font(): Font {
    this.ownFont ??= fontOf(this.style());
    return this.ownFont;
  }
  protected style(size = this._fontSize, look = this._look): TextStyle {
    return styleOf(this._outlined ? look : { ...look, rim: undefined }, size);
  }

  private restyled(): void {
    this.ownFont = null;
    this.changed();
  }
  /** Called when text or letters have changed. Measures the text again, and sets the node's size. */
  protected changed(): void {
    if (!this.node) return;
    this.spans = this.makeSpans();
    this.remeasure();
    this.redraw();
  }
  private recolour(): void {
    const newSpans = this.makeSpans();
    // Only colours have changed: letters and line breaks stay, and so does a size that was shrunk to fit.
    for (let i = 0; i < this.spans.length; i++) this.spans[i].colour = newSpans[i].colour;
    this.redraw();
  }

  private remeasure(): void {
    const { node } = this;
    const wraps = this._overflow !== 'none';
    this.wrapWidth = node.width;
    this.lines = this.fitLines(wraps && node.width > 0 ? node.width : Number.POSITIVE_INFINITY);
    if (this._overflow === 'grow') {
      if (!isBeingPlaced(node)) node.setSize(node.width || this.textWidth, this.textHeight);
      this.wrapWidth = node.width;
      node.parent?.layout?.invalidate();
    } else if (this._overflow === 'none' && !isBeingPlaced(node)) this.fitNode(this.textWidth, this.textHeight);
  }
  /** Takes the text's size. A layout may have stretched the node, so only a change of the text's own size counts. */
  private fitNode(width: number, height: number): void {
    const { node } = this;
    const same = width === this.fittedWidth && height === this.fittedHeight;
    this.fittedWidth = width;
    this.fittedHeight = height;
    if (same && node.parent?.layout instanceof Layout) return;
    const flex = flexOf(node);
    node.setSize(flex.fixedWidth ? node.width : width, flex.fixedHeight ? node.height : height);
  }
  protected fitLines(limit: number): Line[] {
    return breakLines(this.spans, limit);
  }
  protected blockHeight(lines: number): number {
    return lines * this.lineHeight;
  }

  // --- layout

  private updateFlexContent(): void {
    if (this.node) flexOf(this.node).content = this._overflow === 'none' || this._overflow === 'grow' ? this : null;
  }
  naturalWidth(): number {
    return this._overflow === 'none' ? this.textWidth : widest(breakLines(this.spans));
  }
  heightFor(width: number): number {
    if (this._overflow === 'none' || width === this.wrapWidth) return this.textHeight;
    return this.blockHeight(breakLines(this.spans, width || Number.POSITIVE_INFINITY).length);
  }

  // --- drawing

  protected redraw(): void {
    if (this.queued || !this.node || !this.isRunning) return;
    this.queued = true;
    director.unsettled.push(this);
  }
  /** @internal */
  settle(): void {
    this.queued = false;
    if (!this.node.isValid) return;
    this.draw();
  }
  protected draw(): void {
    const runs: TextRun[] = [];
    this.eachPiece((piece, x, y) => {
      const { font, colour } = this.spans[piece.span];
      runs.push({ text: piece.text, x, y, font, colour });
    });
    this.node.view.text(runs);
  }
  /** Visits each piece with its left edge and the middle of its line. */
  protected eachPiece(visit: (piece: LinePiece, x: number, y: number) => void): void {
    const { node, lines, lineHeight } = this;
    const share = this._align === 'left' ? 0 : this._align === 'right' ? 1 : 0.5;
    const offset = (node.height - this.textHeight) * (this._verticalAlign === 'top' ? 1 : this._verticalAlign === 'bottom' ? 0 : 0.5);
    let y = node.bottom + offset + (this.textHeight + (lines.length - 1) * lineHeight) / 2;
    for (const line of lines) {
      const left = node.left + (node.width - line.width) * share;
      for (const piece of line.pieces) visit(piece, left + piece.x, y);
      y -= lineHeight;
    }
  }
}
