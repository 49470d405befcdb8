import type { Ctx } from '../picture';
import { findErasable, lastDrawn } from './findErasable';
import { PaintBudget, type Urgency, type Waiting } from './paintBudget';
import { type Place, Shelves } from './shelves';

export type SpotKind = 'picture' | 'letter';

/** Steps across a sheet in which edges are given. A 32-bit float can't hold finer ones. */
export const edgeSteps = 1 << 24;

/** The variants of most spots: none. */
const none: Spot[] = [];

/** Details that differ by less are equal. Only rounding tells them apart. */
const sameDetail = 1e-7;

/** A painting with its place on the sheets. It is painted when it is first drawn, or ahead of that. */
export class Spot implements Waiting {
  /** The index of the sheet, or -1 until all of the spot is painted. */
  sheet = -1;
  /**
   * The edges on the sheet, in `edgeSteps`. Whole numbers lie in the object itself, while fractions would have to be fetched from
   * elsewhere.
   */
  left = 0;
  top = 0;
  right = 0;
  bottom = 0;
  /** The last frame that drew the spot. */
  frame = 0;
  /** The frame in which its last user released the spot. The painting stays while there is room, since it may be shown again. */
  releasedIn = 0;
  place: Place | null = null;
  /** The index of the sheet on which `place` lies. */
  placeSheet = -1;
  /** Pixels per design unit in `place`. */
  scale = 1;
  /** The number of parts that are painted. A large picture is painted in several. */
  parts = 0;
  postponedIn = -1;
  waited = 0;
  /** Maximum number of pixels that the spot may take. */
  maxPixels = Number.POSITIVE_INFINITY;
  /** The same picture with a handful of pixels, shown while this one waits. */
  sketch: Spot | null = null;

  /** The factor by which the spot is painted finer than usual. */
  detail = 1;
  /** Finer versions of the spot, made by `variantFor`. Each has its own place. */
  variants = none;
  /** The spot of which this is a finer version. */
  origin: Spot = this;

  readonly kind: SpotKind;
  /** The size in design units. */
  readonly width: number;
  readonly height: number;
  readonly paint: (c: Ctx) => void;

  constructor(kind: SpotKind, width: number, height: number, paint: (c: Ctx) => void) {
    this.kind = kind;
    this.width = width;
    this.height = height;
    this.paint = paint;
  }

  /** Returns the version of the spot that is painted `detail` times finer. */
  variantFor(detail: number): Spot {
    const { variants } = this;
    for (let i = 0; i < variants.length; i++) if (Math.abs(variants[i].detail - detail) < sameDetail) return variants[i];
    const fine = new Spot(this.kind, this.width, this.height, this.paint);
    fine.detail = detail;
    fine.origin = this;
    fine.maxPixels = this.maxPixels;
    if (this.kind === 'picture') fine.sketch = this.sketch;
    if (variants === none) this.variants = [fine];
    else variants.push(fine);
    return fine;
  }
}

export interface Surface {
  /** Clears the place and lets `draw` fill it, from (0, 0). The place is no larger than `smallPlace` or `largestPart`. */
  paint(place: Place, draw: (c: Ctx) => void): void;
}
/** The largest place that is painted as a whole. */
export const smallPlace = { width: 256, height: 256 };
/**
 * The largest part of all other places. Canvases of more than a megabyte take several times as long to be painted and sent, and a frame has
 * no time for more.
 */
export const largestPart = { width: 768, height: 64 };

export const fits = (place: Pick<Place, 'width' | 'height'>, room: typeof smallPlace): boolean =>
  place.width <= room.width && place.height <= room.height;

type SheetKind = SpotKind | 'large';
interface Sheet {
  kind: SheetKind;
  readonly shelves: Shelves;
  readonly surface: Surface;
}

/**
 * Sheets that are reserved for each kind, out of eight. Letters have their own, since they come and go one by one and would leave holes
 * between pictures. So have large pictures, which would find no room between small ones. Other sheets go to the kind that needs them first,
 * and on to the next kind when nothing on them is in sight.
 */
const reserved: Readonly<Record<SheetKind, number>> = { picture: 1, large: 2, letter: 2 };
const kinds = Object.keys(reserved) as SheetKind[];
/** Frames out of sight after which a picture that found no room for its full size may try again. */
const downscaledFrames = 60;
/** The size in pixels from which a picture without room is better blurred than missing. */
const blurredFrom = 64;
/** Clear pixels round each picture, so that its edges are mixed with them and not with its neighbours. */
const border = 1;

/**
 * The shared sheets on which everything is painted. A spot is painted when it is first drawn and the frame has time. If there is no room
 * left, the spots that weren't drawn for longest are erased. They are painted again when they are needed.
 */
