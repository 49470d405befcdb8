import { type Clip, cutQuad } from './clip';
import { multiplied, noFlash, noLift, white } from './colours';
import type { Urgency } from './paintBudget';
import type { Quads } from './quads';
import { edgeSteps, type Sheets, type Spot } from './sheets';

/** The numbers of a corner: x, y, u, v, colour, flash and sheet, brightness and grey. */
export const wordsPerCorner = 7;
const wordsPerQuad = wordsPerCorner * 4;
/** The most pieces into which two nested slanted boxes can cut a quad. */
const maxPieces = 8;

/** The quads of a picture with borders. */
const plateQuads = 9;

/** How a view's own quads are coloured. */
export interface Tone {
  colour: number;
  flash: number;
  lift: number;
  grey: boolean;
}

/**
 * The distance from an edge to the next whole pixel. It is 0 if the opposite edge meets the border of the window, where no gap may show.
 */
function pixelOffset(edge: number, across: number, border: number): number {
  return Math.abs(across - border) < 0.01 ? 0 : Math.round(edge) - edge;
}

/** Whether a picture is neither stretched nor mirrored, so that it is shown pixel by pixel as it was painted. */
const isTrueToSize = (a: number, d: number, scale: number): boolean => Math.abs(a - scale) < 1e-6 && Math.abs(d - a) < 1e-6;
const greyBits = 0xff000000 | 0;

/** All quads of a frame, in device pixels, y up. They take one buffer and one draw call. */
export class Batch {
  floats = new Float32Array(4096 * wordsPerQuad);
  words = new Int32Array(this.floats.buffer);
  /** The numbers written so far. */
  size = 0;
  clip: Clip | null = null;
  /** The number of frames drawn so far. */
  frame = 1;
  /** The factor by which the pictures being drawn are painted finer than usual. */
  detail = 1;
  /** How urgently missing pictures have to be painted. */
  urgency: Urgency = 'now';
  /** The number of pictures and letters that were left out because there was no time to paint them. */
  missingCount = 0;
  /** End indices of large pictures in the buffer, by start index. */
  private readonly largePictures = new Map<number, number>();
  /** The size of the window. */
  width = 0;
  height = 0;

  readonly sheets: Sheets;

  constructor(sheets: Sheets) {
    this.sheets = sheets;
  }

  get quads(): number {
    return this.size / wordsPerQuad;
  }

  clear(): void {
    this.size = 0;
    this.largePictures.clear();
    this.clip = null;
    this.frame++;
  }
  /** Removes everything added from index `from` on. A large picture at that place stays, with the plate on which it lies. */
  removeFrom(from: number): void {
    this.size = from;
    for (const [begin, end] of this.largePictures) {
      if (begin < from) continue;
      if (begin - from <= plateQuads * wordsPerQuad) this.size = end;
      break;
    }
    for (const begin of this.largePictures.keys()) if (begin >= this.size) this.largePictures.delete(begin);
  }

  /** Adds quads, transformed by the matrix at index `m` of `t`: (x, y) becomes (a·x + c·y + e, b·x + d·y + f). */
  add(quads: Quads, t: Float64Array, m: number, tone: Tone): void {
    const begin = this.size;
    if (quads.isPlain && this.clip === null && t[m + 1] === 0 && t[m + 2] === 0) this.addPlain(quads, t, m, tone);
    else this.addAll(quads, t, m, tone);
    if (quads.count === 1 && quads.spots[0].sketch !== null && this.size > begin) this.largePictures.set(begin, this.size);
  }

