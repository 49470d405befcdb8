import type { Point } from '../node';
import type { Ctx, Drawing, Quad, SpriteFrame } from '../picture';
import { premultiplied } from './colours';
import { family, type Writes } from './faces';
import { Quads } from './quads';
import { type Sheets, Spot } from './sheets';

/** The most sizes in which one drawing is painted. Further ones use the nearest, so that a growing sprite doesn't fill the sheets. */
const maxSizes = 4;
const coarsePixels = 400_000;
const smoothPixels = 60_000;

/** The area from which a picture has a sketch, in square design units. The sketch fills its place while the picture is being painted. */
export const sketchedFrom = 100_000;
const sketchPixels = 1500;

/**
 * The sizes in which the pieces of figures are painted, as multiples of their own. Each may be stretched up to `maxStretch` before the
 * next one serves.
 */
const details = [1, 2, 4, 6];
export const maxStretch = 1.25;
/** The largest side to which a piece is enlarged. One wide ring of a spell would take half a sheet. */
const largestPiece = 440;

/** Keeps the spots of all pictures. */
export class Pictures {
  /** A white pixel for flat colours. */
  readonly white = new Spot('picture', 4, 4, c => {
    c.fillStyle = '#fff';
    c.fillRect(0, 0, 4, 4);
  });
  private spots = new WeakMap<Drawing, Spot[]>();
  private readonly lettersBySpot = new WeakMap<Spot, string>();
  private readonly images = new WeakMap<SpriteFrame, Drawing>();
  /** The quads of figures, by their index in `details`. */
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

  /** The spot of a drawing at this size. The spot includes the bleed outside the drawing's box. */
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
    if (nearest && !drawing.inset && sizes.length >= maxSizes) return nearest;
    const paint = (c: Ctx, enlarged: number): void => {
      c.scale(x, y);
      c.translate(bleed, bleed);
      drawing.draw(c, width / x, height / y, enlarged);
    };
    const spot = new Spot(drawing.letters ? 'letter' : 'picture', fullWidth, fullHeight, c => paint(c, x));
    if (drawing.coarse) spot.maxPixels = coarsePixels;
    if (drawing.smooth) spot.maxPixels = smoothPixels;
    if (!drawing.inset && spot.kind === 'picture' && fullWidth * fullHeight > sketchedFrom) {
      const share = Math.sqrt(sketchPixels / (fullWidth * fullHeight));
      spot.sketch = new Spot('picture', fullWidth, fullHeight, c => paint(c, x * share));
      spot.sketch.maxPixels = sketchPixels;
    }
    if (drawing.letters) this.lettersBySpot.set(spot, drawing.letters);
    sizes.push(spot);
    return spot;
  }

  /** Repaints the pictures with letters that are now drawn with another typeface. */
  repaintLetters(isNew: Writes): void {
    const faces = Object.keys(family) as (keyof typeof family)[];
    const isOld = (letter: string): boolean => faces.some(face => isNew(letter, face));
    this.sheets.repaint([...this.sheets.spots].filter(spot => [...(this.lettersBySpot.get(spot.origin) ?? '')].some(isOld)));
  }

  /** Paints a frame's pictures before the frame is drawn. Returns false if there is no time left; call it again in a later frame. */
  paintAhead(frame: SpriteFrame, width: number, height: number, detail = 1): boolean {
    if (!frame.isValid) return true;
    const drawing = this.drawing(frame);
    const spots = frame.quads ? this.figure(frame).spots : drawing ? [this.spot(drawing, width, height)] : [];
    for (const usual of spots) {
      const spot = detail === 1 ? usual : usual.variantFor(detail);
      if (spot.sheet >= 0) continue;
      if (!this.sheets.budget.allows('ahead')) return false;
      // A picture without a place found no room, and is painted when it is drawn. One with a place is only unfinished.
      if (!this.sheets.paint(spot, 'ahead') && spot.place) return false;
    }
    return true;
  }

  /** The quads of a frame made of pieces. They are made once and shared by all who show it. */
  figure(frame: SpriteFrame, zoom = 1): Quads {
    let level = 0;
    while (level < details.length - 1 && zoom > details[level] * maxStretch) level++;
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
      if (uses === 0) this.releaseSpots(drawing);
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

  /**
   * Called when a sprite frame was released. Loaded images and drawings with letters are erased, since they never come again. Other
   * drawings stay painted while there is room.
   */
  release(frame: SpriteFrame): void {
    const drawing = this.drawing(frame);
    if (drawing && (frame.image || drawing.letters)) this.erase(drawing);
    else if (drawing) this.releaseSpots(drawing);
    if (this.figures.delete(frame)) this.countUses(frame.quads!(), -1);
  }
  private erase(drawing: Drawing): void {
    for (const spot of this.spots.get(drawing) ?? []) {
      for (const painted of [spot, ...spot.variants]) this.sheets.erase(painted);
      if (spot.sketch) this.sheets.erase(spot.sketch);
    }
  }
  private releaseSpots(drawing: Drawing): void {
    for (const spot of this.spots.get(drawing) ?? []) this.sheets.release(spot);
  }
}

/**
 * How a drawing's own measures are stretched in a box. Sliced drawings fill it by themselves; where their borders have no room, they shrink
 * evenly.
 */
export function stretchOf({ width: ownWidth, height: ownHeight, inset }: Drawing, width: number, height: number): Point {
  if (!inset) return { x: ownWidth ? width / ownWidth : 1, y: ownHeight ? height / ownHeight : 1 };
  const [top, right, bottom, left] = inset;
  const k = Math.min(1, width / (left + right || 1), height / (top + bottom || 1));
  return { x: k, y: k };
}