export class Sheets {
  /** The number of the current frame. Spots that it has drawn are never overwritten. */
  frame = 1;
  readonly budget = new PaintBudget();
  /** The width and height of each sheet, in pixels. */
  size: number;
  /** Device pixels per design unit. */
  scale: number;
  private maxSheets: number;
  private readonly openSurface: (size: number) => Surface;
  private readonly sheets: Sheet[] = [];
  private readonly painted = new Set<Spot>();
  private readonly outdated = new Set<Spot>();
  /** Spots that are coarser than they should be, for want of room. */
  private readonly downscaled = new Set<Spot>();
  /** The frame until which each kind looks for no room. A search takes time, so a failed one isn't repeated at once. */
  private readonly retryAt: Record<SheetKind, number> = { picture: 0, large: 0, letter: 0 };
  /** A kind that has less than its share, but found a sheet of another kind only in use. It takes one at the next frame's start. */
  private claimingKind: SheetKind | null = null;

  constructor(size: number, scale: number, maxSheets: number, openSurface: (size: number) => Surface) {
    this.size = size;
    this.scale = scale;
    this.maxSheets = maxSheets;
    this.openSurface = openSurface;
  }

  /** Bytes of the spots in use. Those that were painted ahead, or released, don't count. */
  get bytes(): number {
    let pixels = 0;
    for (const { frame, releasedIn, place } of this.painted) if (frame > releasedIn) pixels += place!.width * place!.height;
    return pixels * 4;
  }
  /** Whether something had no room or no time, so that it is worth drawing again. */
  get isWaiting(): boolean {
    const { retryAt } = this;
    return this.budget.postponed > 0 || this.outdated.size > 0 || this.frame < Math.max(retryAt.picture, retryAt.large, retryAt.letter);
  }
  get spots(): Iterable<Spot> {
    return this.painted;
  }
  get count(): number {
    return this.sheets.length;
  }
  surface(index: number): Surface {
    return this.sheets[index].surface;
  }

  nextFrame(): void {
    this.frame++;
    this.budget.nextPicture();
    // Nothing is drawn yet in this frame, so the claiming kind can take any sheet.
    if (this.claimingKind) this.takeOver(this.claimingKind, this.frame);
    this.claimingKind = null;
    for (const spot of this.downscaled) if (spot.frame < this.frame - downscaledFrames) this.erase(spot);
    this.paintOutdated();
  }

  /**
   * Postpones the spots to a later frame, all together, if there is no time to paint them. Returns whether it did. If one of them is
   * painted already, none is postponed.
   */
  postpone(spots: readonly Spot[]): boolean {
    if (!spots.length || this.budget.allows('soon') || spots.some(spot => spot.sheet >= 0)) return false;
    this.budget.postpone(spots[0], 'soon');
    return true;
  }

  /** Paints a spot. False when there is no room or no time; it may work in a later frame. */
  paint(spot: Spot, urgency: Urgency = 'now'): boolean {
    const { budget } = this;
    if (!budget.allows(urgency)) {
      if (urgency !== 'ahead') budget.postpone(spot, urgency);
      return false;
    }
    if (!spot.place && !this.findPlace(spot, urgency)) return false;
    spot.frame = this.frame;
    if (urgency === 'ahead') spot.releasedIn = this.frame;
    const parts = partsOf(spot.place!);
    let taken = parts.length > 1 && urgency !== 'ahead' && !budget.isEndless ? this.paintSketch(spot) : 0;
    while (spot.parts < parts.length) {
      // The next part will take about as long as the last one.
      if (taken && !budget.allows(urgency, taken)) {
        if (urgency !== 'ahead') budget.postpone(spot, urgency);
        return false;
      }
      taken = budget.spend(() => this.paintPart(spot, parts[spot.parts]));
      spot.parts++;
    }
    spot.sheet = spot.placeSheet;
    // A letter's sketch is the same letter in the typeface that was used before.
    if (spot.kind === 'letter' && spot.sketch) {
      this.release(spot.sketch);
      spot.sketch = null;
    }
    return true;
  }
  /** Paints the sketch, and returns the milliseconds that it took: it runs the whole drawing, as each part does. */
  private paintSketch({ sketch }: Spot): number {
    if (!sketch || sketch.sheet >= 0 || !(sketch.place || this.findPlace(sketch, 'now'))) return 0;
    sketch.frame = this.frame;
    sketch.sheet = sketch.placeSheet;
    return this.budget.spend(() => this.paintPart(sketch, sketch.place!));
  }

