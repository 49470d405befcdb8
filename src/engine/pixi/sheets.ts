import type { Ctx } from '../picture';
import { type Place, Shelves } from './shelves';

export type SpotKind = 'picture' | 'letter';

/** Across a sheet: as fine as the device's own numbers. */
export const edgeSteps = 1 << 24;

/** Something painted on a sheet, or to be painted there as soon as it is drawn. */
export class Spot {
  /** Number of the sheet, or -1 while it isn't painted. */
  sheet = -1;
  /** Its edges on the sheet, in `edgeSteps`. Whole numbers lie in the spot itself; fractions would have to be fetched from elsewhere. */
  left = 0;
  top = 0;
  right = 0;
  bottom = 0;
  /** The last frame that drew it. */
  frame = 0;
  place: Place | null = null;
  /** The most pixels that it is worth. */
  mostPixels = Number.POSITIVE_INFINITY;

  readonly kind: SpotKind;
  /** In design units. */
  readonly width: number;
  readonly height: number;
  readonly paint: (c: Ctx) => void;

  constructor(kind: SpotKind, width: number, height: number, paint: (c: Ctx) => void) {
    this.kind = kind;
    this.width = width;
    this.height = height;
    this.paint = paint;
  }
}

export interface Surface {
  /** Clears the place and lets `draw` fill it, from (0, 0). */
  paint(place: Place, draw: (c: Ctx) => void): void;
}

interface Sheet {
  readonly kind: SpotKind;
  readonly shelves: Shelves;
  readonly surface: Surface;
}

/** Milliseconds of painting in a frame after which pictures that can wait do so: forty new portraits would hold the game up. */
const patience = 8;

/** Letters keep to sheets of their own: they come and go one by one, and would leave holes between pictures. */
const share: Record<SpotKind, number> = { picture: 5 / 8, letter: 3 / 8 };
/** Clear pixels round each picture: its edges are mixed with them, and not with what lies or lay beside it. */
const border = 1;

/**
 * The shared sheets that everything is painted on. A spot is painted when it is first drawn. When there is no room left, what
 * hasn't been drawn for longest makes way; should it be drawn again, it is painted again.
 */
export class Sheets {
  /** Frames are counted so that what this frame has drawn is never overwritten. */
  frame = 1;
  /** Width and height of each, in pixels. */
  readonly size: number;
  /** Device pixels for one design unit. */
  scale: number;
  private readonly most: number;
  private readonly openSurface: (size: number) => Surface;
  private readonly sheets: Sheet[] = [];
  private readonly painted = new Set<Spot>();
  private pixels = 0;
  /** Looking for room costs time: after a failure none is looked for until this frame. */
  private readonly retryAt: Record<SpotKind, number> = { picture: 0, letter: 0 };
  /** Milliseconds of painting in this frame. */
  private spent = 0;
  private hasPostponed = false;

  constructor(size: number, scale: number, most: number, openSurface: (size: number) => Surface) {
    this.size = size;
    this.scale = scale;
    this.most = most;
    this.openSurface = openSurface;
  }

  /** Area in use. */
  get bytes(): number {
    return this.pixels * 4;
  }
  /** Something had no room or no time: it is worth drawing again. */
  get isWaiting(): boolean {
    return this.hasPostponed || this.frame < Math.max(this.retryAt.picture, this.retryAt.letter);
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
    this.spent = 0;
    this.hasPostponed = false;
  }

  /** Whether these had better be painted in a later frame. What is there in part is completed at once. */
  postpone(spots: readonly Spot[]): boolean {
    if (this.spent < patience || spots.some(spot => spot.sheet >= 0)) return false;
    this.hasPostponed = true;
    return true;
  }

  /** False when there is no room at all; it may come right in a later frame. */
  paint(spot: Spot): boolean {
    if (this.frame < this.retryAt[spot.kind]) return false;
    const fitting = (this.size - 2 * border) / Math.max(spot.width, spot.height);
    return this.paintAt(spot, Math.min(this.scale, fitting, Math.sqrt(spot.mostPixels / (spot.width * spot.height))));
  }
  private paintAt(spot: Spot, scale: number): boolean {
    const width = Math.ceil(spot.width * scale);
    const height = Math.ceil(spot.height * scale);
    if (!(width > 0 && height > 0)) return false;
    const found = this.findRoom(spot.kind, width + 2 * border, height + 2 * border);
    if (!found) {
      // What this frame shows may lie strewn over all sheets. A large picture is then better blurred than missing.
      if (Math.max(width, height) > this.size / 4) return this.paintAt(spot, scale / 2);
      this.retryAt[spot.kind] = this.frame + 30;
      return false;
    }
    const [index, place] = found;
    const start = performance.now();
    this.sheets[index].surface.paint(place, c => {
      c.translate(border, border);
      c.beginPath();
      c.rect(0, 0, width, height);
      c.clip();
      c.scale(scale, scale);
      spot.paint(c);
    });
    this.spent += performance.now() - start;
    spot.sheet = index;
    spot.place = place;
    const left = place.x + border;
    const top = place.y + border;
    // What was too large for a sheet is stretched: its outermost pixels must not fade into the clear ones.
    const trim = scale < this.scale ? 0.5 : 0;
    const right = left + spot.width * scale - trim;
    const bottom = top + spot.height * scale - trim;
    const edges = [left + trim, top + trim, right, bottom].map(v => Math.round((v / this.size) * edgeSteps) | 0);
    [spot.left, spot.top, spot.right, spot.bottom] = edges;
    this.painted.add(spot);
    this.pixels += place.width * place.height;
    return true;
  }

  erase(spot: Spot): void {
    if (!spot.place) return;
    this.sheets[spot.sheet].shelves.give(spot.place);
    this.pixels -= spot.place.width * spot.place.height;
    this.painted.delete(spot);
    spot.place = null;
    spot.sheet = -1;
  }

  /** All of them are painted anew when next drawn: after a change of scale, or when a typeface has arrived. */
  eraseAll(kind?: SpotKind): void {
    for (const spot of this.painted) if (!kind || spot.kind === kind) this.erase(spot);
    this.retryAt.picture = this.retryAt.letter = 0;
  }

  private findRoom(kind: SpotKind, width: number, height: number): [index: number, place: Place] | null {
    const found = this.take(kind, width, height);
    if (found) return found;
    const mine = this.sheets.filter(s => s.kind === kind).length;
    if (mine < Math.max(1, Math.floor(this.most * share[kind]))) {
      this.sheets.push({ kind, shelves: new Shelves(this.size), surface: this.openSurface(this.size) });
      return this.take(kind, width, height);
    }
    return this.makeRoom(kind, width, height);
  }

  private take(kind: SpotKind, width: number, height: number): [number, Place] | null {
    for (let i = 0; i < this.sheets.length; i++) {
      const place = this.sheets[i].kind === kind ? this.sheets[i].shelves.take(width, height) : null;
      if (place) return [i, place];
    }
    return null;
  }

  /** An eighth at a time, so that a full sheet doesn't cost a search for every picture. */
  private makeRoom(kind: SpotKind, width: number, height: number): [number, Place] | null {
    const old = [...this.painted].filter(s => s.kind === kind && s.frame < this.frame).sort((a, b) => a.frame - b.frame);
    const step = Math.ceil(old.length / 8);
    for (let i = 0; i < old.length; i += step) {
      for (const spot of old.slice(i, i + step)) this.erase(spot);
      const found = this.take(kind, width, height);
      if (found) return found;
    }
    return null;
  }
}
