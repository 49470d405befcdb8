import type { Font, TextRun, TextStyle } from '../backend';
import { createCanvasContext } from '../host/canvasContext';
import type { Ctx } from '../picture';
import { premultiplied, white } from './colours';
import { family, type Writes } from './faces';
import type { Quads } from './quads';
import { type Sheets, Spot } from './sheets';

interface Glyph {
  readonly advance: number;
  /** Rim and shadow, drawn behind all letters of a text. */
  readonly back: Spot | null;
  /** Like `back`, but with the style's lining, for texts of a dark colour. */
  readonly lined: Spot | null;
  readonly front: Spot | null;
}

let measuringContext: Ctx | null = null;
const getMeasuringContext = (): Ctx => (measuringContext ??= createCanvasContext(1, 1));

const isWide = (char: string): boolean => char > '\u2e7f';
/**
 * Whether the letter is a Chinese one. These are squares in every typeface, so a typeface that loads late doesn't change the layout of
 * texts.
 */
const isSquare = (char: string): boolean => isWide(char) && char.length === 1;

/**
 * The font size at which all letters are painted, before they are scaled. At each new font size a browser looks up the typefaces again,
 * which takes milliseconds.
 */
const em = 64;

/** The letter whose middle is the middle of the line. */
const lineLetter = (face: TextStyle['face']): string => (face === 'number' ? '0' : '国');

/** Whether the eye sees the colour as dark. The blue, purple and red of grades are; their gold and white are not. */
const isDark = (rgb: number): boolean => 0.299 * (rgb >> 16) + 0.587 * ((rgb >> 8) & 255) + 0.114 * (rgb & 255) < 140;

/** The distances from a burst's middle to its tips and notches, all the way round. */
const burstRadii = [1.05, 0.45, 0.8, 0.45, 1, 0.45, 0.75, 0.45, 1.05, 0.45, 0.85, 0.45, 0.95, 0.45];

/** Letters of one style, painted one by one when first shown. */
export class Letters implements Font {
  readonly lineHeight: number;
  /** The room around a letter for its rim and shadow, and for strokes that reach out of its box. */
  private readonly margin: number;
  private readonly rim: number;
  private readonly lining: number;
  /** The letters' size as a share of `em`. */
  private readonly scale: number;
  private readonly glyphs = new Map<string, Glyph>();
  /** The distance from the middle of the line down to the baseline, before scaling; -1 until it is measured. */
  private baseline = -1;

  readonly style: TextStyle;
  private readonly sheets: Sheets;

  constructor(style: TextStyle, sheets: Sheets) {
    this.style = style;
    this.sheets = sheets;
    const { size, rim, lining, shadow } = style;
    this.lineHeight = size * 1.26;
    this.scale = size / em;
    this.rim = ((rim?.width ?? 0) * size) / 24;
    this.lining = rim && lining ? (lining.width * size) / 24 : 0;
    this.margin = Math.ceil((this.rim + this.lining) / 2 + Math.max(Math.abs(shadow?.x ?? 0), Math.abs(shadow?.y ?? 0)) + size * 0.1) + 1;
  }

  advance(char: string): number {
    return this.glyph(char).advance;
  }

  glyph(char: string): Glyph {
    let glyph = this.glyphs.get(char);
    if (!glyph) this.glyphs.set(char, (glyph = this.make(char)));
    return glyph;
  }

  /** Paints letters before they are written. False when there is no time left. */
  paintAhead(chars: string): boolean {
    const { budget } = this.sheets;
    for (const char of chars) {
      if (!budget.allows('ahead')) return false;
      const { back, front } = this.glyph(char);
      for (const spot of [back, front]) if (spot && spot.sheet < 0) this.sheets.paint(spot, 'ahead');
    }
    return budget.allows('ahead');
  }

  /** Forgets all letters, since they may have other widths now. */
  forget(): void {
    this.glyphs.clear();
    this.baseline = -1;
  }

  /** Repaints the letters that are now drawn with another typeface. Returns whether some have other widths. */
  repaint(isNew: Writes): boolean {
    const { face } = this.style;
    // The baseline of all letters is measured on this one.
    const isWhole = isNew(lineLetter(face), face);
    if (isWhole) this.baseline = -1;
    let haveChanged = false;
    for (const [char, glyph] of this.glyphs) {
      if (!isWhole && !isNew(char, face)) continue;
      if (isSquare(char)) this.sheets.repaint([glyph.back, glyph.lined, glyph.front]);
      else {
        this.glyphs.set(char, this.make(char, glyph));
        haveChanged = true;
      }
    }
    return haveChanged;
  }

