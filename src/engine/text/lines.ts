import type { Font } from '../backend';

/** A piece of text in one look. Lines are made of pieces of spans. */
export interface Span {
  text: string;
  font: Font;
  colour: number;
}
export interface LinePiece {
  text: string;
  x: number;
  width: number;
  /** The index of the span from which the piece comes. */
  span: number;
}
export interface Line {
  pieces: LinePiece[];
  width: number;
}

/** Signs that no line begins with: they stay with the letter before them. */
const neverFirst = new Set('，。、；：？！）》」』】〉”’…—%,.;:?!)]}~～·');
/** Signs that no line ends with. */
const neverLast = new Set('（《「『【〈“‘([{');

/** Whether a letter must stay with its neighbours. Latin words and numbers must; Chinese text may break between any two letters. */
const isWordChar = (char: string): boolean => {
  const code = char.codePointAt(0)!;
  return code > 0x20 && code < 0x2e80;
};

const mayBreak = (before: string, after: string): boolean => {
  if (before === ' ') return true;
  if (after === ' ' || neverFirst.has(after) || neverLast.has(before)) return false;
  return !(isWordChar(before) && isWordChar(after));
};

/** Puts a text of several lines into one. */
export const joinLines = (text: string): string => text.replace(/[\r\n]+/g, ' ');

export function textWidth(text: string, font: Font): number {
  let width = 0;
  for (const char of text) width += font.advance(char);
  return width;
}

/** Breaks text at "\n", and where a line would get wider than `limit`. A word wider than that is broken anywhere. */
export function breakLines(spans: readonly Span[], limit = Number.POSITIVE_INFINITY): Line[] {
  const single = spans.length === 1 ? singleLine(spans[0], limit) : null;
  if (single) return [single];
  const lines: Line[] = [];
  const chars: string[] = [];
  const widths: number[] = [];
  const spanIndexes: number[] = [];
  let width = 0;
  let lastBreak = 0;

  const endLine = (count: number, wrapped: boolean) => {
    lines.push(lineOf(chars, widths, spanIndexes, wrapped ? countWithoutSpaces(chars, count) : count));
    chars.splice(0, count);
    widths.splice(0, count);
    spanIndexes.splice(0, count);
    while (chars[0] === ' ') {
      chars.shift();
      widths.shift();
      spanIndexes.shift();
    }
    width = 0;
    for (const w of widths) width += w;
    lastBreak = 0;
  };

  for (let s = 0; s < spans.length; s++) {
    for (const char of spans[s].text) {
      if (char === '\n') {
        endLine(chars.length, false);
        continue;
      }
      const advance = spans[s].font.advance(char);
      if (chars.length && mayBreak(chars[chars.length - 1], char)) lastBreak = chars.length;
      // Half a unit of tolerance, so that a text fits into a box of its own width.
      if (chars.length && char !== ' ' && width + advance > limit + 0.5) endLine(lastBreak || chars.length, true);
      chars.push(char);
      widths.push(advance);
      spanIndexes.push(s);
      width += advance;
    }
  }
  lines.push(lineOf(chars, widths, spanIndexes, chars.length));
  return lines;
}

/** Returns the whole text as one line if it fits, or null. This is a fast path for most texts. */
function singleLine({ text, font }: Span, limit: number): Line | null {
  let width = 0;
  for (const char of text) {
    if (char === '\n') return null;
    width += font.advance(char);
  }
  return width > limit + 0.5 ? null : { pieces: text ? [{ text, x: 0, width, span: 0 }] : [], width };
}

const countWithoutSpaces = (chars: string[], count: number): number => {
  while (count && chars[count - 1] === ' ') count--;
  return count;
};

function lineOf(chars: string[], widths: number[], spanIndexes: number[], count: number): Line {
  const pieces: LinePiece[] = [];
  let x = 0;
  for (let i = 0; i < count; i++) {
    let piece = pieces[pieces.length - 1];
    if (piece?.span !== spanIndexes[i]) pieces.push((piece = { text: '', x, width: 0, span: spanIndexes[i] }));
    piece.text += chars[i];
    piece.width += widths[i];
    x += widths[i];
  }
  return { pieces, width: x };
}

export const widest = (lines: readonly Line[]): number => lines.reduce((w, l) => Math.max(w, l.width), 0);