  private findPlace(spot: Spot, urgency: Urgency): boolean {
    const fitting = (this.size - 2 * border) / Math.max(spot.width, spot.height);
    const wanted = Math.min(this.scale * spot.detail, fitting, Math.sqrt(spot.maxPixels / (spot.width * spot.height)));
    let scale = wanted;
    let isLarge = false;
    for (;;) {
      const width = Math.ceil(spot.width * scale);
      const height = Math.ceil(spot.height * scale);
      if (!(width > 0 && height > 0)) return false;
      const place = { width: width + 2 * border, height: height + 2 * border };
      const kind = spot.kind === 'picture' && !fits(place, smallPlace) ? 'large' : spot.kind;
      isLarge ||= kind === 'large';
      const found = this.frame < this.retryAt[kind] ? null : this.findRoom(kind, place, urgency !== 'ahead');
      if (found) {
        this.give(spot, scale, ...found);
        if (scale < wanted) this.downscaled.add(spot);
        return true;
      }
      if (urgency === 'ahead') return false;
      if (this.claimingKind === kind) {
        this.budget.postpone(spot, urgency);
        return false;
      }
      // The pictures of this frame may be scattered over all sheets.
      if (kind === 'large' || Math.max(width, height) > blurredFrom) scale /= 2;
      else {
        this.pauseSearch(kind);
        if (isLarge) this.pauseSearch('large');
        return false;
      }
    }
  }

  private pauseSearch(kind: SheetKind): void {
    if (this.frame >= this.retryAt[kind]) this.retryAt[kind] = this.frame + 30;
  }

  private give(spot: Spot, scale: number, sheet: number, place: Place): void {
    spot.placeSheet = sheet;
    spot.place = place;
    spot.scale = scale;
    spot.parts = 0;
    const left = place.x + border;
    const top = place.y + border;
    // A picture that was too large for a sheet is stretched: its outermost pixels must not fade into the clear ones.
    const trim = scale < this.scale * spot.detail ? 0.5 : 0;
    const right = left + spot.width * scale - trim;
    const bottom = top + spot.height * scale - trim;
    const edges = [left + trim, top + trim, right, bottom].map(v => Math.round((v / this.size) * edgeSteps) | 0);
    [spot.left, spot.top, spot.right, spot.bottom] = edges;
    this.painted.add(spot);
  }

  private paintPart({ placeSheet, place, scale, paint }: Spot, part: Place): void {
    const { x, y, width, height } = place!;
    this.sheets[placeSheet].surface.paint(part, c => {
      c.translate(x + border - part.x, y + border - part.y);
      c.beginPath();
      c.rect(0, 0, width - 2 * border, height - 2 * border);
      c.clip();
      c.scale(scale, scale);
      paint(c);
    });
  }

  /** Repaints spots when there is time. Until then the old paintings are shown. */
  repaint(spots: readonly (Spot | null)[]): void {
    for (const spot of spots) {
      if (!spot) continue;
      if (spot.sheet >= 0) this.outdated.add(spot);
      else spot.parts = 0;
      this.repaint(spot.variants);
    }
  }
  private paintOutdated(): void {
    if (!this.outdated.size) return;
    for (const spot of [...this.outdated].sort(byPosition)) {
      if (!this.budget.allows('soon')) return;
      this.outdated.delete(spot);
      if (spot.sheet >= 0) for (const part of partsOf(spot.place!)) this.budget.spend(() => this.paintPart(spot, part));
    }
  }

  /** Called when the last user of a spot is gone. The picture stays until its place is needed. */
  release(spot: Spot): void {
    for (const variant of [...spot.variants]) this.release(variant);
    if (this.downscaled.has(spot)) this.erase(spot);
    else spot.releasedIn = this.frame;
  }
  erase(spot: Spot): void {
    if (!spot.place) return;
    this.sheets[spot.placeSheet].shelves.give(spot.place);
    this.painted.delete(spot);
    this.downscaled.delete(spot);
    spot.place = null;
    spot.sheet = -1;
    // A finer version is also forgotten, since each width of the window may need others.
    const { variants } = spot.origin;
    if (spot.origin !== spot) variants.splice(variants.indexOf(spot), 1);
  }

  /**
   * Clears all sheets after a change of scale or a lost context. The next frame repaints everything at once, since nothing is left to show.
   */
  eraseAll(): void {
    for (const spot of this.painted) this.erase(spot);
    this.retryAt.picture = this.retryAt.large = this.retryAt.letter = 0;
    this.claimingKind = null;
    this.budget.hurry();
  }
  /** Clears all sheets, and continues with new ones of another size. Returns the old surfaces, for the caller to destroy. */
  replace(size: number, maxSheets: number): Surface[] {
    this.eraseAll();
    this.size = size;
    this.maxSheets = maxSheets;
    return this.sheets.splice(0).map(({ surface }) => surface);
  }