  /** The fast path for what most views show: one upright picture, whole and unclipped. */
  private addPlain({ corners, spots }: Quads, t: Float64Array, m: number, tone: Tone): void {
    const { sheets } = this;
    const wanted = this.detail === 1 ? spots[0] : spots[0].variantFor(this.detail);
    const spot = wanted.sheet < 0 ? this.findPainted(wanted, corners, 0, t, m) : wanted;
    if (spot === null) return;
    spot.frame = sheets.frame;
    this.reserve(1);
    const a = t[m];
    const d = t[m + 3];
    const e = t[m + 4];
    const g = t[m + 5];
    let left = a * corners[0] + e;
    let top = d * corners[1] + g;
    let right = a * corners[4] + e;
    let bottom = d * corners[5] + g;
    if (isTrueToSize(a, d, sheets.scale * this.detail)) {
      const dx = pixelOffset(left, right, this.width);
      const dy = pixelOffset(top, bottom, 0);
      left += dx;
      right += dx;
      top += dy;
      bottom += dy;
    }
    const flash = tone.flash | (spot.sheet << 24);
    const lift = tone.grey ? tone.lift | greyBits : tone.lift;
    const f = this.floats;
    const w = this.words;
    const at = this.size;
    f[at] = f[at + 21] = left;
    f[at + 1] = f[at + 8] = top;
    f[at + 7] = f[at + 14] = right;
    f[at + 15] = f[at + 22] = bottom;
    f[at + 2] = f[at + 23] = spot.left / edgeSteps;
    f[at + 3] = f[at + 10] = spot.top / edgeSteps;
    f[at + 9] = f[at + 16] = spot.right / edgeSteps;
    f[at + 17] = f[at + 24] = spot.bottom / edgeSteps;
    w[at + 4] = w[at + 11] = w[at + 18] = w[at + 25] = tone.colour;
    w[at + 5] = w[at + 12] = w[at + 19] = w[at + 26] = flash;
    w[at + 6] = w[at + 13] = w[at + 20] = w[at + 27] = lift;
    this.size = at + wordsPerQuad;
  }

  private addAll(quads: Quads, t: Float64Array, m: number, tone: Tone): void {
    const { corners, spots, parts, colours, count, ground, crisp } = quads;
    const { sheets, clip, detail } = this;
    this.reserve(clip === null ? count : count * maxPieces);
    const f = this.floats;
    const w = this.words;
    const a = t[m];
    const b = t[m + 1];
    const c = t[m + 2];
    const d = t[m + 3];
    const e = t[m + 4];
    const g = t[m + 5];
    const snap = crisp !== null && b === 0 && isTrueToSize(a, d, sheets.scale * detail);
    const grey = tone.grey ? greyBits : 0;
    let dx = e;
    let dy = g;
    if (snap && crisp === 'together' && count) {
      const last = count * 8 - 8;
      dx += pixelOffset(a * corners[6] + e, a * corners[last + 2] + e, this.width);
      dy += pixelOffset(d * corners[last + 3] + g, d * corners[7] + g, 0);
    }
    const begin = this.size;
    const { missingCount } = this;
    for (let i = 0; i < count; i++) {
      const wanted = detail === 1 ? spots[i] : spots[i].variantFor(detail);
      const spot = wanted.sheet < 0 ? this.findPainted(wanted, corners, i * 8, t, m) : wanted;
      if (spot === null) continue;
      spot.frame = sheets.frame;
      const colour = colours === null ? tone.colour : tone.colour === white ? colours[i] : multiplied(colours[i], tone.colour);
      const flash = (i < ground ? noFlash : tone.flash) | (spot.sheet << 24);
      const lift = (i < ground ? noLift : tone.lift) | grey;
      const from = i * 8;
      const start = this.size;
      if (snap && crisp === 'each') {
        const x = a * corners[from];
        const y = d * corners[from + 1];
        dx = Math.round(x + e) - x;
        dy = Math.round(y + g) - y;
      }
      const left = spot.left / edgeSteps;
      const top = spot.top / edgeSteps;
      const right = spot.right / edgeSteps;
      const bottom = spot.bottom / edgeSteps;
      // Unrolled, since most of a frame's time is spent here.
      let at = start;
      let x = corners[from];
      let y = corners[from + 1];
      f[at] = a * x + c * y + dx;
      f[at + 1] = b * x + d * y + dy;
      f[at + 2] = left;
      f[at + 3] = top;
      w[at + 4] = colour;
      w[at + 5] = flash;
      w[at + 6] = lift;
      at += wordsPerCorner;
      x = corners[from + 2];
      y = corners[from + 3];
      f[at] = a * x + c * y + dx;
      f[at + 1] = b * x + d * y + dy;
      f[at + 2] = right;
      f[at + 3] = top;
      w[at + 4] = colour;
      w[at + 5] = flash;
      w[at + 6] = lift;
      at += wordsPerCorner;
      x = corners[from + 4];
      y = corners[from + 5];
      f[at] = a * x + c * y + dx;
      f[at + 1] = b * x + d * y + dy;
      f[at + 2] = right;
      f[at + 3] = bottom;
      w[at + 4] = colour;
      w[at + 5] = flash;
      w[at + 6] = lift;
      at += wordsPerCorner;
      x = corners[from + 6];
      y = corners[from + 7];
      f[at] = a * x + c * y + dx;
      f[at + 1] = b * x + d * y + dy;
      f[at + 2] = left;
      f[at + 3] = bottom;
      w[at + 4] = colour;
      w[at + 5] = flash;
      w[at + 6] = lift;
      if (parts !== null)
        for (let k = 0, to = start + 2; k < 8; k += 2, to += wordsPerCorner) {
          f[to] = left + (right - left) * parts[from + k];
          f[to + 1] = top + (bottom - top) * parts[from + k + 1];
        }
      this.size = start + wordsPerQuad;
      if (clip !== null) this.cut(clip, start);
    }
    // A word with letters missing is worse than none.
    if (crisp === 'each' && this.missingCount > missingCount) this.size = begin;
  }

