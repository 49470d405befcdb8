import type { Point } from '../node';
import type { Ctx, Drawing, Quad, SpriteFrame } from '../picture';
import { premultiplied } from './colours';
import { family, type Writes } from './faces';
import { Quads } from './quads';
import { type Sheets, Spot } from './sheets';

/** Sizes that one drawing is painted in; past these the nearest serves, so that a growing sprite doesn't fill the sheets. */
const mostSizes = 4;
const coarsePixels = 400_000;
const smoothPixels = 60_000;

/** In design units: the place of anything larger would gape while it is painted. */
export const sketchedFrom = 100_000;
const sketchPixels = 1500;

/** How many times their size the pieces of figures are painted in, and how far each of these may be stretched before the next serves. */
const details = [1, 2, 4, 6];
export const mostStretch = 1.25;
/** No piece is enlarged beyond it: one wide ring of a spell would take half a sheet. */
const largestPiece = 440;

/** Knows the spots of all pictures. */
export class Pictures {
  /** One white pixel, for flat colours. */
  readonly white = new Spot('picture', 4, 4, c => {
    c.fillStyle = '#fff';
    c.fillRect(0, 0, 4, 4);
  });
  private spots = new WeakMap<Drawing, Spot[]>();
  private readonly lettered = new WeakMap<Spot, string>();
  private readonly images = new WeakMap<SpriteFrame, Drawing>();
  /** By the place in `details`. */
  private readonly figures = new WeakMap<SpriteFrame, (Quads | undefined)[]>();
  /** How many frames of figures show each piece. */
  private readonly uses = new WeakMap<Drawing, number>();

  private readonly sheets: Sheets;

  constructor(sheets: Sheets) {
    this.sheets = sheets;
  }

  drawing(frame: SpriteFrame): Drawing | undefined {
    const { image } = frame;
    if (frame.drawing || !image) return frame.drawing;
    let drawing = this.images.get(frame);
    if (!drawing) {
      drawing = { width: frame.width, height: frame.height, draw: (c, width, height) => c.drawImage(image, 0, 0, width, height) };
      this.images.set(frame, drawing);
    }
    return drawing;
  }

  /** The drawing's box painted in this size, with what reaches outside it. */
  spot(drawing: Drawing, width = drawing.width, height = drawing.height): Spot {
    let sizes = this.spots.get(drawing);
    if (!sizes) this.spots.set(drawing, (sizes = []));
    const { x, y } = stretchOf(drawing, width, height);
    const bleed = drawing.bleed ?? 0;
    const fullWidth = width + 2 * bleed * x;
    const fullHeight = height + 2 * bleed * y;
    let nearest: Spot | undefined;
    let least = Number.POSITIVE_INFINITY;
    for (const spot of sizes) {
      const off = Math.abs(spot.width - fullWidth) + Math.abs(spot.height - fullHeight);
      if (off < 0.5) return spot;
      if (off < least) {
        least = off;
        nearest = spot;
      }
    }
    if (nearest && !drawing.inset && sizes.length >= mostSizes) return nearest;
    const paint = (c: Ctx, enlarged: number): void => {
      c.scale(x, y);
      c.translate(bleed, bleed);
      drawing.draw(c, width / x, height / y, enlarged);
    };
    const spot = new Spot(drawing.letters ? 'letter' : 'picture', fullWidth, fullHeight, c => paint(c, x));
    if (drawing.coarse) spot.mostPixels = coarsePixels;
    if (drawing.smooth) spot.mostPixels = smoothPixels;
    if (!drawing.inset && spot.kind === 'picture' && fullWidth * fullHeight > sketchedFrom) {
      const share = Math.sqrt(sketchPixels / (fullWidth * fullHeight));
      spot.sketch = new Spot('picture', fullWidth, fullHeight, c => paint(c, x * share));
      spot.sketch.mostPixels = sketchPixels;
    }
    if (drawing.letters) this.lettered.set(spot, drawing.letters);
    sizes.push(spot);
    return spot;
  }

  /** Those with letters in them that are written with other typefaces now. */
  renewLetters(isNew: Writes): void {
    const faces = Object.keys(family) as (keyof typeof family)[];
    const isOld = (letter: string): boolean => faces.some(face => isNew(letter, face));
    this.sheets.renew([...this.sheets.spots].filter(spot => [...(this.lettered.get(spot.origin) ?? '')].some(isOld)));
  }