  private findRoom(kind: SheetKind, place: typeof smallPlace, mayErase: boolean): [index: number, place: Place] | null {
    const found = this.takePlace(kind, place);
    if (found) return found;
    if (this.mayOpen(kind)) {
      this.sheets.push({ kind, shelves: new Shelves(this.size), surface: this.openSurface(this.size) });
      return this.takePlace(kind, place);
    }
    if (!mayErase) return null;
    if (this.surplusOf(kind) < 0 && this.takeOver(kind)) return this.takePlace(kind, place);
    // Spots of the last frame are probably needed in the next one, so they stay.
    if (this.makeRoom(kind, place, this.frame - 1) || this.takeOver(kind)) return this.takePlace(kind, place);
    if (this.surplusOf(kind) < 0 && kinds.some(other => this.surplusOf(other) > 0)) this.claimingKind = kind;
    else if (this.makeRoom(kind, place, this.frame)) return this.takePlace(kind, place);
    // Small pictures leave holes between large ones, but that is better than to miss them.
    else if (kind !== 'large' && this.makeRoom('large', place, this.frame - 1)) return this.takePlace('large', place);
    return null;
  }
  /**
   * Whether a kind may open another sheet. The first sheet of each kind is guaranteed, and it can take back the rest of its share later.
   */
  private mayOpen(kind: SheetKind): boolean {
    const without = kinds.filter(other => !this.sheets.some(sheet => sheet.kind === other));
    return without.includes(kind) || this.sheets.length + without.length < this.maxSheets;
  }
  private shareOf(kind: SheetKind): number {
    return Math.ceil((reserved[kind] * this.maxSheets) / 8);
  }
  /** The number of a kind's sheets beyond its share. */
  private surplusOf(kind: SheetKind): number {
    return this.sheets.filter(sheet => sheet.kind === kind).length - this.shareOf(kind);
  }

  private takePlace(kind: SheetKind, { width, height }: typeof smallPlace): [number, Place] | null {
    for (let i = 0; i < this.sheets.length; i++) {
      const place = this.sheets[i].kind === kind ? this.sheets[i].shelves.take(width, height) : null;
      if (place) return [i, place];
    }
    return null;
  }

  /** Takes over a sheet that another kind can spare, unless something on it was drawn since `frame`. */
  private takeOver(kind: SheetKind, frame = this.frame - 1): boolean {
    const bySheet = this.spotsBySheet();
    const latest = bySheet.map((spots, i) =>
      this.sheets[i].kind !== kind && this.surplusOf(this.sheets[i].kind) > 0 ? lastDrawn(spots) : this.frame,
    );
    const oldest = latest.indexOf(Math.min(...latest));
    if (latest[oldest] >= frame) return false;
    for (const spot of bySheet[oldest]) this.erase(spot);
    this.sheets[oldest].kind = kind;
    return true;
  }
  private spotsBySheet(): Spot[][] {
    const bySheet = this.sheets.map((): Spot[] => []);
    for (const spot of this.painted) bySheet[spot.placeSheet].push(spot);
    return bySheet;
  }

  /**
   * Makes room for a place, by erasing spots that weren't drawn since `frame`. For small places it clears some more room, since a search
   * for each letter would take longer than painting it.
   */
  private makeRoom(kind: SheetKind, { width, height }: typeof smallPlace, frame: number): boolean {
    const bySheet = this.spotsBySheet();
    const wide = Math.max(width, this.size / 8);
    const groups = this.sheets.flatMap(({ shelves, kind: own }, i) =>
      own === kind ? (findErasable(bySheet[i], shelves, wide, height, frame) ?? []) : [],
    );
    if (!groups.length) return false;
    for (const spot of groups.reduce((a, b) => (b.latest < a.latest ? b : a)).spots) this.erase(spot);
    return true;
  }
}

/** Sorts spots by their place, since neighbours that follow one another are sent together. */
const byPosition = (a: Spot, b: Spot): number => a.placeSheet - b.placeSheet || a.top - b.top || a.left - b.left;

function partsOf(place: Place): Place[] {
  if (fits(place, smallPlace)) return [place];
  const { x, y, width, height } = place;
  const parts: Place[] = [];
  for (let down = 0; down < height; down += largestPart.height)
    for (let across = 0; across < width; across += largestPart.width)
      parts.push({
        x: x + across,
        y: y + down,
        width: Math.min(largestPart.width, width - across),
        height: Math.min(largestPart.height, height - down),
      });
  return parts;
}