  /** Postpones the pictures to a later frame if there is no time to paint them all. Returns whether it did. */
  postpone(spots: readonly Spot[]): boolean {
    const { detail } = this;
    return this.sheets.postpone(detail === 1 ? spots : spots.map(spot => spot.variantFor(detail)));
  }

  /** Returns the picture, painted if necessary, or its sketch. Null if neither can be shown, or if it is out of sight. */
  private findPainted(spot: Spot, corners: Float32Array, from: number, t: Float64Array, m: number): Spot | null {
    if (!this.isInSight(corners, from, t, m)) return null;
    const { sheets } = this;
    const { budget } = sheets;
    const { postponed } = budget;
    if (sheets.paint(spot, this.urgency)) return spot;
    const { sketch } = spot;
    if (sketch !== null && (sketch.sheet >= 0 || sheets.paint(sketch))) return sketch;
    if (budget.postponed > postponed) this.missingCount++;
    return null;
  }

  /** Whether any part of the quad lies within window and clip. It may still be moved to whole pixels, so one pixel is added. */
  private isInSight(corners: Float32Array, from: number, t: Float64Array, m: number): boolean {
    const { clip } = this;
    let left = Number.POSITIVE_INFINITY;
    let bottom = Number.POSITIVE_INFINITY;
    let right = Number.NEGATIVE_INFINITY;
    let top = Number.NEGATIVE_INFINITY;
    for (let at = from; at < from + 8; at += 2) {
      const x = t[m] * corners[at] + t[m + 2] * corners[at + 1] + t[m + 4];
      const y = t[m + 1] * corners[at] + t[m + 3] * corners[at + 1] + t[m + 5];
      left = Math.min(left, x - 1);
      right = Math.max(right, x + 1);
      bottom = Math.min(bottom, y - 1);
      top = Math.max(top, y + 1);
    }
    if (right < 0 || left > this.width || top < 0 || bottom > this.height) return false;
    return clip === null || (right >= clip.left && left <= clip.right && top >= clip.bottom && bottom <= clip.top);
  }

  /** Cuts the last quad at the clip's edges. */
  private cut(clip: Clip, start: number): void {
    const f = this.floats;
    let inside = clip.edges.length === 0;
    let left = true;
    let right = true;
    let below = true;
    let above = true;
    for (let k = 0, at = start; k < 4; k++, at += wordsPerCorner) {
      const x = f[at];
      const y = f[at + 1];
      if (x > clip.left) left = false;
      if (x < clip.right) right = false;
      if (y > clip.bottom) below = false;
      if (y < clip.top) above = false;
      if (x < clip.left || x > clip.right || y < clip.bottom || y > clip.top) inside = false;
    }
    if (inside) return;
    this.size = start;
    if (left || right || below || above) return;
    const { corners, count } = cutQuad(clip, f, start, wordsPerCorner);
    if (count < 3) return;
    const colour = this.words[start + 4];
    const flash = this.words[start + 5];
    const lift = this.words[start + 6];
    for (let i = 1; i < count - 1; i += 2) {
      this.corner(corners, 0, colour, flash, lift);
      this.corner(corners, i, colour, flash, lift);
      this.corner(corners, i + 1, colour, flash, lift);
      this.corner(corners, Math.min(i + 2, count - 1), colour, flash, lift);
    }
  }

  private corner(corners: Float64Array, i: number, colour: number, flash: number, lift: number): void {
    const at = this.size;
    for (let k = 0; k < 4; k++) this.floats[at + k] = corners[i * 4 + k];
    this.words[at + 4] = colour;
    this.words[at + 5] = flash;
    this.words[at + 6] = lift;
    this.size = at + wordsPerCorner;
  }

  private reserve(quads: number): void {
    if (this.size + quads * wordsPerQuad <= this.floats.length) return;
    const larger = new Float32Array(Math.max(this.floats.length * 2, this.size + (quads + 1024) * wordsPerQuad));
    larger.set(this.floats);
    this.floats = larger;
    this.words = new Int32Array(larger.buffer);
  }
}