  /** Paints what the frame shows before it is asked for. False when there is no time left: it goes on in a later frame. */
  paintAhead(frame: SpriteFrame, width: number, height: number, detail = 1): boolean {
    if (!frame.isValid) return true;
    const drawing = this.drawing(frame);
    const spots = frame.quads ? this.figure(frame).spots : drawing ? [this.spot(drawing, width, height)] : [];
    for (const usual of spots) {
      const spot = detail === 1 ? usual : usual.finer(detail);
      if (spot.sheet >= 0) continue;
      if (!this.sheets.patience.allows('ahead')) return false;
      // What found no room is painted when it is drawn; what has its place is only unfinished.
      if (!this.sheets.paint(spot, 'ahead') && spot.place) return false;
    }
    return true;
  }

  /** A frame made of pieces: made once, shared by all who show it. */
  figure(frame: SpriteFrame, zoom = 1): Quads {
    let level = 0;
    while (level < details.length - 1 && zoom > details[level] * mostStretch) level++;
    let made = this.figures.get(frame);
    const known = made?.[level];
    if (known) return known;
    const pieces = frame.quads!();
    if (!made) {
      this.figures.set(frame, (made = []));
      this.countUses(pieces, 1);
    }
    return (made[level] = this.assemble(pieces, details[level]));
  }

  private countUses(pieces: readonly Quad[], change: number): void {
    for (const { drawing } of pieces) {
      const uses = (this.uses.get(drawing) ?? 0) + change;
      this.uses.set(drawing, uses);
      if (uses === 0) this.giveBack(drawing);
    }
  }

  private assemble(pieces: readonly Quad[], detail: number): Quads {
    const quads = new Quads();
    const grounds = pieces.filter(p => p.ground);
    const ordered = grounds.length ? [...grounds, ...pieces.filter(p => !p.ground)] : pieces;
    quads.reset(
      pieces.length,
      pieces.some(p => p.cut),
      pieces.some(p => p.light || (p.alpha ?? 1) < 1),
    );
    quads.ground = grounds.length;
    for (const { drawing, corners, cut, alpha = 1, light } of ordered) {
      const i = quads.count++;
      // Light has no edges that could blur.
      const times = light ? 1 : Math.max(1, Math.min(detail, largestPiece / Math.max(drawing.width, drawing.height)));
      quads.spots.push(this.spot(drawing, drawing.width * times, drawing.height * times));
      quads.corners.set(corners, i * 8);
      if (quads.parts) {
        const [left, top, right, bottom] = cut ?? [0, 0, 1, 1];
        quads.parts.set([left, top, right, top, right, bottom, left, bottom], i * 8);
      }
      if (quads.colours) quads.colours[i] = premultiplied(0xffffff, alpha) & (light ? 0xffffff : -1);
    }
    return quads;
  }

  /** What is drawn by a recipe may come again and is kept. Loaded images and what is written come as new drawings. */
  release(frame: SpriteFrame): void {
    const drawing = this.drawing(frame);
    if (drawing && (frame.image || drawing.letters)) this.erase(drawing);
    else if (drawing) this.giveBack(drawing);
    if (this.figures.delete(frame)) this.countUses(frame.quads!(), -1);
  }
  private erase(drawing: Drawing): void {
    for (const spot of this.spots.get(drawing) ?? []) {
      for (const painted of [spot, ...spot.variants]) this.sheets.erase(painted);
      if (spot.sketch) this.sheets.erase(spot.sketch);
    }
  }
  private giveBack(drawing: Drawing): void {
    for (const spot of this.spots.get(drawing) ?? []) this.sheets.giveBack(spot);
  }
}

/**
 * How a drawing's own measures are stretched in a box. Sliced ones fill it by themselves; where their borders have no room,
 * they shrink evenly.
 */
export function stretchOf({ width: ownWidth, height: ownHeight, inset }: Drawing, width: number, height: number): Point {
  if (!inset) return { x: ownWidth ? width / ownWidth : 1, y: ownHeight ? height / ownHeight : 1 };
  const [top, right, bottom, left] = inset;
  const k = Math.min(1, width / (left + right || 1), height / (top + bottom || 1));
  return { x: k, y: k };
}
