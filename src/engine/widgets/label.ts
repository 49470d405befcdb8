/*
 * Lays out a text that has one font and colour throughout. The base class breaks it into lines,
 * and this class deals with text that is too big: `shrink` lowers the font before the breaking,
 * `clamp` cuts lines after it. Other modes keep the base result.
 */
import { fontOf } from '../text/fonts';
import { type Line, type Span, textWidth } from '../text/lines';
import { TextWidget } from './textWidget';

const minFontSize = 10;

/** Plain text in one look. */
export class Label extends TextWidget {
  /** Translates a text from the layout when the label first appears. */
  override onEnable(): void {
    const { string } = this;
    // Assigning the value just read looks idle, but the translation hangs on it.
    this.string = string;
    super.onEnable();
  }

  protected override makeSpans(): Span[] {
    return [{ text: this.string, font: this.font, colour: this.colour }];
  }

  protected override fitLines(limit: number): Line[] {
    if (this.overflow === 'shrink') this.shrink(limit);
    const lines = super.fitLines(limit);
    if (this.overflow !== 'clamp') return lines;
    const maxLines = Math.max(1, Math.floor((this.node.height + 0.5) / this.lineHeight));
    if (lines.length > maxLines) this.cutLines(lines, maxLines, limit);
    return lines;
  }

  /** Shrinks the letters until the text fits. Sizes go in steps, so that few of them are painted. */
  private shrink(limit: number): void {
    const [span] = this.spans;
    // Starts from `fontSize` every time, so a shrunken text can grow back. From 25 it stops at 11,
    // as 9 is below the minimum.
    for (let size = this.fontSize; ; size -= 2) {
      span.font = fontOf(this.style(size));
      if (size - 2 < minFontSize || this.fits(span, limit)) return;
    }
  }
  /**
   * A box lower than two lines gets one line, so only the width counts.
   */
  private fits({ text, font }: Span, limit: number): boolean {
    const { height } = this.node;
    if (height < 2 * font.lineHeight) return textWidth(text, font) <= limit + 0.5;
    return super.fitLines(limit).length * font.lineHeight <= height + 0.5;
  }
  private cutLines(lines: Line[], maxLines: number, limit: number): void {
    lines.length = maxLines;
    const last = lines[maxLines - 1].pieces[0];
    if (!last) return;
    const { font } = this.spans[0];
    // Splits by code points, so no surrogate pair is halved.
    const letters = [...last.text];
    while (letters.length && textWidth(`${letters.join('')}…`, font) > limit + 0.5) letters.pop();
    last.text = `${letters.join('')}…`;
    last.width = lines[maxLines - 1].width = textWidth(last.text, font);
  }
}