  /** Adds one layer of a run: `back` is rim and shadow, `front` the letters. */
  addQuads(quads: Quads, run: TextRun, part: 'back' | 'front'): void {
    const { margin } = this;
    const half = this.lineHeight / 2 + margin;
    const colour = part === 'front' ? premultiplied(run.colour, 1) : white;
    const layer = part === 'back' && this.lining && isDark(run.colour) ? 'lined' : part;
    let x = run.x;
    for (const char of run.text) {
      const glyph = this.glyph(char);
      const spot = glyph[layer];
      if (spot) quads.colours![quads.box(spot, x - margin, run.y - half, x - margin + spot.width, run.y - half + spot.height)] = colour;
      x += glyph.advance;
    }
  }

  /** Makes a letter's glyph. `old` is shown until there is time to paint the new one. */
  private make(char: string, old?: Glyph): Glyph {
    const c = getMeasuringContext();
    c.font = this.css(char);
    const exact =
      isSquare(char) || char === this.style.burst ? this.style.size : c.measureText(char).width * this.scale * (this.style.widthRatio ?? 1);
    // Whole device pixels, so that equal letters look equal.
    const advance = Math.round(exact * this.sheets.scale) / this.sheets.scale;
    if (!char.trim()) return { advance, back: null, lined: null, front: null };
    const width = exact + 2 * this.margin;
    const height = this.lineHeight + 2 * this.margin;
    const { rim, lining, shadow } = this.style;
    const spot = (paint: (c: Ctx) => void, before?: Spot | null): Spot =>
      Object.assign(new Spot('letter', width, height, paint), { sketch: before && before.sheet < 0 ? before.sketch : (before ?? null) });
    return {
      advance,
      back: rim || shadow ? spot(c => this.paintBack(c, char), old?.back) : null,
      lined: rim && lining ? spot(c => this.paintBack(c, char, this.lining), old?.lined) : null,
      front: spot(c => this.paintFront(c, char), old?.front),
    };
  }

  private css(char: string): string {
    const { face, weight } = this.style;
    return `${face === 'number' && isWide(char) ? 900 : weight} ${em}px ${family[face]}`;
  }

  /** Sets the letter's font, and puts the origin at the beginning of its line, in the middle. */
  private prepare(c: Ctx, char: string): void {
    c.font = this.css(char);
    if (this.baseline < 0) {
      const m = c.measureText(lineLetter(this.style.face));
      this.baseline = (m.actualBoundingBoxAscent - m.actualBoundingBoxDescent) / 2 || em * 0.36;
    }
    c.lineJoin = 'round';
    c.translate(this.margin, this.margin + this.lineHeight / 2);
    c.scale(this.scale, this.scale);
  }

  private paintBack(c: Ctx, char: string, within = 0): void {
    this.prepare(c, char);
    const { rim, lining, shadow } = this.style;
    c.lineWidth = (this.rim + within) / this.scale;
    if (shadow) {
      c.fillStyle = c.strokeStyle = shadow.colour;
      this.write(c, rim ? 'stroke' : 'fill', char, shadow.x / this.scale, shadow.y / this.scale);
    }
    if (!rim) return;
    c.strokeStyle = rim.colour;
    this.write(c, 'stroke', char);
    if (!lining || !within) return;
    c.lineWidth = within / this.scale;
    c.strokeStyle = lining.colour;
    this.write(c, 'stroke', char);
  }

  private paintFront(c: Ctx, char: string): void {
    this.prepare(c, char);
    const { fill } = this.style;
    c.fillStyle = '#fff';
    if (fill) {
      const gradient = c.createLinearGradient(0, -em * 0.42, 0, em * 0.42);
      for (const [i, colour] of fill.entries()) gradient.addColorStop(i / Math.max(1, fill.length - 1), colour);
      c.fillStyle = gradient;
    }
    this.write(c, 'fill', char);
  }

  private write(c: Ctx, how: 'fill' | 'stroke', char: string, x = 0, y = 0): void {
    const { burst, widthRatio = 1 } = this.style;
    if (char !== burst) {
      c.save();
      c.translate(x, 0);
      c.scale(widthRatio, 1);
      c[`${how}Text`](char, 0, y + this.baseline);
      c.restore();
      return;
    }
    const half = em / 2;
    c.beginPath();
    for (const [i, share] of burstRadii.entries()) {
      const angle = (i / burstRadii.length) * 2 * Math.PI + 0.2;
      c.lineTo(x + half + Math.sin(angle) * share * half, y - Math.cos(angle) * share * half);
    }
    c.closePath();
    c[how]();
  }
}

export function layText(quads: Quads, runs: readonly TextRun[]): void {
  let letters = 0;
  for (const run of runs) letters += run.text.length;
  quads.reset(letters * 2, false, true);
  quads.crisp = 'each';
  for (const run of runs) {
    const { style } = run.font;
    if (style.rim || style.shadow) (run.font as Letters).addQuads(quads, run, 'back');
  }
  for (const run of runs) (run.font as Letters).addQuads(quads, run, 'front');
}
